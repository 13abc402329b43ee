#pragma once

#include "Engine/Core/Bytes.h"

namespace Pack {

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

// Keeps what was made from texts under a digest of all that went into it, so that nothing is made twice.
class Cache {
public:
    explicit Cache(std::filesystem::path inFolder) : m_folder(std::move(inFolder)) { }

    // `inMake` writes the file that it is given, when there is none for this recipe yet.
    std::filesystem::path Get(std::string_view inRecipe, Engine::BytesView inSource,
                              const std::function<void(const std::filesystem::path& inFile)>& inMake) const;

    bool Holds(const std::filesystem::path& inFile) const { return inFile.native().starts_with(m_folder.native()); }

private:
    std::filesystem::path m_folder;
};

// Whether the list holds this element.
bool IsAmong(const auto& inElement, const auto& inList)
{
    return std::ranges::find(inList, inElement) != std::end(inList);
}

// Replaces the file in one step. It can be packed again, so nobody waits for the disk.
void WriteFile(const std::filesystem::path& inFile, Engine::BytesView inBytes);
inline void WriteFile(const std::filesystem::path& inFile, std::string_view inText)
{
    WriteFile(inFile, Engine::AsBytes(inText));
}

// Writes the file unless it holds just that already, so that what depends on it stays as it is.
void WriteIfChanged(const std::filesystem::path& inFile, Engine::BytesView inBytes);

}
