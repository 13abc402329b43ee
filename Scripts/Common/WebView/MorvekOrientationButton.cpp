/*
 * Opens the guide at the button's link when it is pressed.
 */
#include "Scripts/Common/WebView/MorvekOrientationButton.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Common/WebView/WebViewPopupManager.h"

namespace Morvek {

VIEW(MorvekOrientationButton, m_button, m_link)

void MorvekOrientationButton::awake()
{
    // Reads m_link at the press, so a later SetLink takes effect.
    answer(m_button, [this] { return Untyped(WebViewPopupManager::ShowOrientationPopupWithLink(m_link)); });
}

}
