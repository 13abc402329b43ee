/*
 * Builds the record of one attack and changes the shared member table on the way. setFlags picks a
 * single kind and adds what the outcomes bring, setAttackers chooses the attackers by those flags,
 * and addDefender takes each outcome with the slash flags among them. markSeriousMembers comes
 * last, as it reads the defenders' lists. The steps can't change places, since the later ones read
 * what the earlier ones left.
 */
#include "Scripts/Battle/Records/TurnDataHakujinsen.h"

namespace Morvek {

namespace {

// The kinds of attack that leave a slash of their own on the defender.
constexpr TurnEffectFlags DAMAGE_FLAGS = TurnEffectFlags(BattleData::TwoSwordsAttack) | BattleData::KiwameLargeSword
    | BattleData::KiwameSpear | BattleData::KiwameHalberd;

BattleData::TurnEffectFlag kindOf(const RAttack& inAttack, const SwordStatusData& inAttacker)
{
    // The order is the priority, as the first match wins: an attack with both double_ and is_skill
    // set is a TwoSwordsAttack, and never reaches Tsurugi.
    const std::pair<bool, BattleData::TurnEffectFlag> kinds[] {
        {inAttack.double_ > 0, BattleData::TwoSwordsAttack},
        {inAttack.is_magnification_damage, BattleData::KiwameLargeSword},
        {inAttack.is_skill_attack_times_change, BattleData::KiwameSpear},
        {inAttack.is_skill, BattleData::Tsurugi},
        {inAttack.is_stun_attack, BattleData::KiwameHalberd},
        {inAttacker.Condition == SwordData::CONDITION_STUN, BattleData::StunRelease},
        {inAttack.support.has_value(), BattleData::Support},
        {inAttack.is_companion, BattleData::Companion},
        {inAttack.raid_ressurect_id != 0, BattleData::RaidResurrectTeam},
        {inAttack.raid_slash_id != 0, BattleData::RaidSelkaranSlash},
        {inAttack.raid_is_boss_attack, BattleData::RaidBossAttack},
        {inAttack.raid_enemy_defeat_id != 0, BattleData::RaidEnemyDefeat},
    };
    for (const auto& [applies, kind] : kinds) {
        if (applies)
            return kind;
    }
    return BattleData::NormalAttack;
}

}

TurnDataHakujinsen::TurnDataHakujinsen(const MemberTable& ioTable, const RAttack& inAttack)
    : BattleApiAttacksData(inAttack)
{
    setFlags(ioTable.members);
    setAttackers(ioTable.members);
    // The mask lets only the slash kinds through: a TwoSwordsAttack that is also Critical hands on
    // TwoSwordsAttack alone, and a Tsurugi hands on nothing.
    for (const RAttack::RDef& outcome : inAttack.def)
        addDefender(ioTable, outcome, TurnEffectFlag & DAMAGE_FLAGS);
    // The list can be empty, as after a RaidResurrectTeam by a sword that isn't special, and
    // front() needs an entry.
    if (!AttackerStatusList.empty()) {
        for (const Shared<SwordStatusData>& defender : DefenderStatusList)
            defender->DefenderData.StruckBy = AttackerStatusList.front()->AttackSwordType();
    }
    markSeriousMembers(ioTable.members);
    TurnPositionDataClass = {inAttack.player, inAttack.enemy};
}

void TurnDataHakujinsen::setFlags(const SwordStatusDic& ioMembers)
{
    const RAttack& attack = BattleApiAttacksData;
    SwordStatusData& attacker = *ioMembers.Get(attack.atk);
    TurnEffectFlag = kindOf(attack, attacker);
    // Cleared only after kindOf has read it. A stunned attacker whose attack matched an earlier
    // kind keeps its condition.
    if (Has(BattleData::StunRelease))
        attacker.Condition = SwordData::CONDITION_NONE;
    if (attack.one_on_one)
        TurnEffectFlag |= BattleData::OneOnOne;
    // The flags belong to the whole turn: one critical outcome among three is enough to set
    // Critical.
    for (const RAttack::RDef& outcome : attack.def) {
        if (outcome.critical)
            TurnEffectFlag |= BattleData::Critical;
        if (outcome.is_parry)
            TurnEffectFlag |= BattleData::KiwameShortSword;
        if (!outcome.serious.empty())
            TurnEffectFlag |= BattleData::Serious;
        TurnEffectFlag |= woundFlagsOf(*ioMembers.Get(outcome.serial_id), outcome);
    }
}

void TurnDataHakujinsen::setAttackers(SwordStatusDic& ioMembers)
{
    const RAttack& attack = BattleApiAttacksData;
    // Copied after setFlags, so an attacker just released from its stun is listed without it.
    const Shared<SwordStatusData> attacker = ioMembers.Get(attack.atk)->CopyAsAttacker();
    if (Has(BattleData::TwoSwordsAttack)) {
        AttackerStatusList = {attacker, ioMembers.Get(attack.double_)->CopyAsAttacker()};
    } else if (Has(BattleData::Companion)) {
        for (const auto& [serialId, member] : ioMembers) {
            if (!member->IsEnemy)
                AttackerStatusList.push_back(member->CopyAsAttacker());
        }
    } else if (Has(BattleData::Support)) {
        // The supporter is made from the reply itself and not looked up among the members.
        AttackerStatusList = {Make<SwordStatusData>(*attack.support)};
    } else if (!Has(BattleData::RaidResurrectTeam)) {
        AttackerStatusList = {attacker};
    } else if (SwordData::GetIsSpecialSword(attacker->SwordId)) {
        attacker->AdvRaidChangeSword(attack.raid_ressurect_id);
        AttackerStatusList = {attacker};
        // The table gets a copy of its own, so later changes to the member don't reach the
        // attacker listed here.
        ioMembers.Set(attacker->SerialId, attacker->Copy());
    }
}

void TurnDataHakujinsen::markSeriousMembers(const SwordStatusDic& ioMembers) const
{
    for (const Shared<SwordStatusData>& defender : DefenderStatusList) {
        for (const Shared<SwordStatusData>& serious : defender->DefenderData.SeriousList) {
            // The flag goes to the table's own member, found by serial id, and not to the entry in
            // the defender's list.
            SwordStatusData& member = *ioMembers.Get(serious->SerialId);
            member.SetSerious(true);
            // The copy was taken before an amulet gave anything back.
            for (const Shared<SwordStatusData>& listed : member.DefenderData.SeriousList)
                listed->TurnEndHP = ioMembers.Get(listed->SerialId)->TurnEndHP;
        }
    }
}

}
