#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Base/Utility/BaseJsonData.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Player/Swords/SwordData.h"

namespace Morvek {

struct REnemyResultSlot;
struct RPlayerResultSlot;
struct RPracticeSummary;
struct RSettleUpSlot;
struct RSupportSword;
struct RSwordAndEquip;
struct SwordMaster;
struct SwordProtectApi;

// The client's record of one sword: the player's own, an enemy's or an opponent's. It is filled from whatever the
// server sends and completed from the master data. -1 is an empty slot, or a value that the source didn't give; what a
// filler doesn't name stays as it was. SwordInfo gives its values the names by which the sortie screens know them.
class SwordBaseData : public Counted, public BaseJsonData {
public:
    enum class PracticeRankType { None, WinOneOnOne, WinS, WinA, WinB, WinC, Lose };

    SwordBaseData() = default;
    template<class Source>
    explicit SwordBaseData(const Source& inSource)
    {
        UpdateData(inSource);
    }
    // At level 1, as it comes from the forge. A sword that is new to the player comes locked.
    SwordBaseData(int inSwordId, int inSerialId, SwordData::SwordStatusEnum inStatus, std::string_view inDate,
                  bool inIsNewSword);

    // ---- Fillers.
    void UpdateData(const RSwordAndEquip& inSword);
    virtual void UpdateData(const JsonValue& inSword);
    void UpdateData(const SwordBaseData& inSword); // without what a battle said of it
    void UpdateData(const RPracticeSummary& inOpponent);
    void UpdateData(const RPlayerResultSlot& inSlot);
    void UpdateData(const REnemyResultSlot& inSlot);
    void UpdateData(const RSettleUpSlot& inSlot);
    void UpdateData(const RSupportSword& inSupport, const SwordMaster& inMaster); // its PartyId counts from 1
    void resetData();

    // ---- For swords that are shown without being owned.
    void SetForRaid(int inSwordId);
    void SetPracticeSwordData(); // fresh and unhurt
    void SetAlbumSword(int inSwordId);
    void CompletionSwordParam();                             // symbol and rarity, from the master data
    void UpdateEquipSwordData(const SwordBaseData& inSword); // what the equipment views show of it
    void SetHomePortraitInitialize() { ImageFlg = EMPTY_INT; }
    void UpdatePortraitData(int inImageFlg) { ImageFlg = inImageFlg; }
    void setNewArrival(int inOrderNum) { NewArrivalOrderNum = inOrderNum; }

    // ---- What screens change until the next reply.
    void setSwordStatus(SwordData::SwordStatusEnum inStatus) { SwordStatus = inStatus; }
    void TempSetSwordStatus(SwordData::SwordStatusEnum inStatus) { SwordStatus = inStatus; }
    void UpdateRepairSwordStatus() { SwordStatus = SwordData::SwordStatusEnum::Repair; }
    void UpdateProtect(const SwordProtectApi& inReply);
    void ClearPartyData() { PartyId = PartyStatus = PartySlot = EMPTY_INT; }
    void UpdatePartyData(PartyPlace inParty, int inPartyStatus) { UpdatePartyData(inParty, inPartyStatus, PartySlot); }
    void UpdatePartyData(PartyPlace inParty, int inPartyStatus, int inPartySlot);
    void SetFatigue(int inFatigue) { Fatigue = inFatigue; }
    void UpdateHpAfterBattle(int inHp) { Hp = inHp; }
    void UpdateHpDuringBattle(int inHp) { Hp = inHp; }
    void AdvRaidChangeSword(int inSwordId);
    void ClearBattleData();

    // ---- Queries.
    bool IsSeriousInjury() const;          // and not broken
    bool IsInjured() const;                // medium or worse
    bool IsEquipped(int inSerialId) const; // as a soldier or a horse
    bool CheckEquipAllEmpty() const;
    std::array<int, SwordData::MAX_EQUIP_SLOT_COUNT> GetEquipSerialIdArray() const;
    int GetArtifactSerialIdBySlot(int inSlot) const; // from 1; 0 for a slot that no sword has
    std::string GetEquipSwordName() const;           // the question whether to take something off this sword
    bool HasEnemyId() const { return SwordId >= SwordData::ENEMY_START_ID; }
    std::optional<PartyPlace> Party() const; // none for who is in no party
    // For the fatigue rules of SwordData. It points into the record.
    SwordData::Fatigue GetFatigue() const { return GetFatigue(PartyStatus); }
    SwordData::Fatigue GetFatigue(int inPartyStatus) const;

    int SerialId = 0;
    int SwordId = 0;
    int Symbol = 0;
    int Rarity = 0;
    int Level = 0;
    int64_t Exp = 0;
    int FalroLevel = 0;
    int FalroExp = 0;
    float FalroExpForSorting = 0; // how much of the falro level is done
    uint64_t SpecialVoiceStatus = 0;
    int EvolNum = 0;
    int Hp = 0, HpMax = 0;
    int Atk = 0, Def = 0, Mobile = 0, Back = 0, Scout = 0, Hide = 0;
    int HpUp = 0, AtkUp = 0, DefUp = 0, MobileUp = 0, BackUp = 0, ScoutUp = 0, HideUp = 0; // what enhancing can add
    int Loyalties = 0;
    int Fatigue = 0;
    int EquipSerialIdOne = 0, EquipSerialIdTwo = 0, EquipSerialIdThree = 0, EquipSerialIdFour = 0;
    int HorseSerialId = 0;
    int EquipItemId = 0; // the amulet
    int ArtifactSerialId1 = 0, ArtifactSerialId2 = 0;
    bool IsGetArtifactUsageScore = false;
    int Protect = 0; // SwordData::PROTECTION_*
    SwordData::SwordStatusEnum SwordStatus {};
    std::string RecoveredAt, CreatedAt;
    int BurnoutStatus = 0;
    std::string BurnoutRecoveryAt;

    int PartyId = 0; // from 0
    int PartyStatus = 0;
    int PartySlot = 0; // 0 leads

    // From the master data.
    std::string Name;
    int BaseId = 0;
    int EquipSlot = 0;
    int MasterType = 0;
    int MasterOrderNumber = 0;
    bool MasterIsKiwame = false;

    // In the album.
    int ImageFlg = 0; // SwordData::IMAGE_FLG_*
    int Letter = 0;
    bool HasBgm = false;
    bool IsNew = false;
    int NewArrivalOrderNum = 0;

    // As a sparring opponent's secretary.
    PracticeRankType Rank {};
    std::string PlayerName, Introduction;

    // After a battle.
    bool IsEnemy = false;
    bool IsBattleResult = false;
    int BattleStatus = 0;
    bool BattleSerious = false;
    bool BattleTemporary = false;
    bool BattleIsSkillBonusExp = false;

protected:
    const SwordMaster* master() const; // none for a record without a sword
    void setFromMaster();

private:
    void setFalroExpForSorting(int inGrowType);
    void setKind(const SwordMaster& inMaster); // type, album order and whether it is trained
    void growTo(int inLevel);
    void replaceTemporaryForm();

    void takeOwned(const RSwordAndEquip& inSword); // all that a reply tells of a sword of the player
    // Replies name their values alike, and so do records and master rows.
    template<class Source>
    void setCondition(const Source& inSource);
    template<class Source>
    void setSoldiers(const Source& inSource);
    template<class Source>
    void setLevel(const Source& inSource);
    template<class Source>
    void setFalroAndAmulet(const Source& inSource);
    template<class Source>
    void copyStats(const Source& inSource);
    void copyRoomToRaise(const SwordMaster& inMaster);

    void clearCastleData(); // all that only its owner knows
    void clearEquipment();
    void clearAlbumData(int inUnset);
    void clearOpponentData();
};

}
