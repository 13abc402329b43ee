#pragma once

namespace Engine {

// Small values that outlive the program: numbers and texts under keys, in one file of the persistent folder.
// A value of another kind than asked for reads as the default.
namespace Preferences {
int GetInt(std::string_view inKey, int inDefault = 0);
float GetFloat(std::string_view inKey, float inDefault = 0);
std::string GetString(std::string_view inKey, std::string_view inDefault = {});
void SetInt(std::string_view inKey, int inValue);
void SetFloat(std::string_view inKey, float inValue);
void SetString(std::string_view inKey, std::string_view inValue);
bool Has(std::string_view inKey);
void Delete(std::string_view inKey);
void DeleteAll();
// Begins to write pending changes, beside the running frames. Otherwise that happens within a second, and when the game
// ends.
void Save();
// Comes back when all is written: for a next step that relies on it, whatever ends the program.
void SaveNow();
}

}
