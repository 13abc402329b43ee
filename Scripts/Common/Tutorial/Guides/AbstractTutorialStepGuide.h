#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Common/Tutorial/Guides/TutorialPlayer.h"

namespace Morvek {

// Explains a feature because a guide of the server asks for it: all its entries, once. Its views stand in
// Tutorial/StepGuide, and hold Tutorial/Say and Tutorial/Press without blocks.
class AbstractTutorialStepGuide : public TutorialPlayer {
    COMPONENT(AbstractTutorialStepGuide, TutorialPlayer)
public:
    // Each entry of the fox says all these texts of his event table.
    Task<> InitializeTutorial(std::vector<std::string> inMessageIdList, CancellationToken inToken);
    // The NotifyState of each entry that has one, when it has passed. Complete after the last entry.
    const Observable<NotifyStepEnum>& OnChangeStateObservable() const { return m_onChangeStateSubject; }

private:
    MessageFoxData messageOf(const TutorialInfo& inInfo) const override;
    void onPassed(const TutorialInfo& inInfo) override;

    std::vector<std::string> m_messageIdList;
    Subject<NotifyStepEnum> m_onChangeStateSubject;
};

TUTORIAL_CLASS(ArtifactCreateTutorialStepGuide, AbstractTutorialStepGuide);
TUTORIAL_CLASS(QuestTopParallelPastStepGuide43, AbstractTutorialStepGuide);
TUTORIAL_CLASS(QuestTopParallelPastStepGuide44, AbstractTutorialStepGuide);

}
