#pragma once

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace LocalServer {

using namespace Morvek; // the reply records and the rows of the tables

// A moment, counted from 1970, or a length of time.
using Seconds = int64_t;
constexpr Seconds MINUTE = 60, HOUR = 60 * MINUTE, DAY = 24 * HOUR, YEAR = 365 * DAY;

// The server's calendar is that of Japan, wherever it stands.
std::string TimeText(Seconds inTime); // "2026-01-31 12:00:00"
std::optional<Seconds> ParseTime(std::string_view inText);
struct Date {
    int year, month, day; // months and days count from 1
};
Date DateOf(Seconds inTime);
Seconds BeginningOfMonth(Seconds inTime);
Seconds EndOfMonth(Seconds inTime); // its last second
// Numbers that grow by one at midnight and on the first of a month.
int DayOf(Seconds inTime);
int MonthOf(Seconds inTime);
Seconds SinceMidnight(Seconds inTime); // in Japan
// Whether the time lies between two dates of a table. An empty one sets no limit.
bool IsBetween(Seconds inTime, std::string_view inFirst, std::string_view inLast);

// As the game numbers them: "lang_id".
enum class Language { Japanese = 1, English, Chinese };
constexpr Language LANGUAGES[] {Language::Japanese, Language::English, Language::Chinese};
const char* CodeOf(Language inLanguage); // "ja", "en", "zhtw"
Language LanguageOf(std::string_view inNumber);

// Ends a request: nothing that it has changed is kept, and the game shows an error. The reason goes to the log.
struct Refusal : std::runtime_error {
    static constexpr int BAD_SESSION = 1, BAD_REQUEST = 2, OUT_OF_DATE = 96;

    explicit Refusal(const std::string& inReason, int inStatus = BAD_REQUEST)
        : std::runtime_error(inReason), status(inStatus)
    {
    }
    int status;
};
// Refuses unless the condition holds:
//     Require(IsAtHome(player, sword), "the sword is away");
void Require(bool inCondition, std::string_view inReason);
// The same for what the calendar may have closed since the game showed it, as while the phone slept: the game tells
// that there is something new, and returns to the title.
void RequireOpen(bool inCondition, std::string_view inReason);

// One line on the terminal, with whatever could steer a terminal made harmless.
void LogLine(std::string_view inText);
std::string Printable(std::string_view inText);

// Hexadecimal digits that nobody can foretell, two for each byte: for passwords and tokens, never for the game's luck.
std::string RandomText(size_t inBytes);

// None for anything but the digits of a number that an int holds.
std::optional<int> ParseInt(std::string_view inText);

}
