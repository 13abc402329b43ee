/*
 * Leads the player through the quest top in fixed steps: the fox's message, a press on the party
 * button, the end of the party view's scroll, and a press on the start button. The streams come
 * from the caller, and showUntil keeps a layer on while its press is awaited.
 */
#include "Scripts/Earlier/QuestTop/TutorialQuestTop.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"

namespace Morvek {

VIEW(TutorialQuestTop, m_partySelectBackLayerGO, m_startSelectBackLayerGO)

static Task<> showUntil(Ref<GameObject> inLayer, Observable<Unit> inPresses, CancellationToken inToken)
{
    inLayer->SetActive(true);
    co_await inPresses.Next(inToken);
    inLayer->SetActive(false);
}

Task<> TutorialQuestTop::PlayTutorial(Observable<Unit> inPartySelectButtonOnClickObservable,
                                      Observable<Unit> inQuestStartButtonOnClickObservable,
                                      Observable<Unit> inPartyViewScrollOnCompleteObservable, CancellationToken inToken)
{
    co_await MessageFoxManager::Instance()->PlayMessageFox(MessageFoxData::FromTutorialTexts("questtop_1_1"), inToken);
    co_await showUntil(m_partySelectBackLayerGO, inPartySelectButtonOnClickObservable, inToken);
    // The press sets the party view moving, so the second layer waits until the scroll has come to
    // rest.
    co_await inPartyViewScrollOnCompleteObservable.Next(inToken);
    co_await showUntil(m_startSelectBackLayerGO, inQuestStartButtonOnClickObservable, inToken);
}

}
