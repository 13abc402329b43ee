/*
 * Applies one outcome to a defender and keeps the copy that the replay shows. In addDefender the
 * order matters: what an amulet gives back is noted, the hits come off, the copy is taken, and
 * only then does the live member regain health. With 12 health, a hit of 12 and PROTECTIVE_AMULET,
 * the copy has TurnEndHP 0 and ResurrectionHP 1, and the member goes on with 1.
 */
#include "Scripts/Battle/Records/TurnDataBase.h"

#include "Scripts/Battle/Records/ISortieParty.h"

namespace Morvek {

TurnEffectFlags TurnDataBase::woundFlagsOf(const SwordStatusData& inDefender, const RAttack::RDef& inOutcome)
{
    const TurnEffectFlags scratch = inOutcome.is_damage_effect ? BattleData::SwordScratch : BattleData::NONE;
    // A defender with an enemy id adds neither break nor resurrection to the turn.
    return inDefender.HasEnemyId() ? scratch : scratch | DefenderData::BreakFlagsOf(inOutcome.status);
}

TurnEffectFlags TurnDataBase::scratchOf(int inStatus, bool inIsDamageEffect)
{
    // This relies on the numeric order of the statuses; one below MEDIUM_INJURY shows no scratch
    // even with the effect set.
    const bool isScratched =
        inIsDamageEffect && inStatus >= BattleData::MEDIUM_INJURY && inStatus <= BattleData::DEFEATED;
    return isScratched ? BattleData::SwordScratch : BattleData::NONE;
}

void TurnDataBase::addDefender(const MemberTable& ioTable, const RAttack::RDef& inOutcome,
                               TurnEffectFlags inDamageFlags)
{
    SwordStatusData& defender = *ioTable.members.Get(inOutcome.serial_id);
    applyStatus(ioTable, defender, inOutcome.status);
    // This must follow applyStatus, which would set the value back to 0.
    if (TurnEffectFlag == BattleData::RaidResurrectTeam && inOutcome.status < BattleData::DEATH)
        defender.ResurrectionHP = defender.HpMax;
    defender.SetupDefenseDamageData(ioTable.members, inOutcome, inDamageFlags);
    DefenderStatusList.push_back(defender.Copy());
    resurrect(ioTable, defender);
}

void TurnDataBase::applyStatus(const MemberTable& ioTable, SwordStatusData& ioMember, int inStatus)
{
    // A status without an amulet writes 0, which clears what an earlier turn gave back.
    ioMember.ResurrectionHP = inStatus == BattleData::RESURRECTING_AMULET ? ioMember.HpMax
        : inStatus == BattleData::PROTECTIVE_AMULET                       ? 1
                                                                          : 0;
    if (inStatus >= BattleData::DEATH)
        ioMember.SetSerious(false);
    if (inStatus == BattleData::DEATH && ioTable.sortie && !ioMember.IsEnemy)
        ioTable.sortie->RemovePartyMember(ioMember.SerialId);
}

void TurnDataBase::resurrect(const MemberTable& ioTable, SwordStatusData& ioMember)
{
    if (ioMember.ResurrectionHP < 1)
        return;
    // TurnStartHP stays as it is until takeHits carries the new health over at the next attack.
    ioMember.TurnEndHP = ioMember.ResurrectionHP;
    if (ioTable.sortie && !ioMember.IsEnemy)
        ioTable.sortie->UpdateHpDuringBattle(ioMember.SerialId, ioMember.TurnEndHP);
}

}
