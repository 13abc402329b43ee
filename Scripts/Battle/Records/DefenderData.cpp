/*
 * Records what one attack did to a member: the status, the effect flags and copies of those whom
 * it makes serious. Status and flags are overwritten but the lists only grow, so ResetDefenderData
 * has to run between attacks.
 */
#include "Scripts/Battle/Records/DefenderData.h"

#include "Scripts/Battle/Records/SwordStatusData.h"

namespace Morvek {

// Defaulted here because SeriousList needs the complete SwordStatusData, which the header only
// declares.
DefenderData::DefenderData() = default;
DefenderData::DefenderData(const DefenderData&) = default;
DefenderData& DefenderData::operator=(const DefenderData&) = default;
DefenderData::~DefenderData() = default;

void DefenderData::SetupDefenderData(const SwordStatusDic& inMembers, const RAttack::RDef& inOutcome,
                                     TurnEffectFlags inFlags)
{
    Status = inOutcome.status;
    // A critical hit with PROTECTIVE_AMULET, for example, ends with SwordBreak, Resurrection and
    // Critical on top of the attack's own flags.
    IsEffect = inFlags | BreakFlagsOf(Status);
    if (inOutcome.is_damage_effect)
        IsEffect |= BattleData::SwordScratch;
    if (inOutcome.critical)
        IsEffect |= BattleData::Critical;
    if (inOutcome.is_parry)
        IsEffect |= BattleData::KiwameShortSword;
    for (const int serialId : inOutcome.serious)
        SeriousList.push_back(inMembers.Get(serialId)->Copy());
}

void DefenderData::UpdateDefenderData(const SwordStatusData& inMember, int inStatus, TurnEffectFlags inFlags,
                                      int inSeriousSerialId)
{
    Status = inStatus;
    IsEffect = inFlags;
    // The id is only compared with 0; the copy is of inMember whatever the id says.
    if (inSeriousSerialId != 0)
        SeriousList.push_back(inMember.Copy()); // the member itself would own itself
}

void DefenderData::ResetDefenderData()
{
    IsEffect = BattleData::NONE;
    DefenseDataList.clear();
    SeriousList.clear();
}

TurnEffectFlags DefenderData::BreakFlagsOf(int inStatus)
{
    if (inStatus == BattleData::PROTECTIVE_AMULET || inStatus == BattleData::RESURRECTING_AMULET)
        return TurnEffectFlags(BattleData::SwordBreak) | BattleData::Resurrection;
    return inStatus == BattleData::DEATH ? BattleData::SwordBreak : BattleData::NONE;
}

// Fields are initialised in the order of their declaration, so each id must stay declared ahead of
// the copy that looks it up.
DeflectData::DeflectData(const SwordStatusDic& inMembers, const JsonValue& inDeflection)
    : GuardSerialId(inDeflection["guard_serial_id"].Int()), GuardStatusData(inMembers.Get(GuardSerialId)->Copy()),
      TargetSerialId(inDeflection["target_serial_id"].Int()), TargetStatusData(inMembers.Get(TargetSerialId)->Copy())
{
}

}
