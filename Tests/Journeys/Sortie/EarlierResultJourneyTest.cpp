/*
 * Shows the earlier battle result in several settings and checks the order of its parts and where
 * it leads. show() builds the panel from a recorded battle in the developers' scene,
 * EarlierResultOpener brings it into a real sortie, and listenToBattles() does so on events with a
 * changed copy of the battle. Tests advance with tapUntil(), while the overrides of
 * tapWhatLeadsOn() decide which button comes next. The flags hasEnded, hasShown and hasClosed are
 * set by callbacks, which must be in place before the result they report on.
 */
#include "Engine/Animation/Animator.h"
#include "Engine/Assets/Media.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Api/EncryptedReply.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Debug/Battle/EarlierResultOpener.h"
#include "Scripts/Debug/DebugTools.h"
#include "Scripts/Earlier/QuestMap/QuestMapEvent.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/QuestResultExperience.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultBase.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Tests/Journeys/Events/EventJourney.h"
#include "Tests/Support/ProjectFolder.h"

namespace Morvek {

namespace {

using Steps = std::vector<std::string>;

constexpr int FRAMES_BEFORE_PICTURE = 22; // by then it has come in, and nobody has tapped yet

// One recorded battle, altered by change, and the states that its result must pass through. An
// empty change shows the record as it is.
struct ResultCase {
    const char* name;
    const char* record;
    std::function<void(BattleBattleApi&)> change;
    bool isPractice;
    Steps steps;  // the states that have something to show, after the experience
    bool isAsked; // how to go on; else a tap ends it
};

// emplace() puts a fresh finish in place of one that may be there, so this and meetPowerfulEnemy()
// do not add up: the later call wins.
void finish(BattleBattleApi& ioBattle) { ioBattle.finish.emplace().is_finish = true; }
void meetPowerfulEnemy(BattleBattleApi& ioBattle) { ioBattle.finish.emplace().is_powerful = true; }
void findSword(BattleBattleApi& ioBattle) { ioBattle.result->get_sword_id = 53; }
void loseAndFind(BattleBattleApi& ioBattle)
{
    ioBattle.result->rank = BattleData::Rank::Lose;
    findSword(ioBattle);
}
// Of a survey, which has no map here.
void surveyWithoutMap(BattleBattleApi& ioBattle)
{
    // Alters the player's state as well as the battle. show() calls it after begin(), so it
    // reaches the player of this test.
    ioBattle.finish.reset();
    PlayerData::Current().EventId = 146;
    PlayerData::Current().SetSallyType(SallyType::Event);
}
void findSwordAndMeetPowerfulEnemy(BattleBattleApi& ioBattle)
{
    findSword(ioBattle);
    meetPowerfulEnemy(ioBattle);
}

// The record gives the base and change adds to it: RankUpAndSword has the rank from its record and
// the sword from findSword(), so both stories come before the question how to go on.
const ResultCase CASES[] {
    {"Won", "Win", {}, false, {"NextQuestSelectIn"}, true},
    {"Lost", "Loss", {}, false, {"GoBackToHome"}, false},
    {"LostWithASword", "Win", loseAndFind, false, {"NewSwordADV"}, false},
    {"SwordFound", "NewSword", {}, false, {"NewSwordADV", "NextQuestSelectIn"}, true},
    {"RankUp", "RankUp", {}, false, {"RankUpADVStart", "NextQuestSelectIn"}, true},
    {"RankUpAndSword", "RankUp", findSword, false, {"RankUpADVStart", "NewSwordADV", "NextQuestSelectIn"}, true},
    {"PowerfulEnemy", "Win", meetPowerfulEnemy, false, {"MagatsuAdvanceNotice"}, false},
    {"RankUpAndPowerfulEnemy", "RankUp", meetPowerfulEnemy, false, {"RankUpADVStart", "MagatsuAdvanceNotice"}, false},
    {"SwordAndPowerfulEnemy",
     "NewSword",
     findSwordAndMeetPowerfulEnemy,
     false,
     {"NewSwordADV", "MagatsuAdvanceNotice"},
     false},
    {"LastSquare", "Win", finish, false, {"FinishResult"}, false},
    {"EventWithoutMap", "Survey", surveyWithoutMap, false, {"NextQuestSelectIn"}, true},
    {"Sparring", "RankUp", {}, true, {"RankUpADVStart", "GoBackToHome"}, false},
};

}

class EarlierResultJourney : public EventJourney {
protected:
    // The present choice for pictures is passed on unchanged; what this adds is that pages are
    // left out.
    EarlierResultJourney() { Media::LeaveOut({.pictures = Media::WhatIsLeftOut().pictures, .pages = true}); }

    // With the swords of the record in the place of the player's, as the developers' scene does.
    void show(const char* inRecord, const std::function<void(BattleBattleApi&)>& inChange, bool inIsPractice = false)
    {
        begin("developer",
              {.at = MorvekScene::BattleResultDebug, .arguments = Make<DebugToolArguments>("BattleResult")});
        ASSERT_TRUE(stage.Until([this] { return stage.CanSee("StartButton") && isOpen(); }));
        const JsonValue record = JsonValue::Parse(
            Files::ReadText(ProjectFolder() / "Content/Debug/BattleResultJson" / Format("{}.json", inRecord)));
        // The panel later shares this object, so changes belong here, before the parties are built
        // from it and the panel reads it.
        const auto battle = std::make_shared<BattleBattleApi>(EncryptedReply::ReadBattle(record));
        if (inChange)
            inChange(*battle);
        // Makes parties 1 to 5, of which the record's own party alone gets swords, by their serial
        // ids. The others stay empty.
        OrderedMap<int, RParty> parties;
        for (int number = 1; number <= 5; ++number)
            parties[number].party_no = number;
        for (const auto& [number, slot] : battle->result->player->party->slot)
            parties[battle->result->player->party->party_no].slot[number].serial_id = slot.serial_id;
        CurrentSortie::Store().ClearData();
        CurrentSortie::Store().UpdateData(parties, {});
        CurrentSortie::Store().UpdateData(*battle->player);

        result = stage.Await(QuestResultHolder::Place(stage.Find("StartButton").Root().FindDeep("Canvas"), {}));
        // The battle, the flags and the callback must be set before InitializeResultClass(), which
        // starts the panel with them.
        result->BattleApi = battle;
        result->JsonFirstAtk = record["first_atk"];
        result->isPractice = inIsPractice;
        result->EndDelegateCallback = [this] { hasEnded = true; };
        result->InitializeResultClass();
    }

    void tapWhatLeadsOn() override
    {
        // The popup is tried before the main button, and its picture is taken before the tap
        // closes it. What neither case handles is left to EventJourney.
        if (stage.CanTap("CommonStatusUpPopup/CloseButton")) {
            see("Gains");
            return stage.Tap("CommonStatusUpPopup/CloseButton");
        }
        if (stage.CanTap("MainButton/Button"))
            return stage.Tap("MainButton/Button");
        EventJourney::tapWhatLeadsOn();
    }

    // Turns false once the panel is gone, which the tests take as the end of the result.
    Ref<QuestResultBase> result;
    bool hasEnded = false;
};

// Each kind of end that a battle can have, through the graph that orders the result.
class EarlierResultOf : public EarlierResultJourney, public testing::WithParamInterface<ResultCase> {
protected:
    // Called at each look of tapUntil(). A state is noted when it differs from the last one noted,
    // so one that lasts many frames counts once. States outside the list are passed over.
    void watch()
    {
        if (!result)
            return;
        const int state = result->GetComponent<Animator>()->GetCurrentState().nameHash;
        for (const char* const name : {"StatusTextIn", "ExperienceCount", "RankUpADVStart", "NewSwordADV",
                                       "MagatsuAdvanceNotice", "GoBackToHome", "FinishResult", "NextQuestSelectIn"}) {
            if (state != Animator::Hash(name))
                continue;
            if (states.empty() || states.back() != name) {
                states.emplace_back(name);
                // Counts the looks after the one that noted the state, so the picture is taken at
                // the 22nd of them. A state that ends sooner gets none.
                frames = 0;
            } else if (++frames == FRAMES_BEFORE_PICTURE) {
                see(name);
            }
        }
    }

    Steps states;
    int frames = 0; // in the last of them
};

// Taps through one record while watch() writes down the states. SwordFound must give StatusTextIn,
// ExperienceCount, NewSwordADV and NextQuestSelectIn: the first two begin each case, the rest come
// from its steps.
TEST_P(EarlierResultOf, ARecordIsShownInItsOrderAndEnds)
{
    show(GetParam().record, GetParam().change, GetParam().isPractice);
    // Three ends are possible: the panel goes, its callback reports the end, or it asks how to go
    // on. watch() runs before they are tested, so the last state is noted too.
    tapUntil([this] {
        watch();
        return !result || hasEnded || stage.CanTap("Menu/ContinueButton");
    });
    Steps steps {"StatusTextIn", "ExperienceCount"};
    std::ranges::copy(GetParam().steps, std::back_inserter(steps));
    EXPECT_EQ(states, steps);
    EXPECT_EQ(stage.CanTap("Menu/ContinueButton"), GetParam().isAsked);
    if (GetParam().isAsked) {
        waitFor("Menu");
        press("Menu/ContinueButton");
    }
    if (!GetParam().isPractice) { // which its opener ends
        tapUntil([this] { return !result; });
        EXPECT_TRUE(MorvekSceneManager::Instance()->PreFadeContents().Children().empty()) << "the next makes its own";
    }
}
INSTANTIATE_TEST_SUITE_P(Every, EarlierResultOf, testing::ValuesIn(CASES),
                         [](const auto& one) { return one.param.name; });

TEST_F(EarlierResultJourney, GuestsAndLargeEnemiesHaveTheirPlaces)
{
    show("Win", [](BattleBattleApi& battle) {
        auto& swords = battle.result->player->party->slot;
        // Get() takes the slot's number. With the guest of slot 2 left out, the sword of slot 3
        // moves up, which is why the secretary is looked for as Member2 and in Row2.
        swords.Get(2).is_temporary = true;
        RPlayerResultSlot& secretary = swords.Get(3);
        PlayerData::Current().secretary_serial_id = secretary.serial_id;
        battle.result->mvp = secretary.serial_id;
        secretary.status = BattleData::SERIOUS_INJURY;
        secretary.bonus_rate = 1.5f;
        // EntryAt() counts from 0, so this is the second enemy. At size 3 it covers places 2, 3
        // and 4, and the next enemy shows at Member5.
        battle.result->enemy->party->slot.EntryAt(1).second.size = 3;
    });
    ASSERT_TRUE(stage.Until(
        [this] { return stage.CanSee("PlayerContent/Member5") && !stage.CanSee("PlayerContent/Member6"); }));
    const QuestResultExperience& experience = *result->ExperiencePanel();
    EXPECT_TRUE(experience.IsSerialOnlySeriouslyInjured && experience.IsLeaderOrSerialSeriouslyInjured);
    EXPECT_EQ(stage.Read("PlayerContent/Member2/MemberNameText"), "Yamaoroshi Awakened") << "the guest has no place";
    EXPECT_TRUE(stage.CanSee("EnemyContent/Member2/CharaFaceImage") && stage.CanSee("EnemyContent/Member5"));
    EXPECT_FALSE(stage.CanSee("EnemyContent/Member3") || stage.CanSee("EnemyContent/Member4"));
    EXPECT_EQ(stage.Read("Middle/PlayerLevelLabel"), "60") << "with which he has fought";
    stage.Pass(0.8);
    see("Battle");

    ASSERT_TRUE(stage.Until([this] { return stage.CanTap("MainButton/Button"); }));
    EXPECT_EQ(stage.Read("Experience/PlayerLevelLabel"), "62");
    EXPECT_TRUE(stage.CanSee("Row2/MvpGO") && stage.CanSee("Row2/ExpBonusImage"));
    EXPECT_FALSE(stage.CanSee("Row3/MvpGO"));
    see("Experience");
}

TEST_F(EarlierResultJourney, ATapLeadsOnAsSoonAsTheExperienceIsCounted)
{
    show("Win", [](BattleBattleApi& battle) {
        for (auto& [place, slot] : battle.result->player->party->slot)
            slot.get_exp = 60;
    });
    ASSERT_TRUE(stage.Until([this] { return stage.CanTap("MainButton/Button"); }));
    stage.Pass(0.8); // it takes half a second
    // One tap must be enough here, so tapUntil() is not used: the button to continue has to come
    // within 2 seconds.
    stage.Tap("MainButton/Button");
    EXPECT_TRUE(stage.Until([this] { return stage.CanTap("Menu/ContinueButton"); }, 2));
}

TEST_F(EarlierResultJourney, ASortieGoesOnAfterIt)
{
    begin("veteran", {.at = MorvekScene::QuestTopOld, .language = "en"});
    // Comes before the sortie sets out, so that its battles end in the earlier result.
    EarlierResultOpener::Start();
    hurryBattles();
    press("Map1");
    press("PartySelectButton");
    press("QuestStartButton");
    // The bound of twenty battles makes a sortie that does not come home fail the check below
    // instead of running on.
    for (int battles = 0; battles < 20; ++battles) {
        tapUntil([this] { return isHome() || stage.CanTap("Menu/ContinueButton"); });
        if (isHome())
            break;
        waitFor("Menu");
        press("Menu/ContinueButton");
    }
    EXPECT_TRUE(isHome());
    EXPECT_GT(server().CountOf("/battle/battle"), 1);
}

namespace {

// Leaves the battle as the server decided it.
void win(BattleBattleApi&) { }
void lose(BattleBattleApi& ioBattle) { ioBattle.result->rank = BattleData::Rank::Lose; }
void woundLeader(BattleBattleApi& ioBattle)
{
    RPlayerResultSlot& leader = ioBattle.result->player->party->slot.EntryAt(0).second;
    leader.status = BattleData::SERIOUS_INJURY;
    leader.hp = 1;
}

struct Outcome {
    const char* name;
    // A plain function pointer, not a std::function, since the test compares it with lose.
    void (*change)(BattleBattleApi&);
};
const Outcome OUTCOMES[] {{"Won", win}, {"Lost", lose}, {"LeaderHurt", woundLeader}, {"LastSquare", finish}};

// Each before a sortie of his event, or on one.
constexpr const char* EVENT_PLAYERS[] {"delver",      "pyrotechnist", "gambler",    "surveyor",       "challenger",
                                       "locksmith",   "beanthrower",  "moongazer",  "treasurehunter", "courtier",
                                       "gatecrasher", "ferryman",     "shorewalker"};

}

// The earlier result on an event's sortie. What it is shown may differ from what the server has decided.
class EarlierEventResult : public EarlierResultJourney {
protected:
    // Brings the player to his first battle by the way that his event needs, then takes over how
    // results are shown.
    void setOut(const std::string& inPlayer)
    {
        if (inPlayer == "moongazer" || inPlayer == "treasurehunter") { // their sorties wait at home
            begin(inPlayer,
                  {.changes = inPlayer == "moongazer" ? "" : "treasure-hunt 1 square=1 cards=101", .language = "en"});
            press("YesButton");
        } else if (inPlayer == "challenger") { // the earlier top has nothing for him
            openTab(inPlayer, {.language = "en"});
            EventJourney::setOut();
        } else {
            const bool isOut = inPlayer == "beanthrower"; // on today's map
            begin(isOut ? "veteran" : inPlayer,
                  {.at = MorvekScene::QuestTopOld,
                   .changes = "set Guides {\"has_seen_all\": true}",
                   .now = isOut ? "2026-02-02 12:00:00" : "",
                   .language = "en"});
            press("BannerButton");
            press("EventQuestTopCommonContent/PartySelectButton");
            if (inPlayer == "delver") { // straight to the leader of his floor
                press("QuestStartButton");
                press("UseToggle");
            }
        }
        hurryBattles();
        // The start button differs between events, so three names are tried at each look. The wait
        // lasts until the driver has its own ShowResult, because listenToBattles() replaces it and
        // an earlier replacement could be overwritten.
        ASSERT_TRUE(stage.Until([this] {
            for (const char* const name : {"QuestStartButton", "StartButton", "StartQuestButton"}) {
                if (stage.CanTap(name) && isOpen())
                    stage.Tap(name);
            }
            return BattleBase::Instance() && BattleBase::Instance()->ShowResult;
        }));
        listenToBattles();
    }

    void listenToBattles()
    {
        const Ref<BattleBase> driver = BattleBase::Instance();
        driver->OnEndBattleObservable().Subscribe(*driver, [this](const Unit&) { hasClosed = true; });
        // Puts the earlier result in the place of the driver's own. change works on a copy, so the
        // driver's battle stays as decided. It is read anew at each result, so a test may switch
        // it between battles.
        driver->ShowResult = [this](Shared<ResultPopupArguments> arguments, JsonValue record, CancellationToken token) {
            auto battle = std::make_shared<BattleBattleApi>(*arguments->BattleApi);
            change(*battle);
            // Stays true from the first result on, while hasClosed starts over with each one.
            hasShown = true;
            hasClosed = false;
            return EarlierResultOpener::Show(
                Make<ResultPopupArguments>(battle, false, arguments->EventData, arguments->AreDropsCounted), record,
                token);
        };
    }

    // Wherever a way is to be chosen, it is another one each time.
    void tapWhatLeadsOn() override
    {
        for (const char* const name :
             {"ConfirmYesButton", "Choice29", "OrientationPopup/CloseButton", "Item53/UseButton",
              "ResearchCommonPopup/NoButton", "ContinuePopup/ContinueButton", "ForwardMenu/ContinueButton",
              "AnywhereButton", "EventBgButton", "ReturnHomeButton"}) {
            if (stage.CanTap(name) && isOpen())
                return stage.Tap(name);
        }
        // Starts after the square tapped last and goes round once: after 7 come 8 to 60, then 1 to
        // 7. Where several tiles can be tapped, the same one is thus not chosen twice running.
        for (int tries = 0; tries < SQUARE_COUNT; ++tries) {
            m_square = m_square % SQUARE_COUNT + 1;
            if (const std::string tile = Format("PathContent/{}/TileButton", m_square); stage.CanTap(tile) && isOpen())
                return stage.Tap(tile);
        }
        EarlierResultJourney::tapWhatLeadsOn();
    }

    void (*change)(BattleBattleApi&) = win;
    bool hasShown = false, hasClosed = false;

private:
    static constexpr int SQUARE_COUNT = 60;
    int m_square = 0;
};

class EarlierEventResultOf : public EarlierEventResult,
                             public testing::WithParamInterface<std::tuple<const char*, Outcome>> { };

// What each event makes of the four ends that a battle can have.
TEST_P(EarlierEventResultOf, LeadsBackToTheMapOrHome)
{
    const auto [player, outcome] = GetParam();
    change = outcome.change;
    setOut(player);
    tapUntil([this] { return hasShown; });
    // A result can close, lead home or ask how to go on, and the branches below take up these
    // ends. A lost battle must neither offer to continue nor leave the party on the map.
    tapUntil([this] { return hasClosed || isHome() || stage.CanTap("Menu/ContinueButton"); });
    see("End");
    if (stage.CanTap("Menu/ContinueButton")) {
        EXPECT_NE(outcome.change, lose);
        press("Menu/ReturnButton");
        press("CommonPopup/YesButton");
        tapUntil(isHome);
    } else if (const auto map = QuestMapBase::GetInstance<QuestMapEvent>(); map && map->IsRewardReturn) {
        // These rewards lead straight home. While the map is the current scene, the fade must
        // still cover it, which is checked at each look. HasFailure() ends the loop once that
        // check has failed.
        tapUntil([] {
            EXPECT_TRUE(!isAt(MorvekScene::QuestMap) || MorvekSceneManager::Instance()->IsFadeOutDone())
                << "the map is not seen again";
            return isHome() || HasFailure();
        });
    } else if (!isHome()) {
        EXPECT_NE(outcome.change, lose);
    }
    EXPECT_TRUE(stage.Until([] { return isOpen() && !MorvekSceneManager::Instance()->IsAnyActivePreFadeContents(); }))
        << "the map is free again";
    see("After");
    if (isHome())
        expectSameAsServer();
}
// Thirteen players with four outcomes make 52 tests, with names such as delverWon.
INSTANTIATE_TEST_SUITE_P(Every, EarlierEventResultOf,
                         testing::Combine(testing::ValuesIn(EVENT_PLAYERS), testing::ValuesIn(OUTCOMES)),
                         [](const auto& one) {
                             return Format("{}{}", std::get<0>(one.param), std::get<1>(one.param).name);
                         });

namespace {

struct OrderCase {
    const char* name;
    const char* player;
    void (*change)(BattleBattleApi&);
    Steps steps;
};
// On the fireworks and the beans, a battle that is won shows rewards before the story, and a lost
// one shows them after it, with no menu. The vault's floor puts the story first although it is
// won.
const OrderCase ORDERS[] {
    {"FireworksGoOn", "pyrotechnist", findSword, {"Rewards", "Story", "Menu"}},
    {"FireworksAreLost", "pyrotechnist", loseAndFind, {"Story", "Rewards"}},
    {"BeansGoOn", "beanthrower", findSword, {"Rewards", "Story", "Menu"}},
    {"BeansAreLost", "beanthrower", loseAndFind, {"Story", "Rewards"}},
    {"TheVaultsFloorIsWon", "delver", findSword, {"Story", "Rewards", "Menu"}},
};

}

class EarlierEventResultsOrder : public EarlierEventResult, public testing::WithParamInterface<OrderCase> { };

// Whatever follows, the story of a found sword is told.
TEST_P(EarlierEventResultsOrder, PutsStoriesBeforeTheMenuAndTheWayHome)
{
    change = GetParam().change;
    setOut(GetParam().player);
    tapUntil([this] { return hasShown; });
    Steps steps;
    // Notes a step when it is in sight and is not the last one noted, so rewards that stay for ten
    // looks count once. The picture belongs to that first look.
    const auto note = [&](const char* step, bool isThere) {
        if (isThere && (steps.empty() || steps.back() != step)) {
            steps.emplace_back(step);
            see(step);
        }
    };
    tapUntil([&] {
        const bool isMenu = stage.CanTap("Menu/ContinueButton") || stage.CanTap("ForwardMenu/ContinueButton");
        note("Rewards", stage.CanSee("RewardItemDefaultText"));
        note("Story", AdvManager::IsPlaying());
        note("Menu", isMenu);
        return isMenu || isHome();
    });
    EXPECT_EQ(steps, GetParam().steps);
}
INSTANTIATE_TEST_SUITE_P(Every, EarlierEventResultsOrder, testing::ValuesIn(ORDERS),
                         [](const auto& one) { return one.param.name; });

TEST_F(EarlierEventResult, AHandThatHasHealedHidesNoLaterWound)
{
    setOut("gambler");
    // Written into the server's state after setting out. The swords of party 1 are down to 20 hp,
    // so the cards have something to heal.
    onServer([](LocalServer::Player& player) {
        player.Overwrite("FlowerCards", R"({"won": [9, 29], "dealt": {"2": 34}})"); // both hands with the cup
        for (LocalServer::Sword* sword : MembersOf(player, 1))
            sword->hp = 20;
    });
    tapUntil([this] { return hasClosed; });
    // The first battle was shown as decided, and its result has closed. From here on the leader is
    // hurt in each result, and that must still send the party home.
    change = woundLeader;
    for (const char* const choice :
         {"ForwardMenu/ContinueButton", "Continue/Toggle", "SelectFrame", "Cards/NextCard", "SelectAreaButton"})
        tap(choice);
    tapUntil(isHome);
}

TEST_F(EarlierEventResult, TheVictorOfAFloorSpeaksThoughItPaysNothing)
{
    // emplace() makes the drop rewards empty, and the assignment copies that to the plain reward.
    // The lambda captures nothing, so it converts to the function pointer that change is.
    change = [](BattleBattleApi& battle) { battle.result->reward = battle.result->drop_reward.emplace(); };
    setOut("delver"); // straight to its leader
    tapUntil([this] { return hasShown; });
    const auto isAtRewards = [] {
        // There may be no result at a given look, so the instance is tested before its animator is
        // asked.
        const auto result = QuestResultBase::Instance();
        return result && result->GetComponent<Animator>()->GetCurrentState().nameHash == Animator::Hash("EventResult");
    };
    tapUntil(isAtRewards);
    // Voices that began earlier are silenced here, so one that is heard afterwards must have
    // started at the rewards.
    MorvekSoundManager::StopAllVoices();
    EXPECT_TRUE(stage.Until(MorvekSoundManager::IsPlayingVoice));
    tapUntil([this] { return stage.CanTap("ForwardMenu/ContinueButton"); });
}

}
