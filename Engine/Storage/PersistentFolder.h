#pragma once

namespace Engine {

// The one folder in which the program keeps everything that outlives it: $ENGINE_DATA when set, else a folder of the
// program's name among the user's data.
namespace PersistentFolder {
const std::filesystem::path& Path();
void Set(std::filesystem::path inPath);
// Where the device kept a program's files before; the same folder unless it is set.
const std::filesystem::path& EarlierPath();
void SetEarlier(std::filesystem::path inPath);
// Makes a new folder when it is first asked for, and deletes it with the game. Each Stage does this.
void UseTemporary();
}

}
