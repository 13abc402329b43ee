#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"

namespace Morvek {

class BattleEffectKiwameSword;

// Both sides shoot one kind of missile at the same time. After the last kind come the wounds of the whole phase.
class BattleEffectEnsen final : public BattleEffectBase {
public:
    explicit BattleEffectEnsen(Shared<BattleTurnData> inBattle);
    ~BattleEffectEnsen() override;

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;

private:
    void createDefenderEffect();
    Task<> startEnsenAttack(SpeedStream inSpeed, CancellationToken inToken);
    // Of two volleys, one tells when the missiles strike and when all is over.
    void startVolley(Animator& ioVolley, bool inIsEnemy, bool inIsCallback);
    const char* getTurnEffectFlag() const;
    void startDamageOrDodge(const SwordStatusList& inTargets, const std::vector<DeflectData>& inDeflections);
    void startDamageEffect() const;

    const Shared<TurnDataEnsen> m_turnDataEnsen;
    Shared<BattleEffectKiwameSword> m_battleEffectKiwameSwordClass; // when somebody deflects
    Ref<GameObject> m_ensenAttackPrefab, m_damageNumPrefab;
    SwordStatusList m_damagedStatusList;
};

}
