// The half of SwordBaseData that takes its values from a reply, a table or another record.
#include "Scripts/Player/SwordRecords/SwordBaseData.h"

#include "Scripts/MasterData/MasterTable/Swords/SwordLevelParameterMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Records/Castle/PracticeApi.h"
#include "Scripts/Records/Rows/RBattleSlot.h"
#include "Scripts/Records/Rows/RSword.h"
#include "Scripts/Records/Swords/SwordApi.h"

namespace Morvek {

namespace {

// Two swords that join for a story are shown as the ones they are.
constexpr std::array<std::pair<int, int>, 2> TEMPORARY_FORMS {{{90005, 174}, {90006, 176}}};
constexpr int TEMPORARY_FORM_RARITY = 2;

// What JSON doesn't tell is -1, while a reply that is silent means 0.
RSwordAndEquip readOwned(JsonValue inSword)
{
    // inSword is a copy, so the gaps are filled without touching the caller's value. Only plain
    // numbers and enums get -1; a field of another kind stays null for the conversion to handle.
    for (const Field& field : RSwordAndEquip::Record().fields) {
        const Type::Kind kind = field.type().kind;
        if (inSword[field.name].IsNull()
            && (kind == Type::Kind::Int || kind == Type::Kind::Long || kind == Type::Kind::Enum))
            inSword.Set(field.name, BaseJsonData::EMPTY_INT);
    }
    return inSword.To<RSwordAndEquip>();
}

}

SwordBaseData::SwordBaseData(int inSwordId, int inSerialId, SwordData::SwordStatusEnum inStatus,
                             std::string_view inDate, bool inIsNewSword)
    : SerialId(inSerialId), SwordId(inSwordId), Level(1), FalroLevel(1), Fatigue(SwordData::FATIGUE_NORMAL),
      Protect(inIsNewSword ? SwordData::PROTECTION_ACTIVE : SwordData::PROTECTION_INACTIVE), SwordStatus(inStatus),
      RecoveredAt(inDate), CreatedAt(inDate)
{
    // Members outside the list start at 0, which would read as a filled slot and as the first
    // party, so both groups are set to -1 here.
    clearEquipment();
    ClearPartyData();
    const SwordMaster* const row = master();
    if (!row)
        return;
    Name = row->Name;
    BaseId = row->BaseId;
    Symbol = row->Symbol;
    Rarity = row->Rarity;
    Hp = HpMax = row->Hp;
    copyStats(*row);
    copyRoomToRaise(*row);
    setKind(*row);
}

void SwordBaseData::UpdateData(const RSwordAndEquip& inSword)
{
    takeOwned(inSword);
    clearAlbumData(0);
    clearOpponentData();
    // The order matters: takeOwned writes SwordId and Rarity, this line replaces them, and
    // setFromMaster then reads the name by the new id. 90005 ends as sword 174 with rarity 2 and
    // the name from row 174.
    replaceTemporaryForm();
    setFromMaster();
}

void SwordBaseData::UpdateData(const JsonValue& inSword)
{
    takeOwned(readOwned(inSword));
    // Overwrites the value that takeOwned took from is_get_artifact_usage_score, so it must come
    // after it.
    IsGetArtifactUsageScore = getJsonBoolResult(inSword, "has_usage_score");
    ImageFlg = getJsonIntResult(inSword, "image_flg");
    Letter = getJsonIntResult(inSword, "letter");
    HasBgm = getJsonBoolResult(inSword, inSword.Contains("bgm_flg") ? "bgm_flg" : "is_bgm");
    // new_flg is a number, and only one above 0 means new; is_new is read as a plain flag.
    IsNew =
        inSword.Contains("new_flg") ? getJsonIntResult(inSword, "new_flg") > 0 : getJsonBoolResult(inSword, "is_new");
    setFromMaster();
    Rank = PracticeRankType(getJsonIntResult(inSword, "rank"));
    // This name is the player's and must not go into Name, which setFromMaster fills with the
    // sword's.
    PlayerName = getJsonStringResult(inSword, "name");
    Introduction = getJsonStringResult(inSword, "introduction");
}

void SwordBaseData::UpdateData(const SwordBaseData& inSword)
{
    *this = inSword;
    // The assignment copies the battle fields too, so they are cleared after it.
    ClearBattleData();
}

void SwordBaseData::UpdateData(const RPracticeSummary& inOpponent)
{
    // Also clears Rank, PlayerName and Introduction, so it has to run before they are set.
    // SetPracticeSwordData can later fill in symbol, rarity, health and fatigue, which are -1
    // after this filler.
    clearCastleData();
    SerialId = Symbol = Rarity = Hp = HpMax = Fatigue = EMPTY_INT;
    Exp = EMPTY_LONG;
    SwordId = inOpponent.sword_id;
    Level = inOpponent.level;
    setFromMaster();
    Rank = PracticeRankType(inOpponent.rank);
    PlayerName = inOpponent.name;
    Introduction = inOpponent.introduction;
}

void SwordBaseData::UpdateData(const RPlayerResultSlot& inSlot)
{
    // Gains are added to the stats already held, so this is done only when the record is that same
    // sword. It must come before setCondition and setLevel, which overwrite the SwordId and the
    // old Level that growTo reads.
    if (SerialId == inSlot.serial_id)
        growTo(inSlot.level);
    setCondition(inSlot);
    setSoldiers(inSlot);
    setLevel(inSlot);
    setFalroAndAmulet(inSlot);
    IsBattleResult = true;
    BattleStatus = inSlot.status;
    BattleSerious = inSlot.is_serious;
    BattleTemporary = inSlot.is_temporary;
    BattleIsSkillBonusExp = inSlot.is_skill_bonus_exp;
    // After setLevel, which would put the reply's rarity back, and before setFromMaster, which
    // reads the new id.
    replaceTemporaryForm();
    setFromMaster();
}

void SwordBaseData::UpdateData(const REnemyResultSlot& inSlot)
{
    setCondition(inSlot);
    setSoldiers(inSlot);
    FalroLevel = 1;
    IsEnemy = true;
    IsBattleResult = true;
    BattleStatus = inSlot.status;
    ClearPartyData();
    setFromMaster();

    const SwordMaster* const row = master();
    if (!row)
        return;
    Symbol = row->Symbol;
    Rarity = row->Rarity;
    copyStats(*row);
    copyRoomToRaise(*row);
}

void SwordBaseData::UpdateData(const RSettleUpSlot& inSlot)
{
    // Stats, equipment, falro values and party end as -1, since nothing after this line sets them.
    clearCastleData();
    setCondition(inSlot);
    setLevel(inSlot);
    BattleIsSkillBonusExp = inSlot.is_skill_bonus_exp;
    setFromMaster();
}

// The row is used only for full health: name, kind, symbol and level stay empty until something
// else fills them.
void SwordBaseData::UpdateData(const RSupportSword& inSupport, const SwordMaster& inMaster)
{
    resetData();
    SerialId = inSupport.serial_id;
    SwordId = inSupport.sword_id;
    PartyId = inSupport.party_no;
    Hp = HpMax = inMaster.Hp;
}

// Serial id, name, level, current health, fatigue and party stay those of this record.
void SwordBaseData::UpdateEquipSwordData(const SwordBaseData& inSword)
{
    SwordId = inSword.SwordId;
    BaseId = inSword.BaseId;
    MasterType = inSword.MasterType;
    HpMax = inSword.HpMax;
    copyStats(inSword);
    EquipSerialIdOne = inSword.EquipSerialIdOne;
    EquipSerialIdTwo = inSword.EquipSerialIdTwo;
    EquipSerialIdThree = inSword.EquipSerialIdThree;
    EquipSerialIdFour = inSword.EquipSerialIdFour;
    HorseSerialId = inSword.HorseSerialId;
    EquipItemId = inSword.EquipItemId;
    ArtifactSerialId1 = inSword.ArtifactSerialId1;
    ArtifactSerialId2 = inSword.ArtifactSerialId2;
    IsGetArtifactUsageScore = inSword.IsGetArtifactUsageScore;
}

void SwordBaseData::takeOwned(const RSwordAndEquip& inSword)
{
    setCondition(inSword);
    setSoldiers(inSword);
    setLevel(inSword);
    setFalroAndAmulet(inSword);
    SpecialVoiceStatus = inSword.special_voice_status;
    EvolNum = inSword.evol_num;
    Atk = inSword.atk;
    Def = inSword.def;
    Mobile = inSword.mobile;
    Back = inSword.back;
    Scout = inSword.scout;
    Hide = inSword.hide;
    Loyalties = inSword.loyalties;
    HpUp = inSword.hp_up;
    AtkUp = inSword.atk_up;
    DefUp = inSword.def_up;
    MobileUp = inSword.mobile_up;
    BackUp = inSword.back_up;
    ScoutUp = inSword.scout_up;
    HideUp = inSword.hide_up;
    HorseSerialId = inSword.horse_serial_id.value_or(EMPTY_INT);
    ArtifactSerialId1 = inSword.artifact_serial_id1.value_or(EMPTY_INT);
    ArtifactSerialId2 = inSword.artifact_serial_id2.value_or(EMPTY_INT);
    IsGetArtifactUsageScore = inSword.is_get_artifact_usage_score;
    Protect = inSword.protect;
    SwordStatus = inSword.status;
    RecoveredAt = inSword.recovered_at;
    CreatedAt = inSword.created_at;
    // Runs for each owned reply, so whoever knows the party has to set it again with
    // UpdatePartyData afterwards.
    ClearPartyData();
}

// A battle's result tells the new level and health. What else the level gives is in the table.
void SwordBaseData::growTo(int inLevel)
{
    // Starts from the Level still held. Two rows with Atk 1 and 2 turn an Atk of 30 into 33. Hide
    // and Loyalties are not raised here.
    for (const auto* const gains : SwordLevelParameterMasterTable::GetDataList(Level, inLevel, SwordId, MasterType)) {
        Atk += gains->Atk;
        Def += gains->Def;
        Mobile += gains->Mobile;
        Back += gains->Back;
        Scout += gains->Scout;
    }
}

// Changes only the id and the rarity; SerialId stays, so the record can still be matched to the
// player's sword. Other ids pass through unchanged.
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

// This and the templates below can stand after their uses because all of those are in this file; a
// call from another file would find no body to link.
template<class Source>
void SwordBaseData::setCondition(const Source& inSource)
{
    SerialId = inSource.serial_id;
    SwordId = inSource.sword_id;
    Hp = inSource.hp;
    HpMax = inSource.hp_max;
    Fatigue = inSource.fatigue;
}

// The horse is not among them, so a battle result leaves HorseSerialId alone.
template<class Source>
void SwordBaseData::setSoldiers(const Source& inSource)
{
    EquipSerialIdOne = inSource.equip_serial_id1.value_or(EMPTY_INT);
    EquipSerialIdTwo = inSource.equip_serial_id2.value_or(EMPTY_INT);
    EquipSerialIdThree = inSource.equip_serial_id3.value_or(EMPTY_INT);
    EquipSerialIdFour = inSource.equip_serial_id4.value_or(EMPTY_INT);
}

// Overwrites Level and Rarity, so growTo goes before it and replaceTemporaryForm after it.
template<class Source>
void SwordBaseData::setLevel(const Source& inSource)
{
    Symbol = inSource.symbol;
    Rarity = inSource.rarity;
    Level = inSource.level;
    Exp = inSource.exp;
}

// setFromMaster has to follow, or FalroExpForSorting keeps the share of the old values.
template<class Source>
void SwordBaseData::setFalroAndAmulet(const Source& inSource)
{
    FalroLevel = inSource.falro_level;
    FalroExp = inSource.falro_exp;
    EquipItemId = inSource.item_id.value_or(EMPTY_INT);
    BurnoutStatus = inSource.burnout_status;
    BurnoutRecoveryAt = inSource.burnout_recovery_at;
}

template<class Source>
void SwordBaseData::copyStats(const Source& inSource)
{
    Atk = inSource.Atk;
    Def = inSource.Def;
    Mobile = inSource.Mobile;
    Back = inSource.Back;
    Scout = inSource.Scout;
    Hide = inSource.Hide;
    Loyalties = inSource.Loyalties;
}

void SwordBaseData::copyRoomToRaise(const SwordMaster& inMaster)
{
    HpUp = inMaster.HpUp;
    AtkUp = inMaster.AtkUp;
    DefUp = inMaster.DefUp;
    MobileUp = inMaster.MobileUp;
    BackUp = inMaster.BackUp;
    ScoutUp = inMaster.ScoutUp;
    HideUp = inMaster.HideUp;
}

}
