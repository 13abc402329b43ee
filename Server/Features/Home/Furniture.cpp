/*
 * Sells rooms, places one of them and lets the placed room act on the home screen. Collection
 * holds both the rooms a player owns and the one that is placed, while RoomGimmicks keeps what the
 * bamboo and the bean rooms must remember between visits. The two purchases pay, enter the room
 * through gain, and then build their lists from the changed player, so the reply shows the new
 * room as owned. addRoomEffect writes the placed room's effect into the home reply, and throwBean
 * and setTanzaku accept a request only while the fitting room is placed.
 */
#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"
#include "Scripts/MasterData/MasterTable/Castle/FurnitureShopMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/TanzakuMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/SeasonExchangeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/SeasonExchangeRequirementMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Records/Castle/FurnitureApi.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Seasons.h"

// Buying and placing rooms, and what some of them do at home.
namespace LocalServer {

namespace {

constexpr int SPRING_ROOM = 3, TANABATA_ROOM = 8, BEAN_ROOM = 11, NEW_BEAN_ROOM = 12;
constexpr int ROOM_VOICE = 88; // the category in which a secretary speaks of his room
// The daily gift in addRoomEffect and the price in throwBean are the same number, so one day's
// gift pays for one throw.
constexpr int BEANS = 2101, BEANS_OF_A_THROW = 10;
// Sent as throw_status. WARN_OF_INJURY also makes throwBean refuse the throw, so it is more than a
// hint for display.
constexpr int WARN_IF_FEW_BEANS = 1, WARN_OF_INJURY = 3;

struct RoomGimmicks {
    int tanzaku_id = 0;
    // A day number from DayOf, compared for equality alone. A later day gives one gift, however
    // many days were missed.
    int day_of_beans = 0; // on which the castle's kitchen last gave some

    RECORD(RoomGimmicks, tanzaku_id, day_of_beans)
};

bool owns(const Player& inPlayer, int inRoom) { return Contains(inPlayer.Get<Collection>().rooms, inRoom); }

// Rooms that the player owns are left out altogether, so the list shrinks with each purchase and
// is empty once he has them all.
OrderedMap<int, ControllerFurniture::RShop> shopRecords(const Player& inPlayer)
{
    OrderedMap<int, ControllerFurniture::RShop> shop;
    for (const FurnitureShopMaster& offer : Tables::All<FurnitureShopMaster>()) {
        // The offer's id is also the id of the room it sells, which is why it can be tested with
        // owns here and handed to gain in buy.
        if (!owns(inPlayer, offer.FurnitureShopId))
            shop[offer.FurnitureShopId].furniture_shop_id = offer.FurnitureShopId;
    }
    return shop;
}

// The caller passes the rule for which offers count: index lists by IsTraded, buySeason by
// IsStillTraded. Unlike in the shop, a room that is owned stays in the list, with
// is_possible_exchange false.
OrderedMap<int, ControllerFurniture::RExchange> exchangeRecords(const Player& inPlayer, decltype(IsTraded)& inIsTraded)
{
    OrderedMap<int, ControllerFurniture::RExchange> exchanges;
    for (const SeasonExchangeMaster& offer : Tables::All<SeasonExchangeMaster>()) {
        if (offer.ItemType != ItemType::FURNITURE || !inIsTraded(inPlayer, offer))
            continue;
        // Rows with the same ExchangeId share one entry, and the last of them decides
        // is_possible_exchange.
        ControllerFurniture::RExchange& entry = exchanges[offer.ExchangeId];
        entry.exchange_id = offer.ExchangeId;
        entry.is_possible_exchange = !owns(inPlayer, offer.ItemId);
    }
    return exchanges;
}

FurnitureApi index(Call& ioCall)
{
    Player& player = ioCall.player;
    return {.furniture = FurnitureRecords(player),
            .shop = shopRecords(player),
            .exchange_list = exchangeRecords(player, IsTraded),
            .item = ItemRecords(player),
            .money = player.Get<Inventory>().money,
            .guide = OfferGuide(player, GuideNo::FURNITURE)};
}

void place(Call& ioCall)
{
    const int room = ioCall.form.Int("furniture_id");
    Require(owns(ioCall.player, room), "the player doesn't have that room");
    ioCall.player.Get<Collection>().room = room;
}

// AddOnce tests and adds in one step, so a room that is already listed is refused and the list
// gets no duplicates.
void gain(Player& ioPlayer, int inRoom)
{
    Require(AddOnce(ioPlayer.Get<Collection>().rooms, inRoom), "the player has that room already");
}

FurnitureBuyApi buy(Call& ioCall)
{
    Player& player = ioCall.player;
    const FurnitureShopMaster& offer = Tables::Get<FurnitureShopMaster>(
        {{&FurnitureShopMaster::FurnitureShopId, ioCall.form.Int("furniture_shop_id")}});
    PayMoney(player, offer.Price);
    gain(player, offer.FurnitureShopId);
    return {.furniture = FurnitureRecords(player), .shop = shopRecords(player), .money = player.Get<Inventory>().money};
}

FurnitureBuySeasonApi buySeason(Call& ioCall)
{
    using Need = SeasonExchangeRequirementMaster;
    Player& player = ioCall.player;
    const SeasonExchangeMaster& offer =
        Tables::Get<SeasonExchangeMaster>({{&SeasonExchangeMaster::ExchangeId, ioCall.form.Int("exchange_id")},
                                           {&SeasonExchangeMaster::SeasonId, ioCall.form.Int("season_id")}});
    // The exchange table holds other kinds of goods too. Without this check, the ItemId of one of
    // those would be entered as a room.
    Require(offer.ItemType == ItemType::FURNITURE, "that is no room");
    RequireOpen(IsStillTraded(player, offer), "that is no room of this season");
    // An offer may ask for several kinds of items: each row with its RequirementId is paid in
    // turn.
    for (const Need* const need : Tables::Where<Need>({{&Need::RequirementId, offer.RequirementId}}))
        PayItem(player, need->ItemId, need->ItemNum);
    gain(player, offer.ItemId);
    return {.furniture = FurnitureRecords(player),
            .exchange_list = exchangeRecords(player, IsStillTraded),
            .item = ItemRecords(player)};
}

bool isBeanRoomPlaced(const Player& inPlayer)
{
    const int room = inPlayer.Get<Collection>().room;
    return room == BEAN_ROOM || room == NEW_BEAN_ROOM;
}

// The home reply and throwBean both take the status from here, so the warning on the screen and
// the refusal follow the same limit.
ControllerHome::RThrowBean beanRecord(Player& ioPlayer)
{
    constexpr int FIT_PERCENT = 65; // below it a sword's wounds are medium
    const Secretary secretary = SecretaryOf(ioPlayer);
    ControllerHome::RThrowBean record {.use_num = BEANS_OF_A_THROW};
    record.item[BEANS] = CountItem(ioPlayer, BEANS);
    // Multiplying both sides keeps the comparison in whole numbers. With hp_max 40 the limit is 40
    // * 65 = 2600: 26 hp gives 2600, which isn't below it, and 25 hp gives 2500, which warns of
    // injury.
    record.throw_status = secretary.hp * 100 < secretary.hp_max * FIT_PERCENT ? WARN_OF_INJURY : WARN_IF_FEW_BEANS;
    return record;
}

HomeThrowBeanApi throwBean(Call& ioCall)
{
    Player& player = ioCall.player;
    Require(isBeanRoomPlaced(player) && beanRecord(player).throw_status != WARN_OF_INJURY, "nobody throws beans now");
    PayItem(player, BEANS, BEANS_OF_A_THROW);
    // The record is made anew after the payment, so that it carries the beans that are left.
    return {beanRecord(player), 1};
}

void setTanzaku(Call& ioCall)
{
    Require(ioCall.player.Get<Collection>().room == TANABATA_ROOM, "the room has no bamboo");
    ioCall.player.Get<RoomGimmicks>().tanzaku_id =
        Tables::Get<TanzakuMaster>({{&TanzakuMaster::TanzakuId, ioCall.form.Int("tanzaku_id")}}).TanzakuId;
}

void addRoomEffect(Call& ioCall, HomeIndexApi& ioReply)
{
    Player& player = ioCall.player;
    const int room = player.Get<Collection>().room;
    // The effect is created for each room, even one without a gimmick; its parts stay unset unless
    // a branch below fills them.
    HomeIndexApi::RFurnitureEffect& effect = ioReply.furniture_effect.emplace();
    if (Tables::Get<FurnitureMaster>({{&FurnitureMaster::FurnitureId, room}}).VoiceFlg)
        effect.category = ROOM_VOICE;
    if (room == SPRING_ROOM) {
        auto& warbler = effect.spring_furniture.emplace();
        warbler.se_wait_time.emplace() = {.min = 8, .max = 20};
        warbler.se_weight = {3, 1};
    } else if (room == TANABATA_ROOM) {
        effect.tanabata =
            ControllerHome::RTanabata {RVoice {SecretaryOf(player).sword_id, VoiceCategory::TANZAKU_SELECT, 1},
                                       player.Get<RoomGimmicks>().tanzaku_id};
    } else if (isBeanRoomPlaced(player)) {
        const int today = DayOf(player.Now());
        // The exchange stores today and returns the day before it in one step. If 100 is stored
        // and today is 101, beans are granted and 101 is kept; the next visit on that day finds
        // 101 and grants nothing. It happens only when home is loaded with a bean room placed.
        if (std::exchange(player.Get<RoomGimmicks>().day_of_beans, today) != today)
            GrantItem(player, BEANS, BEANS_OF_A_THROW);
        // Must follow the grant, or the count would lack the beans just given.
        effect.throw_bean = beanRecord(player);
    }
}

const ReplyAddition ROOM_EFFECT {addRoomEffect};

const Route ROUTES[] {
    {"/furniture/index", index},         {"/furniture/setting", place},  {"/furniture/buy", buy},
    {"/furniture/buyseason", buySeason}, {"/home/throwbean", throwBean}, {"/home/settanzaku", setTanzaku},
};

}

}
