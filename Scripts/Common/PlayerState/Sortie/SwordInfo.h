#pragma once

#include "Engine/Core/Counted.h"
#include "Engine/Data/DateTime.h"
#include "Scripts/Common/PlayerState/Sortie/EquipItemData.h"
#include "Scripts/Common/PlayerState/Swords/SwordData.h"

namespace Morvek {

class SwordBaseData;
class SwordPartyData;
struct ConsumableMaster;
struct RSwordAndEquip;

// One sword as the sortie screens know it. Here an empty slot is 0.
class SwordInfo : public Counted {
public:
    SwordInfo() = default;
    explicit SwordInfo(const RSwordAndEquip& inSword);
    SwordInfo(const SwordBaseData& inSword, const SwordPartyData& inStore); // with what it wears there

    void setParams(const RSwordAndEquip& inSword);
    // The same. Where it is silent on horse, amulet, artifacts or falro, they stay as they are.
    void setParams(const JsonValue& inSword);
    void SetParamsRankUp(const RSwordAndEquip& inSword);               // its rarity has changed too
    void UpdateRecoverPopupData(const JsonValue& inSword);             // only what an item can recover
    Shared<SwordInfo> Clone() const { return Make<SwordInfo>(*this); } // with the same equipment

    Shared<EquipItemData> getEquip(int inSerialId) const; // a blank one when it isn't attached
    void setEquip(Shared<EquipItemData> inEquip, int inSlotNo);
    void setHorse(Shared<EquipItemData> inHorse) { horse = std::move(inHorse); }
    void removeEquip(int inSerialId);
    void ReduceEquipHp(int inSerialId); // all its soldiers are lost
    bool CheckIsEquipDamage() const;

    int isInjury() const { return SwordData::GetInjury(hp, hpMax); }
    bool IsSeriousInjury() const { return isInjury() == SwordData::SERIOUS_INJURY; }
    bool CheckIsDamage() const { return hp < hpMax; }
    void setHp(int inHp, int inHpMax) { hp = inHp, hpMax = inHpMax; }
    bool isHorseEquip() const { return horseSerialID != 0; }

    int serialID = 0;
    int swordID = 0;
    int baseID = 0, symbol = 0, styleID = 0, type = 0, realType = 0, rarity = 0, maxLevel = 0;
    std::string swordName, alias, artist, voiceActor;
    int getCharcoal = 0, getSteel = 0, getCoolant = 0, getFile = 0;     // what dismantling returns
    int careCharcoal = 0, careSteel = 0, careCoolant = 0, careFile = 0; // what repairing costs
    int equipSlot = 0, loyalties = 0, imageID = 0, growType = 0;
    int soldier = 0;

    int level = 0;
    int64_t exp = 0;
    int m_evolutionCount = 0;
    int hp = 0, hpMax = 0;
    int status = 0, fatigue = 0, protect = 0;
    int atk = 0, def = 0, mobile = 0, back = 0, scout = 0, hide = 0;
    int baseAtk = 0, baseDef = 0, baseMobile = 0, baseBack = 0, baseScout = 0, baseHide = 0;
    int hpUp = 0, atkUp = 0, defUp = 0, mobileUp = 0, backUp = 0, scoutUp = 0, hideUp = 0;
    int BurnoutStatus = 0;
    std::string BurnoutRecoveryAt;
    std::optional<DateTime> RecoveredAt, createdTime;
    int FalroLevel = 0, FalroExp = 0;
    uint64_t SpecialVoiceStatus = 0;

    std::array<int, SwordData::MAX_EQUIP_SLOT_COUNT> equipSerialIDs {}; // slot 1 is the first
    int horseSerialID = 0;
    int equipItemID = 0;                       // the amulet
    const ConsumableMaster* equipItem() const; // none without one
    int ArtifactSerialId1 = 0, ArtifactSerialId2 = 0;
    bool IsGetArtifactUsageScore = false;
    int partyOrder = 0; // the slot, from 1

    std::vector<Shared<EquipItemData>> m_equips; // attached by ReflectionEquip, or from the store
    Shared<EquipItemData> horse;

private:
    void setStats(int inAtk, int inDef, int inMobile, int inBack, int inScout, int inHide);
    void loadMasterData();
};

}
