#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/OrderedMap.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Engine/UI/Ground.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class CanvasGroup;
class Image;
class RectTransform;
class Sequence;
class Text;
}

namespace Morvek {

struct JurakudaiResultGradeArguments final : Counted {
    int GradeId = 0;
    int EnemyBreakPoint = 0; // how many enemies have fallen
    OrderedMap<int, std::vector<int>> SceneIdDic;
    Ref<Sprite> GradeIconSprite;
    std::string JudgeText; // how the last battle went
    Ref<AudioClip> GradeSE;
};

// How the survey went, line by line, and the grade stamped on it, with stories before and after. The best grade has one
// more, in the dark. It stays until somebody takes it away. Its view gives the times, in seconds.
class JurakudaiResultGrade final : public Component {
    COMPONENT(JurakudaiResultGrade, Component)
public:
    static constexpr int MAX_GRADE = 1;

    Task<> Initialize(Shared<JurakudaiResultGradeArguments> inArguments, CancellationToken inToken);

private:
    enum Step { BeforeGrade = 1, AfterGrade, BestGrade };

    void setupTeropContents();
    void hideTeropContents();
    Task<> startEffects(CancellationToken inToken);
    Task<> showLines(CancellationToken inToken);
    Task<> pressGrade(CancellationToken inToken);
    Task<> playAdv(Step inStep, CancellationToken inToken);

    float m_teropFadeinTime = 0.5f, m_afterTeropWaitTime = 0.2f, m_teropFadeinStartPos = GROUND_WAY_OUT;
    float m_titleFadeinTime = 0.3f, m_afterTitleWaitTime = 0.2f, m_borderFadeinTime = 0.3f;
    float m_enemyBreakPointFadeinTime = 0.3f, m_afterEnemyBreakPointWaitTime = 0.1f;
    float m_enemyBreakCountFadeinTime = 0.3f, m_afterEnemyBreakPointCountWaitTime = 0.3f;
    float m_enemyNameFadeinTime = 0.3f, m_afterEnemyNameWaitTime = 0.1f;
    float m_judgeIconFadeinTime = 0.3f, m_afterJudgeIconWaitTime = 0.4f;
    float m_gradeIconFadeinTime = 0.25f, m_gradeMaskIconFadeinTime = 0.4f, m_gradeIconLargeScale = 2.4f;
    float m_blackMaskFadeinTime = 0.6f, m_afterBlackMaskWaitTime = 0.4f;

    Ref<RectTransform> m_teropRect;
    Ref<Text> m_title;
    Ref<Image> m_borderTitleImage, m_borderMiddleImage;
    Ref<CanvasGroup> m_enemyBreakPointCanvasGroup;
    Ref<Text> m_enemyBreakCount, m_enemyName, m_judgeText;
    std::vector<Ref<Image>> m_gradeIconImageArray; // the grade, and what bursts from under it
    Ref<Image> m_blackMaskImage;
    Shared<JurakudaiResultGradeArguments> m_gradeArguments;
};

}
