/*
 * Puts asset paths together from a folder, a name and an extension. The methods for bundles mostly
 * end in bundlePath, some by way of sceneBundlePath, which puts a scene folder in front of the
 * name. No state is kept here, but the current scene, the running event, the platform and the
 * language are read at the moment of the call. A path that depends on them must therefore be built
 * when it is needed, and built again after a change.
 */
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

#include "Engine/Scenes/Scenes.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Base/SceneData.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"

namespace Morvek {

namespace {

using Type = AssetPathUtil::TypeEnum;

// Read anew on each call, so the same arguments give another path once the scene has changed.
const std::string& activeScene() { return Scenes::CurrentName(); }

// Lets the optional scene arguments of the event paths default to the current scene.
std::string sceneOr(std::string_view inSceneName)
{
    return inSceneName.empty() ? activeScene() : std::string(inSceneName);
}

// Two steps: the event table gives the quest type of the event, and EventConst turns that into the
// folder name used below EVENT_MAJOR_PATH.
std::string eventCode() { return EventConst::GetEventCodeName(EventMasterTable::GetEventQuestType()); }

// Whatever isn't WebGL uses the SP folder.
std::string_view platformFolder()
{
    return DeviceData::IsPlatformWebGL() ? AssetPathUtil::WEBGL_FOLDER : AssetPathUtil::SP_FOLDER;
}

// Folder and name are joined without a separator, so a folder must end in a slash and the name
// must come without extension. COMMON_PATH, "UI/Card/atlas-Card" and spriteatlas give
// "Morvek/Assetbundle/Common/UI/Card/atlas-Card.spriteatlas".
std::string bundlePath(std::string_view inFolder, std::string_view inPath, Type inType)
{
    return Format("{}{}{}.{}", AssetPathUtil::ASSETBUNDLE_PATH, inFolder, inPath, EnumName(inType));
}

// Adds the slash after the scene itself, so the scene name comes without one.
std::string sceneBundlePath(std::string_view inFolder, std::string_view inSceneName, std::string_view inPath,
                            Type inType)
{
    return bundlePath(inFolder, Format("{}/{}", inSceneName, inPath), inType);
}

}

std::string AssetPathUtil::toPadLeft(int inNumber, int inDigits)
{
    const std::string digits = std::to_string(inNumber);
    // The subtraction is done in int, because in size_t it would wrap around for long numbers. 42
    // gets four zeros and becomes "000042"; 1234567 gives -1, raised to 0, and stays as it is. A
    // minus sign counts as a digit and ends up behind the zeros.
    return std::string(size_t(std::max(inDigits - int(digits.size()), 0)), '0') + digits;
}

std::string AssetPathUtil::GetAssetbundlePath(std::string_view inPath, Type inType)
{
    // With no folder in between, the path starts right below ASSETBUNDLE_PATH.
    return bundlePath({}, inPath, inType);
}
std::string AssetPathUtil::GetAssetbundleCommonPath(std::string_view inPath, Type inType)
{
    return bundlePath(COMMON_PATH, inPath, inType);
}
std::string AssetPathUtil::GetAssetbundleIconPath(std::string_view inPath, Type inType)
{
    return bundlePath(ICONS_PATH, inPath, inType);
}
std::string AssetPathUtil::GetAssetbundleAdvPath(std::string_view inPath, Type inType)
{
    return bundlePath(ADV_PATH, inPath, inType);
}
std::string AssetPathUtil::GetAssetbundleBattleEffectsPath(std::string_view inPath, Type inType)
{
    return bundlePath(BATTLE_EFFECTS, inPath, inType);
}
std::string AssetPathUtil::GetAssetbundleBattleEffectsBattlePath(std::string_view inPath, Type inType)
{
    return bundlePath(BATTLE_EFFECTS_BATTLE, inPath, inType);
}
std::string AssetPathUtil::GetAssetbundleBattleEffectsQuestResultPath(std::string_view inPath, Type inType)
{
    return bundlePath(BATTLE_EFFECTS_QUESTRESULT, inPath, inType);
}
std::string AssetPathUtil::GetAssetbundleBattleEffectsQuestRewardPath(std::string_view inPath, Type inType)
{
    return bundlePath(BATTLE_EFFECTS_QUESTREWARD, inPath, inType);
}
std::string AssetPathUtil::GetAssetbundleBattleBackgroundPath(std::string_view inPath, Type inType)
{
    return bundlePath(BATTLE_BACKGROUND, inPath, inType);
}
std::string AssetPathUtil::GetAssetbundleBattleBackgroundPath(int inImageId)
{
    // Image 7 is "Morvek/Assetbundle/Battle/Backgrounds/000007.png".
    return GetAssetbundleBattleBackgroundPath(toPadLeft(inImageId), Type::png);
}
std::string AssetPathUtil::GetAssetbundleEventLimitedPath(std::string_view inPath, Type inType)
{
    return bundlePath(EVENT_LIMITED_PATH, inPath, inType);
}
std::string AssetPathUtil::GetAssetbundleEventCommonPath(std::string_view inPath, Type inType)
{
    return bundlePath(EVENT_COMMON_PATH, inPath, inType);
}
std::string AssetPathUtil::GetPopupPath(std::string_view inPopupName)
{
    // POPUP_PATH already contains the bundle root, so this must not go through bundlePath, which
    // would put the root in front again.
    return Format("{}{}{}", POPUP_PATH, inPopupName, PREFAB_EXTENSION);
}

std::string AssetPathUtil::GetAssetbundleScenePath(std::string_view inPath, Type inType)
{
    return GetAssetbundleScenePath(activeScene(), inPath, inType);
}
std::string AssetPathUtil::GetAssetbundleScenePath(std::string_view inSceneName, std::string_view inPath, Type inType)
{
    return sceneBundlePath(SCENE_PATH, inSceneName, inPath, inType);
}
std::string AssetPathUtil::GetAssetbundleSceneSpriteAtlasPath()
{
    // The scene name occurs twice, as folder and in the file name: a scene "Home" has
    // "Scenes/Home/atlas-Home.spriteatlas" below the bundle root.
    return GetAssetbundleScenePath("atlas-" + activeScene(), Type::spriteatlas);
}
std::string AssetPathUtil::GetAssetbundleEventCommonPathByScene(std::string_view inPath, Type inType)
{
    return sceneBundlePath(EVENT_COMMON_PATH, activeScene(), inPath, inType);
}
std::string AssetPathUtil::GetAssetbundleEventResearchPath(std::string_view inPath, Type inType)
{
    return sceneBundlePath(EVENT_RESEARCH_PATH, activeScene(), inPath, inType);
}
std::string AssetPathUtil::GetAssetbundleEventDefensiveBattlePath(std::string_view inPath, Type inType,
                                                                  std::string_view inSceneName)
{
    return sceneBundlePath(EVENT_DEFENSIVEBATTLE_PATH, sceneOr(inSceneName), inPath, inType);
}

std::string AssetPathUtil::GetAssetbundleEventMajorPath(std::string_view inPath, Type inType,
                                                        std::string_view inSceneName)
{
    // Event first, then scene, then name. The event's folder is looked up even when the caller
    // names the scene.
    return bundlePath(EVENT_MAJOR_PATH, Format("{}/{}/{}", eventCode(), sceneOr(inSceneName), inPath), inType);
}
std::string AssetPathUtil::EventView(std::string_view inPath)
{
    return GetAssetbundleEventMajorPath(inPath, Type::prefab);
}
std::string AssetPathUtil::EventMapPath(std::string_view inPath, Type inType)
{
    return GetAssetbundleEventMajorPath(inPath, inType, SceneData::SCENE_QUESTMAP);
}
std::string AssetPathUtil::GetAssetbundleMajorEventCommonPath(std::string_view inPath, Type inType)
{
    // COMMON_PATH stands where the scene would be and brings its own slash, hence none before the
    // last placeholder.
    return bundlePath(EVENT_MAJOR_PATH, Format("{}/{}{}", eventCode(), COMMON_PATH, inPath), inType);
}
std::string AssetPathUtil::GetAssetbundleEventMajorOrSeasonPath(std::string_view inPath, Type inType)
{
    // The folder between event and name. A new Look needs a case of its own here: without one this
    // stays empty and the path gets a double slash.
    std::string middle;
    switch (EventConst::RunningTraits().Appearance) {
    case EventTraits::Look::OfTerm:
        // The term is a folder below the scene: scene "Home" in term 3 gives "Home/3". The
        // settings are read only in this case, as other events need not have this column type.
        middle = Format("{}/{}", activeScene(),
                        EventMasterTable::GetSettings<EventMasterTable::SettingsColumnForKunren>().term);
        break;
    case EventTraits::Look::OfSeason:
        // The season takes the place of the scene, so all scenes share these assets: season 2
        // gives "SeasonType/2".
        middle = Format("SeasonType/{}", EventMasterTable::GetSeason());
        break;
    case EventTraits::Look::Constant:
        // Gives the same path as GetAssetbundleEventMajorPath without a scene name.
        middle = activeScene();
        break;
    }
    return bundlePath(EVENT_MAJOR_PATH, Format("{}/{}/{}", eventCode(), middle, inPath), inType);
}

std::string AssetPathUtil::GetApplicationScenePath(std::string_view inPath, Type inType)
{
    // Put together here because bundlePath would start with the bundle root instead of
    // APPLICATION_PATH.
    return Format("{}{}{}/{}.{}", APPLICATION_PATH, SCENE_PATH, activeScene(), inPath, EnumName(inType));
}
std::string AssetPathUtil::GetApplicationFontPath(std::string_view inPath, Type inType)
{
    return Format("{}{}.{}", GetApplicationFontFolder(), inPath, EnumName(inType));
}
std::string AssetPathUtil::GetApplicationFontFolder() { return Format("{}{}", APPLICATION_PATH, FONT_PATH); }

std::string AssetPathUtil::GetArtifactSpritePath(int inArtifactId, SizeCategory inSize)
{
    // The size goes in as its number and the id without zeros: artifact 12 in XL is
    // "Icons/Artifact/12/4.png" in the common folder.
    return GetAssetbundleCommonPath(Format(AssetData::Common::ITEM_ARTIFACT_PATH, inArtifactId, int(inSize)),
                                    Type::png);
}
std::string AssetPathUtil::GetItemSpritePath(int inItemType, int inItemId, SizeCategory inSize)
{
    // Formatted in two rounds: type 3 and id 15 first become "3_15", which then fills the first
    // placeholder of the icon path. In size M that gives "Icons/Item/3_15/1.png".
    return GetAssetbundleCommonPath(
        Format(AssetData::Common::ITEM_ICON_PATH, Format(ITEM_PATH_FORMAT, inItemType, inItemId), int(inSize)),
        Type::png);
}
std::string AssetPathUtil::GetFurnituresPath(int inFurnitureId)
{
    // The id is padded: furniture 5 is "Furnitures/01_000005/Furnitures.prefab" in the common
    // folder.
    return GetAssetbundleCommonPath(Format(FURNITURE_PATH_FORMAT, toPadLeft(inFurnitureId)), Type::prefab);
}
std::string AssetPathUtil::GetFurnitureImagePath(int inFurnitureId)
{
    // Here the id is not padded, unlike in GetFurnituresPath: furniture 5 is
    // "Scenes/Furniture/FurnitureBg/5.png" below the bundle root. The scene folder is fixed, so
    // the picture can be asked for from other scenes too.
    return bundlePath(SCENE_PATH, Format("{}{}", FURNITURE_IMAGE_PATH_FORMAT, inFurnitureId), Type::png);
}
std::string AssetPathUtil::GetQuestMapEffect(std::string_view inExtraPath)
{
    return GetAssetbundleCommonPath(Format("Effects/{}", inExtraPath), Type::prefab);
}
std::string AssetPathUtil::GetTutorialPopupPrefabPath(std::string_view inFilePath)
{
    return GetAssetbundleCommonPath(Format("Tutorial/Popup/{}/{}", platformFolder(), inFilePath), Type::prefab);
}
std::string AssetPathUtil::GetTurtorialTexturePath(std::string_view inPattern, std::string_view inFile)
{
    // The platform folder fills "{0}" and the file "{1}", so a pattern has to number its
    // placeholders that way.
    return GetAssetbundleCommonPath(Format(inPattern, platformFolder(), inFile), Type::png);
}
std::string AssetPathUtil::GetAlbumSceneTitlePath(bool inIsOpen, std::string_view inPath)
{
    // The ending follows inPath directly, so a slash between them has to be part of inPath.
    return GetAssetbundleScenePath(Format("{}{}{}", ALBUM_NUMBER_PATH, inPath, inIsOpen ? "title_c" : "title_g"),
                                   Type::png);
}
std::vector<std::string> AssetPathUtil::GetAlbumSceneNumberPathList(int inNumber, bool inIsOpen, bool inIsEvent)
{
    // Being closed counts first: a closed event scene gets the "Disabled" digits, not the "Event"
    // ones.
    const std::string_view folder = !inIsOpen ? "Disabled/g" : inIsEvent ? "Event/c" : "Normal/c";
    std::vector<std::string> paths;
    // From the first digit to the last, so the pictures can be placed from left to right. An open
    // normal scene 12 gives "Normal/c1.png" and then "Normal/c2.png"; 0 gives one picture.
    for (const char digit : std::to_string(inNumber)) {
        const std::string picture = Format("{}{}{}", RECOLLECTION_SCENE_NUMBER_PATH, folder, std::string(1, digit));
        paths.push_back(GetAssetbundleScenePath(picture, Type::png));
    }
    return paths;
}
std::string AssetPathUtil::GetEventSpritePath(int inEventType, std::string_view inExtraPath)
{
    return Format(EVENT_SPRITE_PATH_FORMAT, toPadLeft(inEventType), inExtraPath);
}
std::string AssetPathUtil::GetRecollectionMoviePath(std::string_view inMovieName)
{
    return LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(
        Format("Morvek/Movies/##/Recollections/{}{}", inMovieName, MOVIE_EXTENSION));
}
std::string AssetPathUtil::GetRecollectionBgPath(std::string_view inName)
{
    return Format("Morvek/Prefabs/ADV/AdvBg/{}{}", inName, PREFAB_EXTENSION);
}
std::string AssetPathUtil::GetLetterFileName(int inSwordId, int inLetterId)
{
    // Sword 3 and letter 1 give "letter/swr_letter_000003_000001.html" in the text folder.
    return Format("{}letter/swr_letter_{}_{}.html", TEXT_DATA_PATH, toPadLeft(inSwordId), toPadLeft(inLetterId));
}

std::string AssetPathUtil::GetScenesLocalPath(std::string_view inSceneName)
{
    return Format("{}{}{}", SCENES_LOCAL_PATH, inSceneName, SCENE_EXTENSION);
}
std::string AssetPathUtil::GetScenesAssetbundlePath(std::string_view inSceneName)
{
    return Format("{}{}{}", SCENES_ASSETBUNDLE_PATH, inSceneName, SCENE_EXTENSION);
}

std::string AssetPathUtil::GetResourcesTexturePath(std::string_view inTexturePath)
{
    // This folder constant has no slash at its end, unlike those of the bundles, so the format
    // adds it.
    return Format("{}/{}", RESOURCES_TEXTURES_PATH_SP, inTexturePath);
}
std::string AssetPathUtil::GetResourcesPrefabPath(std::string_view inObjectPath)
{
    return Format("Prefabs/SP/{}", inObjectPath);
}
std::string AssetPathUtil::GetResourcesPopupPath(std::string_view inPopupPath, bool inIsPlatformSpecific)
{
    return inIsPlatformSpecific ? Format("Popups/{}/{}", platformFolder(), inPopupPath)
                                : Format("Popups/{}", inPopupPath);
}
std::string AssetPathUtil::GetResourcesWebViewPath(std::string_view inAssetPath)
{
    return Format("{}{}", WEBVIEW_RESOURCE_PATH, inAssetPath);
}

std::string AssetPathUtil::GetBGMPath(int inMusicId)
{
    // Three digits instead of the default six: music 7 is "swr_bgm_007.wav".
    return Format("{}swr_bgm_{}{}", BGM_PATH, toPadLeft(inMusicId, 3), WAV_EXTENTION);
}
std::string AssetPathUtil::GetSecretaryBGMPath(int inSwordId)
{
    SwordMasterTable::GetData(inSwordId); // reports a sword that doesn't exist
    return Format("{}swr_sword_bgm_{}{}", SECRETARY_BGM_PATH, toPadLeft(inSwordId), WAV_EXTENTION);
}
std::string AssetPathUtil::GetSecretaryBGMPreviewPath(int inSwordId)
{
    // Called only for its check, as in GetSecretaryBGMPath. The path itself needs nothing but the
    // id.
    SwordMasterTable::GetData(inSwordId);
    return Format("{}swr_sword_bgm_prev_{}{}", SECRETARY_BGM_PREVIEW_PATH, toPadLeft(inSwordId), WAV_EXTENTION);
}
std::string AssetPathUtil::GetSEFileName(int inEffectId)
{
    // Effect 12 is "swr_se_012.mp3". GetSEPath puts the folder in front.
    return Format("swr_se_{}{}", toPadLeft(inEffectId, 3), MP3_EXTENTION);
}
std::string AssetPathUtil::GetSEPath(int inEffectId, bool inIsKeptInMemory)
{
    // Only the folder differs, so the flag must match where the file lies.
    return Format("{}{}", inIsKeptInMemory ? HEAP_SE_PATH : SE_PATH, GetSEFileName(inEffectId));
}
std::string AssetPathUtil::GetSEPathName(std::string_view inName, Type inType)
{
    return Format("{}{}.{}", SE_PATH, inName, EnumName(inType));
}
std::string AssetPathUtil::GetSEWavPath(std::string_view inPath)
{
    // The path starts below "Morvek/" and includes its folders:
    // "Sounds/SE/QuestResult/Battle_Victory" becomes
    // "Morvek/Sounds/SE/QuestResult/Battle_Victory.wav".
    return Format("Morvek/{}{}", inPath, WAV_EXTENTION);
}
std::string AssetPathUtil::GetSEMp3Path(std::string_view inPath)
{
    return Format("Morvek/{}{}", inPath, MP3_EXTENTION);
}

}
