/*
 * Plays the cut-in that announces a phase of the battle. The subclasses differ mainly in the Phase
 * they hand to the base: prefab path, title and, where the line-up moves, a flag and the members.
 * The base queues the prefab, then StartEffect puts it on the canvas and writes the title on the
 * start-of-battle canvas, so that effect must exist by then.
 */
#include "Scripts/Battle/Effects/Stage/BattleEffectStartPhase.h"

#include "Engine/Animation/Animator.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectStartBattle.h"
#include "Scripts/Battle/Views/BattleStartCanvas.h"
#include "Scripts/MasterData/EventSettings.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Widgets/Animation/EndEffectCallback.h"

namespace Morvek {

namespace {

namespace Titles = LocalizationKeys::BATTLE::TEXT;

std::string waterBattlePath(std::string_view inName, AssetPathUtil::TypeEnum inType)
{
    return AssetPathUtil::GetAssetbundleEventMajorPath(Format("Battle/WaterBattle/{}", inName), inType);
}

// Without a bonus stage in the event's settings the title is empty, and the cut-in plays under a
// blank title line.
std::string waterBattleTitle()
{
    const auto stage = EventMasterTable::GetSettings<EventMasterTable::SettingsColumnRentaisen>().bonus_stage;
    return stage ? stage->battle_name : "";
}

}

void BattleEffectStartPhase::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(m_phase.cutInPath, m_cutInPrefab);
}

Task<> BattleEffectStartPhase::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    GameObject& cutIn = battle().InstantiatePrefabToCanvas(*m_cutInPrefab);
    cutIn.GetComponent<EndEffectCallback>()->EndDelegate = endCallback();
    // Just some cut-ins carry this component; for the others the step is skipped.
    if (const auto title = cutIn.GetComponent<HakujinsenCanvas>())
        title->SetActive();
    inSpeed.Drive(cutIn.GetComponent<Animator>());
    // A step of zero time applies the animator's first state at once, so the cut-in isn't seen for
    // a frame as the prefab was saved.
    cutIn.GetComponent<Animator>()->Update(0); // the animators may have had their turn in this frame
    battle().BattleEffectStartBattleClass->SetBattleStartSelectFormationText(m_phase.title);
    // The pointer to member is applied to the battle's turn data here, not at construction, so the
    // dictionary is the one current when the phase plays.
    if (m_phase.members)
        lineUp().SetBattleStartCharacterMove(m_phase.flag, (*battle().BattleTurnDataClass).*m_phase.members);
    co_await waitForPlaying(inToken);
}

BattleEffectStartPreEmptiveAttack::BattleEffectStartPreEmptiveAttack()
    : BattleEffectStartPhase({prefabPath("UI/PreEmptiveAttack/PreEmptiveAttackCutInCanvas"),
                              Titles::TITLE_PREEMPTIVE_ATTACK.Text(), BattleData::StartPreEmptiveAttack,
                              &BattleTurnData::SwordStatusDataInitPreEmptiveAttackDic})
{
}

BattleEffectStartEnsen::BattleEffectStartEnsen()
    : BattleEffectStartPhase({prefabPath("UI/Ensen/EnsenCutInCanvas"), Titles::TITLE_ENSEN.Text(),
                              BattleData::StartEnsen, &BattleTurnData::SwordStatusDataInitEnsenDic})
{
}

BattleEffectStartHakujinsen::BattleEffectStartHakujinsen()
    : BattleEffectStartPhase({prefabPath("UI/Hakujinsen/HakujinsenCanvas"), Titles::TITLE_SHIRAHASEN.Text(),
                              BattleData::StartHakujinsen, &BattleTurnData::SwordStatusDataInitHakujinsenDic})
{
}

// Flag and members keep their defaults, NONE and null, so the line-up stays where it is.
BattleEffectStartWaterBattle::BattleEffectStartWaterBattle()
    : BattleEffectStartPhase(
          {waterBattlePath("WaterBattleCutInCanvas", AssetPathUtil::TypeEnum::prefab), waterBattleTitle()})
{
}

void BattleEffectStartWaterBattle::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // The atlas is queued without a member to hold it, as nothing here refers to it directly. The
    // base call then adds the cut-in prefab.
    ioAssetList.emplace_back(
        waterBattlePath("atlas-Battle-Rentaisen-WaterBattle", AssetPathUtil::TypeEnum::spriteatlas));
    BattleEffectStartPhase::SetAssetLoad(ioAssetList);
}

}
