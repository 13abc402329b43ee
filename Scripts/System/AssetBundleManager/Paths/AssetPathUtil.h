/*
 * Declares the folders, extensions and builders from which asset paths are made. The constants
 * come in two kinds: those that start with "Morvek/" are complete from the root, while the others
 * are parts that a builder puts behind a root. Everything is static and there is nothing to set
 * up, but the builders for scenes and events depend on what is current when they are called. Names
 * are passed without extension, since the builder adds it from the type or from a constant.
 */
#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// The numbers are part of the icon file names, so they must not be changed or closed up: 3 is left
// out and XL is 4.
enum class SizeCategory { L = 0, M = 1, S = 2, XL = 4 };

// The paths of all assets: a folder for each family, the name, and the type as extension. Nothing is looked up here: a
// wrong path shows when it is loaded. Paths that a screen fills in itself stand in AssetData.
class AssetPathUtil {
public:
    // Root of what bundlePath builds. Don't pass a path that already starts with it to a builder
    // that adds it.
    static constexpr std::string_view ASSETBUNDLE_PATH = "Morvek/Assetbundle/"; // downloaded
    // Takes the place of ASSETBUNDLE_PATH for the scene assets and fonts of the application.
    static constexpr std::string_view APPLICATION_PATH = "Morvek/Application/";
    static constexpr std::string_view SCENES_LOCAL_PATH = "Morvek/Scenes/"; // built into the program
    static constexpr std::string_view SCENES_ASSETBUNDLE_PATH = "Morvek/Scenes/Main/";
    static constexpr std::string_view POPUP_PATH = "Morvek/Assetbundle/Popups/";
    // Part of a path, put behind a root. The slash at the end is needed, because the builders join
    // folder and name without one.
    static constexpr std::string_view COMMON_PATH = "Common/";
    static constexpr std::string_view ADV_PATH = "Common/Adv/";
    static constexpr std::string_view ICONS_PATH = "Common/Icons/";
    static constexpr std::string_view FONT_PATH = "Fonts/";
    static constexpr std::string_view SCENE_PATH = "Scenes/";
    static constexpr std::string_view EVENT_PATH = "Events/";
    static constexpr std::string_view EVENT_LIMITED_PATH = "Events/Limited/";
    // The folder of the event's code name follows, except in the two constants below that name
    // their event folder themselves.
    static constexpr std::string_view EVENT_MAJOR_PATH = "Events/Major/";
    static constexpr std::string_view EVENT_RESEARCH_PATH = "Events/Major/Research/";
    static constexpr std::string_view EVENT_DEFENSIVEBATTLE_PATH = "Events/Major/DefensiveBattle/";
    static constexpr std::string_view EVENT_COMMON_PATH = "Events/Common/";
    static constexpr std::string_view BATTLE_PATH = "Battle/";
    static constexpr std::string_view BATTLE_BACKGROUND = "Battle/Backgrounds/";
    static constexpr std::string_view BATTLE_EFFECTS = "Battle/Effects/";
    static constexpr std::string_view BATTLE_EFFECTS_BATTLE = "Battle/Effects/Battle/";
    static constexpr std::string_view BATTLE_EFFECTS_QUESTRESULT = "Battle/Effects/QuestResult/";
    static constexpr std::string_view BATTLE_EFFECTS_QUESTREWARD = "Battle/Effects/QuestReward/";
    // "{0}" takes the furniture's id, padded to six digits.
    static constexpr std::string_view FURNITURE_PATH_FORMAT = "Furnitures/01_{0}/Furnitures";
    // Has no placeholder: GetFurnitureImagePath appends the id to it.
    static constexpr std::string_view FURNITURE_IMAGE_PATH_FORMAT = "Furniture/FurnitureBg/";
    static constexpr std::string_view BGM_PATH = "Morvek/Sounds/BGM/";
    static constexpr std::string_view SECRETARY_BGM_PATH = "Morvek/Sounds/BGM/Swords/";
    static constexpr std::string_view SECRETARY_BGM_PREVIEW_PATH = "Morvek/Sounds/BGM/Swords/Preview/";
    static constexpr std::string_view SE_PATH = "Morvek/Sounds/SE/";
    // Lies inside SE_PATH, but GetSEPath looks here only when it is told that the sound is kept in
    // memory.
    static constexpr std::string_view HEAP_SE_PATH = "Morvek/Sounds/SE/HeapSounds/"; // kept in memory
    static constexpr std::string_view SPRITE_PATH = "Morvek/Textures/";
    static constexpr std::string_view LIMITED_SPRITE_PATH = "Morvek/Textures/LimitedTexture/";
    static constexpr std::string_view QUEST_TOP_IMAGE_PATH =
        "Morvek/Textures/LimitedTexture/QuestTop/QuestTopTextureSprite/";
    static constexpr std::string_view ALBUM_NUMBER_PATH = "SceneTitle/";
    // Starts with ALBUM_NUMBER_PATH. The folder for the state and the digit come behind it.
    static constexpr std::string_view RECOLLECTION_SCENE_NUMBER_PATH = "SceneTitle/TitleNumber/";
    static constexpr std::string_view TEXT_DATA_PATH = "Morvek/Data/Text/";
    static constexpr std::string_view WEBVIEW_RESOURCE_PATH = "WebView/";
    static constexpr std::string_view EVENT_PATH_FORMAT = "Event/Type{0}/{1}";
    // Complete with root and extension, so the result needs no further builder.
    static constexpr std::string_view EVENT_SPRITE_PATH_FORMAT = "Morvek/Textures/Event/Type{0}/{1}.png";
    static constexpr std::string_view ITEM_PATH_FORMAT = "{0}_{1}"; // type and id
    static constexpr std::string_view PREFAB_EXTENSION = ".prefab";
    static constexpr std::string_view SPRITE_EXTENSION = ".png";
    static constexpr std::string_view WAV_EXTENTION = ".wav";
    static constexpr std::string_view MP3_EXTENTION = ".mp3";
    // Movies are stored under this extension, not under that of a video format.
    static constexpr std::string_view MOVIE_EXTENSION = ".bytes";
    static constexpr std::string_view SCENE_EXTENSION = ".scene";
    static constexpr std::string_view SP_FOLDER = "SP";
    static constexpr std::string_view WEBGL_FOLDER = "WebGL";
    // Without a slash at the end. Whoever appends a name has to add one.
    static constexpr std::string_view RESOURCES_TEXTURES_PATH_SP = "Textures/SP";
    static constexpr std::string_view RESOURCES_TEXTURES_PATH_WEBGL = "Textures/WebGL";

    // Named as the extensions are written.
    enum class TypeEnum { prefab, png, asset, spriteatlas, mp3, renderTexture, mat, anim, wav };

    // With zeros in front. Longer numbers keep their digits.
    static std::string toPadLeft(int inNumber, int inDigits = 6);

    // ---- In downloaded bundles.
    static std::string GetAssetbundlePath(std::string_view inPath, TypeEnum inType);
    static std::string GetAssetbundleCommonPath(std::string_view inPath, TypeEnum inType);
    // Takes the patterns of AssetData's Icon once the size level is filled in: level 2 of HORSE
    // gives "Common/Icons/Equipment/Horse/atlas-Horse-Level2" below the bundle root.
    static std::string GetAssetbundleIconPath(std::string_view inPath, TypeEnum inType);
    static std::string GetAssetbundleAdvPath(std::string_view inPath, TypeEnum inType);
    static std::string GetAssetbundleBattleEffectsPath(std::string_view inPath, TypeEnum inType);
    static std::string GetAssetbundleBattleEffectsBattlePath(std::string_view inPath, TypeEnum inType);
    static std::string GetAssetbundleBattleEffectsQuestResultPath(std::string_view inPath, TypeEnum inType);
    static std::string GetAssetbundleBattleEffectsQuestRewardPath(std::string_view inPath, TypeEnum inType);
    static std::string GetAssetbundleBattleBackgroundPath(std::string_view inPath, TypeEnum inType);
    // Pads the id to six digits and takes the png of that name.
    static std::string GetAssetbundleBattleBackgroundPath(int inImageId);
    static std::string GetAssetbundleEventLimitedPath(std::string_view inPath, TypeEnum inType);
    static std::string GetAssetbundleEventCommonPath(std::string_view inPath, TypeEnum inType);
    // Always a prefab, so only the name is passed, with its subfolder if it has one, such as
    // "Sort/Popups/SwordSortPopup".
    static std::string GetPopupPath(std::string_view inPopupName);

    // ---- In a folder of the current scene, or of the one that is named.
    static std::string GetAssetbundleScenePath(std::string_view inPath, TypeEnum inType);
    // Scene first, then path. Both are strings, so swapping them compiles and gives a path with
    // the folders the wrong way round.
    static std::string GetAssetbundleScenePath(std::string_view inSceneName, std::string_view inPath, TypeEnum inType);
    static std::string GetAssetbundleSceneSpriteAtlasPath();
    // The scene folder lies below the folder that events share, so the running event doesn't
    // matter.
    static std::string GetAssetbundleEventCommonPathByScene(std::string_view inPath, TypeEnum inType);
    // The event's folder is fixed here, so the path is the same whichever event is running.
    static std::string GetAssetbundleEventResearchPath(std::string_view inPath, TypeEnum inType);
    // Has a fixed event folder as well. An empty scene name means the current scene.
    static std::string GetAssetbundleEventDefensiveBattlePath(std::string_view inPath, TypeEnum inType,
                                                              std::string_view inSceneName = {});

    // ---- In the folder of the running event.
    static std::string GetAssetbundleEventMajorPath(std::string_view inPath, TypeEnum inType,
                                                    std::string_view inSceneName = {});
    // Always a prefab, from the folder of the running event.
    static std::string EventView(std::string_view inPath);                     // of the current scene
    static std::string EventMapPath(std::string_view inPath, TypeEnum inType); // the map's, also when home shows it
    // For what the scenes of one event share: its "Common" folder replaces the scene's.
    static std::string GetAssetbundleMajorEventCommonPath(std::string_view inPath, TypeEnum inType);
    // For events that look different from term to term.
    static std::string GetAssetbundleEventMajorOrSeasonPath(std::string_view inPath, TypeEnum inType);

    // ---- Of the application, and loaded in the same way.
    static std::string GetApplicationScenePath(std::string_view inPath, TypeEnum inType);
    // A font named "Static/SystemFont" is looked for below "Morvek/Application/Fonts/".
    static std::string GetApplicationFontPath(std::string_view inPath, TypeEnum inType);
    static std::string GetApplicationFontFolder();

    // ---- One thing each.
    static std::string GetArtifactSpritePath(int inArtifactId, SizeCategory inSize);
    // Type and id together name the folder, and the size is the file in it.
    static std::string GetItemSpritePath(int inItemType, int inItemId, SizeCategory inSize);
    static std::string GetFurnituresPath(int inFurnitureId);
    static std::string GetFurnitureImagePath(int inFurnitureId);
    // The path is taken below the "Effects" folder of the common assets, as a prefab.
    static std::string GetQuestMapEffect(std::string_view inExtraPath);
    static std::string GetTutorialPopupPrefabPath(std::string_view inFilePath);
    // The pattern is relative to the common folder. "{0}" becomes the platform folder and "{1}"
    // the file.
    static std::string GetTurtorialTexturePath(std::string_view inPattern, std::string_view inFile);
    // An open scene and a closed one have different title pictures in the current scene's folder.
    static std::string GetAlbumSceneTitlePath(bool inIsOpen, std::string_view inPath);
    // A picture for each digit.
    static std::vector<std::string> GetAlbumSceneNumberPathList(int inNumber, bool inIsOpen, bool inIsEvent);
    // Gives the complete path with ".png", so inExtraPath comes without extension.
    static std::string GetEventSpritePath(int inEventType, std::string_view inExtraPath);
    static std::string GetQuestTopImagePath() { return std::string(QUEST_TOP_IMAGE_PATH); }
    static std::string GetRecollectionMoviePath(std::string_view inMovieName); // in the current language
    // Gives the complete path of a prefab, not of a picture.
    static std::string GetRecollectionBgPath(std::string_view inName);
    // In spite of the name the result includes the folder. Both ids are padded to six digits.
    static std::string GetLetterFileName(int inSwordId, int inLetterId);
    static std::string GetTextDataPath() { return std::string(TEXT_DATA_PATH); }

    // Differs from GetScenesAssetbundlePath only in the folder, so the caller has to know where
    // the scene comes from.
    static std::string GetScenesLocalPath(std::string_view inSceneName);
    static std::string GetScenesAssetbundlePath(std::string_view inSceneName);

    // ---- Built into the program, for Resources::Load.
    static std::string GetResourcesTexturePath(std::string_view inTexturePath);
    // Without extension, like the other paths of this group.
    static std::string GetResourcesPrefabPath(std::string_view inObjectPath);
    // The flag puts the folder of the platform in front: "Notice/NoticePopup" becomes
    // "Popups/SP/Notice/NoticePopup", or "Popups/Notice/NoticePopup" without it.
    static std::string GetResourcesPopupPath(std::string_view inPopupPath, bool inIsPlatformSpecific);
    static std::string GetResourcesWebViewPath(std::string_view inAssetPath);

    // ---- Music and sound effects.
    static std::string GetBGMPath(int inMusicId);
    // Looks the sword up in the master table first, so that table must be loaded.
    static std::string GetSecretaryBGMPath(int inSwordId);
    // Has the same need, but takes the preview from a folder of its own with "prev" in the file
    // name.
    static std::string GetSecretaryBGMPreviewPath(int inSwordId);
    // Only the name, without a folder.
    static std::string GetSEFileName(int inEffectId);
    static std::string GetSEPath(int inEffectId, bool inIsKeptInMemory = false);
    // For sounds that go by a name instead of a number. Always in SE_PATH, never in the folder of
    // those kept in memory.
    static std::string GetSEPathName(std::string_view inName, TypeEnum inType);
    // Unlike GetSEPathName, this expects the folders below "Morvek/" in the path.
    static std::string GetSEWavPath(std::string_view inPath);
    static std::string GetSEMp3Path(std::string_view inPath);
};

}
