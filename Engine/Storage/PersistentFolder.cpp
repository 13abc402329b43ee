/*
 * Decides on the folder for lasting files when Path is first called, and remembers it in one
 * shared State. Set and UseTemporary override that choice, so they belong before the first use:
 * paths handed out earlier don't follow. The earlier folder falls back to Path while none is set.
 */
#include "Engine/Storage/PersistentFolder.h"

#include "Engine/Core/Static.h"

#include <unistd.h>

namespace Engine {

namespace {

struct State {
    std::filesystem::path path;
    std::filesystem::path earlier;
    bool isTemporary = false;

    ~State()
    {
        std::error_code ignored;
        // Only a folder made by makeTemporary may be deleted here. Set clears the flag and
        // UseTemporary clears the path, so a folder chosen otherwise is not taken for a temporary
        // one.
        if (isTemporary && !path.empty())
            std::filesystem::remove_all(path, ignored);
    }
};
Static<State> s_folder;

std::filesystem::path makeTemporary()
{
    std::string pattern = std::filesystem::temp_directory_path() / "stage-XXXXXX";
    // mkdtemp writes the name it has found over the six X in the string itself, so pattern is the
    // real path afterwards.
    if (!mkdtemp(pattern.data()))
        throw std::runtime_error(Format("Could not make {}", pattern));
    return pattern;
}

std::filesystem::path usual()
{
    if (const char* const outside = std::getenv("ENGINE_DATA"))
        return outside;
    const std::string program = program_invocation_short_name;
    // An empty variable counts as unset. With HOME=/home/a and a program "game" the result is then
    // /home/a/.local/share/game.
    if (const char* const data = std::getenv("XDG_DATA_HOME"); data && *data)
        return std::filesystem::path(data) / program;
    const char* const home = std::getenv("HOME");
    return std::filesystem::path(home ? home : ".") / ".local/share" / program;
}

}

const std::filesystem::path& PersistentFolder::Path()
{
    if (s_folder->path.empty()) {
        s_folder->path = s_folder->isTemporary ? makeTemporary() : usual();
        std::filesystem::create_directories(s_folder->path);
    }
    return s_folder->path;
}

void PersistentFolder::Set(std::filesystem::path inPath)
{
    s_folder->isTemporary = false;
    s_folder->path = std::move(inPath);
}

const std::filesystem::path& PersistentFolder::EarlierPath()
{
    return s_folder->earlier.empty() ? Path() : s_folder->earlier;
}

void PersistentFolder::SetEarlier(std::filesystem::path inPath) { s_folder->earlier = std::move(inPath); }

void PersistentFolder::UseTemporary()
{
    s_folder->path.clear();
    s_folder->isTemporary = true;
}

}
