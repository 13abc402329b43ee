/*
 * Opens an encrypted bundle by placing a decrypting stream between its file and the engine, which
 * then reads it like a plain one.
 */
#include "Scripts/System/AssetBundleManager/LoadedBundleCache/EncryptedLoadedAssetBundle.h"

#include "Scripts/System/Storage/SeekableAesStream.h"

namespace Morvek {

std::shared_ptr<SeekableAesStream>
EncryptedLoadedAssetBundle::OpenStream(const std::filesystem::path& inAssetBundlePath,
                                       std::string_view inAssetEncryptKey)
{
    // The name alone goes in, without the folder. A file may therefore move to another folder, but
    // once renamed it no longer decrypts with the same key.
    const std::string salt = inAssetBundlePath.filename();
    return std::make_shared<SeekableAesStream>(std::make_unique<FileStream>(inAssetBundlePath), inAssetEncryptKey,
                                               AsBytes(salt));
}

Shared<AbstractLoadedAssetBundle> EncryptedLoadedAssetBundle::Create(const std::filesystem::path& inAssetBundlePath,
                                                                     std::string_view inAssetEncryptKey)
{
    AssetBundle* const bundle = AssetBundle::Open(OpenStream(inAssetBundlePath, inAssetEncryptKey));
    return bundle ? new EncryptedLoadedAssetBundle(*bundle) : nullptr;
}

}
