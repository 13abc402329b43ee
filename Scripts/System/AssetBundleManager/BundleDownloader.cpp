#include "Scripts/System/AssetBundleManager/BundleDownloader.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Storage/ByteStream.h"
#include "Engine/Storage/Files.h"
#include "Scripts/System/AssetBundleManager/AssetBundleUtil.h"

namespace Morvek {

BundleDownloader::BundleDownloader(Shared<MorvekDownloaderBase> inTransfer, Shared<AssetBundleInfo> inInfo,
                                   std::filesystem::path inPath)
    : MorvekDownloaderBase(Morvek::RequestType::FILE, inTransfer->URL), m_transfer(std::move(inTransfer)),
      m_info(std::move(inInfo)), m_path(std::move(inPath))
{
}

Task<MorvekHttpResponse> BundleDownloader::sendRequest(CancellationToken inToken)
{
    const MorvekHttpResponse response = co_await m_transfer->Send(inToken);
    if (response.IsAnyError())
        co_return response;
    const auto content = response.GetContentAs<ResponseContentFile>();
    // On a worker, so that neither a frame nor the other transfers wait for a large file.
    const auto digest = std::make_shared<std::string>();
    co_await RunOnWorker([digest, path = content->Path] {
        FileStream file(path);
        *digest = Md5::HexOf(file);
    });
    if (inToken.IsCancelled())
        co_return MorvekHttpResponse::Cancelled(Cancelled().what());
    if (content->Length() != m_info->Byte() || *digest != m_info->Hash().ToString()) {
        AssetBundleUtil::DeleteFileSafe(content->Path);
        co_return MorvekHttpResponse::RequestError("The file is not the bundle that the manifest lists", 0);
    }
    // Nobody waits for the disk: a file that a power cut has spoilt is found out before it is opened.
    Files::Replace(content->Path, m_path);
    co_return response;
}

}
