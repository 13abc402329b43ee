#pragma once

#include "Engine/Core/Bytes.h"

namespace Pack {

// Keeps what was made from texts under a digest of all that went into it, so that nothing is made twice. Several
// packers may use one folder at once: of two that want the same file, one makes it and the other waits.
class Cache {
public:
    explicit Cache(std::filesystem::path inFolder) : m_folder(std::move(inFolder)) { }

    // The cache of pictures, sounds and movies, which all working copies share: morvek-pack in the user's cache folder
    // ($XDG_CACHE_HOME, or ~/.cache). It may be deleted whenever nothing is being packed.
    static Cache Shared();

    // `inMake` writes the file that it is given, when there is none for this recipe yet. It must not leave it empty.
    // Whoever changes what is made raises the number in the recipe's name ("music 5"): else the old one stays.
    std::filesystem::path Get(std::string_view inRecipe, Engine::BytesView inSource,
                              const std::function<void(const std::filesystem::path& inFile)>& inMake) const;

    bool Holds(const std::filesystem::path& inFile) const { return inFile.native().starts_with(m_folder.native()); }

private:
    std::filesystem::path m_folder;
};

// After a power cut a file may have its name already and none of its bytes.
bool IsWhole(const std::filesystem::path& inFile);

// Shuts out every other thread and program that asks for the same file, until it ends. Who has to wait can say so.
class FileLock {
public:
    explicit FileLock(const std::filesystem::path& inFile, const char* inWordsWhileWaiting = nullptr);
    FileLock(const FileLock&) = delete;
    FileLock& operator=(const FileLock&) = delete;
    ~FileLock();

private:
    int m_file;
};

}
