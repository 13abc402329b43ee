#include "Engine/Core/Finally.h"
#include "Engine/Net/HostMap.h"
#include "Engine/Net/Wire.h"
#include "Engine/Stage.h"
#include "Tools/QuickStart/EmbeddedServer.h"

#include <arpa/inet.h>
#include <unistd.h>

namespace Engine {
namespace {

// 0 when no answer comes.
int statusOfPost(Stage& inStage, std::string inBody)
{
    Wire wire(4096);
    int status = 0;
    bool isOver = false;
    wire.Start(
        {.method = "POST", .url = "https://game.morvek.test/ver/index", .body = std::move(inBody), .timeLimit = 10},
        {[&](WireHead head) { status = head.status; }, [&](WireEnd) { isOver = true; }}, [](BytesView) {});
    inStage.Until([&] { return isOver; });
    return status;
}

TEST(ServerHttp, NeitherIdleConnectionsNorHugeFormsSilenceIt)
{
    Stage stage;
    const EmbeddedServer server;
    std::vector<int> sockets;
    const Finally closeAll([&sockets] { std::ranges::for_each(sockets, close); });
    const sockaddr_in address {.sin_family = AF_INET,
                               .sin_port = htons(uint16_t(HostMap::Places().at("*").port)),
                               .sin_addr = {htonl(INADDR_LOOPBACK)}};
    for (int i = 0; i < 1100; ++i) {
        sockets.push_back(socket(AF_INET, SOCK_STREAM, 0));
        ASSERT_EQ(connect(sockets.back(), reinterpret_cast<const sockaddr*>(&address), sizeof address), 0);
    }
    EXPECT_NE(statusOfPost(stage, "a=" + std::string(1 << 20, 'a')), 200);
    EXPECT_EQ(statusOfPost(stage, "a=1"), 200);
}

}
}
