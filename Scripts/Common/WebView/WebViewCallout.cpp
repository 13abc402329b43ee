#include "Scripts/Common/WebView/WebViewCallout.h"

#include "Engine/Device/Phone.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Common/Widgets/MorvekText.h"

namespace Morvek {

VIEW(WebViewCallout, m_foundText, m_copyButton, m_elsewhereButton)

void WebViewCallout::awake()
{
    m_copyButton->Clicked().Subscribe(*this, [this](const Unit&) {
        Phone::Current().clipboard = m_text;
        GetGameObject().SetActive(false);
    });
    m_elsewhereButton->Clicked().Subscribe(*this, [this](const Unit&) { GetGameObject().SetActive(false); });
}

void WebViewCallout::Show(const std::string& inText)
{
    m_text = inText;
    m_foundText->SetText(inText);
    GetGameObject().SetActive(true);
}

}
