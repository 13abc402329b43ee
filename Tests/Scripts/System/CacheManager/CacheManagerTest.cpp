/*
 * Follows a picture from the server through the cache on disk and back, counting requests to tell
 * a download from a cached copy. The first test is one long sequence in which each step relies on
 * the files and request counts left by the one before, so its steps can't be reordered freely. It
 * goes on to slow, stalled and abandoned downloads. The second test blocks the cache folder and
 * expects the picture nevertheless.
 */
#include "Scripts/System/CacheManager/CacheManager.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Scripts/Base/Utility/GarbageManager.h"
#include "Scripts/System/AssetBundleManager/MorvekAssetBundleHttp.h"
#include "Scripts/System/Errors/ErrorPopup.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Scripts/System/Transport/MorvekWebData.h"
#include "Tests/Support/GameStage.h"
#include "Tests/Support/TestServer.h"

namespace Morvek {
namespace {

TEST(CacheManager, KeepsPicturesUntilTheVersionChanges)
{
    Stage stage;
    const std::string png(AsText(Picture::Empty(9, 9).ToPng()));
    TestServer::Reply answer {.body = "<html>Please log in to this network</html>"};
    // The handler holds answer by reference, so each later assignment changes what the server says
    // from then on.
    TestServer server([&answer](const auto&) { return answer; });
    GameObject& managers = GameObject::Create("Managers");
    managers.AddComponent<RequestManager>().StaticUrl = "https://static.game.test";
    auto& garbage = managers.AddComponent<GarbageManager>();
    auto& cache = managers.AddComponent<CacheManager>();
    MorvekAssetBundleHttp::CreateDownloaderFactory();
    const auto request = [&] { return stage.Await(cache.GetSprite("banner/top.png", {})); };

    // A login page arrives as an ordinary successful answer. It must give no sprite and must not
    // be kept, or the next request would find it.
    EXPECT_FALSE(request());
    answer = {.body = png};
    const Ref<Sprite> first = request();
    ASSERT_TRUE(first);
    garbage.UnloadAssetBeforeNewScene();
    EXPECT_FALSE(first);
    EXPECT_TRUE(request());
    // The login page and the first picture make two. The request after the unload adds none, so it
    // was served from disk.
    EXPECT_EQ(server.Count("/banner/top.png?"), 2u);

    const std::vector<std::filesystem::path> kept = Files::List(PersistentFolder::Path() / "Cache/Textures");
    ASSERT_EQ(kept.size(), 1u);
    EXPECT_FALSE(Files::ReadText(kept[0]).contains("PNG")) << "encrypted";
    std::string damaged = Files::ReadText(kept[0]);
    damaged[0] ^= 1; // which only the picture's reader notices
    // One content differs from the kept file by a single bit, the other is no stored picture at
    // all. Both must lead to a new download, which takes the count from 2 to 4.
    for (const std::string& content : {damaged, std::string("damaged")}) {
        Files::Write(kept[0], content);
        EXPECT_TRUE(request());
    }
    EXPECT_EQ(server.Count("/banner/top.png?"), 4u);

    cache.SetCacheVer("6");
    // The old file goes at once, not at the next request.
    EXPECT_FALSE(Files::Exists(kept[0]));
    EXPECT_TRUE(request());
    EXPECT_EQ(server.Count("/banner/top.png?"), 5u);
    EXPECT_EQ(Files::List(PersistentFolder::Path() / "Cache/Textures6").size(), 1u);

    // Whatever the version is, it empties the cache, and nothing else.
    Files::Write(PersistentFolder::Path() / "Saved/game", std::string_view("precious"));
    // Appended to "Cache/Textures", the first version would climb up to the "Saved" folder, and
    // the second is far longer than file systems usually allow for a name.
    for (const std::string& version : {std::string("/../../Saved"), std::string(5000, 'v'), std::string()}) {
        const size_t before = server.Count("/banner/top.png?");
        cache.SetCacheVer(version);
        EXPECT_TRUE(request());
        EXPECT_EQ(server.Count("/banner/top.png?"), before + 1) << version;
    }
    EXPECT_EQ(Files::List(PersistentFolder::Path() / "Saved").size(), 1u);

    answer.status = 503;
    // Without this the kept picture would answer, and the 503 would never be seen.
    cache.DeleteCache();
    EXPECT_FALSE(request()) << "nobody waits for ever";

    answer = {.body = png, .manner = TestServer::Reply::Manner::Stalled};
    stage.OutrunWorkers();
    const auto halfOfItComes = [&](int which) { // while time stands still
        // The looks are counted only once the server has sent the half, which leaves the client
        // 500 more turns to take it in.
        return stage.Until([&, looks = 0]() mutable { return server.Halves() == which && ++looks > 500; });
    };
    const Task<Ref<Sprite>> slow = cache.GetSprite("banner/top.png", {});
    ASSERT_TRUE(halfOfItComes(1));
    stage.Pass(MorvekWebData::PICTURE_TIMEOUT + 2);
    server.Speak();
    EXPECT_TRUE(stage.Await(slow)) << "it comes on a slow net, too";

    const Task<Ref<Sprite>> overnight = cache.GetSprite("banner/night.png", {});
    ASSERT_TRUE(halfOfItComes(2));
    // The waiting connection keeps its half answer. Since Speak comes only after the await, the
    // picture must come from a new request that gets this full answer.
    answer = {.body = png};
    FrameLoop::TurnByHand(8 * 60 * 60); // the phone sleeps
    EXPECT_TRUE(stage.Await(overnight));
    server.Speak();

    CancellationSource left;
    const Task<Ref<Sprite>> unseen = cache.GetSprite("banner/side.png", left.Token());
    left.Cancel();
    EXPECT_TRUE(stage.Await(EndsCancelled(Untyped(unseen)))) << "who has left doesn't go on without it";
}

TEST(CacheManager, APictureThatCannotBeKeptIsShownAllTheSame)
{
    GameStage stage;
    const std::string png(AsText(Picture::Empty(9, 9).ToPng()));
    TestServer server([&png](const auto&) { return TestServer::Reply {.body = png}; });
    GameObject& managers = GameObject::Create("Managers");
    managers.AddComponent<RequestManager>().StaticUrl = "https://static.game.test";
    managers.AddComponent<GarbageManager>();
    auto& cache = managers.AddComponent<CacheManager>();
    MorvekAssetBundleHttp::CreateDownloaderFactory();
    const std::filesystem::path folder = PersistentFolder::Path() / "Cache/Textures";
    Files::Delete(folder);
    // A plain file where the folder belongs makes it impossible to store anything below it.
    Files::Write(folder, std::string_view("in its way"));

    EXPECT_TRUE(stage.Await(cache.GetSprite("banner/top.png", {})));
    EXPECT_FALSE(stage.Manager().ErrorPopup().IsActive());
}

}
}
