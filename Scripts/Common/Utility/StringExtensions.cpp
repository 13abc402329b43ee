/*
 * Compares text byte by byte, in two cases ignoring ASCII case, and writes numbers as the current
 * culture does.
 */
#include "Scripts/Common/Utility/StringExtensions.h"

#include "Engine/Data/Culture.h"
#include "Scripts/Common/Localization/Localization.h"

namespace Morvek {

namespace {

// Only A to Z change. Bytes of accented or Japanese characters pass through, so "É" and "é" stay
// different.
char lowered(char inLetter) { return inLetter >= 'A' && inLetter <= 'Z' ? char(inLetter - 'A' + 'a') : inLetter; }
bool isSameLetter(char inOne, char inOther) { return lowered(inOne) == lowered(inOther); }

}

bool StringExtensions::OrdinalIgnoreCaseContains(std::string_view inText, std::string_view inPart)
{
    // A search for an empty part returns an empty range, which would otherwise read as not found.
    return inPart.empty() || !std::ranges::search(inText, inPart, isSameLetter).empty();
}

bool StringExtensions::OrdinalIgnoreCaseEquals(std::string_view inText1, std::string_view inText2)
{
    return std::ranges::equal(inText1, inText2, isSameLetter);
}

size_t StringExtensions::FastStartsWithLength(std::string_view inText1, std::string_view inText2)
{
    // Case counts here: "abcd" and "abXd" give 2.
    return size_t(std::ranges::mismatch(inText1, inText2).in1 - inText1.begin());
}

std::string StringExtensions::ToComma(double inValue, int inDecimalDigit)
{
    return Localization::CurrentCulture().WriteNumber(inValue, inDecimalDigit);
}

}
