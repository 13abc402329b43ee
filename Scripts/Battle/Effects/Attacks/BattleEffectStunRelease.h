#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"
#include "Scripts/Battle/Effects/EffectParts.h"

namespace Morvek {

class AnimationFunctionPlayback;

// Beside the AttackerContentCanvas of the stun cut-in: the moment at which the member comes to, on each side.
class StunEffect final : public Component {
    COMPONENT(StunEffect, Component)

public:
    void SetAction(bool inIsEnemy, std::function<void()> inAction);

private:
    Ref<AnimationFunctionPlayback> m_playerFunction, m_enemyFunction;
};

// A member that a halberd has stunned spends its turn on coming to.
class BattleEffectStunRelease final : public BattleEffectBase {
public:
    explicit BattleEffectStunRelease(Shared<BattleTurnData> inBattle);

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;

private:
    const SwordStatusData& member() const { return *m_turnDataBase->AttackerStatusList.at(0); }
    void startCutIn(SpeedStream inSpeed);
    void releaseStunEffect() const;

    Ref<GameObject> m_stunCutinPrefab;
    BattleFigure m_chara;
};

}
