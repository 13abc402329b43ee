#pragma once

#include "Scripts/Records/Rows/RResource.h"
#include "Server/Core/Player.h"

namespace Morvek {
struct ConsumableMaster;
}

// What a player has by number, and how it is paid. Rewards.h gives.
namespace LocalServer {

// Consumables that rules know by their ids.
namespace Item {
constexpr int AMULET = 1, GOLD_AMULET = 2, HELP_BILL = 8, ARTIFACT_SHELF = 3009;
}

struct Resources {
    static constexpr int BILL = 1, LAST = 5; // their ids: after the bills come the four others, in this order

    int charcoal = 0, steel = 0, coolant = 0, file = 0;
    int bill = 0; // request bills, which forging takes

    // By the id of an item of the type RESOURCE; refuses any other.
    int& operator[](int inResourceId);
    Resources operator*(int inTimes) const;

    RECORD(Resources, charcoal, steel, coolant, file, bill)
};

struct Inventory {
    int money = 0;       // koban
    int paid_points = 0; // the gold of the store: bought,
    int free_points = 0; // and given
    int lanterns = 0;
    OrderedMap<int, int> items; // by consumable id; what has run out stays, with 0
    Resources resources;        // as they were at recovered_at: ask ResourcesOf
    Seconds recovered_at = 0;

    RECORD(Inventory, money, paid_points, free_points, lanterns, items, resources, recovered_at)
};

const ConsumableMaster& ItemRow(int inItemId); // refuses when there is none
int CountItem(const Player& inPlayer, int inItemId);
// With all that has come in by itself: a little every three minutes, up to the limit of the player's level.
Resources& ResourcesOf(Player& ioPlayer);

// Of a consumable, a resource, koban, the store's gold or lanterns: what can be paid.
int CountOf(Player& ioPlayer, int inItemType, int inItemId);
bool CanPay(Player& ioPlayer, const RItemAmount& inPrice);
// All refuse when the player has too little. Of the gold, what was given goes first.
void Pay(Player& ioPlayer, const RItemAmount& inPrice);
void PayItem(Player& ioPlayer, int inItemId, int inCount = 1);
void PayMoney(Player& ioPlayer, int inKoban);
void PayResources(Player& ioPlayer, Resources inPrice);

RResource ResourceRecord(Player& ioPlayer);
RCurrency CurrencyRecord(const Player& inPlayer);
OrderedMap<int, RItem> ItemRecords(const Player& inPlayer); // all that the player has or had
OrderedMap<int, RItem> ItemRecords(const Player& inPlayer, const std::vector<int>& inItemIds);
// Amulets, food, sweets and medicine. What has run out comes last, but on the road, where its row offers more.
OrderedMap<int, RSupplyItem> SupplyRecords(Player& ioPlayer);
void WriteUserParam(Player& ioPlayer, IUserParam& outReply);

}
