#pragma once

#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class GameObject;
}

namespace Morvek {

// What ScrollviewSwordSettings is to the present screens, for the earlier ones: which marks their pages show, and the
// templates of their cells.
struct SwordInitArguments {
    struct Parts {
        bool icon = false, swordStatus = false, equipStatus = false, equipIcon = false;
    };

    // The thumbnail, and those parts with their sets of SwordInfoSprite. This record must outlive the loading.
    void SetAssetLoad(std::vector<Asset>& ioAssetList) { SetAssetLoad(ioAssetList, CanAdd); }
    void SetAssetLoad(std::vector<Asset>& ioAssetList, Parts inParts);

    bool CanShowPartyId = false;
    bool CanShowLock = false;
    bool CanSetSwordStatusColor = false;
    Parts CanAdd;

    // Each is none until it is loaded.
    Ref<GameObject> SwordThumbnailPrefab, SwordIconPrefab, SwordStatusPrefab, SwordEquipPrefab, SwordEquipIconPrefab;
};

}
