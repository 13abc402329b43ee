/*
 * Keeps one folder for the current cache version, and remembers that version in the preferences so
 * that the next start finds the same folder.
 */
#include "Scripts/Common/CacheManager/CacheManager.h"

#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Scripts/Common/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Common/Preferences/SaveUtill.h"

namespace Morvek {

VIEW(CacheManager)

void CacheManager::awake()
{
    m_cacheVer = SaveUtill::GetString(PlayerPrefsKeyData::CACHE_VER, {});
    createCacheFolder();
}

void CacheManager::SetCacheVer(const std::string& inVer)
{
    if (inVer == m_cacheVer)
        return;
    // m_folderPath still names the old version's folder here. Deleting has to come before
    // createCacheFolder, which points it to the new one.
    Files::Delete(m_folderPath);
    m_cacheVer = inVer;
    SaveUtill::SetString(PlayerPrefsKeyData::CACHE_VER, m_cacheVer);
    createCacheFolder();
}

void CacheManager::DeleteCache()
{
    Files::Delete(m_folderPath);
    createCacheFolder();
}

void CacheManager::createCacheFolder()
{
    // Version "12" gives Cache/Textures12, and no version yet gives Cache/Textures.
    m_folderPath = PersistentFolder::Path() / CACHE_FOLDER_NAME / (TEXTURES_FOLDER_NAME + m_cacheVer);
    std::filesystem::create_directories(m_folderPath);
}

}
