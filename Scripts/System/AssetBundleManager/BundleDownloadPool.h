#pragma once

#include "Scripts/System/AssetBundleManager/AssetBundleManagerProgress.h"
#include "Scripts/System/AssetBundleManager/MorvekAssetBundleHttp.h"
#include "Scripts/System/AssetBundleManager/RequestContext.h"

namespace Morvek {

class MorvekDownloaderFactory;
class RequestException;

// One download of a list of bundles by several workers, each of which takes the next bundle when it has done one.
class BundleDownloadPool final : public Counted {
public:
    BundleDownloadPool(BundleInfos inBundleInfos, Shared<AssetBundleStorage> inStorage,
                       std::shared_ptr<AssetBundleManagerProgress> inProgress, const MorvekDownloaderFactory& inFactory)
        : m_bundleInfos(std::move(inBundleInfos)), m_storage(std::move(inStorage)), m_progress(std::move(inProgress)),
          m_factory(inFactory)
    {
    }

    Task<> Run(int inMaxDownloads, CancellationToken inToken);

private:
    Task<> work(CancellationToken inToken);
    Task<MorvekHttpResponse> download(Shared<AssetBundleInfo> inInfo, CancellationToken inToken);

    BundleInfos m_bundleInfos;
    Shared<AssetBundleStorage> m_storage;
    std::shared_ptr<AssetBundleManagerProgress> m_progress;
    const MorvekDownloaderFactory& m_factory;
    Shared<RequestContext> m_context;
    size_t m_next = 0;
    bool m_hasRaised = false; // only the first failure is told
};

// Nobody answered for too long: 400408.
RequestException RequestTimeoutException();

}
