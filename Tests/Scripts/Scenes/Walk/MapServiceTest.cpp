/*
 * Checks what the map of the walk relies on: the tile cache on the disk, tile addresses, error
 * codes, web requests, the question about the token and the daily counts. Requests go to a
 * TestServer whose handler picks each reply, while the stage moves time on, so pauses and retries
 * show in how often the server was asked. The cache tests compare the cache's answers with the
 * files themselves. The daily counts are fed through the shared MapboxEvent, and a clock set by
 * hand decides which day they belong to.
 */
#include "Engine/Crypto/Digest.h"
#include "Engine/Crypto/Zlib.h"
#include "Engine/Device/Phone.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Scenes/Walk/Common/MapboxSdkException.h"
#include "Scripts/Scenes/Walk/WalkMapbox/FileCache.h"
#include "Scripts/Scenes/Walk/WalkMapbox/MapboxAccess.h"
#include "Scripts/Scenes/Walk/WalkMapbox/MapboxWebRequest.h"
#include "Scripts/Scenes/Walk/WalkMapbox/MorvekRaster.h"
#include "Scripts/Scenes/Walk/WalkMapbox/Stats/MapboxDailyStatsLogger.h"
#include "Scripts/System/Errors/ErrorPopup.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Tests/Support/GameStage.h"
#include "Tests/Support/TestServer.h"

#include <utime.h>

namespace Morvek {
namespace {

constexpr CanonicalTileId TILE {17, 5, 9};
const std::string TOWN = "https://tile.morvek.test/en/styles/jovwalk-night";

TileItem item(size_t inSize) { return {.data = std::make_shared<const Bytes>(inSize, uint8_t(7))}; }

// Spells the path out apart from the cache, so a change of the cache's layout shows up here. Tile
// 17/5/9 is the file 5_9 in a folder 17, below a folder named by the MD5 of the style's address.
std::filesystem::path fileOf(CanonicalTileId inTile)
{
    return PersistentFolder::Path() / "MapCache" / Md5::HexOf(AsBytes(TOWN)) / std::to_string(inTile.z)
        / Format("{}_{}", inTile.x, inTile.y);
}

TEST(FileCache, KeepsTilesForThirtyDays)
{
    Stage stage;
    const auto cache = Make<FileCache>(std::nullopt, true, 8);
    const auto add = [&](size_t size, bool isReplacing) {
        cache->Add(TOWN, TILE, item(size), isReplacing);
        // What Add begins gets a frame before the cache or the disk is asked.
        stage.Frame();
    };
    add(1000, true);
    EXPECT_EQ(cache->Get(TOWN, TILE)->data->size(), 1000);
    // The file holds a raw deflate stream, which gives the 1000 bytes back once it is inflated.
    EXPECT_EQ(Zlib::InflateUnwrapped(Files::Read(fileOf(TILE))).size(), 1000);
    // Without replacing, the tile that is already there stays and the 2000 bytes are dropped.
    add(2000, false);
    EXPECT_EQ(cache->Get(TOWN, TILE)->data->size(), 1000);
    add(2000, true);
    EXPECT_EQ(cache->Get(TOWN, TILE)->data->size(), 2000);
    EXPECT_EQ(cache->CacheFileTotalCount(), 1);
    // The total counts the bytes as they lie on the disk, compressed, and no longer includes the
    // tile that was replaced.
    EXPECT_EQ(cache->CacheFileTotalSize(), int64_t(std::filesystem::file_size(fileOf(TILE))));

    const auto written = std::chrono::system_clock::now();
    Time::SetWall(written + std::chrono::days(30) - std::chrono::hours(1));
    EXPECT_TRUE(cache->Get(TOWN, TILE));
    Time::SetWall(written + std::chrono::days(30) + std::chrono::hours(1));
    EXPECT_FALSE(cache->Get(TOWN, TILE));
    // Get refuses a tile that is too old but leaves its file where it is.
    EXPECT_TRUE(Files::Exists(fileOf(TILE)));
    // The clock goes back to the time of writing, so the next miss comes from the spoilt contents
    // and not from age.
    Time::SetWall(written);
    Files::Write(fileOf(TILE), "no tile");
    EXPECT_FALSE(cache->Get(TOWN, TILE));

    FileCache::ClearCacheFiles();
    // The clearing is static, yet the count of this cache has to drop with it.
    EXPECT_EQ(cache->CacheFileTotalCount(), 0);
    EXPECT_FALSE(Files::Exists(fileOf(TILE)));
}

TEST(FileCache, ThrowsAwayWhatWasNotUsedLongest)
{
    Stage stage;
    const auto cache = Make<FileCache>(20, false, 8);
    const auto tile = [](int x) { return CanonicalTileId {17, x, 0}; };
    for (int x = 0; x < 20; ++x) {
        cache->Add(TOWN, tile(x), item(10), true);
        stage.Frame();
        // The access times run from 0 to 19 seconds after the epoch, which makes tile 0 the one
        // unused longest, while the modification time stays at the present.
        const utimbuf times {.actime = x, .modtime = std::time(nullptr)}; // a disk's clock may have long steps
        utime(fileOf(tile(x)).c_str(), &times);
    }
    EXPECT_EQ(cache->CacheFileTotalCount(), 20);
    EXPECT_TRUE(cache->Get(TOWN, tile(0))); // used again
    cache->Add(TOWN, tile(20), item(10), true);
    stage.Frame();
    // The 21st tile passes the limit of 20, and three go at once to leave 18. Get has renewed tile
    // 0, so tile 1 is now first in line.
    EXPECT_EQ(cache->CacheFileTotalCount(), 18);
    EXPECT_TRUE(cache->Get(TOWN, tile(0)));
    EXPECT_FALSE(cache->Get(TOWN, tile(1)));
}

TEST(MorvekRaster, FindsTheServerOfEachStyle)
{
    EXPECT_EQ(MorvekRaster::MakeMorvekRaster({3, 7, 2}, TOWN), TOWN + "/3/7/2.png");
    EXPECT_EQ(MorvekRaster::MakeUrl({3, 7, 2}, TOWN, true), TOWN + "/3/7/2@2x.png");
    // The address of another server is a pattern to fill in; {r} vanishes when the doubled size is
    // not wanted.
    EXPECT_EQ(MorvekRaster::MakeUrl({3, 7, 2}, "https://maps.example/{z}/{x}/{y}{r}.jpg", false),
              "https://maps.example/3/7/2.jpg");
    EXPECT_FALSE(MorvekRaster::IsMorvekServerURL("tile.morvek.test/en"));
    EXPECT_FALSE(MorvekRaster::IsMorvekServerURL(""));
    // MakeUrl accepts such an address, but this method throws for it.
    EXPECT_THROW(MorvekRaster::MakeMorvekRaster(TILE, "https://maps.example"), std::invalid_argument);
}

TEST(MapboxSdkException, CodesKeepTheLastThreeDigits)
{
    GameStage stage;
    using Type = MapboxSdkException::ErrorType;
    // 1404 leaves 404 behind the 722 of its type, and 0 is filled up to 000 behind 721.
    EXPECT_EQ(MapboxSdkException(Type::HttpRequest, 1404, {}).ErrorCode(), 722404);
    EXPECT_EQ(MapboxSdkException(Type::Token, 0, {}).ErrorCode(), 721000);
    EXPECT_EQ(MapboxSdkException::MakeErrorMessage("https://a", 404, "x"),
              R"({"Url":"https://a","ResponseCode":404,"Message":"x"})");
}

TEST(MapboxWebRequest, WaitsForBusyServersAndForTheNetwork)
{
    GameStage stage;
    int asked = 0;
    TestServer server([&asked](const TestServer::Request&) -> TestServer::Reply {
        ++asked;
        if (asked == 1)
            return {.status = 503, .headers = {{"Retry-After", "10"}}};
        if (asked == 2)
            return {.status = 429};
        if (asked == 3) // a hotspot's own page
            return {.body = "<html>Welcome</html>", .headers = {{"Content-Type", "text/html; charset=utf-8"}}};
        return {.body = "tile"};
    });
    Phone::Current().network = Reachability::None;
    const Task<TileResponse> request = MapboxWebRequest::Send("https://tile.morvek.test/1", 30, {});
    // Without a network the request waits, and the server hears nothing of it.
    stage.Pass(20);
    EXPECT_EQ(asked, 0);
    Phone::Current().network = Reachability::LocalNetwork;
    // Nine seconds are less than the 10 that Retry-After asks for; the two that follow go past
    // them.
    stage.Pass(9);
    EXPECT_EQ(asked, 1);
    stage.Pass(2);
    EXPECT_EQ(asked, 2);
    // The 429 names no delay, and the pause that the request then chooses itself is longer than
    // these four seconds.
    stage.Pass(4);
    EXPECT_EQ(asked, 2);
    // The third reply is a web page and must not be taken for a tile, so it takes a fourth request
    // to bring the data.
    EXPECT_EQ(AsText(stage.Await(request).data), "tile");
    EXPECT_FALSE(stage.Manager().ErrorPopup().IsActive());
}

TEST(MapboxWebRequest, SharesASlowNetworkAmongFew)
{
    GameStage stage;
    stage.OutrunWorkers();
    TestServer server([](const TestServer::Request&) -> TestServer::Reply {
        // Answers are held back, so the requests that have started stay busy while they are
        // counted.
        return {.body = "tile", .manner = TestServer::Reply::Manner::Silent};
    });
    std::vector<Task<TileResponse>> requests;
    for (int i = 0; i < 25; ++i)
        requests.push_back(MapboxWebRequest::Send("https://tile.morvek.test/1", 30, {}));
    stage.Frame(3);
    EXPECT_LT(BusyWorkers(), 6) << "all at once would run out of time";
    // One request has to meet the silent handler before it is replaced. The new handler is in
    // place before Speak, so the requests that were still waiting their turn get their answers
    // without delay.
    ASSERT_TRUE(stage.Until([&server] { return server.Count("/") > 0; }));
    server.SetHandler([](const TestServer::Request&) { return TestServer::Reply {.body = "tile"}; });
    server.Speak();
    for (const Task<TileResponse>& request : requests)
        EXPECT_EQ(AsText(stage.Await(request).data), "tile");
}

TEST(MapboxWebRequest, LogsAndReportsARefusalWithoutTheToken)
{
    GameStage stage;
    GameObject::Create("Requests").AddComponent<RequestManager>().AppUrl = "https://app.game.test";
    TestServer server([](const TestServer::Request& request) -> TestServer::Reply {
        // The tile's address is known by the token in its query and gets the 404; the report sent
        // afterwards gets 200.
        return {.body = "{}", .status = request.path.contains("token") ? 404 : 200};
    });
    stage.Await(MapboxWebRequest::Send("https://tile.morvek.test/1.png?access_token=secret", 30, {}));
    ASSERT_TRUE(stage.Until([&server] { return server.Requests().size() == 2; }));
    // The first request is the refused tile, the second the report about it. Both texts have to
    // name the tile but drop its query.
    const std::string log = stage.TakeReports().at(0), report = server.Requests()[1].Field("error_message");
    EXPECT_TRUE(log.starts_with("[WALK-MAP] ")) << log;
    for (const std::string& text : {log, report})
        EXPECT_TRUE(text.contains("/1.png") && !text.contains("secret")) << text;
}

TEST(MapboxAccess, TheQuestionAboutTheTokenMindsNoHotspotAndEndsWithTheWalk)
{
    GameStage stage;
    const auto begin = [](CancellationToken token) {
        MapboxAccess::SetConfiguration(R"({"AccessToken": "key"})", token);
    };
    TestServer server([](const TestServer::Request&) { return TestServer::Reply {.body = "<html>Welcome</html>"}; });
    begin({});
    ASSERT_TRUE(stage.Until([&server] { return server.Count("/") == 1; }));
    // A web page instead of an answer must neither open the popup nor cost the token that was set.
    stage.Pass(1);
    EXPECT_EQ(MapboxAccess::Configuration().AccessToken, "key");
    EXPECT_FALSE(stage.Manager().ErrorPopup().IsActive());

    server.SetHandler([](const TestServer::Request&) { return TestServer::Reply {.status = 503}; });
    CancellationSource walk;
    begin(walk.Token());
    ASSERT_TRUE(stage.Until([&server] { return server.Count("/") == 2; }));
    walk.Cancel();
    // Twenty seconds leave room for another attempt after the 503, so an unchanged count shows
    // that cancelling ended it.
    stage.Pass(20);
    EXPECT_EQ(server.Count("/"), 2);
}

TEST(MapboxDailyStats, CountEachDayByItself)
{
    GameStage stage;
    ApptimeManager& clock = stage.Manager().GetGameObject().AddComponent<ApptimeManager>();
    clock.SetNow(ReadDateTime("2026-12-10 23:59:00"));
    GameObject& object = GameObject::Create("Stats");
    object.AddComponent<MapboxDailyStatsChecker>();
    object.AddComponent<MapboxDailyStatsLogger>();
    MapboxEvent& events = MapboxEvent::Instance();
    // One round adds one to each kind of count. The cache that is passed along decides whether a
    // hit counts for the files or for the memory.
    const auto count = [&] {
        events.OnWebFileSourceRequest(TILE, TOWN);
        events.OnWebFileSourceCacheHit(TILE, TOWN, *Make<FileCache>(std::nullopt, true, 1), {});
        events.OnWebFileSourceCacheHit(TILE, TOWN, *Make<MemoryTileCache>(1), {});
        events.OnWebFileSourceApiCall(TILE, TOWN, {});
        events.OnWebFileSourceApiCallDone(TILE, TOWN, {}, {.error = "no"});
    };
    count();
    count();
    // Midnight passes without a frame in between, so the counting itself has to notice the new
    // date.
    clock.SetNow(ReadDateTime("2026-12-11 00:01:00"));
    count();
    const MapboxDailyStats today = MapboxDailyStatsChecker::Instance()->CurrentStats();
    EXPECT_EQ(today.Date(), Date(2026, 12, 11));
    EXPECT_EQ(today.m_tileRequestCount, 1);
    stage.Frame();
    // The finished day is read back from its saved stats: two rounds were counted before midnight.
    const MapboxDailyStats yesterday = MapboxDailyStatsLogger::LoadStats({2026, 12, 10}).value();
    EXPECT_EQ(yesterday.m_tileFileCacheHitCount, 2);
    EXPECT_EQ(yesterday.m_tileApiCallErrorCount, 2);

    DestroyNow(&object);
    // The new checker has to go on from what was saved for the 11th, or it would begin at 0.
    GameObject::Create("Stats").AddComponent<MapboxDailyStatsChecker>();
    EXPECT_EQ(MapboxDailyStatsChecker::Instance()->CurrentStats().m_tileMemoryCacheHitCount, 1) << "kept";
    EXPECT_EQ(MapboxDailyStatsLogger::GetSavedStatsList(), (std::vector<Date> {{2026, 12, 10}, {2026, 12, 11}}));
    EXPECT_TRUE(MapboxDailyStatsLogger::DeleteStats({2026, 12, 10}));
    // The result tells whether there was anything to delete, so the second call gives false.
    EXPECT_FALSE(MapboxDailyStatsLogger::DeleteStats({2026, 12, 10}));
}

}
}
