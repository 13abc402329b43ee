#include "Scripts/Common/System/AssetBundleManager/BundleDownloader.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Storage/ByteStream.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleConst.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleUtil.h"

namespace Morvek {

namespace {

constexpr uint32_t MOST_BYTES_AT_ONCE = 1 << 20; // more would be felt in a frame

// Nobody waits for the disk: a file that a power cut has spoilt is found out when it is opened.
void store(const Bytes& inBytes, const std::filesystem::path& inPath)
{
    std::filesystem::path unfinished = inPath;
    unfinished += AssetBundleConst::UNFINISHED_EXTENSION;
    try {
        FileStream stream(unfinished, FileStream::Mode::ReadWrite);
        stream.SetLength(0);
        stream.Write(inBytes);
    } catch (const FileError&) {
        AssetBundleUtil::DeleteFileSafe(unfinished);
        throw;
    }
    Files::Replace(unfinished, inPath);
}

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
    const auto isWhole = std::make_shared<bool>(false);
    const auto checkAndStore = [content = response.GetContentAs<ResponseContentBuffer>(), isWhole, path = m_path,
                                hash = m_info->Hash().ToString(), size = m_info->Byte()] {
        *isWhole = content->Data.size() == size && Md5::HexOf(content->Data) == hash;
        if (*isWhole)
            store(content->Data, path);
    };
    if (m_info->Byte() <= MOST_BYTES_AT_ONCE)
        checkAndStore();
    else
        co_await RunOnWorker(checkAndStore);
    co_return *isWhole ? response
                       : MorvekHttpResponse::RequestError("The file is not the bundle that the manifest lists", 0);
}

}
