#include "Tools/Pack/TablePictures.h"

#include "Engine/Storage/Files.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Events/Rentaisen/RentaisenData.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/JsonColumn.h"
#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventLayerMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Tools/Pack/ForEachRow.h"
#include "Tools/Pack/Recipes.h"

namespace Pack {

using namespace Morvek;

namespace {

// By its path as the game spells it, in each language.
void require(const Workplace& inPlace, std::string_view inPicture)
{
    for (const std::string_view language : LANGUAGES) {
        const std::filesystem::path picture = LocalizePathUtil::ReplacePlaceholderWithLanguage(inPicture, language);
        const std::filesystem::path drawing =
            DrawingAt(inPlace.content / picture.lexically_relative("Morvek").replace_extension());
        if (!Engine::Files::Exists(drawing))
            throw std::out_of_range(Format("there is no {}", drawing.lexically_relative(inPlace.content).native()));
    }
}

void checkRooms(const Workplace& inPlace)
{
    ForEachRow<FurnitureMasterTable>(inPlace, [&](const FurnitureMaster& row) {
        require(inPlace, AssetPathUtil::GetFurnitureImagePath(row.FurnitureId));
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
        for (const bool isWon : {true, false}) {
            const std::string title = RentaisenData::GetResultTitleName(isWon, difficulty, imageId);
            require(inPlace,
                    AssetPathUtil::GetAssetbundlePath(Format("Events/Major/Rentaisen/{}/{}", folder, title),
                                                      AssetPathUtil::TypeEnum::png));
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
