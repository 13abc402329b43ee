/*
 * Plays the turn of a member who recovers from being stunned. The member steps forward and a
 * cut-in starts; during it a callback removes the stun effect and starts the way back. Only when
 * the cut-in has ended does the base class play its own part of the turn.
 */
#include "Scripts/Battle/Effects/Attacks/BattleEffectStunRelease.h"

#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Battle/Views/AttackerContentCanvas.h"
#include "Scripts/Widgets/Animation/AnimationActions.h"

namespace Morvek {

VIEW(StunEffect, m_playerFunction, m_enemyFunction)

void StunEffect::SetAction(bool inIsEnemy, std::function<void()> inAction)
{
    (inIsEnemy ? m_enemyFunction : m_playerFunction)->Action = std::move(inAction);
}

BattleEffectStunRelease::BattleEffectStunRelease(Shared<BattleTurnData> inBattle)
    : BattleEffectBase(inBattle, inBattle->GetTurnDataHakujinsen())
{
    createDefenderEffect();
}

void BattleEffectStunRelease::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(prefabPath("Condition/Stun/StunCutIn"), m_stunCutinPrefab);
    m_chara.SetAssetLoad(ioAssetList, member());
    BattleEffectBase::SetAssetLoad(ioAssetList);
}

Task<> BattleEffectStunRelease::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    // The way back is not started here but in releaseStunEffect, so it depends on the cut-in
    // running its action.
    lineUp().PlayCharacterForwardDontGoBack(member());
    startCutIn(inSpeed);
    co_await waitForPlaying(inToken);
    co_await BattleEffectBase::StartEffect(inSpeed, inToken);
}

void BattleEffectStunRelease::startCutIn(SpeedStream inSpeed)
{
    const bool isEnemy = member().IsEnemy;
    auto& cutIn = *battle().InstantiatePrefabToCanvas(*m_stunCutinPrefab).GetComponent<AttackerContentCanvas>();
    // Only the playback of the member's own side gets an action. The callback shares ownership of
    // the effect, which keeps it alive until then.
    cutIn.GetComponent<StunEffect>()->SetAction(isEnemy, [effect = Shared(this)] { effect->releaseStunEffect(); });
    cutIn.Setup(isEnemy, {}, endCallback(), inSpeed);
    m_chara.PlaceIn(isEnemy ? *cutIn.EnemyChar : *cutIn.PlayerChar);
}

void BattleEffectStunRelease::releaseStunEffect() const
{
    viewOf(member()).DestroyStunEffect();
    startPlayCharacterBackward();
}

}
