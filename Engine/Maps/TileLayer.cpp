/*
 * Keeps one picture for each tile the map shows, and draws them as squares that fade in. Show
 * takes over the map's list of tiles, and update then finds those whose picture belongs to another
 * set and starts a load for the nearest. A load fetches the bytes, decodes them on a worker, waits
 * for its turn and only then makes the texture. The tiles' own set names carry the state between
 * these steps, so a change of source needs no more than a new name.
 */
#include "Engine/Maps/TileLayer.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Time.h"
#include "Engine/Graphics/Painter.h"
#include "Engine/Maps/StreetMap.h"
#include "Engine/Scenes/Transform.h"

namespace Engine {

VIEW(TileLayer)

namespace {

// So that no frame takes long.
constexpr int REQUESTS_IN_A_FRAME = 4;
constexpr int PICTURES_IN_A_FRAME = 2;
constexpr double FADE_SECONDS = 0.25;
constexpr Vec3 LYING {90, 0, 0};

}

void TileLayer::Tile::Leave()
{
    if (loading)
        loading->Cancel();
    DestroyNow(picture);
    DestroyNow(former);
}

float TileLayer::Tile::Shown() const
{
    // Grows from 0 to 1: 0.1 seconds after the picture came, it is 0.1 / 0.25 = 0.4.
    return picture ? std::min(float((Time::Now() - shownSince) / FADE_SECONDS), 1.f) : 0;
}

void TileLayer::SetSource(std::string inTilesetId) { m_tilesetId = std::move(inTilesetId); }

void TileLayer::Show(const std::vector<MapTile>& inTiles, float inSize)
{
    m_size = inSize;
    std::map<UnwrappedTileId, Tile> shown;
    for (const MapTile& tile : inTiles) {
        // Moving the whole node keeps the picture, the fade and a running load of a tile that
        // stays on the map.
        auto node = m_tiles.extract(tile.id);
        Tile& kept = node ? shown.insert(std::move(node)).position->second : shown[tile.id];
        kept.position = tile.localPosition;
    }
    // Whatever is still in the old map has left the view.
    for (auto& [id, tile] : m_tiles)
        tile.Leave();
    m_tiles = std::move(shown);
}

void TileLayer::update()
{
    if (!m_fetcher || m_tilesetId.empty())
        return;
    std::vector<std::pair<float, UnwrappedTileId>> waiting;
    for (auto& [id, tile] : m_tiles) {
        // The former picture is needed only until the new one covers it fully.
        if (tile.former && tile.Shown() >= 1)
            DestroyNow(tile.former);
        // The name is set when the request starts, so a tile whose picture couldn't be had isn't
        // asked for again in each frame.
        if (tile.tilesetId != m_tilesetId)
            waiting.emplace_back(tile.position.Length(), id);
    }
    // Pairs sort by distance first, so the tiles nearest the layer's middle get this frame's
    // requests; the others wait for a later frame.
    std::ranges::sort(waiting);
    waiting.resize(std::min<size_t>(waiting.size(), REQUESTS_IN_A_FRAME));
    for (const auto& [distance, id] : waiting) {
        Tile& tile = m_tiles[id];
        if (tile.loading)
            tile.loading->Cancel();
        tile.tilesetId = m_tilesetId;
        tile.loading.emplace({DestroyToken()});
        load(id, m_tilesetId, tile.loading->Token()).Forget();
    }
}

Task<> TileLayer::load(UnwrappedTileId inId, std::string inTilesetId, CancellationToken inToken)
{
    const std::shared_ptr<const Bytes> bytes = co_await m_fetcher(inId.Canonical(), inTilesetId, inToken);
    // The tile may have left, or been asked for another set, during the wait. Both cancel this
    // load, and it must not touch the tile then.
    inToken.ThrowIfCancelled();
    const auto picture = std::make_shared<std::optional<Picture>>();
    if (bytes) {
        // The worker gets its own copies of the shared pointers, so the bytes and the result last
        // as long as it needs them.
        co_await RunOnWorker([=] {
            *picture = Picture::Decode(*bytes);
            if (*picture)
                (*picture)->MultiplyByAlpha();
        });
        co_await WaitUntil([this] { return takeTurn(); }, inToken);
    }
    Tile& tile = m_tiles.at(inId);
    tile.loading.reset();
    if (!*picture)
        co_return; // the loading texture stays
    // A third picture may come before the second has faded in; the oldest one has to go before its
    // place is taken.
    DestroyNow(tile.former);
    tile.former = std::exchange(tile.picture, nullptr);
    tile.picture = new Texture(std::move(**picture));
    tile.shownSince = Time::Now();
}

bool TileLayer::takeTurn()
{
    // The exchange returns the frame of the last call, so the count starts anew with the first
    // call in a frame. The third call in one frame gets 3 and is refused.
    if (std::exchange(m_turnFrame, Time::Frame()) != Time::Frame())
        m_turns = 0;
    return ++m_turns <= PICTURES_IN_A_FRAME;
}

bool TileLayer::IsLoading() const
{
    // A tile that still waits for its request counts as loading too.
    return std::ranges::any_of(
        m_tiles, [this](const auto& tile) { return tile.second.loading || tile.second.tilesetId != m_tilesetId; });
}

size_t TileLayer::TextureBytes() const
{
    size_t bytes = 0;
    for (const auto& [id, tile] : m_tiles) {
        // Four bytes for each pixel: a picture of 256 by 256 counts as 262144.
        for (const Ref<Texture>& texture : {tile.picture, tile.former})
            bytes += texture ? size_t(texture->Width()) * texture->Height() * 4 : 0;
    }
    return bytes;
}

void TileLayer::DrawTo(Painter& inPainter)
{
    inPainter.SetMaterial(nullptr);
    for (const auto& [id, tile] : m_tiles)
        drawTile(inPainter, tile);
}

void TileLayer::drawTile(Painter& inPainter, const Tile& inTile) const
{
    inPainter.SetTransform(GetTransform().ToWorld()
                           * Matrix::Placed(inTile.position, Quaternion::Euler(LYING), Vec3::ONE));
    const Rect rect {-m_size / 2, -m_size / 2, m_size, m_size};
    const float shown = inTile.Shown();
    // At 0.4 the ground is drawn solid and the picture over it with alpha 0.4, so nothing behind
    // the map shines through.
    const Ref<Texture>& ground = inTile.former ? inTile.former : m_loadingTexture;
    if (shown < 1 && ground)
        inPainter.DrawRect(rect, Color::WHITE, ground.Get());
    if (shown > 0)
        inPainter.DrawRect(rect, Color::WHITE.WithAlpha(shown), inTile.picture.Get());
}

void TileLayer::onDestroy()
{
    for (auto& [id, tile] : m_tiles)
        tile.Leave();
    m_tiles.clear();
}

}
