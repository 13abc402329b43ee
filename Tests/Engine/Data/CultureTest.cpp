/*
 * Checks how dates are written for a language, how date text is read back, and how a device's
 * locale becomes a language code. The first two tests dereference the optional result of
 * ParseDateTime at once, so they stand on that function reading their fixed sample. The locale
 * test sets one global value again and again while a Stage is alive.
 */
#include "Engine/Data/Culture.h"
#include "Engine/Stage.h"

namespace Engine {
namespace {

TEST(Culture, WritesDatesInEachLanguage)
{
    const DateTime time = *ParseDateTime("2026-03-07 15:04:05.678");
    EXPECT_EQ(Culture::Invariant().Write(time, ""), "03/07/2026 15:04:05");
    // Text in quotes is copied without them, so the letters of 'at' aren't taken for parts of the
    // pattern. The h turns hour 15 into 3.
    EXPECT_EQ(Culture::Invariant().Write(time, "yyyy-M-d 'at' h:mm tt"), "2026-3-7 at 3:04 PM");
    EXPECT_EQ(Culture::Of("ja").Write(time, "M月d日(ddd) tth時"), "3月7日(土) 午後3時");
    EXPECT_EQ(Culture::Of("en").Write(time, "dddd, MMM d yyyy"), "Saturday, Mar 7 2026");
    EXPECT_EQ(Culture::Of("zh-tw").Write(time, "M月d日 dddd tt"), "3月7日 星期六 下午");

    EXPECT_EQ(Culture::Of("ja").Write(time, Culture::Of("ja").ShortDatePattern()), "2026/03/07");
    EXPECT_EQ(Culture::Of("en").Write(time, Culture::Of("en").ShortDatePattern()), "3/7/2026");
    EXPECT_EQ(Culture::Of("en").ShortTimePattern(), "h:mm tt");
    EXPECT_EQ(Culture::Of("ja").ShortTimePattern(), "H:mm");
    EXPECT_EQ(Culture::Of("zh-tw").Write(time, ""), "2026/3/7 下午3:04:05");
}

TEST(DateTime, IsReadInTheFormsThatServersWrite)
{
    const DateTime time = *ParseDateTime("2026-03-07 15:04:05");
    for (const char* text : {"2026/3/7 15:04:05", " 2026-03-07T15:04:05.000 ", "03/07/2026 15:04:05"})
        EXPECT_EQ(ParseDateTime(text), time) << text;
    // The 245 seconds are the 4 minutes and 5 seconds of 15:04:05, so a date alone means midnight.
    EXPECT_EQ(ParseDateTime("2026-03-07"), time - std::chrono::hours(15) - std::chrono::seconds(245));
    // Some of these are near misses: 2026-02-30 has the right shape but names no day, 2026-02-260
    // has a digit too many, and 24:00 lies past the last hour.
    for (const char* text :
         {"", "soon", "2026-02-30", "2026-02-260", "2026-03-07 24:00", "2026-03-07 12:00 or so", "2026-03"})
        EXPECT_FALSE(ParseDateTime(text)) << text;
    EXPECT_THROW(ReadDateTime("soon"), std::invalid_argument);
}

TEST(Culture, KnowsTheDevicesLanguage)
{
    const Stage stage;
    // A script outweighs the region: zh_Hant_CN gives zh-Hant in spite of CN. Plain zh gives
    // zh-Hans.
    for (const auto& [locale, language] : std::map<std::string, std::string> {{"ja_JP", "ja"},
                                                                              {"en_GB", "en"},
                                                                              {"zh_TW.UTF-8", "zh-Hant"},
                                                                              {"zh_HK", "zh-Hant"},
                                                                              {"zh-Hant", "zh-Hant"},
                                                                              {"zh_Hant_CN", "zh-Hant"},
                                                                              {"yue_HK", "zh-Hant"},
                                                                              {"zh", "zh-Hans"},
                                                                              {"zh-CN", "zh-Hans"},
                                                                              {"nb_NO", "no"}}) {
        SetDeviceLocale(locale);
        EXPECT_EQ(DeviceLanguage(), language) << locale;
    }
}

}
}
