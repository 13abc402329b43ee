#include "Scripts/System/AssetBundleManager/BundleDownloader.h"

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
    if (content->Length() != m_info->Byte()) {
        AssetBundleUtil::DeleteFileSafe(content->Path);
        co_return MorvekHttpResponse::RequestError("The file is not the bundle that the manifest lists", 0);
    }
    // Nobody waits for the disk: a file that is spoilt, by a power cut say, is found out before it is opened.
    Files::Replace(content->Path, m_path);
    co_return response;
}

}
