/*
 * Shows a found text with one button that copies it and one that dismisses it. Both switch the
 * object off, and the next Show switches it on with a new text.
 */
#include "Scripts/Common/WebView/WebViewCallout.h"

#include "Engine/Device/Phone.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(WebViewCallout, m_foundText, m_copyButton, m_elsewhereButton)

void WebViewCallout::awake()
{
    answer(m_copyButton, [this] {
        Phone::Current().clipboard = m_text;
        GetGameObject().SetActive(false);
    });
    answer(m_elsewhereButton, [this] { GetGameObject().SetActive(false); });
}

void WebViewCallout::Show(const std::string& inText)
{
    m_text = inText;
    m_foundText->SetText(inText);
    GetGameObject().SetActive(true);
}

}
