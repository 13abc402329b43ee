/*
 * Gets tile pictures that the cache lacks from a host and passes them to those who wait.
 * Initialize readies the cache, lets its announcements fill a queue, and starts a fixed number of
 * loops which each take one reference at a time; another loop saves the manifests at intervals. A
 * download is retried, stored through the cache and then completes its reference, with an empty
 * texture if it failed. The loops run on the component's own token and end with it.
 */
#include "Scripts/Scenes/Walk/Tiles/TileTextureManager.h"

#include "Engine/Storage/Files.h"
#include "Scripts/System/Storage/AstcHeader.h"

namespace Morvek {

VIEW(TileTextureManager, m_hostUrl, m_maxRequestCount, m_maxRetryCount, m_cacheMaxSizeMB, m_cacheExpireDays,
     m_cacheSaveInterval)

namespace {

constexpr int CACHE_VERSION = 1;
constexpr double RETRY_SECONDS = 0.5; // more with each attempt

// A desktop's graphics device has no blocks of its own, and the platform would unpack them in memory.
constexpr TileTextureType SUPPORTED_TYPE = TileTextureType::Png;

Texture* makeTexture(const Bytes& inBody, TileTextureType inType)
{
    if (inType == TileTextureType::Png)
        return Texture::Decode(inBody);
    // Reading the header needs that many bytes, so a shorter body is turned away first.
    if (inBody.size() < AstcHeaderUtils::HEADER_SIZE)
        return nullptr;
    const AstcHeader header = AstcHeaderUtils::ReadHeader(inBody);
    if (!AstcHeaderUtils::Validate(header))
        return nullptr;
    const auto [width, height] = AstcHeaderUtils::GetSize(header);
    AstcHeaderUtils::GetFormat(header); // throws for blocks that no device knows
    std::optional<Picture> picture = Picture::DecodeAstc(BytesView(inBody).subspan(AstcHeaderUtils::HEADER_SIZE), width,
                                                         height, header.BlockSizeX, header.BlockSizeY);
    return picture ? new Texture(std::move(*picture)) : nullptr;
}

}

Task<> TileTextureManager::Initialize()
{
    const CancellationToken token = DestroyToken();
    m_textureCache = Make<MapTileTextureCache>(m_cacheMaxSizeMB, m_cacheExpireDays);
    // Comes before the loops start, since their downloads are entered in its manifests.
    co_await m_textureCache->Initialize(CACHE_VERSION, token);
    answer(m_textureCache->TextureNeedsDownloadObservable(),
           [this](const Shared<TileTextureReference>& reference) { m_loadingTextureReferences.push_back(reference); });
    // Each loop has one request under way, so their number is the limit of simultaneous downloads.
    for (int i = 0; i < m_maxRequestCount; ++i)
        processRequests(token).Forget();
    saveCacheProcess(token).Forget();
}

void TileTextureManager::onDestroy()
{
    if (m_textureCache)
        m_textureCache->Dispose();
}

std::string TileTextureManager::urlOf(const TileLoadArgs& inTileArgs, TileTextureType inType) const
{
    // Cuts off slashes at the end, so that none is doubled; of slashes alone nothing is left, as
    // npos plus one is 0.
    const std::string host = m_hostUrl.substr(0, m_hostUrl.find_last_not_of('/') + 1);
    // Tile 3, 5 at zoom 16 by night gives styles/jovwalk-night/16/3/5.png: the zoom comes first,
    // unlike in FileName.
    return Format("{}/styles/{}/{}/{}/{}{}", host, TileConst::TimeOfDayToStyle(inTileArgs.Time), inTileArgs.ZoomLevel,
                  inTileArgs.TileX, inTileArgs.TileY, inType == TileTextureType::Astc ? ".astc" : ".png");
}

Task<> TileTextureManager::processRequests(CancellationToken inToken)
{
    while (true) {
        co_await WaitUntil([this] { return !m_loadingTextureReferences.empty(); }, inToken);
        // Nothing is awaited between looking at the front and removing it, so no two loops take
        // the same reference.
        const Shared<TileTextureReference> reference = m_loadingTextureReferences.front();
        m_loadingTextureReferences.pop_front();
        co_await request(reference, inToken);
    }
}

// However it ends, those who wait for the picture go on.
Task<> TileTextureManager::request(Shared<TileTextureReference> inReference, CancellationToken inToken)
{
    ++m_loadingTextureCount;
    // Ends with the component or with the reference, whichever is cancelled first.
    const CancellationSource linked {inToken, inReference->Token()};
    Ref<Texture> texture;
    try {
        if (!linked.IsCancelled())
            texture = co_await download(inReference->TileArgs, linked.Token());
    } catch (const std::exception&) {
        // This one alone has failed, or isn't wanted any more.
    }
    inReference->SetComplete(texture);
    --m_loadingTextureCount;
}

Task<Ref<Texture>> TileTextureManager::download(TileLoadArgs inTileArgs, CancellationToken inToken)
{
    Ref<Texture> texture;
    // Counts the first attempt too: with 3 there are at most three requests.
    for (int attempt = 0; attempt < m_maxRetryCount && !texture; ++attempt) {
        const Shared<MorvekDownloaderBase> downloader =
            m_downloaderFactory.Get(urlOf(inTileArgs, SUPPORTED_TYPE), false);
        const MorvekHttpResponse response = co_await downloader->Send(inToken);
        inToken.ThrowIfCancelled();
        if (response.IsRetriableError()) {
            // Attempts count from 0, so the waits are 0, 0.5 and 1 second.
            co_await Delay(attempt * RETRY_SECONDS, inToken);
            continue;
        }
        const std::shared_ptr<const ResponseContentBuffer> content = response.GetContentAs<ResponseContentBuffer>();
        texture = makeTexture(content->Data, SUPPORTED_TYPE);
        if (!texture)
            continue;
        // If Add throws, the texture is destroyed, and request completes the reference with none.
        Finally drop([texture] { DestroyNow(texture); }); // nobody has it yet
        co_await m_textureCache->Add(inTileArgs, content->Data, SUPPORTED_TYPE, inToken);
        drop.Dismiss();
    }
    co_return texture;
}

Task<> TileTextureManager::saveCacheProcess(CancellationToken inToken)
{
    while (true) {
        // The interval is in milliseconds; dividing by 1000.0 keeps fractions, as 500 gives 0.5
        // seconds.
        co_await Delay(m_cacheSaveInterval / 1000.0, inToken);
        try {
            co_await m_textureCache->SaveManifestsIfNeeded(inToken);
        } catch (const FileError&) {
            // The disk may be full: the next round tries again.
        }
    }
}

std::string TileTextureManager::GetCacheInfo() const
{
    return Format("{}\nテクスチャ：ロード中（待機中）: {} ({})", m_textureCache->GetInfoString(), m_loadingTextureCount,
                  m_loadingTextureReferences.size());
}

}
