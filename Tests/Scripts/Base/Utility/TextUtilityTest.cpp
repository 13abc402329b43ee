/*
 * Pins down the text, file and number helpers by worked values, most of them at a limit or on odd
 * input. The file test runs in the persistent folder and builds on its own earlier steps; the
 * others only compare results.
 */
#include "Engine/Data/JsonValue.h"
#include "Engine/Stage.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Scripts/Base/Utility/FileUtil.h"
#include "Scripts/Base/Utility/FloatExtension.h"
#include "Scripts/Base/Utility/MathUtil.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Base/Utility/StringUtil.h"
#include "Scripts/Base/Utility/TimeSpanExtensions.h"

namespace Morvek {
namespace {

TEST(StringUtil, ConvertsTexts)
{
    Stage stage;
    // The raw text holds a backslash and an "n", two characters that become one line break.
    EXPECT_EQ(StringUtil::ConvertNewlineFromMaster(R"(a\nb)"), "a\nb");
    // The reading goes together with its tag, while the text it belongs to and other tags stay.
    EXPECT_EQ(StringUtil::StripRuby("<ruby=やいば>刃</ruby>の<b>道</b>"), "刃の<b>道</b>");
    // The minus has no full-width form here and comes out as "？".
    EXPECT_EQ(StringUtil::GetZenKakuNumber(-12), "？１２");
    EXPECT_EQ(StringUtil::ConvertToZenKakuNumber("Lv 10"), "Lv １０");
    EXPECT_EQ(StringUtil::ToClampedString(99, 99, false), "99");
    EXPECT_EQ(StringUtil::ToClampedString(120, 99, false), "99");
    EXPECT_EQ(StringUtil::Byte2String(std::array<uint8_t, 2> {15, 160}), "0F-A0");
    // The result is the length of the common beginning: "ab" is shared, "c" and "x" differ.
    EXPECT_EQ(StringExtensions::FastStartsWithLength("abcd", "abx"), 2u);
}

TEST(StringExtensions, TellsMissingTextsFromEmptyOnes)
{
    // Empty braces stand for a missing text. Two missing ones are equal, but a missing one neither
    // equals nor contains "".
    EXPECT_TRUE(StringExtensions::OrdinalEquals({}, {}));
    EXPECT_FALSE(StringExtensions::OrdinalIgnoreCaseEquals({}, ""));
    EXPECT_TRUE(StringExtensions::OrdinalIgnoreCaseEquals("Français", "fRANÇAIS"));
    EXPECT_FALSE(StringExtensions::OrdinalIgnoreCaseContains({}, ""));
    EXPECT_TRUE(StringExtensions::OrdinalIgnoreCaseContains("The Castle", "cast"));
    EXPECT_THROW(StringExtensions::CheckIfNullOrEmpty("", "inName"), std::invalid_argument);
}

TEST(StringUtil, KeepsOnlyCharactersThatFontsHave)
{
    // The family is three emoji joined into one visible character, and か with its combining mark
    // is another, so the length is 2 and not the number of code points.
    EXPECT_EQ(StringUtil::Length("👨‍👩‍👧か\u3099"), 2);
    EXPECT_TRUE(StringUtil::IsValidString("宵の城 Castle ±１"));
    // The emoji, the "~", the "é" and the line break are dropped; the kanji and the degree sign
    // stay.
    EXPECT_EQ(StringUtil::StripUnknownChars("刀🗡~é°\n"), "刀°");
}

TEST(StringUtil, ReadsJsonOfTheMasterData)
{
    const auto namesOf = [](std::string_view text) {
        std::string names;
        for (const JsonValue& object : StringUtil::GetJsonTextList(text))
            names += object["id"].ToText() + object["n"].ToText() + " ";
        return names;
    };
    EXPECT_EQ(namesOf(""), "");
    // In this notation semicolons stand both between the members of an object and between objects.
    EXPECT_EQ(namesOf(R"({"id":1;"n":2})"), "12 ");
    EXPECT_EQ(namesOf(R"({"id":1;"n":2};{"id":3;"n":4})"), "12 34 ");
    // Six objects go in, but no more than five come out.
    EXPECT_EQ(namesOf(R"({"id":1};{"id":2};{"id":3};{"id":4};{"id":5};{"id":6})"), "1 2 3 4 5 ");
}

TEST(FileUtil, WritesSizes)
{
    EXPECT_EQ(FileUtil::GetSizeString(1000, "", 2), "1000B");
    // The next unit begins above 1000, though the division is by 1024: 1001 / 1024 = 0.978, shown
    // as 0.98.
    EXPECT_EQ(FileUtil::GetSizeString(1001, "", 2), "0.98KB");
    EXPECT_EQ(FileUtil::GetSizeString(1001 << 20, "", 1), "1.0GB");
    // A given unit is used whatever the size. 1536 / 1024 = 1.5, which without decimals gives 1.
    EXPECT_EQ(FileUtil::GetSizeString(1536, "KB", 0), "1KB");
    EXPECT_THROW(FileUtil::GetSizeString(1, "PB", 0), std::invalid_argument);
}

TEST(FileUtil, RemovesOnlyWhatItWasAskedFor)
{
    Stage stage;
    const std::filesystem::path outer = PersistentFolder::Path() / "a";
    FileUtil::MakeDir(outer / "b/c");
    // Making a folder that exists is no error, but a file in the way, as below, is.
    FileUtil::MakeDir(outer / "b/c");
    Files::Write(outer / "file", "text");
    EXPECT_THROW(FileUtil::MakeDir(outer / "file/d"), FileError);
    // Each call gets the wrong kind of entry and must leave it alone.
    FileUtil::RemoveFile(outer / "b");
    FileUtil::RemoveDir(outer / "file");
    EXPECT_TRUE(Files::Exists(outer / "b/c"));
    EXPECT_TRUE(Files::Exists(outer / "file"));
    FileUtil::RemoveFile(outer / "file");
    FileUtil::RemoveFile(outer / "file");
    EXPECT_FALSE(Files::Exists(outer / "file"));
    // The folder goes with what is still in it, and a second call finds nothing and does not
    // complain.
    FileUtil::RemoveDir(outer);
    FileUtil::RemoveDir(outer);
    EXPECT_FALSE(Files::Exists(outer));
}

TEST(MathUtil, CountsAndCompares)
{
    EXPECT_EQ(FloatExtension::FirstDecimalPlace(2.25f), 2);
    // 0.97 * 10 = 9.7 is rounded to 10 and not carried into the whole part, so callers must expect
    // 10 as well as 0 to 9.
    EXPECT_EQ(FloatExtension::FirstDecimalPlace(2.97f), 10);
    EXPECT_TRUE(MathUtil::IsEqual(0.1f + 0.2f, 0.3f));
    // A difference of 1e-9 counts as equal, so neither number is less.
    EXPECT_FALSE(MathUtil::IsLessThan(1.0, 1.0 + 1e-9));
    // As a float this literal is already 3, because floats just below 3 lie about 2.4e-7 apart.
    EXPECT_EQ(MathUtil::Floor(2.9999999f), 3);
    // Three values make two stretches: 0.75 * 2 = 1.5, so the result is halfway from 10 to 30. A
    // position beyond 1 gives the last value.
    EXPECT_EQ(MathUtil::LerpInValues(0.75, std::array {0.0, 10.0, 30.0}), 20);
    EXPECT_EQ(MathUtil::LerpInValues(2, std::array {0.0, 10.0, 30.0}), 30);
    // 93784 = 26 * 3600 + 3 * 60 + 4; the hours do not start again at 24.
    EXPECT_EQ(TimeSpanExtensions::ToHourClockString(std::chrono::seconds(93784)), "26:03:04");
}

}
}
