/*
 * Makes enumeration names readable and finds values again from such names, working on plain name
 * lists so that the templates in the header stay thin.
 */
#include "Scripts/Base/Localization/LocalizeEnumUtil.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Utility/StringExtensions.h"

namespace Morvek {

namespace {

bool isUpper(char inCharacter) { return inCharacter >= 'A' && inCharacter <= 'Z'; }
bool isLower(char inCharacter) { return inCharacter >= 'a' && inCharacter <= 'z'; }
bool isLetter(char inCharacter) { return isUpper(inCharacter) || isLower(inCharacter); }
bool isDigit(char inCharacter) { return inCharacter >= '0' && inCharacter <= '9'; }

void makeUpper(char& ioCharacter)
{
    if (isLower(ioCharacter))
        ioCharacter = char(ioCharacter - 'a' + 'A');
}

}

std::string LocalizeEnumUtil::FormatEnumString(std::string_view inEnumString)
{
    std::string text(inEnumString);
    for (size_t i = 1; i < text.size(); ++i) {
        // Both characters are copied before any insertion, so the later tests still see the
        // original pair after the text has shifted.
        const char first = text[i - 1];
        const char second = text[i];
        if ((isLower(first) && isUpper(second)) || (isLetter(first) && isDigit(second))
            || (isDigit(first) && isLetter(second)))
            text.insert(i, 1, ' ');
        if (isUpper(first) && isLower(second)) {
            // Splits a run of capitals before its last one: "HPMax" becomes "HP Max". The step of
            // i makes up for the inserted blank.
            if (i >= 2 && text[i - 2] != ' ') {
                text.insert(i - 1, 1, ' ');
                ++i;
            }
        } else if (i == 1 && isLower(first)) {
            makeUpper(text[0]);
        } else if (first == '_') {
            text[i - 1] = ' ';
            makeUpper(text[i]);
        }
    }
    // If nothing but blanks and underscores is left, begin is the size of the text and the result
    // is empty.
    const size_t begin = std::min(text.find_first_not_of(" _"), text.size());
    return text.substr(begin, text.find_last_not_of(" _") + 1 - begin);
}

std::vector<std::string> LocalizeEnumUtil::niceNames(Names inNames, const std::vector<size_t>& inExcluded)
{
    std::vector<std::string> names;
    for (size_t value = 0; value < inNames.size(); ++value) {
        // Excluded values are compared with positions in the name list.
        if (!Contains(inExcluded, value))
            names.push_back(FormatEnumString(inNames[value]));
    }
    return names;
}

bool LocalizeEnumUtil::isSame(std::string_view inName, std::string_view inNiceEnumName)
{
    // "My Value 2" becomes "MyValue2", which fits "myValue2" because case is ignored.
    std::string name(inNiceEnumName);
    std::erase(name, ' ');
    return StringExtensions::OrdinalIgnoreCaseEquals(inName, name);
}

size_t LocalizeEnumUtil::findValue(Names inNames, std::string_view inNiceEnumName)
{
    const auto found =
        std::ranges::find_if(inNames, [&](std::string_view name) { return isSame(name, inNiceEnumName); });
    // The first fitting name wins. A result of 0 can mean the first name or no match.
    return found == inNames.end() ? 0 : size_t(found - inNames.begin());
}

}
