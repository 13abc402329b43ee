/*
 * Fills the popup with copies of the thumbnails in the duty slots and with the items chosen for
 * the shift, then waits for the yes button. The slots are read once, when the popup is
 * initialised, and the originals stay where they are.
 */
#include "Scripts/Scenes/Duty/ConfirmationPopup.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/Duty/DutySelectSword.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/Widgets/Items/ItemIconAmount.h"

namespace Morvek {

VIEW(ConfirmationPopup, m_yesButton, m_selectedSwordTransArray, m_compostIcon, m_fertilizerIcon, m_notUseTextGO)

// A copied thumbnail has forgotten whose face it shows.
static void copyCell(const DutySelectSword& inSlot, GameObject& inPlace)
{
    // An empty slot has no sword, and its place in the popup stays bare.
    if (const Shared<SwordBaseData>& sword = inSlot.Sword()) {
        const GameObject& copy = ObjectUtil::InstantiatePrefabToObject(inSlot.ThumPosGO(), inPlace);
        // The copy must contain a ThumContentController, as the result is used unchecked; passing
        // true extends the search to inactive children.
        copy.GetComponentInChildren<ThumContentController>(true)->SetNewSwordInfo(sword->PartyStatus, *sword);
    }
}

static void showItem(ItemIconView& outView, int inItemId, bool inIsUsed)
{
    // Name and sprite are set even for an item that is not used; it is merely hidden.
    outView.SetActive(inIsUsed);
    outView.Set(UserItemDataManager::GetItem(inItemId).ItemName(),
                CommonItemManager::Instance()->GetItemSprite(inItemId, ItemType::CONSUMABLES, SizeCategory::M));
}

Task<> ConfirmationPopup::onInitialize(Shared<ConfirmationPopupArguments> inArguments, CancellationToken)
{
    // The popup's places set the count. If fewer slots than places are passed in, at() throws.
    for (size_t slot = 0; slot < m_selectedSwordTransArray.size(); ++slot)
        copyCell(*inArguments->DutySelectSwordList.at(slot), *m_selectedSwordTransArray[slot]);

    showItem(*m_compostIcon, ItemData::ID_COMPOST, inArguments->Items.UseCompost);
    showItem(*m_fertilizerIcon, ItemData::ID_SPECIAL_FERTILIZER, inArguments->Items.UseFertilizer);
    m_notUseTextGO->SetActive(inArguments->Items.ItemIds().empty());
    // Closing with true is what DutyScene::confirmAndStart waits for; it takes a missing answer as
    // a refusal.
    answer(m_yesButton, [this] { closeWith(true); });
    return {};
}

}
