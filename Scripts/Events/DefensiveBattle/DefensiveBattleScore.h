#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class CanvasGroup;
class Image;
class Sprite;
class Text;
}

namespace Morvek {

struct ScoreData;

// One line of the table below.
class ScoreContent final : public Component {
    COMPONENT(ScoreContent, Component)
public:
    void Initialize(const ScoreData& inData);
    Task<> PlayEffect(float inCountTime, CancellationToken inToken);         // counts up
    Task<> ShowTextEffect(float inFadeTime, CancellationToken inToken);      // the line itself
    Task<> HighScoreFadeEffect(float inFadeTime, CancellationToken inToken); // that it is a new best

private:
    Ref<CanvasGroup> m_scoreCG;
    Ref<Text> m_scoreNameText, m_getScoreText, m_highScoreText, m_highScoreUpdateText;
    int m_getScore = 0;
};

// What a defence was worth: ten lines and their sum, beside the player's best. They appear and count up together; after
// the rank the sum shines, and the fox speaks.
class DefensiveBattleScore final : public Component {
    COMPONENT(DefensiveBattleScore, Component)
public:
    void Initialize(const std::vector<ScoreData>& inLines, const ScoreData& inTotal, Ref<Sprite> inCaption,
                    Ref<Sprite> inRank);
    Task<> ShowScoreTextEffect(CancellationToken inToken);
    Task<> PlayCountEffect(CancellationToken inToken);
    // Done when the player has tapped. The button that waits for it lies over this parent meanwhile.
    Task<> PlayFadeEffect(Ref<GameObject> inTapParent, CancellationToken inToken);

private:
    ScoreContent& addLine(const ScoreData& inData);

    Ref<ScoreContent> m_scoreContentPrefab;
    Ref<GameObject> m_scoreContentParentGO;
    Ref<GameObject> m_dotLineGO; // before the sum
    Ref<CanvasGroup> m_scoreHeaderTextCG;
    Ref<CanvasGroup> m_totalScoreCG; // the light behind it
    Ref<Image> m_scoreTextImage, m_rankImage;
    Ref<Button> m_tapWaitButton;
    std::vector<Ref<ScoreContent>> m_scoreContentList; // the sum is the last
};

}
