/*
 * Opens the bundle that comes with the program when it is first asked for, and finds assets in it
 * by their path below a "Resources" folder. State remembers the file, whether opening was tried,
 * and the bundle; SetFile closes the old bundle and allows a new try.
 */
#include "Engine/Assets/Resources.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Static.h"
#include "Engine/Storage/ByteStream.h"
#include "Engine/Storage/Files.h"

namespace Engine {

namespace {

constexpr std::string_view FOLDER = "/Resources/";

std::filesystem::path usualFile()
{
    const char* const outside = std::getenv("ENGINE_RESOURCES");
    return outside ? outside : std::filesystem::read_symlink("/proc/self/exe").parent_path() / "Resources";
}

struct State {
    std::filesystem::path file = usualFile();
    std::optional<std::filesystem::path> folder;
    bool wasOpened = false;
    Ref<AssetBundle> bundle;
};
Static<State> s_resources;

// This bundle was opened apart from the others, so AssetBundle::UnloadAll doesn't reach it and it
// needs its own step at the end.
void close()
{
    if (s_resources->bundle)
        s_resources->bundle->Unload(true);
}
const bool s_closesAtTheEnd = FrameLoop::AddSystem(FrameLoop::Step::End, close);

}

void Resources::SetFile(std::filesystem::path inFile)
{
    close();
    s_resources->file = std::move(inFile);
    s_resources->wasOpened = false;
}

std::filesystem::path Resources::Folder() { return s_resources->folder.value_or(s_resources->file.parent_path()); }

void Resources::SetFolder(std::filesystem::path inFolder) { s_resources->folder = std::move(inFolder); }

AssetBundle* Resources::Bundle()
{
    // The mark is set before the outcome is known: a missing or damaged file is tried, and
    // reported, once until SetFile is called.
    if (!std::exchange(s_resources->wasOpened, true) && Files::Exists(s_resources->file)) {
        s_resources->bundle = AssetBundle::openApart(std::make_shared<FileStream>(s_resources->file));
        if (!s_resources->bundle)
            Log::Error(Format("{} is damaged: install the program again", s_resources->file.native()));
    }
    return s_resources->bundle.Get();
}

// Offers each asset at this path until one is wanted. "Assets/Resources/UI/Home.png" is found as
// "UI/Home". Files that differ only in their extension share that path, so they are loaded in turn
// until the type fits.
void Resources::visit(std::string_view inPath, const std::function<bool(Object*)>& inIsWanted)
{
    AssetBundle* const bundle = Bundle();
    if (!bundle)
        return;
    for (const std::string& path : bundle->AssetPaths()) {
        // The last such folder counts if there are several within each other.
        const size_t folder = path.rfind(FOLDER);
        if (folder == std::string::npos)
            continue;
        const std::string_view below = std::string_view(path).substr(folder + FOLDER.size());
        if (below.substr(0, below.rfind('.')) == inPath && inIsWanted(bundle->Load(path)))
            return;
    }
}

}
