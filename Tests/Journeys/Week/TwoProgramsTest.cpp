/*
 * Checks that a deed is neither lost nor done twice when game and server are killed in the middle
 * of it. TwoPrograms starts a server and the Tests binary as two processes, and in the latter
 * PlayerToBeKilled plays one row of DEEDS. The player prints into a shared log when he asks for
 * something and when he has it. The test reads that log as a range and compares it with what is
 * booked in the server's database or lies on the device. Both sides reach those folders through
 * Remains, so the count can be taken while either program is dead.
 */
#include "Engine/Core/Strings.h"
#include "Engine/Device/Phone.h"
#include "Engine/Graphics/Picture.h"
#include "Engine/Net/HostMap.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Scripts/Player/WalkConstants.h"
#include "Server/Players/PreparedPlayer.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Tallies.h"
#include "Server/Rules/Walks/WalkProgress.h"
#include "Tests/Journeys/Sortie/SortieJourney.h"
#include "Tests/Support/ProjectFolder.h"
#include "Tests/Support/RunningProgram.h"

#include <csignal>
#include <fstream>
#include <random>
#include <sys/prctl.h>

namespace Morvek {

namespace {

using LocalServer::Player, LocalServer::Tally, LocalServer::TallyOf;
using Words = std::vector<std::string>;
using std::chrono::milliseconds;

// What a player does over and over.
struct Deed {
    const char* name;
    const char* player;
    const char* changes;
    std::vector<const char*> way;    // he presses the last of these that he can, and what else leads on
    std::string_view request;        // that one of them which asks for it
    // May also stand in way: goOn looks for the sign before it presses anything, so it is noticed
    // before it is pressed away.
    std::string_view sign;           // is seen when it is done
    int (*count)(Player&) = nullptr; // how often it is booked; photographs lie on the device
};

// Names further back in way belong to later steps, since goOn takes the last one that can be
// tapped. In Purchase, PurchaseButton wins over BuyButton as soon as both can be tapped. Purchases
// are counted in whole thousands of charcoal, so 2999 count as 2.
const Deed DEEDS[] {
    {.name = "EventsSortie",
     .player = "veteran",
     .changes = R"(set RunningEvent {"event_id": 1, "ends_at": 4102444800})",
     .way = {"SallyTabButton", "SallyButton", "Tabs/EventTab", "EventContent/OpenPartyButton", "StartButton/Button",
             "DecisionButton", "ContinuePopup/HomeButton", "YesButton"},
     .request = "DecisionButton",
     .sign = "ContinuePopup/HomeButton",
     .count = [](Player& player) { return TallyOf(player, Tally::Sorties); }},
    {.name = "Raid",
     .player = "watchman",
     .changes = R"(set Guides {"has_seen_all": true}
set Passes {"event_id": 116, "rest": 9000})",
     .way = {"SallyTabButton", "SallyButton", "Tabs/EventTab", "PartySelectButton", "Line1/Ground", "Squad1/Ground",
             "QuestStartButton", "StartQuestButton", "SingleButton", "YesButton"},
     .request = "StartQuestButton",
     .sign = "SpeedUpButton",
     .count = [](Player& player) { return TallyOf(player, Tally::Sorties); }},
    {.name = "Pin",
     .player = "walker",
     .changes = R"(set Guides {"has_seen_all": true}
item 3461 3462 count=900)",
     .way = {"WalkButton", "PinButton", "PinConfirmPopup/Here", "Message/NextButton", "ScreenButton",
             "WalkWarningPopup/CloseButton", "LookBackPopup/CloseButton", "WalkCommonPopup/CloseButton",
             "PinRewardPopup/CloseButton", "AchievementChallengeMissionPopup/CloseButton",
             "AchievementWalkWeeklyMissionPopup/CloseButton", "TitleGetPopup/CloseButton", "StampGetPopup/CloseButton",
             "YesButton"},
     .request = "PinConfirmPopup/Here",
     .sign = "PinRewardPopup",
     .count = [](Player& player) { return player.Get<LocalServer::WalkProgress>().pins; }},
    {.name = "Photograph",
     .player = "veteran",
     .changes = "",
     .way = {"PortraitButton", "CameraButton", "CameraPictureButton", "PortraitCommonPopup/SingleButton",
             "PortraitCommonPopup/NoButton", "StampConfirmCompleteButton"},
     .request = "CameraPictureButton",
     .sign = "StampConfirmCompleteButton"},
    {.name = "Purchase",
     .player = "newcomer",
     .changes = R"(set Guides {"has_seen_all": true}
set Inventory {"free_points": 900000})",
     .way = {"MorvekHeader/MenuButton", "GlobalMenuPopup/ShopButton", "BuyButton", "PurchaseButton",
             "PurchaseResultPopup/ReturnButton"},
     .request = "PurchaseButton",
     .sign = "PurchaseResultPopup",
     .count = [](Player& player) { return LocalServer::ResourcesOf(player).charcoal / 1000; }},
};

// An unset variable gives an empty string, as a std::string must not be made from a null pointer.
std::string word(const char* inName) { return std::getenv(inName) ? std::getenv(inName) : ""; }

// All that is left when both programs have been killed: the player's device, and the server's memory.
struct Remains {
    std::filesystem::path folder;
    LocalServer::Game::Account account;

    std::filesystem::path Device() const { return folder / "device"; }
    std::filesystem::path Server() const { return folder / "server"; }
    std::filesystem::path Ready() const { return folder / "ready"; } // tells where the server listens

    // Opens the database file anew for each call and lets go of it at the end, so it needs no
    // running server and serves both the test and the player's process.
    void Edit(const std::function<void(Player&)>& inEdit) const
    {
        LocalServer::Game({.database = Server() / "players.sqlite"}).Edit(account.id, inEdit);
    }

    // Counts from what is stored, not from what a program remembers, so the number holds across
    // kills. Deeds without a count function are photographs, of which only files that decode are
    // counted; one that a kill has left unreadable is no photograph.
    int CountOf(const Deed& inDeed) const
    {
        int count = 0;
        if (inDeed.count)
            Edit([&](Player& player) { count = inDeed.count(player); });
        else
            count = int(std::ranges::count_if(Files::List(Device() / "Pictures/MORVEK"), [](const auto& file) {
                return Picture::Decode(Files::Read(file)).has_value();
            }));
        return count;
    }
};

// The lines by which the player's process speaks to the test. BEGINS is a prefix with a number
// after it; the other two are whole lines and are compared as such.
constexpr std::string_view BEGINS = "begins with ", ASKS = "asks for it", HAS = "has it";

}

// The game as a program of its own, whose player does his deed until it is killed, and tells how he fares. He reads the
// screen anew before each press, so that he goes on from wherever a kill has left him.
class PlayerToBeKilled : public SortieJourney {
protected:
    PlayerToBeKilled()
    {
        // The kernel kills this process when its parent dies, so that an aborted test leaves no
        // player behind who goes on forever.
        prctl(PR_SET_PDEATHSIG, SIGKILL);
        // The same device folder at each start, so a new game finds what the killed one had
        // stored.
        PersistentFolder::Set(m_remains.Device());
        EmbeddedServer::FindFolders();
    }

    // The server is another process here, so the edits that the journey makes go straight to its
    // database file.
    void onServer(const std::function<void(Player&)>& inEdit) override { m_remains.Edit(inEdit); }

    void play()
    {
        // The address must be known before the first request. The loop asks again at each turn, as
        // the server may have begun anew in between. It has no end of its own: the process lives
        // until it is killed.
        findServer();
        enter([this] { goOnAs(m_remains.account); });
        while (true) {
            findServer();
            stage.Pass(0.2);
            // The error popup comes first, since it is what a killed server leads to; then a game
            // that has gone back to its start, and only then the deed.
            if (stage.CanTap("ErrorPopup/ReturnButton"))
                stage.Tap("ErrorPopup/ReturnButton");
            else if (isStartingOver())
                enter([this] { startAgain(); });
            else
                goOn();
        }
    }

private:
    // The flush of std::endl matters: a line still in the buffer would be lost with the kill, and
    // the test would count wrongly.
    static void tell(const std::string& inLine) { std::cout << inLine << std::endl; }

    // It listens elsewhere each time that it begins.
    void findServer()
    {
        std::string text;
        // With a zero byte as delimiter, getline takes the whole file at once. It fails while the
        // file is missing or empty, and then the player waits.
        while (!std::getline(std::ifstream(m_remains.Ready()), text, '\0')) // it may be killed at any moment
            std::this_thread::sleep_for(milliseconds(5));
        const auto valueAfter = [&text](std::string_view start) {
            const size_t begin = text.find(start) + start.size();
            return text.substr(begin, text.find('\'', begin) - begin);
        };
        HostMap::Set("*", {"127.0.0.1", std::stoi(valueAfter("ENGINE_HOSTS='*=127.0.0.1:"))});
        HostMap::SetAuthorityFile(valueAfter("ENGINE_AUTHORITY='"));
    }

    // Fails when the server is killed meanwhile: then the game shows its error popup.
    void enter(const std::function<void()>& inWay)
    {
        // A failure is told but not passed on, so that the loop in play() goes on and can tap the
        // error popup away.
        try {
            inWay();
        } catch (const std::exception& failure) {
            return tell(Format("is not let in: {}", failure.what()));
        }
        for (const std::string& difference : differencesFromServer(true))
            tell("differs: " + difference);
        hurryBattles();
        // Cleared at each entry, so that the pins of earlier lives do not use up the day.
        onServer([](Player& player) { player.Get<LocalServer::WalkDay>().pins.clear(); }); // a day has only a few
        tell(Format("{}{}", BEGINS, m_remains.CountOf(m_deed)));
        // The number just told already includes a request that was booked before the interruption.
        // If its sign were still awaited, HAS would count it a second time.
        m_isAsking = false;
        walkOn();
    }

    void walkOn() // pins lie apart
    {
        // In degrees of latitude. After 4 booked pins the player stands 0.006 degrees north of the
        // town, and as the count is stored, a restarted game goes on from there.
        constexpr double WAY = 0.0015;
        Phone::Current().place =
            GeoPoint {WalkConstants::TOWN_LATITUDE + WAY * m_remains.CountOf(m_deed), WalkConstants::TOWN_LONGITUDE};
    }

    void goOn()
    {
        // Comes before the search for a button, because the sign may itself be the next button to
        // press.
        if (m_isAsking && stage.CanSee(m_deed.sign)) {
            tell(std::string(HAS));
            m_isAsking = false;
            walkOn();
        }
        const auto button = std::find_if(m_deed.way.rbegin(), m_deed.way.rend(),
                                         [this](const char* name) { return isOpen() && stage.CanTap(name); });
        if (button == m_deed.way.rend()) {
            // Not reset by a press, so this tells of each hundredth idle step in the life of the
            // process.
            if (++m_idleSteps % 100 == 0)
                tell("waits in " + Scenes::CurrentName());
            return tapWhatLeadsOn();
        }
        if (*button == m_deed.request) {
            // Told before the tap. If the kill comes in between, the upper bound is merely one too
            // high; told afterwards, a booked request might be missing from the log and look like
            // a double.
            tell(std::string(ASKS));
            m_isAsking = true;
        }
        stage.Tap(*button);
        stage.Pass(0.6); // what it opens comes in
    }

    // The test hands these over in the environment when it starts the game.
    const Remains m_remains {word("FOLDER"), {std::atoi(word("ACCOUNT").c_str()), word("PASSWORD")}};
    // Compares a std::string with the name, so by text and not by address. DEED must name a row of
    // DEEDS.
    const Deed& m_deed = *std::ranges::find(DEEDS, word("DEED"), &Deed::name);
    bool m_isAsking = false;
    int m_idleSteps = 0;
};

// Disabled, as it never ends by itself; TwoPrograms starts it with the flag that runs disabled
// tests.
TEST_F(PlayerToBeKilled, DISABLED_Plays) { play(); }

// Game and server as the two programs that they are for a player. Both are killed in the middle of a deed; with
// KILLS=50, one of them or both, that often and at any moment.
class TwoPrograms : public testing::TestWithParam<Deed> {
protected:
    TwoPrograms()
    {
        EmbeddedServer::FindFolders();
        std::filesystem::create_directories(m_remains.Device());
        std::filesystem::create_directories(m_remains.Server());
        m_remains.account = LocalServer::Game({.database = m_remains.Server() / "players.sqlite"}).AddPlayer();
        const LocalServer::PreparedPlayer prepared(GetParam().player, GetParam().changes);
        m_remains.Edit([&](Player& player) { prepared.ApplyTo(player); });
        // Taken after the player is prepared, so that what he starts with is not held for a deed.
        // It is the bound until the game first tells its own number.
        m_countAtFirst = m_remains.CountOf(GetParam());
    }

    void startWhatIsMissing()
    {
        // A program that still runs is left alone, so this serves the first start as well as the
        // one after any kill.
        if (!m_server)
            m_server.emplace(Words {BuildFolder() / "LocalServer", "--content", ProjectFolder() / "build/content",
                                    "--server", ProjectFolder() / "Server", "--data", m_remains.Server(), "--ready",
                                    m_remains.Ready()},
                             m_log);
        if (!m_game)
            m_game.emplace(Words {"env", "FOLDER=" + m_remains.folder.native(), Format("DEED={}", GetParam().name),
                                  Format("ACCOUNT={}", m_remains.account.id), "PASSWORD=" + m_remains.account.password,
                                  BuildFolder() / "Tests", "--gtest_also_run_disabled_tests",
                                  "--gtest_filter=PlayerToBeKilled.*"},
                           m_log);
    }

    void killServer()
    {
        // The ready file goes after the server, which could otherwise write it once more. While it
        // is missing, findServer() waits instead of taking the address of the dead server.
        m_server.reset();
        std::filesystem::remove(m_remains.Ready());
    }
    void killGame() { m_game.reset(); }

    Words told() const
    {
        Words lines;
        const std::string text = Files::Exists(m_log) ? Files::ReadText(m_log) : "";
        for (const std::string_view line : Strings::Split(text, '\n'))
            lines.emplace_back(line);
        return lines;
    }

    void waitForNext(std::string_view inLine)
    {
        // Lines that are already in the log do not count; one more must come after this call.
        const auto before = std::ranges::count(told(), inLine);
        const auto end = std::chrono::steady_clock::now() + std::chrono::minutes(2);
        while (std::ranges::count(told(), inLine) == before) {
            std::this_thread::sleep_for(milliseconds(5));
            ASSERT_LT(std::chrono::steady_clock::now(), end) << "Nobody " << inLine << ":\n" << Files::ReadText(m_log);
        }
    }

    // All that the player was told of, and no more than he has asked for.
    void expectAllBooked()
    {
        // Both bounds start anew at each BEGINS, HAS raises the lower one and ASKS the upper one.
        // After "begins with 3", ASKS, HAS, ASKS, either 4 or 5 may be booked: the last request
        // may or may not have arrived.
        int least = m_countAtFirst, most = m_countAtFirst;
        for (const std::string& line : told()) {
            if (line.starts_with(BEGINS))
                least = most = std::stoi(line.substr(BEGINS.size()));
            least += line == HAS;
            most += line == ASKS;
            EXPECT_FALSE(line.starts_with("differs")) << line;
        }
        const int count = m_remains.CountOf(GetParam());
        EXPECT_TRUE(least <= count && count <= most)
            << count << " are booked, and not " << least << " to " << most << ":\n"
            << Files::ReadText(m_log);
    }

    void pause(int inMostMilliseconds)
    {
        // From 0 to one less than the given number, so pause(500) sleeps 499 milliseconds at most.
        std::this_thread::sleep_for(milliseconds(m_random() % unsigned(inMostMilliseconds)));
    }

    Stage stage;
    Remains m_remains {PersistentFolder::Path(), {}};
    const std::filesystem::path m_log = PersistentFolder::Path() / "log"; // of both
    int m_countAtFirst = 0;
    std::mt19937 m_random {std::random_device()()};
    // Declared last and so destroyed first, game before server, while the paths that they use
    // still exist.
    std::optional<RunningProgram> m_server, m_game;
};

TEST_P(TwoPrograms, LoseAndDoubleNothingWhenTheyAreKilled)
{
    startWhatIsMissing();
    // Without KILLS this is 0 and the loop is skipped. A failure ends it, so that the log stops
    // near its cause.
    for (int kills = std::atoi(word("KILLS").c_str()); kills > 0 && !HasFailure(); --kills) {
        pause(6000);
        // 0 kills the game, 1 the server and 2 both.
        const unsigned victims = m_random() % 3;
        if (victims != 0)
            killServer();
        if (victims != 1)
            killGame();
        expectAllBooked();
        pause(500);
        startWhatIsMissing();
    }
    // The kill follows at most 99 milliseconds after the player asks, when the request may be on
    // its way, booked or answered.
    waitForNext(ASKS);
    pause(100);
    killServer();
    killGame();
    expectAllBooked();
    // Both must also recover: the new game has to bring a deed to its end with the new server.
    startWhatIsMissing();
    waitForNext(HAS);
    killServer();
    killGame();
    expectAllBooked();
    if (std::getenv("KILLS"))
        std::cout << Files::ReadText(m_log);
}

INSTANTIATE_TEST_SUITE_P(, TwoPrograms, testing::ValuesIn(DEEDS), [](const auto& deed) { return deed.param.name; });

}
