#include "Scripts/System/Browser/IHostingPage.h"

#include "Engine/Core/Static.h"

namespace Morvek {

namespace {

// Answers for builds that no page surrounds.
class NoPage final : public IHostingPage {
public:
    void JSWebLogin(TextCallback inOnReply) override { inOnReply("null"); }
    void JSPostRequest(std::string, std::string, TextCallback, TextCallback) override { }
    void JSPostRequestAjax(std::string, std::string, std::function<void(std::string, bool)> inOnReply) override
    {
        inOnReply("", true);
    }
    void JSGetVyrGamesId(TextCallback inOnId) override { inOnId("user"); }
    void JSSoundInitialize() override { }
    void JSCacheClear(std::function<void(bool, std::string)> inOnCleared) override { inOnCleared(true, ""); }
    // "Not private" leads OnCacheClear on to JSCacheClear, which reports success, so the handler
    // runs before OnCacheClear returns.
    void JSIsBrowserPrivateMode(std::function<void(bool)> inOnAnswer) override { inOnAnswer(false); }
    void JSRefreshWindow() override { }
};

NoPage s_noPage;
Static<IHostingPage*> s_page(&s_noPage);

}

IHostingPage& IHostingPage::Current() { return **s_page; }
void IHostingPage::Set(IHostingPage* inPage) { *s_page = inPage ? inPage : &s_noPage; }

}
