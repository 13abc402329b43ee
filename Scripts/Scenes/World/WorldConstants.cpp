/*
 * Finds a server's titles and icon name by its position in three tables. Ids count from 1 and the
 * tables from 0, so the shared entryOf checks the range and shifts by one. The order of the
 * entries is therefore part of the data.
 */
#include "Scripts/Scenes/World/WorldConstants.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/System/AssetBundleManager/Paths/SceneAssetData.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::WORLD;

namespace {

// The view owns no text, so what it refers to must outlive it; the title methods copy it into a
// string.
std::string_view entryOf(const auto& inList, int inWorldId)
{
    // Checked before the conversion to size_t, where id 0 would wrap to a huge index. With 21
    // titles, id 21 is the last to be found and 22 gives an empty view.
    if (inWorldId < 1 || inWorldId > int(inList.size()))
        return {};
    return inList[size_t(inWorldId - 1)];
}

}

// The position is the id less one, so a key inserted in the middle would rename the servers after
// it.
const WorldConstants::Titles WorldConstants::WORLD_MAIN_TITLE_ARRAY {
    Terms::WORLD_MAIN_TITLE_01, Terms::WORLD_MAIN_TITLE_02, Terms::WORLD_MAIN_TITLE_03, Terms::WORLD_MAIN_TITLE_04,
    Terms::WORLD_MAIN_TITLE_05, Terms::WORLD_MAIN_TITLE_06, Terms::WORLD_MAIN_TITLE_07, Terms::WORLD_MAIN_TITLE_08,
    Terms::WORLD_MAIN_TITLE_09, Terms::WORLD_MAIN_TITLE_10, Terms::WORLD_MAIN_TITLE_11, Terms::WORLD_MAIN_TITLE_12,
    Terms::WORLD_MAIN_TITLE_13, Terms::WORLD_MAIN_TITLE_14, Terms::WORLD_MAIN_TITLE_15, Terms::WORLD_MAIN_TITLE_16,
    Terms::WORLD_MAIN_TITLE_17, Terms::WORLD_MAIN_TITLE_18, Terms::WORLD_MAIN_TITLE_19, Terms::WORLD_MAIN_TITLE_20,
    Terms::WORLD_MAIN_TITLE_21};
// Must keep the order of the main titles, as one id indexes both.
const WorldConstants::Titles WorldConstants::WORLD_SUB_TITLE_ARRAY {
    Terms::WORLD_SUB_TITLE_01, Terms::WORLD_SUB_TITLE_02, Terms::WORLD_SUB_TITLE_03, Terms::WORLD_SUB_TITLE_04,
    Terms::WORLD_SUB_TITLE_05, Terms::WORLD_SUB_TITLE_06, Terms::WORLD_SUB_TITLE_07, Terms::WORLD_SUB_TITLE_08,
    Terms::WORLD_SUB_TITLE_09, Terms::WORLD_SUB_TITLE_10, Terms::WORLD_SUB_TITLE_11, Terms::WORLD_SUB_TITLE_12,
    Terms::WORLD_SUB_TITLE_13, Terms::WORLD_SUB_TITLE_14, Terms::WORLD_SUB_TITLE_15, Terms::WORLD_SUB_TITLE_16,
    Terms::WORLD_SUB_TITLE_17, Terms::WORLD_SUB_TITLE_18, Terms::WORLD_SUB_TITLE_19, Terms::WORLD_SUB_TITLE_20,
    Terms::WORLD_SUB_TITLE_21};

std::string WorldConstants::MainTitleOf(int inWorldId)
{
    return std::string(entryOf(WORLD_MAIN_TITLE_ARRAY, inWorldId));
}
std::string WorldConstants::SubTitleOf(int inWorldId) { return std::string(entryOf(WORLD_SUB_TITLE_ARRAY, inWorldId)); }

// The limit is the icon table's own size, independent of the 21 titles.
std::string_view WorldConstants::IconOf(int inWorldId)
{
    return entryOf(AssetData::Scenes::World::WORLD_ICON_DIC, inWorldId);
}

}
