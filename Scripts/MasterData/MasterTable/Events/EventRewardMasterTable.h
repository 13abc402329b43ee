#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"
#include "Scripts/MasterData/ItemColumn.h"
#include "Scripts/MasterData/JsonColumn.h"
#include "Scripts/MasterData/RewardsColumn.h"

namespace Morvek {

// What reaching a layer of an event gives.
struct EventRewardMaster {
    int EventId, EventFieldId, EventLayerId;
    int ItemType, ItemId, ItemNum;
    int IsFirst;
    std::string_view Settings; // a ReplaceSettingsColumn, or empty

    RECORD(EventRewardMaster, EventId, EventFieldId, EventLayerId, ItemType, ItemId, ItemNum, IsFirst, Settings)
};

class EventRewardMasterTable final : public AbstractMasterTable<EventRewardMaster> {
public:
    struct AbstractSettingsColumn {
        RECORD(AbstractSettingsColumn)
    };
    // Who owns the target gets the other item, or nothing when none is named.
    struct ReplaceSettingsColumn : AbstractSettingsColumn {
        using RReplaceItem = RewardsColumn::Param;
        using RCheckTarget = ItemColumn::Param;

        std::optional<RReplaceItem> replace_item;
        std::optional<RCheckTarget> check_target;

        RECORD_OF(ReplaceSettingsColumn, AbstractSettingsColumn, replace_item, check_target)
    };

    static Rows GetDataList(); // of the running event
    template<class Column>
    static Column ParseSettings(std::string_view inSettings)
    {
        return JsonColumn::Read<Column>(inSettings);
    }
};

}
