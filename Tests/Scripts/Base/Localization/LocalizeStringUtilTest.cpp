/*
 * Checks how texts get their plural forms, dates and numbers in the current language. Words and
 * date patterns come from the terms of the shelf, so a test loads these before it calls the
 * utilities, and the same call gives another result after a change of language. Under English,
 * server times in tags and limits are moved to the device's zone.
 */
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Base/Localization/LocalizeCultureUtil.h"
#include "Tests/Scripts/Base/Localization/TermShelf.h"

namespace Morvek {
namespace {

// The device stands in London, nine hours behind the server.
class LocalizeStringUtilTest : public testing::Test {
protected:
    TermShelf m_shelf;
    // In London this is still 20:04 on 6 March, so a time that was moved differs in its date too.
    const DateTime m_time = *ParseDateTime("2026-03-07 05:04:00");
};

TEST_F(LocalizeStringUtilTest, ExpandsTags)
{
    m_shelf.Load("English");
    const auto parse = [this](std::string_view text, int count) {
        return LocalizeStringUtil::ParseTags(text, {count, m_time});
    };
    const std::string_view plural = "{p:0|(sword|swords)}";
    EXPECT_EQ(parse(plural, 1), "sword");
    EXPECT_EQ(parse(plural, 0), "swords");
    // Counts of 0 and -1 both take the second form. Spaces around the index and a third form make
    // no difference.
    EXPECT_EQ(parse("a{p: 0 |sword|swords|many}b", -1), "aswordsb");
    EXPECT_EQ(parse("{f:1|(MMM d, h:mm tt)}", 1), "Mar 6, 8:04 PM)") << "only plural forms lose their brackets";
    EXPECT_EQ(parse("until {t:2026-03-07 05:04:00}", 1), "until 3/6/2026");
    // Noon on the server is 03:00 in London, still Saturday. The seconds may be left out.
    EXPECT_EQ(parse("{t: 2026-03-07 12:00 | dddd }.", 1), "Saturday.");
    // What cannot be expanded comes back unchanged. Among these, argument 2 does not exist,
    // argument 0 is no date and argument 1 no count, and a tag needs its lower-case letter and its
    // closing brace.
    for (const char* text : {"", "no tags", "{p:2|a|b}", "{p:0}", "{f:0|(M)}", "{p:1|a|b}", "{t:soon}", "{P:0|a|b}",
                             "{p:}", "{{p:0|a|b}", "{0}", "{p:0|a|b"})
        EXPECT_EQ(parse(text, 1), text);
    EXPECT_EQ(parse("{t:{p:0|a|b}", 1), "{t:{p:0|a|b}");

    m_shelf.stage.Await(Localization::ChangeLanguage("Japanese"));
    EXPECT_EQ(parse("{t:2026-03-07 05:04:00}", 1), "2026/03/07") << "Japanese players see the server's time";
}

TEST_F(LocalizeStringUtilTest, WritesNumbersAsTheLanguageDoes)
{
    std::vector<Term> words;
    const std::vector<std::string> digits {"0", "1", "2", "3", "4", "5", "6", "7", "8", "9", "10", "100"};
    const std::vector<std::string> kanji {"零", "一", "二", "三", "四", "五", "六", "七", "八", "九", "十", "百"};
    for (size_t i = 0; i < digits.size(); ++i)
        words.emplace_back("COMMON-TEXT-KANJI_NUM_DIGIT_" + digits[i], kanji[i]);

    m_shelf.Load("English", words);
    // 11, 12, 13 and 112 take "th" in spite of their last digit, while 21 and 101 follow it. Zero
    // and negative numbers get no ending.
    for (const auto& [number, text] : std::map<int, std::string> {{1, "1st"},
                                                                  {2, "2nd"},
                                                                  {3, "3rd"},
                                                                  {4, "4th"},
                                                                  {11, "11th"},
                                                                  {12, "12th"},
                                                                  {13, "13th"},
                                                                  {21, "21st"},
                                                                  {101, "101st"},
                                                                  {112, "112th"},
                                                                  {0, "0"},
                                                                  {-3, "-3"}})
        EXPECT_EQ(LocalizeStringUtil::GetOrdinalNumber(number), text);
    // The numerals are loaded for English too, yet it keeps its digits.
    EXPECT_EQ(LocalizeStringUtil::MakeNumeralText(12), "12");

    struct Case {
        int number;
        const char* japanese;
        const char* taiwanese;
    };
    // Numbers from 0 to 999 are written out, others stay in digits. For 305 Japanese joins 三百 and
    // 五, while Chinese puts 零 in place of the missing tens. Chinese also writes the 一 before 百,
    // and before 十 once there are hundreds: 110 is 一百一十, but 15 is 十五.
    const std::vector<Case> cases {{0, "零", "零"},
                                   {1, "一", "一"},
                                   {10, "十", "十"},
                                   {15, "十五", "十五"},
                                   {20, "二十", "二十"},
                                   {100, "百", "一百"},
                                   {101, "百一", "一百零一"},
                                   {110, "百十", "一百一十"},
                                   {305, "三百五", "三百零五"},
                                   {999, "九百九十九", "九百九十九"},
                                   {1000, "1000", "1000"},
                                   {-1, "-1", "-1"}};
    m_shelf.stage.Await(Localization::ChangeLanguage("Japanese"));
    for (const Case& one : cases)
        EXPECT_EQ(LocalizeStringUtil::MakeNumeralText(one.number), one.japanese);
    EXPECT_EQ(LocalizeStringUtil::GetOrdinalNumber(1), "1");
    m_shelf.stage.Await(Localization::ChangeLanguage("Taiwanese"));
    for (const Case& one : cases)
        EXPECT_EQ(LocalizeStringUtil::MakeNumeralText(one.number), one.taiwanese);
}

TEST_F(LocalizeStringUtilTest, WritesDatesInTheFormsOfTheTerms)
{
    m_shelf.Load("English",
                 {{"COMMON-TEXT-DATE_FORMAT_MMDD_DOW", "ddd, MMM d"},
                  {"COMMON-TEXT-DATE_UNTIL", "until {0}"},
                  {"COMMON-TEXT-DATE_FROM_UNTIL_MAINTENANCE", "{0} to {1} (maintenance)"},
                  {"SCENE-LINKAGE-PUBLISH_TAKEOVER_CODE_LIMIT_AT", "{0} at {1}"},
                  {"SCENE-LINKAGE-PUBLISH_TAKEOVER_CODE_LIMIT_AT_DATE", "yyyy/MM/dd"},
                  {"SCENE-LINKAGE-PUBLISH_TAKEOVER_CODE_LIMIT_AT_TIME", "HH:mm"}});
    const auto format = LocalizeStringUtil::DateFormat::MMDD_DOW;
    // The time is written as given. Moved to London it would read Fri, Mar 6, so a caller who
    // wants local time has to convert it first.
    EXPECT_EQ(LocalizeStringUtil::MakeExpirationString(m_time, format, false), "until Sat, Mar 7");
    EXPECT_EQ(LocalizeStringUtil::MakeExpirationString(m_time, m_time + std::chrono::days(2), format, true),
              "Sat, Mar 7 to Mon, Mar 9 (maintenance)");
    EXPECT_EQ(LocalizeCultureUtil::GetLimitTime("2026-03-07 05:04:00"), "2026/03/06 at 20:04");
    EXPECT_TRUE(LocalizeCultureUtil::Is12HourClock());
    // Here an unreadable date throws, whereas ParseTags leaves such a tag in the text.
    EXPECT_THROW(LocalizeCultureUtil::ParseAsLocalTime("soon"), std::invalid_argument);
}

}
}
