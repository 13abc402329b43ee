/*
 * Starts another sortie on the same event field without going back to the quest top. Begin has ask
 * send the request and build the arguments, then readies the party and loads the map scene. The
 * granted sortie is kept in m_granted, so a repeated Begin does not ask twice.
 */
#include "Scripts/Events/QuestMap/NextEventSortie.h"

#include "Scripts/Api/Repository/Records/Sorties/SallyEventSallyApi.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/SwordRecords/SwordBaseData.h"
#include "Scripts/Common/System/InputLock.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/Events/EventKind.h"
#include "Scripts/Events/EventSallyData.h"
#include "Scripts/Events/EventSortieForm.h"
#include "Scripts/Scenes/QuestMap/QuestMapChoice.h"
#include "Scripts/Scenes/QuestMapOld/PartyUpdateManager.h"

namespace Morvek {

Task<> NextEventSortie::Begin(FormFields inFields, bool inIsPartyFetched, CancellationToken inToken)
{
    const InputLock lock;
    // If an earlier Begin stopped after the grant, say while fetching the party, this one goes on
    // with that sortie and leaves inFields unused.
    if (!m_granted)
        co_await ask(std::move(inFields), inToken);
    if (inIsPartyFetched)
        co_await PartyUpdateManager::GetCurrentPartyInfo(inToken);
    m_granted->SallyData->CreatePartyForSally();
    // The swords must not carry the last sortie's battle data into the new one.
    for (const auto& [serialId, sword] : m_granted->SallyData->SallyParty->PartySwordDic())
        sword->ClearBattleData();
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::QuestMap, QuestMapChoice::FromMap(m_granted),
                                                         true);
}

Task<> NextEventSortie::ask(FormFields inFields, CancellationToken inToken)
{
    const PlayerData& player = PlayerData::Current();
    const int fieldId = player.SelectEventFieldId;
    // The form counts parties from 0: party 1 is sent as 0. The caller's extra fields follow the
    // common ones.
    FormFields form = EventSortieForm::Make(fieldId, player.QuestTopSelectedPartyId - 1);
    form.insert(form.end(), inFields.begin(), inFields.end());
    const SallyEventSallyApi reply = co_await EventSortieForm::Send(std::move(form), inToken);

    const auto sortie = Make<EventSallyData>();
    sortie->SetSallyParams(fieldId, reply);
    sortie->SetEpisodeIdAndFieldId(player.EventId, fieldId);
    // Set only once the reply is in, so a request that fails leaves it empty and can be repeated.
    // An event may have no data of its own, hence the check below.
    m_granted = Make<QuestMapArguments>(sortie, EventKind::OfSortie().MakeEventData());
    if (m_granted->CurrentEvent)
        m_granted->CurrentEvent->SetEventStartParameter(reply);
}

}
