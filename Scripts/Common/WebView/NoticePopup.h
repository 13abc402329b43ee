#pragma once

#include "Scripts/Common/WebView/AbstractWebViewPopup.h"

namespace Morvek {

class NoticePopupNewsContent;

// A page of notices. The one of the news shows a strip of banners in place of the web view.
class NoticePopupTab final : public AbstractWebViewPopupTab {
    COMPONENT(NoticePopupTab, AbstractWebViewPopupTab)
protected:
    void onBecomeActive() override;
};

struct NoticePopupArguments final : AbstractWebViewPopupArguments {
    bool IsMaintenance;
    explicit NoticePopupArguments(NoticePage inPageType, bool inIsMaintenance = false)
        : AbstractWebViewPopupArguments(WebViewPage(inPageType)), IsMaintenance(inIsMaintenance)
    {
    }
};

// News, notices and events. While the castle is closed for maintenance there are no news.
class NoticePopup final : public AbstractWebViewPopupWith<NoticePopupArguments> {
    COMPONENT(NoticePopup, AbstractWebViewPopup)
public:
    using Arguments = NoticePopupArguments;
    static constexpr int TAB_NEWS_INDEX = 0;

private:
    Task<> onInitialize(CancellationToken inToken) override;
    Task<> onClose(bool inIsClosedByCloseButton, CancellationToken inToken) override;
    Task<> openGuide(std::string inLink, CancellationToken inToken);

    Ref<NoticePopupNewsContent> m_newsContent;
};

}
