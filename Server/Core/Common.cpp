/*
 * Holds the server's shared helpers for the calendar, refusals, logging and random text. Moments
 * are UTC seconds throughout: the calendar functions add JAPAN before they split a moment into
 * days or dates, and take it off again when they return a moment.
 */
#include "Server/Core/Common.h"

#include "Engine/Core/Numbers.h"
#include "Engine/Core/Strings.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Crypto/Pbkdf.h"
#include "Engine/Data/DateTime.h"

namespace LocalServer {

namespace {

constexpr Seconds JAPAN = 9 * HOUR; // ahead of UTC

DateTimeParts partsOf(Seconds inTime) { return DateTimeParts(DateTime(std::chrono::seconds(inTime + JAPAN))); }

}

std::string TimeText(Seconds inTime)
{
    const DateTimeParts parts = partsOf(inTime);
    return Format("{:04}-{:02}-{:02} {:02}:{:02}:{:02}", parts.year, parts.month, parts.day, parts.hour, parts.minute,
                  parts.second);
}

std::optional<Seconds> ParseTime(std::string_view inText)
{
    const std::optional<DateTime> time = ParseDateTime(inText);
    if (!time)
        return {};
    // The text is in Japan's time: "1970-01-01 09:00:00" gives 0. Fractions of a second are
    // dropped.
    return std::chrono::floor<std::chrono::seconds>(*time).time_since_epoch().count() - JAPAN;
}

Date DateOf(Seconds inTime)
{
    const DateTimeParts parts = partsOf(inTime);
    return {parts.year, parts.month, parts.day};
}

// For noon on 31 January 1970, DayOf is 30 and the date's day 31, which leaves day 0: midnight of
// 1 January in Japan.
Seconds BeginningOfMonth(Seconds inTime) { return (DayOf(inTime) - DateOf(inTime).day + 1) * DAY - JAPAN; }
// No month has more than 31 days, so 32 days after its first lies in the next one: 1 February
// leads to 4 or 5 March, whose month begins a second after the end sought.
Seconds EndOfMonth(Seconds inTime) { return BeginningOfMonth(BeginningOfMonth(inTime) + 32 * DAY) - 1; }

int DayOf(Seconds inTime) { return int((inTime + JAPAN) / DAY); }
Seconds SinceMidnight(Seconds inTime) { return (inTime + JAPAN) % DAY; }

int MonthOf(Seconds inTime)
{
    const DateTimeParts parts = partsOf(inTime);
    // December 2025 gives 24311 and January 2026 gives 24312, so the count runs on across the
    // year.
    return parts.year * 12 + parts.month - 1;
}

bool IsBetween(Seconds inTime, std::string_view inFirst, std::string_view inLast)
{
    // Both ends belong to the span. A date that can't be read sets no limit either, as the time is
    // then compared with itself.
    return ParseTime(inFirst).value_or(inTime) <= inTime && inTime <= ParseTime(inLast).value_or(inTime);
}

const char* CodeOf(Language inLanguage)
{
    return inLanguage == Language::English ? "en" : inLanguage == Language::Chinese ? "zhtw" : "ja";
}

Language LanguageOf(std::string_view inNumber)
{
    // Anything else, also an empty text, means Japanese.
    return inNumber == "2" ? Language::English : inNumber == "3" ? Language::Chinese : Language::Japanese;
}

void Require(bool inCondition, std::string_view inReason)
{
    if (!inCondition)
        throw Refusal(std::string(inReason));
}

void RequireOpen(bool inCondition, std::string_view inReason)
{
    if (!inCondition)
        throw Refusal(std::string(inReason), Refusal::OUT_OF_DATE);
}

std::string Printable(std::string_view inText)
{
    // Goes by characters, not bytes: 0x80 to 0x9f also occur inside longer UTF-8 characters, which
    // must stay whole.
    std::u32string characters = Strings::ToCharacters(inText);
    const auto isControl = [](char32_t c) { return c < 0x20 || (c >= 0x7f && c < 0xa0); };
    std::ranges::replace_if(characters, isControl, U' ');
    return Strings::FromCharacters(characters);
}

void LogLine(std::string_view inText) { std::fprintf(stderr, "Server: %s\n", Printable(inText).c_str()); }

std::string RandomText(size_t inBytes) { return ToHex(RandomBytes(inBytes)); }

std::optional<int> ParseInt(std::string_view inText) { return ToNumber<int>(inText); }

}
