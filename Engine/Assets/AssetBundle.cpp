/*
 * Keeps the open bundles and makes their assets on demand. Load is the centre: it looks up an
 * entry, returns its object while that and what it names are alive, and otherwise makes it anew
 * from what Prepare has read ahead or from bytes that it reads itself. Making an asset asks
 * Assets::Find for the ones that it names, perhaps in other bundles, so Load is entered again
 * through there. Open puts a bundle into s_open, Unload destroys its objects or leaves them there
 * as leftovers, and onDestroyed takes the bundle off the list.
 */
#include "Engine/Assets/AssetBundle.h"

#include "Engine/Assets/BundleFile.h"
#include "Engine/Assets/Resources.h"
#include "Engine/Core/Finally.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/SideBySide.h"
#include "Engine/Core/Static.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Storage/ByteStream.h"

namespace Engine {

namespace {

constexpr std::string_view SCENE_EXTENSION = ".scene";

struct OpenBundles {
    // In the order of opening, which is also the order in which Assets searches them. A bundle
    // leaves the list in onDestroyed.
    std::vector<AssetBundle*> bundles;
    std::vector<Ref<Object>> leftovers; // taken from bundles that are unloaded
};
Static<OpenBundles> s_open;

const bool s_unloadsAtTheEnd = FrameLoop::AddSystem(FrameLoop::Step::End, [] {
    AssetBundle::UnloadAll(true);
    // The list is emptied before its objects go, so nothing that their destruction does to the
    // list can disturb this loop.
    for (const Ref<Object>& object : std::exchange(s_open->leftovers, {}))
        DestroyNow(object);
});

}

struct AssetBundle::Entry {
    // Points into the entries of m_file, so it is good only as long as that file is held.
    const BundleFile::Entry* source = nullptr;
    Ref<Object> object;
    std::vector<Ref<Object>> named;    // what the object was given
    std::vector<Ref<Object>> outdated; // made before something that it names was unloaded
    // Filled by Assets::Prepare and taken out by the next Load that has to make the object.
    AssetKinds::Make prepared;
    bool isBeingMade = false;

    // False when it would show holes where things were that it names.
    bool IsComplete() const { return object && std::ranges::all_of(named, &Ref<Object>::operator bool); }
    Object* FindNamed(std::string_view inName);
    void MakeObject(const AssetKinds::Make& inMake);
};

// Turns a name from the asset's text into one of the full paths in its table line, then loads that
// from whichever bundle has it. Only what was found goes into the list, so IsComplete watches
// things that were there once, not those that never were.
Object* AssetBundle::Entry::FindNamed(std::string_view inName)
{
    const std::vector<std::string>& paths = source->file.references;
    const auto path = FindIf(paths, [=](const auto& one) { return AssetFile::IsNamed(one, inName); });
    Object* const found = path ? Assets::Find(*path) : nullptr;
    if (found)
        named.push_back(found);
    return found;
}

void AssetBundle::Entry::MakeObject(const AssetKinds::Make& inMake)
{
    isBeingMade = true;
    // Clears the mark when making throws too; otherwise each later attempt would be taken for a
    // circle.
    const Finally end([this] { isBeingMade = false; });
    // The list shall describe the new object alone. What the former one named doesn't count any
    // more.
    named.clear();
    object = inMake(AssetReferences([this](std::string_view name, const std::type_info&) { return FindNamed(name); }));
}

AssetBundle* AssetBundle::Open(const std::filesystem::path& inPath)
{
    return Open(std::make_shared<FileStream>(inPath));
}

AssetBundle* AssetBundle::Open(std::shared_ptr<ByteStream> inStream)
{
    AssetBundle* const bundle = openApart(std::move(inStream));
    if (bundle)
        s_open->bundles.push_back(bundle);
    return bundle;
}

bool AssetBundle::IsWhole(std::shared_ptr<ByteStream> inStream)
{
    const std::shared_ptr<BundleFile> file = BundleFile::Open(std::move(inStream));
    return file && file->IsWhole();
}

AssetBundle* AssetBundle::openApart(std::shared_ptr<ByteStream> inStream)
{
    // A file that is no bundle gives null here, before any AssetBundle exists.
    std::shared_ptr<BundleFile> file = BundleFile::Open(std::move(inStream));
    return file ? new AssetBundle(std::move(file)) : nullptr;
}

AssetBundle::AssetBundle(std::shared_ptr<BundleFile> inFile) : m_file(std::move(inFile))
{
    SetName(m_file->Name());
    for (const BundleFile::Entry& source : m_file->Entries()) {
        // Each entry has its own allocation, so the pointers in m_byPath stay good while m_entries
        // grows.
        m_entries.push_back(std::make_unique<Entry>(Entry {&source}));
        // The key is a view of the path inside m_file. If a path stands in the table twice,
        // emplace keeps the first entry for lookups, though AssetPaths lists both.
        m_byPath.emplace(source.file.path, m_entries.back().get());
    }
}

// Defined here because Entry must be a complete type where its unique_ptr is destroyed.
AssetBundle::~AssetBundle() = default;

void AssetBundle::onDestroyed()
{
    std::erase(s_open->bundles, this);
    // The keys and the entries point into the file, so they go before it. Setting m_file to null
    // gives up this bundle's share only: a job of Prepare that is still reading keeps its own.
    m_byPath.clear();
    m_entries.clear();
    m_file = nullptr;
}

void AssetBundle::Unload(bool inWithObjects)
{
    for (const auto& entry : m_entries) {
        // The current object joins the outdated ones, so that one loop deals with all that this
        // entry has made. It may be empty if the asset was never loaded.
        entry->outdated.push_back(entry->object);
        for (const Ref<Object>& object : entry->outdated) {
            if (inWithObjects)
                DestroyNow(object);
            else if (object)
                s_open->leftovers.push_back(object);
        }
    }
    DestroyNow(this);
}

void AssetBundle::UnloadAll(bool inWithObjects)
{
    // This ends because each Unload destroys its bundle, and onDestroyed removes that from the
    // list.
    while (!s_open->bundles.empty())
        s_open->bundles.back()->Unload(inWithObjects);
}

void AssetBundle::DestroyLeftovers()
{
    std::erase_if(s_open->leftovers, [](const Ref<Object>& object) {
        // References whose object is gone already fall through and are dropped from the list as
        // well.
        if (object && object->IsHeldElsewhere())
            return false;
        DestroyNow(object);
        return true;
    });
}

std::vector<std::string> AssetBundle::AssetPaths() const
{
    std::vector<std::string> paths;
    for (const auto& entry : m_entries)
        paths.push_back(entry->source->file.path);
    return paths;
}

std::vector<std::string> AssetBundle::ScenePaths() const
{
    std::vector<std::string> paths;
    for (const auto& entry : m_entries) {
        if (entry->source->file.path.ends_with(SCENE_EXTENSION))
            paths.push_back(entry->source->file.path);
    }
    return paths;
}

AssetBundle::Entry* AssetBundle::find(std::string_view inPath) const
{
    const auto found = Engine::Find(m_byPath, inPath);
    return found ? *found : nullptr;
}

// Gives the same object until it, or something that it names, is destroyed; then the next call
// makes another. On a first load where A names B and B names A, the inner call for A finds
// isBeingMade set and throws instead of going round for ever.
Object* AssetBundle::Load(std::string_view inPath)
{
    Entry* const entry = find(inPath);
    if (!entry)
        return nullptr;
    if (entry->IsComplete())
        return entry->object.Get();
    // The old object isn't destroyed, as others may still show it. The entry remembers it so that
    // Unload can deal with it.
    if (entry->object)
        entry->outdated.push_back(entry->object); // whoever asks now gets a new one
    if (entry->isBeingMade)
        throw std::runtime_error(Format("{} needs itself", inPath));
    // What was prepared serves once and is freed after this call. Making the asset again later
    // reads the file again.
    const AssetKinds::Make prepared = std::exchange(entry->prepared, {});
    entry->MakeObject(prepared ? prepared : AssetKinds::ReadFile(m_file->Read(*entry->source)));
    return entry->object.Get();
}

// The built-in bundle isn't in s_open and comes last, so an open bundle that has the same path
// wins over it.
std::vector<AssetBundle*> Assets::all()
{
    std::vector<AssetBundle*> bundles = s_open->bundles;
    if (AssetBundle* const builtIn = Resources::Bundle())
        bundles.push_back(builtIn);
    return bundles;
}

Object* Assets::Find(std::string_view inFullPath)
{
    for (AssetBundle* bundle : all()) {
        // The first bundle with this path decides: if its asset can't be made, the exception goes
        // to the caller and no other bundle is tried.
        if (bundle->Contains(inFullPath))
            return bundle->Load(inFullPath);
    }
    return nullptr;
}

Ref<GameObject> Assets::FindScene(const std::string& inName)
{
    for (AssetBundle* bundle : all()) {
        for (const std::string& path : bundle->ScenePaths()) {
            // "Assets/Scenes/Home.scene" has the stem "Home". The comparison is exact, upper and
            // lower case included.
            if (std::filesystem::path(path).stem() == inName)
                return bundle->Load<GameObject>(path);
        }
    }
    return {};
}

namespace {

// What a worker reads, and where it belongs if that is still there when all is read.
struct ReadingJob {
    Ref<AssetBundle> bundle;
    // Keeps the stream and the entry behind source alive, even if the bundle is unloaded while a
    // worker reads.
    std::shared_ptr<BundleFile> file;
    const BundleFile::Entry* source;
    AssetKinds::Make make;
};

// Runs on a worker and writes to its own job alone, so the jobs need no lock among themselves.
void readOne(ReadingJob& ioJob)
{
    try {
        ioJob.make = AssetKinds::ReadFile(ioJob.file->Read(*ioJob.source));
    } catch (const std::exception&) {
        // It fails again, and is told, when somebody loads it.
    }
}

}

// Walks from the given paths along their references, collects a job for each asset that must be
// read, and lets workers do them. If A names B and C, and B names C, three jobs result: C is
// queued twice, but seen lets it through once. That also ends circles.
Task<> Assets::Prepare(std::vector<std::string> inFullPaths)
{
    // Shared with the workers' function, so the jobs don't depend on this coroutine's frame alone.
    const auto jobs = std::make_shared<std::vector<ReadingJob>>();
    std::unordered_set<std::string> seen;
    const std::vector<AssetBundle*> bundles = all();
    while (!inFullPaths.empty()) {
        const std::string path = std::move(inFullPaths.back());
        inFullPaths.pop_back();
        if (!seen.insert(path).second)
            continue;
        const auto bundle = FindIf(bundles, [&path](auto* one) { return one->Contains(path); });
        if (!bundle)
            continue;
        const AssetBundle::Entry& entry = *(*bundle)->find(path);
        // References of such an entry aren't followed either.
        if (entry.IsComplete() || entry.prepared)
            continue;
        jobs->push_back({*bundle, (*bundle)->m_file, entry.source, {}});
        std::ranges::copy(entry.source->file.references, std::back_inserter(inFullPaths));
    }
    co_await RunSideBySide(jobs->size(), [jobs](size_t index) { readOne((*jobs)[index]); });
    for (ReadingJob& job : *jobs) {
        // Frames went by during the reading: the bundle may be gone, or the asset may have been
        // loaded. So the entry is looked up again and no pointer to it is kept across the wait.
        AssetBundle::Entry* const entry = job.bundle ? job.bundle->find(job.source->file.path) : nullptr;
        // After a failed read this stays empty, and Load reads the file itself.
        if (entry && !entry->IsComplete())
            entry->prepared = std::move(job.make);
    }
}

}
