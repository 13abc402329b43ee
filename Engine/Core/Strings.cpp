/*
 * Cuts up, replaces and converts text. Trim, Split and Words return views into the text they were
 * given, so that text must outlive the result; Replace and the two character conversions build new
 * strings.
 */
#include "Engine/Core/Strings.h"

#include "Engine/Core/Numbers.h"

namespace Engine {

std::string_view Strings::Trim(std::string_view inText)
{
    const size_t begin = inText.find_first_not_of(" \t\r\n");
    if (begin == std::string_view::npos)
        return {};
    return inText.substr(begin, inText.find_last_not_of(" \t\r\n") - begin + 1);
}

std::vector<std::string_view> Strings::Split(std::string_view inText, char inSeparator)
{
    std::vector<std::string_view> parts;
    while (true) {
        const size_t end = inText.find(inSeparator);
        // With no separator left, end is npos and substr takes the rest: "a,,b" gives "a", "" and
        // "b", and an empty text gives one empty part.
        parts.push_back(inText.substr(0, end));
        if (end == std::string_view::npos)
            return parts;
        inText.remove_prefix(end + 1);
    }
}

std::vector<std::string_view> Strings::Words(std::string_view inText)
{
    std::vector<std::string_view> words;
    for (size_t begin = 0; (begin = inText.find_first_not_of(" \t\r\n", begin)) != std::string_view::npos;) {
        // The last word has no blank behind it; npos then becomes the text's size.
        const size_t end = std::min(inText.find_first_of(" \t\r\n", begin), inText.size());
        words.push_back(inText.substr(begin, end - begin));
        begin = end;
    }
    return words;
}

std::string Strings::Replace(std::string_view inText, std::string_view inFrom, std::string_view inTo)
{
    std::string text;
    for (size_t at = inText.find(inFrom); at != std::string_view::npos; at = inText.find(inFrom)) {
        text.append(inText.substr(0, at)).append(inTo);
        // What inTo brought in isn't searched again, so replacing "a" with "aa" comes to an end.
        inText.remove_prefix(at + inFrom.size());
    }
    return text.append(inText);
}

std::optional<float> Strings::ToFloat(std::string_view inText) { return ToNumber<float>(inText); }
std::optional<int64_t> Strings::ToInteger(std::string_view inText) { return ToNumber<int64_t>(inText); }

std::u32string Strings::ToCharacters(std::string_view inText)
{
    std::u32string characters;
    for (size_t i = 0; i < inText.size();) {
        const auto first = uint8_t(inText[i]);
        // The leading ones of the first byte tell the length: 0xe2 is 11100010, so 3 bytes, and
        // 0x7f >> 3 keeps its low 4 bits.
        const size_t length = first < 0x80 ? 1 : std::countl_one(first);
        char32_t character = length == 1 ? first : first & (0x7f >> length);
        size_t read = 1;
        while (read < length && i + read < inText.size() && (inText[i + read] & 0xc0) == 0x80)
            character = character << 6 | (inText[i + read++] & 0x3f);
        static constexpr char32_t LEAST[] {0, 0, 0x80, 0x800, 0x10000};
        // Refuses cut-off sequences, stray continuation bytes, surrogates and overlong forms: 0xc0
        // 0x80 would read as 0, below the 0x80 that two bytes must reach. The length is tested
        // before it indexes LEAST.
        const bool isWhole = read == length && length <= 4 && (first < 0x80 || length > 1) && character >= LEAST[length]
            && character <= 0x10ffff && (character < 0xd800 || character > 0xdfff);
        characters += isWhole ? character : U'\ufffd';
        // A broken sequence gives one U+FFFD, and reading goes on at the byte that broke it.
        i += read;
    }
    return characters;
}

std::string Strings::FromCharacters(std::u32string_view inCharacters)
{
    std::string text;
    for (const char32_t character : inCharacters) {
        if (character < 0x80) {
            text += char(character);
            continue;
        }
        const int more = character < 0x800 ? 1 : character < 0x10000 ? 2 : 3;
        static constexpr uint8_t LEADS[] {0, 0xc0, 0xe0, 0xf0};
        // U+20AC needs 2 more bytes: the lead is 0xe0 | 0x2 = 0xe2, then follow 0x82 and 0xac.
        text += char(LEADS[more] | character >> (6 * more));
        for (int i = more - 1; i >= 0; --i)
            text += char(0x80 | (character >> (6 * i) & 0x3f));
    }
    return text;
}

}
