/*
 * Finds the banner row tied to the running event and gives its description as the duration text.
 */
#include "Scripts/MasterData/MasterTable/Events/MiniBannerMasterTable.h"

#include "Scripts/Common/PlayerState/PlayerData.h"

namespace Morvek {

std::string_view MiniBannerMasterTable::GetDurationText()
{
    const int eventId = PlayerData::Current().EventId;
    const Row* const row = eventId == 0 ? nullptr : first({{&Row::EventId, eventId}});
    return row ? row->Description : "";
}

}
