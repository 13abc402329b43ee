#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The three languages of the game, and which of them is the present one. Each call asks anew.
class MorvekLocalizeUtils {
public:
    static constexpr std::string_view LANG_CODE_JAPANESE = "ja";
    static constexpr std::string_view LANG_CODE_ENGLISH = "en";
    static constexpr std::string_view LANG_CODE_TAIWANESE = "zhtw";
    static constexpr const char* LANG_ID_PARAM = "lang_id"; // the field that tells servers GetLanguageId

    static bool IsJapaneseLanguage();
    static bool IsEnglishLanguage();
    static bool IsTaiwaneseLanguage();
    // 1 Japanese, 2 English, 3 Traditional Chinese, 0 before a language is loaded.
    static int GetLanguageId();
    // The codes of the other languages. An empty code means the present language, here and below.
    static std::vector<std::string> GetExcludedLanguages(std::string_view inLanguage = {});
    static std::string GetFontCode(std::string_view inLanguage = {});

    // Codes that stand for punctuation in English and Traditional Chinese texts of the master data, and their words.
    struct ConvertCode {
        static constexpr const char* COMMA = "@c";
        static constexpr const char* SEMICOLON = "@s";
        static constexpr const char* DOUBLE_QUOTATION = "@d";
        static constexpr const char* BRACKETS_START = "@bs";
        static constexpr const char* BRACKETS_END = "@be";
    };
    static OrderedMap<std::string, std::string> ConvertCodeAndWord();
};

}
