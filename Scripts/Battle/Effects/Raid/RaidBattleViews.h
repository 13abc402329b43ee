#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Battle/Driver/SpeedStream.h"

namespace Morvek {

class StartDamageEffect;
struct BattleFigure;

// The scenes that only the raid's stories have. Each has its own animator, whose clip marks two moments: the one at
// which something happens, and its end.
class RaidBattleView : public Component {
    COMPONENT(RaidBattleView, Component)

public:
    using Callback = std::function<void()>;

protected:
    void bind(SpeedStream inSpeed, Callback inAtMoment, Callback inAtEnd);

private:
    Ref<StartDamageEffect> m_momentCallback, m_animationCompleteCallback;
};

// A raid enemy strikes the party.
class RaidBattleEnemyAttackManager final : public RaidBattleView {
    COMPONENT(RaidBattleEnemyAttackManager, RaidBattleView)

public:
    void Setup(SpeedStream inSpeed, Callback inSlashAttackCallback, Callback inAnimationCompleteCallback,
               const BattleFigure& inEnemy);

private:
    Task<> restart();

    Ref<GameObject> m_enemyGO;
};

// A raid enemy is cut down as he attacks. The caller puts the stroke under SlashGO.
class RaidBattleEnemyDefeatManager final : public RaidBattleView {
    COMPONENT(RaidBattleEnemyDefeatManager, RaidBattleView)

public:
    void Setup(SpeedStream inSpeed, std::function<void(RaidBattleEnemyDefeatManager&)> inSlashAttackCallback,
               Callback inAnimationCompleteCallback, const BattleFigure& inEnemy);

    Ref<GameObject> SlashGO;

private:
    Ref<GameObject> m_enemyGO;
};

// A member rises in another form.
class RaidBattleRessurectManager final : public RaidBattleView {
    COMPONENT(RaidBattleRessurectManager, RaidBattleView)

public:
    void Setup(SpeedStream inSpeed, Callback inIconSetCallback, Callback inAnimationCompleteCallback,
               const Transform& inSpawnPosition);

private:
    Ref<RectTransform> m_positionRT;
};

// And each of the others after him; it is placed on that member's view.
class RaidBattleRessurectOtherManager final : public RaidBattleView {
    COMPONENT(RaidBattleRessurectOtherManager, RaidBattleView)

public:
    void Setup(SpeedStream inSpeed, Callback inIconSetCallback, Callback inAnimationCompleteCallback)
    {
        bind(inSpeed, std::move(inIconSetCallback), std::move(inAnimationCompleteCallback));
    }
};

}
