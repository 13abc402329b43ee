#pragma once

#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class GameObject;
class Sprite;
}

namespace Morvek {

// The best sword of a battle in one pose, as it stands beside the rows of a result.
struct SwordPicture {
    // The pose is a SwordData::PREFAB_COMMON_*. This record must outlive the loading.
    void SetAssetLoad(std::vector<Asset>& ioAssetList, int inSwordId, std::string_view inPose);
    GameObject& Place(GameObject& inPlace) const; // as the first of its children

    static std::string VictoryVoice(int inSwordId); // empty without one

    Ref<GameObject> prefab; // none: it wasn't needed
    Ref<Sprite> sprite;
};

}
