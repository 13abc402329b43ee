#pragma once

#include "Scripts/System/AssetBundleManager/LoadedBundleCache/AbstractLoadedAssetBundle.h"

namespace Morvek {

class SeekableAesStream;

// Decrypted wherever it is read, and never as a whole. The file stays open with the bundle.
class EncryptedLoadedAssetBundle final : public AbstractLoadedAssetBundle {
public:
    // Decrypts the file while it is read. Every file has a key of its own, made of this one and its name.
    static std::shared_ptr<SeekableAesStream> OpenStream(const std::filesystem::path& inAssetBundlePath,
                                                         std::string_view inAssetEncryptKey);
    // None when no bundle comes out with this key.
    static Shared<AbstractLoadedAssetBundle> Create(const std::filesystem::path& inAssetBundlePath,
                                                    std::string_view inAssetEncryptKey);
    bool IsStreamed() const override { return true; }

private:
    using AbstractLoadedAssetBundle::AbstractLoadedAssetBundle;
};

}
