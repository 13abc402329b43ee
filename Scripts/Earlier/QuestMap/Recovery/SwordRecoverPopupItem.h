#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Player/Items/UserItemData.h"

namespace Engine {
class Image;
class Toggle;
}

namespace Morvek {

// One of the items in the recovery popup, of which one is chosen.
class SwordRecoverPopupItem final : public Component {
    COMPONENT(SwordRecoverPopupItem, Component)
public:
    void Initialize(int inItemId, bool inIsShop); // its icon is there
    UserItemData Item() const;                    // as many as the player has now

    bool IsShop = false; // it can be bought on the way
    Ref<Toggle> SelectToggle;

private:
    Ref<Image> m_itemImage;
    int m_itemId = 0;
};

}
