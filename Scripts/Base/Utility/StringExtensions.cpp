/*
 * Compares, searches and measures texts, some of which may be missing altogether. The comparisons
 * without case turn both sides into capitals and then work on the results. The separators of
 * numbers come from the culture that Localization has set at the moment of the call.
 */
#include "Scripts/Base/Utility/StringExtensions.h"

#include "Engine/Data/Characters.h"
#include "Engine/Data/Culture.h"
#include "Scripts/Base/Localization/Localization.h"

namespace Morvek {

namespace {

char lowered(char inLetter) { return inLetter >= 'A' && inLetter <= 'Z' ? char(inLetter - 'A' + 'a') : inLetter; }

}

bool StringExtensions::OrdinalIgnoreCaseEquals(std::optional<std::string_view> inText1,
                                               std::optional<std::string_view> inText2)
{
    return inText1 && inText2 ? ToCapitals(*inText1) == ToCapitals(*inText2) : !inText1 && !inText2;
}

bool StringExtensions::OrdinalIgnoreCaseContains(std::optional<std::string_view> inText, std::string_view inPart)
{
    return inText && ToCapitals(*inText).contains(ToCapitals(inPart));
}

std::string StringExtensions::ToLower(std::string inText)
{
    // Bytes of multi-byte UTF-8 characters lie outside A to Z, so they pass unchanged.
    std::ranges::transform(inText, inText.begin(), lowered);
    return inText;
}

std::string_view StringExtensions::CheckIfNullOrEmpty(std::optional<std::string_view> inText,
                                                      std::string_view inParamName)
{
    return IsNullOrEmpty(inText) ? throw std::invalid_argument(Format("{} is missing", inParamName)) : *inText;
}

size_t StringExtensions::FastStartsWithLength(std::string_view inText1, std::string_view inText2)
{
    // Stops at the first difference or at the end of the shorter text: "sword" and "swarm" give 2.
    return size_t(std::ranges::mismatch(inText1, inText2).in1 - inText1.begin());
}

std::string StringExtensions::ToComma(double inValue, int inDecimalDigit)
{
    return Localization::CurrentCulture().WriteNumber(inValue, inDecimalDigit);
}

}
