#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Player/Tutorial.h"

namespace Morvek {

class TutorialMaskContent;
struct MessageFoxData;

enum class TutorialInfoTypeEnum { Fox, MaskArea, SceneMove };
enum class TutorialMaster { None, TutorialFoxTextMaster, EventFoxTextMaster };
enum class NotifyStepEnum { None, StepA, StepB, StepC };

// One entry of a tutorial script or a step guide. Views write them as Tutorial/Say, Tutorial/Press and Tutorial/Go.
class TutorialInfo final : public Component {
    COMPONENT(TutorialInfo, Component)
public:
    TutorialInfoTypeEnum InfoType = TutorialInfoTypeEnum::Fox;
    OptionalRef<TutorialMaskContent> MaskContent;
    // Else the next entry waits until the input wall is free and no story plays.
    bool IsSkipWallCheckAtEnd = false;

    // In a script.
    TutorialMaster MasterType = TutorialMaster::TutorialFoxTextMaster;
    std::string FileName;
    std::string Scene;               // its name
    bool IsReturnToTutorial = false; // only for a player who has come back to this screen for this step

    // In a step guide.
    NotifyStepEnum NotifyState = NotifyStepEnum::None;

    static std::vector<Ref<TutorialInfo>> Below(const GameObject& inObject); // in their order
    MessageFoxData Message() const;
};

// What a script has for one step of the main tutorial: the entries below it.
class TutorialData final : public Component {
    COMPONENT(TutorialData, Component)
public:
    Tutorial::Step TutorialName = Tutorial::Step::None;
};

}
