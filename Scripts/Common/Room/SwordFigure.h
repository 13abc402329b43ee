#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class GameObject;
class Image;
class Sprite;
}

namespace Morvek {

class Asset;

// A sword at full length: the template of one of its poses, showing a picture of it.
class SwordFigure {
public:
    // Asked when the assets have come, so it may name an object that an earlier request of the list has made.
    using Parent = std::function<GameObject&()>;
    using OnPlaced = std::function<void(Image&)>;

    // Adds template and picture to a list of requests. The picture is the pose's own unless another is named.
    static void AddAssetLoad(std::vector<Asset>& ioAssetList, int inSwordId, std::string_view inPose, Parent inParent,
                             OnPlaced inOnPlaced, std::string_view inPicture = {});
    static Image& Place(GameObject& inPrefab, Ref<Sprite> inSprite, GameObject& inParent);

    // Colours it as the light of a room does; 0 is the player's present room. Its alpha stays.
    static void TintForRoom(Image& inFigure, int inFurnitureId = 0);
};

}
