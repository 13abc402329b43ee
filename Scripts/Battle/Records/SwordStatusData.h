#pragma once

#include "Scripts/Battle/Records/DefenderData.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/FightingSwordData.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"

namespace Morvek {

class SwordInfo;

// One member of either side. The battle's table holds it as it stands now; each turn keeps copies of those whom it
// concerns, as they stand after that turn.
class SwordStatusData final : public FightingSwordData {
public:
    using RDefenceUnit = BattleBattleApi::RWaterBattle::RTurn::RDefenceUnit;

    static constexpr int ENEMY_FIRST_INDEX = BattleData::PARTY_MAX_CHARACTER_NUM;
    static constexpr int LINE_UP_SIZE = 2 * BattleData::PARTY_MAX_CHARACTER_NUM;

    // Each throws for a sword that the master data lacks.
    SwordStatusData(const RMember& inMember, bool inIsEnemy);
    SwordStatusData(const SwordInfo& inSword, bool inIsEnemy);
    explicit SwordStatusData(const RSupportSword& inSupport);

    // With soldiers of its own.
    Shared<SwordStatusData> Copy(bool inIsDefenderDataCopy = true) const;
    Shared<SwordStatusData> CopyAsAttacker() const;

    // ---- One attack on this member: its hits are taken off at once, and nothing is clamped.
    void SetupDefenseDamageData(const SwordStatusDic& inMembers, const RAttack::RDef& inOutcome,
                                TurnEffectFlags inFlags);
    void SetupDefenseData(const JsonValue& inVolley);
    void SetupDefenseData(const RDefenceUnit& inWaterVolley);

    void UpdateAttacker() { TurnStartHP = TurnEndHP; }
    void SetSerious(bool inIsSerious) { IsSerious = inIsSerious; }

    // Its place in the line-up: 0 to 5 on the player's side, 6 to 11 on the enemy's.
    static int PartyIndexOf(int inPartyOrder, bool inIsEnemy)
    {
        return inPartyOrder - 1 + (inIsEnemy ? ENEMY_FIRST_INDEX : 0);
    }
    int PartyIndex() const { return PartyIndexOf(PartyOrder, IsEnemy); }

    int InitHPStatus() const { return SwordData::GetInjury(InitHP, HpMax); }
    int TurnStartHPStatus() const { return SwordData::GetInjury(TurnStartHP, HpMax); }
    int TurnEndHPStatus() const { return SwordData::GetInjury(TurnEndHP, HpMax); }
    // Which of its pictures shows it: "Battle", "Injury" or "Serious".
    const char* TurnStartInjuryStatusName() const { return injuryStatusName(TurnStartHPStatus()); }
    const char* TurnEndInjuryStatusName() const { return injuryStatusName(TurnEndHPStatus()); }
    int AttackSwordType() const; // an ogre slashes as a large sword does

    int SwordType = 0;
    bool IsSerious = false; // fights in earnest, since a grave wound
    int PartyOrder = 0;     // from 1
    int TurnStartHP = 0;
    int ResurrectionHP = 0; // what an amulet gives back in this turn
    int ArtifactId1 = 0;
    int HorseId = 0; // none unless above 0
    int ItemId = 0;  // the amulet
    int Condition = SwordData::CONDITION_NONE;
    Morvek::DefenderData DefenderData;
    EquipBaseList SoldierList; // its four slots; the first three fight
    bool IsDamaged = false;    // by an earlier attack
    int Size = 1;              // how many places of the line-up it takes

private:
    void setStartHp(int inHp) { InitHP = TurnStartHP = TurnEndHP = inHp; }
    void takeHits(const std::vector<RAttack::RDef::RDamage>& inHits, bool inShowsDamage);
    void setVolleyStatus();
    const char* injuryStatusName(int inStatus) const;
};

}
