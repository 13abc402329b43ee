#pragma once

#include "Scripts/MasterData/ItemColumn.h"

namespace Engine {
class Image;
}

namespace Morvek {

class Asset;

// The row of icons that tells what is found on a field.
struct FieldItemIcons {
    static void SetAssetLoad(std::vector<Asset>& ioAssetList, std::span<const ItemColumn::Items> inFields);
    static void Show(std::span<const Ref<Image>> inIcons, const ItemColumn::Items& inItems);
};

}
