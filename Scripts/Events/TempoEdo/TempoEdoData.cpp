/*
 * Keeps the state of the mine search as the replies bring it: hints, move costs, remaining mines
 * and the status of the search. The start, resume and battle replies pass through setSearch, while
 * a step or a new roll of the dice renews only the costs of these. The costs are matched with
 * NextArray, so that has to be current first. The map and the result screen then ask questions
 * here instead of reading the replies.
 */
#include "Scripts/Events/TempoEdo/TempoEdoData.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"

namespace Morvek {

namespace {

constexpr int USUAL_COST = 1;

}

std::string TempoEdoData::OrientationLink() const { return std::string(LinkParams::Events::TempoEdo); }

void TempoEdoData::setSettingsData()
{
    const auto settings = EventMasterTable::GetSettings<EventMasterTable::SettingsColumnForTempoEdo>();
    setEventSettingsParameter(settings);
    // Cleared first, so that reading the settings again doesn't list the swords twice.
    TemporarySwordIdList.clear();
    for (const auto& [key, sword] : settings.temporaries)
        TemporarySwordIdList.push_back(sword.sword_id);
    setMusic(settings);
}

// ---- Replies.

void TempoEdoData::SetEventStartParameter(const SallyEventSallyApi& inReply)
{
    ResearchData::SetEventStartParameter(inReply);
    // A reply without the event's block leaves the search data to what the base has done. The
    // other replies with such a block are treated alike.
    if (!inReply.tempoedo)
        return;
    const SallyEventSallyApi::RTempoEdo& block = *inReply.tempoedo;
    setStartBlock(block);
    setWarpData(block.warp);
    RestartVoice = restartVoiceOf(block.cutin_voice);
    setSearch(block);
}

void TempoEdoData::SetEventAdvancingParameter(const SallyEventForwardApi& inReply)
{
    ResearchData::SetEventAdvancingParameter(inReply);
    if (!inReply.tempoedo)
        return;
    const SallyEventForwardApi::RTempoEdo& block = *inReply.tempoedo;
    setAdvancingBlock(block);
    PieceMoveRouteList = block.route;
    setMoveCosts(block.square_move_cost);
    TransferSquareId = block.transfer_square_id;
}

void TempoEdoData::SetEventReturnParameter(const SallyEventResumeApi& inReply)
{
    ResearchData::SetEventReturnParameter(inReply);
    if (!inReply.tempoedo)
        return;
    const SallyEventResumeApi::RTempoEdo& block = *inReply.tempoedo;
    setCommonStartParameter(block);
    setWarpData(block.warp);
    // An empty list in the reply doesn't wipe out scenes that are still waiting.
    if (!block.scene.empty())
        ResumeSceneList = block.scene;
    setSearch(block);
}

void TempoEdoData::SetEventBattleParameter(const BattleBattleApi& inReply)
{
    ResearchData::SetEventBattleParameter(inReply);
    if (!inReply.research)
        return;
    const BattleBattleApi::RResearch& block = *inReply.research;
    // Must come before setSearch, whose setMoveCosts walks NextArray; otherwise the costs would be
    // matched with the squares of the earlier step.
    NextArray = block.next;
    if (block.cutin_voice)
        BattleEndCutinVoice.emplace(*block.cutin_voice);
    setSearch(block);
    IsDiscoveryHint = block.is_discovery_hint;
    IsDiscoveryMine = block.is_discovery_mine;
}

void TempoEdoData::SetEventLeaveBattleParameter(const SallyEventReturnApi& inReply)
{
    setReturnBlock(inReply.tempoedo);
}

void TempoEdoData::SetEventInterruptParameter(const SallyEventInterruptApi& inReply)
{
    setReturnBlock(inReply.tempoedo);
}

void TempoEdoData::SetEventUpdateDiceParameter(const SallyShakeDiceApi& inReply)
{
    ResearchData::SetEventUpdateDiceParameter(inReply);
    // Here too the squares are renewed before their costs.
    NextArray = inReply.next;
    setMoveCosts(inReply.square_move_cost);
}

// ---- The steps.

void TempoEdoData::setSearch(const auto& inBlock)
{
    // Takes any block that has these four fields, which is how replies of different types share
    // it.
    setMoveCosts(inBlock.square_move_cost);
    setHints(inBlock.hints);
    RemainMineCount = inBlock.remain_mine_count;
    m_mineStatus = inBlock.mine_status;
}

// Those of the next squares, which must be known by now.
void TempoEdoData::setMoveCosts(const OrderedMap<int, int>& inCosts)
{
    PieceMoveCostList.clear();
    // Without costs the list stays empty, and GetMoveCost then answers 1 for every square.
    if (inCosts.IsEmpty())
        return;
    for (const int squareId : NextArray)
        PieceMoveCostList.push_back({squareId, inCosts.GetOr(squareId, USUAL_COST)});
}

void TempoEdoData::setHints(const OrderedMap<int, std::vector<int>>& inHints)
{
    // The reply's hints replace the old ones entirely, which makes pointers from FindHint invalid.
    MineHintInfoClassList.clear();
    for (const auto& [squareId, hint] : inHints)
        MineHintInfoClassList.push_back({squareId, hint});
}

void TempoEdoData::resetDataAtAdvancing()
{
    ResearchData::resetDataAtAdvancing();
    // A find belongs to the battle that brought it and must not be told after the next one.
    IsDiscoveryHint = IsDiscoveryMine = false;
}

void TempoEdoData::ResetMineSweepData()
{
    MineHintInfoClass.reset();
    MineHintInfoClassList.clear();
    // Not 0, which stands for a search with all mines found.
    RemainMineCount = -1;
    m_mineStatus = None;
    InitializePieceMoveRouteList();
}

void TempoEdoData::ResetIdlePlayAfter()
{
    // For the time after these were played, so that they aren't played a second time.
    BattleEndCutinVoice.reset();
    RestartVoice.reset();
    ResumeSceneList.clear();
}

// ---- Questions.

bool TempoEdoData::IsMineSweepTutorialMineHintInfo() const
{
    return m_mineStatus == Tutorial && (IsDiscoveryHint || IsDiscoveryMine);
}

// The last mine's own square is a checkpoint by then.
bool TempoEdoData::IsJustFinishedMineSweep(int inSquareId) const
{
    static constexpr int SEARCHED[] {BattleData::TILE_RESEARCHED, BattleData::TILE_MINE_ALL_RESEARCHED_BOSS,
                                     BattleData::TILE_INTERRUPT};
    // All three must hold: the search is on, no mine is left, and this square is one that has been
    // searched. The status keeps the tutorial and a finished search out.
    return m_mineStatus == Playing && RemainMineCount == 0 && Contains(SEARCHED, GetCurrentCategoryId(inSquareId));
}

bool TempoEdoData::IsJustFinishedMineSweepBoss(int inSquareId) const
{
    // The status alone isn't enough: it has to be the square that has become a shortcut.
    return m_mineStatus == Finished && GetCurrentCategoryId(inSquareId) == BattleData::TILE_SHORTCUT;
}

int TempoEdoData::GetMoveCost(int inSquareId) const
{
    const auto cost = Find(PieceMoveCostList, inSquareId, &PieceMoveCost::SquareId);
    // An unknown square costs 1, so a cost of 0 always comes from a reply.
    return cost ? cost->Cost : USUAL_COST;
}

const TempoEdoData::MineHintInfo* TempoEdoData::FindHint(int inSquareId) const
{
    // Null if the square has no hint. The pointer leads into the list and lasts only until that is
    // refilled or cleared.
    return Find(MineHintInfoClassList, inSquareId, &MineHintInfo::SquareId);
}

void TempoEdoData::SetMineHintInfo(int inSquareId)
{
    // Cleared first, so no hint of an earlier square remains when nothing was found here. The hint
    // is copied and outlives a change of the list.
    MineHintInfoClass.reset();
    if (const MineHintInfo* const hint = IsDiscoveryHint ? FindHint(inSquareId) : nullptr)
        MineHintInfoClass = *hint;
}

}
