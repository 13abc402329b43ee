/*
 * Builds and updates one sword from server rows, JSON or the player's store. Master data comes
 * first, found by swordID, and the sword's own record is then laid over it. Worn equipment is held
 * twice: equipSerialIDs says what is in which slot, while m_equips holds the attached objects,
 * which are looked up by serial id. The horse is kept apart from both.
 */
#include "Scripts/Common/PlayerState/Sortie/SwordInfo.h"

#include "Engine/Data/JsonValue.h"
#include "Scripts/Api/Repository/Records/Rows/RSword.h"
#include "Scripts/Common/PlayerState/Swords/SwordPartyData.h"
#include "Scripts/Common/SwordRecords/SwordBaseData.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"

namespace Morvek {

SwordInfo::SwordInfo(const RSwordAndEquip& inSword) : swordID(inSword.sword_id)
{
    // The order matters: master data also sets symbol and loyalties, and the sword's own values
    // must replace those.
    loadMasterData();
    setParams(inSword);
}

// The store's record is complete, so this copies it field by field and then attaches the
// equipment, which the constructor from a row doesn't do.
SwordInfo::SwordInfo(const SwordBaseData& inSword, const SwordPartyData& inStore)
    : serialID(inSword.SerialId), swordID(inSword.SwordId)
{
    loadMasterData();
    level = inSword.Level;
    exp = inSword.Exp;
    m_evolutionCount = inSword.EvolNum;
    hp = inSword.Hp;
    hpMax = inSword.HpMax;
    symbol = inSword.Symbol;
    setStats(inSword.Atk, inSword.Def, inSword.Mobile, inSword.Back, inSword.Scout, inSword.Hide);
    hpUp = inSword.HpUp;
    atkUp = inSword.AtkUp;
    defUp = inSword.DefUp;
    mobileUp = inSword.MobileUp;
    backUp = inSword.BackUp;
    scoutUp = inSword.ScoutUp;
    hideUp = inSword.HideUp;
    loyalties = inSword.Loyalties;
    fatigue = inSword.Fatigue;
    BurnoutStatus = inSword.BurnoutStatus;
    BurnoutRecoveryAt = inSword.BurnoutRecoveryAt;
    status = int(inSword.SwordStatus);
    protect = inSword.Protect;
    RecoveredAt = ParseDateTime(inSword.RecoveredAt);
    createdTime = ParseDateTime(inSword.CreatedAt);
    // The store's empty slots are -1.
    std::ranges::transform(inSword.GetEquipSerialIdArray(), equipSerialIDs.begin(),
                           [](int id) { return std::max(id, 0); });
    // As with the slots, -1 becomes 0; otherwise isHorseEquip would take an empty place for a
    // horse.
    horseSerialID = std::max(inSword.HorseSerialId, 0);
    equipItemID = std::max(inSword.EquipItemId, 0);
    ArtifactSerialId1 = std::max(inSword.ArtifactSerialId1, 0);
    ArtifactSerialId2 = std::max(inSword.ArtifactSerialId2, 0);
    IsGetArtifactUsageScore = inSword.IsGetArtifactUsageScore;
    FalroLevel = inSword.FalroLevel;
    FalroExp = inSword.FalroExp;
    // This has to come after serialID and horseSerialID are set: the first is handed to each piece
    // as its wearer, the second tells the horse from the rest.
    for (const Shared<EquipBaseData>& worn : inStore.GetEquipmentBySword(inSword)) {
        const auto equip = Make<EquipItemData>(*worn, serialID);
        if (equip->serialID == horseSerialID)
            setHorse(equip);
        else
            setEquip(equip, 0);
    }
}

// Overwrites the sword's own values but doesn't load master data again: name, type, costs and
// rarity stay as they were. Attached equipment isn't touched either, only the serial ids.
void SwordInfo::setParams(const RSwordAndEquip& inSword)
{
    swordID = inSword.sword_id;
    serialID = inSword.serial_id;
    level = inSword.level;
    exp = inSword.exp;
    m_evolutionCount = inSword.evol_num;
    hp = inSword.hp;
    hpMax = inSword.hp_max;
    symbol = inSword.symbol;
    setStats(inSword.atk, inSword.def, inSword.mobile, inSword.back, inSword.scout, inSword.hide);
    hpUp = inSword.hp_up;
    atkUp = inSword.atk_up;
    defUp = inSword.def_up;
    mobileUp = inSword.mobile_up;
    backUp = inSword.back_up;
    scoutUp = inSword.scout_up;
    hideUp = inSword.hide_up;
    loyalties = inSword.loyalties;
    fatigue = inSword.fatigue;
    BurnoutStatus = inSword.burnout_status;
    BurnoutRecoveryAt = inSword.burnout_recovery_at;
    status = int(inSword.status);
    protect = inSword.protect;
    RecoveredAt = ParseDateTime(inSword.recovered_at);
    createdTime = ParseDateTime(inSword.created_at);
    // A slot without a value becomes 0, whatever was in it before.
    equipSerialIDs = {inSword.equip_serial_id1.value_or(0), inSword.equip_serial_id2.value_or(0),
                      inSword.equip_serial_id3.value_or(0), inSword.equip_serial_id4.value_or(0)};
    horseSerialID = inSword.horse_serial_id.value_or(0);
    equipItemID = inSword.item_id.value_or(0);
    ArtifactSerialId1 = inSword.artifact_serial_id1.value_or(0);
    ArtifactSerialId2 = inSword.artifact_serial_id2.value_or(0);
    IsGetArtifactUsageScore = inSword.is_get_artifact_usage_score;
    FalroLevel = inSword.falro_level;
    FalroExp = inSword.falro_exp;
}

// Fills the gaps of the row with the present values and then lets the other overload copy it
// whole.
void SwordInfo::setParams(const JsonValue& inSword)
{
    RSwordAndEquip sword = inSword.To<RSwordAndEquip>();
    // Without this the other overload would turn a missing value into 0. With horseSerialID 57 and
    // no horse in the reply, the row now says 57 and the horse stays. The four equipment slots
    // have no such fallback.
    sword.horse_serial_id = sword.horse_serial_id.value_or(horseSerialID);
    sword.item_id = sword.item_id.value_or(equipItemID);
    sword.artifact_serial_id1 = sword.artifact_serial_id1.value_or(ArtifactSerialId1);
    sword.artifact_serial_id2 = sword.artifact_serial_id2.value_or(ArtifactSerialId2);
    // These are read again from the JSON, where a missing value can still be told from a real 0.
    sword.falro_level = inSword["falro_level"].Int(FalroLevel);
    sword.falro_exp = inSword["falro_exp"].Int(FalroExp);
    if (inSword["is_get_artifact_usage_score"].IsNull())
        sword.is_get_artifact_usage_score = IsGetArtifactUsageScore;
    setParams(sword);
}

void SwordInfo::SetParamsRankUp(const RSwordAndEquip& inSword)
{
    setParams(inSword);
    // setParams leaves rarity to the master data, so the new one is taken here.
    rarity = inSword.rarity;
}

void SwordInfo::UpdateRecoverPopupData(const JsonValue& inSword)
{
    hp = inSword["hp"].Int();
    hpMax = inSword["hp_max"].Int();
    fatigue = inSword["fatigue"].Int();
    BurnoutStatus = inSword["burnout_status"].Int();
    BurnoutRecoveryAt = inSword["burnout_recovery_at"].ToText();
    // The keys count from 1, so index 0 reads equip_serial_id1. A slot that isn't mentioned keeps
    // its id.
    for (size_t i = 0; i < equipSerialIDs.size(); ++i)
        equipSerialIDs[i] = inSword[Format("equip_serial_id{}", i + 1)].Int(equipSerialIDs[i]);
}

const ConsumableMaster* SwordInfo::equipItem() const
{
    return equipItemID > 0 ? ConsumableMasterTable::GetData(equipItemID) : nullptr;
}

// Never null, so callers can read the result at once. The blank one has serialID 0 and belongs to
// nobody: changes to it are lost.
Shared<EquipItemData> SwordInfo::getEquip(int inSerialId) const
{
    const auto found =
        std::ranges::find(m_equips, inSerialId, [](const Shared<EquipItemData>& equip) { return equip->serialID; });
    return found == m_equips.end() ? Make<EquipItemData>() : *found;
}

void SwordInfo::setEquip(Shared<EquipItemData> inEquip, int inSlotNo)
{
    // A serialID other than 0 means that this piece is attached already. It is then ignored, and
    // its slot isn't changed either.
    if (getEquip(inEquip->serialID)->serialID != 0)
        return;
    // Slot 1 is index 0. A slot number outside the array makes at() throw before the piece is
    // attached.
    if (inSlotNo != 0)
        equipSerialIDs.at(size_t(inSlotNo) - 1) = inEquip->serialID;
    m_equips.push_back(std::move(inEquip));
}

void SwordInfo::removeEquip(int inSerialId)
{
    const size_t removed =
        std::erase_if(m_equips, [=](const Shared<EquipItemData>& equip) { return equip->serialID == inSerialId; });
    // Slot and object go together, so the slot is emptied only when a piece was really detached.
    // The horse isn't looked at.
    if (removed > 0)
        std::ranges::replace(equipSerialIDs, inSerialId, 0);
}

// For a serial id that isn't attached, this changes only a blank piece and so has no effect.
void SwordInfo::ReduceEquipHp(int inSerialId) { getEquip(inSerialId)->remainingSoldier = 0; }

// True when a piece in a slot has lost soldiers, such as 3 left of 5. An empty slot yields a blank
// piece, where 0 < 0 is false, and so does an id whose piece isn't attached. The horse isn't
// counted.
bool SwordInfo::CheckIsEquipDamage() const
{
    return std::ranges::any_of(equipSerialIDs, [this](int serialId) {
        const Shared<EquipItemData> equip = getEquip(serialId);
        return equip->remainingSoldier < equip->soldier;
    });
}

// Current and base values start out equal, and each new record makes them equal again.
void SwordInfo::setStats(int inAtk, int inDef, int inMobile, int inBack, int inScout, int inHide)
{
    atk = baseAtk = inAtk;
    def = baseDef = inDef;
    mobile = baseMobile = inMobile;
    back = baseBack = inBack;
    scout = baseScout = inScout;
    hide = baseHide = inHide;
}

void SwordInfo::loadMasterData()
{
    const SwordMaster* const master = SwordMasterTable::GetData(swordID);
    // Without a master row the fields keep what they had, which is 0 or empty on a new sword.
    if (!master)
        return;
    baseID = master->BaseId;
    symbol = master->Symbol;
    styleID = master->StyleId;
    type = master->Type;
    realType = master->TypeReal;
    rarity = master->Rarity;
    maxLevel = master->MaxLevel;
    swordName = master->Name;
    alias = master->Alias;
    artist = master->Artist;
    voiceActor = master->VoiceActor;
    getCharcoal = master->GetCharcoal;
    getSteel = master->GetSteel;
    getCoolant = master->GetCoolant;
    getFile = master->GetFile;
    careCharcoal = master->CareCharcoal;
    careSteel = master->CareSteel;
    careCoolant = master->CareCoolant;
    careFile = master->CareFile;
    equipSlot = master->EquipSlot;
    // Only a starting value, like symbol above: the sword's record overwrites it.
    loyalties = master->Loyalties;
    imageID = master->ImageId;
    growType = master->GrowType;
}

}
