/*
 * Plays a survey event in five stages over two boards, with FortParty working on the player's
 * survey, journey and sortie. SetOut places the party at a checkpoint or at the start of its
 * stage, Step moves it and lets the enemies or patrols answer, and FinishBattle applies a battle's
 * result and settles up in the last stage. Step refuses to go on while a battle or an enemy turn
 * is pending, so the battle must be finished and EndEnemyTurn called first. The describe methods
 * turn the state reached into the blocks of the replies.
 */
#include "Scripts/MasterData/EventConst.h"
#include "Server/Battle/Fight.h"
#include "Server/Battle/Matchup.h"
#include "Server/Core/Form.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Battles.h"
#include "Server/Rules/Sorties/Defense.h"
#include "Server/Rules/Sorties/EventReward.h"
#include "Server/Rules/Sorties/Patrols.h"
#include "Server/Rules/Sorties/SurveyEvent.h"
#include "Server/Rules/Stories.h"

// The survey of the fort. Its first board is explored, and then defended; on the second one patrols are in the way of
// the last boss. Defense.h and Patrols.h have the rules of the two; here is what a sortie makes of them.
namespace LocalServer {

namespace {

using Fox = TextInfoData::FoxSituation;
using Tile = BattleData;
using Square = BoardPlan::Square;

// The order and the start at 1 matter: BEGINNINGS is indexed by stage - 1, and patrolRecord()
// compares stages with <.
enum Stage { Approach = 1, Siege, Sneaking, InnerCourt, BellHall };
using enum ControllerResearchKofu::BattleStatusEnum;
using EnemyType = ControllerResearchKofu::BattleEnemyTypeEnum;

constexpr int BEST_GRADE = 1, WORST_GRADE = 5;
constexpr int LAYERS = 2;
constexpr int FORT = 16;             // on the first board: where the defence begins
constexpr int INNER_CHECKPOINT = 17; // on the second
constexpr int LAST_CHECKPOINT = 32;  // the way into the hall
constexpr int FEW_BASES_LOST = 3;    // left, to count as well held
const std::vector<int> PATROL_POSTS {8, 11, 14, 24, 26, 29};

// Where each stage begins anew.
struct Beginning {
    int layer, square;
};
// One entry for each Stage, in the same order: Siege is 2, so it takes the second entry and begins
// on board 1 at square 16, while BellHall begins on board 2 at square 33.
constexpr Beginning BEGINNINGS[] {{1, 1}, {1, FORT}, {2, 1}, {2, INNER_CHECKPOINT}, {2, LAST_CHECKPOINT + 1}};

constexpr int HOME_SCENE = 11401, SIEGE_SCENE = 11403, SNEAK_SCENE = 11404, BOSS_SCENE = 11405, END_SCENE = 11406;

// Who joins when the fort is held without a fault, and what is told at home then.
constexpr int BELL_CRICKET = 17, WELCOME_SCENE = 11407;

// One party on its way.
struct Journey {
    int stage = Approach;
    // Moves left to spend. Waiting on a square costs none.
    int movement = 0;
    std::vector<int> done; // squares whose find or enemy is gone
    bool is_warp_used = false;
    bool is_from_checkpoint = false; // and has not moved yet
    int exp_rate = 100;
    Maybe<Defense> defense;
    Patrols patrols;
    // NoEncounter, Advance when the party walked into a patrol, or Invaded when a patrol came to
    // the party. Battles of the defence leave it at NoEncounter.
    int meeting = NoEncounter; // of the battle that waits

    RECORD(Journey, stage, movement, done, is_warp_used, is_from_checkpoint, exp_rate, defense, patrols, meeting)
};

// What lasts beyond one journey. The two fields gather facts for settleUp(), which resets them
// after a victory but keeps them after a defeat.
struct FortSurvey : SurveyRecord<Journey> {
    // For the evaluation.
    int bases_held = 0;
    bool was_caught = false;

    RECORD_OF(FortSurvey, SurveyRecord<Journey>, bases_held, was_caught)
};

DefenseRules defenseRules(int inEventId)
{
    const auto numbers = SettingsOf<EventSettings::SettingsColumnForKofu>(inEventId).tower_defense;
    // The settings are texts. One that is no number counts as 1, so the enemies would then act
    // after every move.
    const auto read = [](const std::string& inText) { return ParseInt(inText).value_or(1); };
    return {.movesBetweenTurns = read(numbers.until_enemy_turn),
            .enemiesToBeat = read(numbers.max_defeat_count),
            .enemiesAtFirst = read(numbers.init_enemy_count)};
}

class FortParty final : public SurveyParty<FortSurvey> {
public:
    using SurveyParty::SurveyParty;
    static auto& BlockOf(auto& outReply) { return outReply.kofu.emplace(); }

    void SetOut();
    void Step(const Form& inForm, SallyEventForwardApi& outReply);
    void FinishBattle(const Sortie& inSortie, BattleBattleApi& ioReply);
    void EndEnemyTurn();
    void DescribeVisit(auto& outBlock); // enemies are placed once for each visit to the map

    // True when the enemy brought the battle, in his turn or as a patrol. A battle the party
    // walked into does not count.
    bool IsAttacked() const { return m_sortie.encounter && (isInTurn() || m_journey.meeting == Invaded); }

private:
    std::vector<int> next() const override;
    int categoryOf(int inSquareId) const override;
    bool isSeenFromAfar(const Square& inSquare) const override;
    bool isCheckpoint() const override;
    int layerOf(int inStage) const override { return BEGINNINGS[inStage - 1].layer; }
    int firstStageOfBoard() const override { return m_sortie.layer_id == LAYERS ? Sneaking : Approach; }

    bool isSneaking() const { return m_journey.stage == Sneaking || m_journey.stage == InnerCourt; }
    bool isInTurn() const { return m_journey.defense && m_journey.defense->turn; }

    void describeAll(ControllerResearch::AbstractResearchApi& outBlock) const;
    ControllerResearch::RFieldEffect fog() const;
    Maybe<ControllerResearchKofu::RTowerDefense> defenseRecord(bool inIsVisit) const;
    Maybe<ControllerResearchKofu::RSneak> patrolRecord(bool inIsVisit) const;
    void describeEnemies(auto& outBlock, bool inIsVisit) const;

    void move(const Form& inForm, SallyEventForwardApi& outReply);
    void arrive(SallyEventForwardApi& outReply);
    void walkPastPatrols(bool inIsWaiting, SallyEventForwardApi& outReply);
    void beginDefense(SallyEventForwardApi::RKofu& outBlock);
    void leadOn(SallyEventForwardApi& outReply);
    void letEnemiesAct(std::vector<RInfoForSituation>& outInfo);

    std::pair<EnemyType, int> enemyOn(int inSquareId) const;
    void describeBattle(BattleBattleApi::RResearch& outBlock) const;
    void settleUp(bool inIsWon, BattleBattleApi& ioReply);
};

// ---- Where a sortie begins.

void FortParty::SetOut()
{
    // Without a checkpoint to take up, the journey starts afresh where the survey's stage begins.
    // A start in the Siege stage needs its defence set up here, because arrive() does so only for
    // a party still in Approach.
    if (!takeUpCheckpoint()) {
        m_journey = {.stage = m_survey.stage};
        enterBoard(BEGINNINGS[m_survey.stage - 1].square);
        if (m_journey.stage == Siege)
            m_journey.defense = BeginDefense(board(), defenseRules(m_sortie.episode_id));
    }
    // Patrols that came with the checkpoint stay where they are; only an empty set is posted anew.
    if (isSneaking() && m_journey.patrols.IsEmpty())
        m_journey.patrols = PostPatrols(board(), PATROL_POSTS, m_player.Luck());
}

// ---- What the board looks like now.

std::vector<int> FortParty::next() const
{
    const int here = m_sortie.square_id;
    // An empty list is a signal, not a dead end: Step() takes it as the moment to call leadOn().
    // It comes up on the way out of the defended board and at the last checkpoint of the inner
    // court.
    if (m_journey.defense) {
        const bool isWayOut = squareAt(here).category == Tile::TILE_NEXT_STAGE;
        return isWayOut ? std::vector<int>() : NextSquares(board(), *m_journey.defense, here);
    }
    if (m_journey.stage == InnerCourt && here == LAST_CHECKPOINT)
        return {};
    std::vector<int> squares = squareAt(here).next;
    // Offering the party's own square is what makes waiting possible; move() recognises it by
    // target and origin being the same.
    if (isSneaking())
        squares.push_back(here); // to wait
    return squares;
}

int FortParty::categoryOf(int inSquareId) const
{
    const Square& square = squareAt(inSquareId);
    // After walking into a patrol, the find under it has not been visited yet, so the square looks
    // empty until the battle is over and meeting is cleared.
    const bool isHidden = m_journey.meeting == Advance && inSquareId == m_sortie.square_id;
    const bool isGone = (isHidden || Contains(m_journey.done, inSquareId))
        && (square.category == Square::FIND || square.category == Square::ENEMY);
    if (!m_journey.defense)
        return isGone ? int(Square::NOTHING) : square.category;
    // Uses the defence as BeforeTurn gives it rather than its present state. A square that is done
    // still keeps its category if it is hostile, so an enemy there stays visible.
    const Defense defense = BeforeTurn(*m_journey.defense);
    return isGone && !defense.IsHostile(inSquareId) ? int(Square::NOTHING) : CategoryNow(square, defense);
}

bool FortParty::isSeenFromAfar(const Square& inSquare) const
{
    static constexpr int LANDMARKS[] {Tile::TILE_SHORTCUT, Tile::TILE_HP_RESTORATION, Tile::TILE_EXP_UP,
                                      Tile::TILE_INTERRUPT};
    const bool isDefended = m_journey.defense && inSquare.id >= FORT; // those under fog too: there are cannons
    return isDefended || Contains(LANDMARKS, inSquare.category);
}

bool FortParty::isCheckpoint() const
{
    // The way out of the first board counts as a checkpoint too, besides the squares marked for
    // it.
    const int category = squareAt(m_sortie.square_id).category;
    return category == Tile::TILE_INTERRUPT || category == Tile::TILE_NEXT_STAGE;
}

// The camp shows itself with the first attack, the cannons with the sally, and the way out with the first of them lost.
ControllerResearch::RFieldEffect FortParty::fog() const
{
    if (!m_journey.defense)
        return {};
    // Compares the cannons on the board with those still in the defence: with three tiles and two
    // cannons left, small turns from 0 to 1.
    const size_t cannons = size_t(std::ranges::count(board().squares, int(Tile::TILE_CANNON), &Square::category));
    return {.big = m_journey.defense->status == Defense::Siege ? 1 : 3,
            .small = m_journey.defense->cannons.size() < cannons ? 1 : 0};
}

// ---- The blocks of the replies.

void FortParty::describeAll(ControllerResearch::AbstractResearchApi& outBlock) const
{
    describe(outBlock);
    outBlock.field_effect = fog();
    outBlock.is_warp = m_journey.is_warp_used;
}

void FortParty::DescribeVisit(auto& outBlock)
{
    describeAll(outBlock);
    describeEnemies(outBlock, true);
    // An attack that was interrupted is shown again from its beginning.
    outBlock.is_restart = m_journey.is_from_checkpoint || m_journey.meeting == Invaded;
}

void FortParty::describeEnemies(auto& outBlock, bool inIsVisit) const
{
    // The first flag goes out once the defence is won, while the second stays on as long as the
    // journey has a defence at all.
    outBlock.is_tower_defense = m_journey.defense && m_journey.defense->status != Defense::Won;
    outBlock.is_tower_defense_area = bool(m_journey.defense);
    // Only the common part is assigned. Fields that a reply's own type adds keep their defaults,
    // and FinishBattle fills in battle_enemy_type and battle_enemy_no afterwards.
    if (const auto defense = defenseRecord(inIsVisit))
        static_cast<ControllerResearchKofu::RTowerDefense&>(outBlock.tower_defense.emplace()) = *defense;
    outBlock.sneak = patrolRecord(inIsVisit);
}

Maybe<ControllerResearchKofu::RTowerDefense> FortParty::defenseRecord(bool inIsVisit) const
{
    if (!m_journey.defense)
        return {};
    const Defense& defense = *m_journey.defense;
    const int enemiesToBeat = defenseRules(m_sortie.episode_id).enemiesToBeat;
    ControllerResearchKofu::RTowerDefense record {.until_enemy_turn = defense.moves_left,
                                                  .defeat_count = std::min(defense.beaten, enemiesToBeat),
                                                  .max_defeat_count = enemiesToBeat,
                                                  .active_square_status = defense.status};
    if (inIsVisit)
        record.enemy_info = defense.enemies;
    // Between turns the record is complete here; what follows tells of an enemy turn that is still
    // to be shown.
    if (!defense.turn)
        return record;

    const EnemyTurn& turn = *defense.turn;
    record.is_enemy_phase = true;
    record.is_finish = defense.IsLost();
    auto& enemy = record.enemy.emplace();
    enemy.move = turn.moves;
    enemy.repop = turn.newcomers;
    if (turn.cannon != 0)
        enemy.shellfire.emplace() = {turn.cannon, turn.target};
    // The battle of an enemy turn is reported in this record. One that the party walked into goes
    // into the reply's own scout instead, as walkPastPatrols() does it.
    if (m_sortie.encounter)
        record.scout = m_sortie.scout;
    if (inIsVisit) { // they have still to come and go
        // enemies already holds the positions after the turn, so they are taken back: one who went
        // from 9 to 10 is put on 9 again, and moves then leads him on. Newcomers are removed,
        // since repop brings them.
        for (const auto& [number, square] : turn.before)
            record.enemy_info.Set(number, square);
        for (const auto& [number, square] : turn.newcomers)
            record.enemy_info.Remove(number);
    }
    return record;
}

Maybe<ControllerResearchKofu::RSneak> FortParty::patrolRecord(bool inIsVisit) const
{
    // The last stage still gets a record, though leadOn() has emptied its patrols.
    if (m_journey.stage < Sneaking)
        return {};
    ControllerResearchKofu::RSneak record {.battle_status = m_sortie.encounter ? m_journey.meeting : NoEncounter};
    for (const auto& [number, patrol] : m_journey.patrols) {
        // On a visit, the patrol that attacked is shown where it stood before, with the party's
        // square as its next, so that its attack can be seen again. The others show their present
        // square and the one they go to.
        const bool isAttacker = m_journey.meeting == Invaded && patrol.square_id == m_sortie.square_id;
        record.enemy_info.Set(number,
                              isAttacker && inIsVisit
                                  ? ControllerResearchKofu::RSneak::REnemyInfo {patrol.before, patrol.square_id}
                                  : ControllerResearchKofu::RSneak::REnemyInfo {patrol.square_id, patrol.next});
    }
    if (m_journey.meeting == Invaded && m_sortie.encounter)
        record.scout = m_sortie.scout;
    return record;
}

// ---- A step.

void FortParty::Step(const Form& inForm, SallyEventForwardApi& outReply)
{
    // Both checks come before anything is changed. The square being left is then marked as done,
    // so its find or enemy is not there on a return.
    Require(!m_sortie.encounter, "a battle waits");
    Require(!isInTurn(), "the enemies have not finished");
    AddOnce(m_journey.done, m_sortie.square_id);
    m_journey.is_from_checkpoint = false;
    auto& block = outReply.kofu.emplace();
    if (next().empty())
        return leadOn(outReply);
    // Noted before the move, because arriving at the fort starts the defence within it.
    const bool wasDefending = bool(m_journey.defense);
    move(inForm, outReply);
    outReply.square_id = m_sortie.square_id;
    describeAll(block);
    describeEnemies(block, m_journey.defense && !wasDefending); // the game has to place those who come with the defence
}

void FortParty::move(const Form& inForm, SallyEventForwardApi& outReply)
{
    const int from = m_sortie.square_id, target = ChosenSquare(inForm, next());
    const bool isWaiting = target == from;
    if (!isWaiting) {
        Require(m_journey.movement > 0, "no movement is left");
        --m_journey.movement;
    }
    // One ticket opens the shortcut for the rest of the journey. The flag is part of Journey, so a
    // new journey starts with the gate closed.
    if (squareAt(target).category == Tile::TILE_SHORTCUT && !m_journey.is_warp_used) {
        Require(inForm.Int("use_item_id") == SurveyItem::FERRY_TICKET, "the gate is closed");
        PayItem(m_player, SurveyItem::FERRY_TICKET);
        m_journey.is_warp_used = true;
    }
    // Worked out before the enemies act, so it follows the defence the party moved under. The step
    // that starts the defence has no route.
    if (m_journey.defense)
        outReply.kofu->route = RouteTo(board(), *m_journey.defense, from, target);
    m_sortie.square_id = target;
    m_sortie.history.push_back(target);

    if (isSneaking())
        walkPastPatrols(isWaiting, outReply);
    else
        arrive(outReply);
    // The order of the conditions matters: the counter falls only while the defence is on, and it
    // falls even if the move led to a battle. In that case the enemies' turn is put off, and
    // FinishBattle() makes up for it once it sees moves_left at 0 or below.
    if (m_journey.defense && m_journey.defense->status != Defense::Won && --m_journey.defense->moves_left <= 0
        && !m_sortie.encounter)
        letEnemiesAct(outReply.kofu->fox_info);
}

void FortParty::arrive(SallyEventForwardApi& outReply)
{
    visit(categoryOf(m_sortie.square_id), outReply, *outReply.kofu);
    // The stage is checked as well as the square, so crossing the fort again later does not start
    // the defence anew.
    if (m_sortie.square_id == FORT && m_journey.stage == Approach)
        beginDefense(*outReply.kofu);
}

void FortParty::beginDefense(SallyEventForwardApi::RKofu& outBlock)
{
    reach(Siege);
    m_journey.defense = BeginDefense(board(), defenseRules(m_sortie.episode_id));
    // move() counts this step off right after arrive() returns: a counter of 3 goes to 4 here and
    // back to 3 there.
    ++m_journey.defense->moves_left; // this step was still the way here
    if (m_survey.IsNew("siege")) {
        outBlock.fox_info.push_back(FoxSays(Fox::ReturnPoint, "survey_siege"));
        OfferScene(m_player, SIEGE_SCENE);
        outBlock.scene.push_back({SIEGE_SCENE});
    }
}

void FortParty::letEnemiesAct(std::vector<RInfoForSituation>& outInfo)
{
    Defense& defense = *m_journey.defense;
    PlayEnemyTurn(board(), defenseRules(m_sortie.episode_id), defense, m_sortie.square_id, m_player.Luck());
    // PlayEnemyTurn leaves its outcome in defense.turn, where 0 stands for no attacker and no
    // shot. A fort that is lost brings no battle; EndEnemyTurn() ends the sortie instead.
    if (defense.turn->attacker != 0 && !defense.IsLost())
        MeetEnemy(m_player, m_sortie, false);
    if (defense.turn->cannon != 0 && m_survey.IsNew("shell"))
        outInfo.push_back(FoxSays(Fox::KofuShellfire, "survey_shell"));
}

void FortParty::walkPastPatrols(bool inIsWaiting, SallyEventForwardApi& outReply)
{
    const int here = m_sortie.square_id;
    // Walking into a patrol ends the step early: the square is not visited, the other patrols
    // stand still, and no checkpoint is reached.
    if (!inIsWaiting && HasPatrolOn(m_journey.patrols, here)) {
        m_journey.meeting = Advance;
        outReply.scout = MeetEnemy(m_player, m_sortie, false);
        return;
    }
    // Who waits has visited this square before. The patrols move after the visit in either case,
    // and an attack by one of them does not keep the party from reaching the inner court below.
    if (!inIsWaiting)
        arrive(outReply);
    const int attacker = StepPatrols(board(), m_journey.patrols, here, m_player.Luck());
    m_journey.meeting = attacker != 0 ? Invaded : NoEncounter;
    if (attacker != 0)
        MeetEnemy(m_player, m_sortie, false);
    if (here == INNER_CHECKPOINT)
        reach(InnerCourt);
}

// From the two squares where no road goes on, the story does.
void FortParty::leadOn(SallyEventForwardApi& outReply)
{
    auto& block = *outReply.kofu;
    // The hall lies on the same board, one square beyond the last checkpoint, so the journey goes
    // on and merely loses its patrols.
    if (m_journey.stage == InnerCourt) {
        reach(BellHall);
        m_journey.patrols = {};
        m_sortie.square_id = LAST_CHECKPOINT + 1;
        m_sortie.history.push_back(m_sortie.square_id);
        outReply.square_id = m_sortie.square_id;
        describeAll(block);
        return describeEnemies(block, false);
    }

    const int wayOut = m_sortie.square_id;
    // Counted before the journey is replaced, because the defence goes with it. Movement and
    // experience rate are carried over, while the squares done and the opened shortcut belong to
    // the board left behind.
    m_survey.bases_held = int(m_journey.defense->bases.size());
    reach(Sneaking);
    m_journey = {.stage = Sneaking, .movement = m_journey.movement, .exp_rate = m_journey.exp_rate};
    enterBoard(1);
    m_journey.patrols = PostPatrols(board(), PATROL_POSTS, m_player.Luck());

    // Still names the square on the first board, while the blocks below already describe the
    // second. enterBoard() has changed the sortie's square by now, hence the copy in wayOut.
    outReply.square_id = wayOut;
    describeAll(block);
    describeEnemies(block, true);
    WriteWarp(m_sortie, wayOut, block);
    if (m_survey.IsNew("sneak")) {
        block.fox_info.push_back(FoxSays(Fox::KofuStageExplanation, "survey_sneak"));
        OfferScene(m_player, SNEAK_SCENE);
        block.scene.push_back({SNEAK_SCENE});
    }
}

void FortParty::EndEnemyTurn()
{
    if (!m_journey.defense)
        return;
    // Called when the turn has been shown. Until the turn is cleared here, isInTurn() holds and
    // Step() refuses to move.
    m_journey.defense->turn.reset();
    if (m_journey.defense->IsLost())
        EndSortie(m_player);
}

// His type, and his own number if he moves.
std::pair<EnemyType, int> FortParty::enemyOn(int inSquareId) const
{
    // Those who move are looked up first, so one standing on a cannon's square is reported as
    // himself. Must be called with a defence present; the number is 0 for those who stay in place.
    for (const auto& [number, square] : m_journey.defense->enemies) {
        if (square == inSquareId)
            return {EnemyType::Move, number};
    }
    return {Contains(m_journey.defense->cannons, inSquareId) ? EnemyType::Cannonball : EnemyType::Normal, 0};
}

// ---- After a battle. Every reply replaces what the game knows, so each is whole.

void FortParty::FinishBattle(const Sortie&, BattleBattleApi& ioReply)
{
    auto& block = ioReply.research.emplace();
    const bool isWon = IsWon(ioReply);
    // Reads and clears in one go: the reply written below must no longer hide a find under the
    // patrol, yet the old value is needed to judge the battle.
    const int here = m_sortie.square_id, meeting = std::exchange(m_journey.meeting, NoEncounter);
    m_survey.was_caught |= meeting != NoEncounter;
    if (meeting != Advance) // who stood on a find that nobody has picked up yet
        AddOnce(m_journey.done, here);
    ioReply.finish->is_finish = false; // the way out of a cannon's square opens only now

    const bool isBoss = squareAt(here).category == Square::BOSS;
    // In the hall a defeat by anyone settles up, but a victory does so only over the boss.
    if (m_journey.stage == BellHall && (isBoss || !isWon)) {
        settleUp(isWon, ioReply);
    } else if (isWon && m_journey.defense) {
        Defense& defense = *m_journey.defense;
        // Asked before BeatEnemyAt changes the defence that enemyOn() looks into.
        const auto [enemyType, enemyNo] = enemyOn(here);
        const int status = defense.status;
        BeatEnemyAt(defense, defenseRules(m_sortie.episode_id), here);
        if (defense.status > status && m_survey.IsNew(Format("status {}", defense.status)))
            block.fox_info.push_back(defense.status == Defense::Won
                                         ? FoxSays(Fox::KofuStageDefeatCannon, "survey_won")
                                         : FoxSays(Fox::KofuOpenQuestMapPath, "survey_sally"));
        // An empty turn rather than none keeps isInTurn() true, so the party still has to wait for
        // EndEnemyTurn(). Without a turn under way, one that move() put off because of this battle
        // is played now.
        if (defense.turn)
            defense.turn = EnemyTurn(); // the rest of it was shown before the battle
        else if (defense.moves_left <= 0 && defense.status != Defense::Won)
            letEnemiesAct(block.fox_info);
        // Has to come first, as it creates the tower_defense block that the next two lines fill
        // in.
        describeBattle(block);
        block.tower_defense->battle_enemy_type = int(enemyType);
        block.tower_defense->battle_enemy_no = enemyNo;
        return;
    }
    describeBattle(block);
    if (!isWon || meeting == NoEncounter)
        return;
    // Who was seen is back at the last checkpoint, and the patrols are at their posts.
    block.sneak->reload_flg = true;
    // From the inner court, stage 4, this leads back to square 17. It happens after the block was
    // written, so the reply still shows the battle's board, and the next visit shows the new
    // positions.
    enterBoard(BEGINNINGS[m_journey.stage - 1].square);
    m_journey.is_from_checkpoint = true;
    m_journey.patrols = PostPatrols(board(), PATROL_POSTS, m_player.Luck());
}

void FortParty::describeBattle(BattleBattleApi::RResearch& outBlock) const
{
    outBlock.field_effect = fog();
    outBlock.square = squares();
    // The survey's stage, not the journey's: it is where SetOut() starts a party that has no
    // checkpoint to take up.
    outBlock.respawn_progress_status = m_survey.stage;
    outBlock.next = next();
    describeEnemies(outBlock, false);
}

void FortParty::settleUp(bool inIsWon, BattleBattleApi& ioReply)
{
    auto& settleUp = ioReply.research->settle_up.emplace();
    const bool isHurt = IsAnyBadlyHurt(m_player, m_sortie.party_no);
    // The order fixes the bits of evaluation_item, from the lowest: bases held, not caught, nobody
    // badly hurt, won. A victory with a party that was caught sets 1 + 4 + 8 = 13.
    const bool items[] {m_survey.bases_held >= FEW_BASES_LOST, !m_survey.was_caught, !isHurt, inIsWon};
    for (size_t i = 0; i < std::size(items); ++i)
        settleUp.evaluation_item |= int(items[i]) << i;
    // Each item missed costs one grade. As the victory itself is one of the four, a won survey
    // ends between 1 and 4, and 5 is left for defeat.
    settleUp.grade = inIsWon ? BEST_GRADE + int(std::ranges::count(items, false)) : WORST_GRADE;
    ioReply.finish->is_finish = true; // also when it is lost: then the hall is stormed again
    // After a defeat the stage and the facts gathered for the evaluation stay, so they count again
    // at the next attempt.
    if (!inIsWon)
        return;
    if (m_survey.clears == 0) {
        for (const auto& [moment, scene] : {std::pair(1, BOSS_SCENE), {3, END_SCENE}}) {
            OfferScene(m_player, scene);
            settleUp.scene_id.Set(moment, {scene});
        }
    }
    if (settleUp.grade == BEST_GRADE && m_survey.IsNew("best grade"))
        m_player.Get<EventReward>() = {BELL_CRICKET, WELCOME_SCENE, m_sortie.episode_id};
    settleUp.reward = payForClear();
    openSecondField();
    // The next survey starts over from the first stage with nothing held against it.
    m_survey.stage = Approach;
    m_survey.bases_held = 0;
    m_survey.was_caught = false;
}

// ---- The event.

class Kofu final : public SurveyEvent<FortParty> {
public:
    Kofu() : SurveyEvent(EventConst::KOFU_TYPE, "survey", HOME_SCENE) { }

    void EndEnemyPhase(Player& ioPlayer) const override { partyOf(ioPlayer).EndEnemyTurn(); }

    // A fort that has fallen is no place to go on from.
    void EndBreak(Player& ioPlayer, Sortie& ioResting) const override
    {
        const auto& defense = ioPlayer.Get<FortSurvey>().journey.defense;
        if (!defense || !defense->IsLost())
            SurveyEvent::EndBreak(ioPlayer, ioResting);
    }

    void Resume(Player& ioPlayer, const Sortie& inSortie, SallyEventResumeApi& ioReply) const override
    {
        SurveyEvent::Resume(ioPlayer, inSortie, ioReply);
        // The base class has filled in the reply by now, so what it wrote about the battle can be
        // taken out again when the enemy is the attacker.
        if (!partyOf(ioPlayer).IsAttacked())
            return;
        ioReply.is_encount = false; // he comes once more, and brings the battle
        ioReply.scout.reset();
    }
};

const Kofu KOFU;

}

}
