/*
 * Gives the scenes their asset paths as compile-time strings, grouped by structs that hold static
 * constants and need no instance. Some paths are complete, while others carry {0}, which has to be
 * filled in before the path is used. World also keeps a table of icon names that is read by
 * position.
 */
#pragma once

#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"

namespace Morvek::AssetData::Scenes {

// Built into the program, and loaded as they stand.
struct Linkage {
    static constexpr std::string_view PC_DEVICE_ICON = "Scenes/Linkage/Textures/##/Linkage_Icon_PC_Device";
    static constexpr std::string_view DEVICE_PC_ICON = "Scenes/Linkage/Textures/##/Linkage_Icon_Device_PC";
    static constexpr std::string_view PC_DEVICE_DISABLED_ICON =
        "Scenes/Linkage/Textures/##/Linkage_Icon_PC_Device_Disabled";
};
// For GetApplicationScenePath, as are those of World.
struct Loading {
    static constexpr std::string_view DELETE_USER_DATA_POPUP_PATH = "DeleteUserDataPopup";
    static constexpr std::string_view KADOMATSU_PATH = "NewYear/TextureSprite/KadomatsuSprite";
    static constexpr std::string_view NEW_YEAR_ANNIVERSARY_BG_PATH = "TextureSprite/NewYearAnniversaryBG";
};
struct Portrait {
    static constexpr std::string_view STAMP_MOVE = "Stamp/StampMoveObject";
    static constexpr std::string_view STAMP_PIN_MOVE = "Stamp/StampPinMoveObject";
    static constexpr std::string_view STAMP_ICON = "Stamp/StampIcon";
    static constexpr std::string_view STAMP_SCROLL = "Stamp/StampScroll";
    // The placeholder asks for no width, so the category must come already padded: "0012" gives
    // Stamp/0012/##-atlas-stamp-0012, while a bare 12 would name another folder.
    static constexpr std::string_view STAMP_ATLAS = "Stamp/{0}/##-atlas-stamp-{0}"; // by category, in four digits
    static constexpr std::string_view CATEGORY_ICON = "Stamp/CategoryIcon";
    static constexpr std::string_view CATEGORY_SCROLL = "Stamp/CategoryScroll";
    static constexpr std::string_view CATEGORY_ICON_IMG = "Stamp/Category/Icon{0}";
    // Lies beside the numbered icons of CATEGORY_ICON_IMG, with Recent in the place of the number.
    static constexpr std::string_view CATEGORY_ICON_FAVORITE_IMG = "Stamp/Category/IconRecent";
};
struct Practice {
    static constexpr std::string_view SPRITE_ATLAS_PATH = "FontSprite/##-atlas-Practice";
    static constexpr std::string_view PRACTICE_RANK_IMAGE_PATH = "Practice_{0}";
};
struct QuestMap {
    static constexpr std::string_view NEXT_STAGE_EFFECT_PREFAB_PATH = "NewStage/OpenNextStageEffect";
    static constexpr std::string_view PARALLEL_PAST_NEXT_STAGE_EFFECT_PREFAB_PATH =
        "NewStage/OpenNextStageEffectParallelPast";
    // Episode 2 gives ParallelPast/Episode2/OpeningEffect. The end effect has no placeholder, so
    // one asset serves whatever the episode.
    static constexpr std::string_view PARALLEL_PAST_EPISODE_OPENING_EFFECT = "ParallelPast/Episode{0}/OpeningEffect";
    static constexpr std::string_view PARALLEL_PAST_EPISODE_END_EFFECT = "ParallelPast/Lantern";
};
// WORLD_ICON_DIC counts from 0 but worlds count from 1, so world 1 is at index 0 and world 21 at
// index 20. Its order is therefore fixed, and a new world goes at the end. Raise the array's size
// with it: too small a size doesn't compile, too large a one leaves empty names.
struct World {
    static constexpr std::string_view PAGE_PATH = "Prefabs/WorldPage";
    static constexpr std::string_view POOL_PAGE_PATH = "Prefabs/WorldPoolPage";
    static constexpr std::string_view PANEL_PATH = "Prefabs/WorldPanel";
    static constexpr std::string_view PANEL_ATLAS_PATH = "TextureSprite/atlas-world-panel";
    // The icons of the worlds from 1 on, in that atlas.
    static constexpr std::array<std::string_view, 21> WORLD_ICON_DIC {
        "bizen_no_kuni", "sagami_no_kuni",  "yamashiro_no_kuni", "yamato_no_kuni", "mino_no_kuni",     "bicchu_no_kuni",
        "bungo_no_kuni", "satsuma_no_kuni", "bingo_no_kuni",     "mutsu_no_kuni",  "chikuzen_no_kuni", "iwami_no_kuni",
        "houki_no_kuni", "ecchu_no_kuni",   "higo_no_kuni",      "kaga_no_kuni",   "suou_no_kuni",     "buzen_no_kuni",
        "hizen_no_kuni", "echizen_no_kuni", "musashi_no_kuni"};
};

}
