/*
 * Runs a web view inside a holder and changes its page with a list of toggles. Show creates the
 * web view and its subscriptions, showWebView locks input and starts a load, the finished load
 * frees the lock, and Hide destroys the web view. Whether m_webViewController is set tells if the
 * holder is open, so a second Show does not build another one.
 */
#include "Scripts/Common/Purchase/StorePopups/SpecifiedCommercialTransactionLaw.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/WebView/WebViewController.h"

namespace Morvek {

VIEW(SpecifiedCommercialTransactionLaw, m_webViewRect, m_titleText, m_returnButton, m_closeButton, m_toggleList)

void SpecifiedCommercialTransactionLaw::Initialize()
{
    answer(m_returnButton, [this] { Hide(); });
}

const Observable<Unit>& SpecifiedCommercialTransactionLaw::CloseButtonObservable() const
{
    return m_closeButton->Clicked();
}

void SpecifiedCommercialTransactionLaw::Show()
{
    GetGameObject().SetActive(true);
    if (m_webViewController)
        return;
    WebViewController& page = WebViewController::CreateNew("WebViewHolder", &GetGameObject());
    m_webViewController = &page.SetFrameFromRectTransform(*m_webViewRect);
    // The subscriptions here are tied to the page and not to this component, so they end with the
    // web view and do not pile up on the toggles when Show runs again.
    page.PageLoadFinishedObservable().Subscribe(page, [this, &page](const PageLoadFinishedArgs&) {
        page.Show();
        m_loadLock.reset();
    });
    page.MessageReceivedObservable().Subscribe(page, [&page](const IWebViewMessage& message) {
        if (message.Path() == "initializeAction")
            page.RunJavaScript("sendUnity.callAction();");
    });

    // Switched on before the handlers are attached, so that this change does not start a load; the
    // first page is loaded once, at the end. An empty list throws here.
    m_toggleList.at(0).toggle->SetOn(true);
    for (const WebViewPageToggle& entry : m_toggleList) {
        entry.toggle->Changed().Subscribe(page, [this, entry](bool isOn) {
            if (isOn)
                showWebView(entry);
        });
    }
    showWebView(m_toggleList.front());
}

void SpecifiedCommercialTransactionLaw::showWebView(const WebViewPageToggle& inPage)
{
    if (!m_webViewController)
        return;
    // Taken before the load starts. If the load never finishes, Hide or onDestroy gives it up.
    m_loadLock.emplace(std::source_location::current());
    m_webViewController->LoadPage(inPage.pageName);
    m_titleText->SetText(inPage.titleText->GetText());
}

void SpecifiedCommercialTransactionLaw::Hide(const std::function<void()>& inOnHidden)
{
    // Emptied first, so that a later Show builds a new web view, and a second Hide returns early
    // without calling inOnHidden.
    const Ref<WebViewController> page = std::exchange(m_webViewController, {});
    GetGameObject().SetActive(false);
    if (!page)
        return;
    Destroy(&page->GetGameObject());
    m_loadLock.reset();
    if (inOnHidden)
        inOnHidden();
}

}
