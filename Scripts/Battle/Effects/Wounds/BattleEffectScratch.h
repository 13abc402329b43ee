#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"
#include "Scripts/Battle/Effects/EffectParts.h"

namespace Morvek {

class AnimationVoice;

// "SlanderFlg" or "SeriousFlg" starts it; its end state has EndDamageScratchAnimSmb.
class DamageScratchContentCanvas final : public Component {
    COMPONENT(DamageScratchContentCanvas, Component)

public:
    Ref<AnimationVoice> DamageVoiceObject;
    Ref<GameObject> Chara, CharaDamage, CharaDamageRed;
    std::function<void()> EndDelegate;
};

// One of the player's swords is badly wounded: in a red flash his picture turns into the torn one.
class BattleEffectScratch final : public BattleEffectBase {
public:
    // After volleys, the second record tells how he looked before all of them.
    explicit BattleEffectScratch(Shared<SwordStatusData> inMember, Shared<SwordStatusData> inInitSwordStatusData = {})
        : m_swordStatusData(inMember), m_initSwordStatusData(inInitSwordStatusData ? inInitSwordStatusData : inMember)
    {
    }

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;

private:
    const Shared<SwordStatusData> m_swordStatusData, m_initSwordStatusData;
    Ref<GameObject> m_otherInjuryPrefab;
    BattleFigure m_chara, m_charaInjury;
    Ref<AudioClip> m_voice;
};

}
