/*
 * Colours the button's face and its frame separately: the face through the graphic's colour, the
 * frame through a parameter of a material that this button copies for itself. ChangeColor stores a
 * colour set and shows its normal look at once. Later, onStateChanged picks between the stored
 * normal and pressed colours, so both have to be replaced together.
 */
#include "Scripts/Widgets/Buttons/MorvekCloseButton.h"

#include "Engine/Graphics/Material.h"
#include "Engine/UI/Graphic.h"
#include "Scripts/Base/Device/DeviceData.h"

namespace Morvek {

VIEW(MorvekCloseButton, m_closeButtonColors, m_colorType, m_normalFrameColor, m_pressedFrameColor)

namespace {

// None is also the entry for scenes that aren't listed, so it must stay in the map.
const std::map<MorvekScene, MorvekCloseButton::ColorTypeEnum> COLOR_TYPE_DIC {
    {MorvekScene::None, MorvekCloseButton::ColorTypeEnum::Type5},
    {MorvekScene::Union, MorvekCloseButton::ColorTypeEnum::Type1},
    {MorvekScene::Home, MorvekCloseButton::ColorTypeEnum::Type2},
    {MorvekScene::Exchange, MorvekCloseButton::ColorTypeEnum::Type3},
    {MorvekScene::Produce, MorvekCloseButton::ColorTypeEnum::Type4},
    {MorvekScene::Duty, MorvekCloseButton::ColorTypeEnum::Type4},
    {MorvekScene::Forge, MorvekCloseButton::ColorTypeEnum::Type4},
    {MorvekScene::Repair, MorvekCloseButton::ColorTypeEnum::Type4},
    {MorvekScene::Enhance, MorvekCloseButton::ColorTypeEnum::Type4},
    {MorvekScene::Formation, MorvekCloseButton::ColorTypeEnum::Type5},
    {MorvekScene::QuestMap, MorvekCloseButton::ColorTypeEnum::Type5},
    {MorvekScene::Practice, MorvekCloseButton::ColorTypeEnum::Type5},
    {MorvekScene::Album, MorvekCloseButton::ColorTypeEnum::Type6}};

}

// The copy belongs to this button alone, so it goes when the button does.
void MorvekCloseButton::onDestroy() { Destroy(m_ownMaterial); }

void MorvekCloseButton::setFrame(Color inColor)
{
    if (!Target() || !Target()->GetMaterial())
        return;
    // The frame is a parameter of the material, which must not colour other buttons.
    if (Target()->GetMaterial() != m_ownMaterial) {
        // Copied at the first colouring, when m_ownMaterial is still empty, and reused after that.
        // A different material put on the graphic later is copied in its turn.
        m_ownMaterial = Target()->GetMaterial()->Copy();
        Target()->SetMaterial(m_ownMaterial);
    }
    m_ownMaterial->Set("_FrameColor", inColor);
}

void MorvekCloseButton::onStateChanged(State inState, bool inIsImmediate)
{
    MorvekButton::onStateChanged(inState, inIsImmediate);
    // On WebGL a hovering pointer gives the pressed look; elsewhere Highlighted counts as normal.
    const bool looksPressed =
        inState == State::Pressed || (inState == State::Highlighted && DeviceData::IsPlatformWebGL());
    // Selected and Disabled are neither, so the face keeps what the base gave it, while the frame
    // below still takes its normal colour.
    const bool looksNormal = !looksPressed && (inState == State::Normal || inState == State::Highlighted);
    if (Target() && (looksPressed || looksNormal))
        Target()->SetColor(looksPressed ? Colors().pressed : Colors().normal);
    setFrame(looksPressed ? m_pressedFrameColor : m_normalFrameColor);
}

void MorvekCloseButton::ChangeColor(ColorTypeEnum inColorType)
{
    // Looked up before anything is stored: if it throws, the button keeps its old colours whole.
    const CloseButtonColors::ColorData& data = m_closeButtonColors->Of(inColorType);
    m_colorType = inColorType;
    m_normalFrameColor = data.NormalFrameColor;
    m_pressedFrameColor = data.PressedFrameColor;
    ColorBlock colors = Colors();
    colors.normal = data.NormalBaseColor;
    colors.pressed = data.PressedBaseColor;
    SetColors(colors);
    // The new block serves later state changes; the face on show is recoloured here, without
    // waiting for one.
    if (Target())
        Target()->SetColor(colors.normal);
    setFrame(m_normalFrameColor);
}

// The developers' scenes have no colours of their own.
void MorvekCloseButton::ChangeColorByScene(MorvekScene inSceneType)
{
    // Shop, for example, has no entry, so it is looked up as None and gets Type5. Without this
    // check at() would throw.
    const bool hasColor = COLOR_TYPE_DIC.contains(inSceneType);
    ChangeColor(COLOR_TYPE_DIC.at(hasColor ? inSceneType : MorvekScene::None));
}

}
