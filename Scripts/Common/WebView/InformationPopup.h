/*
 * Declares the information popup with its arguments, its tab and its view. A caller fills the
 * arguments, choosing the first page, the visible tabs and whether the linkage button shows. The
 * popup reads them while it initializes, and again when the button is pressed, to tell the next
 * scene about the user and the place to return to.
 */
#pragma once

#include "Scripts/Common/WebView/AbstractWebViewPopup.h"
#include "Scripts/Common/WebView/AbstractWebViewPopupView.h"
#include "Scripts/System/Arguments/LinkageArguments.h"

namespace Engine {
class Button;
}

namespace Morvek {

class IWebViewMessage;

struct InformationPopupArguments final : AbstractWebViewPopupArguments {
    std::optional<std::vector<InformationPage>> VisibleTabs; // none: all
    bool ShowLinkageButton = true;
    bool IsExistingUser = true;
    LinkageReturn ReturnPlace = LinkageReturn::Home;

    // The cast goes by number, so an InformationPage must have the same value as its WebViewPage.
    // The popup casts back the same way when it filters the tabs.
    explicit InformationPopupArguments(InformationPage inPageType)
        : AbstractWebViewPopupArguments(WebViewPage(inPageType))
    {
    }
    // Leaves VisibleTabs unset; SetVisibleTabs is what narrows them.
    InformationPopupArguments(InformationPage inPageType, bool inIsExistingUser, LinkageReturn inReturnPlace,
                              bool inShowLinkageButton)
        : AbstractWebViewPopupArguments(WebViewPage(inPageType)), ShowLinkageButton(inShowLinkageButton),
          IsExistingUser(inIsExistingUser), ReturnPlace(inReturnPlace)
    {
    }
    // Replaces an earlier list and returns the arguments, so that calls can be chained.
    InformationPopupArguments& SetVisibleTabs(std::vector<InformationPage> inTabs)
    {
        VisibleTabs = std::move(inTabs);
        return *this;
    }
};

class InformationPopupTab final : public AbstractWebViewPopupTab {
    COMPONENT(InformationPopupTab, AbstractWebViewPopupTab)
};

// With the way to the takeover, where the layout has one.
class InformationPopupView final : public AbstractWebViewPopupView {
    COMPONENT(InformationPopupView, AbstractWebViewPopupView)
public:
    // Without a button this is a stream that has already ended, so callers can subscribe without
    // asking first.
    Observable<Unit> OnLinkageButtonObservable() const;
    void ToggleLinkageButtonActive(bool inIsActive);

private:
    // May be empty; both methods above check it before use.
    OptionalRef<Button> m_linkageButton;
};

// Questions and answers, contact, rules, and how to take a castle to another device.
class InformationPopup final : public AbstractWebViewPopupWith<InformationPopupArguments> {
    COMPONENT(InformationPopup, AbstractWebViewPopup)
private:
    Task<> onInitialize(CancellationToken inToken) override;
    void showTabs();
    void onMessage(const IWebViewMessage& inMessage);
    Task<> goToLinkage(CancellationToken inToken);
};

}
