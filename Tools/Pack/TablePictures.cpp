#include "Tools/Pack/TablePictures.h"

#include "Engine/Storage/Files.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/JsonColumn.h"
#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventLayerMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Tools/Pack/ForEachRow.h"

namespace Pack {

using namespace Morvek;

namespace {

void require(const Workplace& inPlace, const std::string& inPicture)
{
    if (!Engine::Files::Exists(inPlace.At(Format("Assetbundle/{}.svg", inPicture))))
        throw std::out_of_range(Format("there is no picture {}", inPicture));
}

void checkRooms(const Workplace& inPlace)
{
    ForEachRow<FurnitureMasterTable>(inPlace, [&](const FurnitureMaster& row) {
        require(inPlace, Format("Scenes/Furniture/FurnitureBg/{}", row.FurnitureId));
    });
}

// A series of battles ends with a title that is named after the field's image and the difficulty of its first layer.
void checkResultTitles(const Workplace& inPlace)
{
    using Settings = EventMasterTable::SettingsColumnRentaisen;
    std::map<int, Settings> series; // by event
    ForEachRow<EventMasterTable>(inPlace, [&](const EventMaster& row) {
        if (row.Type == EventConst::RENTAISEN_TYPE)
            series[row.EventId] = JsonColumn::Read<Settings>(row.Settings);
    });

    std::map<std::pair<int, int>, int> difficulties;
    ForEachRow<EventLayerMasterTable>(inPlace, [&](const EventLayerMaster& row) {
        const auto found = series.find(row.EventId);
        if (found == series.end())
            return;
        const Settings& settings = found->second;
        const int difficulty = difficulties.try_emplace({row.EventId, row.EventFieldId}, row.Difficulty).first->second;
        const int imageId = settings.rentaisen_field_infos.Get(row.EventFieldId).image_id;
        const bool isBonusStage = row.EventLayerId > 1;
        const std::string folder = isBonusStage ? Format("SeasonType/{}", settings.season_type) : "QuestMap";
        for (const std::string_view language : LANGUAGES) {
            for (const char* const end : {"clear", "lose"})
                require(inPlace,
                        Format("Events/Major/Rentaisen/{}/Result/FontSprite/{}/Title_{}_{}_{}", folder, language, end,
                               difficulty, imageId));
        }
    });
}

}

void CheckPictures(const Workplace& inPlace)
{
    checkRooms(inPlace);
    checkResultTitles(inPlace);
}

}
