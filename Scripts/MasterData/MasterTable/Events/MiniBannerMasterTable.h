/*
 * Describes the small banners and finds them by their own id or through the running event. A row's
 * Data stays plain text until a caller hands it to ParseData.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"
#include "Scripts/MasterData/JsonColumn.h"
#include "Scripts/Player/PlayerData.h"

namespace Morvek {

struct MiniBannerMaster {
    int MiniBannerId;
    int Type; // which screen a tap opens
    std::string_view ImageURL;
    std::string_view Description; // the line in its corner, if any
    int EventId, ConsumableId;
    std::string_view Data; // an AbstractDataColumn

    RECORD(MiniBannerMaster, MiniBannerId, Type, ImageURL, Description, EventId, ConsumableId, Data)
};

class MiniBannerMasterTable final : public AbstractMasterTable<MiniBannerMaster> {
public:
    // Common base without fields; a derived column adds its own through RECORD_OF.
    struct AbstractDataColumn {
        RECORD(AbstractDataColumn)
    };
    // The object is nested under "field": {"field":{"episode_id":2,"field_id":3}} gives episode 2
    // and field 3, and a fresh column starts with both at 0.
    struct FieldDataColumn : AbstractDataColumn {
        struct FieldParam {
            int episode_id = 0;
            int field_id = 0;

            RECORD(FieldParam, episode_id, field_id)
        };
        FieldParam field;

        RECORD_OF(FieldDataColumn, AbstractDataColumn, field)
    };

    static const Row* GetData(int inMiniBannerId)
    {
        // The second argument words the failed condition, so id 7 reads "x.MiniBannerId == 7".
        return orException(first({{&Row::MiniBannerId, inMiniBannerId}}),
                           Format("x.MiniBannerId == {}", inMiniBannerId));
    }
    // Until when the running event runs, if a banner tells it.
    static std::string_view GetDurationText()
    {
        const int eventId = PlayerData::Current().EventId;
        // Event id 0 means none is running, so no banner is searched for and the text is empty.
        const Row* const banner = eventId ? Find({{&Row::EventId, eventId}}) : nullptr;
        return banner ? banner->Description : "";
    }
    template<class Column>
    static Column ParseData(std::string_view inData)
    {
        // The caller has to pick the Column that fits the row's Data.
        return JsonColumn::Read<Column>(inData);
    }
};

}
