/*
 * Opens the popup for taking off equipment and sends the player's choice to the server. The shown
 * party only decides whether the button can be pressed; the popup may name other parties or swords
 * in none. The reply goes into the item counts and the store of swords and parties.
 */
#include "Scripts/Common/Party/Buttons/EquipRemoveView.h"

#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Widgets/Buttons/MorvekNormalButton.h"

namespace Morvek {

VIEW(EquipRemoveView)

void EquipRemoveView::InitializeEquipRemove() { answer(m_button, &EquipRemoveView::openPopup); }

bool EquipRemoveView::isAvailableFor(const PartyBaseData& inParty) const
{
    // The party must be waiting and have at least one member, even though the choice in the popup
    // can reach beyond it.
    return inParty.PartyStatus == int(PartyStatusType::Waiting) && inParty.IsSomeoneInParty();
}

Task<> EquipRemoveView::openPopup(CancellationToken inToken)
{
    const Ref<EquipRemovePopup> popup = co_await PopupManager::Instance()->Create(
        PopupInfoConstants::Scene::PARTY_EQUIP_REMOVE, Make<EquipRemovePopupArguments>(), inToken);
    answer(popup->OnPresDecideButtonObservable(), &EquipRemoveView::remove);
}

Task<> EquipRemoveView::remove(EquipRemovePopup::Decision inDecision, CancellationToken inToken)
{
    // Both lists are passed on just as the popup built them, which keeps at least one entry in
    // each.
    const PartyReleaseEquipApi reply =
        co_await PartyApiRepository::RemoveEquipment(inDecision.Types, inDecision.Targets, inToken);
    // Equipment that comes off changes the item counts as well as the swords, so both stores take
    // their part of the same reply.
    UserItemDataManager::SetItemNums(reply.item_list);
    m_swordPartyData->UpdateData(reply.party, reply.sword, {}, reply.artifact);
}

}
