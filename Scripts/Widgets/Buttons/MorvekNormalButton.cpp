#include "Scripts/Widgets/Buttons/MorvekNormalButton.h"

#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

VIEW(MorvekNormalButton, m_buttonTypeEnum)

const AbstractMorvekColorButton::ColorSet* MorvekNormalButton::findColorData() const
{
    return ColorManager::Instance()->GetButtonColor(m_buttonTypeEnum);
}

void MorvekNormalButton::playSound()
{
    if (isSelected)
        return;
    if (m_buttonTypeEnum == MorvekColorButtonEnum::Return || m_buttonTypeEnum == MorvekColorButtonEnum::Cancel)
        MorvekSoundManager::PlayCancelSe();
    else
        MorvekSoundManager::PlaySelectionSe();
}

}
