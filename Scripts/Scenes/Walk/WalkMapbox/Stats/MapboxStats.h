#pragma once

#include "Engine/Core/Type.h"
#include "Engine/Data/DateTime.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// A day of the calendar.
struct Date {
    int Year = 0;
    int Month = 0;
    int Day = 0;

    Date() = default;
    Date(int inYear, int inMonth, int inDay) : Year(inYear), Month(inMonth), Day(inDay) { }
    explicit Date(DateTime inTime);

    int ToInt() const { return Year * 10000 + Month * 100 + Day; }
    std::string ToString() const { return Format("{}/{:02}/{:02}", Year, Month, Day); }
    std::string ToYYYYMMDD() const { return Format("{:04}{:02}{:02}", Year, Month, Day); }
    static Date FromYYYYMMDD(std::string_view inText); // throws std::invalid_argument
    auto operator<=>(const Date& inOther) const { return ToInt() <=> inOther.ToInt(); }
    bool operator==(const Date&) const = default;
};

// How often the map has asked for its tiles. The names are also those of the stored form.
struct MapboxStats {
    int m_tileRequestCount = 0;
    int m_tileApiCallCount = 0; // of these, sent to a server
    int m_tileApiCallErrorCount = 0;
    int m_tileMemoryCacheHitCount = 0;
    int m_tileFileCacheHitCount = 0;

    void Add(const MapboxStats& inStats) { change(inStats, 1); }
    void Sub(const MapboxStats& inStats) { change(inStats, -1); }
    static MapboxStats Diff(const MapboxStats& inBefore, const MapboxStats& inAfter);

    RECORD(MapboxStats, m_tileRequestCount, m_tileApiCallCount, m_tileApiCallErrorCount, m_tileMemoryCacheHitCount,
           m_tileFileCacheHitCount)

private:
    void change(const MapboxStats& inStats, int inSign);
};

// The same for one day.
struct MapboxDailyStats : MapboxStats {
    int m_year = 0;
    int m_month = 0;
    int m_day = 0;

    MapboxDailyStats() = default;
    explicit MapboxDailyStats(Date inDate) : m_year(inDate.Year), m_month(inDate.Month), m_day(inDate.Day) { }
    Morvek::Date Date() const { return {m_year, m_month, m_day}; }

    RECORD_OF(MapboxDailyStats, MapboxStats, m_year, m_month, m_day)
};

}
