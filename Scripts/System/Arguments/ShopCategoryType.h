#pragma once

namespace Morvek {

// The parts of the shop, and those of the normal one.
enum class ShopCategoryType { Special = 1, Normal, Event };
enum class NormalShopCategoryType { Resource, Bill, Supply, Order, IncreaseSlot, Walk, Incident, All };

}
