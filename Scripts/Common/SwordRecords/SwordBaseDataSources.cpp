// The half of SwordBaseData that takes its values from a reply, a table or another record.
#include "Scripts/Common/SwordRecords/SwordBaseData.h"

#include "Scripts/Api/Repository/Records/Castle/PracticeApi.h"
#include "Scripts/Api/Repository/Records/Rows/RBattleSlot.h"
#include "Scripts/Api/Repository/Records/Rows/RSword.h"
#include "Scripts/Api/Repository/Records/Swords/SwordApi.h"
#include "Scripts/Common/PlayerState/Sortie/SwordInfo.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordLevelParameterMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"

namespace Morvek {

namespace {

// Two swords that join for a story are shown as the ones they are.
constexpr std::array<std::pair<int, int>, 2> TEMPORARY_FORMS {{{90005, 174}, {90006, 176}}};
// One rarity serves both pairs. replaceTemporaryForm writes it over the rarity of the reply
// whenever it swaps an id.
constexpr int TEMPORARY_FORM_RARITY = 2;

// For sources that give ids as plain numbers. Whatever is below 1 means no item: 0 and -3 both
// become EMPTY_INT, while 7 stays 7.
int idOrEmpty(int inId) { return inId >= 1 ? inId : BaseJsonData::EMPTY_INT; }

// A missing time becomes an empty string. Parts are padded with zeros, so the 5th of March 2024 at
// 7:08:09 gives "2024-03-05 07:08:09".
std::string textOf(std::optional<DateTime> inTime)
{
    if (!inTime)
        return {};
    const DateTimeParts at(*inTime);
    return Format("{:04}-{:02}-{:02} {:02}:{:02}:{:02}", at.year, at.month, at.day, at.hour, at.minute, at.second);
}

}

// Builds a sword at level 1 that no reply has described yet. The one date given serves as both its
// creation and its recovery time.
SwordBaseData::SwordBaseData(int inSwordId, int inSerialId, SwordData::SwordStatusEnum inStatus,
                             std::string_view inDate, bool inIsNewSword)
    : SerialId(inSerialId), SwordId(inSwordId), Level(1), FalroLevel(1), Fatigue(SwordData::FATIGUE_NORMAL),
      Protect(inIsNewSword ? SwordData::PROTECTION_ACTIVE : SwordData::PROTECTION_INACTIVE), SwordStatus(inStatus),
      RecoveredAt(inDate), CreatedAt(inDate)
{
    // Cleared ahead of the table lookup, so that a sword without a row also starts with no
    // equipment and no party. Such a sword gets none of the values below, neither name, rarity,
    // health nor stats.
    clearEquipment();
    ClearPartyData();
    const SwordMaster* const row = master();
    if (!row)
        return;
    Name = row->Name;
    BaseId = row->BaseId;
    Symbol = row->Symbol;
    Rarity = row->Rarity;
    // It starts unhurt, with its health equal to the maximum of its row.
    Hp = HpMax = row->Hp;
    copyStats(*row);
    copyRoomToRaise(*row);
    setKind(*row);
}

// Fills the record from a full reply. The id and the rarity must both be in place before
// replaceTemporaryForm looks at the one and overwrites the other, and setFromMaster comes last,
// when the id is final.
void SwordBaseData::UpdateData(const RSwordAndEquip& inSword)
{
    setCondition(inSword);
    setSoldiers(inSword);
    setLevel(inSword);
    setFalroAndAmulet(inSword);
    setStats(inSword);
    SpecialVoiceStatus = inSword.special_voice_status;
    EvolNum = inSword.evol_num;
    HpUp = inSword.hp_up;
    AtkUp = inSword.atk_up;
    DefUp = inSword.def_up;
    MobileUp = inSword.mobile_up;
    BackUp = inSword.back_up;
    ScoutUp = inSword.scout_up;
    HideUp = inSword.hide_up;
    // A reply without a horse or artifact overwrites the id held so far with EMPTY_INT, so items
    // that were taken off don't linger.
    HorseSerialId = inSword.horse_serial_id.value_or(EMPTY_INT);
    ArtifactSerialId1 = inSword.artifact_serial_id1.value_or(EMPTY_INT);
    ArtifactSerialId2 = inSword.artifact_serial_id2.value_or(EMPTY_INT);
    IsGetArtifactUsageScore = inSword.is_get_artifact_usage_score;
    Protect = inSword.protect;
    SwordStatus = inSword.status;
    RecoveredAt = inSword.recovered_at;
    CreatedAt = inSword.created_at;
    ClearPartyData();
    clearAlbumData(0);
    clearOpponentData();
    // Must follow setCondition and setLevel, which would put the joined id and its rarity back,
    // and precede setFromMaster, so that this one runs with the id that is shown.
    replaceTemporaryForm();
    setFromMaster();
}

// Reads the same kind of record from raw JSON. Fields that are plain int go through the table of
// keys. Those of another type, and those with more than one possible key, are read one by one
// after it.
void SwordBaseData::UpdateData(const JsonValue& inSword)
{
    using Self = SwordBaseData;
    // Pairs a key with a pointer to the member it fills. A further int field needs just one more
    // row here. Key and member may differ in name, as "item_id" and EquipItemId do.
    static constexpr std::pair<std::string_view, int Self::*> NUMBERS[] = {
        {"serial_id", &Self::SerialId},
        {"sword_id", &Self::SwordId},
        {"symbol", &Self::Symbol},
        {"rarity", &Self::Rarity},
        {"level", &Self::Level},
        {"falro_level", &Self::FalroLevel},
        {"falro_exp", &Self::FalroExp},
        {"evol_num", &Self::EvolNum},
        {"hp", &Self::Hp},
        {"hp_max", &Self::HpMax},
        {"atk", &Self::Atk},
        {"def", &Self::Def},
        {"mobile", &Self::Mobile},
        {"back", &Self::Back},
        {"scout", &Self::Scout},
        {"hide", &Self::Hide},
        {"hp_up", &Self::HpUp},
        {"atk_up", &Self::AtkUp},
        {"def_up", &Self::DefUp},
        {"mobile_up", &Self::MobileUp},
        {"back_up", &Self::BackUp},
        {"scout_up", &Self::ScoutUp},
        {"hide_up", &Self::HideUp},
        {"loyalties", &Self::Loyalties},
        {"fatigue", &Self::Fatigue},
        {"equip_serial_id1", &Self::EquipSerialIdOne},
        {"equip_serial_id2", &Self::EquipSerialIdTwo},
        {"equip_serial_id3", &Self::EquipSerialIdThree},
        {"equip_serial_id4", &Self::EquipSerialIdFour},
        {"horse_serial_id", &Self::HorseSerialId},
        {"item_id", &Self::EquipItemId},
        {"artifact_serial_id1", &Self::ArtifactSerialId1},
        {"artifact_serial_id2", &Self::ArtifactSerialId2},
        {"protect", &Self::Protect},
        {"burnout_status", &Self::BurnoutStatus},
        {"image_flg", &Self::ImageFlg},
        {"letter", &Self::Letter},
    };
    // Each listed member is assigned on every call, so none of them keeps its value from an
    // earlier update.
    for (const auto& [key, field] : NUMBERS)
        this->*field = getJsonIntResult(inSword, key);
    Exp = getJsonLongResult(inSword, "exp");
    SpecialVoiceStatus = getJsonULongResult(inSword, "special_voice_status");
    IsGetArtifactUsageScore = getJsonBoolResult(inSword, "has_usage_score");
    SwordStatus = SwordData::SwordStatusEnum(getJsonIntResult(inSword, "status"));
    RecoveredAt = getJsonStringResult(inSword, "recovered_at");
    CreatedAt = getJsonStringResult(inSword, "created_at");
    BurnoutRecoveryAt = getJsonStringResult(inSword, "burnout_recovery_at");
    // The flag comes under either of two keys. If both are there, "bgm_flg" wins.
    HasBgm = getJsonBoolResult(inSword, inSword.Contains("bgm_flg") ? "bgm_flg" : "is_bgm");
    // The two keys differ in type as well: "new_flg" is a number, where 1 means true and 0 false,
    // while "is_new" is read as a boolean.
    IsNew =
        inSword.Contains("new_flg") ? getJsonIntResult(inSword, "new_flg") > 0 : getJsonBoolResult(inSword, "is_new");
    ClearPartyData();
    setFromMaster();
    // Rank, name and introduction are written after setFromMaster, so the reply's values are the
    // ones that stay.
    Rank = PracticeRankType(getJsonIntResult(inSword, "rank"));
    PlayerName = getJsonStringResult(inSword, "name");
    Introduction = getJsonStringResult(inSword, "introduction");
}

// Takes over the sword's state from a sortie. SwordInfo spells several members in its own way,
// such as serialID and hpMax, so setCondition and setSoldiers don't fit it and those values are
// copied by hand. setLevel and setStats do fit.
void SwordBaseData::UpdateData(const SwordInfo& inSword)
{
    SerialId = inSword.serialID;
    SwordId = inSword.swordID;
    setLevel(inSword);
    FalroLevel = inSword.FalroLevel;
    FalroExp = inSword.FalroExp;
    SpecialVoiceStatus = inSword.SpecialVoiceStatus;
    // A fixed value, not one taken from the source.
    EvolNum = 1;
    Hp = inSword.hp;
    HpMax = inSword.hpMax;
    Fatigue = inSword.fatigue;
    setStats(inSword);
    HpUp = inSword.hpUp;
    AtkUp = inSword.atkUp;
    DefUp = inSword.defUp;
    MobileUp = inSword.mobileUp;
    BackUp = inSword.backUp;
    ScoutUp = inSword.scoutUp;
    HideUp = inSword.hideUp;
    // The source must hold at least four entries here, one for each equipment slot. Ids below 1
    // turn into EMPTY_INT, the same mark that the replies' missing optionals get.
    EquipSerialIdOne = idOrEmpty(inSword.equipSerialIDs[0]);
    EquipSerialIdTwo = idOrEmpty(inSword.equipSerialIDs[1]);
    EquipSerialIdThree = idOrEmpty(inSword.equipSerialIDs[2]);
    EquipSerialIdFour = idOrEmpty(inSword.equipSerialIDs[3]);
    HorseSerialId = idOrEmpty(inSword.horseSerialID);
    EquipItemId = idOrEmpty(inSword.equipItemID);
    ArtifactSerialId1 = idOrEmpty(inSword.ArtifactSerialId1);
    ArtifactSerialId2 = idOrEmpty(inSword.ArtifactSerialId2);
    IsGetArtifactUsageScore = inSword.IsGetArtifactUsageScore;
    Protect = inSword.protect;
    SwordStatus = SwordData::SwordStatusEnum(inSword.status);
    RecoveredAt = textOf(inSword.RecoveredAt);
    CreatedAt = textOf(inSword.createdTime);
    BurnoutStatus = inSword.BurnoutStatus;
    BurnoutRecoveryAt = inSword.BurnoutRecoveryAt;
    ClearPartyData();
    clearAlbumData(0);
    clearOpponentData();
    setFromMaster();
}

// Copies another record into this one. Battle fields such as IsBattleResult and BattleStatus are
// not carried over.
void SwordBaseData::UpdateData(const SwordBaseData& inSword)
{
    SerialId = inSword.SerialId;
    SwordId = inSword.SwordId;
    Symbol = inSword.Symbol;
    Rarity = inSword.Rarity;
    Level = inSword.Level;
    Exp = inSword.Exp;
    FalroLevel = inSword.FalroLevel;
    FalroExp = inSword.FalroExp;
    SpecialVoiceStatus = inSword.SpecialVoiceStatus;
    EvolNum = inSword.EvolNum;
    Hp = inSword.Hp;
    HpMax = inSword.HpMax;
    Fatigue = inSword.Fatigue;
    copyStats(inSword);
    copyRoomToRaise(inSword);
    copyEquipment(inSword);
    Protect = inSword.Protect;
    SwordStatus = inSword.SwordStatus;
    RecoveredAt = inSword.RecoveredAt;
    CreatedAt = inSword.CreatedAt;
    BurnoutStatus = inSword.BurnoutStatus;
    BurnoutRecoveryAt = inSword.BurnoutRecoveryAt;
    UpdatePartyData(inSword.PartyId, inSword.PartyStatus, inSword.PartySlot);
    setFromMaster();
    // These follow setFromMaster so that the other record's values have the last word over
    // whatever that call sets.
    ImageFlg = inSword.ImageFlg;
    Letter = inSword.Letter;
    HasBgm = inSword.HasBgm;
    IsNew = inSword.IsNew;
    Rank = inSword.Rank;
    PlayerName = inSword.PlayerName;
    Introduction = inSword.Introduction;
}

// A practice summary tells little about the opponent: sword, level, rank, name and introduction.
// The rest is emptied first, so that nothing of a sword held here before shows through.
void SwordBaseData::UpdateData(const RPracticeSummary& inOpponent)
{
    clearCastleData();
    SerialId = Symbol = Rarity = Hp = HpMax = Fatigue = EMPTY_INT;
    // Kept out of the chain above because it has an empty value of its own, EMPTY_LONG.
    Exp = EMPTY_LONG;
    SwordId = inOpponent.sword_id;
    Level = inOpponent.level;
    setFromMaster();
    Rank = PracticeRankType(inOpponent.rank);
    PlayerName = inOpponent.name;
    Introduction = inOpponent.introduction;
}

// Applies a battle's result to one of the player's swords. What the record held before the battle
// is needed first, so the order of the steps matters.
void SwordBaseData::UpdateData(const RPlayerResultSlot& inSlot)
{
    // Has to come before setCondition and setLevel. The first overwrites SerialId, after which the
    // test would always hold, and the second overwrites Level, where the growth starts. With 10 in
    // the record and 12 in the slot, growTo covers levels 10 to 12. A record of another sword gets
    // no gains, since its stats aren't this sword's.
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
    // setCondition has just copied the slot's id, so a record that was already swapped may hold
    // the joined id again.
    replaceTemporaryForm();
    setFromMaster();
}

// Fills the record for an enemy's slot. Health, fatigue and equipment come from the battle, but
// symbol, rarity and stats are taken from the sword's table row.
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

    // Looked up after setCondition has stored the enemy's id. Without a row, the symbol, rarity
    // and stats written below are left alone.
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
    // Clearing comes first, since it would otherwise undo what the setters below store.
    clearCastleData();
    setCondition(inSlot);
    setLevel(inSlot);
    BattleIsSkillBonusExp = inSlot.is_skill_bonus_exp;
    setFromMaster();
}

// Resets the record and fills in just the few values known of a support sword. The caller hands in
// the table row, which isn't compared with sword_id, so it must belong to the same sword. Health
// is shown as full.
void SwordBaseData::UpdateData(const RSupportSword& inSupport, const SwordMaster& inMaster)
{
    resetData();
    SerialId = inSupport.serial_id;
    SwordId = inSupport.sword_id;
    PartyId = inSupport.party_no;
    Hp = HpMax = inMaster.Hp;
}

// Takes over just what is listed: ids, type, maximum health, stats and equipment. SerialId, Level
// and the current Hp remain those of this record. BaseId and MasterType are copied along with
// SwordId, so they match it without a lookup.
void SwordBaseData::UpdateEquipSwordData(const SwordBaseData& inSword)
{
    SwordId = inSword.SwordId;
    BaseId = inSword.BaseId;
    MasterType = inSword.MasterType;
    HpMax = inSword.HpMax;
    copyStats(inSword);
    copyEquipment(inSword);
}

// A battle's result tells the new level and health. What else the level gives is in the table.
void SwordBaseData::growTo(int inLevel)
{
    // Gains are added to the stats held now, not set. Two rows with Atk 1 and 2 raise an Atk of 30
    // to 33. Hide and Loyalties don't grow here. The lookup starts at the current Level, so this
    // must run before the new one is stored.
    for (const auto* const gains : SwordLevelParameterMasterTable::GetDataList(Level, inLevel, SwordId, MasterType)) {
        Atk += gains->Atk;
        Def += gains->Def;
        Mobile += gains->Mobile;
        Back += gains->Back;
        Scout += gains->Scout;
    }
}

// Turns 90005 into 174 and 90006 into 176, both with rarity 2. Other ids pass through the loop
// untouched. The shown ids aren't joined ids themselves, so a second call changes nothing.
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

// The setters below are templates because the sources share member names but no base class. They
// are defined in this source file, so others can't instantiate them. This one stores SwordId and
// so goes before the steps that read it.
template<class Source>
void SwordBaseData::setCondition(const Source& inSource)
{
    SerialId = inSource.serial_id;
    SwordId = inSource.sword_id;
    Hp = inSource.hp;
    HpMax = inSource.hp_max;
    Fatigue = inSource.fatigue;
}

// An absent id is stored as EMPTY_INT, which clears a slot that was filled before.
template<class Source>
void SwordBaseData::setSoldiers(const Source& inSource)
{
    EquipSerialIdOne = inSource.equip_serial_id1.value_or(EMPTY_INT);
    EquipSerialIdTwo = inSource.equip_serial_id2.value_or(EMPTY_INT);
    EquipSerialIdThree = inSource.equip_serial_id3.value_or(EMPTY_INT);
    EquipSerialIdFour = inSource.equip_serial_id4.value_or(EMPTY_INT);
}

// Writes Rarity too, which is why a swap of a temporary form has to come later.
template<class Source>
void SwordBaseData::setLevel(const Source& inSource)
{
    Symbol = inSource.symbol;
    Rarity = inSource.rarity;
    Level = inSource.level;
    Exp = inSource.exp;
}

template<class Source>
void SwordBaseData::setFalroAndAmulet(const Source& inSource)
{
    FalroLevel = inSource.falro_level;
    FalroExp = inSource.falro_exp;
    EquipItemId = inSource.item_id.value_or(EMPTY_INT);
    BurnoutStatus = inSource.burnout_status;
    BurnoutRecoveryAt = inSource.burnout_recovery_at;
}

// For sources with lower-case member names. copyStats does the same for those that spell them as
// this class does.
template<class Source>
void SwordBaseData::setStats(const Source& inSource)
{
    Atk = inSource.atk;
    Def = inSource.def;
    Mobile = inSource.mobile;
    Back = inSource.back;
    Scout = inSource.scout;
    Hide = inSource.hide;
    Loyalties = inSource.loyalties;
}

// Serves both table rows and other records, as their members have the same names. Hp and HpMax are
// left to the caller, since the callers treat them differently.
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

template<class Source>
void SwordBaseData::copyRoomToRaise(const Source& inSource)
{
    HpUp = inSource.HpUp;
    AtkUp = inSource.AtkUp;
    DefUp = inSource.DefUp;
    MobileUp = inSource.MobileUp;
    BackUp = inSource.BackUp;
    ScoutUp = inSource.ScoutUp;
    HideUp = inSource.HideUp;
}

// Only ids and one flag are copied. Afterwards both records name the same pieces of equipment.
void SwordBaseData::copyEquipment(const SwordBaseData& inSword)
{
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

}
