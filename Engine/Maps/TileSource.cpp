/*
 * Answers requests for tiles out of a row of caches, and asks the server only when none of them
 * has a usable picture. What the server sends is checked, shared out to the caches and handed to
 * the caller as the same bytes. The listener, if one is set, is told of each stage as it happens.
 * Failures come back as a null pointer, a cancelled request as an exception.
 */
#include "Engine/Maps/TileSource.h"

#include "Engine/Graphics/Picture.h"
#include "Engine/Net/WebTransfer.h"

namespace Engine {

namespace {

using Listener = TileSourceListener;

// "Wed, 21 Oct 2026 07:28:00 GMT"
std::optional<std::chrono::system_clock::time_point> parseDate(const std::string& inText)
{
    std::tm parts {};
    // A missing header gives an empty text, which doesn't match and so yields no date.
    if (!strptime(inText.c_str(), "%a, %d %b %Y %H:%M:%S GMT", &parts))
        return {};
    // timegm reads the parts as UTC; mktime would shift them by the local time zone.
    return std::chrono::system_clock::from_time_t(timegm(&parts));
}

}

TileResponse TileResponse::Of(WebTransfer& ioTransfer)
{
    return {ioTransfer.ResponseCode(), ioTransfer.Error(), ioTransfer.TakeBody(), ioTransfer.ResponseHeader("ETag"),
            parseDate(ioTransfer.ResponseHeader("Last-Modified"))};
}

TileSource::TileSource(std::vector<Shared<TileCache>> inCaches, Requester inRequester, int inTimeLimit)
    : m_caches(std::move(inCaches)), m_requester(std::move(inRequester)), m_timeLimit(inTimeLimit)
{
}

void TileSource::tell(auto inEvent, const auto&... inArguments) const
{
    if (m_listener)
        (m_listener->*inEvent)(inArguments...);
}

Task<std::shared_ptr<const Bytes>> TileSource::Get(std::string inTilesetId, CanonicalTileId inTileId, std::string inUrl,
                                                   CancellationToken inToken)
{
    tell(&Listener::OnWebFileSourceRequest, inTileId, inTilesetId);
    if (auto kept = findInCaches(inTilesetId, inTileId))
        co_return kept;
    tell(&Listener::OnWebFileSourceApiCall, inTileId, inTilesetId, inUrl);
    TileResponse response = co_await m_requester(inUrl, m_timeLimit, inToken);
    // Once cancelled, the answer is neither reported nor stored.
    inToken.ThrowIfCancelled();
    // An error that is there already keeps its text. The one set here keeps the answer out of the
    // caches.
    if (!response.HasError() && !Picture::IsPicture(response.data))
        response.error = "The answer is no picture"; // but the page of a hotspot, say
    // Has to come before the store, which empties the response.
    tell(&Listener::OnWebFileSourceApiCallDone, inTileId, inTilesetId, inUrl, response);
    if (response.HasError())
        co_return nullptr;
    co_return store(inTilesetId, inTileId, std::move(response));
}

std::shared_ptr<const Bytes> TileSource::findInCaches(const std::string& inTilesetId, CanonicalTileId inTileId) const
{
    for (const Shared<TileCache>& cache : m_caches) {
        // An entry that is no picture counts as a miss, and the next cache is tried. An item's
        // data must not be null.
        if (const auto item = cache->Get(inTilesetId, inTileId); item && Picture::IsPicture(*item->data)) {
            tell(&Listener::OnWebFileSourceCacheHit, inTileId, inTilesetId, *cache, *item);
            return item->data;
        }
    }
    return nullptr;
}

std::shared_ptr<const Bytes> TileSource::store(const std::string& inTilesetId, CanonicalTileId inTileId,
                                               TileResponse inResponse) const
{
    const TileItem item {std::make_shared<const Bytes>(std::move(inResponse.data)), std::chrono::system_clock::now(),
                         std::move(inResponse.entityTag), inResponse.lastModified};
    // Replaces what is there, since a cache may still hold an entry that findInCaches passed over.
    for (const Shared<TileCache>& cache : m_caches)
        cache->Add(inTilesetId, inTileId, item, true);
    tell(&Listener::OnWebFileSourceCacheItemAdd, inTileId, inTilesetId, item);
    return item.data;
}

}
