#pragma once

#include "Scripts/Widgets/Lists/BaseScrollItem.h"

namespace Engine {
class Button;
class Image;
class Sprite;
}

namespace Morvek {

class SwordBaseData;

// One sword of the camera's list: his face, or a hollow when the player has never met him.
class PortraitSwordItem final : public BaseScrollItem {
    COMPONENT(PortraitSwordItem, BaseScrollItem)
public:
    using OnPressed = std::function<void(PortraitSwordItem&, bool inIsSelected)>;

    void InitializeSwordItem(Shared<SwordBaseData> inSword, OnPressed inOnPressed, Ref<Sprite> inRarityBackground,
                             Ref<Sprite> inUltimateMark);
    const Shared<SwordBaseData>& SwordClass() const { return m_sword; }

    void UpdateStatus(); // of the player's pictures of him
    // He stands before the camera in another place.
    void SetSlotTaken();
    void ResetSlotTaken();
    // He is chosen for the place that is being filled.
    void SetSelected();
    void ResetToggle();
    void SetIconSprite(Ref<Sprite> inSprite);
    void SetFrameSprite(Ref<Sprite> inSprite);

private:
    void show(bool inCanBeUsed, bool inIsSelected, bool inIsTaken);

    Ref<GameObject> m_availableGo;
    Ref<Image> m_iconImage;
    Ref<Image> m_rarityImage;
    Ref<Image> m_ultimateImage;
    Ref<GameObject> m_unavailableGo;
    Ref<Button> m_toggleButton;
    Ref<Image> m_toggleImage; // the frame of who is selected
    Ref<GameObject> m_selectedGo;
    Shared<SwordBaseData> m_sword;
};

}
