#pragma once

#include "Scripts/Common/Singleton/SingletonMonoBehaviour.h"

namespace Morvek {

// Pictures that don't come in bundles, kept on the device in a folder of the server's cache version. A new version
// empties the cache.
class CacheManager final : public SingletonMonoBehaviour<CacheManager> {
    COMPONENT(CacheManager, Component)
public:
    static constexpr const char* CACHE_FOLDER_NAME = "Cache";
    static constexpr const char* TEXTURES_FOLDER_NAME = "Textures";

    void SetCacheVer(const std::string& inVer);
    void DeleteCache();

protected:
    void awake() override;

private:
    void createCacheFolder();

    std::string m_cacheVer;
    std::filesystem::path m_folderPath;
};

}
