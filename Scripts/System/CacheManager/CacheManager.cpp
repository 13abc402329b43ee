#include "Scripts/System/CacheManager/CacheManager.h"

#include "Engine/Crypto/Aes.h"
#include "Engine/Crypto/CryptoError.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Crypto/Pbkdf.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Base/Logger/MorvekException.h"
#include "Scripts/Base/MorvekConf.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/AssetBundleManager/MorvekAssetBundleHttp.h"
#include "Scripts/System/Errors/ExceptionMessage.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Scripts/System/Storage/BytesImageUtil.h"

namespace Morvek {

VIEW(CacheManager)

namespace {

constexpr int STORAGE_FAIL = 2000;
constexpr int STORAGE_FAIL_REPORT = 2001; // not even the full report could be made
constexpr size_t LONGEST_FOLDER_SUFFIX = 64;

// "banner/top.png" is kept as "banner/top": the extension goes wherever it stands.
std::string cacheNameOf(const std::string& inPath)
{
    const std::string extension = std::filesystem::path(inPath).extension();
    std::string name = inPath;
    for (size_t found; !extension.empty() && (found = name.find(extension)) != std::string::npos;)
        name.erase(found, extension.size());
    return name;
}

// The version ends the name of a folder, which is deleted later with all it holds. For one that could lead elsewhere,
// or is too long for a name, its digest stands.
std::string folderSuffixOf(const std::string& inVersion)
{
    const auto isPlain = [](char c) { return std::isalnum(uint8_t(c)) || c == '_' || c == '-' || c == '.'; };
    return inVersion.size() <= LONGEST_FOLDER_SUFFIX && std::ranges::all_of(inVersion, isPlain)
        ? inVersion
        : Sha256::HexOf(AsBytes(inVersion));
}

// A start value of its own in front of each picture.
Bytes encrypt(BytesView inBytes)
{
    Bytes result = RandomBytes(Aes::BLOCK_SIZE);
    const Bytes encrypted = Aes::Encrypt(Aes::Mode::Cbc, AsBytes(MorvekConf::TextureCachePassword()), result, inBytes);
    result.insert(result.end(), encrypted.begin(), encrypted.end());
    return result;
}

Bytes decrypt(BytesView inBytes)
{
    if (inBytes.size() < Aes::BLOCK_SIZE)
        throw CryptoError("The picture is too short");
    return Aes::Decrypt(Aes::Mode::Cbc, AsBytes(MorvekConf::TextureCachePassword()), inBytes.first(Aes::BLOCK_SIZE),
                        inBytes.subspan(Aes::BLOCK_SIZE));
}

// In steps of 100 nanoseconds since the year 1.
int64_t ticksOf(DateTime inTime)
{
    using Ticks = std::chrono::duration<int64_t, std::ratio<1, 10'000'000>>;
    const DateTime start = std::chrono::local_days(std::chrono::January / 1 / 1);
    return std::chrono::duration_cast<Ticks>(inTime - start).count();
}

}

void CacheManager::awake()
{
    m_cacheVer = SaveUtill::GetString(PlayerPrefsKeyData::CACHE_VER, {});
    createFolderPath();
    createCacheFolder();
}

void CacheManager::createFolderPath()
{
    m_folderPath = PersistentFolder::Path() / CACHE_FOLDER_NAME;
    m_folderPath += TEXTURES_FOLDER_NAME + folderSuffixOf(m_cacheVer);
}

void CacheManager::createCacheFolder() const { std::filesystem::create_directories(m_folderPath); }
void CacheManager::deleteFolder() const { Files::Delete(m_folderPath); }

void CacheManager::SetCacheVer(const std::string& inVer)
{
    if (inVer == m_cacheVer)
        return;
    deleteFolder();
    m_cacheVer = inVer;
    createFolderPath();
    createCacheFolder();
    SaveUtill::SetString(PlayerPrefsKeyData::CACHE_VER, inVer);
}

void CacheManager::DeleteCache()
{
    deleteFolder();
    createCacheFolder();
}

std::filesystem::path CacheManager::getFilePath(std::string_view inName) const
{
    return m_folderPath / (Sha256::HexOf(AsBytes(inName)) + ".bytes");
}

Task<Ref<Sprite>> CacheManager::GetSprite(std::string inPath, CancellationToken inToken)
{
    const std::string name = cacheNameOf(inPath);
    if (const std::optional<Bytes> kept = loadSprite(name)) {
        if (Sprite* const sprite = BytesImageUtil::CreateSprite(*kept, name))
            co_return Ref<Sprite>(sprite);
    }
    const std::string url =
        Format("{}/{}?{}", RequestManager::Instance()->StaticUrl, inPath, ticksOf(PlayerData::Current().ServerTime));
    const std::optional<Bytes> bytes = co_await MorvekAssetBundleHttp::DownloadSpriteBytes(url, inToken);
    if (!bytes)
        co_return Ref<Sprite>();
    Sprite* const sprite = BytesImageUtil::CreateSprite(*bytes, name);
    if (sprite) // a page of some network in its place is not worth keeping
        saveSprite(name, *bytes);
    co_return Ref<Sprite>(sprite);
}

// A damaged picture is fetched again.
std::optional<Bytes> CacheManager::loadSprite(const std::string& inName) const
{
    const std::filesystem::path path = getFilePath(inName);
    if (!Files::Exists(path))
        return {};
    try {
        return decrypt(Files::Read(path));
    } catch (const CryptoError&) {
        return {};
    }
}

void CacheManager::saveSprite(const std::string& inName, BytesView inBytes) const
{
    try {
        Files::Write(getFilePath(inName), encrypt(inBytes));
    } catch (const FileError&) {
        // Without the error popup, whose only way out is the title: on a full phone each login would end there.
        try {
            ExceptionSender::Throw(ExceptionMessage::CreateCustom(STORAGE_FAIL, "CacheManager",
                                                                  LocalLocalizationKeys::COMMON::ERROR::STORAGE_FAIL)
                                       .AsClientException(),
                                   false);
        } catch (const FileError&) {
            ExceptionSender::Throw(
                ExceptionMessage::CreateCustom(STORAGE_FAIL_REPORT, "CacheManager").AsClientException(), false);
        }
    }
}

}
