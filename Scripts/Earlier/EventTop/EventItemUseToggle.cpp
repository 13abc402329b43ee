/*
 * Makes an entry for each of the event's items and lets it offer either a use toggle or a buy
 * button, depending on the amount in hand. SetAssetLoad queues the icons and the prefab; when the
 * prefab arrives, its callback creates the entries, sets them up, ties their buy buttons to the
 * purchase popup and hands them to the caller. From then on each entry redraws itself after a
 * purchase.
 */
#include "Scripts/Earlier/EventTop/EventItemUseToggle.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/Purchase/PurchaseConfirmPopupManager.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Scenes/Events/QuestTop/EventItemContent.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

VIEW(EventItemUseToggle, m_iconImage, m_nameText, m_descriptionText, m_amountText, m_useToggle, m_purchaseButton)

void EventItemUseToggle::SetAssetLoad(std::vector<Asset>& ioAssetList, GameObject& inParent, Ref<ToggleGroup> inGroup,
                                      const OrderedMap<int, int>& inPurchaseLimit,
                                      std::function<void(EventItemUseToggle&)> inOnMade)
{
    // Taken once and used for both the icons and the entries, so the two can't differ.
    const std::vector<int> items = EventItemContent::ItemsOfEvent();
    EventItemContent::SetAssetLoad(ioAssetList, items);
    // Runs after this method has returned, so everything is captured by value: the parent as a
    // Ref, since a plain capture would copy the object, and the limits as a copy of the caller's
    // map.
    const auto make = [=, parent = Ref(&inParent), limits = inPurchaseLimit](GameObject& prefab) {
        for (const int itemId : items) {
            auto& toggle = *ObjectUtil::InstantiatePrefabToObject<EventItemUseToggle>(prefab, *parent);
            const int* const limit = limits.Find(itemId);
            // No entry in the limits or a limit of 2 leaves the item for sale; a limit of 0
            // doesn't.
            toggle.Initialize(itemId, inGroup.Get(), !limit || *limit > 0);
            toggle.answer(toggle.PurchaseButtonOnClickObservable(), [itemId](CancellationToken token) {
                return PurchaseConfirmPopupManager::Instance()->OpenByConsumableId(itemId, token);
            });
            // Called last because callers read ItemId here, which Initialize has set by then.
            inOnMade(toggle);
        }
    };
    ioAssetList.emplace_back(
        AssetPathUtil::GetAssetbundleEventCommonPathByScene("EventItemUseToggle", AssetPathUtil::TypeEnum::prefab),
        make);
}

void EventItemUseToggle::Initialize(int inItemId, ToggleGroup* inGroup, bool inIsPurchasable)
{
    ItemId = inItemId;
    const UserItemData item = UserItemDataManager::GetItem(inItemId);
    m_nameText->SetText(item.ItemName());
    m_descriptionText->SetText(processString(item.ShortDescription()));
    m_iconImage->SetSprite(
        CommonItemManager::Instance()->GetItemSprite(inItemId, ItemType::CONSUMABLES, SizeCategory::L));
    if (inGroup && inGroup->IsEnabled())
        m_useToggle->SetGroup(inGroup);
    // The limit only greys the button out; whether it is seen at all is up to showAmount.
    m_purchaseButton->SetInteractable(inIsPurchasable);
    showAmount();
    // Any purchase triggers this. The entry reads its own amount anew and so needn't know what was
    // bought.
    answer(PurchaseConfirmPopupManager::Instance()->PurchaseObservable(), &EventItemUseToggle::showAmount);
}

void EventItemUseToggle::showAmount()
{
    const int amount = UserItemDataManager::GetItemNum(ItemId);
    m_amountText->SetText(std::to_string(amount));
    // Exactly one of the two is shown: an amount of 0 brings the button, 1 or more the toggle.
    m_useToggle->GetGameObject().SetActive(amount > 0);
    m_purchaseButton->GetGameObject().SetActive(amount < 1);
}

void EventItemUseToggle::SetUseToggleInteractable(bool inIsInteractable)
{
    // showAmount changes only visibility, so this setting outlasts a purchase.
    m_useToggle->SetInteractable(inIsInteractable);
}

const Observable<bool>& EventItemUseToggle::UseToggleOnValueChangedObservable() const { return m_useToggle->Changed(); }
const Observable<Unit>& EventItemUseToggle::PurchaseButtonOnClickObservable() const
{
    return m_purchaseButton->Clicked();
}

}
