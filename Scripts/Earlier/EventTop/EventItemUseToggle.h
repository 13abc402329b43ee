#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class Image;
class Text;
class Toggle;
class ToggleGroup;
}

namespace Morvek {

class Asset;

// A consumable of the event that may be taken along: to be ticked by whoever has one, and bought by whoever has none.
// View: UI/Event/EventItemUseToggle.
class EventItemUseToggle : public Component {
    COMPONENT(EventItemUseToggle, Component)
public:
    // One for each of the event's items, in that place, with how many of each may still be bought; what isn't there has
    // no limit.
    static void SetAssetLoad(std::vector<Asset>& ioAssetList, GameObject& inParent, Ref<ToggleGroup> inGroup,
                             const OrderedMap<int, int>& inPurchaseLimit,
                             std::function<void(EventItemUseToggle&)> inOnMade);
    // Its large icon must be loaded. A group that is off doesn't count.
    void Initialize(int inItemId, ToggleGroup* inGroup, bool inIsPurchasable);
    void SetUseToggleInteractable(bool inIsInteractable); // what is of no use now can still be bought

    const Observable<bool>& UseToggleOnValueChangedObservable() const;
    const Observable<Unit>& PurchaseButtonOnClickObservable() const;
    int ItemId = 0;

protected:
    virtual std::string processString(std::string inDescription) const { return inDescription; }

private:
    void showAmount();

    Ref<Image> m_iconImage;
    Ref<Text> m_nameText, m_descriptionText, m_amountText;
    Ref<Toggle> m_useToggle;
    Ref<Button> m_purchaseButton;
};

}
