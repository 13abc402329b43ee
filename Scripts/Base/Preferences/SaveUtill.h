#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// The game's gate to the stored preferences, whose keys stand in PlayerPrefsKeyData.
class SaveUtill {
public:
    static void SetInt(std::string_view inKey, int inValue);
    static void SetFloat(std::string_view inKey, float inValue);
    static void SetString(std::string_view inKey, std::string_view inValue);
    static void SetBoolean(std::string_view inKey, bool inFlag);
    static void SetBooleanWithString(std::string_view inKey, bool inFlag); // as "True" or "False"

    static int GetInt(std::string_view inKey, int inDefault);
    static float GetFloat(std::string_view inKey, float inDefault);
    static std::string GetString(std::string_view inKey, std::string_view inDefault);
    static bool GetBoolean(std::string_view inKey, bool inDefault);
    static bool GetBooleanWithString(std::string_view inKey, bool inDefault);

    // Adds to the stored number, or to the default when there is none.
    static void AddInt(std::string_view inKey, int inValue, int inDefault);

    static bool HasKey(std::string_view inKey);
    static void Delete(std::string_view inKey);
    // Begins to write at once what would be written soon: after values that must not be lost.
    static void Save();
    static void SaveNow(); // comes back when all is written: before a step that relies on it
};

}
