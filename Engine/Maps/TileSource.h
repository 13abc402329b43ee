#pragma once

#include "Engine/Maps/TileCache.h"
#include "Engine/Tasks/Task.h"

namespace Engine {

class WebTransfer;

// What came of asking a server for a tile.
struct TileResponse {
    int status = 0;    // 0 when no answer began
    std::string error; // empty after a success
    Bytes data;
    std::string entityTag;
    std::optional<std::chrono::system_clock::time_point> lastModified;

    static TileResponse Of(WebTransfer& ioTransfer); // one that has ended: takes its body
    bool HasError() const { return !error.empty(); }
};

// Hears of everything that a tile source does.
class TileSourceListener {
public:
    virtual ~TileSourceListener() = default;
    virtual void OnWebFileSourceRequest(CanonicalTileId inTileId, const std::string& inTilesetId) = 0;
    virtual void OnWebFileSourceCacheHit(CanonicalTileId inTileId, const std::string& inTilesetId,
                                         const TileCache& inCache, const TileItem& inItem) = 0;
    virtual void OnWebFileSourceApiCall(CanonicalTileId inTileId, const std::string& inTilesetId,
                                        const std::string& inUrl) = 0;
    virtual void OnWebFileSourceApiCallDone(CanonicalTileId inTileId, const std::string& inTilesetId,
                                            const std::string& inUrl, const TileResponse& inResponse) = 0;
    virtual void OnWebFileSourceCacheItemAdd(CanonicalTileId inTileId, const std::string& inTilesetId,
                                             const TileItem& inItem) = 0;
};

// Brings tiles: out of the first cache that has them, or from a server, and then they go into every cache.
class TileSource final : public Counted {
public:
    // Sends one request, by the rules of whoever made the source.
    using Requester = std::function<Task<TileResponse>(std::string inUrl, int inTimeLimit, CancellationToken inToken)>;

    TileSource(std::vector<Shared<TileCache>> inCaches, Requester inRequester, int inTimeLimit);
    void SetListener(TileSourceListener* inListener) { m_listener = inListener; } // none, or one that outlives this

    // None when it can't be had.
    Task<std::shared_ptr<const Bytes>> Get(std::string inTilesetId, CanonicalTileId inTileId, std::string inUrl,
                                           CancellationToken inToken);

private:
    std::shared_ptr<const Bytes> findInCaches(const std::string& inTilesetId, CanonicalTileId inTileId) const;
    std::shared_ptr<const Bytes> store(const std::string& inTilesetId, CanonicalTileId inTileId,
                                       TileResponse inResponse) const;
    void tell(auto inEvent, const auto&... inArguments) const;

    std::vector<Shared<TileCache>> m_caches;
    Requester m_requester;
    int m_timeLimit; // in seconds
    TileSourceListener* m_listener = nullptr;
};

}
