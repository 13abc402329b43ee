#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"

namespace Morvek {

// The fox speaks in the middle of a battle, which waits until he has been read.
class BattleEffectFox final : public BattleEffectBase {
public:
    static constexpr int SITUATION_SUPPORT = 26;
    static constexpr int SITUATION_COMPANION = 27;
    static constexpr int SITUATION_LARGE_ENEMY = 28;

    explicit BattleEffectFox(RInfoForSituation inInfo) : m_info(std::move(inInfo)) { }

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;

private:
    const RInfoForSituation m_info;
};

}
