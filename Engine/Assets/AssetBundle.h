#pragma once

#include "Engine/Assets/AssetKinds.h"
#include "Engine/Tasks/Task.h"

namespace Engine {

class BundleFile;
class ByteStream;
class GameObject;

// An open bundle: assets by their full path, in one file. An asset is made when it is first asked for, and is the
// same object for everybody as long as it lives. What it names is found wherever it is open: see Assets.
class AssetBundle final : public Object {
public:
    // None for a file that is no bundle, or not the whole length of one. One that can't be read is a FileError.
    static AssetBundle* Open(const std::filesystem::path& inPath);
    // The stream is read at any position for as long as the bundle is loaded, perhaps by workers.
    static AssetBundle* Open(std::shared_ptr<ByteStream> inStream);
    // Whether it would open, and no asset in it is damaged. Reads everything: meant for a worker.
    static bool IsWhole(std::shared_ptr<ByteStream> inStream);

    // With the objects that were taken from it. Without them, they live on until DestroyLeftovers finds that
    // nobody holds them (as Shared) any more.
    void Unload(bool inWithObjects);
    static void UnloadAll(bool inWithObjects);
    static void DestroyLeftovers();

    std::vector<std::string> AssetPaths() const;
    std::vector<std::string> ScenePaths() const;
    bool Contains(std::string_view inPath) const { return find(inPath) != nullptr; }
    // None when the bundle doesn't hold it, or when it is of another type. Bytes that are damaged, or no such asset,
    // are an exception.
    Object* Load(std::string_view inPath);
    template<class T>
    T* Load(std::string_view inPath)
    {
        return dynamic_cast<T*>(Load(inPath));
    }

private:
    friend class Assets;
    friend class Resources;
    struct Entry;

    // Without its place among the open bundles.
    static AssetBundle* openApart(std::shared_ptr<ByteStream> inStream);
    explicit AssetBundle(std::shared_ptr<BundleFile> inFile);
    ~AssetBundle() override;
    void onDestroyed() override;
    Entry* find(std::string_view inPath) const;

    std::shared_ptr<BundleFile> m_file; // workers may still read from it
    std::vector<std::unique_ptr<Entry>> m_entries;
    std::unordered_map<std::string_view, Entry*> m_byPath;
};

// Every asset that can be had now: those of the open bundles, then those built into the program.
class Assets {
public:
    static Object* Find(std::string_view inFullPath);
    template<class T>
    static T* Find(std::string_view inFullPath)
    {
        return dynamic_cast<T*>(Find(inFullPath));
    }
    // By its name alone: "Home".
    static Ref<GameObject> FindScene(const std::string& inName);

    // Reads these assets, and all that they name, beside the running frames: to load them afterwards takes no time.
    // Fails for none: what can't be read will tell so when it is loaded.
    static Task<> Prepare(std::vector<std::string> inFullPaths);

private:
    static std::vector<AssetBundle*> all();
};

}
