#pragma once

#include "Scripts/Base/Engine.h"

namespace Engine {
class GameObject;
}

namespace Morvek {

class Asset;

// What stands behind the swords: a container of the size of every background, with a room or a picture in it.
class RoomBackground {
public:
    // Asked when the assets have come, so it may name an object that an earlier request of the list has made.
    using Parent = std::function<GameObject&()>;
    using OnPlaced = std::function<void(GameObject&)>; // is given what stands in the container

    // Each adds a container and its content to a list of requests.
    static void AddRoomLoad(std::vector<Asset>& ioAssetList, int inFurnitureId, Parent inParent, OnPlaced inOnPlaced);
    static void AddAssetLoad(std::vector<Asset>& ioAssetList, std::string inPrefabPath, Parent inParent,
                             OnPlaced inOnPlaced);
};

}
