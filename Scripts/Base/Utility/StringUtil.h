#pragma once

#include "Scripts/Base/Engine.h"

namespace Engine {
class JsonValue;
}

namespace Morvek {

// Texts of the master data and of players, as the screens show them.
class StringUtil {
public:
    // Master texts write a line break as "\n" in two characters.
    static std::string ConvertNewlineFromMaster(std::string_view inString);
    static std::string ConvertNewlineFromMasterToSameLine(std::string_view inString);
    // English and Traditional Chinese texts write punctuation as codes: "@c" for a comma.
    static std::string ConvertSpecialCode(std::string_view inString);
    // Two bars side by side become the long dash of the game's Japanese font.
    static std::string ConvertLongHyphen(std::string_view inString);

    // Removes opening and closing tags whose name begins with one of these.
    static std::string StripTags(std::string_view inString, std::span<const std::string_view> inTags);
    static std::string StripRuby(std::string_view inString);

    // Full-width digits; anything else becomes a full-width question mark.
    static std::string GetZenKakuNumber(int inIntValue);
    static std::string ConvertToZenKakuNumber(std::string_view inString); // only the digits in it
    static std::string ToClampedString(int inValue, int inMax, bool inAddPlusIfMaxOver);

    // Characters as a reader counts them.
    static int Length(std::string_view inString);
    static std::string GetByteCodeAt(std::string_view inString, int inAt); // one of them, in UTF-8
    // Which characters players may use: those of Japanese and Chinese, printable ASCII but "~", and a few signs.
    static bool IsValid(std::string_view inCharacter);
    static bool IsValidString(std::string_view inString);
    static std::string StripUnknownChars(std::string_view inString);

    static std::string Byte2String(std::span<const uint8_t> inBytes); // "0F-A0"

    // The JSON objects of a master field, at most five; ";" stands for ",", within them and between them.
    static std::vector<JsonValue> GetJsonTextList(std::string_view inJsonText);
};

}
