/*
 * Fills the leave menu and turns its two buttons into one awaited answer. SetItemIcons belongs
 * before the menu is shown, since it waits for the icon bundles before it fills the rows.
 * WaitForAnswer ends with the first click on either button.
 */
#include "Scripts/Story/Leave/LeaveSelectMenuManager.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"
#include "Scripts/Widgets/Items/ItemIconAmount.h"

namespace Morvek {

VIEW(LeaveSelectMenuManager, m_topText, m_yesButton, m_noButton, m_itemIconAmount18, m_itemIconAmount19,
     m_itemIconAmount20)

void LeaveSelectMenuManager::SetTopText(const std::string& inSwordName)
{
    m_topText->SetText(Format(LocalizationKeys::ADV::LEAVE::POPUP, inSwordName));
}

Task<> LeaveSelectMenuManager::SetItemIcons(CancellationToken inToken)
{
    // Pairs each item with its row. Both loops below run over this table, so the icons loaded and
    // the rows filled can't drift apart.
    const std::array<std::pair<int, Ref<ItemIconAmount>>, 3> rows {{{ItemData::LEAVE_ITEM_1, m_itemIconAmount18},
                                                                    {ItemData::LEAVE_ITEM_2, m_itemIconAmount19},
                                                                    {ItemData::LEAVE_ITEM_3, m_itemIconAmount20}}};
    std::vector<Asset> icons;
    for (const auto& [itemId, row] : rows)
        CommonItemManager::Instance()->AddCommonItemBundles(icons, itemId, ItemType::CONSUMABLES, SizeCategory::L);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(icons), inToken);
    for (const auto& [itemId, row] : rows)
        row->SetBeforeAfter(ItemIconAmountData(itemId, ITEM_COST, false));
}

Task<bool> LeaveSelectMenuManager::WaitForAnswer(CancellationToken inToken)
{
    const auto yes = m_yesButton->Clicked().Select<bool>([](Unit) { return true; });
    const auto no = m_noButton->Clicked().Select<bool>([](Unit) { return false; });
    // Each click is already mapped to its answer, so after the merge the first one decides,
    // whichever button it came from.
    co_return co_await yes.Merge(no).Next(inToken);
}

}
