/*
 * Colours two kinds of button from sets of colours. ChangeColor finds an entry by its kind, writes
 * the base colours into the button's ColorBlock and paints the target at once; later state changes
 * repaint from that block. The close button also tints a frame through a material parameter, whose
 * two colours are kept in members outside the block.
 */
#include "Scripts/Common/Widgets/Buttons/MorvekCloseButton.h"

#include "Engine/Graphics/Material.h"
#include "Engine/UI/Graphic.h"
#include "Scripts/Common/Device/DeviceData.h"

namespace Morvek {

VIEW(MorvekCloseButton, m_closeButtonColors, m_colorType, m_normalFrameColor, m_pressedFrameColor)
VIEW(MorvekCommonButton, m_commonButtonColors, m_colorType)

namespace {

// Several scenes share a kind: Produce, Duty, Forge, Repair and Enhance all give Type4. A scene
// without an entry makes at() in ChangeColorByScene throw std::out_of_range, so a new scene needs
// a line here.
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

template<class Colors>
const auto& findColors(const Ref<Colors>& inColors, int inType)
{
    // The kind is looked up as an int, so one template serves both enums. Of two entries with the
    // same kind the first wins. The result refers into the list and lives no longer than the
    // entry.
    const auto found = std::ranges::find(inColors->ColorDataList, inType, &Colors::ColorData::colorType);
    if (found == inColors->ColorDataList.end())
        throw std::invalid_argument(Format("There are no button colours of the kind {}", inType));
    return *found;
}

}

void MorvekCloseButton::awake()
{
    MorvekButton::awake();
    // Its frame is a parameter of the material, which must not colour other buttons.
    if (Target() && Target()->GetMaterial())
        Target()->SetMaterial(Target()->GetMaterial()->Copy());
}

void MorvekCloseButton::setFrame(Color inColor)
{
    if (Target() && Target()->GetMaterial())
        Target()->GetMaterial()->Set("_FrameColor", inColor);
}

void MorvekCloseButton::onStateChanged(State inState, bool inIsImmediate)
{
    MorvekButton::onStateChanged(inState, inIsImmediate);
    // On WebGL a highlighted button looks pressed, elsewhere normal. Disabled and Selected match
    // neither flag, so the face keeps what the base class gave it while the frame takes its normal
    // colour.
    const bool looksPressed =
        inState == State::Pressed || (inState == State::Highlighted && DeviceData::IsPlatformWebGL());
    const bool looksNormal = !looksPressed && (inState == State::Normal || inState == State::Highlighted);
    if (Target() && (looksPressed || looksNormal))
        Target()->SetColor(looksPressed ? Colors().pressed : Colors().normal);
    setFrame(looksPressed ? m_pressedFrameColor : m_normalFrameColor);
}

void MorvekCloseButton::ChangeColor(ColorTypeEnum inColorType)
{
    // Looked up before anything is assigned, so a missing kind throws and leaves the button as it
    // was.
    const CloseButtonColors::ColorData& data = findColors<CloseButtonColors>(m_closeButtonColors, int(inColorType));
    m_colorType = inColorType;
    m_normalFrameColor = data.normalFrameColor;
    m_pressedFrameColor = data.pressedFrameColor;
    // Starts from the current block so that its other colours survive.
    ColorBlock colors = Colors();
    colors.normal = data.normalBaseColor;
    colors.pressed = data.pressedBaseColor;
    SetColors(colors);
    if (Target())
        Target()->SetColor(colors.normal);
    setFrame(m_normalFrameColor);
}

void MorvekCloseButton::ChangeColorByScene(MorvekScene inSceneType) { ChangeColor(COLOR_TYPE_DIC.at(inSceneType)); }

void MorvekCommonButton::ChangeColor(ColorTypeEnum inColorType)
{
    const CommonButtonColors::ColorData& data = findColors<CommonButtonColors>(m_commonButtonColors, int(inColorType));
    // The disabled look is the normal colour of the Disabled entry, so a set needs that entry
    // whatever the kind; without it this throws before anything changes.
    const CommonButtonColors::ColorData& disabled =
        findColors<CommonButtonColors>(m_commonButtonColors, int(ColorTypeEnum::Disabled));
    m_colorType = inColorType;
    ColorBlock colors = Colors();
    colors.normal = data.normalColor;
    colors.pressed = data.pressedColor;
    colors.disabled = disabled.normalColor;
    SetColors(colors);
    if (Target())
        Target()->SetColor(colors.normal);
}

void MorvekCommonButton::onStateChanged(State inState, bool inIsImmediate)
{
    MorvekButton::onStateChanged(inState, inIsImmediate);
    // Selected keeps what the base class painted; Highlighted falls through to the normal colour.
    if (!Target() || inState == State::Selected)
        return;
    Target()->SetColor(inState == State::Pressed        ? Colors().pressed
                           : inState == State::Disabled ? Colors().disabled
                                                        : Colors().normal);
}

}
