#pragma once

#include "Engine/Data/Json.h"
#include "Scripts/MasterData/EventSettings.h"
#include "Scripts/Records/Sorties/ControllerSally.h"
#include "Server/Core/Player.h"

// Which event runs, for those who are through the tutorial. The calendar has one for nearly every day; a prepared
// player's record can name another.
namespace LocalServer {

struct RunningEvent {
    int event_id = 0; // none runs: 0
    Seconds ends_at = 0;
    Seconds starts_at = 0;

    RECORD(RunningEvent, event_id, ends_at, starts_at)
};

RunningEvent CurrentEvent(const Player& inPlayer);
RunningEvent CurrentRaid(const Player& inPlayer); // the same if it is a raid, else none

// For a request that only the running event can answer.
void RequireRunning(const Player& inPlayer, int inEventId);

// What a login or a start-up at home tells the game. It counts for new players too: their tutorial ends without
// another.
int AnnounceEvent(Player& ioPlayer);
// The event whose tab the player has, or none. One that has begun since his last login counts from the next on.
RunningEvent EventWithTab(const Player& inPlayer);

// The settings of any event, as the record of its type reads them:
//     SettingsOf<EventSettings::SettingsColumnForKoban>(eventId).is_campaign
std::string_view SettingsText(int inEventId);
template<class Settings>
Settings SettingsOf(int inEventId)
{
    return Json::Read<Settings>(SettingsText(inEventId));
}

// The id of the event's points, and the rewards for getting from inBefore to inAfter of them, granted at once. Those
// that the game can't show, also since it no longer knows of the event, come by the gift box.
int PointOf(int inEventId);
std::vector<ControllerSally::RPointRewardInSword> GrantPointRewards(Player& ioPlayer, int inEventId, int inBefore,
                                                                    int inAfter, bool inCanShow = true);

// The cellars of treasure boxes are an event without sorties, beside that one: from the 10th of each month to its end.
RunningEvent CellarsEvent(const Player& inPlayer);
RunningEvent CellarsStillOpen(const Player& inPlayer); // to whoever asks for something of theirs: ClosingTime.h

// What the player has reached in that event: a record with an "ends_at". It begins anew each time that the event is
// held, and goes on where one is prolonged.
template<class Progress>
Progress& ProgressIn(const RunningEvent& inEvent, Player& ioPlayer)
{
    Progress& progress = ioPlayer.Get<Progress>();
    if (progress.ends_at != 0 && progress.ends_at < inEvent.starts_at)
        progress = {};
    progress.ends_at = inEvent.ends_at;
    return progress;
}
template<class Progress>
Progress& ProgressOfThisRun(Player& ioPlayer)
{
    return ProgressIn<Progress>(CurrentEvent(ioPlayer), ioPlayer);
}

}
