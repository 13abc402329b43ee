/*
 * Translates between a language's name, its code and the device's name for it, all by searching
 * one fixed table. The plain conversions go through find, which is told the column to search, and
 * give an empty string for what is not in the table. The functions that take a name or a code
 * without knowing which go through UnknownToNameAndCode, which ignores case.
 */
#include "Scripts/Base/Localization/LanguageDefinitions.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Utility/StringExtensions.h"

namespace Morvek {

namespace {

// The last two values of a row differ only for Taiwanese, zh-tw and zh-Hant. The latter belongs to
// ChineseTraditional as well, so it does not tell the two apart.
constexpr std::array LANGUAGES = std::to_array<LanguageDef>({
    {"Afrikaans", "af", "af"},
    {"Arabic", "ar", "ar"},
    {"Basque", "eu", "eu"},
    {"Belarusian", "be", "be"},
    {"Bulgarian", "bg", "bg"},
    {"Catalan", "ca", "ca"},
    {"Chinese", "zh", "zh"},
    {"Czech", "cs", "cs"},
    {"Danish", "da", "da"},
    {"Dutch", "nl", "nl"},
    {"English", "en", "en"},
    {"Estonian", "et", "et"},
    {"Faroese", "fo", "fo"},
    {"Finnish", "fi", "fi"},
    {"French", "fr", "fr"},
    {"German", "de", "de"},
    {"Greek", "el", "el"},
    {"Hebrew", "he", "he"},
    {"Hungarian", "hu", "hu"},
    {"Icelandic", "is", "is"},
    {"Indonesian", "id", "id"},
    {"Italian", "it", "it"},
    {"Japanese", "ja", "ja"},
    {"Korean", "ko", "ko"},
    {"Latvian", "lv", "lv"},
    {"Lithuanian", "lt", "lt"},
    {"Norwegian", "no", "no"},
    {"Polish", "pl", "pl"},
    {"Portuguese", "pt", "pt"},
    {"Romanian", "ro", "ro"},
    {"Russian", "ru", "ru"},
    {"SerboCroatian", "sr", "sr"},
    {"Slovak", "sk", "sk"},
    {"Slovenian", "sl", "sl"},
    {"Spanish", "es", "es"},
    {"Swedish", "sv", "sv"},
    {"Thai", "th", "th"},
    {"Turkish", "tr", "tr"},
    {"Ukrainian", "uk", "uk"},
    {"Vietnamese", "vi", "vi"},
    {"ChineseSimplified", "zh-Hans", "zh-Hans"},
    {"ChineseTraditional", "zh-Hant", "zh-Hant"},
    {"Taiwanese", "zh-tw", "zh-Hant"},
});

constexpr std::array VERTICAL_READING_LANGUAGES {std::string_view("Japanese"), std::string_view("Taiwanese")};

// The row for whatever is not found. All its fields are empty, so callers need no check of their
// own.
constexpr LanguageDef NOBODY;

// The member pointer chooses the column to compare. The reference stays valid, since both the
// table and the empty row live as long as the program.
const LanguageDef& find(std::string_view LanguageDef::* inField, std::string_view inValue)
{
    const auto found = Find(LANGUAGES, inValue, inField);
    return found ? *found : NOBODY;
}

// Puts back the hyphen that NameToCode can leave out: "zhHans" becomes "zh-Hans". Codes that have
// a hyphen, and those of other languages, stay as they are.
std::string convertChineseHyphenLangCode(std::string_view inLanguageCode)
{
    std::string code(inLanguageCode);
    if (code.starts_with("zh") && !code.contains('-'))
        code.insert(2, "-");
    return code;
}

}

std::string LanguageDefinitions::NameToCode(std::string_view inLanguageName, bool inRemoveLine)
{
    // A copy, so that the hyphen can be taken out without touching the table: ChineseSimplified
    // gives "zh-Hans", or "zhHans" with inRemoveLine.
    std::string code(find(&LanguageDef::Name, inLanguageName).Code);
    if (inRemoveLine)
        std::erase(code, '-');
    return code;
}

std::string LanguageDefinitions::CodeToName(std::string_view inLanguageCode)
{
    // The converted code lives only until the end of this statement. That is enough, because the
    // name is copied from the table's row and not from it.
    return std::string(find(&LanguageDef::Code, convertChineseHyphenLangCode(inLanguageCode)).Name);
}

std::string LanguageDefinitions::DeviceLanguageToName(std::string_view inDeviceLanguage)
{
    // The whole value has to match: "de-DE" finds nothing and gives an empty name.
    return std::string(find(&LanguageDef::DeviceLanguage, inDeviceLanguage).Name);
}

std::string LanguageDefinitions::DeviceLanguageToCode(std::string_view inDeviceLanguage)
{
    return std::string(find(&LanguageDef::DeviceLanguage, inDeviceLanguage).Code);
}

std::string LanguageDefinitions::NameToDeviceLanguage(std::string_view inLanguageName)
{
    return std::string(find(&LanguageDef::Name, inLanguageName).DeviceLanguage);
}

std::string LanguageDefinitions::CodeToDeviceLanguage(std::string_view inLanguageCode)
{
    return std::string(find(&LanguageDef::Code, convertChineseHyphenLangCode(inLanguageCode)).DeviceLanguage);
}

std::vector<std::string> LanguageDefinitions::SearchLanguages(std::string_view inSearchTerm)
{
    std::vector<std::string> names;
    for (const LanguageDef& language : LANGUAGES) {
        // A part of the name is enough, but the code has to match as a whole: "is" finds Icelandic
        // by its code, and Danish and English by their names. The hyphen is not added here, so a
        // Chinese code must be typed with it.
        if (StringExtensions::OrdinalIgnoreCaseContains(language.Name, inSearchTerm)
            || StringExtensions::OrdinalIgnoreCaseEquals(language.Code, inSearchTerm))
            names.emplace_back(language.Name);
    }
    return names;
}

bool LanguageDefinitions::UnknownToNameAndCode(std::string_view inLanguageNameOrCode, std::string& outLanguageName,
                                               std::string& outLanguageCode)
{
    const std::string code = convertChineseHyphenLangCode(inLanguageNameOrCode);
    const auto found = FindIf(LANGUAGES, [&](const LanguageDef& language) {
        // The name is compared with the input as it came, the code with the hyphenated form.
        return StringExtensions::OrdinalIgnoreCaseEquals(language.Name, inLanguageNameOrCode)
            || StringExtensions::OrdinalIgnoreCaseEquals(language.Code, code);
    });
    const LanguageDef& language = found ? *found : NOBODY;
    // Both results are overwritten in any case, with empty strings when nothing was found.
    outLanguageName = language.Name;
    outLanguageCode = language.Code;
    return found;
}

std::string LanguageDefinitions::UnknownToLanguageName(std::string_view inLanguageNameOrCode)
{
    std::string name, code;
    UnknownToNameAndCode(inLanguageNameOrCode, name, code);
    return name;
}

bool LanguageDefinitions::AllowVerticalText(std::string_view inLanguageNameOrCode)
{
    // Brings names and codes to the one form the list holds: "ja" becomes "Japanese" and is
    // allowed. Unknown input becomes an empty name, which is not in the list.
    const std::string name = UnknownToLanguageName(inLanguageNameOrCode);
    return Contains(VERTICAL_READING_LANGUAGES, name);
}

}
