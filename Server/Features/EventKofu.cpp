/*
 * Runs the fort event: it moves a party over two boards, lets enemies or patrols answer its steps,
 * and settles the clear after the last boss. Kofu receives the calls and builds a short-lived
 * FortParty for most of them, which works directly on the player's Sortie and FortSurvey, so
 * nothing is kept between calls except in those records. SetOut has to lay down the journey before
 * it is described or stepped. After that a die gives movement, Step spends it, and a waiting
 * battle or an enemy turn blocks further steps until FinishBattle or EndEnemyTurn has dealt with
 * it.
 */
#include "Engine/Core/Strings.h"
#include "Engine/Data/Json.h"
#include "Scripts/Api/Repository/Records/SallyEventForwardApi.h"
#include "Scripts/Api/Repository/Records/SallyEventResumeApi.h"
#include "Scripts/Api/Repository/Records/SallyEventReturnApi.h"
#include "Scripts/Common/PlayerState/Swords/VoiceCategory.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/EventFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/EventMasterTable.h"
#include "Scripts/MasterData/MasterTable/EventPointRewardMasterTable.h"
#include "Server/Battle/Matchup.h"
#include "Server/Core/Form.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/Defense.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Sorties/Passes.h"
#include "Server/Rules/Sorties/Patrols.h"
#include "Server/Rules/Sorties/Surveys.h"
#include "Server/Rules/Stories.h"

// The survey of the fort. Its first board is explored, and then defended; on the second one patrols are in the way of
// the last boss. Defense.h and Patrols.h have the rules of the two; here is what a sortie makes of them.
namespace LocalServer {

namespace {

using Fox = TextInfoData::FoxSituation;
using Tile = BattleData;
using Square = BoardPlan::Square;

// Counted from 1 and in order of progress: the numbers go into the replies, index BEGINNINGS less
// one, and are compared by size, so a new stage can't simply be put in between.
enum Stage { Approach = 1, Siege, Sneaking, InnerCourt, BellHall };
// Sent to the game as battle_status, so the order matters here too.
enum Meeting { None, WalkedOntoPatrol, CaughtByPatrol };

constexpr int BACKGROUND = 4, POINT_ID = 146, BEST_GRADE = 1;
constexpr int SECOND_FIELD = 2, LAYERS = 2;
constexpr int FORT = 16;             // on the first board: where the defence begins
constexpr int INNER_CHECKPOINT = 17; // on the second
constexpr int LAST_CHECKPOINT = 32;  // the way into the hall
constexpr int FEW_BASES_LOST = 3;    // left, to count as well held
// Squares of the second board. PostPatrols gets the same list at the start, on changing boards and
// after a patrol battle.
constexpr int PATROL_POSTS[] {8, 11, 14, 24, 26, 29};
constexpr int TRAINED_EXP_RATE = 150;

// Where each stage begins anew.
struct Beginning {
    int layer, square;
};
// Indexed by stage - 1. Siege is 2, so it takes the second entry, layer 1 and square 16; BellHall
// is 5 and takes layer 2, square 33.
constexpr Beginning BEGINNINGS[] {{1, 1}, {1, FORT}, {2, 1}, {2, INNER_CHECKPOINT}, {2, LAST_CHECKPOINT + 1}};

constexpr int HOME_SCENE = 11401, FIRST_SCENE = 11402, SIEGE_SCENE = 11403, SNEAK_SCENE = 11404, BOSS_SCENE = 11405,
              END_SCENE = 11406;

// One party on its way.
struct Journey {
    int stage = Approach;
    // Steps left from the last die. Waiting costs none, and a new die is allowed only at 0.
    int movement = 0;
    std::vector<int> done; // squares whose find or enemy is gone
    bool is_warp_used = false;
    bool is_from_checkpoint = false; // and has not moved yet
    // In percent, so 100 means no bonus; the reply carries just the part above 100.
    int exp_rate = 100;
    // Empty until the fort is reached, and again once the party has left for the second board.
    // Much of the code asks this, and not the stage, whether the first board's defence rules
    // apply.
    Maybe<Defense> defense;
    Patrols patrols;
    int meeting = None; // of the battle that waits

    RECORD(Journey, stage, movement, done, is_warp_used, is_from_checkpoint, exp_rate, defense, patrols, meeting)
};

// A full copy of the journey with its place, so that defence, patrols and spent squares come back
// just as they were left.
struct Checkpoint {
    int layer_id = 1, square_id = 1;
    std::vector<int> history;
    Journey journey;

    RECORD(Checkpoint, layer_id, square_id, history, journey)
};

// What was reached stays from month to month.
struct FortSurvey {
    int field = 1; // the second one opens when the last boss of the first has fallen
    // The furthest stage reached in this field, where a party without a checkpoint begins. It can
    // be ahead of the stage in the journey.
    int stage = Approach;
    int clears = 0;
    Maybe<Checkpoint> checkpoint; // where a party went home without losing anything
    Journey journey;
    std::vector<std::string> told; // what the fox and the stories have said
    // For the evaluation.
    int bases_held = 0;
    bool was_caught = false;

    // Asking also records the text as told, so call it last in a condition and only when the
    // message will really be shown.
    bool IsNew(const std::string& inText) { return AddOnce(told, inText); }

    RECORD(FortSurvey, field, stage, clears, checkpoint, journey, told, bases_held, was_caught)
};

DefenseRules defenseRules(int inEventId)
{
    const EventMaster& event = Tables::Get<EventMaster>({{&EventMaster::EventId, inEventId}});
    const auto& numbers = Json::Read<EventSettings::SettingsColumnForKofu>(event.Settings).tower_defense;
    // The settings hold their numbers as text; one that can't be read counts as 1.
    const auto read = [](const std::string& inText) { return int(Strings::ToInteger(inText).value_or(1)); };
    return {.movesBetweenTurns = read(numbers.until_enemy_turn),
            .enemiesToBeat = read(numbers.max_defeat_count),
            .enemiesAtFirst = read(numbers.init_enemy_count)};
}

// A sortie of this event, with all that belongs to it.
class FortParty {
public:
    // The journey is bound through m_survey, which therefore has to be declared before m_journey.
    // All four are references: assigning to m_journey overwrites the journey in the player's
    // record.
    FortParty(Player& ioPlayer, Sortie& ioSortie)
        : m_player(ioPlayer), m_sortie(ioSortie), m_survey(ioPlayer.Get<FortSurvey>()), m_journey(m_survey.journey)
    {
    }

    void SetOut();
    void Step(const Form& inForm, SallyEventForwardApi& outReply);
    void FinishBattle(BattleBattleApi& ioReply);
    void EndEnemyTurn();

    // Into the blocks of the replies. Enemies are placed once for each visit to the map.
    void DescribeVisit(auto& outBlock);
    void Describe(ControllerResearch::AbstractResearchApi& outBlock);

    // True when the waiting battle was begun by the other side, in an enemy turn or by a patrol,
    // and not by the party's own step.
    bool IsAttacked() const { return m_sortie.encounter && (isInTurn() || m_journey.meeting == CaughtByPatrol); }

private:
    const BoardPlan& board() const { return GetBoard(m_sortie.board); }
    // Square ids start at 1 and the list at 0. An id beyond the board throws.
    const Square& squareAt(int inSquareId) const { return board().squares.at(size_t(inSquareId - 1)); }
    bool isSneaking() const { return m_journey.stage == Sneaking || m_journey.stage == InnerCourt; }
    // A turn stays here after it has been played, until EndEnemyTurn clears it; Step refuses to
    // move meanwhile.
    bool isInTurn() const { return m_journey.defense && m_journey.defense->turn; }
    void enterBoard(int inLayerId, int inSquareId);
    void reach(int inStage);

    std::vector<int> next() const;
    int categoryOf(int inSquareId) const;
    OrderedMap<int, int> squares() const;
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

    std::pair<int, int> enemyOn(int inSquareId) const;
    void describeBattle(BattleBattleApi::RResearch& outBlock) const;
    void settleUp(bool inIsWon, BattleBattleApi& ioReply);
    void payForClear(BattleBattleApi::RResearch::RSettleUp& outSettleUp);

    Player& m_player;
    Sortie& m_sortie;
    FortSurvey& m_survey;
    Journey& m_journey;
};

// ---- Where a sortie begins.

void FortParty::SetOut()
{
    // The checkpoint is taken out as it is read, so it serves a single sortie. If that one fails,
    // the next begins at the stage reached.
    if (const Maybe<Checkpoint> kept = std::exchange(m_survey.checkpoint, {})) {
        m_journey = kept->journey;
        m_journey.is_from_checkpoint = true;
        enterBoard(kept->layer_id, kept->square_id);
        // Set after entering the board, so that the kept history replaces whatever stands there by
        // then.
        m_sortie.history = kept->history;
    } else {
        m_journey = {.stage = m_survey.stage};
        const Beginning begin = BEGINNINGS[m_survey.stage - 1];
        enterBoard(begin.layer, begin.square);
        // Whoever begins in the siege starts on the fort's square and never arrives there, so the
        // defence that arriving would begin is begun here.
        if (m_journey.stage == Siege)
            m_journey.defense = BeginDefense(board(), defenseRules(m_sortie.episode_id));
    }
    // A journey from a checkpoint may bring its patrols along; they keep their places, and new
    // ones are posted only if there are none.
    if (isSneaking() && m_journey.patrols.IsEmpty())
        m_journey.patrols = PostPatrols(board(), {std::begin(PATROL_POSTS), std::end(PATROL_POSTS)}, m_player.Luck());
}

void FortParty::enterBoard(int inLayerId, int inSquareId)
{
    EnterBoard(m_sortie, inLayerId, inSquareId);
    // Read from the journey's stage, which must be set before the board is entered. The first
    // field gives 3 for Approach and 7 for BellHall, the second 15 and 19.
    m_sortie.difficulty = (m_sortie.field_id == SECOND_FIELD ? 14 : 2) + m_journey.stage;
}

// A defeat doesn't lead back beyond this.
void FortParty::reach(int inStage)
{
    m_journey.stage = inStage;
    m_survey.stage = std::max(m_survey.stage, inStage);
}

// ---- What the board looks like now.

std::vector<int> FortParty::next() const
{
    // An empty answer has a meaning: the road ends here, and Step lets leadOn take over instead of
    // asking for a target.
    const int here = m_sortie.square_id;
    if (m_journey.defense) {
        const bool isWayOut = squareAt(here).category == Tile::TILE_NEXT_STAGE;
        return isWayOut ? std::vector<int>() : NextSquares(board(), *m_journey.defense, here);
    }
    if (m_journey.stage == InnerCourt && here == LAST_CHECKPOINT)
        return {};
    std::vector<int> squares = squareAt(here).next;
    // While sneaking, the party's own square is a valid choice, and move takes it as waiting. In
    // the hall there is no such choice.
    if (isSneaking())
        squares.push_back(here); // to wait
    return squares;
}

int FortParty::categoryOf(int inSquareId) const
{
    const Square& square = squareAt(inSquareId);
    // Only finds and enemies are used up. Resting places, shortcuts and bosses keep their category
    // however often they are visited.
    const bool isGone =
        Contains(m_journey.done, inSquareId) && (square.category == Square::FIND || square.category == Square::ENEMY);
    // During the defence an enemy may have moved onto a square that was cleared before, and then
    // it must count as hostile again.
    if (isGone && !(m_journey.defense && m_journey.defense->IsHostile(inSquareId)))
        return Square::NOTHING;
    return m_journey.defense ? CategoryNow(square, *m_journey.defense) : square.category;
}

// What was visited, and what can be seen from afar. The game shows the others as unknown.
OrderedMap<int, int> FortParty::squares() const
{
    static constexpr int SEEN_FROM_AFAR[] {Tile::TILE_SHORTCUT, Tile::TILE_HP_RESTORATION, Tile::TILE_EXP_UP,
                                           Tile::TILE_INTERRUPT};
    OrderedMap<int, int> squares;
    for (const Square& square : board().squares) {
        // With a defence running, all squares from 16 on are sent, visited or not.
        const bool isDefended = m_journey.defense && square.id >= FORT; // those under fog too: there are cannons
        if (square.id == m_sortie.square_id || Contains(m_sortie.history, square.id) || isDefended
            || Contains(SEEN_FROM_AFAR, square.category))
            squares.Set(square.id, categoryOf(square.id));
    }
    return squares;
}

// The camp shows itself with the first attack, the cannons with the sally, and the way out with the first of them lost.
ControllerResearch::RFieldEffect FortParty::fog() const
{
    if (!m_journey.defense)
        return {};
    // Compares the cannons on the board's plan with those still standing: with three planned and
    // two left, the small fog lifts.
    const size_t cannons = size_t(std::ranges::count(board().squares, int(Tile::TILE_CANNON), &Square::category));
    return {.big = m_journey.defense->status == Defense::Siege ? 1 : 3,
            .small = m_journey.defense->cannons.size() < cannons ? 1 : 0};
}

// ---- The blocks of the replies.

void FortParty::Describe(ControllerResearch::AbstractResearchApi& outBlock)
{
    WriteSurveyItems(m_player, outBlock);
    outBlock.square_id = m_sortie.square_id;
    outBlock.layer_num = m_sortie.layer_id;
    outBlock.movement = m_journey.movement;
    outBlock.field_effect = fog();
    // A rate of 150 is shown as a bonus of 50.
    outBlock.exp_rate = m_journey.exp_rate - 100;
    outBlock.is_warp = m_journey.is_warp_used;
    const int category = squareAt(m_sortie.square_id).category;
    // The same two categories that Settle demands before it keeps a checkpoint. It goes by the
    // plan's category, not by what the square has become.
    outBlock.is_interrupt = category == Tile::TILE_INTERRUPT || category == Tile::TILE_NEXT_STAGE;
    outBlock.progress_status = m_journey.stage;
    outBlock.respawn_progress_status = m_survey.stage;
    outBlock.next = next();
    outBlock.square = squares();
}

// For a map that is shown afresh: on setting out, on resuming and on going on after a battle. It
// lists the enemies' places too, which the reply to an ordinary step leaves out during the
// defence.
void FortParty::DescribeVisit(auto& outBlock)
{
    Describe(outBlock);
    describeEnemies(outBlock, true);
    // An attack that was interrupted is shown again from its beginning.
    outBlock.is_restart = m_journey.is_from_checkpoint || m_journey.meeting == CaughtByPatrol;
}

void FortParty::describeEnemies(auto& outBlock, bool inIsVisit) const
{
    // The first flag ends with the victory, while the second stays as long as the party is on the
    // defended board.
    outBlock.is_tower_defense = m_journey.defense && m_journey.defense->status != Defense::Won;
    outBlock.is_tower_defense_area = bool(m_journey.defense);
    // The replies have tower_defense types of their own that share this base. Only the base part
    // is assigned, so the fields a battle reply adds are left for FinishBattle to fill.
    if (const auto defense = defenseRecord(inIsVisit))
        static_cast<ControllerResearchKofu::RTowerDefense&>(outBlock.tower_defense.emplace()) = *defense;
    outBlock.sneak = patrolRecord(inIsVisit);
}

Maybe<ControllerResearchKofu::RTowerDefense> FortParty::defenseRecord(bool inIsVisit) const
{
    if (!m_journey.defense)
        return {};
    const Defense& defense = *m_journey.defense;
    ControllerResearchKofu::RTowerDefense record {.until_enemy_turn = defense.moves_left,
                                                  .defeat_count = defense.beaten,
                                                  .max_defeat_count = defenseRules(m_sortie.episode_id).enemiesToBeat,
                                                  .active_square_status = defense.status};
    if (inIsVisit)
        record.enemy_info = defense.enemies;
    if (!defense.turn)
        return record;

    // From here on the reply carries the enemies' turn: their moves, the newcomers and, if a
    // cannon fired, the cannon with its target.
    const EnemyTurn& turn = *defense.turn;
    record.is_enemy_phase = true;
    record.is_finish = defense.IsLost();
    auto& enemy = record.enemy.emplace();
    enemy.move = turn.moves;
    enemy.repop = turn.newcomers;
    if (turn.cannon != 0)
        enemy.shellfire.emplace() = {turn.cannon, turn.target};
    if (m_sortie.encounter)
        record.scout = m_sortie.scout;
    // The stored places are those after the turn, so they are wound back. If enemy 3 went from
    // square 20 to 21, the list says 20 and the move shows the rest; newcomers are taken out
    // because they are announced separately.
    if (inIsVisit) { // they have still to come and go
        for (const auto& [number, square] : turn.before)
            record.enemy_info.Set(number, square);
        for (const auto& [number, square] : turn.newcomers)
            record.enemy_info.Remove(number);
    }
    return record;
}

Maybe<ControllerResearchKofu::RSneak> FortParty::patrolRecord(bool inIsVisit) const
{
    // In the hall the stage is past this test but the patrols are gone, so the record is there
    // with an empty list.
    if (m_journey.stage < Sneaking)
        return {};
    ControllerResearchKofu::RSneak record {.battle_status = m_sortie.encounter ? m_journey.meeting : None};
    for (const auto& [number, patrol] : m_journey.patrols) {
        // Other patrols are sent as where they stand and where they go next. On a visit the
        // attacker is sent as where it came from and where it stands, so its approach can be shown
        // again.
        const bool isAttacker = m_journey.meeting == CaughtByPatrol && patrol.square_id == m_sortie.square_id;
        record.enemy_info.Set(number,
                              isAttacker && inIsVisit
                                  ? ControllerResearchKofu::RSneak::REnemyInfo {patrol.before, patrol.square_id}
                                  : ControllerResearchKofu::RSneak::REnemyInfo {patrol.square_id, patrol.next});
    }
    if (m_journey.meeting == CaughtByPatrol && m_sortie.encounter)
        record.scout = m_sortie.scout;
    return record;
}

// ---- A step.

void FortParty::Step(const Form& inForm, SallyEventForwardApi& outReply)
{
    Require(!m_sortie.encounter, "a battle waits");
    Require(!isInTurn(), "the enemies have not finished");
    // A square is marked as spent when the party leaves it, not on arrival, since arrive must
    // still see its find or enemy. Without the mark, coming back would yield the find once more.
    AddOnce(m_journey.done, m_sortie.square_id);
    m_journey.is_from_checkpoint = false;
    // Created before anything else, because the helpers below write their route, messages and
    // recovery straight into it.
    auto& block = outReply.kofu.emplace();
    if (next().empty())
        return leadOn(outReply);
    // Noted before the move, which may itself begin the defence; afterwards the difference could
    // no longer be seen.
    const bool wasDefending = bool(m_journey.defense);
    move(inForm, outReply);
    outReply.square_id = m_sortie.square_id;
    Describe(block);
    describeEnemies(block, !wasDefending); // the game has to place those who come with the defence
}

void FortParty::move(const Form& inForm, SallyEventForwardApi& outReply)
{
    const int from = m_sortie.square_id, target = ChosenSquare(inForm, next());
    const bool isWaiting = target == from;
    // Waiting is free, so a sneaking party can let the patrols pass even with no movement left.
    if (!isWaiting) {
        Require(m_journey.movement > 0, "no movement is left");
        --m_journey.movement;
    }
    // One ticket opens the shortcuts for the rest of this board; leadOn begins the second board
    // with the mark cleared.
    if (squareAt(target).category == Tile::TILE_SHORTCUT && !m_journey.is_warp_used) {
        Require(inForm.Int("use_item_id") == SurveyItem::FERRY_TICKET, "the gate is closed");
        PayItem(m_player, SurveyItem::FERRY_TICKET);
        m_journey.is_warp_used = true;
    }
    // Has to be found before the enemies act below, since their turn changes the defence that the
    // route depends on.
    if (m_journey.defense)
        outReply.kofu->route = RouteTo(board(), *m_journey.defense, from, target);
    m_sortie.square_id = target;
    m_sortie.history.push_back(target);

    if (isSneaking())
        walkPastPatrols(isWaiting, outReply);
    else
        arrive(outReply);
    // The count goes down with each step until the defence is won, also when a battle waits. In
    // that case the enemies' turn is put off, and FinishBattle makes up for it when it finds the
    // count at 0 or less.
    if (m_journey.defense && m_journey.defense->status != Defense::Won && --m_journey.defense->moves_left <= 0
        && !m_sortie.encounter)
        letEnemiesAct(outReply.kofu->fox_info);
}

void FortParty::arrive(SallyEventForwardApi& outReply)
{
    // Asks for the category as it is now, so a find already taken or an enemy already beaten does
    // nothing.
    switch (categoryOf(m_sortie.square_id)) {
    case Square::FIND:
        outReply.reward = {MakeFind(m_player, m_sortie)};
        break;
    case Square::ENEMY:
        outReply.scout = MeetEnemy(m_player, m_sortie, false);
        break;
    case Square::BOSS:
    case Tile::TILE_CANNON:
        outReply.scout = MeetEnemy(m_player, m_sortie, true);
        break;
    case Tile::TILE_EXP_UP:
        // Kept twice: the sortie's rate goes with the sortie, and the journey's is what Describe
        // shows and what leadOn carries to the second board.
        m_sortie.exp_rate = m_journey.exp_rate = TRAINED_EXP_RATE;
        break;
    case Tile::TILE_HP_RESTORATION:
        outReply.kofu->recovery_party = RestParty(m_player, m_sortie.party_no);
        // The stage keeps this from happening twice, and keeps square 16 of the second board from
        // beginning a defence.
        if (m_sortie.square_id == FORT && m_journey.stage == Approach)
            beginDefense(*outReply.kofu);
        break;
    default:
        break;
    }
}

void FortParty::beginDefense(SallyEventForwardApi::RKofu& outBlock)
{
    reach(Siege);
    m_journey.defense = BeginDefense(board(), defenseRules(m_sortie.episode_id));
    // The caller counts this very step down right afterwards. If the defence begins with 3 moves,
    // it is raised to 4 here and stands at 3 when the step is over.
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
    // The scouting result isn't put into the step's reply here: defenseRecord sends it within the
    // enemies' turn. If the turn has lost the defence, no battle follows, and EndEnemyTurn ends
    // the sortie.
    if (defense.turn->attacker != 0 && !defense.IsLost())
        MeetEnemy(m_player, m_sortie, false);
    if (defense.turn->cannon != 0 && m_survey.IsNew("shell"))
        outInfo.push_back(FoxSays(Fox::KofuShellfire, "survey_shell"));
}

void FortParty::walkPastPatrols(bool inIsWaiting, SallyEventForwardApi& outReply)
{
    const int here = m_sortie.square_id;
    // Walking onto a patrol comes first and ends the step: nothing on the square is found, and the
    // other patrols stay where they are.
    if (!inIsWaiting && HasPatrolOn(m_journey.patrols, here)) {
        m_journey.meeting = WalkedOntoPatrol;
        outReply.scout = MeetEnemy(m_player, m_sortie, false);
        return;
    }
    // A party that waits has arrived before, so its square must not give its find or rest again.
    if (!inIsWaiting)
        arrive(outReply);
    // Gives the number of the patrol that caught the party, or 0. As with the enemies' turn, the
    // scouting of that battle goes out with the patrols' record.
    const int attacker = StepPatrols(board(), m_journey.patrols, here, m_player.Luck());
    m_journey.meeting = attacker != 0 ? CaughtByPatrol : None;
    if (attacker != 0)
        MeetEnemy(m_player, m_sortie, false);
    if (here == INNER_CHECKPOINT)
        reach(InnerCourt);
}

// From the two squares where no road goes on, the story does.
void FortParty::leadOn(SallyEventForwardApi& outReply)
{
    auto& block = *outReply.kofu;
    // The hall is on the same board, so the party is put on square 33 without entering a board,
    // and its history goes on. No patrols follow it there.
    if (m_journey.stage == InnerCourt) {
        reach(BellHall);
        m_journey.patrols = {};
        m_sortie.square_id = LAST_CHECKPOINT + 1;
        m_sortie.history.push_back(m_sortie.square_id);
        outReply.square_id = m_sortie.square_id;
        Describe(block);
        return describeEnemies(block, false);
    }

    // The old square and the bases still held are read first, because the lines below replace both
    // the journey with its defence and the square.
    const int wayOut = m_sortie.square_id;
    m_survey.bases_held = int(m_journey.defense->bases.size());
    reach(Sneaking);
    // Movement and the exp rate go along. The spent squares must not, as their numbers would now
    // mean squares of the second board.
    m_journey = {.stage = Sneaking, .movement = m_journey.movement, .exp_rate = m_journey.exp_rate};
    enterBoard(LAYERS, 1);
    m_journey.patrols = PostPatrols(board(), {std::begin(PATROL_POSTS), std::end(PATROL_POSTS)}, m_player.Luck());

    // The reply names the square that was left, while the block describes the new board; WriteWarp
    // gets both ends.
    outReply.square_id = wayOut;
    Describe(block);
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
    // The call can also follow a patrol's attack, where there is no defence and nothing to end.
    if (!m_journey.defense)
        return;
    // Clearing the turn is what lets Step go on. A lost defence ends the sortie only now, after
    // the turn has been shown.
    m_journey.defense->turn.reset();
    if (m_journey.defense->IsLost())
        EndSortie(m_player);
}

// His type, as the game numbers them, and his own number if he moves.
std::pair<int, int> FortParty::enemyOn(int inSquareId) const
{
    enum { Waiting = 1, Moving, Cannon };
    // Moving enemies are looked up first, so one that stands on a cannon's square is reported as
    // the mover.
    for (const auto& [number, square] : m_journey.defense->enemies) {
        if (square == inSquareId)
            return {Moving, number};
    }
    return {Contains(m_journey.defense->cannons, inSquareId) ? Cannon : Waiting, 0};
}

// ---- After a battle. Every reply replaces what the game knows, so each is whole.

void FortParty::FinishBattle(BattleBattleApi& ioReply)
{
    auto& block = ioReply.research.emplace();
    const bool isWon = ioReply.result->rank != BattleData::Rank::Lose;
    // Taken out at once, so that the reply no longer shows a meeting. The square is remembered
    // too, because the party may be moved further down.
    const int here = m_sortie.square_id, meeting = std::exchange(m_journey.meeting, None);
    AddOnce(m_journey.done, here);
    ioReply.finish->is_finish = false; // the way out of a cannon's square opens only now

    const bool isBoss = squareAt(here).category == Square::BOSS;
    // In the hall any defeat settles the sortie, not just one against the boss. A victory over
    // somebody else there goes on as an ordinary battle.
    if (m_journey.stage == BellHall && (isBoss || !isWon)) {
        settleUp(isWon, ioReply);
    } else if (isWon && m_journey.defense) {
        Defense& defense = *m_journey.defense;
        // Must be asked before BeatEnemyAt takes the beaten enemy off the board.
        const auto [enemyType, enemyNo] = enemyOn(here);
        const int status = defense.status;
        BeatEnemyAt(defense, defenseRules(m_sortie.episode_id), here);
        if (defense.status > status && m_survey.IsNew(Format("status {}", defense.status)))
            block.fox_info.push_back(defense.status == Defense::Won
                                         ? FoxSays(Fox::KofuStageDefeatCannon, "survey_won")
                                         : FoxSays(Fox::KofuOpenQuestMapPath, "survey_sally"));
        // The turn is emptied and not removed, so the game still sees an enemy phase and
        // EndEnemyTurn still has to close it. Without a turn, the one that was put off for this
        // battle is played now.
        if (defense.turn)
            defense.turn = EnemyTurn(); // the rest of it was shown before the battle
        else if (defense.moves_left <= 0 && defense.status != Defense::Won)
            letEnemiesAct(block.fox_info);
        describeBattle(block);
        // Set after describeBattle, which creates tower_defense anew and would wipe them out.
        block.tower_defense->battle_enemy_type = enemyType;
        block.tower_defense->battle_enemy_no = enemyNo;
        return;
    }
    describeBattle(block);
    // Either kind of meeting leads back, even though the battle was won; being seen is what
    // counts.
    if (!isWon || meeting == None)
        return;
    // Who was seen is back at the last checkpoint, and the patrols are at their posts.
    block.sneak->reload_flg = true;
    m_survey.was_caught = true;
    // Back to square 1 while sneaking, to square 17 in the inner court. The reply was filled
    // before this and still describes the square of the battle.
    enterBoard(LAYERS, BEGINNINGS[m_journey.stage - 1].square);
    m_journey.is_from_checkpoint = true;
    m_journey.patrols = PostPatrols(board(), {std::begin(PATROL_POSTS), std::end(PATROL_POSTS)}, m_player.Luck());
}

void FortParty::describeBattle(BattleBattleApi::RResearch& outBlock) const
{
    outBlock.field_effect = fog();
    outBlock.square = squares();
    outBlock.respawn_progress_status = m_survey.stage;
    outBlock.next = next();
    describeEnemies(outBlock, false);
}

void FortParty::settleUp(bool inIsWon, BattleBattleApi& ioReply)
{
    auto& settleUp = ioReply.research->settle_up.emplace();
    const auto members = MembersOf(m_player, m_sortie.party_no);
    // A serious injury or anything worse on one sword is enough to lose this point.
    const bool isHurt = std::ranges::any_of(members, [](const Sword* sword) {
        return InjuryAt(sword->hp, StatsOf(*sword).hp) >= BattleData::SERIOUS_INJURY;
    });
    const bool items[] {m_survey.bases_held >= FEW_BASES_LOST, !m_survey.was_caught, !isHurt, inIsWon};
    // Each item that was met sets its bit. A party that was caught but met the rest gets 1 + 4 + 8
    // = 13, and with one item missed its grade is 1 + 1 = 2; the best is 1 and the worst 5.
    for (size_t i = 0; i < std::size(items); ++i)
        settleUp.evaluation_item |= int(items[i]) << i;
    settleUp.grade = BEST_GRADE + int(std::ranges::count(items, false));
    ioReply.finish->is_finish = true; // also when it is lost: then the hall is stormed again
    // After a defeat the field, the stage and the marks for the evaluation stay, so the next party
    // begins in the hall with the same record.
    if (!inIsWon)
        return;
    if (m_survey.IsNew(Format("end {}", m_survey.field))) {
        for (const auto& [moment, scene] : {std::pair(1, BOSS_SCENE), {3, END_SCENE}}) {
            OfferScene(m_player, scene);
            settleUp.scene_id.Set(moment, {scene});
        }
    }
    payForClear(settleUp);
    // Every clear leads to the second field, also a clear of the second one itself, which then
    // starts over from the approach.
    m_survey.field = SECOND_FIELD;
    m_survey.stage = Approach;
    m_survey.bases_held = 0;
    m_survey.was_caught = false;
}

void FortParty::payForClear(BattleBattleApi::RResearch::RSettleUp& outSettleUp)
{
    // Counted up first, so the first clear looks for rows with 1 point. A count without rows pays
    // nothing.
    ++m_survey.clears;
    for (const auto* row : Tables::Where<EventPointRewardMaster>(
             {{&EventPointRewardMaster::PointId, POINT_ID}, {&EventPointRewardMaster::Point, m_survey.clears}})) {
        // Asked before the grant, or the sword just given would count as one already owned.
        const bool isNewSword = row->ItemType == ItemType::SWORD && !HasSword(m_player, row->ItemId);
        Grant(m_player, {row->ItemType, row->ItemId, row->ItemNum});
        outSettleUp.reward.push_back({row->Point, row->ItemType, row->ItemId, row->ItemNum, isNewSword});
    }
}

// ---- The event.

class Kofu final : public EventKind {
public:
    Kofu() : EventKind(EventConst::KOFU_TYPE) { }

    Opening OpeningAtHome() const override { return {"home_survey_1", HOME_SCENE, "home_survey_2"}; }

    SallyApi::REvent Tab(Player& ioPlayer, int inEventId) const override
    {
        const FortSurvey& survey = ioPlayer.Get<FortSurvey>();
        SallyApi::REvent tab {.now_field = survey.field, .cost = PassRecord(ioPlayer)};
        tab.field.Set(survey.field, {survey.field, false, 1});
        // A kept checkpoint decides where the next party really starts, so its stage goes before
        // the furthest one.
        tab.research.emplace().progress_status = survey.checkpoint ? survey.checkpoint->journey.stage : survey.stage;
        tab.point.Set(POINT_ID, survey.clears);
        const RInfoForGuide welcome {.situation = 1, .file_name = {"survey_tab_1", "survey_tab_2"}, .guide_flg = 1};
        if (!HasSeenEventInfo(ioPlayer, inEventId, welcome))
            tab.info.push_back(welcome);
        return tab;
    }

    void Prepare(Player& ioPlayer, const Form&, Sortie& ioSortie, SallyEventSallyApi& outReply) const override
    {
        FortSurvey& survey = ioPlayer.Get<FortSurvey>();
        // These checks come before SetOut, which uses up the checkpoint.
        Require(!ioPlayer.Get<RestingSortie>().sortie, "a party is still out there");
        Require(ioSortie.field_id == survey.field, "that field isn't open");
        RequireReady(ioPlayer, ioSortie.party_no);
        const auto& field = Tables::Get<EventFieldMaster>(
            {{&EventFieldMaster::EventId, ioSortie.episode_id}, {&EventFieldMaster::EventFieldId, ioSortie.field_id}});
        ioSortie.image_id = BACKGROUND;
        ioSortie.fatigue = field.Fatigue;
        FortParty party(ioPlayer, ioSortie);
        party.SetOut();
        auto& block = outReply.kofu.emplace();
        party.DescribeVisit(block);
        // Counts on the voices of the five stages following each other: stage 1 takes
        // RESEARCH_SALLY1 itself, stage 3 the one two places on.
        block.cutin_voice =
            LeaderSays(ioPlayer, ioSortie.party_no, VoiceCategory::RESEARCH_SALLY1 + survey.journey.stage - 1);
        // IsNew stands last, so the message isn't marked as told by a party that starts further
        // on.
        if (survey.field == 1 && survey.journey.stage == Approach && survey.IsNew("first")) {
            outReply.info.push_back(FoxSays(Fox::Sally, "survey_first"));
            OfferScene(ioPlayer, FIRST_SCENE);
            outReply.scene.push_back({FIRST_SCENE});
        }
    }

    void Forward(Player& ioPlayer, const Form& inForm, SallyEventForwardApi& outReply) const override
    {
        FortParty(ioPlayer, ioPlayer.Get<Sortie>()).Step(inForm, outReply);
    }

    void ShakeDice(Player& ioPlayer, int inItemId, SallyShakeDiceApi& outReply) const override
    {
        int& movement = ioPlayer.Get<FortSurvey>().journey.movement;
        // Dice can't be saved up: the last throw has to be walked off first.
        Require(movement == 0, "there is movement left");
        movement = ThrowDie(ioPlayer, inItemId, outReply);
    }

    void EndEnemyPhase(Player& ioPlayer) const override { FortParty(ioPlayer, ioPlayer.Get<Sortie>()).EndEnemyTurn(); }

    void AfterBattle(Player& ioPlayer, const Sortie&, BattleBattleApi& ioReply) const override
    {
        // FinishBattle may move the party, so it works on the player's own sortie and not on the
        // constant one handed in.
        FortParty(ioPlayer, ioPlayer.Get<Sortie>()).FinishBattle(ioReply);
    }

    // Wounds are healed on the way, or lead home from the map.
    bool IsOver(Player&, const Sortie&, const BattleBattleApi& inReply) const override
    {
        // Relies on FinishBattle having cleared is_finish and set it again only when the hall was
        // settled.
        return inReply.result->rank == BattleData::Rank::Lose || inReply.finish->is_finish;
    }

    void Resume(Player& ioPlayer, const Sortie&, SallyEventResumeApi& ioReply) const override
    {
        FortParty party(ioPlayer, ioPlayer.Get<Sortie>());
        party.DescribeVisit(ioReply.kofu.emplace());
        if (!party.IsAttacked())
            return;
        ioReply.is_encount = false; // he comes once more, and brings the battle
        ioReply.scout.reset();
    }

    bool KnowsBreaks() const override { return true; }

    void GoOn(Player& ioPlayer, const Sortie&, SallyEventSallyApi& outReply) const override
    {
        FortParty(ioPlayer, ioPlayer.Get<Sortie>()).DescribeVisit(outReply.kofu.emplace());
    }

    void Settle(Player& ioPlayer, const Sortie& inSortie, SallyEventReturnApi& outReply) const override
    {
        // Nothing of the journey is kept on this way home; the next party starts at the furthest
        // stage reached.
        outReply.kofu.emplace().cutin_voice = LeaderSays(ioPlayer, inSortie.party_no, VoiceCategory::RESEARCH_RETURN1);
    }

    void Settle(Player& ioPlayer, const Sortie& inSortie, SallyEventInterruptApi& outReply) const override
    {
        FortSurvey& survey = ioPlayer.Get<FortSurvey>();
        const int category = SquareOf(inSortie).category;
        Require(category == Tile::TILE_INTERRUPT || category == Tile::TILE_NEXT_STAGE, "this is no checkpoint");
        // The journey is copied with its movement, defence and patrols, and SetOut hands all of it
        // to the next party.
        survey.checkpoint = Checkpoint {inSortie.layer_id, inSortie.square_id, inSortie.history, survey.journey};
        outReply.kofu.emplace().cutin_voice = LeaderSays(ioPlayer, inSortie.party_no, VoiceCategory::RESEARCH_RETURN2);
    }
};

// One constant object serves all players, which works because it holds no state of the event
// itself.
const Kofu KOFU;

}

}
