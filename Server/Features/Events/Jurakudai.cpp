/*
 * Plays a survey in two stages and grades it by the enemies that fell. PalaceJourney is the state
 * of one party, while PalaceSurvey keeps the stage and count with which the next one begins.
 * SetOut chooses between a checkpoint and a fresh journey, Step moves on and saves the count at a
 * change of map, and FinishBattle counts the fallen and calls settleUp at the boss. A win there
 * pays the prizes and sets the survey back to its first stage.
 */
#include "Scripts/MasterData/EventConst.h"
#include "Server/Battle/Fight.h"
#include "Server/Core/Form.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/SurveyEvent.h"
#include "Server/Rules/Stories.h"

// The survey of a palace: its gardens, then its halls. How many enemies fall on the way to its lord, and whether he
// falls, makes the grade.
namespace LocalServer {

namespace {

using Tile = BattleData;

enum Stage { Gardens = 1, Halls };

constexpr int HOME_SCENE = 10801, RESULT_SCENES[] {10803, 10804, 10805}; // before the grade, after it, after the best

// Indexed by grade - 1: Best brings 2, Good 1. Grades past the end of the list bring none.
constexpr int DICE_FOR_GRADES[] {2, 1}; // beside the prizes for each survey

// One party on its way.
struct PalaceJourney {
    int stage = Gardens;
    int movement = 0;
    // Squares whose battle was won. categoryOf shows them changed.
    std::vector<int> done;
    int fallen = 0; // enemies, in all stages
    bool is_from_checkpoint = false;
    int exp_rate = 100;

    RECORD(PalaceJourney, stage, movement, done, fallen, is_from_checkpoint, exp_rate)
};

struct PalaceSurvey : SurveyRecord<PalaceJourney> {
    int fallen = 0; // when the present stage was reached: who is beaten begins there with them

    RECORD_OF(PalaceSurvey, SurveyRecord<PalaceJourney>, fallen)
};

// The order matters: a lower number is a better grade, and settleUp compares and indexes with it.
enum Grade { Best = 1, Good, Passed, Beaten };

// A win with 45 fallen is Best, with 44 Good, with 29 Passed. A defeat is Beaten whatever the
// count.
Grade gradeOf(bool inIsWon, int inFallen)
{
    constexpr int FOR_BEST = 45, FOR_GOOD = 30; // the longest way brings 53
    if (!inIsWon)
        return Beaten;
    return inFallen >= FOR_BEST ? Best : inFallen >= FOR_GOOD ? Good : Passed;
}

class PalaceParty final : public SurveyParty<PalaceSurvey> {
public:
    using SurveyParty::SurveyParty;
    // The return type is spelled out to keep the reference that emplace gives. With plain auto the
    // caller would fill a copy.
    static auto BlockOf(auto& outReply) -> decltype(outReply.jurakudai.emplace())
    {
        return outReply.jurakudai.emplace();
    }

    void SetOut();
    void Step(const Form& inForm, SallyEventForwardApi& outReply);
    void FinishBattle(const Sortie& inSortie, BattleBattleApi& ioReply);
    void DescribeVisit(auto& outBlock) const;

private:
    std::vector<int> next() const override { return squareAt(m_sortie.square_id).next; }
    int categoryOf(int inSquareId) const override;
    bool isSeenFromAfar(const Square& inSquare) const override { return isLandmark(categoryOf(inSquare.id)); }
    int layerOf(int inStage) const override { return inStage; }

    void settleUp(bool inIsWon, BattleBattleApi::RResearch& ioBlock);
};

// A party without a checkpoint begins at the stage the survey has reached. If 20 had fallen on
// arrival in the halls, it starts there with 20, and what a beaten party added later is gone.
void PalaceParty::SetOut()
{
    if (takeUpCheckpoint())
        return;
    m_journey = {.stage = m_survey.stage, .fallen = m_survey.fallen};
    enterBoard(1);
}

int PalaceParty::categoryOf(int inSquareId) const
{
    const int category = squareAt(inSquareId).category;
    if (!Contains(m_journey.done, inSquareId))
        return category;
    // A middle boss, once beaten, turns into a square where the journey can be interrupted.
    return category == Tile::TILE_MIDDLE_BOSS ? int(Tile::TILE_INTERRUPT) : categoryOnceDone(category);
}

void PalaceParty::DescribeVisit(auto& outBlock) const
{
    describe(outBlock);
    outBlock.sword_break_count = m_journey.fallen;
    outBlock.is_restart = m_journey.is_from_checkpoint;
}

void PalaceParty::Step(const Form& inForm, SallyEventForwardApi& outReply)
{
    walk(inForm, outReply);
    auto& block = outReply.jurakudai.emplace();
    // Taken after the walk, so it is the category of the square just reached.
    const int category = categoryOf(m_sortie.square_id);
    visit(category, outReply, block);
    if (category != Tile::TILE_CHANGE_MAP)
        return describe(block);
    // Saves the count for SetOut, should this party be beaten in the next stage.
    m_survey.fallen = m_journey.fallen;
    leadOn(block);
}

void PalaceParty::FinishBattle(const Sortie&, BattleBattleApi& ioReply)
{
    auto& block = ioReply.research.emplace();
    const bool isWon = IsWon(ioReply);
    // Counts in a lost battle too, and before the grade is made: 43 and 2 more in the last battle
    // still make Best.
    m_journey.fallen += ioReply.result->enemy->retire;
    if (isWon)
        AddOnce(m_journey.done, m_sortie.square_id);
    ioReply.finish->is_finish = squareAt(m_sortie.square_id).category == Square::BOSS; // also when it is lost
    if (ioReply.finish->is_finish)
        settleUp(isWon, block);
    block.sword_break_count = m_journey.fallen;
    block.square = squares();
    block.next = next();
    // Read after settleUp, so a won survey already reports the first stage again.
    block.respawn_progress_status = m_survey.stage;
    block.is_interrupt = isWon && isCheckpoint();
}

// Each story is told once. Without one, the music goes on.
void PalaceParty::settleUp(bool inIsWon, BattleBattleApi::RResearch& ioBlock)
{
    auto& settleUp = ioBlock.settle_up.emplace();
    settleUp.grade = gradeOf(inIsWon, m_journey.fallen);
    // Best earns all three scenes, another win the first two, a defeat none.
    const size_t steps = settleUp.grade == Best ? 3 : inIsWon ? 2 : 0;
    for (size_t i = 0; i < std::size(RESULT_SCENES); ++i) {
        // Creates the entry even when no scene follows, so the game gets an empty list for it.
        // IsNew is asked only for scenes that were earned.
        std::vector<int>& scenes = settleUp.scene_id[int(i) + 1];
        if (i >= steps || !m_survey.IsNew(Format("result {}", i)))
            continue;
        scenes = {RESULT_SCENES[i]};
        OfferScene(m_player, RESULT_SCENES[i]);
    }
    // A defeat leaves the survey's stage and count as they were, for the next try.
    if (!inIsWon)
        return;
    // Comes first, since it sets the whole list and the dice are appended to it.
    settleUp.reward = payForClear();
    if (settleUp.grade <= int(std::size(DICE_FOR_GRADES))) {
        const RItemAmount dice {ItemType::CONSUMABLES, SurveyItem::EXTRA_DIE, DICE_FOR_GRADES[settleUp.grade - 1]};
        Grant(m_player, dice);
        settleUp.reward.push_back({.point = m_survey.clears,
                                   .item_type = dice.item_type,
                                   .item_id = dice.item_id,
                                   .item_num = dice.item_num});
    }
    m_survey.stage = Gardens;
    m_survey.fallen = 0;
}

class Jurakudai final : public SurveyEvent<PalaceParty> {
public:
    Jurakudai() : SurveyEvent(EventConst::JURAKUDAI_TYPE, "palace", HOME_SCENE) { }

    SallyApi::REvent Tab(Player& ioPlayer, int inEventId) const override
    {
        SallyApi::REvent tab = SurveyEvent::Tab(ioPlayer, inEventId);
        const PalaceJourney* const journey = journeyToGoOn(ioPlayer);
        // Follows the same choice as SetOut: the count of a journey that can go on, otherwise the
        // one a new party would start with.
        tab.research->sword_break_count = journey ? journey->fallen : ioPlayer.Get<PalaceSurvey>().fallen;
        return tab;
    }
};

const Jurakudai JURAKUDAI;

}

}
