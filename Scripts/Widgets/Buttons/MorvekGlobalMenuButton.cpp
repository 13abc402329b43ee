/*
 * Finds the colours of this menu entry in the palette on waking, and paints the background and the
 * titles together as the state changes. The hooks choose a style and paintAll applies it, so that
 * the words always change along with what lies behind them.
 */
#include "Scripts/Widgets/Buttons/MorvekGlobalMenuButton.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(MorvekGlobalMenuButton, m_globalMenuTypeEnum, m_mainTitleText, m_subTitleText)

void MorvekGlobalMenuButton::awake()
{
    // With no manager, no palette or no matching entry, m_colorData stays empty and the hooks
    // paint nothing.
    const Ref<ColorManager> manager = ColorManager::Instance();
    if (manager && manager->MorvekColor) {
        const auto& list = manager->MorvekColor->GlobalMenuColorList();
        if (const auto found =
                Find(list, m_globalMenuTypeEnum, &MorvekColor::GlobalMenuButtonColorData::GlobalMenuType))
            m_colorData = *found;
    }
    // Last, so that the colours are there for any hook called from here on.
    AbstractMorvekButtonShare::awake();
}

void MorvekGlobalMenuButton::setHoverStatus()
{
    if (m_colorData)
        paintAll(m_colorData->HoverColor);
}

void MorvekGlobalMenuButton::setResetStatus()
{
    if (m_colorData)
        paintAll(m_isInteractable ? m_colorData->NormalColor : m_colorData->DisableColor);
}

void MorvekGlobalMenuButton::setSelectedInteractable()
{
    if (m_colorData)
        paintAll(isSelected ? m_colorData->SelectColor : m_colorData->NormalColor);
}

void MorvekGlobalMenuButton::paintAll(const MorvekColor::ButtonWithFontStyle& inStyle)
{
    // The base paints its own part of the style; the font colour is left to the loop, which skips
    // a missing title.
    paint(inStyle);
    for (const OptionalRef<MorvekText>& title : {m_mainTitleText, m_subTitleText}) {
        if (title)
            title->SetColor(inStyle.Font);
    }
}

}
