#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"
#include "Scripts/MasterData/JsonColumn.h"
#include "Scripts/MasterData/RewardsColumn.h"

namespace Morvek {

// What collecting points in an event gives.
struct EventPointRewardMaster {
    int PointId; // of the point counter
    int Point;
    int ItemType, ItemId, ItemNum;
    std::string_view Settings; // one of the table's settings columns, or empty

    RECORD(EventPointRewardMaster, PointId, Point, ItemType, ItemId, ItemNum, Settings)
};

class EventPointRewardMasterTable final : public AbstractMasterTable<EventPointRewardMaster> {
public:
    struct AbstractSettingsColumn {
        RECORD(AbstractSettingsColumn)
    };
    struct SettingsColumn : AbstractSettingsColumn {
        int field_id_condition = 0; // up to this field the item goes by another name
        std::string replace_text;

        RECORD_OF(SettingsColumn, AbstractSettingsColumn, field_id_condition, replace_text)
    };
    struct HanabiSettingsColumn : AbstractSettingsColumn {
        int replace_status = 0; // the one in which the row is shown

        RECORD_OF(HanabiSettingsColumn, AbstractSettingsColumn, replace_status)
    };
    // Who owns the row's item gets the other one.
    struct ReplaceSettingsColumn : AbstractSettingsColumn {
        using RReplaceItem = RewardsColumn::Param;

        std::optional<RReplaceItem> replace_item;

        RECORD_OF(ReplaceSettingsColumn, AbstractSettingsColumn, replace_item)
    };

    static Rows GetDataList(int inPointId) { return where({{&Row::PointId, inPointId}}); }
    template<class Column>
    static Column ParseSettings(std::string_view inSettings)
    {
        return JsonColumn::Read<Column>(inSettings);
    }
};

}
