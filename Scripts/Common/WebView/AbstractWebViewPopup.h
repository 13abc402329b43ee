#pragma once

#include "Scripts/Common/WebView/AbstractWebViewPopupTab.h"
#include "Scripts/Popups/AbstractPopup.h"

namespace Engine {
class Image;
}

namespace Morvek {

class AbstractWebViewPopupView;

struct AbstractWebViewPopupArguments : AbstractPopupArguments {
    WebViewPage PageType; // the one that is shown first
    explicit AbstractWebViewPopupArguments(WebViewPage inPageType) : PageType(inPageType) { }
};

// A window with a row of tabs, each a page of the web site, and the one web view that shows them.
class AbstractWebViewPopup : public AbstractPopup {
    COMPONENT(AbstractWebViewPopup, AbstractPopup)
protected:
    Task<> onInitialize(CancellationToken inToken) override;
    Task<> onReady(CancellationToken inToken) override;
    Task<bool> onClosing(bool inIsClosedByCloseButton, CancellationToken inToken) override;
    Task<> onClose(bool inIsClosedByCloseButton, CancellationToken inToken) override;

    virtual const AbstractWebViewPopupArguments& arguments() const = 0;

    void changeTab(WebViewPage inPage, bool inNotifies);
    // A picture with the title in the player's language: "Notice/FontSprite/##/TitleText".
    void setTitleImage(std::string_view inPath, bool inIsPlatformSpecific);
    std::optional<int> indexOfTab(WebViewPage inPage) const;
    template<class TTab>
    TTab* getTabAs(WebViewPage inPage) const
    {
        const std::optional<int> index = indexOfTab(inPage);
        return index ? dynamic_cast<TTab*>(m_tabPageArray[size_t(*index)].Get()) : nullptr;
    }
    // Hides the button of that page, if there is one.
    void hideTab(WebViewPage inPage);

    WebViewCategory m_category = WebViewCategory::Notice;
    std::vector<Ref<AbstractWebViewPopupTab>> m_tabPageArray; // in the order of the buttons
    Ref<AbstractWebViewPopupView> m_view;
    Ref<WebViewController> m_webViewController;

private:
    void onTabChanged(int inIndex);

    Ref<Image> m_titleImage;
};

// Takes arguments of its own, and no others.
template<class TArgs>
class AbstractWebViewPopupWith : public AbstractWebViewPopup {
public:
    bool TakeArguments(Shared<AbstractPopupArguments> inArguments) final
    {
        m_arguments = dynamic_cast<TArgs*>(inArguments.Get());
        return bool(m_arguments);
    }

protected:
    const TArgs& arguments() const final { return *m_arguments; }

private:
    Shared<TArgs> m_arguments;
};

}
