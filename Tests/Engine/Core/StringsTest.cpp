/*
 * Checks the conversion between UTF-8 and single characters, with broken input as well, and the
 * text that numbers become.
 */
#include "Engine/Core/Strings.h"

namespace Engine {
namespace {

TEST(Strings, CharactersOfUtf8)
{
    const std::string text = "aé城🌸";
    EXPECT_EQ(Strings::ToCharacters(text), U"aé城🌸");
    EXPECT_EQ(Strings::FromCharacters(U"aé城🌸"), text);
    // Cut off, alone, too long, half of a pair.
    EXPECT_EQ(Strings::ToCharacters("\xe5\x9f|\x80|\xc0\xaf|\xed\xa0\x80|\xff"), U"\ufffd|\ufffd|\ufffd|\ufffd|\ufffd");
}

TEST(Format, WritesNumbersAsTheyWereMeant)
{
    // The float must print as 0.1, without the extra digits that widening it to double would
    // bring.
    EXPECT_EQ(Format("{} {} {:.2f}", 0.1f, 0.1, 2.5f), "0.1 0.1 2.50");
    EXPECT_EQ(Format("{} {:x}", -1, ~uint64_t(0)), "-1 ffffffffffffffff");
}

}
}
