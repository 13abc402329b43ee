#pragma once

#include "Scripts/Records/Trade/TradeApi.h"
#include "Scripts/Widgets/Items/BeforeAfterAmountData.h"

// What the seasons offer, and what of it the player could pay when the reply came. Every reply makes them anew.
namespace Morvek {

struct SeasonExchangeMaster;

// Something that an offer takes.
struct TradeResourceData {
    TradeResourceData(int inItemId, int inCost);

    ItemIconAmountData Icon;
    int Cost; // of one trade
    int UserAmount;
    bool IsEnough;
};

// One offer.
struct TradeItemData {
    TradeItemData(const SeasonExchangeMaster& inRow, bool inIsPossibleExchange);

    int ExchangeId;
    int ItemId;
    int ItemType;
    int ItemNum;             // that one trade brings
    int ChangeMaxAmount = 0; // how many trades can be paid
    std::string Name;
    std::string Description;
    bool IsPossibleExchange;
    bool IsResourcesEnough = false;
    std::vector<TradeResourceData> Resources;
};

struct SeasonExchangeData {
    int SeasonId = 0;
    std::string Expiration;
    std::string Name;
    std::vector<TradeItemData> ItemList; // never empty
};

struct SeasonData {
    using Reply = decltype(AbstractTradeApi::season_exchange_list);

    // In the reply's order. What the tables lack has been reported by them, and is left out.
    static SeasonData Translate(const Reply& inSeasons);

    bool IsTradeAvailable() const { return !SeasonList.empty(); }
    const SeasonExchangeData& GetSeasonData(int inTabId) const { return SeasonList.at(size_t(inTabId)); }

    std::vector<SeasonExchangeData> SeasonList;
    std::vector<int> AssetIdList; // the items whose icons are shown
};

struct TradeData {
    Morvek::SeasonData SeasonData;
    int GuideNo = 0; // 0: nothing to explain
};

}
