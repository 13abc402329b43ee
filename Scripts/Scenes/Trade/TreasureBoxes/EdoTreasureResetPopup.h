#pragma once

#include "Scripts/Popups/AbstractPopup.h"

namespace Engine {
class Text;
}

namespace Morvek {

class BeforeAfterAmount;
class CheckBoxToggle;
class ItemIconHorizontal;
class MorvekShopButton;

struct EdoTreasureResetPopupArguments final : AbstractPopupArguments {
    EdoTreasureResetPopupArguments(int inItemId, int inKeyCost) : ItemId(inItemId), KeyCost(inKeyCost) { }

    int ItemId;  // what a reset takes
    int KeyCost; // keys for one box; a reset lowers it by one
};

// Asks before the boxes are filled anew. Its opener closes it and sends the request.
class EdoTreasureResetPopup final : public AbstractPopupWith<EdoTreasureResetPopupArguments> {
    COMPONENT(EdoTreasureResetPopup, AbstractPopup)
public:
    using Arguments = EdoTreasureResetPopupArguments;

    // It can be pressed when the player has the item and has ticked the box.
    const Observable<Unit>& DecideButtonObservable() const;

private:
    void onAwake() override;
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;
    void showKeyCost(int inKeyCost, bool inHasItem) const;

    Ref<Text> m_topText, m_requiredKeyText;
    Ref<BeforeAfterAmount> m_keyCostBeforeAfter;
    Ref<Button> m_decideButton;
    Ref<ItemIconHorizontal> m_itemIcon;
    Ref<CheckBoxToggle> m_selectToggle;
    Ref<MorvekShopButton> m_shopButton;
};

}
