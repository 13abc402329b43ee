/*
 * Turns the server's replies into the state that the map and the result screen read. For start,
 * advance, resume and battle, the base takes the reply first, and then the survey's own block is
 * copied if there is one. HasTagEnemy is worked out from SquareDic, so it is refreshed last, after
 * the squares have been updated.
 */
#include "Scripts/Events/Tosa/TosaData.h"

#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"

namespace Morvek {

std::string TosaData::OrientationLink() const { return std::string(LinkParams::Events::Tosa); }

void TosaData::setSettingsData()
{
    const auto settings = EventMasterTable::GetSettings<EventMasterTable::SettingsColumnForTosa>();
    setEventSettingsParameter(settings);
    // QuestMapTosaNew plays this music while HasTagEnemy is true.
    TagBgmId = settings.tag_bgm_id;
}

// ---- Replies.

// His square counts from the first step or battle on.
void TosaData::SetEventStartParameter(const SallyEventSallyApi& inReply)
{
    ResearchData::SetEventStartParameter(inReply);
    if (!inReply.tosa)
        return;
    const SallyEventSallyApi::RTosa& block = *inReply.tosa;
    setStartBlock(block);
    setWarpData(block.warp);
    IsTrapEnable = block.is_trap_enable;
    RestartVoice = restartVoiceOf(block.cutin_voice);
    NewTagEnemyInfoClass = block.tag_enemy_info;
}

void TosaData::SetEventAdvancingParameter(const SallyEventForwardApi& inReply)
{
    ResearchData::SetEventAdvancingParameter(inReply);
    if (!inReply.tosa)
        return;
    const SallyEventForwardApi::RTosa& block = *inReply.tosa;
    setAdvancingBlock(block);
    IsTrapEnable = block.is_trap_enable;
    NewTagEnemyMoveList = block.tag_enemy_move;
    updateHasTagEnemy();
}

// Leaves the move list and the trap flag untouched, as the resume block is read only for the
// common data, the warp and the boss's information.
void TosaData::SetEventReturnParameter(const SallyEventResumeApi& inReply)
{
    ResearchData::SetEventReturnParameter(inReply);
    if (!inReply.tosa)
        return;
    const SallyEventResumeApi::RTosa& block = *inReply.tosa;
    setCommonStartParameter(block);
    setWarpData(block.warp);
    NewTagEnemyInfoClass = block.tag_enemy_info;
    updateHasTagEnemy();
}

void TosaData::SetEventBattleParameter(const BattleBattleApi& inReply)
{
    ResearchData::SetEventBattleParameter(inReply);
    if (!inReply.research)
        return;
    const BattleBattleApi::RResearch& block = *inReply.research;
    if (IsInterrupt)
        ProgressStatus = RespawnProgressStatus; // a checkpoint that this victory has opened begins the next stage
    NextArray = block.next;
    // Replaced even by an empty list, so a walk that has been shown isn't played again after a
    // battle.
    NewTagEnemyMoveList = block.tag_enemy_move;
    IsTrapEnable = block.is_trap_enable;
    NewTagEnemyInfoClass = block.tag_enemy_info;
    ViewSwordId = block.view_sword_id;
    IsInGiftBox = block.is_reserve;
    // A reply without a voice leaves the earlier one in place; resetDataAtAdvancing clears it.
    if (block.cutin_voice)
        TrapVoice.emplace(*block.cutin_voice);
    updateHasTagEnemy();
}

void TosaData::SetEventLeaveBattleParameter(const SallyEventReturnApi& inReply) { setReturnBlock(inReply.tosa); }

void TosaData::SetEventInterruptParameter(const SallyEventInterruptApi& inReply) { setReturnBlock(inReply.tosa); }

// ---- The steps.

void TosaData::resetDataAtAdvancing()
{
    ResearchData::resetDataAtAdvancing();
    // The trap and both voices belong to the step before. The move list isn't cleared here,
    // because the advance reply's block overwrites it.
    IsTrapEnable = false;
    TrapVoice.reset();
    RestartVoice.reset();
}

// An empty board gives false.
void TosaData::updateHasTagEnemy()
{
    HasTagEnemy = std::ranges::any_of(
        SquareDic, [](const auto& square) { return square.second == BattleData::TILE_CATEGORY_TAG_ENEMY; });
}

}
