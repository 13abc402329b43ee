/*
 * Prepares texts for display and checks which characters they hold. The conversions replace fixed
 * marks, some of them only in certain languages, and return a new string. Tags are cut out by
 * walking through the text and asking tagLength at each place how much to skip. Counting, picking
 * and checking rest on SplitCharacters, so they deal in whole characters instead of bytes.
 */
#include "Scripts/Base/Utility/StringUtil.h"

#include "Engine/Core/Strings.h"
#include "Engine/Data/Characters.h"
#include "Engine/Data/JsonValue.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"

namespace Morvek {

namespace {

constexpr std::string_view ESCAPED_NEWLINE = "\\n";
constexpr std::string_view LONG_BARS = "\u2015\u2015";
constexpr std::string_view LONG_DASH = "\uE290\uE291";
constexpr size_t MAX_JSON_TEXTS = 5;

bool isDigit(char inLetter) { return inLetter >= '0' && inLetter <= '9'; }

std::string toZenKaku(std::string_view inDigits)
{
    std::string text;
    for (const char digit : inDigits) {
        // The last byte counts up from 0x90: '7' becomes EF BC 97.
        if (isDigit(digit))
            text += {'\xEF', '\xBC', char('\x90' + (digit - '0'))}; // "０" to "９"
        else
            text += "？";
    }
    return text;
}

// The length of the tag that the text begins with; 0 when that is none of these.
size_t tagLength(std::string_view inText, std::span<const std::string_view> inTags)
{
    // The name in a closing tag starts one place later: in "</ruby>" it is at 2, and the tag's
    // length is 7.
    const size_t nameAt = inText.starts_with("</") ? 2 : 1;
    if (!inText.starts_with('<'))
        return 0;
    // A line break before the ">" means that this is no tag, so its "<" stays in the text.
    const size_t end = inText.find_first_of(">\n");
    const std::string_view name = inText.substr(nameAt);
    const bool isWanted = std::ranges::any_of(inTags, [&](std::string_view tag) { return name.starts_with(tag); });
    return isWanted && end != std::string_view::npos && inText[end] == '>' ? end + 1 : 0;
}

}

std::string StringUtil::ConvertNewlineFromMaster(std::string_view inString)
{
    return Strings::Replace(inString, ESCAPED_NEWLINE, "\n");
}

std::string StringUtil::ConvertNewlineFromMasterToSameLine(std::string_view inString)
{
    return Strings::Replace(inString, ESCAPED_NEWLINE, "");
}

std::string StringUtil::ConvertSpecialCode(std::string_view inString)
{
    std::string text(inString);
    if (!MorvekLocalizeUtils::IsEnglishLanguage() && !MorvekLocalizeUtils::IsTaiwaneseLanguage())
        return text;
    // The text as it came in decides whether a code is replaced, so one that only arises from an
    // earlier word stays.
    for (const auto& [code, word] : MorvekLocalizeUtils::ConvertCodeAndWord()) {
        if (inString.find(code) != std::string_view::npos)
            text = Strings::Replace(text, code, word);
    }
    return text;
}

std::string StringUtil::ConvertLongHyphen(std::string_view inString)
{
    return MorvekLocalizeUtils::IsJapaneseLanguage() ? Strings::Replace(inString, LONG_BARS, LONG_DASH)
                                                     : std::string(inString);
}

std::string StringUtil::StripTags(std::string_view inString, std::span<const std::string_view> inTags)
{
    std::string text;
    while (!inString.empty()) {
        const size_t length = tagLength(inString, inTags);
        if (length == 0)
            text += inString.front();
        // Without a tag, one byte is copied and passed, so the loop moves on each time:
        // "<ruby=a>b</ruby>" leaves "b".
        inString.remove_prefix(std::max<size_t>(length, 1));
    }
    return text;
}

std::string StringUtil::StripRuby(std::string_view inString)
{
    return StripTags(inString, std::array<std::string_view, 1> {"ruby"});
}

std::string StringUtil::GetZenKakuNumber(int inIntValue) { return toZenKaku(std::to_string(inIntValue)); }

std::string StringUtil::ConvertToZenKakuNumber(std::string_view inString)
{
    std::string text;
    // No byte of a multi-byte UTF-8 character equals an ASCII digit, so going byte by byte keeps
    // such characters whole.
    for (const char letter : inString)
        text += isDigit(letter) ? toZenKaku({&letter, 1}) : std::string(1, letter);
    return text;
}

std::string StringUtil::ToClampedString(int inValue, int inMax, bool inAddPlusIfMaxOver)
{
    // Only the upper end is limited; negative values are written as they are. With a maximum of
    // 99, 120 becomes "99" or the localized text made with 99.
    if (inValue <= inMax)
        return std::to_string(inValue);
    return inAddPlusIfMaxOver ? Format(LocalizationKeys::COMMON::TEXT::VALUE_OVER_UPPER_LIMIT, inMax)
                              : std::to_string(inMax);
}

int StringUtil::Length(std::string_view inString) { return int(SplitCharacters(inString).size()); }

std::string StringUtil::GetByteCodeAt(std::string_view inString, int inAt)
{
    return std::string(SplitCharacters(inString).at(size_t(inAt)));
}

bool StringUtil::IsValid(std::string_view inCharacter)
{
    if (inCharacter.empty())
        return false;
    const auto first = uint8_t(inCharacter[0]);
    if (first == 0xC2) {
        static constexpr std::string_view ALLOWED = "\xA7\xA8\xB0\xB1\xB4\xB6"; // § ¨ ° ± ´ ¶
        return inCharacter.size() > 1 && ALLOWED.find(inCharacter[1]) != std::string_view::npos;
    }
    // The first byte decides: 0xE1 to 0xEF begin three-byte characters. Two-byte ones other than
    // the signs above are refused, and so are four-byte ones, such as many emoji.
    return (first >= 0x20 && first <= 0x7D) || (first >= 0xE1 && first <= 0xEF);
}

bool StringUtil::IsValidString(std::string_view inString)
{
    // A text that splits into no characters passes, though IsValid refuses an empty character.
    return std::ranges::all_of(SplitCharacters(inString), IsValid);
}

std::string StringUtil::StripUnknownChars(std::string_view inString)
{
    std::string text;
    for (const std::string_view character : SplitCharacters(inString)) {
        if (IsValid(character))
            text += character;
    }
    return text;
}

std::string StringUtil::Byte2String(std::span<const uint8_t> inBytes)
{
    std::string text;
    for (const uint8_t byte : inBytes) {
        static constexpr std::string_view DIGITS = "0123456789ABCDEF";
        if (!text.empty())
            text += '-';
        text += {DIGITS[byte >> 4], DIGITS[byte & 15]};
    }
    return text;
}

std::vector<JsonValue> StringUtil::GetJsonTextList(std::string_view inJsonText)
{
    std::vector<JsonValue> list;
    if (inJsonText.empty())
        return list;
    if (inJsonText.find("};{") == std::string_view::npos) {
        // Every ";" becomes a comma, even within a quoted value, so values can't hold one.
        list.push_back(JsonValue::Parse(Strings::Replace(inJsonText, ";", ",")));
        return list;
    }
    // Cutting at each "}" needs flat objects: {"a":1;"b":2};{"a":3} gives {"a":1;"b":2 and ;{"a":3
    // and an empty piece.
    std::vector<std::string_view> pieces = Strings::Split(inJsonText, '}');
    pieces.resize(std::min(pieces.size() - 1, MAX_JSON_TEXTS)); // the last piece follows the last object
    for (const std::string_view piece : pieces) {
        // The ";" between two objects must go first, or the next step would turn it into a leading
        // comma. The "}" lost in the split is put back there.
        const std::string object = Strings::Replace(piece, ";{", "{");
        list.push_back(JsonValue::Parse(Strings::Replace(object, ";", ",") + "}"));
    }
    return list;
}

}
