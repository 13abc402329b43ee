#pragma once

#include "Engine/Data/DateTime.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Turns values into texts of the current language.
class LocalizeStringUtil {
public:
    using Argument = std::variant<int, DateTime>;

    // Replaces the tags of a localised text:
    //     {t:2026-01-31 12:00:00|M/d}   the server's time, on the player's clock; without a pattern, the short date
    //     {f:0|M/d}                     the same for an argument
    //     {p:0|(sword|swords)}          the first form when an argument is 1, else the second
    // What is no complete tag, or lacks its argument, stays as it is.
    static std::string ParseTags(std::string_view inValue, std::span<const Argument> inArgs = {});
    static std::string ParseTags(std::string_view inValue, std::initializer_list<Argument> inArgs)
    {
        return ParseTags(inValue, std::span(inArgs.begin(), inArgs.size()));
    }
    // What an "f" or a "p" tag becomes, from what stands between its colon and its closing brace.
    static std::optional<std::string> ParseWithFormat(std::string_view inBody, std::span<const Argument> inArgs);
    static std::optional<std::string> ParseWithPlural(std::string_view inBody, std::span<const Argument> inArgs);
    // A backslash with "n" or "r" becomes a line break.
    static std::string ReplaceNewLine(std::string_view inValue);

    // Goes on with a list to read: "Dusk, Dawn".
    static void AppendToList(std::string& ioList, std::string_view inEntry);
    // "21st" in English, "21" elsewhere.
    static std::string GetOrdinalNumber(int inNumberValue);
    // Up to 999 in kanji, in Japanese and Traditional Chinese; else digits.
    static std::string MakeNumeralText(int inNumber);

    enum class DateFormat { MMDD_DOW, MMDD_DOW_HHMM, YYYYMMDD_DOW, YYYYMMDD_DOW_HHMM };
    // The times are shown as they are given.
    static std::string MakeDateString(DateTime inDateTime, DateFormat inFormat);
    static std::string MakeExpirationString(DateTime inDateUntil, DateFormat inFormat, bool inIsMaintenance);
    static std::string MakeExpirationString(DateTime inDateFrom, DateTime inDateUntil, DateFormat inFormat,
                                            bool inIsMaintenance);

    static std::string EnsureEndsWith(std::string_view inValue, std::string_view inEnd, bool inIgnoreCase);
    // ".../ja/Common" for ".../Terms/ja/Common.csv".
    static std::string ShortenToDirectoryAndFileName(const std::filesystem::path& inPath);
};

}
