#pragma once

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

// One consumable in a panel of a screen: what it is, how many there are before and after a use, and buttons to use and
// to buy it. Its icon must have been loaded. View: UI/ItemPanels/PopupUseItem.
class PopupUseItem final : public Component {
    COMPONENT(PopupUseItem, Component)
public:
    // Setup and InitializeView in one. Each call takes the place of the one before. Without a callback, the caller
    // listens to the use button.
    void Initialize(int inItemId, std::function<void()> inUseCallback, bool inIsPurchaseItem);
    void Initialize(int inItemId, bool inIsPurchaseItem) { Initialize(inItemId, {}, inIsPurchaseItem); }
    void Setup(std::function<void()> inUseCallback);
    // Shows the item that this one is a form of.
    void InitializeView(int inItemId, bool inIsPurchaseItem);
    void UpdateView(); // with the count that the player has now

    void ChangeUseBtnInteractable(bool inIsInteractable) { m_useItemBtn->SetInteractable(inIsInteractable); }
    void ChangeUseBtnSetActive(bool inIsActive);
    const Observable<Unit>& OnClickUseItemButtonObservable() const { return m_useItemBtn->Clicked(); }

private:
    Ref<Image> m_itemImage;
    Ref<Text> m_itemNameText;
    Ref<Text> m_itemDetailText;
    Ref<Text> m_itemAmountBeforeText;
    Ref<Text> m_itemAmountAfterText;
    Ref<Image> m_itemAmountArrowImage;
    Ref<Button> m_purchaseBtn;
    Ref<Button> m_useItemBtn;
    Subscription m_purchaseAction, m_useAction;
    int m_itemId = 0;
    bool m_isPurchaseItem = false;
};

}
