/*
 * Sets off one hit reaction on a player's and an enemy's DamageShake together, so both sides can
 * be watched at once. Where a reaction takes a side, the two calls differ in that flag. The large
 * and halberd reactions also carry a callback that slides the line-up, and m_pos keeps the next
 * target between presses.
 */
#include "Scripts/Debug/Battle/DebugDamageShake.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Battle/Members/DamageShake.h"

namespace Morvek {

VIEW_WITH_METHODS(DebugDamageShake, (m_startButton, m_damageShakePlayer, m_damageShakeEnemy, m_memberStatusList), shake,
                  avoid, twoSword, kiwameLarge, kiwameSpear)

namespace {

constexpr float MOVE_SECONDS = 0.3f;
constexpr int FARTHEST = 10;

}

void DebugDamageShake::awake() { answer(m_startButton, &DebugDamageShake::debugPlay); }

void DebugDamageShake::shake()
{
    m_damageShakePlayer->PlayDamageShake();
    m_damageShakeEnemy->PlayDamageShake();
}

void DebugDamageShake::avoid()
{
    m_damageShakePlayer->PlayEnsenAvoid(false);
    m_damageShakeEnemy->PlayEnsenAvoid(true);
}

void DebugDamageShake::twoSword()
{
    m_damageShakePlayer->PlayTwoSword(false, 1);
    m_damageShakeEnemy->PlayTwoSword(true, 1);
}

void DebugDamageShake::kiwameLarge()
{
    // Only the player's call gets the callback. Given to both, it would run move() twice for one
    // press and flip m_pos twice.
    m_damageShakePlayer->PlayKiwameLarge(moveCallback());
    m_damageShakeEnemy->PlayKiwameLarge();
}

void DebugDamageShake::kiwameSpear()
{
    m_damageShakePlayer->PlayKiwameSpear(false);
    m_damageShakeEnemy->PlayKiwameSpear(true);
}

void DebugDamageShake::kiwameHalberd()
{
    m_damageShakePlayer->PlayKiwameHalberd(false, false, moveCallback());
    m_damageShakeEnemy->PlayKiwameHalberd(true, false);
}

std::function<void()> DebugDamageShake::moveCallback()
{
    // Holds a Ref and tests it, because the reaction may end after this component is gone.
    return [tool = Ref(this)] {
        if (tool)
            tool->move();
    };
}

void DebugDamageShake::move()
{
    for (const Ref<BattleSwordHelper>& member : m_memberStatusList)
        member->PlayCharaMove(member->GetGameObject().Name().contains("Enemy"), m_pos, MOVE_SECONDS);
    // The targets run 0, 10, -10, 10 and so on, since m_pos starts at 0 and is changed after the
    // move.
    m_pos = m_pos == FARTHEST ? -FARTHEST : FARTHEST;
}

}
