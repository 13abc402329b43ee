/*
 * Plays seven days of a new player through the game's own screens, and asks the local server only
 * for what the next step depends on. The helpers build on each other: readUntil waits for a button
 * and clears what lies before it, touch taps it then, go reaches a screen by the menu, and the
 * castle and battle steps are made of these. sally and delve first repair the hurt and then leave
 * the battle to march. The test runs its list of days in order, with nextMorning between them, and
 * compares the server's tallies at the end.
 */
#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Scenes.h"
#include "Scripts/Common/SwordLists/ScrollviewSwordItem.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Stories.h"
#include "Server/Rules/Swords.h"
#include "Server/Rules/Tallies.h"
#include "Tests/Journeys/Sortie/SortieJourney.h"

namespace Morvek {

namespace {

using namespace std::chrono_literals;
using LocalServer::Player, LocalServer::Sword, LocalServer::Tally;

// sally stops at this count, so the next map it picks, clearedMaps() + 1, stays between 1 and 4.
constexpr int MAPS_OF_AN_ERA = 4;

// A new player's seven days by taps. He is given nothing: the server is only looked at, to know what he would see.
// Whether the numbers make a game for any luck is asked in Tests/Server/Week.
class WeekJourney : public SortieJourney {
protected:
    // ---- Getting about.

    int tally(Tally inTally)
    {
        return ask([=](Player& player) { return TallyOf(player, inTally); });
    }
    int clearedMaps()
    {
        return ask([](Player& player) { return int(player.Get<LocalServer::Progress>().cleared_maps.size()); });
    }

    // What is known to be there. Unlike tap it keeps no picture: a week would have hundreds.
    void hit(std::string_view inName)
    {
        stage.Tap(inName);
        stage.Pass(0.4);
    }
    // As tapUntil, but looks only a few times a second: looking costs more than a frame.
    void glanceUntil(const std::function<bool()>& inCondition)
    {
        bool holds = false;
        // The condition is asked on calls 0, 8, 16 and so on. Once it held, holds keeps the answer
        // true for further calls without asking again.
        int frames = 0;
        tapUntil([&] { return holds = holds || (frames++ % 8 == 0 && inCondition()); });
    }
    // Through stamps, news, stories, reports and the fox, until that can be tapped.
    void readUntil(const std::string& inName)
    {
        static constexpr std::array WAYS_ON {"LoginBannerPopup/CloseButton", "NewsBannerPopup/CloseButton",
                                             "EventBgButton"};
        const auto canTap = [this](std::string_view name) { return isOpen() && stage.CanTap(name); };
        // Each round waits for the wanted button or for one of the ways on. A way on is tapped
        // first even if the wanted button could be tapped as well, and the method returns only
        // when none of them is left.
        while (!HasFatalFailure()) {
            SCOPED_TRACE(inName);
            glanceUntil([&] { return canTap(inName) || std::ranges::any_of(WAYS_ON, canTap); });
            const auto way = FindIf(WAYS_ON, canTap);
            if (!way)
                return;
            hit(*way);
        }
        // A fatal failure leaves only the function it happens in, so the steps above would go on
        // tapping. The exception leaves them all.
        throw std::runtime_error("The week can't go on");
    }
    void touch(const std::string& inName)
    {
        readUntil(inName);
        hit(inName);
    }
    void go(const std::string& inEntry)
    {
        touch("MorvekHeader/MenuButton");
        touch("GlobalMenuPopup/" + inEntry);
    }
    void closePopups()
    {
        // The limit of 20 keeps a popup that never closes from holding the test forever. With no
        // popup open it returns at once, so callers whose popup comes late must wait for it first.
        for (int taps = 0; taps < 20 && PopupManager::Instance()->ExistsOpenedPopup(); ++taps) {
            tapUntil([this] { return isOpen() && (stage.CanTap("ReturnButton") || stage.CanTap("CloseButton")); });
            // If both buttons can be tapped, ReturnButton wins.
            hit(stage.CanTap("ReturnButton") ? "ReturnButton" : "CloseButton");
        }
    }
    // Scrolls the list to that sword.
    void choose(const std::string& inList, int inSerialId)
    {
        // The first select button shows that the list has rows. Before that there would be nothing
        // to name.
        readUntil(inList + "/SelectButton");
        for (int drags = 0; drags < 20; ++drags) {
            for (ScrollviewSwordItem* const row : stage.Find(inList).GetComponentsInChildren<ScrollviewSwordItem>()) {
                // Rows are named afresh in each round, so one that showed the wanted sword and now
                // shows another loses the name. A row without a sword counts as not wanted.
                const bool isWanted = row->SwordDataRef() && row->SwordDataRef()->SerialId == inSerialId;
                row->GetGameObject().SetName(isWanted ? "Wanted" : "Row");
            }
            // The wanted row may be there but out of reach. Then the list is dragged on, as if it
            // had not been found.
            if (stage.CanTap("Wanted/SelectButton"))
                return hit("Wanted/SelectButton");
            stage.Drag(inList + "/ScrollRect", {0, 150}, 0.4);
            stage.Pass(1); // a touch would only stop it
        }
        // This is fatal, so the next readUntil throws instead of going on with no sword chosen.
        FAIL() << "the list lacks sword " << inSerialId;
    }

    void nextMorning()
    {
        go("PossessionEntry"); // where the game learns of koban and items
        readUntil("PossessionPopup/OtherTab");
        expectSameAsServer();
        // Waits for what is left of 24 hours since the last morning. If the day began at 08:00 and
        // its battles and repairs moved the clock to 10:30, that is 21 and a half hours. A day
        // must take less than 24 hours of server time, or the wait would be negative.
        passTime(std::chrono::seconds(m_morning += LocalServer::DAY) - std::chrono::seconds(server().Now()));
        restart();
        readUntil("SallyTabButton");
        see("Morning");
    }

    // ---- The castle.

    void takeGifts()
    {
        go("ReceiveBoxEntry");
        touch("WaitingPage/ReceiveAllButton");
        // closePopups would find nothing to close if it ran before the result had opened.
        readUntil("ReceivedItemPopup/ReturnButton");
        closePopups();
    }
    void claimMissions(const std::string& inPage)
    {
        go("MissionEntry");
        touch(inPage + "Tab");
        touch(inPage + "Page/ReceiveAllButton");
        closePopups();
    }
    void forge()
    {
        go("ForgeEntry");
        touch("Slot1/SelectForgeButton");
        for (const char* const resource : {"Charcoal", "Steel", "Coolant", "File"})
            touch(Format("{}/Hundreds/UpButton", resource));
        touch("ForgeStartButton");
        // Waits until the slot shows the forging, so that the day can't end before it has begun.
        // welcomeForged relies on this slot on the following day.
        readUntil("Slot1/HelpButton");
    }
    void welcomeForged()
    {
        go("ForgeEntry");
        touch("Slot1/CompleteButton");
        readUntil("Slot1/SelectForgeButton");
    }
    void makeSoldiers()
    {
        go("ProduceEntry");
        touch("MultipleButton");
        touch("ExchangeConfirmPopup/YesButton");
        touch("SkipButton");
        touch("TapButton");
    }
    // Fills the first party's empty places, and hands out soldiers to those who have none.
    void muster()
    {
        // Places are filled in rising order, since recruitFor takes a place for empty when its
        // number is above the count of members. Both questions are put to the server before
        // anything is tapped for that place.
        for (int place = 1; place <= LocalServer::Party::SIZE; ++place) {
            const int recruit = ask([=](Player& player) { return recruitFor(player, place); });
            const bool isUnarmed = ask([=](Player& player) { return lacksSoldiers(player, place); });
            // The party screen is opened only if something is to be done, and once for all places.
            if ((recruit != 0 || isUnarmed) && !isAt(MorvekScene::Party))
                go("PartyEntry");
            if (recruit != 0) {
                touch(Format("Member{}/ChangeButton", place));
                choose("ScrollviewSelectSword", recruit);
            }
            // A place that was just filled was empty when isUnarmed was asked, so that answer was
            // false. The recruit itself is the reason to hand out soldiers here.
            if (recruit != 0 || isUnarmed) {
                touch(Format("Member{}/EquipmentButton", place));
                touch("AutoEquipButton");
                touch("BackButton/Button");
            }
        }
    }
    static int recruitFor(Player& ioPlayer, int inPlace)
    {
        // With two members, place 2 gives 0 and place 3 gives the first sword whose BaseId no
        // member shares. It is 0 as well when no such sword is left, and muster then leaves the
        // place empty.
        const std::vector<Sword*> members = MembersOf(ioPlayer, 1);
        const auto baseIdOf = [](const Sword* sword) { return LocalServer::SwordRow(sword->sword_id).BaseId; };
        for (const auto& [serialId, sword] : ioPlayer.Get<LocalServer::Army>().swords) {
            if (inPlace > std::ssize(members) && !Contains(members, baseIdOf(&sword), baseIdOf))
                return serialId;
        }
        return 0;
    }
    static bool lacksSoldiers(Player& ioPlayer, int inPlace)
    {
        // Places count from 1 and the array from 0. Serial id 0 is an empty place, which lacks
        // nothing, and of a sword's soldiers only the first slot is looked at.
        const int serialId = GetParty(ioPlayer, 1).members[size_t(inPlace - 1)];
        return serialId != 0 && GetSword(ioPlayer, serialId).soldiers.front() == 0;
    }
    // One after the other, waiting for each.
    void repairTheBadlyHurt()
    {
        const auto findHurt = [](Player& player) {
            for (const Sword* const member : MembersOf(player, 1)) {
                // Below two thirds, in whole numbers to avoid rounding: with 50 at most, 33 is
                // hurt (99 < 100) and 34 is not (102).
                if (3 * member->hp < 2 * StatsOf(*member).hp)
                    return member->serial_id;
            }
            return 0;
        };
        // A failed step may leave the sword hurt, and it would be found again forever, so any
        // failure ends the loop.
        while (const int hurt = HasFailure() ? 0 : ask(findHurt)) {
            if (!isAt(MorvekScene::Repair))
                go("RepairEntry");
            touch("Slot1/OpenGO");
            choose("Candidates", hurt);
            touch("StartButton");
            readUntil("Slot1/BillButton");
            // The job is looked up only after the bill button has shown that the repair runs,
            // since the result of FindJob is used unchecked. One second more than the time left
            // puts the clock past finished_at.
            passTime(1s + std::chrono::seconds(ask([](Player& player) {
                         return FindJob(player, LocalServer::JobKind::Repair)->finished_at - player.Now();
                     })));
            waitFor("Slot1/Unused");
        }
    }
    void assignDuty()
    {
        go("DutyEntry");
        for (const char* const slot : {"Bout/First/SelectButton", "Bout/Second/SelectButton"}) {
            touch(slot);
            touch("SwordList/SelectButton");
        }
        touch("StartButton");
        touch("YesButton");
        readUntil("SallyTabButton");
    }
    void buyBargain()
    {
        go("ShopButton");
        touch("BuyButton");
        touch("PurchaseButton");
        touch("PurchaseResultPopup/ReturnButton");
    }
    // The second of the first party leads it.
    void sendExpedition()
    {
        go("PartyEntry");
        touch("PartyTab2");
        touch("Member1/ChangeButton");
        // The first party needs two members at least, which the sallies of the days before have to
        // provide.
        choose("ScrollviewSelectSword", ask([](Player& player) { return MembersOf(player, 1)[1]->serial_id; }));
        go("ConquestEntry");
        touch("PartySelectButton");
        touch("PartyTab2");
        touch("StartButton/Button");
        tapUntil(
            [this] { return stage.CanSee("Card1/OnConquestGO") && !PopupManager::Instance()->ExistsOpenedPopup(); });
    }

    // ---- Battles.

    void spar()
    {
        go("PracticeEntry");
        touch("Opponent1/SelectButton");
        touch("SelectOpponentButton");
        touch("StartButton/Button");
        tapUntilSeen("Opponent1/ResultIconImage");
    }
    // Until the way leads home by itself, somebody might break, or the player has had enough.
    void march(const std::function<bool()>& inHasHadEnough)
    {
        const auto isInDanger = [](Player& player) {
            // Below a third: with 50 at most, 16 is in danger (48 < 50) and 17 is not (51).
            return std::ranges::any_of(MembersOf(player, 1),
                                       [](const Sword* one) { return 3 * one->hp < StatsOf(*one).hp; });
        };
        const auto isAsked = [this] { return stage.CanTap("ContinuePopup/HomeButton") && isOpen(); };
        // Home ends the loop below, so the march must have reached the map before it starts.
        tapUntil([] { return isAt(MorvekScene::QuestMap); });
        while (!HasFatalFailure()) {
            glanceUntil([&] { return isAt(MorvekScene::Home) || isAsked() || stage.CanTap("EventBgButton"); });
            if (isAt(MorvekScene::Home))
                break;
            if (!isAsked()) {
                hit("EventBgButton");
            } else if (ask(isInDanger) || inHasHadEnough()) {
                // Going home needs a second consent. The loop then runs on until the scene is
                // really Home.
                hit("ContinuePopup/HomeButton");
                touch("YesButton");
            } else {
                hit("ContinuePopup/ContinueButton");
            }
        }
        readUntil("SallyTabButton");
    }
    // To the newest map, until the era is cleared.
    void sally(int inTimes)
    {
        // The cleared maps are counted anew each time: after two, the third is tried, and a map
        // that was not cleared is tried again.
        for (int time = 0; time < inTimes && clearedMaps() < MAPS_OF_AN_ERA; ++time) {
            repairTheBadlyHurt();
            muster();
            hurryBattles();
            goTo(MorvekScene::QuestTop, Make<QuestTopArguments>(SallyType::Normal, 1, clearedMaps() + 1, true));
            touch("FieldOpenPartyButton");
            touch("StartButton/Button");
            march([] { return false; });
        }
    }
    void delve()
    {
        repairTheBadlyHurt();
        hurryBattles();
        go("QuestTopEntry");
        touch("EventTab");
        touch("EventContent/OpenPartyButton");
        touch("StartButton/Button");
        touch("DecisionButton");
        // The server is asked at each offer to continue. The first floor it has counted is enough,
        // and danger sends the party home earlier.
        march([this] { return tally(Tally::EventFloors) > 0; });
    }

    // When the current day began, in seconds of the server's clock. It moves by whole days, so the
    // time spent in a day never shifts the next morning.
    LocalServer::Seconds m_morning = 0;
};

TEST_F(WeekJourney, ANewPlayerDoesEverythingOnceAndClearsTheFirstEra)
{
    begin("newcomer", {.changes = "last-login 1", .now = "2026-12-17 08:00:00", .language = "en"});
    // Must follow begin, which starts the server, and precede the first nextMorning, which adds a
    // day to it.
    m_morning = server().Now();
    // The order matters: what is forged on day one is welcomed on day two, and the expedition of
    // day six has until the last morning to finish. The sallies add up to 13 tries at most for the
    // four maps.
    const std::function<void()> days[] {
        [this] { takeGifts(), makeSoldiers(), forge(), sally(2); },
        [this] { welcomeForged(), claimMissions("Main"), assignDuty(), sally(2); },
        [this] { buyBargain(), makeSoldiers(), spar(), sally(2), claimMissions("Daily"); },
        [this] { sally(2); },
        [this] { sally(2), delve(); },
        [this] { sally(3), claimMissions("Main"), sendExpedition(); },
        [this] { takeGifts(); },
    };
    for (const auto& day : days) {
        // The number comes from the element's address, so day must stay a reference into the
        // array.
        SCOPED_TRACE(Format("day {}", &day - days + 1));
        if (&day != days)
            nextMorning();
        ASSERT_NO_FATAL_FAILURE(day());
        see("Evening");
    }

    EXPECT_EQ(clearedMaps(), MAPS_OF_AN_ERA);
    EXPECT_TRUE(ask([](Player& player) { return HasSeenScene(player, 20002); })) << "the story at the era's end";
    // One login from begin and one from each of the six mornings.
    EXPECT_EQ(tally(Tally::Logins), 7);
    EXPECT_EQ(server().CountOf("/duty/complete"), 1);
    for (const Tally done :
         {Tally::Forgings, Tally::Repairs, Tally::Sparring, Tally::ExpeditionsFinished, Tally::EventFloors})
        EXPECT_GT(tally(done), 0) << int(done);
}

}

}
