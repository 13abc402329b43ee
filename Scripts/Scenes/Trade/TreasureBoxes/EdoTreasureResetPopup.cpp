/*
 * Shows what a treasure reset costs and what it brings, and allows the decision once the player
 * owns the item and has ticked the toggle. onInitialize reads the owned count once; after that the
 * toggle alone drives the button and the icon through showChoice. The press is only passed on,
 * through DecideButtonObservable.
 */
#include "Scripts/Scenes/Trade/TreasureBoxes/EdoTreasureResetPopup.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/Trade/TradeSceneArguments.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/Widgets/Buttons/MorvekShopButton.h"
#include "Scripts/Widgets/Items/ItemIconHorizontal.h"
#include "Scripts/Widgets/Toggles/MorvekToggle.h"

namespace Morvek {

VIEW(EdoTreasureResetPopup, m_topText, m_requiredKeyText, m_keyCostBeforeAfter, m_decideButton, m_itemIcon,
     m_selectToggle, m_shopButton)

const Observable<Unit>& EdoTreasureResetPopup::DecideButtonObservable() const { return m_decideButton->Clicked(); }

// Before the shop button wakes, so that this hears the tap first: the way back from the shop leads to the event's tab.
void EdoTreasureResetPopup::onAwake()
{
    answer(m_shopButton->OnTransitionButtonObservable(),
           [] { MorvekHistoryManager::UpdateArguments(Make<TradeSceneArguments>(TradeTabType::Event)); });
}

Task<> EdoTreasureResetPopup::onInitialize(Shared<Arguments> inArguments, CancellationToken)
{
    namespace Terms = LocalizationKeys::EVENT::EDO;
    const UserItemData item = UserItemDataManager::GetItem(inArguments->ItemId);
    const bool hasItem = item.Num > 0;
    m_topText->SetText(StringExtensions::ToFormat(inArguments->KeyCost > 1 ? Terms::BOX_RESET_HAVE_ITEM_COST_DOWN_TEXT
                                                                           : Terms::BOX_RESET_HAVE_ITEM_TEXT,
                                                  item.ItemName()));
    m_itemIcon->SetBeforeAfter(ItemIconHorizontalData(item, 1, false, true), false);
    m_itemIcon->SetActiveUseButton(false);
    showKeyCost(inArguments->KeyCost, hasItem);

    const auto showChoice = [this, hasItem](bool isTicked) {
        // hasItem is checked here as well as at the toggle, so a tick alone cannot enable the
        // button.
        m_decideButton->SetInteractable(isTicked && hasItem);
        m_itemIcon->SetShowAfter(isTicked);
    };
    // Sets the starting state by hand: unticked, with the button off and the after amount hidden,
    // even for a player who has the item.
    showChoice(false);
    answer(m_selectToggle->Changed(), showChoice);
    m_selectToggle->SetEnable(hasItem);
    if (PlayerData::Current().EventId == 0)
        m_shopButton->SetEventShopArguments(Make<ShopSceneArguments>(ShopType::Event1));
    return {};
}

void EdoTreasureResetPopup::showKeyCost(int inKeyCost, bool inHasItem) const
{
    // At a cost of 3 the pair holds 3 and 2. At a cost of 1 both objects are hidden, so the 0 from
    // the subtraction below does not show.
    m_requiredKeyText->GetGameObject().SetActive(inKeyCost > 1);
    m_keyCostBeforeAfter->GetGameObject().SetActive(inKeyCost > 1);
    m_keyCostBeforeAfter->SetBeforeAfter(inKeyCost, inKeyCost - 1, true, true, LocalizationKeys::COMMON::TEXT::UNIT);
    m_keyCostBeforeAfter->SetShowAfter(inHasItem);
}

}
