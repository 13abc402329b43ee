#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class InputField;
class Text;
class Toggle;
}

namespace Morvek {

struct AdvBaseData;

// Plays the story whose ids are typed in; the view's buttons name its operations. What it refuses it tells in a red
// line that fades.
class AdvDebuger final : public Component {
    COMPONENT(AdvDebuger, Component)
public:
    void DebugPanelOpen() { debug->SetActive(true); }
    void DebugPanelClose() { debug->SetActive(false); }

    void AdvSwordPlay();
    void AdvScenePlay();
    void AdvPowerfulPlay();
    void AdvUserAnniversaryPlay();
    void AdvWelcomeBackPlay();
    void AdvNewYearPlay();

    Ref<GameObject> debug; // the panel
    Ref<InputField> SwordId;
    Ref<Toggle> NomalTg, RankTg, LeaveTg; // how the sword came, its upgraded form, its trained form
    Ref<InputField> SceneId, EpisodeId, FieldId;
    Ref<Text> ErrorText;
    float FadeTime = 3; // of a refusal, and of the screen after the new year's greeting

private:
    void start() override;

    Shared<AdvBaseData> swordStory(int inSwordId) const;
    std::optional<int> greetingSword(const InputField& inField); // none when it has refused
    Task<> playBehindWall(Shared<AdvBaseData> inStory);
    Task<> playRecollection(std::string inSceneId);
    Task<> playNewYear(int inSwordId);

    void refuse(const std::string& inMessage);
    Routine fadeMessage();

    Ref<InputField> m_anniversaryId, m_anniversarySwordId, m_welcomeBackSwordId, m_newYearSwordId;
    Color CutInObjAlpha {1, 0, 0, 1}; // of the refusal
    float actiontime = 0;             // left of its fade
};

}
