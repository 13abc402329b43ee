#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"

namespace Morvek {

// The last effect: a last stroke, the result opens, and all that framed the battle leaves.
class BattleEffectEndBattle final : public BattleEffectBase {
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;

    void DestroyEndBattle();

private:
    Task<> hideAnimation(CancellationToken inToken);

    Ref<Animator> m_mainAnimator;
    Ref<GameObject> m_battleEndCanvasPrefab;
    Ref<GameObject> m_battleEndCanvasGO;
};

}
