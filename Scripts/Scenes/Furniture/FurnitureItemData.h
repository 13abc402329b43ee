#pragma once

#include "Scripts/Scenes/Furniture/FurnitureCategory.h"
#include "Scripts/Widgets/Items/BeforeAfterAmountData.h"

namespace Morvek {

struct FurnitureMaster;
struct FurnitureShopMaster;
struct SeasonExchangeMaster;
struct SeasonMaster;

// What a room does: whether the secretary speaks of it, and whether it can be touched, sounds and moves.
using FurnitureEffects = std::array<bool, 4>;

struct FurnitureShopData {
    explicit FurnitureShopData(const FurnitureShopMaster& inRow);

    int ShopId;
    int Price; // in koban
    int OrderNum;
    std::string Name;
};

struct FurnitureExchangeData {
    FurnitureExchangeData(const SeasonMaster& inSeason, const SeasonExchangeMaster& inRow, bool inIsPossibleExchange);

    bool CanBePaid() const;

    int SeasonId;
    int ExchangeId;
    int OrderNum;
    bool IsPossibleExchange;
    std::string Name;
    std::string Expiration;                         // "until ..."
    std::vector<ItemIconAmountData> SeasonItemList; // with what the player had when this was made
};

// One room in one of the three lists.
struct FurnitureItemData {
    static constexpr int INVALID_FURNITURE_ID = -1;

    explicit FurnitureItemData(const FurnitureMaster& inRow);

    const std::string& DisplayName() const; // as the shop or the exchange calls it, if it does

    int FurnitureId;
    int OrderNum;
    std::string Name;
    std::string Instruction;
    FurnitureCategoryType Category;
    FurnitureEffects EffectTypeList;
    std::optional<FurnitureShopData> ShopData;
    std::optional<FurnitureExchangeData> ExchangeData;
};

using FurnitureItems = std::vector<FurnitureItemData>;

}
