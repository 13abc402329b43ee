/*
 * Holds what a mission pays out: fixed columns for resources, and further items as JSON text.
 * GetItemDataList parses that text anew on each call, so a caller that needs the list repeatedly
 * should keep it.
 */
#pragma once

#include "Scripts/Base/IItem.h"
#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct MissionRewardMaster {
    int MissionId, Bill, Charcoal, Steel, Coolant, File;
    std::string_view Item; // a list of ItemData

    // Deriving from IItem lets a parsed entry be used where an item is expected; the amount is
    // read from item_num directly.
    struct ItemData : IItem {
        int item_type = 0;
        int item_id = 0;
        int item_num = 0;

        int ItemType() const override { return item_type; }
        int ItemId() const override { return item_id; }

        RECORD(ItemData, item_type, item_id, item_num)
    };
    std::vector<ItemData> GetItemDataList() const;

    RECORD(MissionRewardMaster, MissionId, Bill, Charcoal, Steel, Coolant, File, Item)
};

class MissionRewardMasterTable final : public AbstractMasterTable<MissionRewardMaster> {
public:
    static const Row* GetData(int inMissionId) { return firstOrException({{&Row::MissionId, inMissionId}}); }
};

}
