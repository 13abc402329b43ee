/*
 * Answers what grows and what is traded at a given time. Dates from the tables and the time in
 * question are cut down to month, day and time, then compared as texts, so a row holds in whatever
 * year it is asked. Crops go by StartAt to EndAt, trade by StartAt to ExchangeEndAt. No state is
 * kept here.
 */
#include "Server/Rules/Seasons.h"

#include "Scripts/MasterData/MasterTable/Trade/LimitedExchangeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/SeasonExchangeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/SeasonMasterTable.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/ClosingTime.h"
#include "Server/Rules/Rewards.h"

namespace LocalServer {

namespace {

// "12-31 23:59:59". A leap day counts as the day before it.
std::string timeOfYear(std::string_view inDate)
{
    // Drops five characters, the year and its hyphen, whichever year it is. What is left sorts as
    // text in the order of time.
    std::string time(inDate.substr(std::string_view("2026-").size()));
    return time.starts_with("02-29") ? time.replace(0, 5, "02-28") : time;
}

bool isBetweenEachYear(Seconds inTime, std::string_view inFirst, std::string_view inLast)
{
    const std::string now = timeOfYear(TimeText(inTime)), first = timeOfYear(inFirst), last = timeOfYear(inLast);
    // Both ends count. A span whose end sorts before its start runs over New Year: from 12-20 to
    // 01-10, a day in 01-05 is inside because it is before the end, and 06-01 meets neither
    // condition.
    return first <= last ? first <= now && now <= last : first <= now || now <= last;
}

bool isTraded(const SeasonMaster& inSeason, Seconds inTime)
{
    return isBetweenEachYear(inTime, inSeason.StartAt, inSeason.ExchangeEndAt);
}

const SeasonMaster& seasonOf(const SeasonExchangeMaster& inOffer)
{
    return Tables::Get<SeasonMaster>({{&SeasonMaster::SeasonId, inOffer.SeasonId}});
}

}

std::vector<int> CropsInSeason(Seconds inTime)
{
    std::vector<int> crops;
    for (const SeasonMaster& season : Tables::All<SeasonMaster>()) {
        // Seasons that overlap add their items one after another, so an item listed in both stands
        // there twice.
        if (isBetweenEachYear(inTime, season.StartAt, season.EndAt))
            std::ranges::transform(ReadRewards(season.ItemList), std::back_inserter(crops), &RItemAmount::item_id);
    }
    return crops;
}

std::vector<int> CropsOfWorkSince(const Player& inPlayer, Seconds inStart)
{
    // The first of these times that has crops decides alone; lists of different times are not
    // mixed.
    for (const Seconds time : {inPlayer.Now(), inStart, inStart - TIME_TO_FINISH}) {
        if (const std::vector<int> crops = CropsInSeason(time); !crops.empty())
            return crops;
    }
    return {};
}

bool IsTraded(const Player& inPlayer, const SeasonExchangeMaster& inOffer)
{
    return isTraded(seasonOf(inOffer), inPlayer.Now());
}

bool IsStillTraded(const Player& inPlayer, const SeasonExchangeMaster& inOffer)
{
    return IsStillOpen(inPlayer, [&](Seconds time) { return isTraded(seasonOf(inOffer), time); });
}

bool IsAnythingTraded(const Player& inPlayer)
{
    return std::ranges::any_of(Tables::All<SeasonMaster>(),
                               [&](const SeasonMaster& season) { return isTraded(season, inPlayer.Now()); });
}

std::optional<int> OpenLimitedExchange(const Player& inPlayer)
{
    for (const LimitedExchangeMaster& row : Tables::All<LimitedExchangeMaster>()) {
        // When two spans overlap, the earlier row of the table wins.
        if (isBetweenEachYear(inPlayer.Now(), row.OpenDateTime, row.CloseDateTime))
            return row.ExchangeId;
    }
    return {};
}

}
