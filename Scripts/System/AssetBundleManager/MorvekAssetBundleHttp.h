#pragma once

#include "Engine/Core/Bytes.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/System/AssetBundleManager/AssetBundleInfo.h"
#include "Scripts/System/Transport/MorvekHttpResponse.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

class AssetBundleManagerProgress;
class AssetBundleStorage;
class MorvekDownloaderBase;
class RequestContext;

// Whatever comes from the static file server comes through here: the manifest, bundles, master data and pictures.
class MorvekAssetBundleHttp {
public:
    static constexpr int DEFAULT_RETRY_COUNT = 5;
    static constexpr int ASSET_BUNDLE_RETRY_COUNT = 3;

    static void CreateDownloaderFactory();
    // Transfers begin on the HTTP client.
    static void SetIsHttpClient(bool inIsHttpClient);

    // Hands the manifest's text to the reader: from the copy in this folder when the server has no other,
    // else from the server. The reader throws when it cannot understand a text; only what it has understood is kept.
    using ManifestReader = std::function<void(const std::string& inText)>;
    static Task<> DownloadAssetBundleInfoAsync(std::filesystem::path inCachePath, ManifestReader inRead,
                                               CancellationToken inToken);
    // Decoded, and kept on the device. Empty when it can't be decoded.
    static Task<std::string> DownloadMasterDataAsync(std::string inUrl, CancellationToken inToken);
    // None when the picture can't be had, now or ever. The next scene change destroys it.
    static Task<Ref<Sprite>> DownloadSpriteAsync(std::string inUrl, CancellationToken inToken);
    static Task<std::optional<Bytes>> DownloadSpriteBytes(std::string inUrl, CancellationToken inToken);

    // Downloads the bundles into the storage, so many at a time. A failure ends at the error popup.
    static Task<> DownloadAssetBundles(BundleInfos inBundleInfos, Shared<AssetBundleStorage> inStorage,
                                       int inMaxDownloads, std::shared_ptr<AssetBundleManagerProgress> inProgress,
                                       CancellationToken inToken);

private:
    friend class BundleDownloadPool;
    using CreateDownloader = std::function<Shared<MorvekDownloaderBase>(bool inUseFallback)>;

    // Sends until it has an answer, by the rules of the context. Returns the last response.
    static Task<MorvekHttpResponse> sendRequest(CreateDownloader inCreateDownloaderCallback, CancellationToken inToken,
                                                Shared<RequestContext> inContext);
    static Task<bool> handleState(int inTaskId, Shared<RequestContext> inContext, MorvekHttpResponse inResponse,
                                  Shared<MorvekDownloaderBase> inDownloader, int inRetriesLeft,
                                  CancellationToken inToken);
    static Task<std::string> downloadManifestHash(CancellationToken inToken);
    // One small file, which is tried again until it comes or the player goes back to the title.
    static Task<MorvekHttpResponse> get(std::string inUrl, CancellationToken inToken);
    static Task<MorvekHttpResponse> getSilently(std::string inUrl, double inPatience, CancellationToken inToken);
    static Task<MorvekHttpResponse> getPicture(std::string inUrl, CancellationToken inToken);
};

}
