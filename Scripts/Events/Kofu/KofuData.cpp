/*
 * Takes what replies say of the defence or the patrols into one record and answers questions about
 * it. The start, advance, resume and battle setters let ResearchData read the reply first, stop if
 * their own block is absent, and otherwise copy it. Each then calls setDefenseOrSneak, whose
 * result tells whether the patrols' scouts are to be taken too. The leave and interrupt replies go
 * straight to setReturnBlock.
 */
#include "Scripts/Events/Kofu/KofuData.h"

#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"

namespace Morvek {

namespace {

// Compares the values, which are target squares, and not the keys. With {1: 5, 2: 8}, square 8 is
// a target and square 2 is not.
bool hasTarget(const OrderedMap<int, int>& inMoves, int inSquareId)
{
    return std::ranges::any_of(inMoves, [=](const auto& move) { return move.second == inSquareId; });
}

// Turns an absent block into null. The pointer leads into the reply, so it must not be kept beyond
// it; setTowerDefense copies the contents at once.
template<class T>
const ControllerResearchKofu::RTowerDefense* pointerTo(const Maybe<T>& inDefense)
{
    return inDefense ? &*inDefense : nullptr;
}

}

std::string KofuData::OrientationLink() const { return std::string(LinkParams::Events::Kofu); }

void KofuData::setSettingsData()
{
    const auto settings = EventMasterTable::GetSettings<EventMasterTable::SettingsColumnForKofu>();
    setEventSettingsParameter(settings);
    setMusic(settings);
}

// ---- Replies.

void KofuData::SetEventStartParameter(const SallyEventSallyApi& inReply)
{
    ResearchData::SetEventStartParameter(inReply);
    if (!inReply.kofu)
        return;
    const SallyEventSallyApi::RKofu& block = *inReply.kofu;
    setStartBlock(block);
    setWarpData(block.warp);
    m_foxInfoList = block.fox_info;
    setTowerDefenseData(block);
    setRestartCutinVoice(block.cutin_voice);
    // In a defence setTowerDefense has already set ScoutApi, so the sneak block is read only when
    // this returns true.
    if (setDefenseOrSneak(pointerTo(block.tower_defense), block.sneak))
        ScoutApi = block.sneak->scout;
}

void KofuData::SetEventAdvancingParameter(const SallyEventForwardApi& inReply)
{
    ResearchData::SetEventAdvancingParameter(inReply);
    if (!inReply.kofu)
        return;
    const SallyEventForwardApi::RKofu& block = *inReply.kofu;
    setAdvancingBlock(block);
    setTowerDefenseData(block);
    PieceMoveRouteList = block.route;
    m_foxInfoList = block.fox_info;
    setCutinVoice(block.cutin_voice);
    BeforeBattleSceneList = block.scene;
    // Two scouts can come with patrols: the one of the reply itself is the next battle, and the
    // one in the sneak block is kept apart for an invasion.
    if (setDefenseOrSneak(pointerTo(block.tower_defense), block.sneak)) {
        ScoutApi = inReply.scout;
        InvadedScoutApi = block.sneak->scout;
    }
}

void KofuData::SetEventReturnParameter(const SallyEventResumeApi& inReply)
{
    ResearchData::SetEventReturnParameter(inReply);
    if (!inReply.kofu)
        return;
    const SallyEventResumeApi::RKofu& block = *inReply.kofu;
    setCommonStartParameter(block);
    setWarpData(block.warp);
    setTowerDefenseData(block);
    m_foxInfoList = block.fox_info;
    setCutinVoice(block.cutin_voice);
    if (setDefenseOrSneak(pointerTo(block.tower_defense), block.sneak)) {
        ScoutApi = inReply.scout;
        InvadedScoutApi = block.sneak->scout;
    }
}

void KofuData::SetEventBattleParameter(const BattleBattleApi& inReply)
{
    ResearchData::SetEventBattleParameter(inReply);
    if (!inReply.research)
        return;
    const BattleBattleApi::RResearch& block = *inReply.research;
    NextArray = block.next;
    // Must come before the choice of scenes below, which tests IsTowerDefense as this reply sets
    // it.
    setTowerDefenseData(block);
    m_foxInfoList = block.fox_info;
    setCutinVoice(block.cutin_voice);
    // With another enemy at the gates, the story leads up to him.
    if (IsTowerDefense && block.tower_defense && block.tower_defense->scout)
        BeforeBattleSceneList = block.scene;
    else if (!block.scene.empty())
        AfterBattleSceneList = block.scene;

    if (setDefenseOrSneak(pointerTo(block.tower_defense), block.sneak)) {
        // The scout of the battle just fought is dropped, so that only an invader's can follow
        // from this reply.
        ScoutApi.reset();
        InvadedScoutApi = block.sneak->scout;
        // A reply without a result leaves the earlier rank in place.
        if (inReply.result)
            FinalResultRank = inReply.result->rank;
        resetDataAtAdvancing();
    } else if (block.tower_defense) {
        BattleEnemyNo = block.tower_defense->battle_enemy_no;
        BattleEnemyType = BattleEnemyTypeEnum(block.tower_defense->battle_enemy_type);
    }
}

void KofuData::SetEventLeaveBattleParameter(const SallyEventReturnApi& inReply) { setReturnBlock(inReply.kofu); }

void KofuData::SetEventInterruptParameter(const SallyEventInterruptApi& inReply) { setReturnBlock(inReply.kofu); }

// ---- The steps.

void KofuData::setTowerDefenseData(const ControllerResearchKofu::ITowerDefenseInterface& inBlock)
{
    IsTowerDefense = inBlock.IsTowerDefense();
    IsTowerDefenseArea = inBlock.IsTowerDefenseArea();
}

void KofuData::setCutinVoice(const Voice& inVoice)
{
    // Both voices are cleared before one is set, here and in setRestartCutinVoice, so at most one
    // of them is held afterwards.
    RestartVoice.reset();
    ShellfireCutinVoice.reset();
    if (inVoice)
        ShellfireCutinVoice.emplace(*inVoice);
}

void KofuData::setRestartCutinVoice(const Voice& inVoice)
{
    RestartVoice = restartVoiceOf(inVoice);
    ShellfireCutinVoice.reset();
}

// Clears both blocks first, so no block of an earlier reply survives; if both are given, the
// defence wins. The fields that setTowerDefense copies out, such as EnemyInfoDic and the counters,
// are not cleared here and keep their values when no defence is given.
bool KofuData::setDefenseOrSneak(const Defense* inDefense, const Maybe<ControllerResearchKofu::RSneak>& inSneak)
{
    TowerDefenseApi.reset();
    SneakApi.reset();
    if (inDefense)
        setTowerDefense(*inDefense);
    else
        SneakApi = inSneak;
    return bool(SneakApi);
}

void KofuData::setTowerDefense(const Defense& inDefense)
{
    TowerDefenseApi = inDefense;
    EnemyInfoDic = inDefense.enemy_info;
    UntilEnemyTurn = inDefense.until_enemy_turn;
    DefeatCount = inDefense.defeat_count;
    MaxDefeatCount = inDefense.max_defeat_count;
    ActiveSquareStatus = inDefense.active_square_status;
    ScoutApi = inDefense.scout;

    // Without an enemy phase an empty one stands in, which clears the old moves and sets the
    // cannonball ids to 0. HasEnemyData keeps that case apart from a phase that has no moves.
    const Defense::REnemy phase = inDefense.enemy.value_or();
    HasEnemyData = bool(inDefense.enemy);
    EnemyMoveDic = phase.move;
    EnemyRepopDic = phase.repop;
    CannonballSquareId = phase.shellfire ? phase.shellfire->square_id : 0;
    CannonballTargetId = phase.shellfire ? phase.shellfire->target : 0;
    IsFinish = inDefense.is_finish;
    IsEnemyTurn = inDefense.is_enemy_phase;
}

// ---- Questions.

bool KofuData::IsTowerDefenseEnemyEncount(int inSquareId) const
{
    return IsTowerDefense && hasTarget(EnemyMoveDic, inSquareId);
}

bool KofuData::IsTowerDefenseGoalSquare(int inSquareId) const
{
    return IsTowerDefenseArea && GetCurrentCategoryId(inSquareId) == BattleData::TILE_NEXT_STAGE;
}

bool KofuData::IsSkipTowerDefenseEnemyEncount(int inSquareId) const
{
    // A route of several squares rules this out, as does a missing scout, even if an enemy is
    // heading for the square in its turn.
    return IsTowerDefenseEnemyEncount(inSquareId) && ScoutApi && IsTowerDefenseEnemyTurn()
        && PieceMoveRouteList.empty();
}

bool KofuData::IsSkipSneakEnemyEncount() const
{
    return SneakApi && InvadedScoutApi && SneakApi->battle_status == Invaded;
}

std::array<bool, 4> KofuData::GetEvalutionItemArray() const
{
    const int items = SettleUpApi ? SettleUpApi->evaluation_item : 0;
    // The lowest four bits become the entries in order: 5 is binary 0101 and gives true, false,
    // true, false. Without SettleUpApi all are false.
    return {(items & 1) != 0, (items & 2) != 0, (items & 4) != 0, (items & 8) != 0};
}

}
