/*
 * Paints a global menu button from one palette entry, chosen by its menu type in awake. Each
 * status method then picks one style of that entry and hands it to paintAll, which colours the
 * background, the triangle and the titles together.
 */
#include "Scripts/Common/Widgets/Buttons/MorvekGlobalMenuButton.h"

#include "Scripts/Common/Colors/ColorManager.h"
#include "Scripts/Common/Widgets/MorvekText.h"

namespace Morvek {

VIEW(MorvekGlobalMenuButton, m_globalMenuTypeEnum, m_mainTitleText, m_subTitleText)

void MorvekGlobalMenuButton::awake()
{
    const Ref<ColorManager> manager = ColorManager::Instance();
    if (manager && manager->MorvekColor) {
        const auto& list = manager->MorvekColor->colors.globalMenuColorList;
        const auto found =
            std::ranges::find(list, m_globalMenuTypeEnum, &MorvekColor::GlobalMenuButtonColorData::globalMenuType);
        // Without a match m_colorData isn't assigned here, and the status methods paint only when
        // it holds something.
        if (found != list.end())
            m_colorData = *found;
    }
    // Runs last, so that any painting started from there finds the colours.
    AbstractMorvekButtonShare::awake();
}

void MorvekGlobalMenuButton::setHoverStatus()
{
    if (m_colorData)
        paintAll(m_colorData->hoverColor);
}

void MorvekGlobalMenuButton::setResetStatus()
{
    // Goes by m_isInteractable alone; whether the button is selected plays no part.
    if (m_colorData)
        paintAll(m_isInteractable ? m_colorData->normalColor : m_colorData->disableColor);
}

void MorvekGlobalMenuButton::setSelectedInteractable()
{
    if (m_colorData)
        paintAll(isSelected ? m_colorData->selectColor : m_colorData->normalColor);
}

void MorvekGlobalMenuButton::paintAll(const MorvekColor::ButtonWithFontStyle& inStyle)
{
    paint({inStyle.background, inStyle.triangle});
    for (const OptionalRef<MorvekText>& title : {m_mainTitleText, m_subTitleText}) {
        if (title)
            title->SetColor(inStyle.font);
    }
}

}
