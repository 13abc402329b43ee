/*
 * Keeps a sword record consistent outside the reply fillers: it empties records, completes them
 * from the master table, applies small changes from screens and answers queries on injury,
 * equipment and party. Master data is looked up through master(), which needs SwordId to be set
 * first and can give nothing; the fields it would have filled then keep what they had. Empty slots
 * and unset numbers are EMPTY_INT, and the queries rely on that. The clear helpers at the end are
 * shared with the fillers.
 */
#include "Scripts/Player/SwordRecords/SwordBaseData.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordFalroLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Records/Swords/SwordApi.h"

namespace Morvek {

// The battle fields, EquipSlot and NewArrivalOrderNum stay as they are; ClearBattleData empties
// the first.
void SwordBaseData::resetData()
{
    clearCastleData();
    SerialId = SwordId = BaseId = Symbol = Rarity = Level = EMPTY_INT;
    Hp = HpMax = Fatigue = EMPTY_INT;
    Exp = EMPTY_LONG;
    // A computed share starts at 0, so -1 keeps a record without falro data apart from one that
    // has just begun a level.
    FalroExpForSorting = -1;
    Name.clear();
    MasterType = MasterOrderNumber = EMPTY_INT;
    MasterIsKiwame = false;
}

void SwordBaseData::SetForRaid(int inSwordId)
{
    resetData();
    // Has to follow the reset, which empties SwordId, and come before the master lookups, which
    // read it.
    SwordId = inSwordId;
    Fatigue = SwordData::FATIGUE_NORMAL;
    CompletionSwordParam();
    if (const SwordMaster* const row = master())
        MasterType = row->Type;
}

// Expects SwordId to be filled already. Without a master row the health stays as it was.
void SwordBaseData::SetPracticeSwordData()
{
    Fatigue = SwordData::FATIGUE_NORMAL;
    CompletionSwordParam();
    if (const SwordMaster* const row = master())
        Hp = HpMax = row->Hp;
}

void SwordBaseData::SetAlbumSword(int inSwordId)
{
    SwordId = inSwordId;
    if (const SwordMaster* const row = master())
        setKind(*row);
}

void SwordBaseData::CompletionSwordParam()
{
    if (const SwordMaster* const row = master()) {
        Symbol = row->Symbol;
        Rarity = row->Rarity;
    }
}

void SwordBaseData::UpdateProtect(const SwordProtectApi& inReply) { Protect = inReply.protect; }

void SwordBaseData::UpdatePartyData(PartyPlace inParty, int inPartyStatus, int inPartySlot)
{
    PartyId = inParty.FromZero();
    PartyStatus = inPartyStatus;
    PartySlot = inPartySlot;
}

void SwordBaseData::AdvRaidChangeSword(int inSwordId)
{
    SwordId = inSwordId;
    setFromMaster();
}

void SwordBaseData::ClearBattleData()
{
    BattleStatus = EMPTY_INT;
    IsEnemy = IsBattleResult = BattleSerious = BattleTemporary = BattleIsSkillBonusExp = false;
}

bool SwordBaseData::IsSeriousInjury() const { return SwordData::GetInjury(Hp, HpMax) == SwordData::SERIOUS_INJURY; }

bool SwordBaseData::IsInjured() const { return SwordData::CheckIsMediumInjuryOrMore(Hp, HpMax); }

// Wants a real serial id: -1 would match any empty slot.
bool SwordBaseData::IsEquipped(int inSerialId) const
{
    return HorseSerialId == inSerialId || Contains(GetEquipSerialIdArray(), inSerialId);
}

bool SwordBaseData::CheckEquipAllEmpty() const
{
    // Compares with -1 only, so the 0 of a default-constructed record counts as equipped.
    const std::array ids {EquipSerialIdOne, EquipSerialIdTwo, EquipSerialIdThree, EquipSerialIdFour,
                          HorseSerialId,    EquipItemId,      ArtifactSerialId1,  ArtifactSerialId2};
    return std::ranges::all_of(ids, [](int id) { return id == EMPTY_INT; });
}

std::array<int, SwordData::MAX_EQUIP_SLOT_COUNT> SwordBaseData::GetEquipSerialIdArray() const
{
    return {EquipSerialIdOne, EquipSerialIdTwo, EquipSerialIdThree, EquipSerialIdFour};
}

// A slot that exists but is empty gives -1, not 0.
int SwordBaseData::GetArtifactSerialIdBySlot(int inSlot) const
{
    return inSlot == 1 ? ArtifactSerialId1 : inSlot == 2 ? ArtifactSerialId2 : 0;
}

std::string SwordBaseData::GetEquipSwordName() const
{
    namespace Keys = LocalizationKeys;
    const std::string name =
        MasterIsKiwame ? Format(Keys::COMMON::TEXT::JOIN_TWO_FORMAT, Name, Keys::SWORD::TYPE::ULTIMATE_2) : Name;
    return Format(Keys::COMMON::CHANGE_EQUIPMENT::POPUP_CHANGE_EQUIPPED_CONFIRM, Strings::Trim(name));
}

std::optional<PartyPlace> SwordBaseData::Party() const
{
    // 0 is the first party, so only a negative id means none.
    return PartyId < 0 ? std::nullopt : std::optional(PartyPlace(PartyId));
}

SwordData::Fatigue SwordBaseData::GetFatigue(int inPartyStatus) const
{
    return {Fatigue, RecoveredAt, BurnoutStatus, BurnoutRecoveryAt, inPartyStatus};
}

// Call it after SwordId, FalroLevel and FalroExp are set, since the share for sorting is worked
// out from them.
void SwordBaseData::setFromMaster()
{
    const SwordMaster* const row = master();
    if (!row)
        return;
    Name = row->Name;
    BaseId = row->BaseId;
    EquipSlot = row->EquipSlot;
    setKind(*row);
    setFalroExpForSorting(row->FalroGrowType);
}

const SwordMaster* SwordBaseData::master() const { return SwordId > 0 ? SwordMasterTable::GetData(SwordId) : nullptr; }

void SwordBaseData::setFalroExpForSorting(int inGrowType)
{
    if (FalroLevel <= 0)
        return;
    const auto [begin, end] = SwordFalroLevelMasterTable::GetExpInterval(FalroLevel, inGrowType);
    // For an interval of 100 to 300, 150 points give 50 / 200 = 0.25. An interval without length
    // gives 0 instead of dividing by zero.
    FalroExpForSorting = begin == end ? 0 : float(FalroExp - begin) / float(end - begin);
}

void SwordBaseData::setKind(const SwordMaster& inMaster)
{
    MasterType = inMaster.Type;
    MasterOrderNumber = inMaster.OrderNum;
    MasterIsKiwame = inMaster.IsKiwame();
}

// Leaves identity, level and health alone. A filler has to call it before it writes any field that
// is cleared here.
void SwordBaseData::clearCastleData()
{
    FalroLevel = FalroExp = EvolNum = EMPTY_INT;
    SpecialVoiceStatus = EMPTY_ULONG;
    Atk = Def = Mobile = Back = Scout = Hide = Loyalties = EMPTY_INT;
    HpUp = AtkUp = DefUp = MobileUp = BackUp = ScoutUp = HideUp = EMPTY_INT;
    Protect = BurnoutStatus = EMPTY_INT;
    SwordStatus = SwordData::SwordStatusEnum::None;
    RecoveredAt = CreatedAt = BurnoutRecoveryAt = EMPTY_STRING;
    clearEquipment();
    ClearPartyData();
    clearAlbumData(EMPTY_INT);
    clearOpponentData();
}

void SwordBaseData::clearEquipment()
{
    EquipSerialIdOne = EquipSerialIdTwo = EquipSerialIdThree = EquipSerialIdFour = EMPTY_INT;
    HorseSerialId = EquipItemId = ArtifactSerialId1 = ArtifactSerialId2 = EMPTY_INT;
    IsGetArtifactUsageScore = false;
}

void SwordBaseData::clearAlbumData(int inUnset)
{
    ImageFlg = Letter = inUnset;
    HasBgm = IsNew = false;
}

void SwordBaseData::clearOpponentData()
{
    Rank = PracticeRankType::None;
    PlayerName = Introduction = EMPTY_STRING;
}

}
