/*
 * Connects the raid's animated views to the effects that place them. Each Setup first puts its
 * figure or position in place and then calls bind, which ties the animator to the battle's speed
 * and stores one callback for the decisive moment and one for the end.
 */
#include "Scripts/Battle/Effects/Raid/RaidBattleViews.h"

#include "Engine/Animation/Animator.h"
#include "Scripts/Battle/Effects/EffectParts.h"
#include "Scripts/Battle/Views/StartDamageEffect.h"

namespace Morvek {

VIEW(RaidBattleView, m_momentCallback, m_animationCompleteCallback)
VIEW(RaidBattleEnemyAttackManager, m_enemyGO)
VIEW(RaidBattleEnemyDefeatManager, SlashGO, m_enemyGO)
VIEW(RaidBattleRessurectManager, m_positionRT)
VIEW(RaidBattleRessurectOtherManager)

void RaidBattleView::bind(SpeedStream inSpeed, Callback inAtMoment, Callback inAtEnd)
{
    inSpeed.Drive(GetComponent<Animator>());
    m_momentCallback->CallbackAction = std::move(inAtMoment);
    m_animationCompleteCallback->CallbackAction = std::move(inAtEnd);
    // Comes last, so that both callbacks are already set when the animator is first evaluated; the
    // step of zero moves no time forward.
    GetComponent<Animator>()->Update(0);
}

void RaidBattleEnemyAttackManager::Setup(SpeedStream inSpeed, Callback inSlashAttackCallback,
                                         Callback inAnimationCompleteCallback, const BattleFigure& inEnemy)
{
    inEnemy.PlaceIn(*m_enemyGO);
    bind(inSpeed, std::move(inSlashAttackCallback), std::move(inAnimationCompleteCallback));
    // Not awaited: Setup returns at once, and the view comes back a frame later.
    restart().Forget();
}

// So that its clip begins with the figure in place.
Task<> RaidBattleEnemyAttackManager::restart()
{
    // Switching the object off for one frame and on again is what restarts it. The wait uses the
    // view's own destroy token, so a view destroyed in between is not switched on again.
    GetGameObject().SetActive(false);
    co_await NextFrame(DestroyToken());
    GetGameObject().SetActive(true);
}

void RaidBattleEnemyDefeatManager::Setup(SpeedStream inSpeed,
                                         std::function<void(RaidBattleEnemyDefeatManager&)> inSlashAttackCallback,
                                         Callback inAnimationCompleteCallback, const BattleFigure& inEnemy)
{
    inEnemy.PlaceIn(*m_enemyGO);
    // Fits a callback that wants the view to the plain one that bind stores. The view is captured
    // as a bare pointer, so the callback does not keep it alive.
    bind(
        inSpeed, [this, slash = std::move(inSlashAttackCallback)] { slash(*this); },
        std::move(inAnimationCompleteCallback));
}

void RaidBattleRessurectManager::Setup(SpeedStream inSpeed, Callback inIconSetCallback,
                                       Callback inAnimationCompleteCallback, const Transform& inSpawnPosition)
{
    // The position is read once, so the view does not follow if the target moves later.
    m_positionRT->SetPosition(inSpawnPosition.Position());
    bind(inSpeed, std::move(inIconSetCallback), std::move(inAnimationCompleteCallback));
}

}
