/*
 * Pairs a required count with the owned one and an icon, and passes on the clicks of its button
 * for a caller to observe.
 */
#pragma once

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Sprite;
class Text;
}

namespace Morvek {

// What something needs, beside what the player has of it.
class RequiredItemIconAmountView final : public Component {
    COMPONENT(RequiredItemIconAmountView, Component)
public:
    void SetItem(Ref<Sprite> inSprite, int inRequired, int inPossession);
    void SetItemIcon(Ref<Sprite> inSprite);
    void SetRequiredNum(int inRequired);
    void SetPossessionNum(int inPossession);
    // The numbers don't drive this, so the caller decides when the button can be pressed.
    void SetButtonInteractable(bool inIsInteractable) { m_titleButton->SetInteractable(inIsInteractable); }
    const Observable<Unit>& OnButtonClickObservable() const { return m_titleButton->Clicked(); }

private:
    Ref<Image> m_itemIcon;
    Ref<Text> m_requiredNumText;
    Ref<Text> m_possessionNumText;
    Ref<Button> m_titleButton;
};

}
