#pragma once

#include "Engine/Core/Bytes.h"
#include "Engine/Maps/Mercator.h"
#include "Engine/Tasks/Task.h"
#include "Engine/UI/Renderer.h"

namespace Engine {

class Texture;
struct MapTile;

// The pictures of a map's tiles, drawn as flat squares. They come one by one, the middle first; until then a tile
// shows the loading texture, or what it showed before.
class TileLayer final : public Renderer {
    COMPONENT(TileLayer, Renderer)
public:
    // Brings the bytes of a picture, or none.
    using Fetcher = std::function<Task<std::shared_ptr<const Bytes>>(CanonicalTileId inTileId, std::string inTilesetId,
                                                                     CancellationToken inToken)>;
    void SetFetcher(Fetcher inFetcher) { m_fetcher = std::move(inFetcher); }
    // Which pictures: every tile gets a new one.
    void SetSource(std::string inTilesetId);
    const std::string& Source() const { return m_tilesetId; }
    void SetLoadingTexture(Ref<Texture> inTexture) { m_loadingTexture = inTexture; }
    bool IsLoading() const;
    size_t TextureBytes() const;

    void DrawTo(Painter& inPainter) override;

protected:
    void update() override;
    void onDestroy() override;

private:
    friend class StreetMap;

    struct Tile {
        Vec3 position;
        Ref<Texture> picture;
        Ref<Texture> former;   // under it while it comes in
        std::string tilesetId; // of the picture that was asked for last
        double shownSince = 0;
        std::optional<CancellationSource> loading;

        float Shown() const; // how far the picture has come in
        void Leave();
    };
    void Show(const std::vector<MapTile>& inTiles, float inSize);
    Task<> load(UnwrappedTileId inId, std::string inTilesetId, CancellationToken inToken);
    bool takeTurn();
    void drawTile(Painter& inPainter, const Tile& inTile) const;

    Fetcher m_fetcher;
    std::string m_tilesetId;
    Ref<Texture> m_loadingTexture;
    float m_size = 0; // of a tile, in its parent's units
    std::map<UnwrappedTileId, Tile> m_tiles;
    int64_t m_turnFrame = 0;
    int m_turns = 0; // pictures that came in this frame
};

}
