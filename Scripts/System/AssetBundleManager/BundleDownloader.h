#pragma once

#include "Scripts/System/AssetBundleManager/AssetBundleInfo.h"
#include "Scripts/System/Transport/MorvekDownloaderBase.h"

namespace Morvek {

// Brings the file that a transfer has written to its place, but only when it is as long as the manifest says.
class BundleDownloader final : public MorvekDownloaderBase {
public:
    BundleDownloader(Shared<MorvekDownloaderBase> inTransfer, Shared<AssetBundleInfo> inInfo,
                     std::filesystem::path inPath);

    void Abort() override { m_transfer->Abort(); }
    void Dispose() override { m_transfer->Dispose(); }
    std::string_view ClassName() const override { return m_transfer->ClassName(); }
    float Progress() const override { return m_transfer->Progress(); }

private:
    Task<MorvekHttpResponse> sendRequest(CancellationToken inToken) override;

    Shared<MorvekDownloaderBase> m_transfer;
    Shared<AssetBundleInfo> m_info;
    std::filesystem::path m_path;
};

}
