/*
 * Answers questions about the game's languages by comparing the code that Localization gives at
 * the moment of the call. The list of languages serves both for the number sent to servers and for
 * the codes to exclude, so a change to it reaches both.
 */
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"

#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"

namespace Morvek {

namespace {

// The order fixes the ids of GetLanguageId, place plus one. New languages belong at the end, or
// the existing ids shift.
constexpr std::array GAME_LANGUAGES {MorvekLocalizeUtils::LANG_CODE_JAPANESE, MorvekLocalizeUtils::LANG_CODE_ENGLISH,
                                     MorvekLocalizeUtils::LANG_CODE_TAIWANESE};

std::string_view orCurrent(std::string_view inLanguage)
{
    return inLanguage.empty() ? Localization::CurrentLanguageCode() : inLanguage;
}

}

bool MorvekLocalizeUtils::IsJapaneseLanguage() { return Localization::CurrentLanguageCode() == LANG_CODE_JAPANESE; }

bool MorvekLocalizeUtils::IsEnglishLanguage() { return Localization::CurrentLanguageCode() == LANG_CODE_ENGLISH; }

bool MorvekLocalizeUtils::IsTaiwaneseLanguage() { return Localization::CurrentLanguageCode() == LANG_CODE_TAIWANESE; }

int MorvekLocalizeUtils::GetLanguageId()
{
    const auto found = std::ranges::find(GAME_LANGUAGES, Localization::CurrentLanguageCode());
    return found == GAME_LANGUAGES.end() ? 0 : int(found - GAME_LANGUAGES.begin()) + 1;
}

std::vector<std::string> MorvekLocalizeUtils::GetExcludedLanguages(std::string_view inLanguage)
{
    std::vector<std::string> excluded(GAME_LANGUAGES.begin(), GAME_LANGUAGES.end());
    // A code that is not in the list removes nothing, and all three come back.
    std::erase(excluded, orCurrent(inLanguage));
    return excluded;
}

std::string MorvekLocalizeUtils::GetFontCode(std::string_view inLanguage)
{
    // English has no font code of its own and shares the Japanese one, as does an unknown code.
    return std::string(orCurrent(inLanguage) == LANG_CODE_TAIWANESE ? LANG_CODE_TAIWANESE : LANG_CODE_JAPANESE);
}

OrderedMap<std::string, std::string> MorvekLocalizeUtils::ConvertCodeAndWord()
{
    namespace Terms = LocalizationKeys::COMMON::CONVERT_WORD;
    // The values are plain strings, so a map that is kept does not follow a change of language.
    OrderedMap<std::string, std::string> words;
    words[ConvertCode::COMMA] = Terms::COMMA;
    words[ConvertCode::SEMICOLON] = Terms::SEMICOLON;
    words[ConvertCode::DOUBLE_QUOTATION] = Terms::DOUBLE_QUOTATION;
    words[ConvertCode::BRACKETS_START] = Terms::BRACKETS_START;
    words[ConvertCode::BRACKETS_END] = Terms::BRACKETS_END;
    return words;
}

}
