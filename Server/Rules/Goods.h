#pragma once

#include "Scripts/Records/Rows/RItem.h"
#include "Server/Rules/Sorties/Events.h"

// What the shop sells for gold: the rows of ShopGoodsMaster. Each has a picture of its id in
// Content/Pictures/Shop/goods.
namespace LocalServer {

using namespace Morvek;

// The numbers of these three are those of the replies. An event sells the goods of the items that its row names.
enum class Shop { Special = 1, Normal, Event };
enum class GoodsCategory { Resource = 1, Bill, Supply, Order, IncreaseSlot, Walk, Incident };
// When the sale price holds.
enum class Sale { Never, FirstPurchase, OnceADay, FirstFew, LastDaysOfMonth, WhileEventRuns, FirstWeekOfMonth };

struct Goods {
    static constexpr int FEW = 3, LAST_DAYS = 3;

    int id;
    Shop shop;
    GoodsCategory category;
    std::vector<RItemAmount> items = {};
    int price = 0;
    Sale sale = Sale::Never;
    int salePrice = 0;

    bool IsOfEvent() const { return shop == Shop::Event; }
    bool Delivers(int inConsumableId) const;
};

// In the order of the table.
const std::vector<Goods>& AllGoods();
// The running event whose row names what these goods deliver, as useful in it or only as sold.
std::optional<RunningEvent> EventOf(const Player& inPlayer, const Goods& inGoods);
bool IsItemOfRunningEvent(const Player& inPlayer, int inConsumableId); // even if there is no room for more of it
// Nothing is sold that the player has no room for, or no use before the parallel past opens.
bool IsOffered(Player& ioPlayer, const Goods& inGoods);
bool IsItemOffered(Player& ioPlayer, int inConsumableId);

}
