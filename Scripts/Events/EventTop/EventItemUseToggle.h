#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Common/Engine.h"

namespace Engine {
class Button;
class Image;
class Text;
class Toggle;
class ToggleGroup;
}

namespace Morvek {

// A consumable of the event that may be taken along: to be ticked by whoever has one, and bought by whoever has none.
// View: Event/TopItemToggle.
class EventItemUseToggle : public Component {
    COMPONENT(EventItemUseToggle, Component)
public:
    // Its large icon must be loaded. A group that is off doesn't count.
    void Initialize(int inItemId, ToggleGroup* inGroup, bool inIsPurchasable);
    void SetUseToggleInteractable(bool inIsInteractable);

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
