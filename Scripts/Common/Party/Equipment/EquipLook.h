#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

class ArtifactData;
class Asset;
class EquipBaseData;

// How something that swords wear is shown, in a slot of the equipment panel and in its lists.
struct EquipLook {
    static void SetAssetLoad(std::vector<Asset>& ioAssetList); // the icons

    static EquipLook Of(const EquipBaseData& inSoldiersOrHorse);
    static EquipLook Of(const ArtifactData& inArtifact);
    static EquipLook OfAmulet(int inConsumableId);

    std::string Name;
    Ref<Sprite> Icon;
    Ref<Sprite> Background;
};

}
