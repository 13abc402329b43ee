/*
 * Asks the server for another sortie of the same event and loads the quest map with it. Begin runs
 * ask unless an earlier call already got a grant, then makes the party and changes the scene. The
 * grant is stored between calls, so a failure after the reply doesn't lead to a second request.
 */
#include "Scripts/Scenes/Events/QuestMap/NextEventSortie.h"

#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/Events/EventSallyData.h"
#include "Scripts/Scenes/Events/EventSortieForm.h"
#include "Scripts/Scenes/QuestMap/PartyUpdateManager.h"
#include "Scripts/Scenes/QuestMap/QuestMapChoice.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

Task<> NextEventSortie::Begin(FormFields inFields, bool inIsPartyFetched, CancellationToken inToken)
{
    // Lives in the coroutine's frame, so it spans the request, the party fetch and the start of
    // the loading.
    const InputLock lock;
    if (!m_granted)
        co_await ask(std::move(inFields), inToken);
    if (inIsPartyFetched)
        co_await PartyUpdateManager::GetCurrentPartyInfo(inToken);
    // Comes after the fetch, so that the party is made from the renewed data. The swords are then
    // cleared of what the last battles left on them.
    m_granted->SallyData->CreatePartyForSally();
    for (const auto& [serialId, sword] : m_granted->SallyData->SallyParty->PartySwordDic())
        sword->ClearBattleData();
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::QuestMap, QuestMapChoice::FromMap(m_granted),
                                                         true);
}

Task<> NextEventSortie::ask(FormFields inFields, CancellationToken inToken)
{
    const PlayerData& player = PlayerData::Current();
    const int fieldId = player.SelectEventFieldId;
    FormFields form = EventSortieForm::Make(fieldId, player.QuestTopParty());
    form.insert(form.end(), inFields.begin(), inFields.end());
    const SallyEventSallyApi reply = co_await EventSortieForm::Send(std::move(form), inToken);

    const auto sortie = Make<EventSallyData>();
    sortie->SetSallyParams(fieldId, reply);
    sortie->SetEpisodeIdAndFieldId(player.EventId, fieldId);
    // Stored after the reply has been read: if the request throws, nothing is granted and the next
    // Begin asks again.
    m_granted = Make<QuestMapArguments>(sortie, EventKind::OfSortie().MakeEventData());
    if (m_granted->CurrentEvent)
        m_granted->CurrentEvent->SetEventStartParameter(reply);
}

}
