/*
 * Offers a new sortie from the result of a pass-paid map. The popup's arguments switch the restart
 * button on, the confirmation and the restart are passed to the map's setter, and the recovered
 * party is fetched and stored. That update matters to the restart, which makes its party from the
 * player's store without fetching it.
 */
#include "Scripts/Scenes/Events/QuestMap/ResultTegata.h"

#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Scenes/Events/QuestMap/AbstractQuestMapTegata.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/Scenes/QuestMap/Result/ContinuePopupArguments.h"

namespace Morvek {

Shared<AbstractQuestMapTegata> ResultTegata::map() { return QuestMapScene::Setter<AbstractQuestMapTegata>(); }

Shared<ContinuePopupArguments> ResultTegata::GetContinuePopupArguments()
{
    const auto arguments = Make<ContinuePopupArguments>();
    arguments->PartyNo = m_arguments->PartyIndex();
    arguments->IsBattleSpeedAvailable = true;
    arguments->IsRestartMapAvailable = true;
    arguments->IsTegataRestartButton = true;
    arguments->OrientationLink = orientationLink();
    return arguments;
}

Task<bool> ResultTegata::TegataUseConfirm(CancellationToken inToken)
{
    // On another kind of map the base answers instead.
    return map() ? map()->TegataUseConfirm(std::move(inToken)) : ResultEvent::TegataUseConfirm(std::move(inToken));
}

Task<> ResultTegata::RestartMapProcess(CancellationToken inToken)
{
    // There is no fallback here, so a pass map must be present when this is called.
    return map()->RestartEventSallyFromContinue(std::move(inToken));
}

Task<PartyGetTegataResultPartyInfoApi> ResultTegata::setStatusUI(CancellationToken inToken)
{
    return PartyApiRepository::GetTegataResultPartyInfo(std::move(inToken));
}

void ResultTegata::updateResultPartyInfo(const PartyGetTegataResultPartyInfoApi& inReply)
{
    if (const Shared<AbstractQuestMapTegata> setter = map())
        setter->SallyData().DefeatedSwordSerialIdList.clear(); // first: the rows read it when the party changes
    // Brings the swords and their equipment up to date along with the party, so that they match
    // when it sets out again.
    PlayerData::Current().SwordPartyData->UpdateRecovered(inReply.party, inReply.sword, inReply.equip);
}

}
