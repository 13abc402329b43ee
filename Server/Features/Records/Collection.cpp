/*
 * Lists and sells costumes and pieces of music, both of which Collection keeps as lists of sword
 * ids. The two purchases run alike: find the offer, require that the player has its sword, enter
 * the id with AddOnce, pay, and build the reply from the changed player. What is already bought
 * stays on the lists, marked as no longer for sale.
 */
#include "Server/Rules/Collection.h"
#include "Scripts/MasterData/MasterTable/Swords/CostumeItemMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ExchangeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ExchangeRequirementMasterTable.h"
#include "Scripts/Records/Castle/CollectionApi.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Swords.h"

// Costumes for koban or tickets, and the secretaries' music for instruments. Both only for swords that the player has.
namespace LocalServer {

namespace {

using Offers = ControllerCollection;

constexpr int COSTUME_PRICE = 10000;
constexpr int COSTUME_TICKET = 112, TICKETS = 1;
// Comes as item_id in place of a ticket's id. buyCostume accepts this or COSTUME_TICKET and
// refuses other values.
constexpr int PAY_IN_KOBAN = 0;

// The order matters: havingOf takes the greater of two values, so a trained form has to rank above
// the usual one. The numbers 0 to 2 go out as sword_having_type.
enum Having { NoSword, UsualForm, TrainedForm };

// Goes through all the player's swords and keeps the best match, so their order makes no
// difference: with one usual and one trained copy the answer is TrainedForm. NoSword remains if
// none shares the base id.
Having havingOf(const Player& inPlayer, int inBaseId)
{
    Having having = NoSword;
    for (const auto& [serialId, sword] : inPlayer.Get<Army>().swords) {
        if (const SwordMaster& row = SwordRow(sword.sword_id); row.BaseId == inBaseId)
            having = std::max(having, row.IsKiwame() ? TrainedForm : UsualForm);
    }
    return having;
}

OrderedMap<int, Offers::RCostumeShopList> costumeOffers(const Player& inPlayer)
{
    OrderedMap<int, Offers::RCostumeShopList> offers;
    for (const CostumeItemMaster& row : Tables::All<CostumeItemMaster>()) {
        // The name is looked up in the player's language, since it becomes the first half of the
        // costume's name.
        const std::string wearer(
            Tables::Get<SwordMaster>({{&SwordMaster::SwordId, row.SwordId}}, inPlayer.GetLanguage()).Name);
        // row.SwordId has to be a first form's id, because havingOf compares it with BaseId. The
        // shop id serves as the position in the list, too.
        offers.Set(row.CostumeShopId,
                   {.costume_shop_id = row.CostumeShopId,
                    .name = wearer + inPlayer.Text("SERVER-COSTUME-YUKATA"),
                    .price = COSTUME_PRICE,
                    .item_id = COSTUME_TICKET,
                    .item_num = TICKETS,
                    .order_num = row.CostumeShopId,
                    .evol_costume_flg = FindForm(row.SwordId, int(SwordSymbolEnum::Kiwame)) ? 1 : 0,
                    .is_sale = !Contains(inPlayer.Get<Collection>().costumes, row.SwordId),
                    .sword_having_type = havingOf(inPlayer, row.SwordId)});
    }
    return offers;
}

OrderedMap<int, Offers::RBgmExchangeList> musicOffers(const Player& inPlayer)
{
    OrderedMap<int, Offers::RBgmExchangeList> offers;
    // In this table ItemId is the id of the sword to whom the piece belongs. It is what the music
    // list stores and what HasSword is asked about.
    for (const ExchangeMaster& row : Tables::All<ExchangeMaster>()) {
        offers.Set(row.ExchangeId,
                   {.exchange_id = row.ExchangeId,
                    .is_sale = !Contains(inPlayer.Get<Collection>().music, row.ItemId),
                    .is_bgm_sword_having = HasSword(inPlayer, row.ItemId)});
    }
    return offers;
}

CollectionApi index(Call& ioCall)
{
    Player& player = ioCall.player;
    const Collection& collection = player.Get<Collection>();
    return {.costume_shop_list = costumeOffers(player),
            .bgm_exchange_list = musicOffers(player),
            .item = ItemRecords(player),
            .money = player.Get<Inventory>().money,
            .costume_count = int(collection.costumes.size()),
            .bgm_count = int(collection.music.size())};
}

CollectionBuycostumeApi buyCostume(Call& ioCall)
{
    Player& player = ioCall.player;
    const int swordId =
        Tables::Get<CostumeItemMaster>({{&CostumeItemMaster::CostumeShopId, ioCall.form.Int("costume_shop_id")}})
            .SwordId;
    const int payment = ioCall.form.Int("item_id");
    // A reference, not a copy: the count in the reply is read from it after AddOnce and so
    // includes the new costume.
    std::vector<int>& costumes = player.Get<Collection>().costumes;
    Require(payment == PAY_IN_KOBAN || payment == COSTUME_TICKET, "that doesn't buy costumes");
    Require(HasSword(player, swordId), "nobody could wear it");
    Require(AddOnce(costumes, swordId), "the player has the costume");
    // Either 10000 koban or one ticket is taken, never both.
    if (payment == PAY_IN_KOBAN)
        PayMoney(player, COSTUME_PRICE);
    else
        PayItem(player, COSTUME_TICKET, TICKETS);
    return {.costume_shop_list = costumeOffers(player),
            .item = ItemRecords(player),
            .money = player.Get<Inventory>().money,
            .costume_count = int(costumes.size()),
            .costume = CostumeRecords(player)};
}

CollectionBuybgmApi buyMusic(Call& ioCall)
{
    Player& player = ioCall.player;
    const int id = ioCall.form.Int("exchange_id");
    // The sword is found from the offer, so the client can't name a different one.
    const int swordId = Tables::Get<ExchangeMaster>({{&ExchangeMaster::ExchangeId, id}}).ItemId;
    std::vector<int>& music = player.Get<Collection>().music;
    Require(HasSword(player, swordId), "the player hasn't the sword of that piece");
    Require(AddOnce(music, swordId), "the player has the piece");
    // A piece may cost several kinds of instruments, each in a row of its own. The rows are found
    // directly by the exchange id, while the season's rooms in Furniture.cpp go through a
    // RequirementId.
    for (const auto* need : Tables::Where<ExchangeRequirementMaster>({{&ExchangeRequirementMaster::ExchangeId, id}}))
        PayItem(player, need->ItemId, need->ItemNum);
    // The secretary's current piece is only read here; buying one doesn't select it.
    return {.bgm_exchange_list = musicOffers(player),
            .item = ItemRecords(player),
            .bgm_count = int(music.size()),
            .secretary_bgm_id = SecretaryOf(player).bgm_id};
}

const Route ROUTES[] {
    {"/collection", index},
    {"/collection/buycostume", buyCostume},
    {"/collection/buybgm", buyMusic},
};

}

}
