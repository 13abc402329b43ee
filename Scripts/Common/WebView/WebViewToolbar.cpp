/*
 * Ties four buttons to one web view: two run history scripts in the page, the others call the view
 * itself. Initialize subscribes anew at each call, so call it once per toolbar.
 */
#include "Scripts/Common/WebView/WebViewToolbar.h"

#include "Engine/Device/WebView.h"
#include "Engine/UI/Controls/Button.h"

namespace Morvek {

VIEW(WebViewToolbar, m_backButton, m_forwardButton, m_reloadButton, m_closeButton)

void WebViewToolbar::Initialize(WebView& inPage)
{
    // Makes a click handler for a script. The handler keeps the bare pointer, so pass only string
    // literals.
    const auto run = [&inPage](const char* script) {
        return [&inPage, script](const Unit&) { inPage.RunScript(script, inPage.DestroyToken()).Forget(); };
    };
    m_backButton->Clicked().Subscribe(inPage, run("history.back()"));
    m_forwardButton->Clicked().Subscribe(inPage, run("history.forward()"));
    m_reloadButton->Clicked().Subscribe(inPage, [&inPage](const Unit&) { inPage.Reload(); });
    m_closeButton->Clicked().Subscribe(inPage, [&inPage](const Unit&) { inPage.AskToClose(); });
}

}
