#pragma once

#include "Scripts/Records/Sorties/BattleBattleApi.h"

namespace Morvek {

class SwordStatusData;

using SwordStatusList = std::vector<Shared<SwordStatusData>>;
using SwordStatusDic = OrderedMap<int, Shared<SwordStatusData>>; // by serial id
using TurnEffectFlags = int64_t;                                 // bits of BattleData::TurnEffectFlag
using RAttack = BattleBattleApi::RBattle::RAttacks;
using RMember = ControllerBattle::RPlayerBase::RParty;

// One hit: what the sword loses in health, and each of its three units in soldiers.
struct DefenseData {
    explicit DefenseData(const RAttack::RDef::RDamage& inHit)
        : Sword(inHit.sword), Soldier1(inHit.soldier1), Soldier2(inHit.soldier2), Soldier3(inHit.soldier3)
    {
    }
    std::array<int, BattleData::EQUIP_MAX_NUM> Soldiers() const { return {Soldier1, Soldier2, Soldier3}; }

    int Sword, Soldier1, Soldier2, Soldier3;
};

// What one attack did to a member.
class DefenderData {
public:
    DefenderData();
    DefenderData(const DefenderData&);
    DefenderData& operator=(const DefenderData&);
    ~DefenderData();

    void SetupDefenderData(const SwordStatusDic& inMembers, const RAttack::RDef& inOutcome, TurnEffectFlags inFlags);
    // With a serial id other than 0, the member has become serious.
    void UpdateDefenderData(const SwordStatusData& inMember, int inStatus, TurnEffectFlags inFlags,
                            int inSeriousSerialId);
    void UpdateEnsenStatus(int inStatus) { Status = inStatus; }
    void ResetDefenderData(); // the status and the two flags stay

    bool Has(BattleData::TurnEffectFlag inFlag) const { return (IsEffect & inFlag) != 0; }
    bool IsOut() const { return Status == BattleData::DEFEATED || Status == BattleData::DEATH; }
    // SwordBreak and Resurrection, as a status asks for them.
    static TurnEffectFlags BreakFlagsOf(int inStatus);

    int Status = BattleData::NOTHING;
    int StruckBy = 0;     // the attacker's kind of sword, in close combat
    bool IsDodge = false; // of a volley
    bool IsCanPlayDamageEffect = false;
    TurnEffectFlags IsEffect = BattleData::NONE; // the attack's own flags, and those of the member's reaction
    std::vector<DefenseData> DefenseDataList;
    SwordStatusList SeriousList; // who becomes serious through this attack
};

// A guard takes the missiles that were meant for another member.
struct DeflectData {
    DeflectData(const SwordStatusDic& inMembers, const JsonValue& inDeflection);

    int GuardSerialId;
    Shared<SwordStatusData> GuardStatusData;
    int TargetSerialId;
    Shared<SwordStatusData> TargetStatusData;
};

}
