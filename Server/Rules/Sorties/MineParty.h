#pragma once

#include "Scripts/Api/Repository/Records/BattleBattleApi.h"
#include "Scripts/MasterData/EventSettings.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/Mines.h"
#include "Server/Rules/Sorties/Sorties.h"

namespace Morvek {
struct SallyEventForwardApi;
struct SallyShakeDiceApi;
}

// The survey of a canal town whose quays are mined. Mines.h has the rules of the search; here is what a sortie makes of
// it: who comes along, what is told, and where a party may leave without losing anything.
namespace LocalServer {

// One party on its way.
struct MineJourney {
    int stage = 1;
    int movement = 0;
    MineSearch search;
    bool is_keeper_beaten = false;
    bool is_from_checkpoint = false; // and has not moved yet
    bool has_guest = false;
    int exp_rate = 100;

    RECORD(MineJourney, stage, movement, search, is_keeper_beaten, is_from_checkpoint, has_guest, exp_rate)
};

struct MineCheckpoint {
    int layer_id = 1, square_id = 1;
    std::vector<int> history;
    MineJourney journey;

    RECORD(MineCheckpoint, layer_id, square_id, history, journey)
};

// What was reached stays from month to month.
struct MineSurvey {
    static constexpr int POINT_ID = 110;

    int field = 1; // the second one opens when the last boss of the first has fallen
    int stage = 1;
    int clears = 0;
    int companion = 0;                // whom the player has asked to come along
    Maybe<MineCheckpoint> checkpoint; // of this stage; a party that is beaten begins there too
    MineJourney journey;
    std::vector<std::string> told; // what the fox and the stories have said
    bool has_lost_to_boss = false;

    bool IsNew(const std::string& inText) { return AddOnce(told, inText); }

    RECORD(MineSurvey, field, stage, clears, companion, checkpoint, journey, told, has_lost_to_boss)
};

EventSettings::SettingsColumnForTempoEdo MineSettings(int inEventId);

// A sortie of this event, with all that belongs to it.
class MineParty {
public:
    enum Stage { LandingStage = 1, Canals, WaterGate };

    MineParty(Player& ioPlayer, Sortie& ioSortie)
        : m_player(ioPlayer), m_sortie(ioSortie), m_survey(ioPlayer.Get<MineSurvey>()), m_journey(m_survey.journey)
    {
    }

    void SetOut();
    void Step(const Form& inForm, SallyEventForwardApi& outReply);
    void WelcomeCompanion();
    void FinishBattle(const Sortie& inBefore, BattleBattleApi& ioReply);
    void ShakeDice(int inItemId, SallyShakeDiceApi& outReply);
    void LeaveAtCheckpoint();

    // Into the blocks of the replies: all of them, and those that tell of the search.
    void Describe(ControllerResearch::AbstractResearchApi& outBlock) const;
    void DescribeWays(auto& outBlock) const;
    void DescribeSearch(auto& outBlock) const;
    void DescribeVisit(auto& outBlock) const;

private:
    enum SearchStatus { NoSearch, Searching, KeeperBeaten, Lesson }; // as the game numbers them

    const BoardPlan& board() const { return GetBoard(m_sortie.board); }
    const BoardPlan::Square& squareAt(int inSquareId) const { return board().squares.at(size_t(inSquareId - 1)); }
    int layerOf(int inStage) const { return m_sortie.field_id == 1 && inStage > LandingStage ? 2 : 1; }
    void enter(int inStage, int inSquareId);
    void keepCheckpoint(int inMovement);

    int status() const;
    int categoryOf(int inSquareId) const;
    bool isCheckpoint() const;
    OrderedMap<int, int> squares() const;
    OrderedMap<int, int> prices() const;
    OrderedMap<int, int> payable() const;

    void move(const Form& inForm, SallyEventForwardApi& outReply);
    void arrive(SallyEventForwardApi& outReply);
    void carryOn(SallyEventForwardApi& outReply);
    void leaveLandingStage(SallyEventForwardApi& outReply);
    void tellFinds(const Sortie& inBefore, BattleBattleApi& ioReply);
    void settleUp(bool inIsWon, BattleBattleApi& ioReply);

    Player& m_player;
    Sortie& m_sortie;
    MineSurvey& m_survey;
    MineJourney& m_journey;
};

void MineParty::DescribeWays(auto& outBlock) const
{
    outBlock.square_move_cost = payable();
    outBlock.next.clear();
    for (const auto& [squareId, price] : outBlock.square_move_cost)
        outBlock.next.push_back(squareId);
}

void MineParty::DescribeSearch(auto& outBlock) const
{
    DescribeWays(outBlock);
    outBlock.mine_status = status();
    outBlock.remain_mine_count = status() == Searching ? m_journey.search.CountLeft() : -1;
    if (status() == Searching || status() == Lesson)
        outBlock.hints = HintsOf(board(), m_journey.search);
}

void MineParty::DescribeVisit(auto& outBlock) const
{
    Describe(outBlock);
    DescribeSearch(outBlock);
    outBlock.is_restart = m_journey.is_from_checkpoint;
}

}
