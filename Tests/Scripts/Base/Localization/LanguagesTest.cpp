/*
 * Checks the helpers that turn languages, term keys, enumeration names and asset paths into one
 * another, mostly by tables of input and expected output. Those that depend on the current
 * language use a TermShelf and load a language on it first; before that, none is set. The last two
 * tests go on to what is built upon paths: the database that adds a bundle's localized assets, and
 * the cache that keeps loaded ones.
 */
#include "Scripts/Base/Localization/Assets/LocalizedResourceCache.h"
#include "Scripts/Base/Localization/LanguageDefinitions.h"
#include "Scripts/Base/Localization/LocalizeCategoryUtil.h"
#include "Scripts/Base/Localization/LocalizeEnumUtil.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManifestInfo.h"
#include "Scripts/System/AssetBundleManager/LocalizedAssetDatabase.h"
#include "Scripts/System/AssetBundleManager/Storage/AssetBundleStorage.h"
#include "Tests/Scripts/Base/Localization/TermShelf.h"

namespace Morvek {
namespace {

using Texts = std::vector<std::string>;

TEST(Languages, NamesAndCodesAreConverted)
{
    using Languages = LanguageDefinitions;
    // The flag chooses between the game's short code, zhtw, and the form with a dash. Names must
    // match in case here, so japanese finds nothing.
    EXPECT_EQ(Languages::NameToCode("Taiwanese", true), "zhtw");
    EXPECT_EQ(Languages::NameToCode("Taiwanese", false), "zh-tw");
    EXPECT_EQ(Languages::NameToCode("japanese", false), "");
    // Both forms of the code lead back to the same name, but JA in capitals is not known.
    for (const auto& [code, name] : std::map<std::string, std::string> {
             {"zhtw", "Taiwanese"}, {"zh-tw", "Taiwanese"}, {"zhHant", "ChineseTraditional"}, {"JA", ""}})
        EXPECT_EQ(Languages::CodeToName(code), name);
    // The two directions are not each other's reverse: Taiwanese becomes zh-Hant for the device,
    // and zh-Hant becomes ChineseTraditional.
    EXPECT_EQ(Languages::DeviceLanguageToName("zh-Hant"), "ChineseTraditional");
    EXPECT_EQ(Languages::NameToDeviceLanguage("Taiwanese"), "zh-Hant");
    // Takes names and codes alike and ignores case, unlike the conversions above.
    EXPECT_EQ(Languages::UnknownToLanguageName("ZH-TW"), "Taiwanese");
    EXPECT_EQ(Languages::UnknownToLanguageName("japanese"), "Japanese");
    EXPECT_EQ(Languages::SearchLanguages("chinese"), (Texts {"Chinese", "ChineseSimplified", "ChineseTraditional"}));
    EXPECT_TRUE(Languages::AllowVerticalText("zhtw"));
    EXPECT_FALSE(Languages::AllowVerticalText("ChineseTraditional"));
}

TEST(Languages, TheGameKnowsItsThree)
{
    TermShelf shelf;
    // Nothing is loaded yet, and the id is then 0.
    EXPECT_EQ(MorvekLocalizeUtils::GetLanguageId(), 0);
    shelf.Load("Taiwanese");
    EXPECT_EQ(MorvekLocalizeUtils::GetLanguageId(), 3);
    EXPECT_EQ(MorvekLocalizeUtils::GetExcludedLanguages(), (Texts {"ja", "en"}));
    // With a code given, the others are counted from that one and not from the current language,
    // which is still Taiwanese.
    EXPECT_EQ(MorvekLocalizeUtils::GetExcludedLanguages("en"), (Texts {"ja", "zhtw"}));
    EXPECT_EQ(MorvekLocalizeUtils::GetFontCode("en"), "ja");
}

TEST(Languages, ScreensDifferInThem)
{
    TermShelf shelf;
    // These two are asked before any language is loaded.
    EXPECT_EQ(MorvekSpecifics::DutyFertilizeIconSpacing(), 15);
    EXPECT_TRUE(MorvekSpecifics::IsPortraitNameSettings());
    shelf.Load("English");
    // The English text loses its words before the name, while the Japanese one further down comes
    // back whole.
    EXPECT_EQ(MorvekSpecifics::TextCutOutMemoryOf("Memory of Spring"), "Spring");
    EXPECT_TRUE(MorvekSpecifics::IsQuestmapResourceIconJapaneseStyle());
    EXPECT_TRUE(MorvekSpecifics::IsFormationDetailsSpStyle());
    shelf.stage.Await(Localization::ChangeLanguage("Japanese"));
    EXPECT_EQ(MorvekSpecifics::TextCutOutMemoryOf("春 の 記憶"), "春 の 記憶");
    EXPECT_FALSE(MorvekSpecifics::IsLoadingOpSubtitleAvailable());
}

TEST(Languages, KeysAreSplitIntoCategories)
{
    const Engine::Stage stage;
    struct Case {
        const char* key;
        const char* main;
        const char* sub;
    };
    // The last part of a key is its own name and belongs to no category. So COMMON-TEXT has only a
    // main category, COMMON alone has none, and of A-B-C-D the parts C and D are left out. An
    // empty part in the middle gives an empty sub category.
    for (const Case& one :
         {Case {"COMMON-TEXT-COMMA", "COMMON", "TEXT"}, Case {"A-B-C-D", "A", "B"}, Case {"COMMON-TEXT", "COMMON", ""},
          Case {"COMMON--NAME", "COMMON", ""}, Case {"-X-Y", "", "X"}, Case {"COMMON", "", ""}, Case {"", "", ""}})
        EXPECT_EQ(LocalizeCategoryUtil::Parse(one.key), std::pair(std::string(one.main), std::string(one.sub)));
    EXPECT_EQ(LocalizeCategoryUtil::ParseMerged("COMMON-TEXT-COMMA"), "COMMON-TEXT");
    // Only the first dash becomes a slash, since the menu has two levels. A key with one part gets
    // <None> as its second level, and the way back removes it again.
    EXPECT_EQ(LocalizeCategoryUtil::ToDropDownName("A-B-C"), "A/B-C");
    EXPECT_EQ(LocalizeCategoryUtil::ToDropDownName("COMMON"), "COMMON/<None>");
    EXPECT_EQ(LocalizeCategoryUtil::FromDropDownName("COMMON/<None>"), "COMMON");
    EXPECT_EQ(LocalizeCategoryUtil::FromDropDownName("A/B/C"), "A-B-C");
}

TEST(Languages, EnumerationNamesBecomeReadable)
{
    // A space goes before a new capital and before a digit, but a run of capitals such as RGB
    // stays together up to the next word. Underscores become spaces, and those at the ends vanish.
    // A single letter isn't raised to a capital.
    for (const auto& [name, text] : std::map<std::string, std::string> {{"myValue2", "My Value 2"},
                                                                        {"RGBColor", "RGB Color"},
                                                                        {"MY_VALUE", "MY VALUE"},
                                                                        {"my_value", "My Value"},
                                                                        {"_Value_", "Value"},
                                                                        {"a", "a"},
                                                                        {"", ""}})
        EXPECT_EQ(LocalizeEnumUtil::FormatEnumString(name), text);
    // Case and spaces don't matter on the way back to the value.
    EXPECT_EQ(LocalizeEnumUtil::GetValeuFromNiceEnumName<AssetLoadType>("asset Bundle"), AssetLoadType::AssetBundle);
    EXPECT_EQ(LocalizeEnumUtil::GetNiceEnumNamesExcept({AssetLoadType::AssetBundle}), Texts {"Resource Folder"});
}

TEST(LocalizePathUtil, PathsFollowTheLanguage)
{
    TermShelf shelf;
    using Paths = LocalizePathUtil;
    // With no language loaded the placeholder becomes empty, and both slashes stay.
    EXPECT_EQ(Paths::ReplacePlaceholderWithCurrentLanguage("FontSprite/##/Title"), "FontSprite//Title");
    shelf.Load("Taiwanese");
    EXPECT_EQ(Paths::ReplacePlaceholderWithCurrentLanguage("##/##-atlas-Card"), "zhtw/zhtw-atlas-Card");
    // A code is replaced only where it fills a whole part of the path or stands before a dash, as
    // in ja-x. Before an underscore or a dot it belongs to a file's name and stays.
    for (const auto& [path, expected] : std::map<std::string, std::string> {{"Movies/en/Opening", "Movies/##/Opening"},
                                                                            {"en", "##"},
                                                                            {"ja-x/en", "##-x/##"},
                                                                            {"Textures/ja_title", "Textures/ja_title"},
                                                                            {"Data/en.png", "Data/en.png"},
                                                                            {"/menu/", "/menu/"}})
        EXPECT_EQ(Paths::ReplaceLanguageCodeWithPlaceholder(path), expected);
    // The dash after the code is needed; a name that merely begins with the same letters is not
    // localized.
    EXPECT_TRUE(Paths::IsLocalizedBundleName("zhtw-common"));
    EXPECT_FALSE(Paths::IsLocalizedBundleName("zhtwcommon"));
    // Counts from the last Resources folder and drops the extension, as loading from resources
    // wants it. A path with no such folder gives an empty text.
    EXPECT_EQ(Paths::ToResourceFolderPath("Assets/Resources/Localize/Resources/ja/Terms.asset"), "ja/Terms");
    EXPECT_EQ(Paths::ToResourceFolderPath("Assets/ja/Terms.asset"), "");
    EXPECT_EQ(Paths::ToProjectPath(Paths::ToFullPath("Movies/Opening.webm")), "Movies/Opening.webm");
    EXPECT_EQ(Paths::ToProjectPath("/elsewhere/Opening.webm"), "");

    const std::string base = Localization::Settings().asset_base_path;
    EXPECT_EQ(Paths::AddBasePathAndCurrentLanguage("/##/Title.png"), base + "zhtw/Title.png");
    // A path that has the base already doesn't get it twice.
    EXPECT_EQ(Paths::AddBasePathAndCurrentLanguage(base + "Title.png"), base + "Title.png");

    LocalizedAssetDatabase database;
    // Of the three ids, 7 has a path, 8 has no entry and 9 has an empty one. Only the first may
    // add an asset. The key is the path without its base, though the call below gives the full
    // one.
    database.Assets["Home.view"] = {7, 8, 9};
    database.Resources[7] = "##/Title.png";
    database.Resources[9] = "";
    std::vector<AssetEntry> entries;
    database.AddLocalizedAssetPaths(base + "Home.view", entries, *Make<AssetBundleManifestInfo>());
    ASSERT_EQ(entries.size(), 1u);
    EXPECT_EQ(entries[0].AssetFullPath, base + "zhtw/Title.png");
    EXPECT_TRUE(entries[0].IsLocalized);
    EXPECT_FALSE(database.HasLocalizedResources("Other.view"));
}

TEST(LocalizedResourceCache, KeepsWhatAScenesImagesNeed)
{
    const Engine::Stage stage;
    Ref<Object> first = new TermSourceAsset("first", "");
    Ref<Object> second = new TermSourceAsset("second", "");
    LocalizedResourceCache::Add("path", first.Get());
    // While the first object lives, a second one under the same path is ignored.
    LocalizedResourceCache::Add("path", second.Get());
    EXPECT_EQ(LocalizedResourceCache::Get<TermSourceAsset>("path"), first.Get());
    // An entry of another type is answered with null and not with a wrong cast.
    EXPECT_EQ(LocalizedResourceCache::Get<TermSourceMasterAsset>("path"), nullptr);
    DestroyNow(first);
    // The entry's object is destroyed by now, so the path is free and the second object takes it.
    LocalizedResourceCache::Add("path", second.Get());
    EXPECT_EQ(LocalizedResourceCache::Get<TermSourceAsset>("path"), second.Get());
    LocalizedResourceCache::UnloadSceneResources();
    EXPECT_FALSE(LocalizedResourceCache::IsCached("path"));
    EXPECT_TRUE(second) << "only sprites are destroyed with their entry";
    // The cache has only forgotten the object, so the test must destroy it itself.
    DestroyNow(second);
}

}
}
