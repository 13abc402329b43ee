#pragma once

#include "Scripts/Common/System/RequestManager.h"
#include "Tests/Support/GameStage.h"
#include "Tests/Support/TestServer.h"

namespace Morvek {

// A game with its managers, and a web server that has the real pages.
class PageStage : public GameStage {
public:
    PageStage();
    // Answers with the real pages.
    static TestServer::Reply AnswerPage(const TestServer::Request& inRequest);

    // Lets the page come on in real time until something holds.
    bool UntilPage(const std::function<bool()>& inCondition);

    // With a page as it is when all of it is drawn.
    void PagePicture(const std::string& inName);

    TestServer server;
};

}
