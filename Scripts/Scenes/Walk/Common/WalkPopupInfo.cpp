#include "Scripts/Scenes/Walk/Common/WalkPopupInfo.h"

#include "Scripts/Common/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Common/System/SceneData.h"

namespace Morvek {

std::string WalkPopupPath(std::string_view inRelativePath)
{
    return AssetPathUtil::GetAssetbundleScenePath(SceneData::SCENE_WALK, inRelativePath,
                                                  AssetPathUtil::TypeEnum::prefab);
}

}
