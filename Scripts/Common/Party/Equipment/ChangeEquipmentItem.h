#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Common/Party/Equipment/EquipLook.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

class MorvekButton;

// One slot of the equipment panel. View: Party/Equipment/Slot.
class ChangeEquipmentItem final : public Component {
    COMPONENT(ChangeEquipmentItem, Component)
public:
    // What it holds. Without a look it is filled with something that the game doesn't know, and is blank.
    void SetData(const EquipLook& inLook);
    void SetBg(Ref<Sprite> inBackground);
    void SetItemDisplayActive(bool inIsFilled); // with its remove button
    void SetSelected(bool inIsSelected);
    void SetButtonsAvailable(bool inAreAvailable);

    Ref<MorvekButton> SelectButton, RemoveButton;

private:
    Ref<Image> m_backgroundImage, m_iconImage;
    Ref<Text> m_nameText;
    Ref<GameObject> m_selectedGO, m_emptyGO;
};

// The name of a type of soldiers that the sword can lead.
class AvailableEquipment final : public Component {
    COMPONENT(AvailableEquipment, Component)
public:
    void SetActiveWithText(bool inIsShown, const std::string& inText);

private:
    Ref<Text> m_equipTypeText;
};

}
