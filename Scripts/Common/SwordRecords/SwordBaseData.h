#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Common/PlayerState/Swords/SwordData.h"

namespace Morvek {

struct REnemyResultSlot;
struct RPlayerResultSlot;
struct RSwordAndEquip;

// The client's record of one sword: the player's own, an enemy's or an opponent's. It is filled from whatever the
// server sends and completed from the master data. -1 is an empty slot, or a value that the source didn't give.
class SwordBaseData : public Counted {
public:
    SwordBaseData() = default;
    template<class Source>
    explicit SwordBaseData(const Source& inSource)
    {
        UpdateData(inSource);
    }

    void UpdateData(const RSwordAndEquip& inSword);
    void UpdateData(const RPlayerResultSlot& inSlot); // after a battle: what the slot lacks stays
    void UpdateData(const REnemyResultSlot& inSlot);

    void ClearPartyData() { UpdatePartyData(-1, -1, -1); }
    void UpdatePartyData(int inPartyId, int inPartyStatus, int inPartySlot);
    void SetFatigue(int inFatigue) { Fatigue = inFatigue; }
    void setSwordStatus(SwordData::SwordStatusEnum inStatus) { SwordStatus = inStatus; }

    bool IsEquipped(int inSerialId) const; // as a soldier or a horse
    std::array<int, SwordData::MAX_EQUIP_SLOT_COUNT> GetEquipSerialIdArray() const;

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
    int Protect = 0;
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

    bool IsEnemy = false;
    bool IsBattleResult = false;
    int BattleStatus = 0;
    bool BattleSerious = false;
    bool BattleTemporary = false;
    bool BattleIsSkillBonusExp = false;

private:
    template<class Source>
    void setCondition(const Source& inSource); // what every source gives
    template<class Source>
    void setGrowth(const Source& inSource); // what those of the player's swords give besides
    void replaceTemporaryForm();
    void setFromMaster();
    void setFalroExpForSorting(int inGrowType);
};

}
