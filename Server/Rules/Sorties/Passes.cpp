/*
 * Keeps count of the passes of an event and sells refills of them. Reading, buying and paying all
 * go through passesOf, which first settles whose event counts and whether a new day has begun, so
 * no caller sees a stale number. It hands out a reference into the player's record, and changes
 * made through it stay. SortieCost holds the arithmetic and keeps no state itself: the day and the
 * rest belong to whoever calls it.
 */
#include "Server/Rules/Sorties/Passes.h"

#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"
#include "Server/Core/Form.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Sorties/Sorties.h"

namespace LocalServer {

namespace {

constexpr SortieCost PASS {.most = 6, .price = 300, .refills = {1, 3, 6}};

struct Passes {
    int event_id = 0;
    int day = 0;
    int rest = 0;

    RECORD(Passes, event_id, day, rest)
};

// A sortie that outlasts its event goes on with that one's, also when the next has begun.
int& passesOf(Player& ioPlayer)
{
    Passes& passes = ioPlayer.Get<Passes>();
    const Sortie& sortie = ioPlayer.Get<Sortie>();
    const int eventId = sortie.kind == SortieKind::Event ? sortie.episode_id : CurrentEvent(ioPlayer).event_id;
    if (eventId == 0)
        return passes.rest;
    // Another event replaces the whole record, so neither the rest nor the day of the former one
    // carries over.
    if (passes.event_id != eventId)
        passes = {.event_id = eventId};
    PASS.FillUp(ioPlayer, passes.day, passes.rest);
    return passes.rest;
}

}

bool SortieCost::FillUp(const Player& inPlayer, int& ioDay, int& ioRest) const
{
    if (ioDay == DayOf(inPlayer.Now()))
        return false;
    ioDay = DayOf(inPlayer.Now());
    // What was bought beyond the limit is kept: with 6 as most, a rest of 2 becomes 6, but 9 stays
    // 9.
    ioRest = std::max(ioRest, most);
    return true;
}

ControllerSally::RCost SortieCost::Record(int inRest) const
{
    ControllerSally::RCost record {.rest = inRest, .max = most};
    for (const int count : refills)
        record.recover.push_back(count * price);
    return record;
}

SallyRecoverCostApi SortieCost::Buy(Player& ioPlayer, int inCount, int& ioRest) const
{
    Require(Contains(refills, inCount), "there is no such refill");
    SallyRecoverCostApi reply {.result = SallyRecoverCostApi::RResult::Recovered};
    // Below the limit the full count is added: a rest of 5 and a refill of 3 make 8, for 3 * 300 =
    // 900. At the limit nothing is paid and the result stays Recovered.
    if (ioRest < most) {
        PayMoney(ioPlayer, inCount * price);
        ioRest += inCount;
        reply.result = SallyRecoverCostApi::RResult::Succsess;
    }
    reply.currency.emplace().money = ioPlayer.Get<Inventory>().money;
    reply.cost = Record(ioRest);
    return reply;
}

ControllerSally::RCost PassRecord(Player& ioPlayer) { return PASS.Record(passesOf(ioPlayer)); }

SallyRecoverCostApi BuyPasses(Player& ioPlayer, int inCount)
{
    RequireRunning(ioPlayer, ioPlayer.Get<Passes>().event_id);
    return PASS.Buy(ioPlayer, inCount, passesOf(ioPlayer));
}

void PayPass(Player& ioPlayer)
{
    int& rest = passesOf(ioPlayer);
    Require(rest > 0, "there is no pass left");
    --rest;
}

int PayPass(Player& ioPlayer, const Form& inForm, SallyEventSallyApi& outReply)
{
    const int itemId = inForm.IntOr("item_id", 0);
    if (itemId == 0) {
        PayPass(ioPlayer);
        return 0;
    }
    const EventMaster& event = Tables::Get<EventMaster>({{&EventMaster::EventId, CurrentEvent(ioPlayer).event_id}});
    Require(Contains(ReadRewards(event.Item), itemId, &RItemAmount::item_id), "that item is no pass");
    PayItem(ioPlayer, itemId);
    // Counted after the payment, so the reply tells what remains.
    outReply.sally_item.Set(itemId, CountItem(ioPlayer, itemId));
    return itemId;
}

}
