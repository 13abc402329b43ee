/*
 * Chooses a colour for each state from one set and hands it to the base's paint. The set is looked
 * up on waking or given through applyColorData, and without one the hooks leave the button as it
 * looks.
 */
#include "Scripts/Widgets/Buttons/AbstractMorvekColorButton.h"

#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

VIEW(AbstractMorvekColorButton)

void AbstractMorvekColorButton::awake()
{
    // A set applied before waking is kept. Without a ColorManager the lookup is skipped, since
    // implementations may use the manager unchecked.
    const ColorSet* const colors = m_colorData || !ColorManager::Instance() ? nullptr : findColorData();
    if (colors)
        m_colorData = *colors;
    AbstractMorvekButtonShare::awake();
}

void AbstractMorvekColorButton::applyColorData(const ColorSet& inColorData)
{
    m_colorData = inColorData;
    // Repaints at once with the resting look, whether or not the button is selected.
    setResetStatus();
}

void AbstractMorvekColorButton::setHoverStatus()
{
    if (m_colorData)
        paint(m_colorData->HoverColor);
}

void AbstractMorvekColorButton::setResetStatus()
{
    if (m_colorData)
        paint(m_isInteractable ? m_colorData->NormalColor : m_colorData->DissableColor);
}

void AbstractMorvekColorButton::setSelectedInteractable()
{
    if (m_colorData)
        paint(isSelected ? m_colorData->SelectColor : m_colorData->NormalColor);
}

}
