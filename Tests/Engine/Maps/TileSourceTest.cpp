/*
 * Checks how a TileSource gets a tile: it asks its caches in order, then the server, and keeps the
 * answer only if it is a picture. The fixture gives it two caches in memory and a server function
 * that returns m_answer, while a Diary writes down which steps the source reports. Further tests
 * cover which tile a full cache drops and the sums behind tile numbers and map places.
 */
#include "Engine/Maps/TileSource.h"
#include "Engine/Graphics/Picture.h"
#include "Engine/Stage.h"

namespace Engine {
namespace {

constexpr CanonicalTileId TILE {3, 7, 2};

TileItem item(std::string_view inText) { return {.data = std::make_shared<const Bytes>(inText.begin(), inText.end())}; }

class Diary final : public TileSourceListener {
public:
    std::vector<std::string> lines;

    void OnWebFileSourceRequest(CanonicalTileId inTileId, const std::string& inSet) override
    {
        lines.push_back("request " + inSet + " " + inTileId.ToString());
    }
    void OnWebFileSourceCacheHit(CanonicalTileId, const std::string&, const TileCache&, const TileItem&) override
    {
        lines.push_back("hit");
    }
    void OnWebFileSourceApiCall(CanonicalTileId, const std::string&, const std::string& inUrl) override
    {
        lines.push_back("call " + inUrl);
    }
    void OnWebFileSourceApiCallDone(CanonicalTileId, const std::string&, const std::string&,
                                    const TileResponse& inResponse) override
    {
        lines.push_back(inResponse.HasError() ? "failed" : "done");
    }
    void OnWebFileSourceCacheItemAdd(CanonicalTileId, const std::string&, const TileItem&) override
    {
        lines.push_back("add");
    }
};

// Its server gives whatever answer there is just now.
class TileSourceTest : public testing::Test {
protected:
    std::shared_ptr<const Bytes> get() { return stage.Await(m_source->Get("town", TILE, "https://tiles/3/7/2", {})); }

    Stage stage;
    const Bytes m_picture = Picture::Empty(1, 1).ToPng();
    const Shared<MemoryTileCache> m_first = Make<MemoryTileCache>(10), m_second = Make<MemoryTileCache>(10);
    TileResponse m_answer {.status = 200, .data = m_picture};
    // The function reads m_answer anew at each request, so a test changes the server by setting
    // that field. The answer is set before the task is returned, so there is nothing to wait for.
    const Shared<TileSource> m_source = Make<TileSource>(
        std::vector<Shared<TileCache>> {m_first, m_second},
        [this](std::string, int, CancellationToken) -> Task<TileResponse> {
            TaskSource<TileResponse> answer;
            answer.Set(TileResponse(m_answer));
            return answer.Get();
        },
        30);
};

TEST_F(TileSourceTest, AsksItsCachesBeforeTheServer)
{
    Diary diary;
    m_source->SetListener(&diary);
    // The status is still 200; the error text alone makes the answer a failure.
    m_answer.error = "busy";
    EXPECT_EQ(get(), nullptr);
    m_answer.error.clear();
    EXPECT_EQ(*get(), m_picture);
    EXPECT_EQ(*get(), m_picture);
    // The failure is not kept, so the second request calls the server again, and only the third is
    // a hit. There is one "add" although both caches hold the tile afterwards.
    EXPECT_EQ(
        diary.lines,
        (std::vector<std::string> {"request town 3/7/2", "call https://tiles/3/7/2", "failed", "request town 3/7/2",
                                   "call https://tiles/3/7/2", "done", "add", "request town 3/7/2", "hit"}));
    EXPECT_TRUE(m_first->Get("town", TILE) && m_second->Get("town", TILE));
}

// A hotspot answers every request with its own page, as a success.
TEST_F(TileSourceTest, KeepsNothingButPictures)
{
    const TileItem page = item("<html>Welcome!</html>");
    m_answer.data = *page.data;
    EXPECT_EQ(get(), nullptr);
    EXPECT_FALSE(m_first->Get("town", TILE));

    // A page already in a cache must not count as a hit: the source asks the server and puts the
    // picture in its place.
    m_second->Add("town", TILE, page, true); // before pages were told from pictures
    m_answer.data = m_picture;
    EXPECT_EQ(*get(), m_picture);
    EXPECT_EQ(*m_second->Get("town", TILE)->data, m_picture);
}

TEST(MemoryTileCache, ForgetsWhatWasNotAskedForLongest)
{
    MemoryTileCache cache(2);
    cache.Add("a", TILE, item("one"), true);
    cache.Add("b", TILE, item("two"), true);
    EXPECT_TRUE(cache.Get("a", TILE));
    // With false an item that is there already stays: the size is still 3 for "one", not 5 for
    // "other". Asking for "a" also leaves "b" as the one to go when "c" needs room.
    cache.Add("a", TILE, item("other"), false);
    EXPECT_EQ(cache.Get("a", TILE)->data->size(), 3);
    cache.Add("c", TILE, item("three"), true);
    EXPECT_FALSE(cache.Get("b", TILE));
    EXPECT_TRUE(cache.Get("a", TILE) && cache.Get("c", TILE));
}

TEST(UnwrappedTileId, GoesRoundTheWorldButNotOverItsPoles)
{
    // Zoom 2 has four columns and four rows. Columns wrap, so -1 becomes 3 and 9 becomes 1, but
    // the rows -1 and 4 do not exist.
    EXPECT_EQ(UnwrappedTileId(2, -1, 1).Canonical(), CanonicalTileId(2, 3, 1));
    EXPECT_EQ(UnwrappedTileId(2, 9, 1).Canonical(), CanonicalTileId(2, 1, 1));
    EXPECT_FALSE(UnwrappedTileId(2, 0, -1).IsInRows());
    EXPECT_FALSE(UnwrappedTileId(2, 0, 4).IsInRows());
    const RectD world = UnwrappedTileId(0, 0, 0).Bounds();
    EXPECT_DOUBLE_EQ(world.min.y, Mercator::HALF_WIDTH) << "the north comes first";
    // Latitude comes first, then longitude; the way to metres and back may lose no more than
    // rounding does.
    const Vector2d place {35.6812, 139.7671}, back = Mercator::ToLatLng(Mercator::ToMetres(place));
    EXPECT_NEAR(back.x, place.x, 1e-9);
    EXPECT_NEAR(back.y, place.y, 1e-9);
}

}
}
