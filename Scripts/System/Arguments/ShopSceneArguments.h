#pragma once

#include "Scripts/System/Arguments/ShopCategoryType.h"
#include "Scripts/System/SceneArguments.h"

namespace Morvek {

// The tabs of the shop.
enum class ShopType { Special, Normal, Event1, Event2, Max };

// Where the shop opens: on its special goods, on a category of the normal ones, or on the goods of an event.
struct ShopSceneArguments final : SceneArguments {
    ShopSceneArguments() = default;
    explicit ShopSceneArguments(Morvek::NormalShopCategoryType inCategory)
        : ShopType(ShopCategoryType::Normal), NormalShopCategoryType(inCategory)
    {
    }
    explicit ShopSceneArguments(Morvek::ShopType inEventTab)
        : ShopType(ShopCategoryType::Event), EventShopType(inEventTab)
    {
    }
    explicit ShopSceneArguments(int inEventId) : ShopType(ShopCategoryType::Event), EventId(inEventId) { }
    explicit ShopSceneArguments(bool inIsFromWalk) : ShopSceneArguments(Morvek::NormalShopCategoryType::Walk)
    {
        IsFromWalk = inIsFromWalk;
    }

    bool IsFromWalk = false;
    ShopCategoryType ShopType = ShopCategoryType::Special;
    Morvek::NormalShopCategoryType NormalShopCategoryType = Morvek::NormalShopCategoryType::All;
    int EventId = 0;
    Morvek::ShopType EventShopType = Morvek::ShopType::Special; // without an EventId
};

}
