/*
 * Shows download progress as a filled bar and a percentage.
 */
#include "Scripts/Scenes/Loading/LoadingMeter.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(LoadingMeterView, m_meterImage, m_numText, m_blinkTextGO)
VIEW(LoadingMeter, m_view)

void LoadingMeterView::SetProgress(float inProgress)
{
    m_meterImage->SetFill(inProgress);
    // Rounded down, so 100% appears only when all is done: 0.996 gives 99.6 and shows 99%, where
    // the format alone would say 100%.
    m_numText->SetText(Format("{:.0f}%", std::floor(inProgress * 100)));
}

void LoadingMeterView::SetBlinkActive(bool inIsActive) { m_blinkTextGO->SetActive(inIsActive); }
void LoadingMeterView::SetMeterActive(bool inIsActive) { GetGameObject().SetActive(inIsActive); }

}
