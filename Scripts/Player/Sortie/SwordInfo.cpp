#include "Scripts/Player/Sortie/SwordInfo.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Data/JsonValue.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Rows/RSword.h"

namespace Morvek {

static constexpr std::array EQUIP_SLOTS {&SwordInfo::EquipSerialIdOne, &SwordInfo::EquipSerialIdTwo,
                                         &SwordInfo::EquipSerialIdThree, &SwordInfo::EquipSerialIdFour};

SwordInfo::SwordInfo(const SwordBaseData& inSword, const SwordPartyData& inStore) : SwordBaseData(inSword)
{
    ClearBattleData();
    for (const Shared<EquipBaseData>& worn : inStore.GetEquipmentBySword(inSword)) {
        const auto equip = Make<EquipItemData>(*worn, SerialId);
        if (equip->SerialId == HorseSerialId)
            setHorse(equip);
        else
            setEquip(equip, 0);
    }
}

void SwordInfo::setParams(const JsonValue& inSword)
{
    RSwordAndEquip sword = inSword.To<RSwordAndEquip>();
    sword.horse_serial_id = sword.horse_serial_id.value_or(HorseSerialId);
    sword.item_id = sword.item_id.value_or(EquipItemId);
    sword.artifact_serial_id1 = sword.artifact_serial_id1.value_or(ArtifactSerialId1);
    sword.artifact_serial_id2 = sword.artifact_serial_id2.value_or(ArtifactSerialId2);
    sword.falro_level = inSword["falro_level"].Int(FalroLevel);
    sword.falro_exp = inSword["falro_exp"].Int(FalroExp);
    if (inSword["is_get_artifact_usage_score"].IsNull())
        sword.is_get_artifact_usage_score = IsGetArtifactUsageScore;
    setParams(sword);
}

void SwordInfo::UpdateRecoverPopupData(const JsonValue& inSword)
{
    setHp(inSword["hp"].Int(), inSword["hp_max"].Int());
    Fatigue = inSword["fatigue"].Int();
    BurnoutStatus = inSword["burnout_status"].Int();
    BurnoutRecoveryAt = inSword["burnout_recovery_at"].ToText();
    for (int slotNo = 1; const auto slot : EQUIP_SLOTS)
        this->*slot = inSword[Format("equip_serial_id{}", slotNo++)].Int(this->*slot);
}

std::array<int, SwordData::MAX_EQUIP_SLOT_COUNT> SwordInfo::equipSerialIDs() const
{
    auto serialIds = GetEquipSerialIdArray();
    std::ranges::replace(serialIds, EMPTY_INT, 0);
    return serialIds;
}

const ConsumableMaster* SwordInfo::equipItem() const
{
    return EquipItemId > 0 ? ConsumableMasterTable::GetData(EquipItemId) : nullptr;
}

Shared<EquipItemData> SwordInfo::getEquip(int inSerialId) const
{
    const auto found = Find(m_equips, inSerialId, &EquipItemData::serialID);
    return found ? *found : Make<EquipItemData>();
}

void SwordInfo::setEquip(Shared<EquipItemData> inEquip, int inSlotNo)
{
    if (Contains(m_equips, inEquip->SerialId, &EquipItemData::serialID))
        return;
    if (inSlotNo != 0)
        this->*EQUIP_SLOTS.at(size_t(inSlotNo) - 1) = inEquip->SerialId;
    m_equips.push_back(std::move(inEquip));
}

void SwordInfo::removeEquip(int inSerialId)
{
    if (std::erase_if(m_equips, [=](const Shared<EquipItemData>& equip) { return equip->SerialId == inSerialId; }) == 0)
        return;
    for (const auto slot : EQUIP_SLOTS) {
        if (this->*slot == inSerialId)
            this->*slot = EMPTY_INT;
    }
}

bool SwordInfo::CheckIsEquipDamage() const
{
    return std::ranges::any_of(equipSerialIDs(), [this](int serialId) {
        const Shared<EquipItemData> equip = getEquip(serialId);
        return equip->RemainingSoldier < equip->SoldierMax;
    });
}

}
