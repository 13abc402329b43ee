/*
 * Takes the place of the browser's page once its constructor has registered it through Set. Login
 * and post requests only keep their callbacks, and the test plays the reply by calling onSuccess,
 * onError or onReply itself. The remaining questions are answered within the call, from fields
 * that the test can read or set.
 */
#pragma once

#include "Engine/Core/Time.h"
#include "Scripts/System/Browser/IHostingPage.h"

namespace Morvek {

// A web page around the game that keeps what it is given, and answers when the test says so.
class TestPage final : public IHostingPage {
public:
    TestPage() { Set(this); }

    // Shares onSuccess with JSPostRequest, so a test can answer only the later of the two calls.
    void JSWebLogin(TextCallback inOnReply) override { onSuccess = inOnReply; }
    void JSPostRequest(std::string inUrl, std::string inJson, TextCallback inOnSuccess, TextCallback inOnError) override
    {
        posts.push_back({inUrl + " " + inJson, Time::Now()});
        onSuccess = inOnSuccess;
        onError = inOnError;
    }
    void JSPostRequestAjax(std::string inUrl, std::string inJson,
                           std::function<void(std::string, bool)> inOnReply) override
    {
        posts.push_back({inUrl + " " + inJson, Time::Now()});
        onReply = inOnReply;
    }
    void JSGetVyrGamesId(TextCallback inOnId) override { inOnId("player"); }
    void JSSoundInitialize() override { }
    void JSCacheClear(std::function<void(bool, std::string)> inOnCleared) override { inOnCleared(++clearings > 0, ""); }
    void JSIsBrowserPrivateMode(std::function<void(bool)> inOnAnswer) override { inOnAnswer(isPrivate); }
    void JSRefreshWindow() override { ++refreshes; }

    struct Post {
        std::string text;
        double time;
    };
    std::vector<Post> posts;
    TextCallback onSuccess, onError;
    std::function<void(std::string, bool)> onReply;
    int clearings = 0;
    int refreshes = 0;
    bool isPrivate = false;
};

}
