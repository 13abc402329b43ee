#pragma once

// Relative paths of assets, grouped as the folders are. Each goes to the path builder of its folder: those of Common to
// AssetPathUtil::GetAssetbundleCommonPath, those of a scene to GetAssetbundleScenePath, and so on. "{0}" is filled in
// by whoever asks; "##" is the language, which LocalizePathUtil puts in first.
// Here stand those that all screens share. Every other area adds its own to these namespaces, in a header of its own.
namespace Morvek::AssetData {

inline constexpr std::string_view PREFAB_PATH = "Prefabs/";
inline constexpr std::string_view TEXTURE_PATH = "Textures/";
inline constexpr std::string_view VIEWPAGER_PATH = "Viewpager/";
inline constexpr std::string_view TUTORIAL_PATH = "Tutorial/";

}

namespace Morvek::AssetData::Common {

inline constexpr std::string_view SYSTEM_FONT_PATH = "Static/SystemFont"; // GetApplicationFontPath
inline constexpr std::string_view SYSTEM_FONT_KAISHO_PATH = "Static/KaishoFont";
inline constexpr std::string_view ITEM_ICON_PATH = "Icons/Item/{0}/{1}";
inline constexpr std::string_view ITEM_ARTIFACT_PATH = "Icons/Artifact/{0}/{1}";
// Built into the program, and loaded as they stand.
inline constexpr std::string_view COMMON_POPUP_PATH = "Prefabs/Common/CommonPopup";
inline constexpr std::string_view BACKGROUND_FADE_PATH = "Prefabs/Common/BackgroundFade";

struct AlwaysLoad {
    static constexpr std::string_view MORVEK_COLOR = "AlwaysLoad/MorvekColor/MorvekColor";
};
struct Font {
    static constexpr std::string_view DYNAMIC_FOLDER_PATH = "Dynamic";
};
// By size level, for GetAssetbundleIconPath.
struct Icon {
    static constexpr std::string_view EQUIP = "Equipment/Soldier/atlas-Equip-Soldier-Level{0}";
    static constexpr std::string_view HORSE = "Equipment/Horse/atlas-Horse-Level{0}";
    static constexpr std::string_view ARTIFACT = "Equipment/Artifact/atlas-Artifact-Level{0}";
    static constexpr std::string_view ENEMY_EQUIP = "Equipment/Enemy/atlas-Equip-Enemy-Level{0}";
};
struct Card {
    static constexpr std::string_view CARD_ASSET_PATH = "UI/Card/CardSpriteHolder";
    static constexpr std::string_view CARD_ATLAS_PATH = "UI/Card/atlas-Card";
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
    static constexpr std::string_view THUMBNAIL_LOCALIZE_ATLAS_PATH = "UI/Thumbnail/FontSprite/##-atlas-Thumbnail";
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
    static constexpr std::string_view NOTICE_TITLE_PATH = "Notice/FontSprite/##/TitleText";
    static constexpr std::string_view INFORMATION_PATH = "Information/InformationPopup";
    static constexpr std::string_view INFORMATION_TITLE_PATH = "Information/FontSprite/##/TitleText";
    static constexpr std::string_view ORIENTATION_PATH = "Orientation/OrientationPopup";
    static constexpr std::string_view ORIENTATION_TITLE_PATH = "Orientation/FontSprite/##/TitleText";
    static constexpr std::string_view MOVIE_PATH = "Movie/MoviePopup";
    static constexpr std::string_view MOVIE_TITLE_PATH = "Movie/FontSprite/##/TitleText";
    static constexpr std::string_view PRIVACY_POLICY_PATH = "PrivacyPolicy/PrivacyPolicyPopup";
};

}

namespace Morvek::AssetData::Popups {

struct Sort {
    static constexpr const char* SWORD = "Sort/Popups/SwordSortPopup";
    static constexpr const char* SWORD_CARD = "Sort/Popups/SwordCardSortPopup";
    static constexpr const char* EQUIP = "Sort/Popups/EquipSortPopup";
    static constexpr const char* HORSE = "Sort/Popups/HorseSortPopup";
    static constexpr const char* RECEIVE_BOX = "Sort/Popups/ReceiveBoxSortPopup";
    static constexpr const char* COLLECTION_SWORD = "Sort/Popups/CollectionSwordSortPopup";
    static constexpr const char* EXCHANGE_SWORD = "Sort/Popups/ExchangeSwordCardSortPopup";
};

}
