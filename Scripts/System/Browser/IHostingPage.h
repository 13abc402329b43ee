#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// The functions of the web page that hosts the browser build. Each answers through its callbacks, once.
class IHostingPage {
public:
    using TextCallback = std::function<void(std::string)>;

    virtual ~IHostingPage() = default;

    virtual void JSWebLogin(TextCallback inOnReply) = 0;
    // Calls one of the two: with the reply, or with an error that may be empty.
    virtual void JSPostRequest(std::string inUrl, std::string inJson, TextCallback inOnSuccess,
                               TextCallback inOnError) = 0;
    virtual void JSPostRequestAjax(std::string inUrl, std::string inJson,
                                   std::function<void(std::string, bool)> inOnReply) = 0;
    virtual void JSGetVyrGamesId(TextCallback inOnId) = 0;
    virtual void JSSoundInitialize() = 0;
    virtual void JSCacheClear(std::function<void(bool, std::string)> inOnCleared) = 0;
    virtual void JSIsBrowserPrivateMode(std::function<void(bool)> inOnAnswer) = 0;
    virtual void JSRefreshWindow() = 0;

    // The page of this build; nullptr brings back the stand-in.
    static IHostingPage& Current();
    static void Set(IHostingPage* inPage);
};

}
