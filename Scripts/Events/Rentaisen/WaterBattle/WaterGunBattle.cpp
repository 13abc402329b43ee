/*
 * Plays the opening sound, if there is one, then sets off the guns and turns the states that their
 * animators enter into the two callbacks. Both guns share the start of the damage, while each
 * reports its own end.
 */
#include "Scripts/Events/Rentaisen/WaterBattle/WaterGunBattle.h"

#include "Engine/Audio/AudioClip.h"
#include "Scripts/Battle/Records/TurnDataWaterBattle.h"
#include "Scripts/Battle/Views/StateCallbacks.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(WaterGunBattle, m_playerWaterBattleGO, m_enemyWaterBattleGO)

namespace {

Ref<WaterGunBattle> gunsOf(Animator& inGun) { return inGun.GetGameObject().Parent()->GetComponent<WaterGunBattle>(); }

void startDamage(Animator& inGun)
{
    // The first gun to get here takes the delegate away and leaves an empty one, so the second gun
    // doesn't start the damage again.
    const auto guns = gunsOf(inGun);
    if (const auto start = guns ? std::exchange(guns->StartDamageDelegate, {}) : std::function<void()>())
        start();
}

void end(Animator& inGun)
{
    inGun.SetEnabled(false);
    if (const auto guns = gunsOf(inGun); guns && guns->EndDelegate)
        guns->EndDelegate();
}

const OnStateEnter<startDamage> START_DAMAGE {"WaterGunDamageSmb"};
const OnStateEnter<end> END {"WaterGunEffectEndSmb"};

}

Task<> WaterGunBattle::Setup(SpeedStream inSpeed, std::function<void()> inStartDamage, std::function<void()> inEnd,
                             Shared<TurnDataWaterBattle> inData, CancellationToken inToken)
{
    if (inData->StartWaterBattleSe) {
        MorvekSoundManager::PlaySe(inData->StartWaterBattleSe);
        co_await inSpeed.Wait(inData->StartWaterBattleSe->Length(), inToken);
    }
    // Both delegates must be set before a gun becomes active, as its animator may call them from
    // then on.
    StartDamageDelegate = std::move(inStartDamage);
    EndDelegate = std::move(inEnd);
    if (!inData->DefenderStatusList.empty())
        fire(*m_playerWaterBattleGO, inSpeed);
    if (!inData->AttackerStatusList.empty())
        fire(*m_enemyWaterBattleGO, inSpeed);
}

void WaterGunBattle::fire(GameObject& ioGun, SpeedStream inSpeed)
{
    inSpeed.Drive(ioGun.GetComponent<Animator>());
    ioGun.SetActive(true);
}

}
