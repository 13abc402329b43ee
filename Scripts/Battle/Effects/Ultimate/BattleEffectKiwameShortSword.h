#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"
#include "Scripts/Battle/Effects/EffectParts.h"

namespace Morvek {

class StartDamageEffect;

// The parry. All that is seen of it stands in its first child; its end state has EndParryAnimSmb.
class ParryContentCanvas final : public Component {
    COMPONENT(ParryContentCanvas, Component)

public:
    Ref<GameObject> PlayerGo, EnemyGo; // the places of him who parries and of the attacker
    Ref<GameObject> EnemyAttackEffectGo;
    Ref<StartDamageEffect> StartDamageEffectClass;
    std::function<void()> EndDelegate;
};

// An ultimate short sword turns an attack aside. The attack plays this in place of its own cut-in and hits.
class BattleEffectKiwameShortSword final : public BattleEffectBase {
public:
    // None unless the turn is parried and one of its defenders can parry; of several, any.
    static Shared<BattleEffectKiwameShortSword> Of(Shared<TurnDataBase> inTurn);

    BattleEffectKiwameShortSword(Shared<TurnDataBase> inTurn, Shared<SwordStatusData> inDefender)
        : BattleEffectBase({}, std::move(inTurn)), m_defenderStatus(std::move(inDefender))
    {
    }

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffectKiwameShortSword(Ref<GameObject> inAttackEffectContentPrefab, BattleFigure inAttacker,
                                       SpeedStream inSpeed, CancellationToken inToken);

private:
    const SwordStatusData& attacker() const { return *m_turnDataBase->AttackerStatusList.at(0); }
    void parry(GameObject& ioStroke) const;

    const Shared<SwordStatusData> m_defenderStatus;
    Ref<GameObject> m_parryPrefab;
    BattleFigure m_chara;
};

}
