/*
 * Lists the season exchanges that give consumables and carries out trades of them. Both handlers
 * build the list with writeOffers, which is told how to test whether an offer is open: the top
 * page passes IsTraded, while a purchase uses IsStillTraded for its own check and for its reply. A
 * purchase checks the offer, pays, grants the goods and then writes the reply, so that the counts
 * are those after the trade.
 */
#include "Scripts/MasterData/MasterTable/Trade/SeasonExchangeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/SeasonExchangeRequirementMasterTable.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Records/Trade/TradeApi.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Seasons.h"

// Trading a season's crops for consumables. Its rooms are traded in Furniture.cpp.
namespace LocalServer {

namespace {

using Need = SeasonExchangeRequirementMaster;
using Offer = SeasonExchangeMaster;

constexpr int MOST_AT_ONCE = 99999; // nobody holds more of a crop

auto needsOf(const Offer& inOffer) { return Tables::Where<Need>({{&Need::RequirementId, inOffer.RequirementId}}); }

void writeOffers(const Player& inPlayer, decltype(IsTraded)& inIsTraded, AbstractTradeApi& outReply)
{
    for (const Offer& offer : Tables::All<Offer>()) {
        if (offer.ItemType != ItemType::CONSUMABLES || !inIsTraded(inPlayer, offer))
            continue;
        // An offer without requirements counts as possible, since all_of is true of an empty
        // range. The test is for a single exchange: a need of 20 is met by 20 held, whatever num
        // is asked for later.
        outReply.season_exchange_list[offer.SeasonId][offer.ExchangeId].is_possible_exchange = std::ranges::all_of(
            needsOf(offer), [&](const Need* need) { return CountItem(inPlayer, need->ItemId) >= need->ItemNum; });
    }
    outReply.item = ItemRecords(inPlayer);
}

TradeTopApi top(Call& ioCall)
{
    TradeTopApi reply;
    writeOffers(ioCall.player, IsTraded, reply);
    reply.guide = OfferGuide(ioCall.player, GuideNo::TRADE);
    return reply;
}

TradeBuySeasonApi buySeason(Call& ioCall)
{
    Player& player = ioCall.player;
    const Offer& offer = Tables::Get<Offer>(
        {{&Offer::ExchangeId, ioCall.form.Int("exchange_id")}, {&Offer::SeasonId, ioCall.form.Int("season_id")}});
    const int times = ioCall.form.Int("num", 1, MOST_AT_ONCE);
    Require(offer.ItemType == ItemType::CONSUMABLES, "that is not traded here");
    RequireOpen(IsStillTraded(player, offer), "that is not traded now");
    // Both sides scale with num: at 3 times, a need of 20 takes 60 and an ItemNum of 2 gives 6.
    for (const Need* const need : needsOf(offer))
        PayItem(player, need->ItemId, need->ItemNum * times);
    GrantItem(player, offer.ItemId, offer.ItemNum * times);

    TradeBuySeasonApi reply;
    writeOffers(player, IsStillTraded, reply);
    reply.receivebox_total_count = CountGifts(player);
    return reply;
}

const Route ROUTES[] {{"/trade", top}, {"/trade/buyseason", buySeason}};

}

}
