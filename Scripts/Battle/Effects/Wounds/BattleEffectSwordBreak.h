#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"
#include "Scripts/Battle/Effects/EffectParts.h"

namespace Morvek {

// One of the player's swords breaks. It takes its time at every speed.
class BattleEffectSwordBreak final : public BattleEffectBase {
public:
    explicit BattleEffectSwordBreak(Shared<SwordStatusData> inMember) : m_swordStatusData(std::move(inMember)) { }

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;

private:
    const Shared<SwordStatusData> m_swordStatusData;
    Ref<GameObject> m_breakPrefab;
    BattleFigure m_chara;
    Ref<AudioClip> m_voice;
};

}
