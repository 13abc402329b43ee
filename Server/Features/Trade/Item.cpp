/*
 * Lists what the player owns, and turns boxes of koban into money. Both replies are filled by
 * belongings(), which reads the player's state as it is at that moment, so use() calls it only
 * after the boxes are gone and the money is added.
 */
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Records/Account/UserApi.h"
#include "Scripts/Records/Trade/ItemApi.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Rewards.h"

// The list of owned items, and the boxes of koban that are opened there.
namespace LocalServer {

namespace {

constexpr int SMALLEST_KOBAN_BOX = 13, LARGEST_KOBAN_BOX = 15;

template<class Reply>
Reply belongings(Player& ioPlayer)
{
    Reply reply {.bill = ResourcesOf(ioPlayer).bill, .item = ItemRecords(ioPlayer)};
    reply.currency.emplace().money = ioPlayer.Get<Inventory>().money;
    return reply;
}

UserItemApi list(Call& ioCall)
{
    UserItemApi reply = belongings<UserItemApi>(ioCall.player);
    reply.equipment = WornAmuletRecords(ioCall.player);
    return reply;
}

ItemApi use(Call& ioCall)
{
    Player& player = ioCall.player;
    // The range keeps any other consumable from being opened here.
    const int itemId = ioCall.form.Int("consumable_id", SMALLEST_KOBAN_BOX, LARGEST_KOBAN_BOX);
    // Opens all boxes of that kind at once, so the number is kept before they are paid away: three
    // boxes worth 200 each give 600.
    const int count = CountItem(player, itemId);
    Require(count > 0, "there is no such box");
    PayItem(player, itemId, count);
    GrantMoney(player, count * ItemRow(itemId).Value);
    return belongings<ItemApi>(player);
}

const Route ROUTES[] {
    {"/user/item", list},
    {"/item/use", use},
};

}

}
