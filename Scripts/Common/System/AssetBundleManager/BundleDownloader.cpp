#include "Scripts/Common/System/AssetBundleManager/BundleDownloader.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleConst.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleUtil.h"

namespace Morvek {

std::filesystem::path BundleDownloader::UnfinishedPath(std::filesystem::path inPath)
{
    return inPath += AssetBundleConst::UNFINISHED_EXTENSION;
}

BundleDownloader::BundleDownloader(Shared<MorvekDownloaderBase> inFileTransfer, Shared<AssetBundleInfo> inInfo,
                                   std::filesystem::path inPath)
    : MorvekDownloaderBase(Morvek::RequestType::FILE, inFileTransfer->URL), m_fileTransfer(std::move(inFileTransfer)),
      m_info(std::move(inInfo)), m_path(std::move(inPath))
{
}

Task<MorvekHttpResponse> BundleDownloader::sendRequest(CancellationToken inToken)
{
    const std::filesystem::path unfinished = UnfinishedPath(m_path);
    const MorvekHttpResponse response = co_await m_fileTransfer->Send(inToken);
    if (response.IsAnyError()) {
        AssetBundleUtil::DeleteFileSafe(unfinished);
        co_return response;
    }
    const auto isWhole = std::make_shared<bool>(false);
    co_await RunOnWorker([unfinished, isWhole, hash = m_info->Hash().ToString(), size = m_info->Byte()] {
        const Bytes bytes = Files::Read(unfinished);
        *isWhole = bytes.size() == size && Md5::HexOf(bytes) == hash;
    });
    if (!*isWhole) {
        AssetBundleUtil::DeleteFileSafe(unfinished);
        co_return MorvekHttpResponse::RequestError("The file is not the bundle that the manifest lists", 0);
    }
    Files::Replace(unfinished, m_path);
    co_return response;
}

}
