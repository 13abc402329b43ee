/*
 * Names bundle files by digest in browsers and leaves clearing to the page, waiting for its
 * callback.
 */
#include "Scripts/System/AssetBundleManager/Storage/AssetBundleStorageWebGL.h"

#include "Engine/Crypto/Digest.h"
#include "Scripts/System/AssetBundleManager/AssetBundleConst.h"
#include "Scripts/System/Browser/WebGLPluginManager.h"

namespace Morvek {

namespace {
constexpr int CLEARING_STEPS = 10;
}

std::string AssetBundleStorageWebGL::GetAssetBundleStorageName(const std::string& inBundleName) const
{
    const std::string bare = inBundleName.substr(0, inBundleName.rfind('.'));
    // The extension is cut off before hashing, so names that differ only in their last extension
    // share a file.
    return Md5::HexOf(AsBytes(bare)) + std::string(AssetBundleConst::EXTENSION);
}

Task<> AssetBundleStorageWebGL::ClearAll(Borrowed<AssetBundleManagerProgress> inProgress, CancellationToken inToken,
                                         AssetBundleManagerProgress::Callback inProgressCallback)
{
    // Shared with the callback, which may still come after this coroutine was cancelled.
    const auto isFinished = std::make_shared<bool>(false);
    WebGLPluginManager::OnCacheClear([isFinished] { *isFinished = true; });
    inProgress->StartProgress(CLEARING_STEPS, std::move(inProgressCallback));
    for (int i = 0; i <= CLEARING_STEPS; ++i) {
        inProgress->ToNext();
        co_await NextFrame(inToken);
    }
    co_await NextFrame(inToken);
    // The steps above follow frames, not the page's work, so completion is reported only after the
    // callback has come.
    co_await WaitUntil([isFinished] { return *isFinished; }, inToken);
    inProgress->Complete();
}

}
