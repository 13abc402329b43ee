/*
 * Shows the earlier result screen for recorded battles and checks that its animator goes through
 * the expected states in order. Each case reads a record, changes it where needed, fills the
 * sortie store with the record's swords and places the screen. While the test taps its way on,
 * watch looks at the animator and notes each listed state as it is entered. A last test walks a
 * whole sortie with this screen between the battles.
 */
#include "Engine/Animation/Animator.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Api/EncryptedReply.h"
#include "Scripts/Battle/Result/CurrentSortie.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/PlayerState/Swords/SwordPartyData.h"
#include "Scripts/Debug/Battle/EarlierResultOpener.h"
#include "Scripts/Debug/DebugTools.h"
#include "Scripts/Scenes/QuestMapOld/Result/QuestResultBase.h"
#include "Tests/Journeys/Sortie/SortieJourney.h"
#include "Tests/Support/ProjectFolder.h"

namespace Morvek {

namespace {

using Steps = std::vector<std::string>;

constexpr int FRAMES_BEFORE_PICTURE = 22; // by then it has come in, and nobody has tapped yet

struct ResultCase {
    const char* name;
    const char* record;
    // May be empty, for a record that is shown as it stands.
    std::function<void(BattleBattleApi&)> change;
    bool isPractice;
    Steps steps;  // the states that have something to show, after the experience
    bool isAsked; // how to go on; else a tap ends it
};

// The emplace starts a new finish with just this flag set. Two helpers that both do so cannot be
// combined, as the second would wipe out the first.
void finish(BattleBattleApi& ioBattle) { ioBattle.finish.emplace().is_finish = true; }
void meetPowerfulEnemy(BattleBattleApi& ioBattle) { ioBattle.finish.emplace().is_powerful = true; }
void findSword(BattleBattleApi& ioBattle) { ioBattle.result->get_sword_id = 53; }
// Turns a won record into a lost one that still brings a sword. The expected steps then end with
// the sword, with no menu for the next square.
void loseAndFind(BattleBattleApi& ioBattle)
{
    ioBattle.result->rank = BattleData::Rank::Lose;
    findSword(ioBattle);
}
void findSwordAndMeetPowerfulEnemy(BattleBattleApi& ioBattle)
{
    findSword(ioBattle);
    meetPowerfulEnemy(ioBattle);
}

// A rise in rank comes before a found sword, and both before whatever ends the result. Sparring
// uses the same record as RankUp, but as practice it ends with GoBackToHome and does not ask how
// to go on.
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
    {"Sparring", "RankUp", {}, true, {"RankUpADVStart", "GoBackToHome"}, false},
};

}

class EarlierResultJourney : public SortieJourney {
protected:
    void tapWhatLeadsOn() override
    {
        // One tap at most for each call, with the popup's button tried before the main one. The
        // sortie's own way on is used only when neither can be tapped.
        for (const char* const name : {"CommonStatusUpPopup/CloseButton", "MainButton/Button"}) {
            if (stage.CanTap(name))
                return stage.Tap(name);
        }
        SortieJourney::tapWhatLeadsOn();
    }
};

// Each kind of end that a battle can have, through the graph that orders the result.
class EarlierResultOf : public EarlierResultJourney, public testing::WithParamInterface<ResultCase> {
protected:
    // With the swords of the record in the place of the player's, as the developers' scene does.
    void show(const ResultCase& inCase)
    {
        const JsonValue record = JsonValue::Parse(
            Files::ReadText(ProjectFolder() / "Content/Debug/BattleResultJson" / Format("{}.json", inCase.record)));
        const auto battle = std::make_shared<BattleBattleApi>(EncryptedReply::ReadBattle(record));
        if (inCase.change)
            inCase.change(*battle);
        // Five numbered parties are made, but only the one named in the record gets swords. The
        // store is cleared first, so that nothing of the logged-in player's parties remains.
        OrderedMap<int, RParty> parties;
        for (int number = 1; number <= 5; ++number)
            parties[number].party_no = number;
        for (const auto& [number, slot] : battle->result->player->party->slot)
            parties[battle->result->player->party->party_no].slot[number].serial_id = slot.serial_id;
        CurrentSortie::Store().ClearData();
        CurrentSortie::Store().UpdateData(parties, {});
        CurrentSortie::Store().UpdateData(*battle->player);

        result = stage.Await(QuestResultHolder::Place(stage.Find("StartButton").Root().FindDeep("Canvas"), {}));
        // All of this must be set before InitializeResultClass, which starts the screen from it.
        result->BattleApi = battle;
        result->JsonFirstAtk = record["first_atk"];
        result->isPractice = inCase.isPractice;
        result->EndDelegateCallback = [this] { hasEnded = true; };
        result->InitializeResultClass();
    }

    void watch()
    {
        // The reference is empty once the screen has been destroyed, and tapUntil may still call
        // this then.
        if (!result)
            return;
        const int state = result->GetComponent<Animator>()->GetCurrentState().nameHash;
        for (const char* const name : {"StatusTextIn", "ExperienceCount", "RankUpADVStart", "NewSwordADV",
                                       "MagatsuAdvanceNotice", "GoBackToHome", "FinishResult", "NextQuestSelectIn"}) {
            // The animator gives only a hash, so each known name is hashed and compared. States
            // outside the list are passed over and never reach the expected order.
            if (state != Animator::Hash(name))
                continue;
            if (states.empty() || states.back() != name) {
                states.emplace_back(name);
                // The look that finds a new state counts as 0, so the picture is taken on the 23rd
                // look in a row. The test for equality keeps it to one picture for each visit.
                frames = 0;
            } else if (++frames == FRAMES_BEFORE_PICTURE) {
                see(name);
            }
        }
    }

    Ref<QuestResultBase> result;
    Steps states;
    int frames = 0; // in the last of them
    bool hasEnded = false;
};

TEST_P(EarlierResultOf, ARecordIsShownInItsOrderAndEnds)
{
    begin("developer", {.at = MorvekScene::BattleResultDebug, .arguments = Make<DebugToolArguments>("BattleResult")});
    ASSERT_TRUE(stage.Until([this] { return stage.CanSee("StartButton") && isOpen(); }));
    show(GetParam());
    // The watching comes first, so the state is noted even on the look that ends the loop. Three
    // things can end it: the screen is gone, its callback has come, or the menu asks.
    tapUntil([this] {
        watch();
        return !result || hasEnded || stage.CanTap("Menu/ContinueButton");
    });
    // These two open every result, so the cases leave them out. RankUp, for one, must give
    // StatusTextIn, ExperienceCount, RankUpADVStart, NextQuestSelectIn.
    Steps steps {"StatusTextIn", "ExperienceCount"};
    std::ranges::copy(GetParam().steps, std::back_inserter(steps));
    EXPECT_EQ(states, steps);
    EXPECT_EQ(stage.CanTap("Menu/ContinueButton"), GetParam().isAsked);
    if (GetParam().isAsked) {
        waitFor("Menu");
        press("Menu/ContinueButton");
        tapUntil([this] { return !result; });
    }
}
INSTANTIATE_TEST_SUITE_P(Every, EarlierResultOf, testing::ValuesIn(CASES),
                         [](const auto& one) { return one.param.name; });

TEST_F(EarlierResultJourney, ASortieGoesOnAfterIt)
{
    begin("veteran", {.at = MorvekScene::QuestTopOld, .language = "en"});
    EarlierResultOpener::Start();
    hurryBattles();
    press("Map1");
    press("PartySelectButton");
    press("QuestStartButton");
    // The limit keeps a sortie that never leads home from running forever; the check for home
    // after the loop then fails.
    for (int battles = 0; battles < 20; ++battles) {
        tapUntil([this] { return isHome() || stage.CanTap("Menu/ContinueButton"); });
        if (isHome())
            break;
        waitFor("Menu");
        press("Menu/ContinueButton");
    }
    EXPECT_TRUE(isHome());
    // More than one battle must have been asked for, which proves that the menu led on to a next
    // square at least once.
    EXPECT_GT(server().CountOf("/battle/battle"), 1);
}

}
