/*
 * Looks a number up in a table of term keys and falls back to decimal digits.
 */
#include "Scripts/Base/Localization/Numerals.h"

#include "Scripts/Base/Localization/TextData.h"

namespace Morvek {

std::string NumeralText(int inNumber)
{
    const auto& numerals = TextData::Common::KANJI_NUM_TEXT_ARRAY;
    // The cast makes a negative number huge, so -1 fails the bound and is written as "-1".
    return size_t(inNumber) < numerals.size() ? numerals[size_t(inNumber)].Text() : std::to_string(inNumber);
}

}
