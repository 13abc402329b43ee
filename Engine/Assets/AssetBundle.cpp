#include "Engine/Assets/AssetBundle.h"

#include "Engine/Assets/BundleFile.h"
#include "Engine/Assets/Resources.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Static.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Storage/ByteStream.h"

namespace Engine {

namespace {

constexpr std::string_view SCENE_EXTENSION = ".scene";
constexpr size_t MOST_READERS = 4;

struct State {
    std::vector<AssetBundle*> bundles;
    std::vector<Ref<Object>> leftovers; // taken from bundles that are unloaded
};
Static<State> s_open;

const bool s_closesAtTheEnd = FrameLoop::AddSystem(FrameLoop::Step::End, [] {
    AssetBundle::UnloadAll(true);
    for (const Ref<Object>& object : std::exchange(s_open->leftovers, {}))
        DestroyNow(object);
});

}

struct AssetBundle::Entry {
    const BundleFile::Entry* source = nullptr;
    Ref<Object> object;
    std::vector<Ref<Object>> named;    // what the object was given
    std::vector<Ref<Object>> outdated; // made before something that it names was unloaded
    AssetKinds::Make prepared;
    bool isBeingMade = false;
};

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
    std::shared_ptr<BundleFile> file = BundleFile::Open(std::move(inStream));
    return file ? new AssetBundle(std::move(file)) : nullptr;
}

AssetBundle::AssetBundle(std::shared_ptr<BundleFile> inFile) : m_file(std::move(inFile))
{
    SetName(m_file->Name());
    for (const BundleFile::Entry& source : m_file->Entries()) {
        m_entries.push_back(std::make_unique<Entry>(Entry {&source}));
        m_byPath.emplace(source.file.path, m_entries.back().get());
    }
}

AssetBundle::~AssetBundle() = default;

void AssetBundle::onDestroyed()
{
    std::erase(s_open->bundles, this);
    m_byPath.clear();
    m_entries.clear();
    m_file = nullptr;
}

void AssetBundle::Unload(bool inWithObjects)
{
    for (const auto& entry : m_entries) {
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
    while (!s_open->bundles.empty())
        s_open->bundles.back()->Unload(inWithObjects);
}

void AssetBundle::DestroyLeftovers()
{
    std::erase_if(s_open->leftovers, [](const Ref<Object>& object) {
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
    const auto found = m_byPath.find(inPath);
    return found == m_byPath.end() ? nullptr : found->second;
}

Object* AssetBundle::Load(std::string_view inPath)
{
    Entry* const entry = find(inPath);
    if (!entry)
        return nullptr;
    if (entry->object) {
        if (std::ranges::all_of(entry->named, &Ref<Object>::operator bool))
            return entry->object.Get();
        // It would show holes where those things were: whoever asks now gets a new one.
        entry->outdated.push_back(entry->object);
    }
    if (entry->isBeingMade)
        throw std::runtime_error(Format("{} needs itself", inPath));

    AssetKinds::Make make = std::exchange(entry->prepared, {});
    if (!make)
        make = AssetKinds::ReadFile(m_file->Read(*entry->source));
    entry->isBeingMade = true;
    entry->named.clear();
    try {
        entry->object = make(AssetReferences([entry](std::string_view inName, const std::type_info&) -> Object* {
            for (const std::string& path : entry->source->file.references) {
                if (!AssetFile::IsNamed(path, inName))
                    continue;
                Object* const found = Assets::Find(path);
                if (found)
                    entry->named.push_back(found);
                return found;
            }
            return nullptr;
        }));
    } catch (...) {
        entry->isBeingMade = false;
        throw;
    }
    entry->isBeingMade = false;
    return entry->object.Get();
}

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
        if (bundle->Contains(inFullPath))
            return bundle->Load(inFullPath);
    }
    return nullptr;
}

Ref<GameObject> Assets::FindScene(const std::string& inName)
{
    for (AssetBundle* bundle : all()) {
        for (const std::string& path : bundle->ScenePaths()) {
            if (std::filesystem::path(path).stem() == inName)
                return bundle->Load<GameObject>(path);
        }
    }
    return {};
}

Task<> Assets::Prepare(std::vector<std::string> inFullPaths)
{
    // What the workers read, and where it belongs if that is still there when they have done.
    struct Job {
        Ref<AssetBundle> bundle;
        std::shared_ptr<BundleFile> file;
        const BundleFile::Entry* source;
        AssetKinds::Make make;
    };
    auto jobs = std::make_shared<std::vector<Job>>();
    std::unordered_set<std::string> seen;
    const std::vector<AssetBundle*> bundles = all();
    while (!inFullPaths.empty()) {
        const std::string path = std::move(inFullPaths.back());
        inFullPaths.pop_back();
        if (!seen.insert(path).second)
            continue;
        const auto bundle = std::ranges::find_if(bundles, [&path](auto* one) { return one->Contains(path); });
        if (bundle == bundles.end())
            continue;
        const AssetBundle::Entry& entry = *(*bundle)->find(path);
        if (entry.object || entry.prepared)
            continue;
        jobs->push_back({*bundle, (*bundle)->m_file, entry.source, {}});
        std::ranges::copy(entry.source->file.references, std::back_inserter(inFullPaths));
    }

    auto next = std::make_shared<std::atomic<size_t>>(0);
    std::vector<Task<>> readers;
    for (size_t i = 0; i < std::min(jobs->size(), MOST_READERS); ++i) {
        readers.push_back(RunOnWorker([jobs, next] {
            for (size_t index = (*next)++; index < jobs->size(); index = (*next)++) {
                Job& job = (*jobs)[index];
                try {
                    job.make = AssetKinds::ReadFile(job.file->Read(*job.source));
                } catch (const std::exception&) {
                    // It fails again, and is told, when somebody loads it.
                }
            }
        }));
    }
    co_await WhenAll(std::move(readers));
    for (Job& job : *jobs) {
        AssetBundle::Entry* const entry = job.bundle ? job.bundle->find(job.source->file.path) : nullptr;
        if (entry && !entry->object)
            entry->prepared = std::move(job.make);
    }
}

}
