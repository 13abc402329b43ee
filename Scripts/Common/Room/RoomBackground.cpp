/*
 * Queues two requests for each background, the container's prefab and then its content, whose
 * callbacks instantiate the one inside the other. The room variant only works out the furniture's
 * path and hands over to the general one.
 */
#include "Scripts/Common/Room/RoomBackground.h"

#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

namespace {

constexpr std::string_view CONTAINER_PATH = "UI/Background/BackgroundContainer";

}

void RoomBackground::AddRoomLoad(std::vector<Asset>& ioAssetList, int inFurnitureId, Parent inParent,
                                 OnPlaced inOnPlaced)
{
    AddAssetLoad(ioAssetList, AssetPathUtil::GetFurnituresPath(inFurnitureId), std::move(inParent),
                 std::move(inOnPlaced));
}

void RoomBackground::AddAssetLoad(std::vector<Asset>& ioAssetList, std::string inPrefabPath, Parent inParent,
                                  OnPlaced inOnPlaced)
{
    // The callbacks run after this method has returned, so they share the container through a slot
    // on the heap.
    const auto container = std::make_shared<Ref<GameObject>>();
    ioAssetList.emplace_back(
        AssetPathUtil::GetAssetbundleCommonPath(CONTAINER_PATH, AssetPathUtil::TypeEnum::prefab),
        [=](GameObject& prefab) { *container = &ObjectUtil::InstantiatePrefabToObject(prefab, inParent()); });
    // Dereferences the slot, so the container's callback must have run by then; keep this request
    // behind it.
    ioAssetList.emplace_back(std::move(inPrefabPath), [=](GameObject& prefab) {
        inOnPlaced(ObjectUtil::InstantiatePrefabToObject(prefab, **container));
    });
}

}
