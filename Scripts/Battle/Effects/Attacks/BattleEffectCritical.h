#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

class AnimationVoice;

// What a critical hit, or any hit of a supporter, adds to its attack: a banner, a cry and larger numbers. It has no
// turn of its own. An enemy's shows only the numbers.
class BattleEffectCritical final : public BattleEffectBase {
public:
    explicit BattleEffectCritical(Shared<TurnDataBase> inTurn);

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;

    void SetCriticalVoice(AnimationVoice& ioVoice) const;
    // The banner, at the first defender only; and the numbers, if the hit is critical.
    void PlayDamage(BattleSwordHelper& ioView, const SwordStatusData& inDefender, Ref<GameObject> inDamageEffectPrefab);

private:
    void showBanner();

    const bool m_isCritical, m_isSupport;
    bool m_isInstantiate = false;
    Ref<GameObject> m_criticalAttackPrefab, m_criticalNumPrefab;
    Ref<Sprite> m_criticalSprite;
    Ref<AudioClip> m_charaCriticalVoice;
};

}
