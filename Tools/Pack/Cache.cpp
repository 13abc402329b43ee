/*
 * Finds or makes files by the digest of their recipe and source, and guards the making with a lock
 * file beside each. Get looks first without the lock and once more when it holds it. What is made
 * gets its final name only when finished, so a failed attempt leaves nothing that later calls
 * would take for whole.
 */
#include "Tools/Pack/Cache.h"

#include "Engine/Crypto/Digest.h"
#include "Engine/Storage/Files.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

namespace Pack {

Cache Cache::Shared()
{
    constexpr std::string_view NAME = "morvek-pack";
    // An empty variable counts as none.
    if (const char* const folder = std::getenv("XDG_CACHE_HOME"); folder && *folder)
        return Cache(std::filesystem::path(folder) / NAME);
    const char* const home = std::getenv("HOME");
    if (!home)
        throw std::runtime_error("Neither XDG_CACHE_HOME nor HOME tells where the cache may lie");
    return Cache(std::filesystem::path(home) / ".cache" / NAME);
}

std::filesystem::path Cache::Get(std::string_view inRecipe, Engine::BytesView inSource,
                                 const std::function<void(const std::filesystem::path& inFile)>& inMake) const
{
    Engine::Bytes whole(inRecipe.begin(), inRecipe.end());
    whole.insert(whole.end(), inSource.begin(), inSource.end());
    const std::string digest = Engine::Sha256::HexOf(whole);
    // The first two digits name a folder: "ab12..." lies in "ab" as "12...".
    const std::filesystem::path file = m_folder / digest.substr(0, 2) / digest.substr(2);
    if (IsWhole(file))
        return file;

    const std::filesystem::path lockFile = file.native() + ".lock";
    // This also creates the folder that inMake then writes into.
    const FileLock lock(lockFile);
    // Another packer may have made it while this one waited.
    if (!IsWhole(file)) {
        const std::filesystem::path unfinished = file.native() + ".new";
        std::filesystem::remove(unfinished); // a program that outlived its packer may still write to that one
        inMake(unfinished);
        Engine::Files::Replace(unfinished, file);
    }
    // Only once the file is there: before that, a latecomer would take a new lock and make it too.
    std::filesystem::remove(lockFile);
    return file;
}

bool IsWhole(const std::filesystem::path& inFile)
{
    return Engine::Files::Exists(inFile) && !std::filesystem::is_empty(inFile);
}

FileLock::FileLock(const std::filesystem::path& inFile, const char* inWordsWhileWaiting)
{
    std::filesystem::create_directories(inFile.parent_path());
    // Each lock opens the file anew, and flock goes by the opening, so threads of one program shut
    // each other out too. Without O_CLOEXEC a started program would inherit the descriptor and
    // could hold the lock beyond this one's end.
    m_file = open(inFile.c_str(), O_WRONLY | O_CREAT | O_CLOEXEC, 0644);
    if (m_file < 0)
        throw std::runtime_error(inFile.native() + " can't be written");
    // Tried without waiting first, so that the words appear only when somebody else holds the
    // lock.
    if (flock(m_file, LOCK_EX | LOCK_NB) == 0)
        return;
    if (inWordsWhileWaiting)
        std::fprintf(stderr, "%s\n", inWordsWhileWaiting);
    flock(m_file, LOCK_EX);
}

// Closing the descriptor gives up the lock.
FileLock::~FileLock() { close(m_file); }

}
