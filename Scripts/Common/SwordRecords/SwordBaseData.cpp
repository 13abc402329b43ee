/*
 * Fills the record of one sword from three kinds of server record: the player's sword, a player's
 * battle slot and an enemy's battle slot. Each UpdateData copies what its source gives through
 * setCondition and, for the player's swords, setGrowth. Only then does it look up the master data,
 * because the lookup goes by the SwordId just copied. Whatever a source doesn't give either stays
 * as it was or is set explicitly.
 */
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

// This source says nothing of the party, so the party fields go back to -1 and the caller has to
// set them again with UpdatePartyData.
void SwordBaseData::UpdateData(const RSwordAndEquip& inSword)
{
    setCondition(inSword);
    setGrowth(inSword);
    SpecialVoiceStatus = inSword.special_voice_status;
    EvolNum = inSword.evol_num;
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
    HorseSerialId = inSword.horse_serial_id.value_or(EMPTY);
    ArtifactSerialId1 = inSword.artifact_serial_id1.value_or(EMPTY);
    ArtifactSerialId2 = inSword.artifact_serial_id2.value_or(EMPTY);
    IsGetArtifactUsageScore = inSword.is_get_artifact_usage_score;
    Protect = inSword.protect;
    SwordStatus = inSword.status;
    RecoveredAt = inSword.recovered_at;
    CreatedAt = inSword.created_at;
    ClearPartyData();
    replaceTemporaryForm();
    setFromMaster();
}

// The stats, horse, artifacts and party of an existing record are left alone, so this is best
// applied to one that an RSwordAndEquip has filled before.
void SwordBaseData::UpdateData(const RPlayerResultSlot& inSlot)
{
    setCondition(inSlot);
    setGrowth(inSlot);
    IsBattleResult = true;
    BattleStatus = inSlot.status;
    BattleSerious = inSlot.is_serious;
    BattleTemporary = inSlot.is_temporary;
    BattleIsSkillBonusExp = inSlot.is_skill_bonus_exp;
    // Has to follow setGrowth, which would overwrite the rarity it sets, and precede
    // setFromMaster, which looks up the id it sets.
    replaceTemporaryForm();
    setFromMaster();
}

void SwordBaseData::UpdateData(const REnemyResultSlot& inSlot)
{
    setCondition(inSlot);
    // The slot's growth isn't read. Level 1 is set before setFromMaster because
    // setFalroExpForSorting does nothing for a level of 0.
    FalroLevel = 1;
    IsEnemy = true;
    IsBattleResult = true;
    BattleStatus = inSlot.status;
    ClearPartyData();
    setFromMaster();

    // An enemy's symbol, rarity and stats come straight from the master data. Without an entry
    // they keep their earlier values, which are 0 in a new record.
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

// Compares with the four equipment slots and the horse; the amulet and the artifacts don't count.
// Empty slots hold -1, so asking for -1 says yes as soon as one is free, and callers should pass a
// real serial id.
bool SwordBaseData::IsEquipped(int inSerialId) const
{
    return HorseSerialId == inSerialId || std::ranges::count(GetEquipSerialIdArray(), inSerialId) > 0;
}

std::array<int, SwordData::MAX_EQUIP_SLOT_COUNT> SwordBaseData::GetEquipSerialIdArray() const
{
    return {EquipSerialIdOne, EquipSerialIdTwo, EquipSerialIdThree, EquipSerialIdFour};
}

// Works for any record with fields of these names. The optional serial ids become -1 when absent,
// so an emptied slot doesn't keep its old id.
template<class Source>
void SwordBaseData::setCondition(const Source& inSource)
{
    SerialId = inSource.serial_id;
    SwordId = inSource.sword_id;
    Hp = inSource.hp;
    HpMax = inSource.hp_max;
    Fatigue = inSource.fatigue;
    EquipSerialIdOne = inSource.equip_serial_id1.value_or(EMPTY);
    EquipSerialIdTwo = inSource.equip_serial_id2.value_or(EMPTY);
    EquipSerialIdThree = inSource.equip_serial_id3.value_or(EMPTY);
    EquipSerialIdFour = inSource.equip_serial_id4.value_or(EMPTY);
}

template<class Source>
void SwordBaseData::setGrowth(const Source& inSource)
{
    Symbol = inSource.symbol;
    Rarity = inSource.rarity;
    Level = inSource.level;
    Exp = inSource.exp;
    FalroLevel = inSource.falro_level;
    FalroExp = inSource.falro_exp;
    EquipItemId = inSource.item_id.value_or(EMPTY);
    BurnoutStatus = inSource.burnout_status;
    BurnoutRecoveryAt = inSource.burnout_recovery_at;
}

// Turns the id 90005 into 174 and 90006 into 176, with rarity 2 for both; other swords pass
// unchanged. From then on the record carries the shown id, and the joined one is no longer found
// in it.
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

// An id of 0 or less, or one that the table doesn't know, leaves the name and the other master
// fields as they were.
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

// FalroExp is a running total, so the start of the level's interval is taken off first: with 150
// in an interval from 100 to 300 the result is 50 / 200 = 0.25.
void SwordBaseData::setFalroExpForSorting(int inGrowType)
{
    if (FalroLevel <= 0)
        return;
    const auto [begin, end] = SwordFalroLevelMasterTable::GetExpInterval(FalroLevel, inGrowType);
    // An interval without length would mean a division by zero, so it counts as 0.
    FalroExpForSorting = begin == end ? 0 : float(FalroExp - begin) / float(end - begin);
}

}
