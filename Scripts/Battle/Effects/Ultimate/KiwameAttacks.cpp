/*
 * Four sword attacks built on BattleEffectAttack, which differ in the options given to its
 * constructor and in the steps they override. The turn passed to the base supplies attacker and
 * defenders: the Hakujinsen turn for three of them, the pre-emptive one for the long sword. Those
 * three override shake and hand its callback on to the defender's DamageShake. The long sword
 * replaces the whole damage step instead, since there members shake who aren't defenders.
 */
#include "Scripts/Battle/Effects/Ultimate/KiwameAttacks.h"

#include "Engine/Scenes/Transform.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Battle/Members/DamageShake.h"

namespace Morvek {

BattleEffectKiwameLargeSword::BattleEffectKiwameLargeSword(Shared<BattleTurnData> inBattle)
    : BattleEffectAttack(inBattle, inBattle->GetTurnDataHakujinsen(),
                         {.cutInFlag = "KiwameLargeSwordFlag",
                          .strokePath = "Ultimate/LargeSword/KiwameLargeSwordAttackEffect",
                          .canBeParried = true,
                          .strikesWholeSide = true})
{
}

void BattleEffectKiwameLargeSword::shake(const SwordStatusData& inDefender, std::function<void()> inCallback) const
{
    viewOf(inDefender).DamageShake->PlayKiwameLarge(std::move(inCallback));
}

BattleEffectKiwameSpear::BattleEffectKiwameSpear(Shared<BattleTurnData> inBattle)
    : BattleEffectAttack(inBattle, inBattle->GetTurnDataHakujinsen(),
                         {.cutInFlag = "KiwameSpearFlag",
                          .strokePath = "Ultimate/Spear/KiwameSpearAttackEffect",
                          .canBeParried = true})
{
}

void BattleEffectKiwameSpear::shake(const SwordStatusData& inDefender, std::function<void()> inCallback) const
{
    viewOf(inDefender).DamageShake->PlayKiwameSpear(inDefender.IsEnemy, std::move(inCallback));
}

BattleEffectKiwameHalberd::BattleEffectKiwameHalberd(Shared<BattleTurnData> inBattle)
    : BattleEffectAttack(inBattle, inBattle->GetTurnDataHakujinsen(),
                         {.cutInFlag = "KiwameHalberdFlag", .strokePath = "Ultimate/Halberd/KiwameHalberdAttackEffect"})
{
}

void BattleEffectKiwameHalberd::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // The reference is bound here and dereferenced in markAsStunned, so the prefab has to be
    // requested before the damage step can run.
    ioAssetList.emplace_back(prefabPath("Condition/Stun/StunEffect"), m_stunEffectPrefab);
    BattleEffectAttack::SetAssetLoad(ioAssetList);
}

void BattleEffectKiwameHalberd::stepForward() const { lineUp().PlayCharacterForwardDontGoBack(attacker()); }

void BattleEffectKiwameHalberd::startDamageEffect()
{
    BattleEffectAttack::startDamageEffect();
    for (const Shared<SwordStatusData>& defender : m_turnDataBase->DefenderStatusList) {
        // A member whose view already has a stun effect is passed over, so that he doesn't get a
        // second clone on top of the first.
        if (defender->Condition != SwordData::CONDITION_NONE && !viewOf(*defender).CheckStunEffect())
            markAsStunned(*defender);
    }
}

void BattleEffectKiwameHalberd::shake(const SwordStatusData& inDefender, std::function<void()> inCallback) const
{
    // The second argument tells odd places from even ones: PartyOrder 1 and 3 pass true, 0 and 2
    // pass false.
    viewOf(inDefender)
        .DamageShake->PlayKiwameHalberd(inDefender.IsEnemy, inDefender.PartyOrder % 2 == 1, std::move(inCallback));
}

void BattleEffectKiwameHalberd::markAsStunned(const SwordStatusData& inDefender) const
{
    BattleSwordHelper& view = viewOf(inDefender);
    // As a child of the object that carries DamageShake, the mark moves along with it.
    Animator& mark = *Clone(*m_stunEffectPrefab, &view.DamageShake->GetGameObject()).GetComponent<Animator>();
    battle().Speed().Drive(&mark);
    if (!inDefender.IsEnemy)
        Mirror(mark.GetTransform());
    view.SetStunEffect(mark);
}

BattleEffectKiwameLongSword::BattleEffectKiwameLongSword(Shared<BattleTurnData> inBattle)
    : BattleEffectAttack(inBattle, inBattle->GetTurnDataPreEmptiveAttack(),
                         {.cutInFlag = "KiwameLongSwordFlag",
                          .strokePath = "Ultimate/LongSword/KiwameLongSwordAttackEffect",
                          .strikesWholeSide = true})
{
}

const SwordStatusList& BattleEffectKiwameLongSword::attackedSide() const
{
    // The cast holds because the constructor gives the base the pre-emptive turn and no other
    // kind.
    return static_cast<const TurnDataPreEmptiveAttack&>(*m_turnDataBase).AttackedSideStatusList;
}

void BattleEffectKiwameLongSword::stepForward() const { lineUp().PlayCharacterForwardDontGoBack(attacker()); }

void BattleEffectKiwameLongSword::startAttackEffect()
{
    BattleEffectAttack::startAttackEffect();
    // stepForward sent him out with the variant that doesn't return by itself, so the way back is
    // started here, together with the stroke.
    viewOf(attacker()).PlayBack(attacker());
}

void BattleEffectKiwameLongSword::startDamageEffect()
{
    // Damage is shown on the defenders alone, while the shake below runs over the whole attacked
    // side.
    for (const Shared<SwordStatusData>& defender : m_turnDataBase->DefenderStatusList)
        playDamage(*defender);
    // std::exchange hands this to the first member and leaves an empty function for the others: of
    // three members, one gets the callback and two get nothing. So playCharacterMove runs for one
    // shake, not once per member. The captured Shared keeps the effect alive until then.
    std::function<void()> giveWay = [effect = Shared(this)] { effect->playCharacterMove(); };
    for (const Shared<SwordStatusData>& member : attackedSide())
        viewOf(*member).DamageShake->PlayKiwameLongSword(member->PartyOrder, member->IsEnemy,
                                                         std::exchange(giveWay, {}));
}

void BattleEffectKiwameLongSword::playCharacterMove() const
{
    for (const Shared<SwordStatusData>& member : attackedSide()) {
        // Members who are still in the fight keep their places; the others move to the death
        // position.
        if (member->DefenderData.IsOut())
            viewOf(*member).PlayCharaMove(member->IsEnemy, BattleData::THUMBNAIL_POS_DEATH, 0.3f);
    }
}

}
