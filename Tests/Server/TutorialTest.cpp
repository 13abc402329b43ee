#include "Engine/Data/Json.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Swords.h"
#include "Tests/Server/MainTutorial.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

namespace {

class ServerTutorial : public ServerTest {
protected:
    // All that the tutorial hands out or takes.
    std::string belongings()
    {
        Player player = copyOfPlayer();
        return Json::Write(player.Get<Army>()) + Json::Write(player.Get<Inventory>());
    }
};

TEST_F(ServerTutorial, EachStepTellsTheGameWhatItNeedsAndIsBookedOnce)
{
    account = game->AddPlayer();
    logIn();
    for (const auto& [progress, path, fields, needed] : MainTutorial(85)) {
        SCOPED_TRACE(path);
        const JsonValue reply = post(path, fields);
        if (path.starts_with("/tutorial"))
            EXPECT_EQ(reply["tutorial"].Int(), progress);
        for (const char* const name : needed)
            EXPECT_TRUE(reply.Contains(name)) << name;

        // With a new token, so that the kept reply can't answer it. It may be refused.
        const std::string before = belongings();
        send(path, fields);
        EXPECT_EQ(belongings(), before);
        EXPECT_EQ(copyOfPlayer().Get<Profile>().tutorial, progress);
        now += HOUR; // forging and repair are over before the fox has explained the help bill
    }

    Player player = copyOfPlayer();
    EXPECT_EQ(CountItem(player, Item::HELP_BILL), 3);
    for (const auto& [serialId, sword] : player.Get<Army>().swords)
        EXPECT_EQ(sword.hp, StatsOf(sword).hp);
    for (const auto& [progress, path, fields, needed] : MainTutorial(89)) {
        send(path, fields);
        EXPECT_EQ(copyOfPlayer().Get<Profile>().tutorial, int(TutorialStep::Summary)) << path;
    }
    EXPECT_EQ(Json::Write(copyOfPlayer().Get<Army>().swords), Json::Write(player.Get<Army>().swords));
}

}

}
