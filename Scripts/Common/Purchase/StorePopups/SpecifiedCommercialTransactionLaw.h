#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/System/InputLock.h"

namespace Engine {
class Button;
class RectTransform;
class Text;
class Toggle;
}

namespace Morvek {

class WebViewController;

// A holder for legal notices that a screen can embed: one page of the web site for each of its toggles.
class SpecifiedCommercialTransactionLaw final : public Component {
    COMPONENT(SpecifiedCommercialTransactionLaw, Component)
public:
    struct WebViewPageToggle {
        std::string pageName;
        Ref<Toggle> toggle;
        Ref<Text> titleText;

        RECORD(WebViewPageToggle, pageName, toggle, titleText)
    };

    // From now on the return button hides it.
    void Initialize();
    const Observable<Unit>& CloseButtonObservable() const;
    // On its first page. Nothing can be touched while a page loads.
    void Show();
    void Hide(const std::function<void()>& inOnHidden = {});

private:
    void showWebView(const WebViewPageToggle& inPage);
    void onDestroy() override { m_loadLock.reset(); }

    Ref<RectTransform> m_webViewRect;
    Ref<Text> m_titleText;
    Ref<Button> m_returnButton, m_closeButton;
    std::vector<WebViewPageToggle> m_toggleList;
    Ref<WebViewController> m_webViewController; // from Show to Hide
    std::optional<InputLock> m_loadLock;
};

}
