/*
 * Plays an event in which a sortie climbs through five stages on three boards. Tosa builds a
 * TideParty for a single call around the player's TideSurvey and Sortie; it changes both in place
 * and fills the replies from them. The dice give movement, a step spends one of it, and a battle
 * met on the way must be fought before the next step. After a step without a battle the boss walks
 * if he is out; after meeting an ordinary enemy he walks once that battle is won. A checkpoint
 * keeps a copy of the journey for the next party.
 */
#include "Engine/Data/Json.h"
#include "Scripts/Api/Repository/Records/SallyEventForwardApi.h"
#include "Scripts/Api/Repository/Records/SallyEventResumeApi.h"
#include "Scripts/Api/Repository/Records/SallyEventReturnApi.h"
#include "Scripts/Common/PlayerState/Swords/VoiceCategory.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/EventFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/EventMasterTable.h"
#include "Server/Battle/BattleRecord.h"
#include "Server/Core/Form.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Guests.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Sorties/Passes.h"
#include "Server/Rules/Sorties/Prowler.h"
#include "Server/Rules/Sorties/Surveys.h"
#include "Server/Rules/Stories.h"

// The survey of the tidal flats: three boards, one after another. On the last a lookout calls the boss, who walks about
// until the party catches him; only then can it go where his master is. Prowler.h has the boss's ways.
namespace LocalServer {

namespace {

using Fox = TextInfoData::FoxSituation;
using Tile = BattleData;
using Square = BoardPlan::Square;
using Settings = EventSettings::SettingsColumnForTosa;

// The order counts, for stages are compared and added to. Strand, Flats and OuterBank, 1 to 3, are
// also the numbers of their boards; Hunt and Shrine, 4 and 5, are played on the third board too.
enum Stage { Strand = 1, Flats, OuterBank, Hunt, Shrine };

constexpr int BACKGROUND = 3, POINT_ID = 109, BEST_GRADE = 1;
constexpr int SECOND_FIELD = 2, LAST_LAYER = 3;
constexpr int TRAINED_EXP_RATE = 150;
constexpr int SEA_GENERAL = 100009; // who walks the flats

constexpr int HOME_SCENE = 10901, FIRST_SCENE = 10902, HUNT_SCENE = 10903, END_SCENE = 10904;

// One party on its way.
struct TideJourney {
    int stage = Strand;
    int movement = 0;
    std::vector<int> done; // squares of the present board whose find or enemy is gone
    bool is_from_checkpoint = false;
    int exp_rate = 100;
    Maybe<Prowler> boss; // while he is out
    // Square ids begin at 1, so 0 matches none of them and means not caught.
    int caught_at = 0;   // a checkpoint since then

    RECORD(TideJourney, stage, movement, done, is_from_checkpoint, exp_rate, boss, caught_at)
};

// All a later party needs to stand where this one stood: place, visited squares, and a journey
// with its leftover movement and boss. SetOut takes it out of the survey, so it serves once.
struct TideCheckpoint {
    int layer_id = 1, square_id = 1;
    std::vector<int> history;
    TideJourney journey;

    RECORD(TideCheckpoint, layer_id, square_id, history, journey)
};

// What was reached stays from month to month.
struct TideSurvey {
    int field = 1; // the second one opens when the master has fallen in the first
    // The farthest stage of the present round, where a new party begins. The win over the master
    // sets it back to Strand.
    int stage = Strand;
    int clears = 0;
    Maybe<TideCheckpoint> checkpoint; // where a party went home without losing anything
    TideJourney journey;
    std::vector<std::string> told; // what the fox and the stories have said

    // Asks and notes at once: the first call with a text gives true and stores it, later ones give
    // false. Ask only when the thing will be said, or its one chance is spent.
    bool IsNew(const std::string& inText) { return AddOnce(told, inText); }

    RECORD(TideSurvey, field, stage, clears, checkpoint, journey, told)
};

Settings settingsOf(int inEventId)
{
    return Json::Read<Settings>(Tables::Get<EventMaster>({{&EventMaster::EventId, inEventId}}).Settings);
}

// The guest's own place among them stays free.
std::vector<int> restrictedSwords(int inEventId, int inFieldId)
{
    const Settings settings = settingsOf(inEventId);
    const std::vector<int>* const swords = settings.restrict_sword_ids.Find(inFieldId);
    return swords ? *swords : std::vector<int>();
}

// A sortie of this event, with all that belongs to it.
class TideParty {
public:
    TideParty(Player& ioPlayer, Sortie& ioSortie)
        : m_player(ioPlayer), m_sortie(ioSortie), m_survey(ioPlayer.Get<TideSurvey>()), m_journey(m_survey.journey)
    {
    }

    void SetOut();
    void Step(const Form& inForm, SallyEventForwardApi& outReply);
    void JoinByGuest();
    void FinishBattle(const Sortie& inSortie, BattleBattleApi& ioReply);

    // Into the blocks of the replies.
    void DescribeVisit(auto& outBlock);
    void Describe(ControllerResearch::AbstractResearchApi& outBlock);

private:
    const BoardPlan& board() const { return GetBoard(m_sortie.board); }
    // Ids count from 1 in the order of the list, so id 1 is at index 0. at() throws for an id the
    // board doesn't have, 0 included.
    const Square& squareAt(int inSquareId) const { return board().squares.at(size_t(inSquareId - 1)); }
    int squareOf(int inCategory) const;
    void enterBoard(int inLayerId, int inSquareId);
    void reach(int inStage);

    std::vector<int> next() const;
    int categoryOf(int inSquareId) const;
    OrderedMap<int, int> squares() const;
    Maybe<ControllerResearchTosa::RTagEnemyInfo> bossRecord() const;

    void arrive(SallyEventForwardApi& outReply);
    void leadOn(SallyEventForwardApi::RTosa& outBlock);
    std::vector<ControllerResearchTosa::RTagEnemyMove> letBossWalk();

    void win(int inCategory, BattleBattleApi& ioReply);
    void callBoss(BattleBattleApi& ioReply);
    void layTrap(BattleBattleApi& ioReply);
    void settleUp(bool inIsWon, BattleBattleApi& ioReply);

    Player& m_player;
    Sortie& m_sortie;
    TideSurvey& m_survey;
    // Lies inside m_survey, so it must be declared after it: members are set up in this order.
    TideJourney& m_journey;
};

// ---- Where a sortie begins.

void TideParty::SetOut()
{
    // exchange empties the survey's checkpoint while reading it. If this party is lost, the next
    // starts from m_survey.stage.
    if (const Maybe<TideCheckpoint> kept = std::exchange(m_survey.checkpoint, {})) {
        m_journey = kept->journey;
        m_journey.is_from_checkpoint = true;
        // Needs the journey restored above, as enterBoard reads its stage for the difficulty. The
        // history follows, so that entering the board can't undo it.
        enterBoard(kept->layer_id, kept->square_id);
        m_sortie.history = kept->history;
        return;
    }
    m_journey = {.stage = m_survey.stage};
    // Flats begins on board 2, while Hunt and Shrine would ask for 4 and 5 and are cut to 3.
    enterBoard(std::min(m_journey.stage, LAST_LAYER), 1);
    if (m_journey.stage < Hunt)
        return;
    m_sortie.square_id = squareOf(Tile::TILE_ENEMY_TRIGGER_BOSS);
    // The lookout has been beaten by then. With his square in done, categoryOf makes it a
    // checkpoint instead of a second lookout.
    m_journey.done = {m_sortie.square_id};
    if (m_journey.stage == Hunt)
        m_journey.boss = BringOut(board(), m_sortie.square_id);
}

int TideParty::squareOf(int inCategory) const
{
    const auto square = std::ranges::find(board().squares, inCategory, &Square::category);
    return square == board().squares.end() ? 1 : square->id;
}

void TideParty::enterBoard(int inLayerId, int inSquareId)
{
    EnterBoard(m_sortie, inLayerId, inSquareId);
    // The stage is read at this moment, so set it before entering: Strand in the first field gives
    // 3, Flats in the second 16.
    m_sortie.difficulty = (m_sortie.field_id == SECOND_FIELD ? 14 : 2) + m_journey.stage;
}

// A defeat doesn't lead back beyond this.
void TideParty::reach(int inStage)
{
    m_journey.stage = inStage;
    m_survey.stage = std::max(m_survey.stage, inStage);
}

// ---- What the board looks like now.

std::vector<int> TideParty::next() const
{
    // A copy, so the erasing below doesn't touch the board plan. Step hands the same list to
    // ChosenSquare, so what is shown and what may be chosen agree.
    std::vector<int> squares = squareAt(m_sortie.square_id).next;
    if (m_journey.stage < Shrine)
        std::erase_if(squares, [this](int id) { return squareAt(id).category == Square::BOSS; });
    return squares;
}

// The tests go by rank: the boss covers a trap, a trap covers the checkpoint, and that covers the
// plan. An enemy's square with a trap on it reads as TILE_TRAP while the boss is out; once he is
// caught it reads as NOTHING, since the traps go with him and the square is in done.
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
    // Finds and enemies are used up. Other squares, such as those that heal, keep their kind and
    // work at each visit.
    return category == Square::FIND || category == Square::ENEMY ? int(Square::NOTHING) : category;
}

// What was visited, and what can be seen from afar. The game shows the others as unknown.
OrderedMap<int, int> TideParty::squares() const
{
    // NOTHING has to be among them: if only finds and enemies were left out, a gap would tell that
    // something waits there.
    static constexpr int HIDDEN[] {Square::FIND, Square::ENEMY, Square::NOTHING};
    OrderedMap<int, int> squares;
    for (const Square& square : board().squares) {
        const int category = categoryOf(square.id);
        if (square.id == m_sortie.square_id || Contains(m_sortie.history, square.id) || !Contains(HIDDEN, category))
            squares.Set(square.id, category);
    }
    return squares;
}

Maybe<ControllerResearchTosa::RTagEnemyInfo> TideParty::bossRecord() const
{
    if (!m_journey.boss)
        return {};
    return ControllerResearchTosa::RTagEnemyInfo {.movement = m_journey.boss->movement};
}

// ---- The blocks of the replies.

void TideParty::Describe(ControllerResearch::AbstractResearchApi& outBlock)
{
    WriteSurveyItems(m_player, outBlock);
    outBlock.square_id = m_sortie.square_id;
    outBlock.layer_num = m_sortie.layer_id;
    outBlock.movement = m_journey.movement;
    // The game gets the extra alone: 150 is sent as 50, the usual 100 as 0.
    outBlock.exp_rate = m_journey.exp_rate - 100;
    // Comes from categoryOf, so the beaten lookout's square and the one where the boss was caught
    // count too. Settle asks this same flag.
    outBlock.is_interrupt = categoryOf(m_sortie.square_id) == Tile::TILE_INTERRUPT;
    outBlock.progress_status = m_journey.stage;
    outBlock.respawn_progress_status = m_survey.stage;
    outBlock.next = next();
    outBlock.square = squares();
}

void TideParty::DescribeVisit(auto& outBlock)
{
    Describe(outBlock);
    outBlock.tag_enemy_info = bossRecord();
    // Stays true until the first step clears it, so a visit described again before that is still a
    // restart.
    outBlock.is_restart = m_journey.is_from_checkpoint;
}

// ---- A step.

void TideParty::Step(const Form& inForm, SallyEventForwardApi& outReply)
{
    Require(!m_sortie.encounter, "a battle waits");
    Require(m_journey.movement > 0, "no movement is left");
    const int target = ChosenSquare(inForm, next());
    // Paid once ChosenSquare has accepted the target, so a refused step costs nothing.
    --m_journey.movement;
    // The square is marked on leaving, not on arrival, so that arrive and Describe still see its
    // find or enemy.
    AddOnce(m_journey.done, m_sortie.square_id);
    m_journey.is_from_checkpoint = false;
    m_sortie.square_id = target;
    m_sortie.history.push_back(target);

    // Has to exist before arrive, which writes the healed party into it.
    auto& block = outReply.tosa.emplace();
    outReply.square_id = target;
    arrive(outReply);
    // An encounter from arrive holds him back; layTrap lets him walk after the win.
    if (m_journey.boss && !m_sortie.encounter)
        block.tag_enemy_move = letBossWalk();
    if (squareAt(target).category == Tile::TILE_CHANGE_MAP)
        return leadOn(block);
    Describe(block);
}

void TideParty::arrive(SallyEventForwardApi& outReply)
{
    switch (categoryOf(m_sortie.square_id)) {
    case Square::FIND:
        outReply.reward = {MakeFind(m_player, m_sortie)};
        break;
    case Square::ENEMY:
        outReply.scout = MeetEnemy(m_player, m_sortie, false);
        break;
    case Square::BOSS:
    case Tile::TILE_ENEMY_TRIGGER_BOSS:
        outReply.scout = MeetEnemy(m_player, m_sortie, true);
        break;
    case Tile::TILE_CATEGORY_TAG_ENEMY:
        outReply.scout = MeetEnemy(m_player, m_sortie, true, SEA_GENERAL);
        break;
    case Tile::TILE_EXP_UP:
        // The journey's copy is the one Describe shows and a checkpoint keeps. The rate is set and
        // not added, so a second such square leaves it at 150.
        m_sortie.exp_rate = m_journey.exp_rate = TRAINED_EXP_RATE;
        break;
    case Tile::TILE_HP_RESTORATION:
        outReply.tosa->recovery_party = RestParty(m_player, m_sortie.party_no);
        if (m_survey.IsNew("rest"))
            outReply.info.push_back(FoxSays(Fox::SquareEventNonBattle, "tide_rest"));
        break;
    default:
        break;
    }
}

void TideParty::leadOn(SallyEventForwardApi::RTosa& outBlock)
{
    // Kept now, because enterBoard replaces the square and WriteWarp needs the old one.
    const int wayOut = m_sortie.square_id;
    reach(m_journey.stage + 1);
    // These ids belong to the old board; left in, they would mark squares of the new one as done.
    m_journey.done.clear();
    enterBoard(m_journey.stage, 1);
    Describe(outBlock);
    WriteWarp(m_sortie, wayOut, outBlock);
}

std::vector<ControllerResearchTosa::RTagEnemyMove> TideParty::letBossWalk()
{
    Prowler& boss = *m_journey.boss;
    // Moves him to 0, which is no square, so that squares() tells what lies under him. He goes
    // back before Prowl, which needs his real place. The caller makes sure that he is out.
    const int from = std::exchange(boss.square_id, 0);
    const OrderedMap<int, int> without = squares();
    boss.square_id = from;
    return Prowl(board(), boss, m_sortie.square_id, without, m_player.Luck());
}

// ---- Battles. Every reply replaces what the game knows, so each is whole.

// He waits on his square. A party that begins beyond it finds him in its first battle.
void TideParty::JoinByGuest()
{
    const Settings::TemporaryParam guest = settingsOf(m_sortie.episode_id).temporary;
    // On the first board his own square is asked for; on the later ones any square will do.
    const bool isThere = m_sortie.layer_id > 1 || m_sortie.square_id == guest.add_square_id;
    const bool hasCome = std::ranges::any_of(MembersOf(m_player, m_sortie.party_no), &Sword::is_guest);
    if (m_sortie.field_id != SECOND_FIELD && isThere && !hasCome)
        JoinForBattle(m_player, m_sortie, guest.sword_id, guest.exp);
}

void TideParty::FinishBattle(const Sortie& inSortie, BattleBattleApi& ioReply)
{
    auto& block = ioReply.research.emplace();
    WriteNewcomer(m_player, inSortie, block);
    const bool isWon = ioReply.result->rank != BattleData::Rank::Lose;
    // Read before win changes it: a beaten enemy's square turns to NOTHING, that of the caught
    // boss to TILE_INTERRUPT.
    const int category = categoryOf(m_sortie.square_id);
    ioReply.finish->is_finish = category == Square::BOSS; // also when it is lost: then his master waits for another try
    if (category == Square::BOSS)
        settleUp(isWon, ioReply);
    else if (isWon)
        win(category, ioReply);
    block.square = squares();
    block.next = next();
    block.respawn_progress_status = m_survey.stage;
    block.is_interrupt = isWon && categoryOf(m_sortie.square_id) == Tile::TILE_INTERRUPT;
    block.tag_enemy_info = bossRecord();
}

void TideParty::win(int inCategory, BattleBattleApi& ioReply)
{
    AddOnce(m_journey.done, m_sortie.square_id);
    if (inCategory == Tile::TILE_ENEMY_TRIGGER_BOSS)
        return callBoss(ioReply);
    if (inCategory == Tile::TILE_CATEGORY_TAG_ENEMY) {
        // His traps lie in the same record and vanish with him.
        m_journey.boss.reset();
        m_journey.caught_at = m_sortie.square_id;
        // From Shrine on, next() no longer leaves out the master's square.
        reach(Shrine);
        ioReply.info.push_back(FoxSays(Fox::TagEnemyBattleWin, "tide_caught"));
    } else if (m_journey.boss) {
        layTrap(ioReply);
    }
}

void TideParty::callBoss(BattleBattleApi& ioReply)
{
    reach(Hunt);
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
    // Laid before letBossWalk below, so it already counts in this walk.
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
    auto& block = *ioReply.research;
    auto& settleUp = block.settle_up.emplace();
    settleUp.grade = BEST_GRADE;
    auto& direction = settleUp.boss_direction.emplace();
    if (!inIsWon) {
        direction.cutin_voice = LeaderSays(m_player, m_sortie.party_no, VoiceCategory::RESEARCH_BOSSBATTLE_LOSE);
        // A defeat leaves clears, field and stage alone. The survey stays at Shrine, so the next
        // party begins on the lookout's square with the way to the master open.
        return;
    }
    ++m_survey.clears;
    // Covers what lies between the old count and the new: the third win asks for 2 to 3.
    settleUp.reward = GrantPointRewards(m_player, POINT_ID, m_survey.clears - 1, m_survey.clears);
    if (m_survey.clears == 1) { // the guest has come to stay
        const Settings settings = settingsOf(m_sortie.episode_id);
        Grant(m_player, {ItemType::SWORD, settings.add_sword_id, 1});
        block.view_sword_id = settings.view_sword_id;
        OfferScene(m_player, END_SCENE);
        direction.scene.push_back({END_SCENE});
    }
    m_survey.field = SECOND_FIELD;
    m_survey.stage = Strand;
}

// ---- The event.

class Tosa final : public EventKind {
public:
    Tosa() : EventKind(EventConst::TOSA_TYPE) { }

    Opening OpeningAtHome() const override { return {"home_tide_1", HOME_SCENE, "home_tide_2"}; }

    SallyApi::REvent Tab(Player& ioPlayer, int inEventId) const override
    {
        const TideSurvey& survey = ioPlayer.Get<TideSurvey>();
        SallyApi::REvent tab {.now_field = survey.field, .cost = PassRecord(ioPlayer)};
        tab.field.Set(survey.field, {survey.field, false, 1});
        tab.research.emplace().progress_status = survey.checkpoint ? survey.checkpoint->journey.stage : survey.stage;
        tab.point.Set(POINT_ID, survey.clears);
        tab.restrict_sword = restrictedSwords(inEventId, survey.field);
        const RInfoForGuide welcome {.situation = 1, .file_name = {"tide_tab_1", "tide_tab_2"}, .guide_flg = 1};
        if (!HasSeenEventInfo(ioPlayer, inEventId, welcome))
            tab.info.push_back(welcome);
        return tab;
    }

    void Prepare(Player& ioPlayer, const Form&, Sortie& ioSortie, SallyEventSallyApi& outReply) const override
    {
        TideSurvey& survey = ioPlayer.Get<TideSurvey>();
        // SetOut uses up the checkpoint, so all refusals have to come before it.
        Require(!ioPlayer.Get<RestingSortie>().sortie, "a party is still out there");
        Require(ioSortie.field_id == survey.field, "that field isn't open");
        RequireReady(ioPlayer, ioSortie.party_no);
        requireRoomForGuest(ioPlayer, ioSortie);
        const auto& field = Tables::Get<EventFieldMaster>(
            {{&EventFieldMaster::EventId, ioSortie.episode_id}, {&EventFieldMaster::EventFieldId, ioSortie.field_id}});
        ioSortie.image_id = BACKGROUND;
        ioSortie.fatigue = field.Fatigue;
        TideParty party(ioPlayer, ioSortie);
        party.SetOut();
        auto& block = outReply.tosa.emplace();
        party.DescribeVisit(block);
        block.cutin_voice =
            LeaderSays(ioPlayer, ioSortie.party_no, VoiceCategory::RESEARCH_SALLY1 + survey.journey.stage - 1);
        // IsNew stands last because asking already counts as telling; put first, a party at a
        // later stage would use it up unheard.
        if (survey.field != SECOND_FIELD && survey.journey.stage == Strand && survey.IsNew("first")) {
            outReply.info.push_back(FoxSays(Fox::Sally, "tide_first"));
            OfferScene(ioPlayer, FIRST_SCENE);
            outReply.scene.push_back({FIRST_SCENE});
        }
    }

    void Forward(Player& ioPlayer, const Form& inForm, SallyEventForwardApi& outReply) const override
    {
        TideParty(ioPlayer, ioPlayer.Get<Sortie>()).Step(inForm, outReply);
    }

    void ShakeDice(Player& ioPlayer, int inItemId, SallyShakeDiceApi& outReply) const override
    {
        int& movement = ioPlayer.Get<TideSurvey>().journey.movement;
        Require(movement == 0, "there is movement left");
        movement = ThrowDie(ioPlayer, inItemId, outReply);
    }

    BattleRecord Battle(Player& ioPlayer, const Encounter& inEncounter, int inFormationId) const override
    {
        TideParty(ioPlayer, ioPlayer.Get<Sortie>()).JoinByGuest();
        return EventKind::Battle(ioPlayer, inEncounter, inFormationId);
    }

    void AfterBattle(Player& ioPlayer, const Sortie& inSortie, BattleBattleApi& ioReply) const override
    {
        TideParty(ioPlayer, ioPlayer.Get<Sortie>()).FinishBattle(inSortie, ioReply);
    }

    // Wounds are healed on the way, or lead home from the map.
    bool IsOver(Player&, const Sortie&, const BattleBattleApi& inReply) const override
    {
        // FinishBattle sets is_finish for the master's square, so AfterBattle must have run before
        // this is asked.
        return inReply.result->rank == BattleData::Rank::Lose || inReply.finish->is_finish;
    }

    void Resume(Player& ioPlayer, const Sortie&, SallyEventResumeApi& ioReply) const override
    {
        TideParty(ioPlayer, ioPlayer.Get<Sortie>()).DescribeVisit(ioReply.tosa.emplace());
    }

    bool KnowsBreaks() const override { return true; }

    void GoOn(Player& ioPlayer, const Sortie&, SallyEventSallyApi& outReply) const override
    {
        TideParty(ioPlayer, ioPlayer.Get<Sortie>()).DescribeVisit(outReply.tosa.emplace());
    }

    void Settle(Player& ioPlayer, const Sortie& inSortie, SallyEventReturnApi& outReply) const override
    {
        outReply.tosa.emplace().cutin_voice = LeaderSays(ioPlayer, inSortie.party_no, VoiceCategory::RESEARCH_RETURN1);
    }

    void Settle(Player& ioPlayer, const Sortie& inSortie, SallyEventInterruptApi& outReply) const override
    {
        TideSurvey& survey = ioPlayer.Get<TideSurvey>();
        ControllerResearch::AbstractResearchApi now;
        // Fills a block that isn't sent, just to judge the checkpoint by the same rule the game
        // was shown.
        TideParty(ioPlayer, ioPlayer.Get<Sortie>()).Describe(now);
        Require(now.is_interrupt, "this is no checkpoint");
        // A copy of the journey, so leftover movement, the boss and his traps wait there too.
        survey.checkpoint = TideCheckpoint {inSortie.layer_id, inSortie.square_id, inSortie.history, survey.journey};
        outReply.tosa.emplace().cutin_voice = LeaderSays(ioPlayer, inSortie.party_no, VoiceCategory::RESEARCH_RETURN2);
    }

private:
    static void requireRoomForGuest(Player& ioPlayer, const Sortie& inSortie)
    {
        const std::vector<Sword*> members = MembersOf(ioPlayer, inSortie.party_no);
        const std::vector<int> restricted = restrictedSwords(inSortie.episode_id, inSortie.field_id);
        // In the second field no guest joins, so the size is not tested there.
        Require(inSortie.field_id == SECOND_FIELD || members.size() == Party::SIZE - 1, "five swords may go there");
        Require(std::ranges::none_of(members, [&](const Sword* one) { return Contains(restricted, one->sword_id); }),
                "one of them may not go there");
    }
};

const Tosa TOSA;

}

}
