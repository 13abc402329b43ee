#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Tallies.h"
#include "Tests/Journeys/Sortie/SortieJourney.h"

namespace Morvek {

namespace {

using namespace std::chrono_literals;
using LocalServer::Player, LocalServer::Tally;

// The game asks again for a while: a server that is back by then answers as if nothing had happened.
enum class Victim { Game, ServerForLong, ServerBriefly };
constexpr const char* VICTIM_NAMES[] {"Game", "ServerForLong", "ServerBriefly"};

// One of the two dies at the worst moment: the server has booked a request, and the game hasn't heard of it.
class KillJourney : public SortieJourney, public testing::WithParamInterface<Victim> {
protected:
    KillJourney() { begin("newcomer", {.language = "en", .isDurable = true}); }

    static bool startsOver() { return GetParam() != Victim::ServerBriefly; }

    void killAfter(const std::string& inPath, const std::function<void()>& inDeed)
    {
        const int before = server().CountOf(inPath);
        server().FailNext(inPath, EmbeddedServer::Fault::Killed);
        inDeed();
        tapUntil([&] { return server().CountOf(inPath) > before; });
        if (GetParam() == Victim::Game) {
            killGame();
        } else if (GetParam() == Victim::ServerForLong) {
            server().Kill();
            ASSERT_TRUE(stage.Until([this] { return stage.CanTap("ErrorPopup/ReturnButton"); }, 300));
            see("NoServer");
            stage.TakeReports();
            server().Revive();
            stage.Tap("ErrorPopup/ReturnButton");
            startAgain();
        } else {
            server().Revive();
        }
        if (startsOver())
            waitFor("SallyTabButton");
    }

    void setOut()
    {
        hurryBattles();
        goTo(MorvekScene::QuestTop, Make<QuestTopArguments>(SallyType::Normal, 1, 1, true));
        tap("FieldOpenPartyButton");
        tap("StartButton/Button");
    }
};

INSTANTIATE_TEST_SUITE_P(The, KillJourney, testing::Values(Victim::Game, Victim::ServerForLong, Victim::ServerBriefly),
                         [](const auto& one) { return VICTIM_NAMES[one.index]; });

TEST_P(KillJourney, InASortie)
{
    killAfter("/battle/battle", [this] { setOut(); });
    if (!startsOver()) {
        tapUntilAsked(); // the battle is shown, and the sortie could go on
        killGame();
        waitFor("SallyTabButton");
    }
    EXPECT_FALSE(PlayerData::Current().IsAnyReturn());
    onServer([](Player& player) {
        EXPECT_EQ(TallyOf(player, Tally::Battles), 1);
        EXPECT_GT(MembersOf(player, 1).front()->level, 2);
        EXPECT_EQ(PartyStatus(player, 1), PartyStatusType::Waiting);
    });
    setOut();
    tapUntil([] { return isAt(MorvekScene::QuestMap); });
    expectSameAsServer();
}

TEST_P(KillJourney, InAForging)
{
    goTo(MorvekScene::Forge);
    press("Slot1/SelectForgeButton");
    killAfter("/forge/start", [this] { press("ForgeStartButton"); });
    if (startsOver())
        goTo(MorvekScene::Forge);
    waitFor("Slot1/HelpButton");
    EXPECT_EQ(stage.Read("Tokens/Count"), "8");
    EXPECT_EQ(PlayerData::Current().file, 850);

    passTime(1h);
    killAfter("/forge/complete", [this] { press("Slot1/CompleteButton"); });
    if (startsOver())
        goTo(MorvekScene::Forge);
    tapUntil([this] { return stage.CanTap("Slot1/SelectForgeButton") && isOpen() && stage.Read("Held/Count") == "3"; });
    onServer([](Player& player) {
        EXPECT_EQ(player.Get<LocalServer::Army>().swords.Count(), 3u);
        EXPECT_TRUE(player.Get<LocalServer::Jobs>().running.empty());
    });
    expectSameAsServer();
}

TEST_P(KillJourney, InAPurchase)
{
    goTo(MorvekScene::Shop);
    press("BuyButton"); // 1000 of each resource for 300
    killAfter("/shop/buy", [this] { press("PurchaseButton"); });
    if (!startsOver())
        waitFor("PurchaseResultPopup");
    EXPECT_EQ(PlayerData::Current().TotalPoint(), 200);
    EXPECT_EQ(PlayerData::Current().charcoal, 1900);
    expectSameAsServer();
}

}

}
