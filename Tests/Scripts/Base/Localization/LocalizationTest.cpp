/*
 * Drives the static Localization state through start-up, changes of language and lookups, with a
 * TermShelf supplying the catalogues and their sources. The shelf has to be filled before
 * Initialize or ChangeLanguage runs, as these load what it holds. A change is a task whose result
 * tells whether the language was taken; a refused or failed one leaves a report. An entry in the
 * shelf's delays holds a source back, which lets a test look at a change half way.
 */
#include "Engine/Data/Culture.h"
#include "Engine/Storage/Preferences.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Tests/Scripts/Base/Localization/TermShelf.h"

namespace Morvek {
namespace {

TEST(Localization, ChoosesTheLanguageAtStartUp)
{
    struct Case {
        const char* forced;
        const char* stored;
        const char* device;
        const char* expected;
    };
    // The first language that the catalogue has wins: the forced one, then the stored one, then
    // that of the device, and at last Japanese. Klingon gives way to the stored Taiwanese, German
    // to the device's en_US, and de_DE ends at Japanese.
    for (const Case& one :
         {Case {"English", "Taiwanese", "ja_JP", "English"},                                            //
          Case {"Klingon", "Taiwanese", "ja_JP", "Taiwanese"}, Case {"", "German", "en_US", "English"}, //
          Case {"", "", "zh_TW", "Taiwanese"}, Case {"", "", "zh_CN", "Taiwanese"},
          Case {"", "", "de_DE", "Japanese"}}) {
        TermShelf shelf;
        // Load runs Initialize, which makes the choice, so the stored language and the locale must
        // be set before it.
        Preferences::SetString("UserLanguage", one.stored);
        SetDeviceLocale(one.device);
        shelf.Load(one.forced);
        EXPECT_EQ(Localization::CurrentLanguageName(), one.expected);
        EXPECT_EQ(Preferences::GetString("UserLanguage"), one.expected);
    }
}

TEST(Localization, WithoutAnyLanguageItStaysEmpty)
{
    TermShelf shelf;
    EXPECT_FALSE(shelf.stage.Await(Localization::Initialize("Japanese")));
    EXPECT_FALSE(Localization::IsInitialized());
    EXPECT_EQ(LocalizationKeys::COMMON::TEXT::COMMA.Text(), "");
}

TEST(Localization, KeysReadTheCurrentLanguage)
{
    TermShelf shelf;
    const std::string key = "COMMON-TEXT-COMMON_OK";
    shelf.Add("Terms", {{"Japanese", {{key, "はい"}}}, {"Taiwanese", {{key, "好"}}}});
    EXPECT_TRUE(shelf.stage.Await(Localization::Initialize("Japanese")));
    EXPECT_EQ(LocalizationKeys::COMMON::TEXT::COMMON_OK.Text(), "はい");

    std::string heard;
    const auto subscription = Localization::OnLanguageChanged().SubscribeUnowned(
        [&heard](const auto& change) { heard = change.oldLanguageName + " " + change.newLanguageName; });
    EXPECT_TRUE(shelf.stage.Await(Localization::ChangeLanguage("Taiwanese")));
    EXPECT_EQ(heard, "Japanese Taiwanese");
    EXPECT_EQ(Localization::CurrentLanguageCode(), "zhtw");
    EXPECT_EQ(LocalLocalizationKeys::COMMON::TEXT::COMMON_OK.Text(), "好");

    EXPECT_FALSE(shelf.stage.Await(Localization::ChangeLanguage("German")));
    EXPECT_EQ(shelf.TakeReports().size(), 1u);
    EXPECT_EQ(LocalizationKeys::COMMON::TEXT::COMMON_OK.Text(), "好");
    // Terms are looked up by this key, which need not match the name of the constant: here it has
    // ARTIFACT_ in addition.
    EXPECT_STREQ(LocalizationKeys::BATTLE::RESULT::CURRENT_USAGE_SCORE_FORMAT.Key(),
                 "BATTLE-RESULT-ARTIFACT_CURRENT_USAGE_SCORE_FORMAT");
}

TEST(Localization, AChangeWaitsForEverySourceAndRunsAlone)
{
    TermShelf shelf;
    shelf.Add("Slow", {{"Japanese", {{"A", "slow"}}}});
    shelf.Add("Quick", {{"Japanese", {{"A", "quick"}}}, {"English", {}}});
    // Naming the path in the map is enough to create an unset delay, on which the loader then
    // waits.
    shelf.delays["Slow/Japanese"];
    const Task<bool> first = Localization::ChangeLanguage("Japanese");
    EXPECT_TRUE(Localization::IsChangingLanguage());
    EXPECT_TRUE(Localization::ResourceManager().IsLoadingAsset("Slow/Japanese"));
    // Quick offers English, so it is the running change that makes this one fail, not a missing
    // language.
    EXPECT_FALSE(shelf.stage.Await(Localization::ChangeLanguage("English")));
    EXPECT_EQ(shelf.TakeReports().size(), 1u);

    shelf.delays["Slow/Japanese"].Set();
    EXPECT_TRUE(shelf.stage.Await(first));
    EXPECT_FALSE(Localization::ResourceManager().IsLoadingAsset("Slow/Japanese"));
    EXPECT_EQ(Localization::GetTerm("A"), "quick") << "sources are asked in the order in which they came";
}

TEST(Localization, AFailedLoadFailsTheChangeAndLeavesNothingBehind)
{
    TermShelf shelf;
    shelf.Add("Terms", {{"Japanese", {{"A", "a"}}}});
    shelf.Add("Slow", {{"Japanese", {{"B", "b"}}}});
    shelf.delays["Terms/Japanese"].Fail(std::make_exception_ptr(std::runtime_error("no network")));
    shelf.delays["Slow/Japanese"];
    const Task<bool> change = Localization::ChangeLanguage("Japanese");
    EXPECT_TRUE(Localization::IsChangingLanguage()) << "what comes late would be missing in the next change";
    shelf.delays["Slow/Japanese"].Set();
    EXPECT_FALSE(shelf.stage.Await(change));
    EXPECT_EQ(shelf.TakeReports().size(), 1u);
    // The failed delay would fail the next load of Terms as well, since the loader looks it up
    // again by path.
    shelf.delays.clear();
    EXPECT_TRUE(shelf.stage.Await(Localization::ChangeLanguage("Japanese")));
    EXPECT_EQ(Localization::GetTerm("A"), "a");
    EXPECT_EQ(Localization::GetTerm("B"), "b");
}

TEST(Localization, TheFirstSourceThatKnowsAKeyAnswers)
{
    TermShelf shelf;
    shelf.Load("Japanese", {{"A-X-1", "first"}});
    Localization::AddTermSource(
        LoadedTermSource::FromCsv("Master", "A-X-1,second\nA-X-2,more", "Japanese", CsvHeaderMode::NoHeader));
    const std::vector<std::string> keys {"A-X-2", "A-X-1", "A-X-3"};
    EXPECT_EQ(Localization::GetTerm("A-X-1"), "first");
    // A single lookup gives "first" at this moment, but the list gets "second" from Master, so the
    // two calls are not interchangeable. A-X-3 is in neither source and yields an empty string.
    EXPECT_EQ(Localization::GetTerms(keys), (std::vector<std::string> {"more", "second", ""}));
    EXPECT_EQ(Localization::GetCategoryTerms("A-X"), (std::vector<std::string> {"first", "second", "more"}));

    EXPECT_TRUE(Localization::SetTermSourceFirst("Master_ja"));
    EXPECT_EQ(Localization::GetTerm("A-X-1"), "second");
    EXPECT_TRUE(Localization::RemoveTermSource("Master_ja"));
    EXPECT_FALSE(Localization::RemoveTermSource("Master_ja"));
    EXPECT_EQ(Localization::GetTerm("A-X-1"), "first");
    // No catalogue lists Master, so loading the language again does not bring it back.
    EXPECT_TRUE(shelf.stage.Await(Localization::ChangeLanguage("Japanese", true)));
    EXPECT_FALSE(Localization::HasTerm("A-X-2"));
}

}
}
