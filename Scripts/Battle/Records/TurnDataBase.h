#pragma once

#include "Scripts/Battle/Records/SwordStatusData.h"

namespace Morvek {

class ISortieParty;

// Where the members stand after an attack, by party order: 0 is the line of close combat, -10 is out.
struct TurnPositionData {
    OrderedMap<int, int> PlayerPosDic, EnemyPosDic;
};

// The members as they stand while a record is read. Each turn that is made of it moves it on.
struct MemberTable {
    SwordStatusDic& members;
    ISortieParty* sortie = nullptr; // none outside the quest map
};

// One thing that the replay shows, with copies of the members in it.
class TurnDataBase : public Counted {
public:
    bool Has(BattleData::TurnEffectFlag inFlag) const { return (TurnEffectFlag & inFlag) != 0; }

    TurnEffectFlags TurnEffectFlag = BattleData::NONE;
    SwordStatusList AttackerStatusList, DefenderStatusList;
    TurnPositionData TurnPositionDataClass; // empty unless it is close combat

protected:
    // Scratch, break and resurrection, as far as a defender adds them to its turn.
    static TurnEffectFlags woundFlagsOf(const SwordStatusData& inDefender, const RAttack::RDef& inOutcome);
    // Whether a volley or the water scratches a member.
    static TurnEffectFlags scratchOf(int inStatus, bool inIsDamageEffect);
    // The defender takes the attack, and its copy joins DefenderStatusList.
    void addDefender(const MemberTable& ioTable, const RAttack::RDef& inOutcome, TurnEffectFlags inDamageFlags);

    // Before a member's copy is taken: it is lost, or notes what its amulet will give back.
    static void applyStatus(const MemberTable& ioTable, SwordStatusData& ioMember, int inStatus);
    // After that: it goes on with what it was given back.
    static void resurrect(const MemberTable& ioTable, SwordStatusData& ioMember);
};

}
