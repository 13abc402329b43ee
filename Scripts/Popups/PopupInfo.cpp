/*
 * Builds the full path of a popup's template from its group, folder and relative path. The first
 * request for a pair of group and folder asks the path helpers, with a mark in place of the
 * relative path, and keeps the answer. Later requests for that pair skip the helpers and only put
 * their own relative path where the mark stands.
 */
#include "Scripts/Popups/PopupInfo.h"

#include "Engine/Core/Static.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

namespace {

constexpr std::string_view MARK = "?"; // stands for the relative path while the folder is looked up

std::string pathOf(AbstractPopupInfo::Folder inFolder, std::string_view inPath)
{
    using Folder = AbstractPopupInfo::Folder;
    constexpr auto PREFAB = AssetPathUtil::TypeEnum::prefab;
    switch (inFolder) {
    case Folder::Popup:
        return AssetPathUtil::GetPopupPath(inPath);
    case Folder::Common:
        return AssetPathUtil::GetAssetbundleCommonPath(inPath, PREFAB);
    case Folder::TutorialPopup:
        return AssetPathUtil::GetTutorialPopupPrefabPath(inPath);
    case Folder::BattleEffects:
        return AssetPathUtil::GetAssetbundleBattleEffectsPath(inPath, PREFAB);
    case Folder::Scene:
        return AssetPathUtil::GetAssetbundleScenePath(inPath, PREFAB);
    case Folder::PortraitScene:
        return AssetPathUtil::GetAssetbundleScenePath("Portrait", inPath, PREFAB);
    case Folder::EventCommon:
        return AssetPathUtil::GetAssetbundleEventCommonPath(inPath, PREFAB);
    case Folder::EventCommonByScene:
        return AssetPathUtil::GetAssetbundleEventCommonPathByScene(inPath, PREFAB);
    case Folder::MajorEventCommon:
        return AssetPathUtil::GetAssetbundleMajorEventCommonPath(inPath, PREFAB);
    case Folder::MajorEvent:
        return AssetPathUtil::EventMapPath(inPath, PREFAB);
    }
    throw std::invalid_argument("No such folder of popups");
}

// By group and folder: a path with the mark in it.
Static<std::map<std::pair<std::string, AbstractPopupInfo::Folder>, std::string>> s_folders;

}

std::string AbstractPopupInfo::AssetPath() const
{
    // The lookup adds an empty text for a pair not seen before, which the next line takes as not
    // looked up yet.
    std::string& folder = (*s_folders)[{Group, PathFolder}];
    if (folder.empty())
        folder = pathOf(PathFolder, MARK);
    // A copy, so that the mark stays in the kept path: "a/?.x" with "b/C" gives "a/b/C.x".
    std::string path = folder;
    return path.replace(path.find(MARK), MARK.size(), RelativePath);
}

}
