/*
 * Builds a member from a battle record, a SwordInfo or a support sword, and keeps its health and
 * soldiers up to date as attacks hit it. The setup methods all go through takeHits, which makes
 * the old end health the new start health and takes the hits off. The status then comes from the
 * record or, for volleys, from the health that is left. Turns keep what Copy returns, since the
 * member itself moves on with the next attack.
 */
#include "Scripts/Battle/Records/SwordStatusData.h"

#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Sortie/SwordInfo.h"

namespace Morvek {

namespace {

const SwordMaster& masterOf(int inSwordId)
{
    const SwordMaster* const master = SwordMasterTable::GetData(inSwordId);
    return master ? *master : throw std::out_of_range(Format("A battle with the unknown sword {}", inSwordId));
}

// The highest share of its health at which a sword has that status.
float healthShareOf(int inStatus)
{
    // A status without a case of its own counts as full health.
    switch (inStatus) {
    case BattleData::MINOR_INJURY:
        return SwordData::MINOR_INJURY_PERCENTAGE;
    case BattleData::MEDIUM_INJURY:
        return SwordData::MEDIUM_INJURY_PERCENTAGE;
    case BattleData::SERIOUS_INJURY:
        return SwordData::SERIOUS_INJURY_PERCENTAGE;
    default:
        return 1;
    }
}

}

SwordStatusData::SwordStatusData(const RMember& inMember, bool inIsEnemy)
    : SwordType(inMember.type), PartyOrder(inMember.party_order), ArtifactId1(inMember.artifact_id1),
      HorseId(inMember.horse_id), ItemId(inMember.item_id.value_or(0)), Condition(inMember.condition),
      Size(inMember.size)
{
    ImageId = masterOf(inMember.sword_id).ImageId;
    UpdateData(static_cast<const RSwordAndEquip&>(inMember));
    IsEnemy = inIsEnemy;
    IsLeader = inMember.is_leader;
    Fatigue = inMember.init_fatigue;
    setStartHp(inMember.hp);
    // Slots count from 1 and the list from 0, so slot 1 is SoldierList[0].
    for (int slotNo = 1; slotNo <= SwordData::MAX_EQUIP_SLOT_COUNT; ++slotNo)
        SoldierList.push_back(Make<EquipBaseData>(inMember, slotNo));
    SoldierList[0]->UpdateSoldierData(inMember.soldier1);
    SoldierList[1]->UpdateSoldierData(inMember.soldier2);
    SoldierList[2]->UpdateSoldierData(inMember.soldier3);
}

SwordStatusData::SwordStatusData(const SwordInfo& inSword, bool inIsEnemy)
    : SwordType(inSword.MasterType), PartyOrder(inSword.partyOrder),
      HorseId(inSword.horse ? inSword.horse->EquipId : EMPTY_INT), ItemId(inSword.equipItemID())
{
    ImageId = masterOf(inSword.SwordId).ImageId;
    UpdateData(inSword);
    IsEnemy = inIsEnemy;
    IsLeader = PartyOrder == 1;
    setStartHp(inSword.Hp);
    for (const int serialId : inSword.equipSerialIDs())
        SoldierList.emplace_back(Make<EquipBaseData>())->UpdateData(*inSword.getEquip(serialId));
}

// SoldierList stays empty here, so such a member cannot take a hit: takeHits would throw at the
// first slot.
SwordStatusData::SwordStatusData(const RSupportSword& inSupport) : PartyOrder(1)
{
    const SwordMaster& master = masterOf(inSupport.sword_id);
    UpdateData(inSupport, master);
    ImageId = master.ImageId;
    SwordType = master.Type;
    IsLeader = true;
    // The product is cut to a whole number: 45 health with a share of 0.5 would give 22.
    setStartHp(int(float(master.Hp) * healthShareOf(inSupport.status)));
}

Shared<SwordStatusData> SwordStatusData::Copy(bool inIsDefenderDataCopy) const
{
    const auto copy = Make<SwordStatusData>(*this);
    // The copied list still points to the member's own soldiers, and later hits would thin them in
    // every copy.
    for (Shared<EquipBaseData>& soldiers : copy->SoldierList)
        soldiers = Make<EquipBaseData>(*soldiers);
    if (!inIsDefenderDataCopy)
        copy->DefenderData.ResetDefenderData();
    return copy;
}

Shared<SwordStatusData> SwordStatusData::CopyAsAttacker() const
{
    // Hits that it took earlier are dropped from the copy, and its start health becomes its end
    // health, so it shows no loss while attacking.
    const Shared<SwordStatusData> copy = Copy(false);
    copy->UpdateAttacker();
    return copy;
}

void SwordStatusData::SetupDefenseDamageData(const SwordStatusDic& inMembers, const RAttack::RDef& inOutcome,
                                             TurnEffectFlags inFlags)
{
    // This has to come first, as it clears the flags and the serious members that
    // SetupDefenderData then fills in.
    takeHits(inOutcome.damage, !inOutcome.damage.empty());
    DefenderData.SetupDefenderData(inMembers, inOutcome, inFlags);
    // A condition that it already has wins over a new one, and a status beyond SERIOUS_INJURY
    // clears either.
    if (Condition == SwordData::CONDITION_NONE)
        Condition = inOutcome.condition;
    if (DefenderData.Status > BattleData::SERIOUS_INJURY)
        Condition = SwordData::CONDITION_NONE;
}

void SwordStatusData::SetupDefenseData(const JsonValue& inVolley)
{
    using Hits = std::vector<RAttack::RDef::RDamage>;
    const JsonValue& hits = inVolley["def"]; // false for none
    // An empty list still sets IsCanPlayDamageEffect, while false leaves it as it was.
    takeHits(hits.IsList() ? hits.To<Hits>() : Hits(), hits.IsList());
    DefenderData.IsDodge = inVolley["is_dodge"].Flag(DefenderData.IsDodge);
    setVolleyStatus();
}

void SwordStatusData::SetupDefenseData(const RDefenceUnit& inWaterVolley)
{
    takeHits(inWaterVolley.def, true);
    setVolleyStatus();
}

int SwordStatusData::AttackSwordType() const
{
    return SwordType == int(SwordTypeEnum::LargeSwordOgre) ? int(SwordTypeEnum::LargeSword) : SwordType;
}

void SwordStatusData::takeHits(const std::vector<RAttack::RDef::RDamage>& inHits, bool inShowsDamage)
{
    // This looks at the hits of the attack before, so it must run ahead of the reset.
    IsDamaged = IsDamaged || !DefenderData.DefenseDataList.empty();
    DefenderData.ResetDefenderData();
    DefenderData.IsCanPlayDamageEffect = DefenderData.IsCanPlayDamageEffect || inShowsDamage;
    // From 30 health, hits of 10 and 5 give a start of 30 and an end of 15.
    TurnStartHP = TurnEndHP;
    for (const RAttack::RDef::RDamage& damage : inHits) {
        const DefenseData& hit = DefenderData.DefenseDataList.emplace_back(damage);
        TurnEndHP -= hit.Sword;
        for (size_t slot = 0; slot < BattleData::EQUIP_MAX_NUM; ++slot)
            SoldierList.at(slot)->Soldier -= hit.Soldiers()[slot];
    }
}

void SwordStatusData::setVolleyStatus()
{
    // Exactly 0 is death; otherwise the injury is worked out from TurnEndHP and HpMax, so the hits
    // must already be off.
    DefenderData.Status = TurnEndHP == 0 ? BattleData::DEATH : TurnEndHPStatus();
}

const char* SwordStatusData::injuryStatusName(int inStatus) const
{
    // The order decides: an enemy id outranks IsSerious, which outranks the injury. MINOR_INJURY
    // itself still gets the battle picture.
    if (HasEnemyId())
        return SwordData::PREFAB_COMMON_BATTLE;
    if (IsSerious)
        return SwordData::PREFAB_COMMON_SERIOUS;
    return inStatus > BattleData::MINOR_INJURY ? SwordData::PREFAB_COMMON_INJURY : SwordData::PREFAB_COMMON_BATTLE;
}

}
