/*
 * Turns the numbers of table rows into the asset paths that the game names after them, and makes
 * sure that a file lies behind each path. One pass takes tables whose rows lead straight to their
 * pictures; the other joins the events of one type with their layers to find the titles of their
 * results. Both end in require, which looks once per language and throws std::out_of_range at the
 * first file it does not find.
 */
#include "Tools/Pack/TablePictures.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Events/Rentaisen/RentaisenData.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/JsonColumn.h"
#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"
#include "Scripts/MasterData/MasterTable/Castle/OtomoStampMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventLayerMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/TanzakuMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/EpisodeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ParallelPastEpisodeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/ArtifactMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordStyleMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkTitleMasterTable.h"
#include "Scripts/Scenes/QuestTop/Modes/SallyMode.h"
#include "Scripts/Scenes/Walk/Common/WalkAssetUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/SceneAssetData.h"
#include "Tools/Pack/ForEachRow.h"
#include "Tools/Pack/Recipes.h"

namespace Pack {

using namespace Morvek;

namespace {

namespace Scenes = AssetData::Scenes;
using FileType = AssetPathUtil::TypeEnum;

// A picture or a view, by its path as the game spells it, in each language.
void require(const Workplace& inPlace, std::string_view inAsset)
{
    for (const std::string_view language : LANGUAGES) {
        const std::filesystem::path asset = LocalizePathUtil::ReplacePlaceholderWithLanguage(inAsset, language);
        // The game's paths begin with the folder Morvek, which the content folder leaves out:
        // Morvek/A/B.png is looked for as A/B below it.
        std::filesystem::path file = inPlace.content / asset.lexically_relative("Morvek");
        // A prefab is stored under its own name as a .view. Anything else loses its extension,
        // since DrawingAt is given the bare path.
        if (file.extension() == AssetPathUtil::PREFAB_EXTENSION)
            file.replace_extension(".view");
        else
            file = DrawingAt(file.replace_extension());
        if (!Engine::Files::Exists(file))
            throw std::out_of_range(Format("there is no {}", file.lexically_relative(inPlace.content).native()));
    }
}

void requireInScene(const Workplace& inPlace, std::string_view inScene, std::string_view inPath, FileType inType)
{
    require(inPlace, AssetPathUtil::GetAssetbundleScenePath(inScene, inPath, inType));
}

// On the map table.
void requireMarker(const Workplace& inPlace, SallyMode inMode, int inEraId)
{
    // The era is padded with zeros to two digits, so era 3 needs EpisodeAxis_03, while the mode
    // picks the folder.
    requireInScene(inPlace, "QuestTop", Format("Episode/{}/EpisodeAxis_{:02}", FolderOf(inMode), inEraId),
                   FileType::prefab);
}

void checkRows(const Workplace& inPlace)
{
    ForEachRow<EpisodeMasterTable>(
        inPlace, [&](const EpisodeMaster& row) { requireMarker(inPlace, SallyMode::Past, row.EpisodeId); });
    ForEachRow<ParallelPastEpisodeMasterTable>(inPlace, [&](const ParallelPastEpisodeMaster& row) {
        requireMarker(inPlace, SallyMode::ParallelPast, row.EpisodeId);
        requireInScene(
            inPlace, "QuestMap",
            Format(Scenes::QuestMap::PARALLEL_PAST_EPISODE_OPENING_EFFECT, AssetPathUtil::toPadLeft(row.EpisodeId, 2)),
            FileType::prefab);
    });
    ForEachRow<FurnitureMasterTable>(inPlace, [&](const FurnitureMaster& row) {
        require(inPlace, AssetPathUtil::GetFurnitureImagePath(row.FurnitureId));
        require(inPlace, AssetPathUtil::GetFurnituresPath(row.FurnitureId));
    });
    ForEachRow<TanzakuMasterTable>(inPlace, [&](const TanzakuMaster& row) {
        // The picture in FontSprite goes by the row's own id, the other two by its Color: id 12
        // with Color 3 needs FontSprite/##/12, Bg/3 and Icon/3. The first pair is spelled out
        // because the list takes its element type from it.
        for (const auto& [folder, number] :
             {std::pair("FontSprite/##", row.TanzakuId), {"Bg", row.Color}, {"Icon", row.Color}})
            requireInScene(inPlace, "Home", Format("Furniture/Tanabata/Tanzaku/{}/{}", folder, number), FileType::png);
    });
    ForEachRow<SwordStyleMasterTable>(inPlace, [&](const SwordStyleMaster& row) {
        require(
            inPlace,
            AssetPathUtil::GetAssetbundleAdvPath(Format("SwordFactions/FontSprite/##/{}", row.StyleId), FileType::png));
    });
    ForEachRow<ArtifactMasterTable>(inPlace, [&](const ArtifactMaster& row) {
        for (const char* const folder : {"Create", "Union"})
            requireInScene(inPlace, "Artifact", Format("{}/{}", folder, row.ArtifactId), FileType::png);
    });
    ForEachRow<OtomoStampMasterTable>(inPlace, [&](const OtomoStampMaster& row) {
        // The icon belongs to the category and not to the stamp, so stamps with one CategoryId ask
        // for the same file.
        requireInScene(inPlace, "Portrait",
                       Format(Scenes::Portrait::CATEGORY_ICON_IMG, AssetPathUtil::toPadLeft(row.CategoryId, 4)),
                       FileType::png);
    });
    ForEachRow<WalkTitleMasterTable>(inPlace, [&](const WalkTitleMaster& row) {
        constexpr int BADGE = 1;
        // Titles of other categories are passed over without a look for a badge.
        if (row.Category == BADGE)
            require(inPlace, WalkAssetUtil::GetBadgeSpritePath(row.TitleId));
    });
}

// A series of battles ends with a title that is named after the field's image and the difficulty of its first layer.
void checkResultTitles(const Workplace& inPlace)
{
    using Settings = EventMasterTable::SettingsColumnRentaisen;
    std::map<int, Settings> series; // by event
    // This pass must come first, as the layers below look up their event in series. Settings are
    // read for this type alone, because other types keep other things in that column.
    ForEachRow<EventMasterTable>(inPlace, [&](const EventMaster& row) {
        if (row.Type == EventConst::RENTAISEN_TYPE)
            series[row.EventId] = JsonColumn::Read<Settings>(row.Settings);
    });

    std::map<std::pair<int, int>, int> difficulties;
    ForEachRow<EventLayerMasterTable>(inPlace, [&](const EventLayerMaster& row) {
        const auto found = Engine::Find(series, row.EventId);
        if (!found)
            return;
        const Settings& settings = *found;
        // try_emplace leaves an existing entry alone, so the first row of a field in table order
        // sets the difficulty for its later rows too. With rows of Difficulty 2 and then 5, the
        // titles of both are named with 2.
        const int difficulty = difficulties.try_emplace({row.EventId, row.EventFieldId}, row.Difficulty).first->second;
        const int imageId = settings.rentaisen_field_infos.Get(row.EventFieldId).image_id;
        // Layers above 1 take their titles from the folder of the event's season_type, layer 1
        // from QuestMap. The name of the title itself does not change with the layer.
        const bool isBonusStage = row.EventLayerId > 1;
        const std::string folder = isBonusStage ? Format("SeasonType/{}", settings.season_type) : "QuestMap";
        for (const bool isWon : {true, false}) {
            const std::string title = RentaisenData::GetResultTitleName(isWon, difficulty, imageId);
            require(inPlace,
                    AssetPathUtil::GetAssetbundlePath(Format("Events/Major/Rentaisen/{}/{}", folder, title),
                                                      FileType::png));
        }
    });
}

}

void CheckPictures(const Workplace& inPlace)
{
    checkRows(inPlace);
    checkResultTitles(inPlace);
}

}
