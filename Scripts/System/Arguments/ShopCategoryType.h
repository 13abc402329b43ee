#pragma once

#include "Engine/Core/Type.h"

namespace Morvek {

// The parts of the shop, and those of the normal one.
enum class ShopCategoryType { Special = 1, Normal, Event };
enum class NormalShopCategoryType { Resource, Bill, Supply, Order, IncreaseSlot, Walk, Incident, All };
inline constexpr const char* SHOP_CATEGORY_NAMES[] {"", "Special", "Normal", "Event"};
inline constexpr const char* NORMAL_SHOP_CATEGORY_NAMES[] {"Resource",     "Bill", "Supply",   "Order",
                                                           "IncreaseSlot", "Walk", "Incident", "All"};

}

template<>
inline constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::ShopCategoryType> {
    Morvek::SHOP_CATEGORY_NAMES};
template<>
inline constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::NormalShopCategoryType> {
    Morvek::NORMAL_SHOP_CATEGORY_NAMES};
