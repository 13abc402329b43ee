/*
 * Builds the asset path of a walk popup's prefab from a path relative to those of the walk scene.
 */
#include "Scripts/Scenes/Walk/Common/WalkPopupInfo.h"

#include "Scripts/Base/SceneData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

std::string WalkPopupPath(std::string_view inRelativePath)
{
    return AssetPathUtil::GetAssetbundleScenePath(SceneData::SCENE_WALK, inRelativePath,
                                                  AssetPathUtil::TypeEnum::prefab);
}

}
