/*
 * Hands reads and writes on to the engine's preferences and builds flags and sums on top of them.
 * A flag is stored either as a number or as text, and a key must be read by the counterpart of the
 * method that wrote it.
 */
#include "Scripts/Base/Preferences/SaveUtill.h"

#include "Engine/Storage/Preferences.h"

namespace Morvek {

namespace {

// Writing and reading both use this spelling; after a change, flags already stored as "True" would
// read as false.
constexpr std::string_view textOf(bool inFlag) { return inFlag ? "True" : "False"; }

}

void SaveUtill::SetInt(std::string_view inKey, int inValue) { Preferences::SetInt(inKey, inValue); }
void SaveUtill::SetFloat(std::string_view inKey, float inValue) { Preferences::SetFloat(inKey, inValue); }
void SaveUtill::SetString(std::string_view inKey, std::string_view inValue) { Preferences::SetString(inKey, inValue); }
void SaveUtill::SetBoolean(std::string_view inKey, bool inFlag) { SetInt(inKey, inFlag); }
void SaveUtill::SetBooleanWithString(std::string_view inKey, bool inFlag) { SetString(inKey, textOf(inFlag)); }

int SaveUtill::GetInt(std::string_view inKey, int inDefault) { return Preferences::GetInt(inKey, inDefault); }
float SaveUtill::GetFloat(std::string_view inKey, float inDefault) { return Preferences::GetFloat(inKey, inDefault); }
std::string SaveUtill::GetString(std::string_view inKey, std::string_view inDefault)
{
    return Preferences::GetString(inKey, inDefault);
}
// The default travels as 1 or 0. A stored 2 also reads as true, a stored -1 as false.
bool SaveUtill::GetBoolean(std::string_view inKey, bool inDefault) { return GetInt(inKey, inDefault) > 0; }
bool SaveUtill::GetBooleanWithString(std::string_view inKey, bool inDefault)
{
    // The comparison is exact, so a stored "true" or "1" reads as false.
    return GetString(inKey, textOf(inDefault)) == textOf(true);
}

void SaveUtill::AddInt(std::string_view inKey, int inValue, int inDefault)
{
    // With a default of 10, adding 5 stores 15 when the key is missing, but 8 when it holds 3.
    SetInt(inKey, GetInt(inKey, inDefault) + inValue);
}

bool SaveUtill::HasKey(std::string_view inKey) { return Preferences::Has(inKey); }
void SaveUtill::Delete(std::string_view inKey) { Preferences::Delete(inKey); }
void SaveUtill::Save() { Preferences::Save(); }
void SaveUtill::SaveNow() { Preferences::SaveNow(); }

}
