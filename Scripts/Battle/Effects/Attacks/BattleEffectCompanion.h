#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"
#include "Scripts/Battle/Effects/EffectParts.h"

namespace Morvek {

class CompanionManager;

// The whole party strikes together: their eyes in a row of frames, a rush of each, and one last slash that does all the
// damage. No wounds follow it.
class BattleEffectCompanion final : public BattleEffectBase {
public:
    explicit BattleEffectCompanion(Shared<BattleTurnData> inBattle);

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;

private:
    struct Attacker {
        BattleFigure frame, attack;
        Ref<AudioClip> voice;
    };

    Task<> playFrames(CancellationToken inToken);
    Task<> playAttackMotions(float inPace, CancellationToken inToken);
    void startSwordAttackMotion(size_t inSlot, bool inEndsSwords);
    Task<> playSlashes(CancellationToken inToken);
    Task<> waitUntil(bool (CompanionManager::*inTest)() const, bool inValue, CancellationToken inToken);
    void startFinalDamageEffect() const;

    Ref<GameObject> m_companionAttackPrefab, m_damageEffectPrefab, m_damageNumPrefab;
    Ref<AudioClip> m_swordLeaderVoice;
    std::vector<Attacker> m_attackers;
    Ref<CompanionManager> m_manager;
    bool m_isFrameOver = false, m_areSwordsOver = false;
};

}
