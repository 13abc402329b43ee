/*
 * Breaks the connection between game and server right after a request has been booked, and checks
 * that nothing is lost or booked twice. Each test runs once per Victim. killAfter arms the fault,
 * does the deed, waits for the request, notes the player's belongings and then brings the game
 * back in the way the victim calls for. Afterwards a test picks up where the player now stands, at
 * home or still in the scene, and compares the game with the server's books.
 */
#include "Engine/Data/Json.h"
#include "Engine/Device/Gallery.h"
#include "Engine/Device/Phone.h"
#include "Engine/Graphics/Picture.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/WalkConstants.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Server/Rules/Army.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Sorties/Passes.h"
#include "Server/Rules/Tallies.h"
#include "Server/Rules/Walks/WalkProgress.h"
#include "Tests/Journeys/Sortie/SortieJourney.h"

namespace Morvek {

namespace {

using namespace std::chrono_literals;
using LocalServer::Player, LocalServer::Tally;

// The game asks again for a while: a server that is back by then answers as if nothing had happened.
enum class Victim { Game, ServerForLong, ServerBriefly };

// One of the two dies at the worst moment: the server has booked a request, and the game hasn't heard of it.
class KillJourney : public SortieJourney, public testing::WithParamInterface<Victim> {
protected:
    void beginAs(const std::string& inPlayer)
    {
        // The guides count as seen, so that none of them gets in the way of the taps.
        begin(inPlayer, {.changes = R"(set Guides {"has_seen_all": true})", .language = "en", .isDurable = true});
    }

    // When the game dies or the server stays away, the player begins again from the start. After a
    // short absence he stays where he was, so tests must go back to their scene only when this is
    // true.
    static bool startsOver() { return GetParam() != Victim::ServerBriefly; }

    // A game that starts over meets that at home.
    void killAfter(const std::string& inPath, const std::function<void()>& inDeed,
                   const std::string& inSign = "SallyTabButton")
    {
        // The count is taken and the fault armed before the deed, so that its request is the one
        // that is hit. A higher count afterwards shows that the request has reached the server.
        const int before = server().CountOf(inPath);
        server().FailNext(inPath, EmbeddedServer::Fault::Killed);
        inDeed();
        tapUntil([&] { return server().CountOf(inPath) > before; });
        // Read after the booking and before anything is repeated, so this is what the player must
        // still have at the end. A lost booking or a second one would change it.
        const std::string booked = belongings();
        if (GetParam() == Victim::Game) {
            killGame();
        } else if (GetParam() == Victim::ServerForLong) {
            server().Kill();
            // The game keeps asking before it gives up, hence the long limit.
            ASSERT_TRUE(stage.Until([this] { return stage.CanTap("ErrorPopup/ReturnButton"); }, 300));
            see("NoServer");
            stage.TakeReports();
            // The server has to be back before the error is tapped away, because the game then
            // starts again and needs it.
            server().Revive();
            stage.Tap("ErrorPopup/ReturnButton");
            startAgain();
        } else {
            // Back at once, so the game's repeated request gets its answer and the player notices
            // nothing.
            server().Revive();
        }
        if (startsOver())
            waitFor(inSign);
        EXPECT_EQ(belongings(), booked);
    }

    // What doesn't come in by itself.
    std::string belongings()
    {
        return ask([](Player& player) {
            const LocalServer::Inventory& held = player.Get<LocalServer::Inventory>();
            std::string all = Format("{} koban, {} gold, items {}", held.money, held.paid_points + held.free_points,
                                     Json::Write(held.items));
            for (const auto& [serialId, sword] : player.Get<LocalServer::Army>().swords)
                all += Format("; sword {} with {}", sword.sword_id, sword.exp);
            return all;
        });
    }

    void tapWhatLeadsOn() override
    {
        for (const char* const name :
             {"EventBgButton", "Message/NextButton", "ScreenButton", "PinRewardPopup/CloseButton",
              "LookBackPopup/CloseButton", "WalkCommonPopup/CloseButton",
              "AchievementChallengeMissionPopup/CloseButton", "TitleGetPopup/CloseButton",
              "AchievementWalkWeeklyMissionPopup/CloseButton", "StampGetPopup/CloseButton"}) {
            // Makes one tap per call, on the first name in the list that can be tapped; the
            // sortie's own rules get their turn when none can.
            if (stage.CanTap(name) && isOpen())
                return stage.Tap(name);
        }
        SortieJourney::tapWhatLeadsOn();
    }

    // Goes straight to the first map and sends the party out. Some tests call it a second time, to
    // show that the party is free to leave again.
    void setOut()
    {
        hurryBattles();
        goTo(MorvekScene::QuestTop, Make<QuestTopArguments>(SallyType::Normal, 1, 1, true));
        tap("FieldOpenPartyButton");
        tap("StartButton/Button");
    }
};

INSTANTIATE_TEST_SUITE_P(The, KillJourney, testing::Values(Victim::Game, Victim::ServerForLong, Victim::ServerBriefly),
                         [](const auto& one) { return std::string(EnumName(one.param)); });

TEST_P(KillJourney, InASortie)
{
    beginAs("newcomer");
    killAfter("/battle/battle", [this] { setOut(); });
    // A server that was away briefly leaves the game running, so the game is killed here instead.
    // All three cases then reach home, and the checks below hold for each of them.
    if (!startsOver()) {
        tapUntilAsked(); // the battle is shown, and the sortie could go on
        killGame();
        waitFor("SallyTabButton");
    }
    EXPECT_FALSE(PlayerData::Current().IsAnyReturn());
    onServer([](Player& player) {
        // The repeated request must not fight a second battle, and the party must not be stuck on
        // its way.
        EXPECT_EQ(TallyOf(player, Tally::Battles), 1);
        EXPECT_GT(MembersOf(player, 1).front()->level, 2);
        EXPECT_EQ(PartyStatus(player, 1), PartyStatusType::Waiting);
    });
    setOut();
    tapUntil([] { return isAt(MorvekScene::QuestMap); });
    expectSameAsServer();
}

TEST_P(KillJourney, InAnEventsSortie)
{
    beginAs("delver");
    const auto floors = [this] { return ask([](Player& player) { return TallyOf(player, Tally::EventFloors); }); };
    // Noted before setting out, so that the test can ask for exactly one floor more, however many
    // the player had cleared already.
    const int before = floors();
    hurryBattles();
    goTo(MorvekScene::QuestTop);
    tap("EventTab");
    tap("EventContent/OpenPartyButton");
    tap("StartButton/Button");
    tap("UseToggle");
    // A game that starts over is met by a question about the unfinished sortie, so YesButton is
    // the sign to wait for instead of the usual tab.
    killAfter("/battle/battle", [this] { tap("DecisionButton"); }, "YesButton");
    if (startsOver())
        tap("YesButton"); // to go on from the floor that he has cleared
    tapUntilAsked();
    tap("ContinuePopup/HomeButton");
    tap("YesButton");
    tapUntil(isHome);
    EXPECT_EQ(floors(), before + 1);
    expectSameAsServer();
}

// First when it has been paid for, then when its battle is paid.
TEST_P(KillJourney, InARaid)
{
    beginAs("watchman");
    const auto passes = [this] { return ask([](Player& player) { return LocalServer::PassRecord(player).rest; }); };
    const int before = passes(), battles = ask([](Player& player) { return TallyOf(player, Tally::Battles); });
    goTo(MorvekScene::QuestTopRaid);
    press("Line1/Ground");
    stage.Pass(1.5);
    press("Squad1/Ground");
    stage.Pass(0.5);
    press("QuestStartButton");
    // The pass is paid with this request, so the count has to fall by one and not by two.
    // SingleButton is the notice that greets a restarted game, and it is pressed in the next step.
    killAfter("/sally/raid_sally", [this] { press("StartQuestButton"); }, "SingleButton");
    EXPECT_EQ(passes(), before - 1);

    hurryBattles();
    // After a short absence the raid is still running and leads to this request by itself, so the
    // deed has nothing to press. killAfter goes on tapping until the request has come.
    killAfter("/sally/eventreturn", [this] {
        if (startsOver())
            press("SingleButton");
    });
    // Where this ends depends on the victim: back at the raid's own screen or at home, and both
    // are right.
    tapUntil([] { return (isAt(MorvekScene::QuestTopRaid) && isOpen()) || isHome(); });
    EXPECT_EQ(passes(), before - 1);
    EXPECT_EQ(ask([](Player& player) { return TallyOf(player, Tally::Battles); }), battles + 1);
    expectSameAsServer();
}

TEST_P(KillJourney, OfAPin)
{
    beginAs("walker");
    const auto enterWalk = [this] {
        // Set each time the walk is entered, since it is entered a second time after a restart.
        Phone::Current().place = GeoPoint {WalkConstants::TOWN_LATITUDE, WalkConstants::TOWN_LONGITUDE};
        press("WalkButton");
        press("WalkWarningPopup/CloseButton");
        tapUntil([this] { return isOpen() && stage.CanTap("PinButton"); });
    };
    enterWalk();
    press("PinButton");
    killAfter("/walk/pin", [this] { press("PinConfirmPopup/Here"); });
    if (startsOver())
        enterWalk();
    tapUntil([this] { return isOpen() && stage.CanTap("PinButton"); });
    see("Pin");
    const auto pins = [](Player& player) { return player.Get<LocalServer::WalkDay>().pins.size(); };
    // One pin: the repeated request must not place another beside the first.
    EXPECT_EQ(ask(pins), 1u);
    expectSameAsServer();
}

// The server has no part in it, and the picture is written already: TwoProgramsTest.cpp kills in the middle of that.
TEST_P(KillJourney, InAPhotograph)
{
    beginAs("veteran");
    press("PortraitButton");
    press("CameraButton");
    press("PortraitCommonPopup/SingleButton");
    waitFor("CameraPictureButton");
    // Both server cases are alike here: it is gone before the picture is taken, and the photograph
    // has to succeed without it.
    if (GetParam() != Victim::Game)
        server().Kill();
    press("CameraPictureButton");
    const auto pictures = [] { return Files::List(Gallery::FolderOf("MORVEK")); };
    // Waits until a worker has taken up the job, so that the break comes after the shutter has
    // done its part.
    EXPECT_TRUE(stage.Until([] { return BusyWorkers() > 0; }));
    if (GetParam() == Victim::Game) {
        killGame();
    } else {
        press("PortraitCommonPopup/NoButton");
        server().Revive();
        goTo(MorvekScene::Home);
    }
    waitFor("SallyTabButton");
    // The count is asserted, because front below needs a picture to be there. Decoding it shows
    // that the file is whole and not just present.
    ASSERT_EQ(pictures().size(), 1u);
    EXPECT_TRUE(Picture::Decode(Files::Read(pictures().front())));
}

TEST_P(KillJourney, InAForging)
{
    beginAs("newcomer");
    goTo(MorvekScene::Forge);
    press("Slot1/SelectForgeButton");
    // The first break falls when the materials are paid. The counts below are those after a single
    // payment, and a second would lower them further.
    killAfter("/forge/start", [this] { press("ForgeStartButton"); });
    if (startsOver())
        goTo(MorvekScene::Forge);
    waitFor("Slot1/HelpButton");
    EXPECT_EQ(stage.Read("Tokens/Count"), "8");
    EXPECT_EQ(PlayerData::Current().file, 850);

    // An hour lets the forging finish, so that CompleteButton can be pressed and the second
    // request be broken as well.
    passTime(1h);
    killAfter("/forge/complete", [this] { press("Slot1/CompleteButton"); });
    if (startsOver())
        goTo(MorvekScene::Forge);
    tapUntil([this] { return stage.CanTap("Slot1/SelectForgeButton") && isOpen() && stage.Read("Held/Count") == "3"; });
    onServer([](Player& player) {
        // The new sword is there once and its job is gone, so the same forging can't be completed
        // again.
        EXPECT_EQ(player.Get<LocalServer::Army>().swords.Count(), 3u);
        EXPECT_TRUE(player.Get<LocalServer::Jobs>().running.empty());
    });
    expectSameAsServer();
}

TEST_P(KillJourney, InAPurchase)
{
    beginAs("newcomer");
    goTo(MorvekScene::Shop);
    press("BuyButton"); // 1000 of each resource for 300
    killAfter("/shop/buy", [this] { press("PurchaseButton"); });
    // The result appears by itself when the game has kept running; a restarted game is at home and
    // has none to show.
    if (!startsOver())
        waitFor("PurchaseResultPopup");
    // One purchase takes 500 points to 200 and 900 charcoal to 1900. Booked twice, the charcoal
    // would stand at 2900.
    EXPECT_EQ(PlayerData::Current().TotalPoint(), 200);
    EXPECT_EQ(PlayerData::Current().charcoal, 1900);
    expectSameAsServer();
}

}

}
