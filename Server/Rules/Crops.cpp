/*
 * Lists the seasonal consumables that can be had at the player's present time. The season table
 * only decides whether there is a list at all; its items come from the consumables of the seasonal
 * type, up to the last crop id.
 */
#include "Server/Rules/Crops.h"

#include "Scripts/Common/PlayerState/Items/ConsumableTypeData.h"
#include "Scripts/MasterData/MasterTable/ConsumableMasterTable.h"
#include "Scripts/MasterData/MasterTable/SeasonMasterTable.h"
#include "Server/Core/Tables.h"

namespace LocalServer {

// Itself still a crop: 2099 is listed, 2100 is not.
static constexpr int LAST_CROP_ID = 2099; // the seasonal items after it come from festivals

std::vector<int> CropsInSeason(const Player& inPlayer)
{
    const auto isNow = [&](const SeasonMaster& season) {
        return IsBetween(inPlayer.Now(), season.StartAt, season.EndAt);
    };
    std::vector<int> crops;
    // Callers must be ready for an empty list.
    if (std::ranges::none_of(Tables::All<SeasonMaster>(), isNow))
        return crops;
    for (const auto* const row :
         Tables::Where<ConsumableMaster>({{&ConsumableMaster::Type, ConsumableTypeData::SEASONAL_ITEMS}})) {
        if (row->ConsumableId <= LAST_CROP_ID)
            crops.push_back(row->ConsumableId);
    }
    return crops;
}

}
