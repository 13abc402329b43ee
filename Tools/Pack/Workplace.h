#pragma once

#include "Tools/Pack/Cache.h"

namespace Pack {

inline constexpr std::string_view LANGUAGES[] = {"ja", "en", "zhtw"};

// Where one packing takes place.
struct Workplace {
    std::filesystem::path content; // Content/
    std::filesystem::path output;  // build/content/

    // What the static server hands out: its root.
    std::filesystem::path Static() const { return output / "static"; }
    // Of these, the bundles: the game asks for "/sp/LANGUAGE/VERSION/asset/android/NAME", and means this folder.
    std::filesystem::path Bundles() const { return Static() / "android"; }
    // A file of Content/ by its path below it.
    std::filesystem::path At(std::string_view inPath) const { return content / inPath; }
};

// Replaces the file in one step. It can be packed again, so nobody waits for the disk.
void WriteFile(const std::filesystem::path& inFile, Engine::BytesView inBytes);
inline void WriteFile(const std::filesystem::path& inFile, std::string_view inText)
{
    WriteFile(inFile, Engine::AsBytes(inText));
}

// Writes the file unless it holds just that already, so that what depends on it stays as it is.
void WriteIfChanged(const std::filesystem::path& inFile, Engine::BytesView inBytes);

// Files that follow from others, by their paths in the folder. What an earlier packing left there besides goes.
void WriteDrafts(const std::map<std::string, std::string>& inDrafts, const std::filesystem::path& inFolder);

}
