/*
 * Turns times and eight-digit texts into days, and lets Add, Sub and Diff of the tile counts share
 * one signed change.
 */
#include "Scripts/Scenes/Walk/WalkMapbox/Stats/MapboxStats.h"

#include "Engine/Core/Strings.h"

namespace Morvek {

Date::Date(DateTime inTime)
{
    const DateTimeParts parts(inTime);
    *this = {parts.year, parts.month, parts.day};
}

Date Date::FromYYYYMMDD(std::string_view inText)
{
    // "20240305" is cut into 2024, 3 and 5. In a short text the begin is pulled back to the end,
    // since substr would throw std::out_of_range beyond it.
    const auto part = [&](size_t begin, size_t size) {
        const auto number = Strings::ToInteger(inText.substr(std::min(begin, inText.size()), size));
        return number ? int(*number) : throw std::invalid_argument(Format("{} is no date", inText));
    };
    return {part(0, 4), part(4, 2), part(6, 2)};
}

MapboxStats MapboxStats::Diff(const MapboxStats& inBefore, const MapboxStats& inAfter)
{
    // What came in between: 12 after and 5 before leave 7.
    MapboxStats difference = inAfter;
    difference.Sub(inBefore);
    return difference;
}

void MapboxStats::change(const MapboxStats& inStats, int inSign)
{
    // A new counter needs its line here, or Add, Sub and Diff pass it over.
    m_tileRequestCount += inSign * inStats.m_tileRequestCount;
    m_tileApiCallCount += inSign * inStats.m_tileApiCallCount;
    m_tileApiCallErrorCount += inSign * inStats.m_tileApiCallErrorCount;
    m_tileMemoryCacheHitCount += inSign * inStats.m_tileMemoryCacheHitCount;
    m_tileFileCacheHitCount += inSign * inStats.m_tileFileCacheHitCount;
}

}
