/*
 * Opens the supply popup for the shown party and passes on the news when it closes with a change.
 * What the popup offers depends on whether the party is waiting or on a quest.
 */
#include "Scripts/Common/Party/Buttons/PartySupplyView.h"

#include "Scripts/Common/Supply/SupplyPopup.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Widgets/Buttons/MorvekNormalButton.h"

namespace Morvek {

VIEW(PartySupplyView)

void PartySupplyView::InitializeSupply() { answer(m_button, &PartySupplyView::openSupply); }

bool PartySupplyView::isAvailableFor(const PartyBaseData& inParty) const
{
    // Supplies also reach a party on a quest, unlike disbanding or taking off equipment, which
    // need a waiting one. An empty party has nobody to supply.
    const bool isInReach = inParty.PartyStatus == int(PartyStatusType::Waiting) || inParty.CheckIsPartyStatusQuest();
    return isInReach && inParty.IsSomeoneInParty();
}

Task<> PartySupplyView::openSupply(CancellationToken inToken)
{
    using Start = SupplyPopupArguments::StartSupplyType;
    const auto arguments = Make<SupplyPopupArguments>();
    arguments->TabType = SupplyPopupArguments::Tab::Fatigue;
    // Judged at the press, from the store's present state: on a quest only fatigue can be treated,
    // otherwise both kinds are offered.
    arguments->StartType = shownParty().CheckIsPartyStatusQuest() ? Start::FatigueOnly : Start::FatigueAndKonpeitou;
    arguments->SwordPartyData = m_swordPartyData;
    arguments->SupplyItemDic = m_supplyItemDic;
    arguments->CurrentPartyId = m_currentPartyId;

    const Ref<SupplyPopup> popup =
        co_await PopupManager::Instance()->Create(PopupInfoConstants::Supply::SUPPLY_MAIN, arguments, inToken);
    answer(popup->OnSupplyCloseWithChangeObservable(), [this] { m_onSupplyCloseWithChangeSubject.Send(); });
}

}
