#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// One language: the name that term sources use, its code, and what the device calls it.
struct LanguageDef {
    std::string_view Name;
    std::string_view Code;
    std::string_view DeviceLanguage;
};

// The languages that the localisation can name. What a table row does not answer is the empty text.
// Codes may come without their hyphen: "zhtw" is "zh-tw".
class LanguageDefinitions {
public:
    static std::string NameToCode(std::string_view inLanguageName, bool inRemoveLine);
    static std::string CodeToName(std::string_view inLanguageCode);
    static std::string DeviceLanguageToName(std::string_view inDeviceLanguage);
    static std::string DeviceLanguageToCode(std::string_view inDeviceLanguage);
    static std::string NameToDeviceLanguage(std::string_view inLanguageName);
    static std::string CodeToDeviceLanguage(std::string_view inLanguageCode);

    // Names that contain the term, and that of the code that equals it, whatever their case.
    static std::vector<std::string> SearchLanguages(std::string_view inSearchTerm);
    // From a name or a code of any case. False when it is neither.
    static bool UnknownToNameAndCode(std::string_view inLanguageNameOrCode, std::string& outLanguageName,
                                     std::string& outLanguageCode);
    static std::string UnknownToLanguageName(std::string_view inLanguageNameOrCode);

    static bool AllowVerticalText(std::string_view inLanguageNameOrCode);
};

}
