/*
 * Wraps a file transfer so that a bundle reaches its final path only after its size and MD5 match
 * the manifest's entry. Until then it lies at the path the transfer wrote, and a file that doesn't
 * match is deleted and reported as a request error.
 */
#include "Scripts/Common/System/AssetBundleManager/BundleDownloader.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Storage/ByteStream.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleUtil.h"

namespace Morvek {

namespace {
// 1 << 20 is 1,048,576 bytes; a bundle of just that size is still checked in place.
constexpr uint32_t MOST_BYTES_AT_ONCE = 1 << 20; // to check more would be felt in a frame
}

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
    // Shared, because the check may run on a worker from a copy and its result has to come back
    // here.
    const auto isWhole = std::make_shared<bool>(false);
    // Nobody waits for the disk: a file that a power cut has spoilt is found out before it is opened.
    const auto check = [unfinished = response.GetContentAs<ResponseContentFile>()->Path, path = m_path, isWhole,
                        hash = m_info->Hash().ToString(), size = m_info->Byte()] {
        // The length is compared first, so a file cut short is turned down without hashing it.
        FileStream file(unfinished);
        *isWhole = file.Length() == size && Md5::HexOf(file) == hash;
        if (*isWhole)
            Files::Replace(unfinished, path);
        else
            AssetBundleUtil::DeleteFileSafe(unfinished);
    };
    if (m_info->Byte() <= MOST_BYTES_AT_ONCE)
        check();
    else
        co_await RunOnWorker(check);
    co_return *isWhole ? MorvekHttpResponse::Success(std::make_shared<ResponseContentFile>(m_path))
                       : MorvekHttpResponse::RequestError("The file is not the bundle that the manifest lists", 0);
}

}
