/*
 * Turns one status into two separate facts, whether the icon shows and whether the inner button
 * can be pressed, and passes that button's clicks on as its own.
 */
#include "Scripts/Widgets/Buttons/StartButtonWithWarningIcon.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"
#include "Scripts/Widgets/Buttons/MorvekNormalButton.h"
#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

VIEW(StartButtonWithWarningIcon, m_startButton, m_warningIconImage)

const Observable<Unit>& StartButtonWithWarningIcon::OnStartButtonObservable() const { return m_startButton->Clicked(); }

void StartButtonWithWarningIcon::SetStartButtonWithWarningIcon(ButtonStatus inStatus, MorvekColorButtonEnum inColor)
{
    m_warningIconImage->GetGameObject().SetActive(inStatus == ButtonStatus::GrayOutAndWarning);
    m_startButton->SetInteractable(inStatus != ButtonStatus::Disable);
    // Null when the palette has no entry of this kind or isn't loaded yet; the button then keeps
    // the colours it had.
    if (const auto* const colors = ColorManager::Instance()->GetButtonColor(inColor))
        m_startButton->SetColorData(*colors);
}

}
