/*
 * Gives event code the paths of its sprites, prefabs and sounds as compile-time strings. The
 * nested structs hold nothing but static constants, so they act as scopes and need no instance.
 * The paths carry no extension, and none has a placeholder to fill in.
 */
#pragma once

#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"

namespace Morvek::AssetData::Event {

struct Limited {
    struct Anniversary {
        static constexpr std::string_view LOADING_EFFECT_PATH = "Anniversary/GameAnniversary/LoadingEffect";
    };
};
struct Major {
    struct Common {
        /* The endings _red and _RedRight differ in case. Both are names of assets, so neither can
           be evened out here without renaming the asset too. */
        static constexpr std::string_view MENU_RED_BG_LEFT = "TextureSprite/QuestRestartBg_red";
        static constexpr std::string_view MENU_RED_BG_RIGHT = "TextureSprite/QuestRestartBg_RedRight";
    };
    struct Hanabi {
        static constexpr std::string_view UI_PREFAB_PATH = "MapUI/HanabiMapUi";
        static constexpr std::string_view RESULT_CONTENT_PREFAB = "Result/HanabiResultContent";
        static constexpr std::string_view REWARD_BG_PATH = "Result/bg_reward";
        static constexpr std::string_view FINAL_POINT_UI_PATH = "Result/HanabiFinalPointUI";
        static constexpr std::string_view COMPLETE_GO_PATH = "Result/CompleteResult";
    };
    struct Research {
        struct Tosa {
            static constexpr std::string_view UI_PREFAB_PATH = "MapUI/TosaMapUi";
            static constexpr std::string_view TRAP_SET_SE_PATH = "Event/Tosa/TrapSet";
            static constexpr std::string_view TRAP_CATCH_SE_PATH = "Event/Tosa/TrapCatch";
            static constexpr std::string_view MOVE_BOSS_ICON_PREFAB_PATH = "MapUI/TosaMoveBossIcon";
            static constexpr std::string_view FINAL_RESULT_PREFAB_PATH = "Result/TosaFinalResultContent";
            static constexpr std::string_view POINT_ITEM_ICON = "TextureSprite/PointItem";
        };
    };
};

}
