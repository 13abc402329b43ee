#include "Server/Rules/Sorties/Events.h"

#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventPointRewardMasterTable.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/ClosingTime.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"

namespace LocalServer {

namespace {

enum class Months { Each, Odd, Even };

// An event that runs on some days of each month, or of every second one.
struct MonthlyEvent {
    int eventId;
    int firstDay;
    int lastDay = 31; // or the month's last
    Months months = Months::Each;

    bool RunsIn(int inMonth) const { return months == Months::Each || (months == Months::Odd) == (inMonth % 2 != 0); }
};

// The game knows one event with sorties at a time, so no two of these share a day. None runs on the 10th: journeys
// begin then. August has the sea and the fireworks, September the moon. EventMaster.Duration names the last day, and
// the guide and the news those of the vault and the cellars in their sentences, too.
constexpr MonthlyEvent WITH_SORTIES[] {
    {122, 1, 2, Months::Odd},    // the four dojos
    {127, 1, 3, Months::Even},   // the bean throwing
    {123, 3, 5, Months::Odd},    // the treasure hunt
    {126, 6, 7, Months::Odd},    // the moon viewing
    {104, 4, 5, Months::Even},   // the battles by the sea
    {112, 6, 7, Months::Even},   // the fireworks
    {113, 8, 9, Months::Odd},    // the flower cards
    {115, 8, 9, Months::Even},   // the mock siege
    {125, 18, 19},               // the free search for keys
    {1, 20, 27},                 // the coin vault
    {116, 28},                   // the raid
    {146, 11, 14, Months::Odd},  // the fort's survey
    {109, 15, 17, Months::Odd},  // the tidal flats' survey
    {110, 15, 17, Months::Even}, // the canal town's survey
    {108, 11, 12, Months::Even}, // the palace's survey
    {111, 13, 14, Months::Even}, // the locked castle's survey
};
constexpr MonthlyEvent CELLARS {2, 10};

// What the game was told of at the last login or start-up at home. It knows of no other until the next.
struct AnnouncedEvent {
    int event_id = 0;

    RECORD(AnnouncedEvent, event_id)
};

RunningEvent runAt(Seconds inTime, MonthlyEvent inEvent)
{
    const Seconds month = BeginningOfMonth(inTime);
    const Seconds start = month + (inEvent.firstDay - 1) * DAY;
    const Seconds end = std::min(month + inEvent.lastDay * DAY - 1, EndOfMonth(inTime));
    const bool isRunning = inTime >= start && inTime <= end && inEvent.RunsIn(DateOf(inTime).month);
    return isRunning ? RunningEvent {inEvent.eventId, end, start} : RunningEvent();
}

RunningEvent scheduledEvent(const Player& inPlayer)
{
    if (const RunningEvent& prepared = inPlayer.Get<RunningEvent>(); inPlayer.Now() <= prepared.ends_at)
        return prepared;
    for (const MonthlyEvent& event : WITH_SORTIES) {
        if (const RunningEvent run = runAt(inPlayer.Now(), event); run.event_id != 0)
            return run;
    }
    return {};
}

RunningEvent openTo(const Player& inPlayer, const RunningEvent& inEvent)
{
    return HasReached(inPlayer, TutorialStep::Summary) ? inEvent : RunningEvent();
}

}

RunningEvent CurrentEvent(const Player& inPlayer) { return openTo(inPlayer, scheduledEvent(inPlayer)); }

RunningEvent CurrentRaid(const Player& inPlayer)
{
    const RunningEvent event = CurrentEvent(inPlayer);
    const bool isRaid = event.event_id != 0
        && Tables::Get<EventMaster>({{&EventMaster::EventId, event.event_id}}).Type == EventConst::RAID_TYPE;
    return isRaid ? event : RunningEvent();
}

void RequireRunning(const Player& inPlayer, int inEventId)
{
    RequireOpen(inEventId != 0 && inEventId == CurrentEvent(inPlayer).event_id, "that event isn't running");
}

int AnnounceEvent(Player& ioPlayer)
{
    return ioPlayer.Get<AnnouncedEvent>().event_id = scheduledEvent(ioPlayer).event_id;
}

RunningEvent EventWithTab(const Player& inPlayer)
{
    const RunningEvent event = CurrentEvent(inPlayer);
    return event.event_id == inPlayer.Get<AnnouncedEvent>().event_id ? event : RunningEvent();
}

std::string_view SettingsText(int inEventId)
{
    return Tables::Get<EventMaster>({{&EventMaster::EventId, inEventId}}).Settings;
}

int PointOf(int inEventId)
{
    return SettingsOf<EventSettings::AbstractSettingsColumnForPointEvent>(inEventId).point.id;
}

std::vector<ControllerSally::RPointRewardInSword> GrantPointRewards(Player& ioPlayer, int inEventId, int inBefore,
                                                                    int inAfter, bool inCanShow)
{
    const bool isShown = inCanShow && inEventId == ioPlayer.Get<AnnouncedEvent>().event_id;
    const EventMaster& event = Tables::Get<EventMaster>({{&EventMaster::EventId, inEventId}}, ioPlayer.GetLanguage());
    // Whoever has no use for instruments gets what the other languages have in their place.
    const bool isWithoutUse = ioPlayer.GetLanguage() == Language::Japanese && !CanUseInstruments(ioPlayer);
    const Language prizes = isWithoutUse ? Language::English : ioPlayer.GetLanguage();
    std::vector<ControllerSally::RPointRewardInSword> rewards;
    for (const auto* const row :
         Tables::Where<EventPointRewardMaster>({{&EventPointRewardMaster::PointId, PointOf(inEventId)}}, prizes)) {
        if (row->Point <= inBefore || row->Point > inAfter)
            continue;
        const RItemAmount reward {row->ItemType, row->ItemId, row->ItemNum};
        Granted granted {.is_in_gift_box = !isShown};
        if (isShown)
            granted = Grant(ioPlayer, reward);
        else
            SendGift(ioPlayer, reward, std::string(event.Name));
        rewards.push_back({.point = row->Point,
                           .item_type = row->ItemType,
                           .item_id = row->ItemId,
                           .item_num = row->ItemNum,
                           .is_new_sword = !granted.swords.empty() && granted.swords.front().is_new,
                           .is_reserve = granted.is_in_gift_box});
    }
    return rewards;
}

RunningEvent CellarsEvent(const Player& inPlayer) { return openTo(inPlayer, runAt(inPlayer.Now(), CELLARS)); }

RunningEvent CellarsStillOpen(const Player& inPlayer)
{
    const RunningEvent run = runAt(inPlayer.Now(), CELLARS);
    return openTo(inPlayer, run.event_id != 0 ? run : runAt(inPlayer.Now() - TIME_TO_FINISH, CELLARS));
}

}
