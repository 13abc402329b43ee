/*
 * Turns numbers, dates and tagged texts into what the player reads in the current language.
 * ParseTags walks through a text and hands what stands between braces to parseTag, which picks the
 * handler by the tag's letter; a handler that returns nullopt leaves the tag in the text as
 * written. Arguments are found by their index and their type, so a wrong type counts as a missing
 * argument. The language and its culture are asked of Localization and MorvekLocalizeUtils when
 * needed, so no state is held here.
 */
#include "Scripts/Base/Localization/LocalizeStringUtil.h"

#include "Engine/Core/Strings.h"
#include "Engine/Data/Culture.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeCultureUtil.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Base/Localization/TextData.h"
#include "Scripts/Base/Utility/StringExtensions.h"

namespace Morvek {

namespace {

using Argument = LocalizeStringUtil::Argument;

// What stands between the colon and the closing brace, split at the first bar.
struct TagBody {
    // Without a bar, npos as the length makes the whole body the head and leaves the tail unset.
    // "0|" does have a tail, an empty one. Later bars stay in the tail: "0|(sword|swords)" splits
    // into "0" and "(sword|swords)".
    explicit TagBody(std::string_view inBody)
    {
        const size_t bar = inBody.find('|');
        head = inBody.substr(0, bar);
        if (bar != std::string_view::npos)
            tail = inBody.substr(bar + 1);
    }
    std::string_view head;
    std::optional<std::string_view> tail;
};

// The result points into the caller's arguments and lives no longer than they do. It is null when
// the index is no integer, lies outside the list, or names an argument of another type.
template<class T>
const T* findArgument(std::string_view inIndex, std::span<const Argument> inArgs)
{
    const std::optional<int64_t> index = Strings::ToInteger(Strings::Trim(inIndex));
    const bool exists = index && *index >= 0 && *index < int64_t(inArgs.size());
    return exists ? std::get_if<T>(&inArgs[size_t(*index)]) : nullptr;
}

std::optional<std::string> parseDateTime(std::string_view inBody)
{
    const TagBody body(inBody);
    const std::optional<DateTime> time = ParseDateTime(body.head);
    // A head that is no date leaves the tag unreplaced.
    if (!time)
        return std::nullopt;
    const Culture& culture = Localization::CurrentCulture();
    const std::string_view pattern = body.tail ? Strings::Trim(*body.tail) : culture.ShortDatePattern();
    return std::string(Strings::Trim(culture.Write(LocalizeCultureUtil::ConvertToLocalTime(*time), pattern)));
}

std::optional<std::string> parseTag(std::string_view inTag, std::span<const Argument> inArgs)
{
    // The shortest tag is a letter, a colon and one more character, so "{t:}" stays as it is. Only
    // the second character is tested, so the colons in a time do no harm.
    if (inTag.size() < 3 || inTag[1] != ':')
        return std::nullopt;
    const std::string_view body = inTag.substr(2);
    switch (inTag[0]) {
    case 't':
        return parseDateTime(body);
    case 'f':
        return LocalizeStringUtil::ParseWithFormat(body, inArgs);
    case 'p':
        return LocalizeStringUtil::ParseWithPlural(body, inArgs);
    default:
        return std::nullopt;
    }
}

namespace CommonTerms = LocalizationKeys::COMMON::TEXT;

constexpr const auto& KANJI_DIGITS = TextData::Common::KANJI_NUM_DIGIT_ARRAY;

// A one is left out before hundred and ten, and a zero writes nothing: 215 becomes two, hundred,
// ten, five, and 110 becomes hundred, ten.
std::string writeJapanese(int inHundreds, int inTens, int inOnes)
{
    std::string text;
    const auto write = [&text](int digit, const TermKey& place) {
        if (digit > 1)
            text += KANJI_DIGITS[size_t(digit)].Text();
        if (digit > 0)
            text += place.Text();
    };
    write(inHundreds, CommonTerms::KANJI_NUM_DIGIT_100);
    write(inTens, CommonTerms::KANJI_NUM_DIGIT_10);
    if (inOnes > 0)
        text += KANJI_DIGITS[size_t(inOnes)].Text();
    return text;
}

// One hundred and ten are written in full; a zero stands only between a hundred and a one.
std::string writeTaiwanese(int inHundreds, int inTens, int inOnes)
{
    std::string text;
    if (inHundreds > 0)
        text += KANJI_DIGITS[size_t(inHundreds)].Text() + CommonTerms::KANJI_NUM_DIGIT_100.Text();
    // The one before ten is dropped only when no hundred goes before it: 15 is ten, five, but 115
    // is one, hundred, one, ten, five. 105 is one, hundred, zero, five, and 100 needs no zero.
    if (inTens > 1 || (inTens == 1 && inHundreds > 0) || (inTens == 0 && inHundreds > 0 && inOnes > 0))
        text += KANJI_DIGITS[size_t(inTens)].Text();
    if (inTens > 0)
        text += CommonTerms::KANJI_NUM_DIGIT_10.Text();
    if (inOnes > 0)
        text += KANJI_DIGITS[size_t(inOnes)].Text();
    return text;
}

}

// Goes through the text once from left to right. What a tag turns into is not searched for tags
// again.
std::string LocalizeStringUtil::ParseTags(std::string_view inValue, std::span<const Argument> inArgs)
{
    std::string text;
    while (true) {
        const size_t open = inValue.find('{');
        // The closing brace is sought from the opening one on, so a stray "}" before it is plain
        // text. The first "}" ends the tag, so one tag cannot hold another.
        const size_t close = open == std::string_view::npos ? open : inValue.find('}', open);
        if (close == std::string_view::npos)
            return text += inValue;
        text += inValue.substr(0, open);
        if (const auto result = parseTag(inValue.substr(open + 1, close - open - 1), inArgs))
            text += *result;
        else
            text += inValue.substr(open, close + 1 - open);
        inValue.remove_prefix(close + 1);
    }
}

std::optional<std::string> LocalizeStringUtil::ParseWithFormat(std::string_view inBody,
                                                               std::span<const Argument> inArgs)
{
    const TagBody body(inBody);
    // Here the pattern is required: without a bar there is no short date to fall back on, as there
    // is for a "t" tag.
    const DateTime* const time = body.tail ? findArgument<DateTime>(body.head, inArgs) : nullptr;
    if (!time)
        return std::nullopt;
    std::string_view pattern = *body.tail;
    // A pattern of nothing but "(" is emptied through min, as npos would be too much for
    // remove_prefix.
    pattern.remove_prefix(std::min(pattern.find_first_not_of('('), pattern.size()));
    return Localization::CurrentCulture().Write(LocalizeCultureUtil::ConvertToLocalTime(*time), pattern);
}

// Takes the form by a plain comparison with 1, so 0 and negative counts use the second. For
// "0|(sword|swords)" the head picks argument 0, the brackets come off the tail, and a count of 3
// gives "swords".
std::optional<std::string> LocalizeStringUtil::ParseWithPlural(std::string_view inBody,
                                                               std::span<const Argument> inArgs)
{
    const TagBody body(inBody);
    const int* const count = body.tail ? findArgument<int>(body.head, inArgs) : nullptr;
    if (!count)
        return std::nullopt;
    std::string_view forms = *body.tail;
    forms.remove_prefix(std::min(forms.find_first_not_of('('), forms.size()));
    // When nothing but ")" is left, npos + 1 wraps to 0 and the forms become empty.
    forms = forms.substr(0, forms.find_last_not_of(')') + 1);
    const size_t bar = forms.find('|');
    // A single form without a bar is enough for a count of 1; other counts then have no form and
    // the tag stays.
    if (*count == 1)
        return std::string(forms.substr(0, bar));
    if (bar == std::string_view::npos)
        return std::nullopt;
    forms.remove_prefix(bar + 1);
    // A third form and those after it are ignored.
    return std::string(forms.substr(0, forms.find('|')));
}

std::string LocalizeStringUtil::ReplaceNewLine(std::string_view inValue)
{
    return Strings::Replace(Strings::Replace(inValue, "\\n", "\n"), "\\r", "\r");
}

void LocalizeStringUtil::AppendToList(std::string& ioList, std::string_view inEntry)
{
    // The comma is a term, so its shape follows the language. An empty first entry leaves the list
    // empty, and no comma comes before the next one.
    if (!ioList.empty())
        ioList += LocalizationKeys::COMMON::TEXT::COMMA.Text();
    ioList += inEntry;
}

std::string LocalizeStringUtil::GetOrdinalNumber(int inNumberValue)
{
    const std::string number = std::to_string(inNumberValue);
    if (!MorvekLocalizeUtils::IsEnglishLanguage() || inNumberValue <= 0)
        return number;
    // 11 to 13 end in "th" in spite of their last digit, also above a hundred: 112 gives "112th",
    // while 121 goes on to the switch and gives "121st".
    const int lastTwo = inNumberValue % 100;
    if (lastTwo >= 11 && lastTwo <= 13)
        return number + "th";
    switch (inNumberValue % 10) {
    case 1:
        return number + "st";
    case 2:
        return number + "nd";
    case 3:
        return number + "rd";
    default:
        return number + "th";
    }
}

std::string LocalizeStringUtil::MakeNumeralText(int inNumber)
{
    const bool isJapanese = MorvekLocalizeUtils::IsJapaneseLanguage();
    // The upper bound keeps the hundreds to one digit, since the writers use it as an index into
    // the table of digits.
    if (inNumber < 0 || inNumber > 999 || !(isJapanese || MorvekLocalizeUtils::IsTaiwaneseLanguage()))
        return std::to_string(inNumber);
    // Both writers return an empty text for three zeros, so 0 has to be answered here.
    if (inNumber == 0)
        return KANJI_DIGITS[0];
    const auto write = isJapanese ? writeJapanese : writeTaiwanese;
    // 345 is split into 3, 4 and 5.
    return write(inNumber / 100, inNumber / 10 % 10, inNumber % 10);
}

std::string LocalizeStringUtil::MakeDateString(DateTime inDateTime, DateFormat inFormat)
{
    // The order must match that of DateFormat, whose value is the index: YYYYMMDD_DOW is 2 and
    // takes the third entry. A value outside the enum makes at() throw.
    static constexpr std::array PATTERNS {CommonTerms::DATE_FORMAT_MMDD_DOW, CommonTerms::DATE_FORMAT_MMDD_DOW_HHMM,
                                          CommonTerms::DATE_FORMAT_YYYYMMDD_DOW,
                                          CommonTerms::DATE_FORMAT_YYYYMMDD_DOW_HHMM};
    return Localization::CurrentCulture().Write(inDateTime, PATTERNS.at(size_t(inFormat)));
}

std::string LocalizeStringUtil::MakeExpirationString(DateTime inDateUntil, DateFormat inFormat, bool inIsMaintenance)
{
    // The term is itself the format string, so the words around the date, and their order, are up
    // to the translation.
    return Format(inIsMaintenance ? CommonTerms::DATE_UNTIL_MAINTENANCE : CommonTerms::DATE_UNTIL,
                  MakeDateString(inDateUntil, inFormat));
}

std::string LocalizeStringUtil::MakeExpirationString(DateTime inDateFrom, DateTime inDateUntil, DateFormat inFormat,
                                                     bool inIsMaintenance)
{
    return Format(inIsMaintenance ? CommonTerms::DATE_FROM_UNTIL_MAINTENANCE : CommonTerms::DATE_FROM_UNTIL,
                  MakeDateString(inDateFrom, inFormat), MakeDateString(inDateUntil, inFormat));
}

std::string LocalizeStringUtil::EnsureEndsWith(std::string_view inValue, std::string_view inEnd, bool inIgnoreCase)
{
    // The min keeps the subtraction from wrapping when the value is shorter than the ending. The
    // ending is added whole, even if part of it is there: "file.cs" with ".csv" becomes
    // "file.cs.csv".
    const std::string_view end = inValue.substr(inValue.size() - std::min(inValue.size(), inEnd.size()));
    const bool doesEnd = inIgnoreCase ? StringExtensions::OrdinalIgnoreCaseEquals(end, inEnd) : end == inEnd;
    return std::string(inValue).append(doesEnd ? std::string_view() : inEnd);
}

std::string LocalizeStringUtil::ShortenToDirectoryAndFileName(const std::filesystem::path& inPath)
{
    // stem() takes off just the last extension, so "Common.ja.csv" keeps its "ja".
    return Format(".../{}/{}", inPath.parent_path().filename().string(), inPath.stem().string());
}

}
