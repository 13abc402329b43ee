/*
 * Leads a party through a survey in which mines are searched for: from the landing stage to the
 * canals, and by the keeper's light to the water gate. m_survey outlasts the sortie and knows the
 * stage and the checkpoint, m_journey holds the movement and the search of this one, and m_sortie
 * the place and the enemy. ShakeDice gives movement and Step spends it. A square without an enemy
 * opens on arrival, one with an enemy when FinishBattle sees a victory.
 */
#include "Server/Rules/Sorties/MineParty.h"

#include "Server/Battle/Fight.h"
#include "Server/Core/Form.h"
#include "Server/Rules/Stories.h"

namespace LocalServer {

namespace {

using Fox = TextInfoData::FoxSituation;
using Tile = Morvek::BattleData;

constexpr int FIRST_ENEMY = 5; // on every board; with him the search begins
constexpr int ISLAND = 2;      // where light sets the party down
constexpr int MINES_IN_LESSON = 1, MINES = 3, MINES_IN_SECOND_FIELD = 4;

constexpr int KEEPER_SCENE = 11005;
constexpr int END_SCENES[] {11006, 11007};

}

// ---- Where a sortie begins.

void MineParty::SetOut()
{
    if (!takeUpCheckpoint()) {
        // Without a checkpoint nothing of an earlier journey remains, but the stage that the
        // survey has reached does.
        m_journey = {};
        return enter(m_survey.stage, m_survey.stage == WaterGate ? ISLAND : 1);
    }
    keepCheckpoint(0); // who is beaten begins there again
    if (m_journey.is_keeper_beaten)
        enter(WaterGate, ISLAND);
}

// The mines are laid anew.
void MineParty::enter(int inStage, int inSquareId)
{
    // Asked before reach, since it depends on the stage that the party comes from. From the canals
    // to the water gate the mines and the opened squares stay as they are.
    const bool isSameBoard = inStage == WaterGate && m_journey.stage == Canals;
    reach(inStage);
    enterBoard(inSquareId);
    m_survey.checkpoint.reset();
    if (!isSameBoard) {
        const int mines = inStage == LandingStage ? MINES_IN_LESSON
            : m_sortie.field_id == SECOND_FIELD   ? MINES_IN_SECOND_FIELD
                                                  : MINES;
        m_journey.search = HideMines(board(), FIRST_ENEMY, mines, m_player.Luck());
    }
    // The party already stands here, so arriving here again counts as a return.
    m_journey.search.opened.push_back(inSquareId);
}

// ---- What the board looks like now.

int MineParty::status() const
{
    // The search has no status before the first enemy is beaten, nor at the water gate.
    if (m_journey.stage == WaterGate || !Contains(m_journey.search.opened, FIRST_ENEMY))
        return None;
    if (m_journey.is_keeper_beaten)
        return Finished;
    return m_journey.stage == LandingStage ? Tutorial : Playing;
}

int MineParty::categoryOf(int inSquareId) const
{
    const int category = squareAt(inSquareId).category;
    // This comes before the test for opened squares, as the keeper's own square is opened by his
    // defeat and would otherwise keep its old category.
    if (category == Tile::TILE_MINE_ALL_RESEARCHED_BOSS && m_journey.is_keeper_beaten)
        return Tile::TILE_SHORTCUT;
    if (!Contains(m_journey.search.opened, inSquareId))
        return category;
    if (category == Tile::TILE_MIDDLE_BOSS || m_journey.search.HasMineAt(inSquareId))
        return Tile::TILE_INTERRUPT;
    return category == Square::ENEMY ? Tile::TILE_RESEARCHED
        : category == Square::FIND   ? int(Square::NOTHING)
                                     : category;
}

bool MineParty::isCheckpoint() const
{
    const int category = categoryOf(m_sortie.square_id);
    // While an enemy still stands on the square, it is no place to stop.
    return !m_sortie.encounter && (category == Tile::TILE_INTERRUPT || category == Tile::TILE_SHORTCUT);
}

// What was opened, landmarks, and the keeper when he comes.
bool MineParty::isSeenFromAfar(const Square& inSquare) const
{
    static constexpr int LANDMARKS[] {Tile::TILE_HP_RESTORATION, Tile::TILE_EXP_UP, Tile::TILE_CHANGE_MAP};
    const bool isKeeper = inSquare.category == Tile::TILE_MINE_ALL_RESEARCHED_BOSS && m_journey.search.CountLeft() == 0;
    return isKeeper || Contains(m_journey.search.opened, inSquare.id) || Contains(LANDMARKS, inSquare.category);
}

// As soon as the present square is open: its enemy has only to be beaten.
OrderedMap<int, int> MineParty::prices() const
{
    if (status() == Finished)
        return {};
    // A copy, because the square of a waiting battle isn't opened yet and must not become so by
    // asking for prices.
    MineSearch search = m_journey.search;
    AddOnce(search.opened, m_sortie.square_id);
    // In the canals the search sets the prices once the first enemy's square counts as open.
    // Elsewhere each neighbouring square costs 1.
    const bool isSearching = m_journey.stage == Canals && Contains(search.opened, FIRST_ENEMY);
    if (isSearching)
        return PricesFrom(board(), search, m_sortie.square_id);
    OrderedMap<int, int> prices;
    for (const int squareId : squareAt(m_sortie.square_id).next)
        prices.Set(squareId, 1);
    return prices;
}

// With no points at all the game still shows where they would lead, unless a way is free.
OrderedMap<int, int> MineParty::payable() const
{
    const OrderedMap<int, int> ways = prices();
    OrderedMap<int, int> payable = ways;
    // With 2 points and prices of 1, 2 and 4, the first two remain. With 1 point and prices of 2
    // and 3 nothing does, and Step then puts the point aside. With 0 points and those prices both
    // are shown.
    payable.RemoveIf([this](const auto& way) { return way.second > m_journey.movement; });
    return payable.IsEmpty() && m_journey.movement == 0 ? ways : payable;
}

std::vector<int> MineParty::next() const
{
    std::vector<int> squares;
    for (const auto& [squareId, price] : payable())
        squares.push_back(squareId);
    return squares;
}

// ---- The blocks of the replies.

void MineParty::DescribeAll(ControllerResearch::AbstractResearchApi& outBlock) const
{
    describe(outBlock);
    outBlock.field_effect.emplace();
    outBlock.is_warp = true; // there are no gates
}

// ---- A step.

void MineParty::ShakeDice(int inItemId, SallyShakeDiceApi& outReply)
{
    Require(m_journey.movement == 0, "there is movement left");
    // Points that were too few for any way are added to the new throw, and used up by it.
    m_journey.movement = ThrowDie(m_player, inItemId, outReply) + std::exchange(m_journey.left, 0);
    if (const auto ways = prices(); !ways.IsEmpty()) {
        const auto cheapest = std::ranges::min_element(ways, {}, [](const auto& way) { return way.second; });
        // A throw is enough for at least one way: a 1 with 1 left over makes 2, but if the
        // cheapest way costs 3, it becomes 3.
        m_journey.movement = std::max(m_journey.movement, cheapest->second);
    }
    outReply.movement = m_journey.movement;
    DescribeWays(outReply);
}

void MineParty::Step(const Form& inForm, SallyEventForwardApi& outReply)
{
    Require(!m_sortie.encounter, "a battle waits");
    Require(m_survey.companion != 0, "nobody was asked to come along");
    m_journey.is_from_checkpoint = false;
    auto& block = outReply.tempoedo.emplace();
    if (status() == Finished)
        carryOn(outReply);
    else
        move(inForm, outReply);
    outReply.square_id = m_sortie.square_id;
    // ShakeDice refuses while there is movement, so a rest that pays for no way has to go, or the
    // party would be stuck.
    if (m_journey.movement > 0 && !prices().IsEmpty() && payable().IsEmpty())
        m_journey.left = std::exchange(m_journey.movement, 0); // dice are thrown only then
    // Returns early, because the new board is described there. The reply's square_id is already
    // written and still names the exit.
    if (squareAt(m_sortie.square_id).category == Tile::TILE_CHANGE_MAP)
        return leaveLandingStage(outReply);
    DescribeAll(block);
    // After DescribeAll, which shows an opened find as nothing.
    if (!outReply.reward.empty())
        block.square.Set(m_sortie.square_id, Square::FIND); // from the next step on, nothing is there any more
    DescribeWays(block);
}

void MineParty::move(const Form& inForm, SallyEventForwardApi& outReply)
{
    const OrderedMap<int, int> ways = payable();
    const int target = inForm.Int("direction"), from = m_sortie.square_id;
    Require(ways.Contains(target), "no road leads there");
    // Not implied by the line before: without any points payable also holds ways that cost some.
    Require(m_journey.movement >= ways.Get(target), "no movement is left");
    m_journey.movement -= ways.Get(target);
    // Worked out before the arrival can open the target, so the route runs through what was known
    // until then.
    if (status() == Playing)
        outReply.tempoedo->route = RouteTo(board(), m_journey.search, from, target);
    m_sortie.square_id = target;
    m_sortie.history.push_back(target);
    arrive(outReply);
}

void MineParty::arrive(SallyEventForwardApi& outReply)
{
    const int here = m_sortie.square_id, category = squareAt(here).category;
    // An opened square has nothing more to give, except the one that heals.
    if (Contains(m_journey.search.opened, here) && category != Tile::TILE_HP_RESTORATION)
        return;
    visit(category, outReply, *outReply.tempoedo);
    // With an enemy here the square stays closed until he is beaten, so after a defeat it isn't
    // counted as searched.
    if (!m_sortie.encounter)
        AddOnce(m_journey.search.opened, here);
}

// Beyond the keeper no road goes on, but the light does.
void MineParty::carryOn(SallyEventForwardApi& outReply)
{
    // Kept across enter, so that the journey's history goes on with the island at its end.
    const std::vector<int> history = m_sortie.history;
    enter(WaterGate, ISLAND);
    m_sortie.history = history;
    m_sortie.history.push_back(ISLAND);
    outReply.tempoedo->transfer_square_id = ISLAND;
    outReply.tempoedo->recovery_party = RestParty(m_player, m_sortie.party_no);
}

void MineParty::leaveLandingStage(SallyEventForwardApi& outReply)
{
    // Remembered before enter moves the party to the first square of the canals. The warp needs
    // both ends.
    const int exit = m_sortie.square_id;
    auto& block = *outReply.tempoedo;
    enter(Canals, 1);
    DescribeAll(block);
    DescribeWays(block);
    WriteWarp(m_sortie, exit, block);
    if (m_survey.IsNew("canals"))
        block.warp->info.push_back(FoxSays(Fox::AfterForward, "mines_canals"));
}

// ---- Battles.

void MineParty::WelcomeCompanion()
{
    if (hasGuest())
        return;
    for (const auto& [key, sword] : SettingsOf<MineSettings>(m_sortie.episode_id).temporaries) {
        // On his own square he joins for the very battle that opens it, hence the test of the
        // place as well as of the opened squares.
        const bool isThere = m_journey.stage == WaterGate || m_sortie.square_id == sword.add_square_id
            || Contains(m_journey.search.opened, sword.add_square_id);
        if (sword.sword_id == m_survey.companion && isThere)
            JoinForBattle(m_player, m_sortie, sword.sword_id, sword.exp);
    }
}

void MineParty::FinishBattle(const Sortie& inBefore, BattleBattleApi& ioReply)
{
    auto& block = ioReply.research.emplace();
    const int category = squareAt(inBefore.square_id).category;
    const bool isWon = IsWon(ioReply);
    // EventKind::IsOver, where a kind doesn't replace it, sends the party home on this flag.
    ioReply.finish->is_finish = false;
    if (isWon) {
        // First of all, since the hints, the checkpoint and the squares below are read from what
        // is opened.
        AddOnce(m_journey.search.opened, inBefore.square_id);
        const bool isKeeper = category == Tile::TILE_MINE_ALL_RESEARCHED_BOSS;
        m_journey.is_keeper_beaten |= isKeeper;
        if (category == Tile::TILE_MIDDLE_BOSS || isKeeper) {
            // The next stage is the number after this one, so the stages must be numbered in the
            // order of the way. The old checkpoint would lead back behind it.
            m_survey.stage = m_journey.stage + 1;
            m_survey.checkpoint.reset();
        }
    }
    WriteNewcomer(m_player, inBefore, block);
    if (category == Square::BOSS)
        settleUp(isWon, ioReply);
    else if (isWon)
        tellFinds(inBefore, ioReply);
    block.field_effect.emplace();
    block.square = squares();
    // Read after settleUp, which can still change the stage.
    block.respawn_progress_status = m_survey.stage;
    block.is_interrupt = isWon && isCheckpoint();
    DescribeSearch(block);
    if (block.is_discovery_mine)
        keepCheckpoint(0);
}

void MineParty::tellFinds(const Sortie& inBefore, BattleBattleApi& ioReply)
{
    auto& block = *ioReply.research;
    const int here = inBefore.square_id;
    block.is_discovery_mine = m_journey.search.HasMineAt(here);
    block.is_discovery_hint = HintsOf(board(), m_journey.search).Contains(here);
    // The cases go from the rarest down: the keeper, the last mine of the canals, another mine or
    // a hint, and a miss. The last mine therefore gets its own text instead of the usual one.
    if (m_journey.is_keeper_beaten) {
        if (m_survey.IsNew("keeper")) {
            OfferScene(m_player, KEEPER_SCENE);
            ioReply.scene.push_back({KEEPER_SCENE});
            ioReply.info.push_back(FoxSays(Fox::BattleEndedReturnMapAdvAfter, "mines_light"));
        }
    } else if (block.is_discovery_mine && m_journey.stage == Canals && m_journey.search.CountLeft() == 0) {
        if (m_survey.IsNew("all"))
            ioReply.info.push_back(FoxSays(Fox::BattleEndedReturnMap, "mines_all"));
    } else if (block.is_discovery_mine || block.is_discovery_hint) {
        if (m_survey.IsNew(block.is_discovery_mine ? "mine" : "hint"))
            ioReply.info.push_back(
                FoxSays(Fox::BattleEndedReturnMap, block.is_discovery_mine ? "mines_mine" : "mines_hint"));
    } else if (status() == Playing) {
        block.cutin_voice = LeaderSays(m_player, inBefore.party_no, VoiceCategory::TEMPOEDO_MINESWEEP_RESERCH_MISS);
    }
}

void MineParty::settleUp(bool inIsWon, BattleBattleApi& ioReply)
{
    m_survey.has_lost_to_boss = !inIsWon; // then the gate is stormed again
    settleWithBoss(inIsWon, END_SCENES, ioReply);
    // After a victory the next sortie begins in the canals, without the landing stage.
    if (inIsWon)
        m_survey.stage = Canals;
}

}
