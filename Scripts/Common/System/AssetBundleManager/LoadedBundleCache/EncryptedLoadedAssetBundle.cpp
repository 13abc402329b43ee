/*
 * Opens an encrypted bundle through a stream that decrypts while it is read, so no plain copy is
 * written to disk. Create ties the bundle and its stream together in one object, since the bundle
 * goes on reading from the stream until Unload closes it.
 */
#include "Scripts/Common/System/AssetBundleManager/LoadedBundleCache/EncryptedLoadedAssetBundle.h"

#include "Scripts/Common/Storage/SeekableAesStream.h"

namespace Morvek {

EncryptedLoadedAssetBundle::EncryptedLoadedAssetBundle(AssetBundle& inAssetBundle,
                                                       std::shared_ptr<SeekableAesStream> inStream)
    : AbstractLoadedAssetBundle(inAssetBundle), m_stream(std::move(inStream))
{
}

std::shared_ptr<SeekableAesStream>
EncryptedLoadedAssetBundle::OpenStream(const std::filesystem::path& inAssetBundlePath,
                                       std::string_view inAssetEncryptKey)
{
    // The salt is the bare file name: a bundle may move to another folder, but under a new name it
    // would no longer decrypt.
    const std::string salt = inAssetBundlePath.filename();
    return std::make_shared<SeekableAesStream>(std::make_unique<FileStream>(inAssetBundlePath), inAssetEncryptKey,
                                               AsBytes(salt));
}

Shared<AbstractLoadedAssetBundle> EncryptedLoadedAssetBundle::Create(const std::filesystem::path& inAssetBundlePath,
                                                                     std::string_view inAssetEncryptKey)
{
    const auto stream = OpenStream(inAssetBundlePath, inAssetEncryptKey);
    AssetBundle* const bundle = AssetBundle::Open(stream);
    if (!bundle) {
        // No object takes over the stream in this case, so it is closed here.
        stream->Close();
        return {};
    }
    return new EncryptedLoadedAssetBundle(*bundle, stream);
}

void EncryptedLoadedAssetBundle::Unload(bool inUnloadAllObjects)
{
    if (!m_assetBundle)
        return;
    // The bundle goes before the stream it reads from.
    m_assetBundle->Unload(inUnloadAllObjects);
    m_stream->Close();
}

}
