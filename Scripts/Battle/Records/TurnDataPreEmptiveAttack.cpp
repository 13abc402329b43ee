/*
 * Builds the record of a strike from raw JSON, all in the constructor. Each outcome is brought
 * into the form of close combat and then takes the same way through woundFlagsOf and addDefender.
 * At the end the members opposite the attacker who stood at the start are copied.
 */
#include "Scripts/Battle/Records/TurnDataPreEmptiveAttack.h"

namespace Morvek {

namespace {

// Written as in close combat, but for two fields.
RAttack::RDef readOutcome(JsonValue inOutcome)
{
    // Damage that isn't a list is dropped before the conversion, which then finds no such field.
    if (!inOutcome["damage"].IsList())
        inOutcome.Remove("damage");
    // Arrives as a number: 2 becomes true, 0 false.
    inOutcome.Set("critical", inOutcome["critical"].Int() > 0);
    return inOutcome.To<RAttack::RDef>();
}

// Where no sword can break, one that is beaten keeps a last point of health.
bool stoodAtTurnStart(const SwordStatusData& inMember)
{
    // A member who started with 1 counts as fallen if this is true, and as standing if not.
    const bool isBeatenAtOne =
        BattleData::CheckDestroyedBattle() ? inMember.InitHPStatus() < BattleData::DEFEATED : inMember.IsDamaged;
    return inMember.TurnStartHP > (isBeatenAtOne ? 1 : 0);
}

}

TurnDataPreEmptiveAttack::TurnDataPreEmptiveAttack(const MemberTable& ioTable, const JsonValue& inAttack)
{
    const SwordStatusData& attacker = *ioTable.members.Get(inAttack["atk"].Int());
    AttackerStatusList.push_back(attacker.CopyAsAttacker());
    for (const JsonValue& entry : inAttack["def"].Elements()) {
        const RAttack::RDef outcome = readOutcome(entry);
        TurnEffectFlag |= woundFlagsOf(*ioTable.members.Get(outcome.serial_id), outcome);
        addDefender(ioTable, outcome, BattleData::NONE);
    }
    for (const auto& [serialId, member] : ioTable.members) {
        if (member->IsEnemy != attacker.IsEnemy && stoodAtTurnStart(*member))
            AttackedSideStatusList.push_back(member->Copy());
    }
}

}
