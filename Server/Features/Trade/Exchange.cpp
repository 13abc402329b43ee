/*
 * Lists what can be had for seals and carries out the trades. The seal in an offer's row decides
 * which list it belongs to, both when index() sorts the offers and when buy() checks the exchange
 * named in the request. A trade that doesn't belong to an open exchange changes nothing and is
 * answered with is_exchange false. Consumables are sent as gifts, everything else is granted
 * directly. Both replies end with fresh counts of the seals, which have to be read after the
 * payment.
 */
#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Records/Trade/ExchangeApi.h"
#include "Server/Core/Route.h"
#include "Server/Core/ServerTables.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Seasons.h"

// The exchange counter: one list that is always open, and one for a limited time, each with a seal of its own.
namespace LocalServer {

namespace {

constexpr int WALK_EXCHANGE = 100;                 // those of a limited time have the ids of their table
constexpr int WALK_SEAL = 3403, LIMITED_SEAL = 58; // the banner of the limited exchange counts item 58

constexpr int SWORD = ItemType::SWORD, CONSUMABLES = ItemType::CONSUMABLES, FURNITURE = ItemType::FURNITURE;

bool isPossible(const Player& inPlayer, const SealExchangeMaster& inOffer)
{
    // Only rooms can run out: one already owned can't be had twice. Swords and consumables can be
    // bought again and again.
    return inOffer.ItemType != FURNITURE || !Contains(inPlayer.Get<Collection>().rooms, inOffer.ItemId);
}

void addOffer(const Player& inPlayer, const SealExchangeMaster& inOffer, ControllerExchange::RSealExchangeData& ioList)
{
    const Language language = inPlayer.GetLanguage();
    const int id = inOffer.ItemId;
    ControllerExchange::RExchangeItemInfo entry {.contents_id = inOffer.ContentsId,
                                                 .item_type = inOffer.ItemType,
                                                 .item_id = id,
                                                 .item_num = inOffer.ItemNum,
                                                 .requirement_item_type = CONSUMABLES,
                                                 .requirement_item_id = inOffer.Seal,
                                                 .requirement_item_num = inOffer.Price,
                                                 .is_possible_exchange = isPossible(inPlayer, inOffer)};
    // The group starts as that of tools and changes only for swords and furniture. Whatever is
    // neither is looked up as a consumable, so such an offer needs a row in that table.
    int group = ExchangeApiConstants::GROUP_ID_USEFUL_TOOL;
    if (inOffer.ItemType == SWORD) {
        group = ExchangeApiConstants::GROUP_ID_SWORD;
        entry.name = Tables::Get<SwordMaster>({{&SwordMaster::SwordId, id}}, language).Name;
    } else if (inOffer.ItemType == FURNITURE) {
        group = ExchangeApiConstants::GROUP_ID_FURNITURE;
        entry.name = Tables::Get<FurnitureMaster>({{&FurnitureMaster::FurnitureId, id}}, language).Name;
    } else {
        const ConsumableMaster& item = Tables::Get<ConsumableMaster>({{&ConsumableMaster::ConsumableId, id}}, language);
        // One piece shows the bare name, five show the name followed by ×5. The space between is
        // one that doesn't break, so that the amount stays beside the name.
        entry.name = inOffer.ItemNum == 1 ? std::string(item.Name) : Format("{}\u00A0×{}", item.Name, inOffer.ItemNum);
        entry.description = item.ShortDescription;
    }
    ioList.list[group][inOffer.ContentsId] = std::move(entry);
}

OrderedMap<std::string, RItemAmount> sealRecords(const Player& inPlayer)
{
    OrderedMap<std::string, RItemAmount> seals;
    // Both seals are listed even when the player has none, with a count of 0.
    for (const int seal : {WALK_SEAL, LIMITED_SEAL})
        seals[std::to_string(seal)] = {CONSUMABLES, seal, CountItem(inPlayer, seal)};
    return seals;
}

ExchangeIndexApi index(Call& ioCall)
{
    Player& player = ioCall.player;
    ExchangeIndexApi reply {.possession_requirement_item = sealRecords(player)};
    reply.walk.emplace().exchange_id = WALK_EXCHANGE;
    // Without an open limited exchange, reply.limited stays empty, and the loop below then drops
    // its offers.
    if (const std::optional<int> limited = OpenLimitedExchange(player))
        reply.limited.emplace().exchange_id = *limited;
    for (const SealExchangeMaster& offer : Tables::All<SealExchangeMaster>()) {
        // Any seal but WALK_SEAL counts as the limited exchange's. The reference is needed so that
        // addOffer() fills the reply itself; the condition tests whether that list exists.
        if (auto& list = offer.Seal == WALK_SEAL ? reply.walk : reply.limited)
            addOffer(player, offer, *list);
    }
    for (const RGuide& guide :
         {RGuide {GuideNo::EXCHANGE_WALK, GuideType::PellamiroNeedRecord, GuideCategory::ExchangeWalk, {"exchange_1"}},
          RGuide {GuideNo::EXCHANGE_LIMIT_TIME,
                  GuideType::PellamiroNeedRecord,
                  GuideCategory::ExchangeLimitTime,
                  {"exchange_2"}}}) {
        // Both guides may come in the same reply, each if OfferGuide() agrees.
        if (OfferGuide(player, guide))
            reply.guide.push_back(guide);
    }
    return reply;
}

ExchangeBuyApi buy(Call& ioCall)
{
    Player& player = ioCall.player;
    ExchangeBuyApi reply {.exchange_id = ioCall.form.Int("exchange_id")};
    const auto& offer =
        Tables::Get<SealExchangeMaster>({{&SealExchangeMaster::ContentsId, ioCall.form.Int("contents_id")}});
    // Compares with an optional when the offer is a limited one. An empty optional equals no
    // number, so with no limited exchange open this is false whatever id was sent. A walk offer
    // needs exactly 100.
    reply.is_exchange = reply.exchange_id == (offer.Seal == WALK_SEAL ? WALK_EXCHANGE : OpenLimitedExchange(player));
    if (reply.is_exchange) {
        // Asked before the seals are taken, as the button's state on the screen may be older than
        // the player's last purchase.
        Require(isPossible(player, offer), "the player has that room already");
        PayItem(player, offer.Seal, offer.Price);
        const RItemAmount goods {offer.ItemType, offer.ItemId, offer.ItemNum};
        // The reply tells the game of no item but seals, so that others come through the gift box.
        if (offer.ItemType == CONSUMABLES) {
            // The gift's text names the seal that paid for it, in the player's language.
            const std::string_view seal =
                Tables::Get<ConsumableMaster>({{&ConsumableMaster::ConsumableId, offer.Seal}}, player.GetLanguage())
                    .Name;
            SendGift(player, goods, Format(player.Text("SERVER-GIFT-FOR_SEALS"), seal));
        } else {
            // Each new sword writes itself into the reply; goods that bring none leave the loop
            // without work.
            for (const NewSword& sword : Grant(player, goods).swords)
                sword.Describe(reply);
        }
    }
    reply.possession_requirement_item = sealRecords(player);
    // Counted last, so that a gift sent just above is included.
    reply.receivebox_total_count = CountGifts(player);
    return reply;
}

const Route ROUTES[] {{"/exchange/index", index}, {"/exchange/buy", buy}};

}

}
