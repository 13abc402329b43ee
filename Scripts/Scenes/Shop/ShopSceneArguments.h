#pragma once

#include "Scripts/Common/Purchase/ShopCategoryType.h"
#include "Scripts/Common/System/SceneArguments.h"

namespace Morvek {

// Where the shop opens: on its special goods, on a category of the normal ones, or on the goods of an event.
struct ShopSceneArguments final : SceneArguments {
    ShopSceneArguments() = default;
    explicit ShopSceneArguments(Morvek::NormalShopCategoryType inCategory)
        : ShopType(ShopCategoryType::Normal), NormalShopCategoryType(inCategory)
    {
    }
    explicit ShopSceneArguments(int inEventId) : ShopType(ShopCategoryType::Event), EventId(inEventId) { }

    bool IsFromWalk = false;
    ShopCategoryType ShopType = ShopCategoryType::Special;
    Morvek::NormalShopCategoryType NormalShopCategoryType = Morvek::NormalShopCategoryType::All;
    int EventId = 0;
};

}
