/*
 * Leads a party over three boards and through a hunt for a boss who moves. TideJourney holds one
 * party's way, while the survey's stage and count of clears outlast it. SetOut places the party,
 * Step moves it and then the boss, and FinishBattle books the outcome and describes the board
 * anew. The board plan itself isn't changed: categoryOf lays the boss, his traps and the finished
 * squares over it, and the other methods ask it what a square is now. Winning at the lookout leads
 * to Hunt and catching the boss to Shrine, which opens the way to his master.
 */
#include "Scripts/MasterData/EventConst.h"
#include "Server/Battle/BattleRecord.h"
#include "Server/Battle/Fight.h"
#include "Server/Core/Form.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Prowler.h"
#include "Server/Rules/Sorties/SurveyEvent.h"
#include "Server/Rules/Stories.h"

// The survey of the tidal flats: three boards, one after another. On the last a lookout calls the boss, who walks about
// until the party catches him; only then can it go where his master is. Prowler.h has the boss's ways.
namespace LocalServer {

namespace {

using Fox = TextInfoData::FoxSituation;
using Tile = BattleData;
using Square = BoardPlan::Square;
using Settings = EventSettings::SettingsColumnForTosa;

// The order matters, since stages are compared with less-than. The first three are also the
// numbers of their boards; Hunt and Shrine are played on the third, as layerOf turns 4 and 5 into
// 3.
enum Stage { Strand = 1, Flats, OuterBank, Hunt, Shrine };

constexpr int BEST_GRADE = 1;
constexpr int LAST_LAYER = 3;
constexpr int SEA_GENERAL = 100009; // who walks the flats

constexpr int HOME_SCENE = 10901, HUNT_SCENE = 10903, END_SCENES[] {10904};

// One party on its way.
struct TideJourney {
    int stage = Strand;
    int movement = 0;
    std::vector<int> done; // squares of the present board whose find or enemy is gone
    bool is_from_checkpoint = false;
    int exp_rate = 100;
    // Set when the lookout is beaten or a party sets out in Hunt, and empty again once he is
    // caught. Methods that walk him or lay traps count on it being set.
    Maybe<Prowler> boss; // while he is out
    // It is 0 until the boss is caught, which matches no square.
    int caught_at = 0;   // a checkpoint since then

    RECORD(TideJourney, stage, movement, done, is_from_checkpoint, exp_rate, boss, caught_at)
};

struct TideSurvey : SurveyRecord<TideJourney> {
    RECORD_OF(TideSurvey, SurveyRecord<TideJourney>)
};

class TideParty final : public SurveyParty<TideSurvey> {
public:
    using SurveyParty::SurveyParty;
    static auto& BlockOf(auto& outReply) { return outReply.tosa.emplace(); }

    void SetOut();
    void Step(const Form& inForm, SallyEventForwardApi& outReply);
    void JoinByGuest();
    void FinishBattle(const Sortie& inSortie, BattleBattleApi& ioReply);
    void DescribeVisit(auto& outBlock);

private:
    std::vector<int> next() const override;
    int categoryOf(int inSquareId) const override;
    bool isSeenFromAfar(const Square& inSquare) const override;
    int layerOf(int inStage) const override { return std::min(inStage, LAST_LAYER); }
    // Takes the board's number as its stage: board 3 begins with OuterBank, even when the party is
    // already in Hunt or Shrine.
    int firstStageOfBoard() const override { return m_sortie.layer_id; }

    int squareOf(int inCategory) const;
    Maybe<ControllerResearchTosa::RTagEnemyInfo> bossRecord() const;

    void arrive(SallyEventForwardApi& outReply);
    std::vector<ControllerResearchTosa::RTagEnemyMove> letBossWalk();

    void win(int inCategory, BattleBattleApi& ioReply);
    void callBoss(BattleBattleApi& ioReply);
    void layTrap(BattleBattleApi& ioReply);
    void settleUp(bool inIsWon, BattleBattleApi& ioReply);
};

// ---- Where a sortie begins.

void TideParty::SetOut()
{
    // A checkpoint brings its own state, so nothing below may overwrite it.
    if (takeUpCheckpoint())
        return;
    m_journey = {.stage = m_survey.stage};
    enterBoard(1);
    if (m_journey.stage < Hunt)
        return;
    // From Hunt on the lookout is already beaten. The party starts on his square, which is marked
    // as done so that he isn't met again. Only in Hunt does the boss come out; in Shrine he has
    // been caught.
    m_sortie.square_id = squareOf(Tile::TILE_ENEMY_TRIGGER_BOSS);
    m_journey.done = {m_sortie.square_id};
    if (m_journey.stage == Hunt)
        m_journey.boss = BringOut(board(), m_sortie.square_id);
}

int TideParty::squareOf(int inCategory) const
{
    const auto square = Find(board().squares, inCategory, &Square::category);
    // A board without such a square gives square 1.
    return square ? square->id : 1;
}

// ---- What the board looks like now.

std::vector<int> TideParty::next() const
{
    // Works on a copy, so the plan keeps its ways. Before Shrine, those that lead to the final
    // boss are taken out and the player can't choose them.
    std::vector<int> squares = squareAt(m_sortie.square_id).next;
    if (m_journey.stage < Shrine)
        std::erase_if(squares, [this](int id) { return squareAt(id).category == Square::BOSS; });
    return squares;
}

// The order of the tests decides what covers what: the walking boss hides a trap, a trap hides a
// checkpoint, and these hide the plain square. The place where he was caught is tested before the
// finished squares, as win also marks it as done and it would otherwise lose its checkpoint. A
// beaten lookout's square becomes a checkpoint as well.
int TideParty::categoryOf(int inSquareId) const
{
    if (m_journey.boss && m_journey.boss->square_id == inSquareId)
        return Tile::TILE_CATEGORY_TAG_ENEMY;
    if (m_journey.boss && Contains(m_journey.boss->traps, inSquareId))
        return Tile::TILE_TRAP;
    if (inSquareId == m_journey.caught_at)
        return Tile::TILE_INTERRUPT;
    const int category = squareAt(inSquareId).category;
    if (!Contains(m_journey.done, inSquareId))
        return category;
    if (category == Tile::TILE_ENEMY_TRIGGER_BOSS)
        return Tile::TILE_INTERRUPT;
    return categoryOnceDone(category);
}

bool TideParty::isSeenFromAfar(const Square& inSquare) const { return isLandmark(categoryOf(inSquare.id)); }

Maybe<ControllerResearchTosa::RTagEnemyInfo> TideParty::bossRecord() const
{
    if (!m_journey.boss)
        return {};
    return ControllerResearchTosa::RTagEnemyInfo {.movement = m_journey.boss->movement};
}

void TideParty::DescribeVisit(auto& outBlock)
{
    describe(outBlock);
    outBlock.tag_enemy_info = bossRecord();
    outBlock.is_restart = m_journey.is_from_checkpoint;
}

// ---- A step.

void TideParty::Step(const Form& inForm, SallyEventForwardApi& outReply)
{
    walk(inForm, outReply);
    // The block has to exist before arrive, which writes into it.
    auto& block = outReply.tosa.emplace();
    arrive(outReply);
    // If the step led to an encounter the boss stands still for now; his walk follows in layTrap
    // if that battle is won. On a square that changes the map, leadOn takes the place of the
    // description.
    if (m_journey.boss && !m_sortie.encounter)
        block.tag_enemy_move = letBossWalk();
    if (squareAt(m_sortie.square_id).category == Tile::TILE_CHANGE_MAP)
        return leadOn(block);
    describe(block);
}

void TideParty::arrive(SallyEventForwardApi& outReply)
{
    // Read before visit and used for both decisions, so they rest on the square as the party found
    // it.
    const int category = categoryOf(m_sortie.square_id);
    visit(category, outReply, *outReply.tosa, category == Tile::TILE_CATEGORY_TAG_ENEMY ? SEA_GENERAL : 0);
    if (category == Tile::TILE_HP_RESTORATION && m_survey.IsNew("rest"))
        outReply.info.push_back(FoxSays(Fox::SquareEventNonBattle, "tide_rest"));
}

std::vector<ControllerResearchTosa::RTagEnemyMove> TideParty::letBossWalk()
{
    Prowler& boss = *m_journey.boss;
    // With the boss at 0, categoryOf shows what lies beneath him, so the squares gathered here are
    // those without him. His place has to be put back before Prowl, which starts from it.
    const int from = std::exchange(boss.square_id, 0);
    const OrderedMap<int, int> without = squares();
    boss.square_id = from;
    return Prowl(board(), boss, m_sortie.square_id, without, m_player.Luck());
}

// ---- Battles. Every reply replaces what the game knows, so each is whole.

// He waits on his square. A party that begins beyond it finds him in its first battle. After the first full survey he
// lives in the castle.
void TideParty::JoinByGuest()
{
    const Settings::TemporaryParam guest = SettingsOf<Settings>(m_sortie.episode_id).temporary;
    // On the first board he joins only at his own square; on the second or third any battle will
    // do. hasGuest keeps him from joining twice, as this is called before each battle.
    const bool isThere = m_sortie.layer_id > 1 || m_sortie.square_id == guest.add_square_id;
    if (m_survey.clears == 0 && isThere && !hasGuest())
        JoinForBattle(m_player, m_sortie, guest.sword_id, guest.exp);
}

void TideParty::FinishBattle(const Sortie& inSortie, BattleBattleApi& ioReply)
{
    auto& block = ioReply.research.emplace();
    WriteNewcomer(m_player, inSortie, block);
    const bool isWon = IsWon(ioReply);
    // Taken before the outcome is booked, since win changes what the square is. Below, categoryOf
    // is asked again on purpose: a beaten lookout's square now counts as a checkpoint, so
    // is_interrupt becomes true.
    const int category = categoryOf(m_sortie.square_id);
    ioReply.finish->is_finish = false;
    if (category == Square::BOSS)
        settleUp(isWon, ioReply);
    else if (isWon)
        win(category, ioReply);
    // The board is described only after settleUp or win, so the reply shows the new stage, the
    // opened ways and where the boss is now.
    block.square = squares();
    block.next = next();
    block.respawn_progress_status = m_survey.stage;
    block.is_interrupt = isWon && categoryOf(m_sortie.square_id) == Tile::TILE_INTERRUPT;
    block.tag_enemy_info = bossRecord();
}

// A win over the lookout returns early, so no trap is laid on his square. Catching the boss
// removes him and makes the square a checkpoint. Any other win lays a trap, but only while he is
// out.
void TideParty::win(int inCategory, BattleBattleApi& ioReply)
{
    AddOnce(m_journey.done, m_sortie.square_id);
    if (inCategory == Tile::TILE_ENEMY_TRIGGER_BOSS)
        return callBoss(ioReply);
    if (inCategory == Tile::TILE_CATEGORY_TAG_ENEMY) {
        m_journey.boss.reset();
        m_journey.caught_at = m_sortie.square_id;
        reach(Shrine);
        ioReply.info.push_back(FoxSays(Fox::TagEnemyBattleWin, "tide_caught"));
    } else if (m_journey.boss) {
        layTrap(ioReply);
    }
}

void TideParty::callBoss(BattleBattleApi& ioReply)
{
    reach(Hunt);
    // He starts from the lookout's square, where the party still stands. This happens each time
    // the lookout is beaten, while the words and the scene below come only the first time.
    m_journey.boss = BringOut(board(), m_sortie.square_id);
    if (!m_survey.IsNew("hunt"))
        return;
    ioReply.info.push_back(FoxSays(Fox::TagEnemyAppear, "tide_boss"));
    OfferScene(m_player, HUNT_SCENE);
    ioReply.scene.push_back({HUNT_SCENE});
}

// The step's own walk of the boss comes with the battle: the reply of the step was never shown.
void TideParty::layTrap(BattleBattleApi& ioReply)
{
    auto& block = *ioReply.research;
    // The trap is laid before the boss walks, so that Prowl already knows of it.
    m_journey.boss->traps.push_back(m_sortie.square_id);
    block.is_trap_enable = true;
    if (m_survey.IsNew("trap")) {
        ioReply.info.push_back(FoxSays(Fox::FirstSetTrap, "tide_trap"));
        block.cutin_voice = LeaderSays(m_player, m_sortie.party_no, VoiceCategory::TOSA_SET_TRAP);
    }
    block.tag_enemy_move = letBossWalk();
}

void TideParty::settleUp(bool inIsWon, BattleBattleApi& ioReply)
{
    // Remembered before settleWithBoss, so that a win counted there can't hide that it was the
    // first.
    const bool isFirst = m_survey.clears == 0;
    settleWithBoss(inIsWon, END_SCENES, ioReply);
    ioReply.research->settle_up->grade = BEST_GRADE;
    if (!inIsWon)
        return;
    // A finished survey begins again at the first board. FinishBattle reads the stage after this,
    // so the reply already names the new start. A lost battle returns above and doesn't reach
    // this.
    m_survey.stage = Strand;
    if (!isFirst)
        return;
    const Settings settings = SettingsOf<Settings>(m_sortie.episode_id); // the guest has come to stay
    ioReply.research->is_reserve = Grant(m_player, {ItemType::SWORD, settings.add_sword_id, 1}).is_in_gift_box;
    ioReply.research->view_sword_id = settings.view_sword_id;
}

// ---- The event.

class Tosa final : public SurveyEvent<TideParty> {
public:
    Tosa() : SurveyEvent(EventConst::TOSA_TYPE, "tide", HOME_SCENE) { }

    BattleRecord Battle(Player& ioPlayer, const Encounter& inEncounter, int inFormationId) const override
    {
        // The guest has to be in the party before the battle is worked out, or he wouldn't fight
        // in it.
        partyOf(ioPlayer).JoinByGuest();
        return EventKind::Battle(ioPlayer, inEncounter, inFormationId);
    }

private:
    std::vector<int> formsOfGuests(const Player& inPlayer, int inEventId, int inFieldId) const override
    {
        // Follows the same condition as JoinByGuest: after the first clear he no longer joins as a
        // guest, so no forms are listed for him.
        return inPlayer.Get<TideSurvey>().clears == 0 ? SurveyEvent::formsOfGuests(inPlayer, inEventId, inFieldId)
                                                      : std::vector<int>();
    }
};

const Tosa TOSA;

}

}
