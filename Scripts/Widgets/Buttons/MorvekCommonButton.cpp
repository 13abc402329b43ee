/*
 * Fills the button's colour block from a set by kind, and paints the face from that block whenever
 * the state changes. ChangeColor also paints the normal colour right away.
 */
#include "Scripts/Widgets/Buttons/MorvekCommonButton.h"

#include "Engine/UI/Graphic.h"
#include "Scripts/Widgets/Buttons/PressLook.h"

namespace Morvek {

VIEW(MorvekCommonButton, m_commonButtonColors, m_colorType)

void MorvekCommonButton::ChangeColor(ColorTypeEnum inColorType)
{
    const CommonButtonColors::ColorData& data = m_commonButtonColors->Of(inColorType);
    // The disabled look is shared: whatever the kind, it is the normal colour of the Disabled
    // entry.
    const CommonButtonColors::ColorData& disabled = m_commonButtonColors->Of(ColorTypeEnum::Disabled);
    m_colorType = inColorType;
    ColorBlock colors = Colors();
    colors.normal = data.NormalColor;
    colors.pressed = data.PressedColor;
    colors.disabled = disabled.NormalColor;
    SetColors(colors);
    if (Target())
        Target()->SetColor(colors.normal);
}

void MorvekCommonButton::onStateChanged(State inState, bool inIsImmediate)
{
    MorvekButton::onStateChanged(inState, inIsImmediate);
    // Comes after the base, so this colour is the one that stays.
    PaintByState(*this, inState);
}

}
