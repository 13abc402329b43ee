#pragma once

#include "Engine/Core/Bytes.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

// Single pictures of the static file server, such as banners: fetched once, kept encrypted on the device. The server
// can empty this cache at any time by a new version.
class CacheManager final : public SingletonMonoBehaviour<CacheManager> {
    COMPONENT(CacheManager, Component)
public:
    static constexpr const char* CACHE_FOLDER_NAME = "Cache";
    static constexpr const char* TEXTURES_FOLDER_NAME = "/Textures"; // with the version behind it

    // With every reply that tells the version.
    void SetCacheVer(const std::string& inVer);
    // By its path on the server. None when it can't be had. The next scene change destroys it.
    Task<Ref<Sprite>> GetSprite(std::string inPath, CancellationToken inToken);
    void DeleteCache();

protected:
    void awake() override;

private:
    void createFolderPath();
    void createCacheFolder() const;
    void deleteFolder() const;
    std::filesystem::path getFilePath(std::string_view inName) const;
    void saveSprite(const std::string& inName, BytesView inBytes) const;
    std::optional<Bytes> loadSprite(const std::string& inName) const;

    std::filesystem::path m_folderPath;
    std::string m_cacheVer;
};

}
