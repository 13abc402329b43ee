/*
 * Builds the paths of the map's views, and fetches the copies that lie over the map.
 */
#include "Scripts/Scenes/QuestMap/QuestMapAssets.h"

#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

std::string QuestMapAssets::Prefab(std::string_view inName)
{
    return AssetPathUtil::GetAssetbundleScenePath(inName, AssetPathUtil::TypeEnum::prefab);
}

std::string QuestMapAssets::InEra(int inEpisodeId, std::string_view inName)
{
    return Format("Episode{:02}/{}", inEpisodeId, inName);
}

GameObject& QuestMapAssets::Overlay(GameObject& inPrefab)
{
    GameObject& overlay = MorvekSceneManager::Instance()->GetPreFadeContents(inPrefab, inPrefab.Name());
    // Set at every call, so the copy bears the prefab's exact name whether it is new or was there
    // already.
    overlay.SetName(inPrefab.Name());
    return overlay;
}

}
