/*
 * Adds a label and a choice of sound to the coloured button. The button type decides both the
 * palette colours and the sound.
 */
#include "Scripts/Widgets/Buttons/MorvekNormalButton.h"

#include "Engine/UI/Text.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

VIEW(MorvekNormalButton, m_buttonTypeEnum, m_label, m_greyLabelColor)

const AbstractMorvekColorButton::ColorSet* MorvekNormalButton::findColorData() const
{
    // The manager isn't checked here: awake asks only when there is one.
    return ColorManager::Instance()->GetButtonColor(m_buttonTypeEnum);
}

void MorvekNormalButton::setResetStatus()
{
    AbstractMorvekColorButton::setResetStatus();
    if (!m_label)
        return;
    // Remembered at the first reset, before any greying, so the label can get its own colour back.
    if (!m_labelColor)
        m_labelColor = m_label->GetColor();
    m_label->SetColor(m_isInteractable ? *m_labelColor : m_greyLabelColor);
}

void MorvekNormalButton::playSound()
{
    // Clicking the button that is already selected stays silent.
    if (isSelected)
        return;
    if (m_buttonTypeEnum == MorvekColorButtonEnum::Return || m_buttonTypeEnum == MorvekColorButtonEnum::Cancel)
        MorvekSoundManager::PlayCancelSe();
    else
        MorvekSoundManager::PlaySelectionSe();
}

}
