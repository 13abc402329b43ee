/*
 * Plays all entries below the object in order, each with the same list of event texts, and reports
 * the states of those that have passed. Listeners must subscribe before the run to hear every
 * state.
 */
#include "Scripts/Common/Tutorial/Guides/AbstractTutorialStepGuide.h"

#include "Scripts/Common/Tutorial/Fox/MessageFoxData.h"

namespace Morvek {

VIEW(AbstractTutorialStepGuide)
VIEW(ArtifactCreateTutorialStepGuide)
VIEW(QuestTopParallelPastStepGuide43)
VIEW(QuestTopParallelPastStepGuide44)

Task<> AbstractTutorialStepGuide::InitializeTutorial(std::vector<std::string> inMessageIdList,
                                                     CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    // Stored before any entry plays, because messageOf reads it.
    m_messageIdList = std::move(inMessageIdList);
    co_await prepare(linked.Token());
    for (const Ref<TutorialInfo>& info : TutorialInfo::Below(GetGameObject()))
        co_await play(info, linked.Token());
    // Reached only after the last entry, so a cancelled run doesn't report completion.
    m_onChangeStateSubject.Complete();
}

MessageFoxData AbstractTutorialStepGuide::messageOf(const TutorialInfo&) const
{
    return MessageFoxData::FromEventTexts(m_messageIdList);
}

void AbstractTutorialStepGuide::onPassed(const TutorialInfo& inInfo)
{
    if (inInfo.NotifyState != NotifyStepEnum::None)
        m_onChangeStateSubject.Send(inInfo.NotifyState);
}

}
