/*
 * Turns the server's replies into the state of a survey. A start or resume reply sets up the dice,
 * the board and a variant's settings; forward and battle replies then overwrite what has changed,
 * and the questions at the end read the result. The survey block of a reply may be missing, and
 * then little beyond the base data changes. Several parts of a block are optional as well and keep
 * their earlier value when absent, so the state depends on the replies that came before.
 */
#include "Scripts/Events/Research/ResearchData.h"

#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"

namespace Morvek {

// ---- Replies.

void ResearchData::SetEventStartParameter(const SallyEventSallyApi& inReply)
{
    EventData::SetEventStartParameter(inReply);
    if (inReply.research)
        setStartBlock(*inReply.research);
}

void ResearchData::SetEventAdvancingParameter(const SallyEventForwardApi& inReply)
{
    EventData::SetEventAdvancingParameter(inReply);
    // Cleared ahead of the check, so the first step ends the initial phase even if its reply has
    // no survey block.
    IsEventStartOrReturnInitialized = false;
    if (!inReply.research)
        return;
    setCommonStartAndAdvancingParameter(*inReply.research);
    resetDataAtAdvancing();
}

void ResearchData::SetEventReturnParameter(const SallyEventResumeApi& inReply)
{
    EventData::SetEventReturnParameter(inReply);
    // These two stand only when there is no survey block; otherwise setStartTileMapData replaces
    // them with the block's own square and layer.
    startSquareId = inReply.square_id;
    StartLayerId = inReply.layer_num;
    if (!inReply.research)
        return;
    setStartTileMapData(*inReply.research);
    setCommonStartParameter(*inReply.research);
}

void ResearchData::SetEventBattleParameter(const BattleBattleApi& inReply)
{
    IsEventStartOrReturnInitialized = false;
    AfterBattleSceneList = inReply.scene;
    // Both are emptied before the check for a block. Otherwise a battle without one would still
    // show the settlement and sword of the battle before.
    SettleUpApi.reset();
    EntrySwordInfo.reset();
    if (!inReply.research)
        return;
    const BattleBattleApi::RResearch& survey = *inReply.research;
    SettleUpApi = survey.settle_up;
    if (SettleUpApi) {
        CurrentSortie::CountDrops(SettleUpApi->reward);
        setFinalResultData(*SettleUpApi);
    }
    setMistData(survey.field_effect);
    IsInterrupt = survey.is_interrupt;
    RespawnProgressStatus = survey.respawn_progress_status;
    SquareDic = survey.square;
    IsRecovery = survey.is_recovery;
    EnemyBreakCount = survey.sword_break_count;
    EntrySwordInfo = survey.entry_sword_info;
    if (EntrySwordInfo)
        PlayerData::Current().SwordPartyData->UpdateData(EntrySwordInfo->party, EntrySwordInfo->sword);
}

void ResearchData::SetEventLeaveBattleParameter(const SallyEventReturnApi& inReply)
{
    setReturnBlock(inReply.research);
}

void ResearchData::SetEventInterruptParameter(const SallyEventInterruptApi& inReply)
{
    setReturnBlock(inReply.research);
}

void ResearchData::SetEventUpdateDiceParameter(const SallyShakeDiceApi& inReply)
{
    countDice(inReply.dice_num, inReply.dice_max);
    MovementCost = inReply.movement;
    // A reply without the item leaves the one already known in place.
    if (inReply.dice_item)
        DiceItem = setItemSetupData(DiceItem, *inReply.dice_item);
}

// ---- Dice.

void ResearchData::countDice(int inCount, int inMost)
{
    // Writes to whatever DiceItemId names, so that id has to be set first. The count, the maximum
    // and the time are kept together because FillUpDice compares against the time of the last
    // count.
    UserItemDataManager::SetItemNum(DiceItemId, inCount);
    DiceMax = inMost;
    m_diceCountedAt = ApptimeManager::Instance()->Now();
}

void ResearchData::FillUpDice()
{
    using std::chrono::days, std::chrono::floor;
    // Compares calendar days, not elapsed hours: a count at 23:50 is out of date at 00:10. With a
    // maximum of 5, a count of 2 rises to 5, while 7 stays 7 because max never takes dice away.
    // countDice also renews the time, so a second call on the same day does nothing.
    if (floor<days>(ApptimeManager::Instance()->Now()) > floor<days>(m_diceCountedAt))
        countDice(std::max(UserItemDataManager::GetItemNum(DiceItemId), DiceMax), DiceMax);
}

// ---- The steps.

void ResearchData::setStartBlock(const Survey& inBlock)
{
    // The category comes last because its lookup needs both the start square from the first step
    // and the SquareDic filled by the second.
    setStartTileMapData(inBlock);
    setCommonStartParameter(inBlock);
    setStartTileCategoryIdFromSquare();
}

std::optional<BaseVoiceData> ResearchData::restartVoiceOf(const Maybe<ControllerResearch::RCutInVoice>& inVoice)
{
    // A voice with sword id 0 counts as none, just like a missing one.
    return inVoice && inVoice->sword_id > 0 ? std::optional(BaseVoiceData(*inVoice)) : std::nullopt;
}

void ResearchData::setCommonStartParameter(const Survey& inSurvey)
{
    IsEventStartOrReturnInitialized = true;
    // Must run before setCommonStartAndAdvancingParameter, whose countDice books the dice under
    // this id. The index is 3, so the row needs at least four items; with fewer, the earlier id
    // stays.
    if (const auto items = EventMasterTable::GetItem(); items.size() > MASTER_INDEX_FREE_DICE)
        DiceItemId = items[MASTER_INDEX_FREE_DICE].item_id;
    // A hook that does nothing here; a variant overrides it to read its own settings.
    setSettingsData();
    setCommonStartAndAdvancingParameter(inSurvey);
    EnemyBreakCount = inSurvey.sword_break_count;
    IsRestart = inSurvey.is_restart;
}

void ResearchData::setCommonStartAndAdvancingParameter(const Survey& inSurvey)
{
    // Replaces an item only when the survey names one. An absent item therefore means unchanged,
    // not gone.
    const auto take = [](Shared<BaseItemData>& ioItem, const Maybe<ControllerResearch::RItem>& inItem) {
        if (inItem)
            ioItem = setItemSetupData(ioItem, *inItem);
    };
    countDice(inSurvey.dice_num, inSurvey.dice_max);
    MovementCost = inSurvey.movement;
    setMistData(inSurvey.field_effect);
    ExpRate = inSurvey.exp_rate;
    NextArray = inSurvey.next;
    take(DiceItem, inSurvey.dice_item);
    take(WarpItem, inSurvey.warp_item);
    IsInterrupt = inSurvey.is_interrupt;
    IsUseWarp = inSurvey.is_warp;
    take(RecoverItem, inSurvey.recovery_item);
    SquareDic = inSurvey.square;
    ProgressStatus = inSurvey.progress_status;
    RespawnProgressStatus = inSurvey.respawn_progress_status;
}

void ResearchData::setStartTileMapData(const Survey& inSurvey)
{
    startSquareId = inSurvey.square_id;
    StartLayerId = inSurvey.layer_num;
}

void ResearchData::setStartTileCategoryIdFromSquare()
{
    // A square that the reply doesn't list leaves the earlier category as it was.
    if (const int* const category = SquareDic.Find(startSquareId))
        SelectedSquareCategoryId = *category;
}

void ResearchData::setMistData(const Maybe<ControllerResearch::RFieldEffect>& inFog)
{
    // No fog in the reply means no change, so the last known state of the fog remains.
    if (!inFog)
        return;
    BigFogId = inFog->big;
    SmallFogId = inFog->small;
}

void ResearchData::resetDataAtAdvancing()
{
    // A step forward ends the state of a restart, and the scenes of the last battle no longer
    // apply.
    IsRestart = false;
    AfterBattleSceneList.clear();
}

void ResearchData::setReturnVoiceData(const Maybe<ControllerResearch::RCutInVoice>& inVoice)
{
    // Emptied first, so a block without a voice doesn't leave an earlier one to be played.
    ReturnVoice.reset();
    if (inVoice)
        ReturnVoice.emplace(*inVoice);
}

void ResearchData::setEventSettingsParameter(const Settings& inSettings)
{
    m_progressStatusNameDic = inSettings.progress_status;
    FogMax = inSettings.max_cloud_effect;
}

// ---- Questions.

int ResearchData::GetStartTileId(bool inIsChangeMap) const
{
    // All three must hold: the caller asks about a change of map, the destination is known, and
    // the piece is on or heading for such a tile. With a start square of 12 and a warp to 30, the
    // answer is 30 then and 12 in the other cases.
    const bool isWarping = inIsChangeMap && WarpApi && SelectedSquareCategoryId == BattleData::TILE_CHANGE_MAP;
    return isWarping ? WarpApi->square_id : startSquareId;
}

std::string ResearchData::GetProgressStatusName(int inStage) const { return m_progressStatusNameDic.GetOr(inStage); }

int ResearchData::GetProgressBgmId() const { return m_progressBgmIdDic.GetOr(ProgressStatus, BGM_OF_LAYER); }

int ResearchData::GetReStartProgressStatus() const
{
    // With stage 3 reached and respawn stage 1, leaving on an interrupt tile gives 3, and leaving
    // elsewhere gives 1.
    return CheckIsInterruptTile() ? ProgressStatus : RespawnProgressStatus;
}

bool ResearchData::CheckIsInterruptTile() const { return SelectedSquareCategoryId == BattleData::TILE_INTERRUPT; }

int ResearchData::GetCurrentCategoryId(int inSquareId) const
{
    return SquareDic.GetOr(inSquareId, BattleData::TILE_UNREACHED);
}

void ResearchData::RemoveTemporarySwordData()
{
    const Ref<IQuestMap> map = IQuestMap::Instance();
    // Party members are removed through the map, so without one there is nothing to do.
    if (!map)
        return;
    const PlayerData& player = PlayerData::Current();
    for (const auto& sword : player.SwordPartyData->GetSwordsInPartyByPartyId(player.QuestTopParty(), true)) {
        if (sword->SwordStatus == SwordData::SwordStatusEnum::Temporary)
            map->RemovePartyMember(sword->SerialId);
    }
}

}
