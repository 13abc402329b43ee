#pragma once

#include "Engine/Data/DateTime.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Sortie/EquipItemData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"

namespace Morvek {

class SwordPartyData;
struct ConsumableMaster;

// One sword as the sortie screens know it: the store's record with what it wears, under names of their own.
class SwordInfo final : public SwordBaseData {
public:
    SwordInfo() = default;
    explicit SwordInfo(const RSwordAndEquip& inSword) : SwordBaseData(inSword) { }
    SwordInfo(const SwordBaseData& inSword, const SwordPartyData& inStore); // with what it wears there

    void setParams(const RSwordAndEquip& inSword) { UpdateData(inSword); }
    // The same. Where it is silent on horse, amulet, artifacts or falro, they stay as they are.
    void setParams(const JsonValue& inSword);
    void SetParamsRankUp(const RSwordAndEquip& inSword) { UpdateData(inSword); }
    void UpdateRecoverPopupData(const JsonValue& inSword);             // only what an item can recover
    Shared<SwordInfo> Clone() const { return Make<SwordInfo>(*this); } // with the same equipment

    Shared<EquipItemData> getEquip(int inSerialId) const; // a blank one when it isn't attached
    void setEquip(Shared<EquipItemData> inEquip, int inSlotNo);
    void setHorse(Shared<EquipItemData> inHorse) { horse = std::move(inHorse); }
    void removeEquip(int inSerialId);
    void ReduceEquipHp(int inSerialId) { getEquip(inSerialId)->RemainingSoldier = 0; } // all its soldiers are lost
    bool CheckIsEquipDamage() const;

    int isInjury() const { return SwordData::GetInjury(Hp, HpMax); } // how bad it is
    bool CheckIsDamage() const { return Hp < HpMax; }
    void setHp(int inHp, int inHpMax) { Hp = inHp, HpMax = inHpMax; }
    bool isHorseEquip() const { return horseSerialID() != 0; }

    std::vector<Shared<EquipItemData>> m_equips;
    Shared<EquipItemData> horse;
    int partyOrder = 0; // the slot, from 1
    int soldier = 0;    // never told of a sword; its equipment counts them

    // ---- What it wears, by serial id. Here an empty slot is 0.
    std::array<int, SwordData::MAX_EQUIP_SLOT_COUNT> equipSerialIDs() const; // slot 1 is the first
    int horseSerialID() const { return std::max(HorseSerialId, 0); }
    int equipItemID() const { return std::max(EquipItemId, 0); } // the amulet
    const ConsumableMaster* equipItem() const;                   // none without one

    // ---- The other values.
    int serialID() const { return SerialId; }
    int swordID() const { return SwordId; }
    int baseID() const { return BaseId; }
    const std::string& swordName() const { return Name; }
    int symbol() const { return Symbol; }
    int rarity() const { return Rarity; }
    int type() const { return MasterType; }
    int equipSlot() const { return EquipSlot; }
    int level() const { return Level; }
    int64_t exp() const { return Exp; }
    int m_evolutionCount() const { return EvolNum; }
    int hp() const { return Hp; }
    int hpMax() const { return HpMax; }
    int status() const { return int(SwordStatus); }
    int fatigue() const { return Fatigue; }
    int protect() const { return Protect; }
    int loyalties() const { return Loyalties; }
    int atk() const { return Atk; }
    int def() const { return Def; }
    int mobile() const { return Mobile; }
    int back() const { return Back; }
    int scout() const { return Scout; }
    int hide() const { return Hide; }
    int baseAtk() const { return Atk; }
    int baseDef() const { return Def; }
    int baseMobile() const { return Mobile; }
    int baseBack() const { return Back; }
    int baseScout() const { return Scout; }
    int baseHide() const { return Hide; }
    int hpUp() const { return HpUp; }
    int atkUp() const { return AtkUp; }
    int defUp() const { return DefUp; }
    int mobileUp() const { return MobileUp; }
    int backUp() const { return BackUp; }
    int scoutUp() const { return ScoutUp; }
    int hideUp() const { return HideUp; }
    std::optional<DateTime> createdTime() const { return ParseDateTime(CreatedAt); }

    // ---- From the master data.
    int styleID() const { return fromMaster(&SwordMaster::StyleId); }
    int realType() const { return fromMaster(&SwordMaster::TypeReal); }
    int maxLevel() const { return fromMaster(&SwordMaster::MaxLevel); }
    int imageID() const { return fromMaster(&SwordMaster::ImageId); }
    int growType() const { return fromMaster(&SwordMaster::GrowType); }
    std::string_view alias() const { return fromMaster(&SwordMaster::Alias); }
    std::string_view artist() const { return fromMaster(&SwordMaster::Artist); }
    std::string_view voiceActor() const { return fromMaster(&SwordMaster::VoiceActor); }
    int getCharcoal() const { return fromMaster(&SwordMaster::GetCharcoal); } // what dismantling returns
    int getSteel() const { return fromMaster(&SwordMaster::GetSteel); }
    int getCoolant() const { return fromMaster(&SwordMaster::GetCoolant); }
    int getFile() const { return fromMaster(&SwordMaster::GetFile); }
    int careCharcoal() const { return fromMaster(&SwordMaster::CareCharcoal); } // what repairing costs
    int careSteel() const { return fromMaster(&SwordMaster::CareSteel); }
    int careCoolant() const { return fromMaster(&SwordMaster::CareCoolant); }
    int careFile() const { return fromMaster(&SwordMaster::CareFile); }

private:
    template<class T>
    T fromMaster(T SwordMaster::* inColumn) const
    {
        const SwordMaster* const row = master();
        return row ? row->*inColumn : T();
    }
};

}
