#pragma once

#include "Scripts/Common/Tutorial/Guides/TutorialPlayer.h"

namespace Morvek {

// Leads the player through those steps of the main tutorial that one screen hosts. It reports nothing: what the player
// presses in its holes makes the requests that raise the progress. A screen loads its view from Tutorial/Base, puts it
// among the overlays below the fade, and starts it.
//
//     ForgeTutorial  ForgeTutorial  fill layer=Tutorial
//       TutorialData  Start  fill tutorialName=ForgeStart
//         Tutorial/Say    Welcome  fileName=forge_1_1
//         Tutorial/Press  Begin    MaskContent.target=Slot1/StartButton
//         Tutorial/Go     Onward   scene=Party
class AbstractTutorialNormal : public TutorialPlayer {
    COMPONENT(AbstractTutorialNormal, TutorialPlayer)
public:
    // Plays the blocks whose steps are not done. Ends after the last one, or as soon as an entry leads to another
    // screen.
    Task<> InitializeTutorial(CancellationToken inToken);

private:
    MessageFoxData messageOf(const TutorialInfo& inInfo) const override;
};

TUTORIAL_CLASS(HomeTutorial, AbstractTutorialNormal);
TUTORIAL_CLASS(ForgeTutorial, AbstractTutorialNormal);
TUTORIAL_CLASS(PartyTutorial, AbstractTutorialNormal);
TUTORIAL_CLASS(ProduceTutorial, AbstractTutorialNormal);
TUTORIAL_CLASS(QuestTopTutorial, AbstractTutorialNormal);
TUTORIAL_CLASS(QuestMapPrebattleTutorial, AbstractTutorialNormal);
TUTORIAL_CLASS(QuestMapResultTutorial, AbstractTutorialNormal);
TUTORIAL_CLASS(RepairTutorial, AbstractTutorialNormal);

}
