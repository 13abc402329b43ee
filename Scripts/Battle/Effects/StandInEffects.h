/*
 * Lets the battle run with simple effects under the names of the full ones. The aliases at the end
 * map attack names to StandInAttack and names of follow-up effects to StandInReaction, so code
 * that builds an effect by name needs no change. Two names have classes of their own, because one
 * reads a different turn and the other has extra methods.
 */
#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Battle/Members/DamageShake.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"

namespace Morvek {

// Stand-ins for the effects that aren't built yet: a bare blow for every attack, and nothing for what follows one.

class StandInAttack : public BattleEffectBase {
public:
    // Without a turn of its own, the attack takes the Hakujinsen one. inBattle is copied, not
    // moved, because the second argument still reads it and the order of evaluation isn't fixed.
    explicit StandInAttack(Shared<BattleTurnData> inBattle) : StandInAttack(inBattle, inBattle->GetTurnDataHakujinsen())
    {
    }
    StandInAttack(Shared<BattleTurnData> inBattle, Shared<TurnDataBase> inTurn) : BattleEffectBase(inBattle, inTurn)
    {
        createDefenderEffect();
    }

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override
    {
        ioAssetList.emplace_back(prefabPath(DAMAGE_NUM_PATH), m_damageNumPrefab);
    }

    // The attacker steps forward, after 0.4 the blow lands on all defenders at once, and after 0.9
    // more the base effect takes over: 1.3 in all, in the time of inSpeed. The turn needs at least
    // one attacker; with no defenders the waits still run.
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override
    {
        lineUp().PlayCharacterForward(*m_turnDataBase->AttackerStatusList.at(0));
        co_await inSpeed.Wait(0.4f, inToken);
        for (const Shared<SwordStatusData>& defender : m_turnDataBase->DefenderStatusList) {
            // Each defender's shake gets its own backward callback.
            viewOf(*defender).DamageShake->PlayDamageShake(backwardCallback());
            viewOf(*defender).PlayDamage(*defender, *m_damageNumPrefab, nullptr);
        }
        co_await inSpeed.Wait(0.9f, inToken);
        co_await BattleEffectBase::StartEffect(inSpeed, inToken);
    }

private:
    Ref<GameObject> m_damageNumPrefab;
};

class StandInReaction : public BattleEffectBase {
public:
    // Takes whatever arguments the real effect would and keeps none of them, so one class can
    // serve constructors of different shapes.
    explicit StandInReaction(const auto&...) { }
};

// A class and not an alias, since its blow comes from the pre-emptive turn.
class BattleEffectKiwameLongSword final : public StandInAttack {
public:
    explicit BattleEffectKiwameLongSword(Shared<BattleTurnData> inBattle)
        : StandInAttack(inBattle, inBattle->GetTurnDataPreEmptiveAttack())
    {
    }
};

// Offers the steps that a volley calls, each doing nothing, and drops the turn it is given.
class BattleEffectKiwameSword final : public BattleEffectBase {
public:
    explicit BattleEffectKiwameSword(Shared<TurnDataEnsen> inTurn) { }
    Task<> StartDeflectThumbnailEffect(std::vector<DeflectData> inPlayerDeflectList,
                                       std::vector<DeflectData> inEnemyDeflectList, CancellationToken inToken)
    {
        return {};
    }
    void StartKiwameSwordEffect(bool inIsPlayer, const std::string& inFlagKey) { }
    void StartDeflectThumbnailAnimation(const std::vector<DeflectData>& inDeflectList) { }
};

using BattleEffectNormalAttack = StandInAttack;
using BattleEffectTwoSwordsAttack = StandInAttack;
using BattleEffectKiwameLargeSword = StandInAttack;
using BattleEffectKiwameSpear = StandInAttack;
using BattleEffectKiwameHalberd = StandInAttack;
using BattleEffectTsurugi164 = StandInAttack;
using BattleEffectStunRelease = StandInAttack;
using BattleEffectSupport = StandInAttack;
using BattleEffectCompanion = StandInAttack;
using BattleEffectTsurugi206 = StandInReaction;
using BattleEffectScratch = StandInReaction;
using BattleEffectSerious = StandInReaction;
using BattleEffectSwordBreak = StandInReaction;
using BattleEffectResurrection = StandInReaction;
using BattleEffectOneOnOne = StandInReaction;

}
