/*
 * Answers load calls by a timer in place of a page. Each call starts its own wait, so loads that
 * overlap may end in another order than they began.
 */
#pragma once

#include "Scripts/Common/WebView/AbstractWebViewControllerImpl.h"

namespace Morvek {

// For a device that can't show pages: each load ends after a while, so that nobody waits for ever.
class WebViewControllerImplEmpty final : public AbstractWebViewControllerImpl {
public:
    using AbstractWebViewControllerImpl::AbstractWebViewControllerImpl;

    Observable<std::string> PageLoadStartedObservable() const override { return m_pageLoadStartedSubject; }
    Observable<PageLoadFinishedArgs> PageLoadFinishedObservable() const override { return m_pageLoadFinishedSubject; }

    void LoadPage(std::string_view inPagePath, const UrlUtil::Query&) override
    {
        // Copied into a string, because the viewed text may be gone when the wait ends. The bare
        // path is reported as the URL.
        simulateLoad(std::string(inPagePath)).Forget();
    }
    void LoadRawUrl(std::string inUrl) override { simulateLoad(std::move(inUrl)).Forget(); }
    // The text is ignored, and the base address is reported.
    void LoadHtmlString(std::string, std::string inBaseUrl) override { simulateLoad(std::move(inBaseUrl)).Forget(); }

private:
    Task<> simulateLoad(std::string inUrl);

    Subject<PageLoadFinishedArgs> m_pageLoadFinishedSubject;
    Subject<std::string> m_pageLoadStartedSubject;
};

}
