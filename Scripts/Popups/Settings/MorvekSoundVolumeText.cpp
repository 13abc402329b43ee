/*
 * Writes a volume as a number and shows one of two backgrounds to match.
 */
#include "Scripts/Popups/Settings/MorvekSoundVolumeText.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/TextLabelExtensions.h"

namespace Morvek {

VIEW(MorvekSoundVolumeText, m_enabledBackgroundImage, m_disabledBackgroundImage, m_valueText)

void MorvekSoundVolumeText::SetValue(int inValue)
{
    // Out of range input is brought to the nearer end: -5 shows as 0, and 130 as 100.
    const int value = std::clamp(inValue, 0, 100);
    TextLabelExtensions::SetTextFrom(*m_valueText, value);
    // For a whole number the two tests are opposites, so exactly one background is active.
    m_enabledBackgroundImage->GetGameObject().SetActive(value > 0);
    m_disabledBackgroundImage->GetGameObject().SetActive(value < 1);
}

}
