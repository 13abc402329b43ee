#include "Scripts/Common/SwordRecords/SwordBaseData.h"

#include "Scripts/Api/Repository/Records/RBattleSlot.h"
#include "Scripts/Api/Repository/Records/RSword.h"
#include "Scripts/MasterData/MasterTable/SwordFalroLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/SwordMasterTable.h"

namespace Morvek {

namespace {

constexpr int EMPTY = -1;

// Two swords that join for a story are shown as the ones they are.
constexpr std::array<std::pair<int, int>, 2> TEMPORARY_FORMS {{{90005, 174}, {90006, 176}}};
constexpr int TEMPORARY_FORM_RARITY = 2;

}

void SwordBaseData::UpdateData(const RSwordAndEquip& inSword)
{
    SerialId = inSword.serial_id;
    SwordId = inSword.sword_id;
    Symbol = inSword.symbol;
    Rarity = inSword.rarity;
    Level = inSword.level;
    Exp = inSword.exp;
    FalroLevel = inSword.falro_level;
    FalroExp = inSword.falro_exp;
    SpecialVoiceStatus = inSword.special_voice_status;
    EvolNum = inSword.evol_num;
    Hp = inSword.hp;
    HpMax = inSword.hp_max;
    Atk = inSword.atk;
    Def = inSword.def;
    Mobile = inSword.mobile;
    Back = inSword.back;
    Scout = inSword.scout;
    Hide = inSword.hide;
    HpUp = inSword.hp_up;
    AtkUp = inSword.atk_up;
    DefUp = inSword.def_up;
    MobileUp = inSword.mobile_up;
    BackUp = inSword.back_up;
    ScoutUp = inSword.scout_up;
    HideUp = inSword.hide_up;
    Loyalties = inSword.loyalties;
    Fatigue = inSword.fatigue;

    EquipSerialIdOne = inSword.equip_serial_id1.value_or(EMPTY);
    EquipSerialIdTwo = inSword.equip_serial_id2.value_or(EMPTY);
    EquipSerialIdThree = inSword.equip_serial_id3.value_or(EMPTY);
    EquipSerialIdFour = inSword.equip_serial_id4.value_or(EMPTY);
    HorseSerialId = inSword.horse_serial_id.value_or(EMPTY);
    EquipItemId = inSword.item_id.value_or(EMPTY);
    ArtifactSerialId1 = inSword.artifact_serial_id1.value_or(EMPTY);
    ArtifactSerialId2 = inSword.artifact_serial_id2.value_or(EMPTY);
    IsGetArtifactUsageScore = inSword.is_get_artifact_usage_score;

    Protect = inSword.protect;
    SwordStatus = inSword.status;
    RecoveredAt = inSword.recovered_at;
    CreatedAt = inSword.created_at;
    BurnoutStatus = inSword.burnout_status;
    BurnoutRecoveryAt = inSword.burnout_recovery_at;
    ClearPartyData();
    replaceTemporaryForm();
    setFromMaster();
}

void SwordBaseData::UpdateData(const RPlayerResultSlot& inSlot)
{
    SerialId = inSlot.serial_id;
    SwordId = inSlot.sword_id;
    Symbol = inSlot.symbol;
    Rarity = inSlot.rarity;
    Level = inSlot.level;
    Exp = inSlot.exp;
    FalroLevel = inSlot.falro_level;
    FalroExp = inSlot.falro_exp;
    Hp = inSlot.hp;
    HpMax = inSlot.hp_max;
    Fatigue = inSlot.fatigue;
    EquipSerialIdOne = inSlot.equip_serial_id1.value_or(EMPTY);
    EquipSerialIdTwo = inSlot.equip_serial_id2.value_or(EMPTY);
    EquipSerialIdThree = inSlot.equip_serial_id3.value_or(EMPTY);
    EquipSerialIdFour = inSlot.equip_serial_id4.value_or(EMPTY);
    EquipItemId = inSlot.item_id.value_or(EMPTY);
    BurnoutStatus = inSlot.burnout_status;
    BurnoutRecoveryAt = inSlot.burnout_recovery_at;
    IsBattleResult = true;
    BattleStatus = inSlot.status;
    BattleSerious = inSlot.is_serious;
    BattleTemporary = inSlot.is_temporary;
    BattleIsSkillBonusExp = inSlot.is_skill_bonus_exp;
    replaceTemporaryForm();
    setFromMaster();
}

void SwordBaseData::UpdateData(const REnemyResultSlot& inSlot)
{
    SerialId = inSlot.serial_id;
    SwordId = inSlot.sword_id;
    FalroLevel = 1;
    Hp = inSlot.hp;
    HpMax = inSlot.hp_max;
    Fatigue = inSlot.fatigue;
    EquipSerialIdOne = inSlot.equip_serial_id1.value_or(EMPTY);
    EquipSerialIdTwo = inSlot.equip_serial_id2.value_or(EMPTY);
    EquipSerialIdThree = inSlot.equip_serial_id3.value_or(EMPTY);
    EquipSerialIdFour = inSlot.equip_serial_id4.value_or(EMPTY);
    IsEnemy = true;
    IsBattleResult = true;
    BattleStatus = inSlot.status;
    ClearPartyData();
    setFromMaster();

    const SwordMaster* const master = SwordId > 0 ? SwordMasterTable::GetData(SwordId) : nullptr;
    if (!master)
        return;
    Symbol = master->Symbol;
    Rarity = master->Rarity;
    Atk = master->Atk;
    Def = master->Def;
    Mobile = master->Mobile;
    Back = master->Back;
    Scout = master->Scout;
    Hide = master->Hide;
    HpUp = master->HpUp;
    AtkUp = master->AtkUp;
    DefUp = master->DefUp;
    MobileUp = master->MobileUp;
    BackUp = master->BackUp;
    ScoutUp = master->ScoutUp;
    HideUp = master->HideUp;
    Loyalties = master->Loyalties;
}

void SwordBaseData::UpdatePartyData(int inPartyId, int inPartyStatus, int inPartySlot)
{
    PartyId = inPartyId;
    PartyStatus = inPartyStatus;
    PartySlot = inPartySlot;
}

bool SwordBaseData::IsEquipped(int inSerialId) const
{
    return HorseSerialId == inSerialId || std::ranges::count(GetEquipSerialIdArray(), inSerialId) > 0;
}

std::array<int, SwordData::MAX_EQUIP_SLOT_COUNT> SwordBaseData::GetEquipSerialIdArray() const
{
    return {EquipSerialIdOne, EquipSerialIdTwo, EquipSerialIdThree, EquipSerialIdFour};
}

void SwordBaseData::replaceTemporaryForm()
{
    for (const auto& [joined, shown] : TEMPORARY_FORMS) {
        if (SwordId != joined)
            continue;
        SwordId = shown;
        Rarity = TEMPORARY_FORM_RARITY;
        return;
    }
}

void SwordBaseData::setFromMaster()
{
    const SwordMaster* const master = SwordId > 0 ? SwordMasterTable::GetData(SwordId) : nullptr;
    if (!master)
        return;
    Name = master->Name;
    BaseId = master->BaseId;
    EquipSlot = master->EquipSlot;
    MasterType = master->Type;
    MasterOrderNumber = master->OrderNum;
    MasterIsKiwame = master->IsKiwame();
    setFalroExpForSorting(master->FalroGrowType);
}

void SwordBaseData::setFalroExpForSorting(int inGrowType)
{
    if (FalroLevel <= 0)
        return;
    const auto [begin, end] = SwordFalroLevelMasterTable::GetExpInterval(FalroLevel, inGrowType);
    FalroExpForSorting = begin == end ? 0 : float(FalroExp - begin) / float(end - begin);
}

}
