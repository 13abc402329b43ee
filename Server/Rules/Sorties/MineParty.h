#pragma once

#include "Server/Rules/Sorties/Mines.h"
#include "Server/Rules/Sorties/SurveyEvent.h"

// The survey of a canal town whose quays are mined. Mines.h has the rules of the search; here is what a sortie makes of
// it: who comes along, what is told, and where a party may leave without losing anything.
namespace LocalServer {

// One party on its way.
struct MineJourney {
    int stage = 1;
    int movement = 0;
    int left = 0; // of the last throw, too little for any way; the next one gets it
    MineSearch search;
    bool is_keeper_beaten = false;
    bool is_from_checkpoint = false; // and has not moved yet
    int exp_rate = 100;

    RECORD(MineJourney, stage, movement, left, search, is_keeper_beaten, is_from_checkpoint, exp_rate)
};

struct MineSurvey : SurveyRecord<MineJourney> {
    int companion = 0; // whom the player has asked to come along
    bool has_lost_to_boss = false;

    RECORD_OF(MineSurvey, SurveyRecord<MineJourney>, companion, has_lost_to_boss)
};

using MineSettings = EventSettings::SettingsColumnForTempoEdo;

// Its checkpoints stay: a party that is beaten begins there too.
class MineParty final : public SurveyParty<MineSurvey> {
public:
    enum Stage { LandingStage = 1, Canals, WaterGate };

    using SurveyParty::SurveyParty;
    static auto& BlockOf(auto& outReply) { return outReply.tempoedo.emplace(); }

    void SetOut();
    void Step(const Form& inForm, SallyEventForwardApi& outReply);
    void WelcomeCompanion();
    void FinishBattle(const Sortie& inBefore, BattleBattleApi& ioReply);
    void ShakeDice(int inItemId, SallyShakeDiceApi& outReply);

    // Into the blocks of the replies: all of them, and those that tell of the search.
    void DescribeAll(ControllerResearch::AbstractResearchApi& outBlock) const;
    void DescribeWays(auto& outBlock) const;
    void DescribeSearch(auto& outBlock) const;
    void DescribeVisit(auto& outBlock) const;

private:
    using enum ControllerResearchTempoEdo::MineStatusTypeEnum;

    std::vector<int> next() const override;
    int categoryOf(int inSquareId) const override;
    bool isSeenFromAfar(const Square& inSquare) const override;
    bool isCheckpoint() const override;
    int layerOf(int inStage) const override { return m_sortie.field_id == 1 && inStage > LandingStage ? 2 : 1; }
    void enter(int inStage, int inSquareId);

    int status() const;
    OrderedMap<int, int> prices() const;
    OrderedMap<int, int> payable() const;

    void move(const Form& inForm, SallyEventForwardApi& outReply);
    void arrive(SallyEventForwardApi& outReply);
    void carryOn(SallyEventForwardApi& outReply);
    void leaveLandingStage(SallyEventForwardApi& outReply);
    void tellFinds(const Sortie& inBefore, BattleBattleApi& ioReply);
    void settleUp(bool inIsWon, BattleBattleApi& ioReply);
};

void MineParty::DescribeWays(auto& outBlock) const
{
    outBlock.square_move_cost = payable();
    outBlock.next = next();
}

void MineParty::DescribeSearch(auto& outBlock) const
{
    DescribeWays(outBlock);
    outBlock.mine_status = status();
    outBlock.remain_mine_count = status() == Playing ? m_journey.search.CountLeft() : -1;
    if (status() == Playing || status() == Tutorial)
        outBlock.hints = HintsOf(board(), m_journey.search);
}

void MineParty::DescribeVisit(auto& outBlock) const
{
    DescribeAll(outBlock);
    DescribeSearch(outBlock);
    outBlock.is_restart = m_journey.is_from_checkpoint;
}

}
