#pragma once

#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"

namespace Morvek {

// One entry of an equipment list: all unworn soldiers of one kind, or one horse with its rider.
class EquipGatheredData : public Counted {
public:
    explicit EquipGatheredData(Shared<EquipBaseData> inEquip, Shared<Morvek::SwordBaseData> inSword = {},
                               bool inIsHorseEquipped = false, bool inIsSwordUnavailable = false)
        : EquipData(std::move(inEquip)), IsHorseEquipped(inIsHorseEquipped), IsSwordUnavailable(inIsSwordUnavailable),
          SwordBaseData(std::move(inSword))
    {
        UpdateData(*EquipData);
    }

    void UpdateData(const EquipBaseData& inEquip) { SerialIdList.push_back(inEquip.SerialId); } // one more of its kind

    int EquipId() const { return EquipData->EquipId; }
    int MasterType() const { return EquipData->MasterType; }
    int MasterHorseType() const { return EquipData->MasterHorseType; }
    int Priority() const { return EquipData->Priority; }
    bool IsSwordEquip() const { return bool(SwordBaseData); }

    Shared<EquipBaseData> EquipData; // stands for all of them
    std::vector<int> SerialIdList;
    bool IsHorseEquipped = false;
    bool IsSwordUnavailable = false; // its wearer can't be changed now
    Shared<Morvek::SwordBaseData> SwordBaseData;
};

}
