/*
 * Turns the replies of this survey into the state that its map, panel and result read. Each reply
 * handler lets the base class take the reply and goes on only if there is a block for this event.
 * From there the order matters: the squares go to m_squareDataDic, setStages looks up the boss and
 * the lanterns among them, and setNextArray filters the next squares by the stage that was just
 * set. A battle also keeps the squares as they were before it.
 */
#include "Scripts/Events/Kumamoto/KumamotoData.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"

namespace Morvek {

std::string KumamotoData::OrientationLink() const { return std::string(LinkParams::Events::Kumamoto); }

void KumamotoData::setSettingsData()
{
    const auto settings = EventMasterTable::GetSettings<EventMasterTable::SettingsColumnForKumamoto>();
    setEventSettingsParameter(settings);
    m_activeSquareDic = {settings.active_squares.begin(), settings.active_squares.end()};
    m_lanternAreaDic = settings.lantern_area;
    FirstBgmId = settings.first_bgm_id;
    MapChangeBgmId = settings.map_change_bgm_id;
    setMusic(settings);
}

// ---- Replies.

void KumamotoData::SetEventStartParameter(const SallyEventSallyApi& inReply)
{
    // The base goes first: setBoard copies SquareDic, which nothing in this class fills.
    ResearchData::SetEventStartParameter(inReply);
    if (!inReply.kumamoto)
        return;
    const SallyEventSallyApi::RKumamoto& block = *inReply.kumamoto;
    setStartBlock(block);
    RestartVoice = restartVoiceOf(block.cutin_voice);
    setBoard(block);
}

void KumamotoData::SetEventReturnParameter(const SallyEventResumeApi& inReply)
{
    ResearchData::SetEventReturnParameter(inReply);
    if (!inReply.kumamoto)
        return;
    setCommonStartParameter(*inReply.kumamoto);
    setBoard(*inReply.kumamoto);
}

void KumamotoData::SetEventAdvancingParameter(const SallyEventForwardApi& inReply)
{
    ResearchData::SetEventAdvancingParameter(inReply);
    if (!inReply.kumamoto)
        return;
    const SallyEventForwardApi::RKumamoto& block = *inReply.kumamoto;
    setAdvancingBlock(block);
    TransferSquareId = block.transfer_square_id;
    // A warp brings the squares of the new board with it. They must be chosen before setStages,
    // which searches m_squareDataDic for the boss and the lanterns.
    m_squareDataDic = block.warp ? block.warp->square : SquareDic;
    setStages(block);
    setNextArray(block.next);
    // Filled only by a warp onto the dark road. IsPlayingDarkRoad reads the LanternStatus that
    // setStages has just stored, so this can't move above that call.
    MapChangeSquareDic = block.warp && IsPlayingDarkRoad() ? block.warp->square : OrderedMap<int, int>();
    if (!block.warp)
        return;
    // After a warp the old roads have to go, even if no new ones came with it. setBoard, by
    // contrast, keeps its list when there is no map_info.
    MapSquarePathList = block.map_info ? roadsOf(block.map_info->map) : std::vector<Road>();
    SquareHistoryList.clear();
}

void KumamotoData::SetEventBattleParameter(const BattleBattleApi& inReply)
{
    // Copied before the base takes the reply, so that GetFoughtCategoryId can still tell what
    // stood on the square when the battle began.
    m_foughtSquareDic = SquareDic;
    ResearchData::SetEventBattleParameter(inReply);
    if (!inReply.research || !inReply.kumamoto)
        return;
    m_squareDataDic = SquareDic;
    setStages(*inReply.kumamoto);
    setNextArray(inReply.research->next);
    if (inReply.research->cutin_voice)
        BattleEndCutinVoice.emplace(*inReply.research->cutin_voice);
}

void KumamotoData::SetEventUpdateDiceParameter(const SallyShakeDiceApi& inReply)
{
    ResearchData::SetEventUpdateDiceParameter(inReply);
    setNextArray(inReply.next);
}

// ---- The steps.

void KumamotoData::setBoard(const auto& inBlock)
{
    m_squareDataDic = SquareDic;
    if (inBlock.map_info)
        MapSquarePathList = roadsOf(inBlock.map_info->map);
    SquareHistoryList = roadsOf(inBlock.square_history);
    setStages(inBlock);
    setNextArray(inBlock.next);
    // Cleared last, because setStages compares with the status held before: a resume at stage 2
    // with the initial 0 would count as a newly opened stage.
    IsActiveSquareStatusUpdate = false;
}

void KumamotoData::setStages(const auto& inBlock)
{
    // The comparison needs the old status, so it comes before the assignment.
    IsActiveSquareStatusUpdate = inBlock.active_square_status != ActiveSquareStatus;
    ActiveSquareStatus = inBlock.active_square_status;
    KeyPossessionNum = inBlock.key_possession_num;
    // Asks for the key count and the stage stored just above. At stage 1 the id stays 0, and
    // IsShowKeyCollectBoss is false.
    KeyCollectBossSquareId = IsActiveKeyPossessionNumUI() ? firstSquareOf(BattleData::TILE_ENEMY_TRIGGER_BOSS) : 0;
    LanternStatus = inBlock.lantern_status;
    if (!m_squareDataDic.IsEmpty()) // a reply without squares changes none
        LanternSquareIds = squaresOf(BattleData::TILE_LANTERN);
    IsSoonLanternStatusDown = inBlock.is_soon_lantern_status_down;
    IsDarkRoadMiddleBossDefeat = inBlock.is_medi_boss_defeat;
}

// Only to squares that are open, and to each once. Without stages the survey's own stay.
void KumamotoData::setNextArray(const std::vector<int>& inSquareIds)
{
    if (!HasActiveSquareStatus())
        return;
    const std::vector<int> open = GetActiveSquareIds();
    NextArray.clear();
    // With 1, 2 and 3 open, a reply of 3, 5, 3 leaves just 3.
    for (const int squareId : inSquareIds) {
        if (Contains(open, squareId))
            AddOnce(NextArray, squareId);
    }
}

// Makes one pair for each target: 4 with the targets 5 and 7 becomes (4, 5) and (4, 7).
std::vector<KumamotoData::Road> KumamotoData::roadsOf(const Roads& inRoads)
{
    std::vector<Road> roads;
    for (const auto& [from, targets] : inRoads) {
        for (const int to : targets)
            roads.emplace_back(from, to);
    }
    return roads;
}

void KumamotoData::ResetIdlePlayAfter()
{
    RestartVoice.reset();
    BattleEndCutinVoice.reset();
}

// ---- Questions.

std::vector<int> KumamotoData::squaresOf(int inCategory) const
{
    std::vector<int> squareIds;
    for (const auto& [squareId, category] : m_squareDataDic) {
        if (category == inCategory)
            squareIds.push_back(squareId);
    }
    return squareIds;
}

// 0 means that there is no such square; of several, the first in the order of the dictionary is
// taken.
int KumamotoData::firstSquareOf(int inCategory) const
{
    const std::vector<int> squareIds = squaresOf(inCategory);
    return squareIds.empty() ? 0 : squareIds.front();
}

std::vector<int> KumamotoData::GetActiveSquareIds() const
{
    std::vector<int> squareIds;
    for (const auto& [stage, added] : m_activeSquareDic) {
        // Stages add up: at status 2 the squares of stages 1 and 2 are listed. At status 0 the
        // list is empty although all squares are open, so ask HasActiveSquareStatus first, as
        // setNextArray does.
        if (stage >= 1 && stage <= ActiveSquareStatus)
            squareIds.insert(squareIds.end(), added.begin(), added.end());
    }
    return squareIds;
}

std::vector<int> KumamotoData::GetKeySquareId() const { return squaresOf(BattleData::TILE_YAGURA_BOSS); }
int KumamotoData::GetDarkGoalSquareId() const { return firstSquareOf(BattleData::TILE_DARK_GOAL); }

// Status 2 means one lantern, so the area is looked up under 1; a setting of 35 would give 0.35.
float KumamotoData::GetLanternArea() const { return float(m_lanternAreaDic.GetOr(LanternStatus - 1)) * 0.01f; }

bool KumamotoData::IsJustFinishedWarpBoss(int inSquareId, int inBoardCategory) const
{
    // The two views of the square differ at this moment: the board's category still names an
    // enemy, while the survey's data already has a change of map there.
    const bool isBoss =
        inBoardCategory == BattleData::TILE_ENEMY || inBoardCategory == BattleData::TILE_ENEMY_TRIGGER_BOSS;
    return isBoss && !MapSquarePathList.empty() && GetCurrentCategoryId(inSquareId) == BattleData::TILE_CHANGE_MAP;
}

int KumamotoData::GetFoughtCategoryId(int inSquareId) const
{
    // A square that is not in the copy, or any square before the first battle, counts as
    // unreached.
    return m_foughtSquareDic.GetOr(inSquareId, BattleData::TILE_UNREACHED);
}

}
