#include "Scripts/Api/Repository/Records/HomeApi.h"
#include "Scripts/MasterData/MasterTable/SwordMasterTable.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Swords.h"

// The training journey, from which a sword comes home in its last form.
namespace LocalServer {

namespace {

constexpr Seconds JOURNEY_TIME = 4 * DAY;
const std::vector<int> TRAVEL_ITEMS {18, 19, 20}; // one of each

void depart(Player& ioPlayer, const Sword& inSword)
{
    const SwordMaster* const lastForm = FindForm(inSword.sword_id, int(SwordSymbolEnum::Kiwame));
    Require(lastForm && lastForm->SwordId != inSword.sword_id, "the sword has nothing to learn");
    Require(IsAtHome(ioPlayer, inSword), "the sword is away");
    for (const int itemId : TRAVEL_ITEMS)
        PayItem(ioPlayer, itemId);
    StartJob(ioPlayer, {.kind = JobKind::Training, .swords = {inSword.serial_id}}, JOURNEY_TIME);
}

// The player's answer to a sword that asks to leave. A no changes nothing.
HomeLeaveApi leave(Call& ioCall)
{
    Player& player = ioCall.player;
    const Sword& sword = GetSword(player, ioCall.form.Int("serial_id"));
    if (ioCall.form.Flag("is_leave"))
        depart(player, sword);

    HomeLeaveApi reply {.sword = RSword(SwordRecord(player, sword)), .item = ItemRecords(player, TRAVEL_ITEMS)};
    reply.evolution.emplace();
    if (const Job* const journey = FindJob(player, JobKind::Training))
        reply.evolution->back.emplace() = {journey->swords.front(), TimeText(journey->finished_at)};
    return reply;
}

const Route ROUTES[] {
    {"/home/leave", leave},
};

}

}
