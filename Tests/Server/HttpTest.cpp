/*
 * Runs the embedded server and the page server inside the test and talks to them through real
 * local sockets. Requests go out on a Wire, whose callbacks fire while the Stage is being run, so
 * each helper starts the wire and then keeps the stage going until the end is reported. One test
 * strains the server with connections and a huge form, the other checks which pages and languages
 * a browser gets.
 */
#include "Server/Net/Http.h"
#include "Engine/Core/Finally.h"
#include "Engine/Net/HostMap.h"
#include "Engine/Net/Wire.h"
#include "Engine/Stage.h"
#include "Server/Net/Site.h"
#include "Tools/QuickStart/EmbeddedServer.h"

#include <arpa/inet.h>
#include <unistd.h>

namespace Engine {
namespace {

// 0 when no answer comes.
int statusOfPost(Stage& inStage, std::string inBody)
{
    Wire wire(4096);
    // Stays 0 if the wire ends without a head, which is why a missing answer also counts as "not
    // 200" below.
    int status = 0;
    bool isOver = false;
    wire.Start(
        {.method = "POST", .url = "https://game.morvek.test/ver/index", .body = std::move(inBody), .timeLimit = 10},
        {[&](WireHead head) { status = head.status; }, [&](WireEnd) { isOver = true; }}, [](BytesView) {});
    // The callbacks hold references to these locals, so the function must not return before the
    // end has come.
    inStage.Until([&] { return isOver; });
    return status;
}

TEST(ServerHttp, NeitherIdleConnectionsNorHugeFormsSilenceIt)
{
    Stage stage;
    const EmbeddedServer server;
    std::vector<int> sockets;
    // Declared after the vector and therefore run before it is destroyed, also when an ASSERT
    // leaves the test early.
    const Finally closeAll([&sockets] { std::ranges::for_each(sockets, close); });
    const sockaddr_in address {.sin_family = AF_INET,
                               .sin_port = htons(uint16_t(HostMap::Places().at("*").port)),
                               .sin_addr = {htonl(INADDR_LOOPBACK)}};
    for (int i = 0; i < 1100; ++i) {
        sockets.push_back(socket(AF_INET, SOCK_STREAM, 0));
        ASSERT_EQ(connect(sockets.back(), reinterpret_cast<const sockaddr*>(&address), sizeof address), 0);
    }
    EXPECT_NE(statusOfPost(stage, "a=" + std::string(1 << 20, 'a')), 200);
    // The 1100 sockets are still open at this point, so the small form is answered beside them.
    EXPECT_EQ(statusOfPost(stage, "a=1"), 200);
}

TEST(ServerHttp, ABrowserOutsideReadsPublicPagesOnly)
{
    Stage stage;
    EmbeddedServer::FindFolders();
    const LocalServer::Http pages(LocalServer::Site::Page);
    HostMap::SetPages("www.morvek.test", {"127.0.0.1", pages.Port()});
    const auto ask = [&stage](const char* method, const char* path, const char* languages) {
        Wire wire(4096);
        std::string text;
        bool isOver = false;
        wire.Start({.method = method,
                    .url = HostMap::ForBrowser(Format("https://www.morvek.test/{}", path)),
                    .headers = {{"Accept-Language", languages}},
                    .timeLimit = 10},
                   {[](WireHead) {}, [&](WireEnd) { isOver = true; }},
                   [&text](BytesView part) { text += AsText(part); });
        stage.Until([&] { return isOver; });
        // Skips the five letters of lang= and the quote, then takes two: "zh-TW" gives "zh". A
        // reply without a page comes back whole.
        return text.contains("<html lang=") ? text.substr(text.find("lang=") + 6, 2) : text;
    };
    // The language named in the address wins over the browser's Japanese.
    EXPECT_EQ(ask("GET", "maps/about?device=2&lang_id=2", "ja"), "en");
    EXPECT_EQ(ask("GET", "line/R/ti/p/%40morvek", "de, zh-TW;q=0.8,en;q=0.5"), "zh");
    EXPECT_EQ(ask("GET", "reserve/certify_token?token=1&event_id=201", "en-US,en;q=0.5"), "en");
    EXPECT_EQ(ask("GET", "contact-zhtw.html", "en"), "zh");
    EXPECT_EQ(ask("POST", "ver/index", ""), "Not found\n");
    EXPECT_EQ(ask("GET", "..%2F..%2FMain.cpp", ""), "Not found\n");
    // Addresses of other hosts must come back unchanged, even one whose port is beyond 65535.
    for (const char* const elsewhere : {"https://example.com/a?b", "https://a:99999/"})
        EXPECT_EQ(HostMap::ForBrowser(elsewhere), elsewhere);
}

}
}
