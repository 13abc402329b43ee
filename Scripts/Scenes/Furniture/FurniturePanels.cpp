/*
 * Drives the panel of each tab from the selected room to the player's consent. The scene hands a
 * room to Set, which stores a copy through setData and decides whether the button can be pressed.
 * A press runs execute, which awaits the panel's own confirm and then publishes the room; the
 * request to the server is left to whoever listens. A null room empties the panel and disables its
 * button.
 */
#include "Scripts/Scenes/Furniture/FurniturePanels.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Menu/PossessionPopupArguments.h"
#include "Scripts/Player/Items/ConsumableTypeData.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Popups/Exchange/ExchangeConfirmPopup.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/Furniture/FurnitureTextModel.h"
#include "Scripts/Widgets/Buttons/MorvekNormalButton.h"
#include "Scripts/Widgets/Items/ItemIconAmount.h"
#include "Scripts/Widgets/Items/RequiredItemIconAmountView.h"

namespace Morvek {

VIEW(AbstractFurnitureContent, m_executeButton)
VIEW(FurnitureSettingsContent)
VIEW(FurnitureShopContent, m_kobanAmountView)
VIEW(FurnitureExchangeContent, m_seasonItemArray)

namespace Terms = LocalizationKeys::SCENE::FURNITURE;
namespace Common = LocalizationKeys::COMMON::TEXT;

void AbstractFurnitureContent::awake() { answer(m_executeButton, &AbstractFurnitureContent::execute); }

void AbstractFurnitureContent::setData(const FurnitureItemData* inItem, bool inCanExecute)
{
    // A copy is kept because the pointer leads into a list that the scene builds for one update
    // and then drops.
    m_data = inItem ? std::optional(*inItem) : std::nullopt;
    m_executeButton->SetInteractable(inCanExecute);
}

Task<> AbstractFurnitureContent::execute(CancellationToken inToken)
{
    // Taken before the wait, since setData may replace m_data while the popup is open. What is
    // sent is then still the room that the popup named.
    const std::optional<FurnitureItemData> shown = m_data;
    if (shown && co_await confirm(*shown, inToken))
        m_executeSubject.Send(*shown);
}

void FurnitureShopContent::awake()
{
    // Without this call the execute button of the shop would not be connected, as this override
    // replaces the base method.
    AbstractFurnitureContent::awake();
    answer(m_kobanAmountView->OnButtonClickObservable(), [](CancellationToken token) {
        return Untyped(PopupManager::Instance()
                           ->Create(IPopupInfo<AbstractPopup> {PopupInfoConstants::Possession::POSSESSION},
                                    Make<PossessionPopupArguments>(CategoryType::Other, ItemData::ID_OVAL_L), token)
                           .AsTask());
    });
}

void FurnitureShopContent::Set(const FurnitureItemData* inItem, int inKoban)
{
    // An item given here must carry ShopData. Without an item the price shows as 0, but the button
    // stays disabled because the item is tested as well. The price itself is enough: 500 koban buy
    // a room for 500.
    const int price = inItem ? inItem->ShopData->Price : 0;
    setData(inItem, inItem && inKoban >= price);
    m_kobanAmountView->SetPossessionNum(inKoban);
    m_kobanAmountView->SetRequiredNum(price);
    m_kobanAmountView->SetButtonInteractable(UserItemDataManager::CheckHasItemByType(ConsumableTypeData::MONEY));
}

Task<bool> FurnitureShopContent::confirm(FurnitureItemData inItem, CancellationToken inToken)
{
    return ExchangeConfirmPopup::Ask(
        Make<ExchangeConfirmPopupArguments>(
            FurnitureTextModel::GetHeaderTitle(FurnitureTabType::Shop), Common::CONFIRM_PURCHASE.Text(),
            inItem.DisplayName(), Terms::POPUP_SHOP_COST.Text(), ItemIconAmountData(inItem.ShopData->Price, false)),
        inToken);
}

void FurnitureExchangeContent::Set(const FurnitureItemData* inItem, const IAssetContainer& inIcons)
{
    // The item must come from the exchange list, as its ExchangeData is read without a test.
    const FurnitureExchangeData* const offer = inItem ? &*inItem->ExchangeData : nullptr;
    // Both must hold: the server's flag for the offer and the player's stock as it was when the
    // list was built.
    setData(inItem, offer && offer->IsPossibleExchange && offer->CanBePaid());
    // Goes through the places of the panel, not the needs, so that places left over from the
    // previous room are switched off. With two needs and four places, 0 and 1 are filled while 2
    // and 3 are hidden.
    for (size_t place = 0; place < m_seasonItemArray.size(); ++place) {
        const bool isNeeded = offer && place < offer->SeasonItemList.size();
        m_seasonItemArray[place]->GetGameObject().SetActive(isNeeded);
        if (isNeeded)
            m_seasonItemArray[place]->SetAmount(offer->SeasonItemList[place], inIcons, MorvekColorTextEnum::AutoBlack);
    }
}

Task<bool> FurnitureExchangeContent::confirm(FurnitureItemData inItem, CancellationToken inToken)
{
    return ExchangeConfirmPopup::Ask(
        Make<ExchangeConfirmPopupArguments>(FurnitureTextModel::GetHeaderTitle(FurnitureTabType::Exchange),
                                            Common::CONFIRM_EXCHANGE.Text(), inItem.DisplayName(),
                                            Terms::POPUP_EXCHANGE_COST.Text(), inItem.ExchangeData->SeasonItemList),
        inToken);
}

}
