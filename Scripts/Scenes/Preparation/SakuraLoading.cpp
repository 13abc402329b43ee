/*
 * Shows loading progress as a filled image and a percentage.
 */
#include "Scripts/Scenes/Preparation/SakuraLoading.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(SakuraLoading, m_loadingMeterImage, m_loadingNumText)

void SakuraLoading::LoadingMeterUpdate(float inProgress)
{
    m_loadingMeterImage->SetFill(inProgress);
    // Rounded down: 0.999 reads 99%.
    m_loadingNumText->SetText(Format("{}%", int(std::floor(inProgress * 100))));
}

}
