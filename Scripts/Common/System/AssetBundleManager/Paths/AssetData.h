/*
 * Gathers asset paths as compile-time constants, so that a moved asset is changed in one place.
 * The nesting of the structs sorts the names and does not enter the paths. A typing error compiles
 * and shows up when the asset is asked for, so a path has to match its folder and file exactly.
 */
#pragma once

namespace Morvek {

// Relative paths of assets, grouped as the folders are. Each goes to the path builder of its folder: those of Common to
// AssetPathUtil::GetAssetbundleCommonPath, those of a scene to GetAssetbundleScenePath, and so on. "{0}" is filled in
// by whoever asks; "##" is the language, which LocalizePathUtil puts in first. A new screen adds its own paths here.
struct AssetData {
    // These four end in a slash, so that a name can be put straight behind them; the other values
    // in this struct end without one.
    static constexpr std::string_view PREFAB_PATH = "Prefabs/";
    static constexpr std::string_view TEXTURE_PATH = "Textures/";
    static constexpr std::string_view VIEWPAGER_PATH = "Viewpager/";
    static constexpr std::string_view TUTORIAL_PATH = "Tutorial/";

    struct Adv {
        // Three assets in one folder: if AdvEffects/Kneel/ is renamed, all three lines have to
        // change together.
        struct Kneel {
            static constexpr std::string_view ADV_PREFAB = "AdvEffects/Kneel/AdvKneel";
            static constexpr std::string_view START_PARTICLE = "AdvEffects/Kneel/KneelStartParticle";
            static constexpr std::string_view END_PARTICLE = "AdvEffects/Kneel/KneelEndParticle";
        };
        struct Omikuji {
            // The folder and the asset in it have the same name, so the doubling is no slip.
            static constexpr std::string_view OMIKUJI_PREFAB = "AdvEffects/Omikuji/Omikuji";
        };
    };

    struct Battle {
        struct QuestReward {
            // Taken from the folder of battle effects, which is why Battle is not part of it.
            static constexpr std::string_view REWARDEFFECT_PREFAB_PATH =
                "QuestReward/QuestMapReward"; // GetAssetbundleBattleEffectsPath
            // Spells out Sounds/SE/ itself, unlike the trap sounds of Tosa further down.
            static constexpr std::string_view CLEAR_SE_PATH = "Sounds/SE/QuestResult/Battle_Victory"; // GetSEWavPath
            // Filled in two steps: with the language en it becomes FontSprite/en/{0}, and with
            // BATTLE_CLEAR_PATH then FontSprite/en/Battle_Clear.
            static constexpr std::string_view REWARD_FORMAT = "FontSprite/##/{0}";                    // of these titles
            // From here to the end of the struct the values are bare file names for REWARD_FORMAT,
            // not paths that could be loaded alone.
            static constexpr std::string_view BATTLE_CLEAR_PATH = "Battle_Clear";
            static constexpr std::string_view STAGE_CLEAR_PATH = "Stage_Clear";
            static constexpr std::string_view EVENT_CLEAR_PATH = "Event_Clear";
            static constexpr std::string_view SURVEY_DONE_PATH = "Survey_Done";
            // A full name of its own and not a suffix added while running, as is
            // GO_HOME_KOIKOI_PATH; whoever shows the title has to choose between the two.
            static constexpr std::string_view SURVEY_DONE_KOIKOI_PATH = "Survey_DoneKoikoi";
            static constexpr std::string_view SUBJUGATE_DONE_PATH = "Subjugate_Done";
            static constexpr std::string_view PRACTICE_CLEAR_PATH = "Practice_Clear";
            static constexpr std::string_view GO_HOME_PATH = "Go_Home";
            static constexpr std::string_view GO_HOME_KOIKOI_PATH = "Go_HomeKoikoi";
        };
    };

    struct Common {
        static constexpr std::string_view SYSTEM_FONT_PATH = "Static/SystemFont"; // GetApplicationFontPath
        static constexpr std::string_view SYSTEM_FONT_KAISHO_PATH = "Static/KaishoFont";
        // Needs two values, a folder and a file in it, in that order: 3 and 12 give
        // Icons/Item/3/12.
        static constexpr std::string_view ITEM_ICON_PATH = "Icons/Item/{0}/{1}";
        // Has the same shape as ITEM_ICON_PATH but another root, so the wrong one of the two fills
        // in without complaint and points to the wrong folder.
        static constexpr std::string_view ITEM_ARTIFACT_PATH = "Icons/Artifact/{0}/{1}";
        // Built into the program, and loaded as they stand.
        static constexpr std::string_view COMMON_POPUP_PATH = "Prefabs/Common/CommonPopup";
        static constexpr std::string_view BACKGROUND_FADE_PATH = "Prefabs/Common/BackgroundFade";

        struct AlwaysLoad {
            static constexpr std::string_view MORVEK_COLOR = "AlwaysLoad/MorvekColor/MorvekColor";
        };
        struct Font {
            // Names a folder and not a font, so the font's own name still has to follow, with a
            // slash between.
            static constexpr std::string_view DYNAMIC_FOLDER_PATH = "Dynamic";
        };
        // By size level, for GetAssetbundleIconPath.
        struct Icon {
            // Level 2 gives Equipment/Soldier/atlas-Equip-Soldier-Level2. The level is part of the
            // file name, so each size is an atlas of its own.
            static constexpr std::string_view EQUIP = "Equipment/Soldier/atlas-Equip-Soldier-Level{0}";
            static constexpr std::string_view HORSE = "Equipment/Horse/atlas-Horse-Level{0}";
            static constexpr std::string_view ARTIFACT = "Equipment/Artifact/atlas-Artifact-Level{0}";
            // Enemies have their own atlases: the same level 2 leads to
            // Equipment/Enemy/atlas-Equip-Enemy-Level2, not to the file of EQUIP.
            static constexpr std::string_view ENEMY_EQUIP = "Equipment/Enemy/atlas-Equip-Enemy-Level{0}";
        };
        struct Card {
            static constexpr std::string_view CARD_ASSET_PATH = "UI/Card/CardSpriteHolder";
            static constexpr std::string_view CARD_ATLAS_PATH = "UI/Card/atlas-Card";
            // The language is the beginning of the file name here, not a folder: en gives
            // UI/Card/FontSprite/en-atlas-Card.
            static constexpr std::string_view CARD_ICON_ATLAS_PATH = "UI/Card/FontSprite/##-atlas-Card";
        };
        struct Portrait {
            static constexpr std::string_view ICON_ATLAS_PATH = "UI/Portrait/atlas-portrait-icons";
        };
        struct ScrollBar {
            static constexpr std::string_view SCROLLVIEW = "UI/ScrollBar/ScrollView";
        };
        struct Thumbnail {
            static constexpr std::string_view THUMBNAIL_ATLAS_PATH = "UI/Thumbnail/atlas-Thumbnail";
            static constexpr std::string_view THUMBNAIL_ASSET_PATH = "UI/Thumbnail/SwordSpriteHolder";
            // Built like the card's: the name of the plain atlas with the language in front, one
            // folder deeper in FontSprite.
            static constexpr std::string_view THUMBNAIL_LOCALIZE_ATLAS_PATH =
                "UI/Thumbnail/FontSprite/##-atlas-Thumbnail";
        };
        struct UI {
            struct Banner {
                static constexpr std::string_view NEWS_CONTENT_PATH = "UI/Banner/News/NewsBannerContent";
                static constexpr std::string_view NEWS_PANEL_PATH = "UI/Banner/News/NewsBannerPanel";
            };
        };
        // For GetResourcesPopupPath.
        struct WebviewPopup {
            static constexpr std::string_view NOTICE_PATH = "Notice/NoticePopup";
            // Here the language is a folder, as in Notice/FontSprite/en/TitleText, while the
            // atlases have it in the file name. The picture therefore has the same name in each
            // language.
            static constexpr std::string_view NOTICE_TITLE_PATH = "Notice/FontSprite/##/TitleText";
            static constexpr std::string_view INFORMATION_PATH = "Information/InformationPopup";
            static constexpr std::string_view INFORMATION_TITLE_PATH = "Information/FontSprite/##/TitleText";
            static constexpr std::string_view ORIENTATION_PATH = "Orientation/OrientationPopup";
            static constexpr std::string_view ORIENTATION_TITLE_PATH = "Orientation/FontSprite/##/TitleText";
            static constexpr std::string_view MOVIE_PATH = "Movie/MoviePopup";
            static constexpr std::string_view MOVIE_TITLE_PATH = "Movie/FontSprite/##/TitleText";
            // Has no title path beside it, unlike the four popups above.
            static constexpr std::string_view PRIVACY_POLICY_PATH = "PrivacyPolicy/PrivacyPolicyPopup";
        };
    };

    struct Event {
        struct Limited {
            struct Anniversary {
                // Starts at Anniversary/; the outer structs Event and Limited are not part of the
                // path.
                static constexpr std::string_view LOADING_EFFECT_PATH = "Anniversary/GameAnniversary/LoadingEffect";
            };
        };
        struct Major {
            struct Common {
                static constexpr std::string_view MENU_RED_BG_LEFT = "TextureSprite/QuestRestartBg_red";
                // The left picture ends in _red and this one in _RedRight, so neither name can be
                // derived from the other.
                static constexpr std::string_view MENU_RED_BG_RIGHT = "TextureSprite/QuestRestartBg_RedRight";
            };
            struct Hanabi {
                // MapUI/ and Result/ are folder names that Tosa uses too, and names such as
                // bg_reward don't mention the event. The path alone therefore doesn't tell which
                // event it belongs to.
                static constexpr std::string_view UI_PREFAB_PATH = "MapUI/HanabiMapUi";
                static constexpr std::string_view RESULT_CONTENT_PREFAB = "Result/HanabiResultContent";
                static constexpr std::string_view REWARD_BG_PATH = "Result/bg_reward";
                static constexpr std::string_view FINAL_POINT_UI_PATH = "Result/HanabiFinalPointUI";
                static constexpr std::string_view COMPLETE_GO_PATH = "Result/CompleteResult";
            };
            struct Research {
                struct Tosa {
                    static constexpr std::string_view UI_PREFAB_PATH = "MapUI/TosaMapUi";
                    // The two sounds carry Event/Tosa/ in their paths and the prefabs around them
                    // don't, so the two kinds start from different folders.
                    static constexpr std::string_view TRAP_SET_SE_PATH = "Event/Tosa/TrapSet";
                    static constexpr std::string_view TRAP_CATCH_SE_PATH = "Event/Tosa/TrapCatch";
                    static constexpr std::string_view MOVE_BOSS_ICON_PREFAB_PATH = "MapUI/TosaMoveBossIcon";
                    static constexpr std::string_view FINAL_RESULT_PREFAB_PATH = "Result/TosaFinalResultContent";
                    static constexpr std::string_view POINT_ITEM_ICON = "TextureSprite/PointItem";
                };
            };
        };
    };

    // For GetPopupPath. PopupInfoConstants knows where all other popups lie.
    struct Popups {
        struct Sort {
            // These are plain C strings, where the rest of the struct has string_view. They can go
            // to code that takes a const char*, so a new entry here should keep the type.
            static constexpr const char* SWORD = "Sort/Popups/SwordSortPopup";
            static constexpr const char* SWORD_CARD = "Sort/Popups/SwordCardSortPopup";
            static constexpr const char* EQUIP = "Sort/Popups/EquipSortPopup";
            static constexpr const char* HORSE = "Sort/Popups/HorseSortPopup";
            static constexpr const char* RECEIVE_BOX = "Sort/Popups/ReceiveBoxSortPopup";
            static constexpr const char* COLLECTION_SWORD = "Sort/Popups/CollectionSwordSortPopup";
            // The file speaks of a sword card though the constant doesn't, so a file name can't be
            // worked out from the constant's name.
            static constexpr const char* EXCHANGE_SWORD = "Sort/Popups/ExchangeSwordCardSortPopup";
        };
    };

    struct Scenes {
        // Built into the program, and loaded as they stand.
        struct Linkage {
            static constexpr std::string_view PC_DEVICE_ICON = "Scenes/Linkage/Textures/##/Linkage_Icon_PC_Device";
            static constexpr std::string_view DEVICE_PC_ICON = "Scenes/Linkage/Textures/##/Linkage_Icon_Device_PC";
            // Only this direction has a disabled picture; DEVICE_PC_ICON has no counterpart.
            static constexpr std::string_view PC_DEVICE_DISABLED_ICON =
                "Scenes/Linkage/Textures/##/Linkage_Icon_PC_Device_Disabled";
        };
        // For GetApplicationScenePath, as are those of World.
        struct Loading {
            // Without a folder, as the popup lies directly at the root of the scene's path.
            static constexpr std::string_view DELETE_USER_DATA_POPUP_PATH = "DeleteUserDataPopup";
            static constexpr std::string_view KADOMATSU_PATH = "NewYear/TextureSprite/KadomatsuSprite";
            static constexpr std::string_view NEW_YEAR_ANNIVERSARY_BG_PATH = "TextureSprite/NewYearAnniversaryBG";
        };
        struct Portrait {
            static constexpr std::string_view STAMP_MOVE = "Stamp/StampMoveObject";
            static constexpr std::string_view STAMP_PIN_MOVE = "Stamp/StampPinMoveObject";
            static constexpr std::string_view STAMP_ICON = "Stamp/StampIcon";
            static constexpr std::string_view STAMP_SCROLL = "Stamp/StampScroll";
            // The one value fills both places: category 12 as 0012, with the language en, gives
            // Stamp/0012/en-atlas-stamp-0012. An unpadded 12 would miss both the folder and the
            // file.
            static constexpr std::string_view STAMP_ATLAS =
                "Stamp/{0}/##-atlas-stamp-{0}"; // by category, in four digits
            static constexpr std::string_view CATEGORY_ICON = "Stamp/CategoryIcon";
            static constexpr std::string_view CATEGORY_SCROLL = "Stamp/CategoryScroll";
            // Takes its value in one place and in the file name only: 3 gives
            // Stamp/Category/Icon3.
            static constexpr std::string_view CATEGORY_ICON_IMG = "Stamp/Category/Icon{0}";
            // A fixed name beside the numbered icons. The constant says favorite and the file says
            // Recent, so a search for one doesn't find the other.
            static constexpr std::string_view CATEGORY_ICON_FAVORITE_IMG = "Stamp/Category/IconRecent";
        };
        struct Practice {
            static constexpr std::string_view SPRITE_ATLAS_PATH = "FontSprite/##-atlas-Practice";
            // A bare name with no folder in front, unlike the atlas path above; 3 gives
            // Practice_3.
            static constexpr std::string_view PRACTICE_RANK_IMAGE_PATH = "Practice_{0}";
        };
        struct QuestMap {
            static constexpr std::string_view NEXT_STAGE_EFFECT_PREFAB_PATH = "NewStage/OpenNextStageEffect";
            // The parallel past has its own prefab for this effect, so the caller has to choose by
            // the kind of map.
            static constexpr std::string_view PARALLEL_PAST_NEXT_STAGE_EFFECT_PREFAB_PATH =
                "NewStage/OpenNextStageEffectParallelPast";
            // The number is part of the folder: episode 2 gives
            // ParallelPast/Episode2/OpeningEffect, so a new episode needs a folder of its own with
            // the same file name in it.
            static constexpr std::string_view PARALLEL_PAST_EPISODE_OPENING_EFFECT =
                "ParallelPast/Episode{0}/OpeningEffect";
            // Takes no number, unlike the opening: the episodes share one closing effect.
            static constexpr std::string_view PARALLEL_PAST_EPISODE_END_EFFECT = "ParallelPast/Lantern";
        };
        struct World {
            static constexpr std::string_view PAGE_PATH = "Prefabs/WorldPage";
            static constexpr std::string_view POOL_PAGE_PATH = "Prefabs/WorldPoolPage";
            static constexpr std::string_view PANEL_PATH = "Prefabs/WorldPanel";
            // Icon names for this atlas stand in WORLD_ICON_DIC by position, so world 1 is at
            // index 0 and world 21 at index 20. A new world belongs at the end, since an insertion
            // would shift the icons behind it. The size 21 has to grow with it: too many names
            // don't compile, while a size too large leaves empty names at the end without a word.
            static constexpr std::string_view PANEL_ATLAS_PATH = "TextureSprite/atlas-world-panel";
            // The icons of the worlds from 1 on, in that atlas.
            static constexpr std::array<std::string_view, 21> WORLD_ICON_DIC {
                "bizen_no_kuni",    "sagami_no_kuni", "yamashiro_no_kuni", "yamato_no_kuni", "mino_no_kuni",
                "bicchu_no_kuni",   "bungo_no_kuni",  "satsuma_no_kuni",   "bingo_no_kuni",  "mutsu_no_kuni",
                "chikuzen_no_kuni", "iwami_no_kuni",  "houki_no_kuni",     "ecchu_no_kuni",  "higo_no_kuni",
                "kaga_no_kuni",     "suou_no_kuni",   "buzen_no_kuni",     "hizen_no_kuni",  "echizen_no_kuni",
                "musashi_no_kuni"};
        };
    };
};

}
