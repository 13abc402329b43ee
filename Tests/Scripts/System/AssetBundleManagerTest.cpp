/*
 * Checks AssetBundleManager against a BundleServer: what it fetches, keeps, mends, loads and lets
 * go. A test puts bundles on the server, calls start() to read the manifest, then downloads or
 * loads. Calling start() again plays a new start of the game over the same folder. TakeRequests()
 * returns the requests since its last call and forgets them, so each call closes a step, and
 * moving one changes what the next must expect. SetTrouble() spoils the replies until it is given
 * an empty function.
 */
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"

#include "Engine/Assets/AssetBundle.h"
#include "Engine/Assets/BundleFile.h"
#include "Engine/Assets/Resources.h"
#include "Engine/Crypto/Zlib.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Engine/Text/Font.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/Assets/LocalizedResourceCache.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Base/Utility/GarbageManager.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/Errors/ErrorPopup.h"
#include "Scripts/System/SceneCleaner.h"
#include "Tests/Support/BundleServer.h"
#include "Tests/Support/GameStage.h"
#include "Tests/Support/MasterRows.h"

#include <sys/resource.h>

namespace Morvek {
namespace {

using Names = std::vector<std::string>;

class AssetBundleManagerTest : public testing::Test {
protected:
    AssetBundleManager& manager() { return *AssetBundleManager::Instance(); }
    void start() { stage.Await(manager().Initialize(BundleServer::URL, {})); }

    // Sorts the requests, because bundles are fetched side by side and arrive in no fixed order.
    // The progress values of several calls pile up in one list.
    Names downloadAll()
    {
        stage.Await(manager().DownloadAllBundles({}, [this](float progress) { progresses.push_back(progress); }));
        Names requests = server.TakeRequests();
        std::ranges::sort(requests);
        return requests;
    }

    // A missing asset becomes the text none, so that a check fails with a readable message instead
    // of reading through null.
    std::string load(const std::string& inPath)
    {
        const Ref<Note> note = stage.Await(manager().LoadAsset<Note>("Morvek/" + inPath, {}));
        return note ? note->text : "none";
    }

    // The popup of the system, as plain as it can be.
    static void makeErrorPopup()
    {
        const std::string view =
            "Object size=400x300\n  + ErrorPopupViewer\n  Text ErrorText\n  Text CacheClearText\n"
            "  Image FoxImage\n  Button RetryButton\n  Button ReturnButton\n  Button ReloadButton\n"
            "  Button CacheClearButton\n  Button YesButton\n  Button NoButton\n";
        const AssetFile popup {.path = "Assets/Morvek/Resources/Prefabs/Common/ErrorPopup.prefab",
                               .kind = "view",
                               .bytes = Bytes(view.begin(), view.end())};
        // The popup is packed into a bundle that Resources reads from then on. A test has to call
        // this before the step that makes the popup appear.
        const std::filesystem::path file = PersistentFolder::Path() / "Resources";
        Files::Write(file, BundleFile::Write("Resources", {&popup, 1}));
        Resources::SetFile(file);
    }

    // Follows the manager's own layout on the device, so tests can damage, delete or look for a
    // bundle's file behind its back.
    static std::filesystem::path stored(const std::string& inBundle)
    {
        return PersistentFolder::Path() / "AssetBundle" / (inBundle + ".bundle");
    }

    GameStage stage;
    BundleServer server;
    std::vector<float> progresses;
};

TEST_F(AssetBundleManagerTest, FetchesOnlyWhatTheDeviceLacks)
{
    for (const char* const name : {"a", "b", "c", "d"})
        server.Put(name, {{std::string(name) + ".note", name}});
    start();
    // The size is known from the manifest alone; no bundle has been asked for yet.
    EXPECT_GT(manager().CalculateDownloadSize().second, 0u);
    EXPECT_EQ(server.TakeRequests(), (Names {"MainManifest_Hash", "MainManifest.bin"}));
    EXPECT_EQ(downloadAll(), (Names {"a.bundle", "b.bundle", "c.bundle", "d.bundle"}));
    // Several bundles report at once, yet the total may not step back. It begins at exactly 0 and
    // ends at exactly 1.
    EXPECT_TRUE(std::ranges::is_sorted(progresses));
    EXPECT_EQ(progresses.front(), 0);
    EXPECT_EQ(progresses.back(), 1);
    EXPECT_EQ(manager().CalculateDownloadSize().second, 0u);

    // The hash on the server is still that of the kept manifest, so the manifest itself is not
    // fetched again.
    start();
    EXPECT_EQ(server.TakeRequests(), Names {"MainManifest_Hash"});
    EXPECT_EQ(downloadAll(), Names());

    // One changed bundle and one removed give a new hash. Only b is fetched, a and d stay as they
    // are, and the file of c is gone from the device.
    server.Put("b", {{"b.note", "new"}});
    server.Remove("c");
    start();
    EXPECT_EQ(server.TakeRequests(), (Names {"MainManifest_Hash", "MainManifest.bin"}));
    EXPECT_EQ(downloadAll(), Names {"b.bundle"});
    EXPECT_FALSE(Files::Exists(stored("c")));
    EXPECT_EQ(load("b.note"), "new");
}

TEST_F(AssetBundleManagerTest, FetchesWhatThisPhoneNeedsFirstAndWhatOthersNeedNever)
{
    LoadRows<SwordMasterTable>({{{"SwordId", "3"}}, {{"SwordId", "5"}, {"Symbol", "2"}}});
    for (const std::string name : {"ja-s-000003-card", "s-000005-card", "s-000005-icon", "voice-000003",
                                   "en-scenes-home", "ja-webgl-title", "webgl-title"})
        server.Put(name, {{name + ".note", name}});
    // Two of the bundles that this scene depends on are never requested, one for another language
    // and one for another platform. The scene's note must load without them.
    server.Put("scenes-home", {{"home.note", "home"}}, {.dependencies = {"en-scenes-home", "webgl-title"}});
    start();
    // Drops the requests for the manifest, so that the next list holds bundles only.
    server.TakeRequests();
    manager().PostMasterDataSettings();
    stage.Await(manager().DownloadedNeededBundles({}, {}));
    EXPECT_EQ(load("home.note"), "home");
    Names needed = server.TakeRequests();
    std::ranges::sort(needed);
    // The card of sword 3 and the icon of sword 5 are fetched at once. The card of sword 5 and the
    // voice wait until everything is downloaded.
    EXPECT_EQ(needed, (Names {"ja-s-000003-card.bundle", "s-000005-icon.bundle", "scenes-home.bundle"}));
    EXPECT_EQ(downloadAll(), (Names {"s-000005-card.bundle", "voice-000003.bundle"}));
}

TEST_F(AssetBundleManagerTest, RemembersNoManifestThatItCouldNotKeep)
{
    server.Put("a", {{"a.note", "old"}});
    makeErrorPopup();
    start();
    server.Put("a", {{"a.note", "new"}});
    const std::filesystem::path copy = PersistentFolder::Path() / "AssetBundle/manifest";
    const Bytes old = Files::Read(copy);
    Files::Delete(copy);
    // A folder with something in it now stands where the manifest belongs, so the next start reads
    // the new manifest but can't store it.
    Files::Write(copy / "in the way", std::string_view());
    start();
    Files::Delete(copy);
    // Puts the old manifest back. Had the failed start noted the new hash all the same, this one
    // would take the old manifest for the current one and load the old text.
    Files::Write(copy, old);
    start();
    EXPECT_EQ(load("a.note"), "new");
}

TEST_F(AssetBundleManagerTest, KeepsNoManifestThatItCannotRead_AndFetchesOneAgainThatItKept)
{
    // Unpacks without an error, so only reading the content as a manifest can reveal that it is
    // none.
    const Bytes nonsense = Zlib::Deflate(AsBytes("{}"));
    const std::filesystem::path copy = PersistentFolder::Path() / "AssetBundle/manifest";
    server.Put("a", {{"a.note", "sound"}});
    server.SetTrouble([&](const std::string& file, TestServer::Reply& reply) {
        if (file == "MainManifest.bin")
            reply.body = AsText(nonsense);
    });
    EXPECT_ANY_THROW(start());
    // A copy kept here would greet the next start with the same nonsense.
    EXPECT_FALSE(Files::Exists(copy));

    server.SetTrouble({});
    start();
    Files::Write(copy, nonsense);
    // Bad content in the kept copy is no reason to throw: this start fetches the manifest again.
    start();
    EXPECT_EQ(load("a.note"), "sound");
}

TEST_F(AssetBundleManagerTest, AsksOnceForAllTransfersAndGivesUpWithoutAnAnswer)
{
    for (const char* const name : {"a", "b", "c", "d"})
        server.Put(name, {{std::string(name) + ".note", name}});
    makeErrorPopup();
    start();
    server.TakeRequests();
    server.SetTrouble([](const std::string&, TestServer::Reply& reply) { reply.status = 503; });
    CancellationSource title;
    // Not awaited, since the download can't end before somebody answers the popup.
    const Task<> download = manager().DownloadAllBundles(title.Token(), {});
    ASSERT_TRUE(stage.Until([&] { return stage.Manager().ErrorPopup().IsActive(); }));
    // Four bundles are missing but only three were requested: three transfers run at once and the
    // fourth waits its turn. All of them share one popup.
    EXPECT_EQ(server.TakeRequests().size(), 3u);
    // After five minutes without an answer the popup shows another error, no new request goes out
    // and the task stays open. Only the caller's token ends it, with Cancelled.
    stage.Pass(301);
    EXPECT_TRUE(stage.Read("ErrorText").ends_with("400408"));
    EXPECT_EQ(server.TakeRequests(), Names());
    EXPECT_FALSE(download.IsDone());
    title.Cancel();
    EXPECT_THROW(stage.Await(download), Cancelled);
}

// A window that closes was the first to ask for the bundle.
TEST_F(AssetBundleManagerTest, TakesOverADownloadThatAnotherGaveUp)
{
    stage.OutrunWorkers();
    server.Put("a", {{"a.note", "a"}});
    start();
    server.TakeRequests();
    server.SetTrouble(
        [](const std::string&, TestServer::Reply& reply) { reply.manner = TestServer::Reply::Manner::Silent; });
    CancellationSource window;
    Untyped(manager().LoadAsset<Note>("Morvek/a.note", window.Token())).Forget();
    // Waits until the request has reached the server, so the second caller finds a download that
    // is truly under way. The call also empties the list.
    ASSERT_TRUE(stage.Until([&] { return !server.TakeRequests().empty(); }));
    const Task<> all = manager().DownloadAllBundles({}, {});
    // New requests are answered from here on, but the first one stays silent. When its owner
    // cancels, the second caller must neither be cancelled too nor wait for the dead request; it
    // sends one of its own.
    server.SetTrouble({});
    window.Cancel();
    stage.Await(all);
    EXPECT_EQ(server.TakeRequests(), Names {"a.bundle"});
    EXPECT_EQ(manager().CalculateDownloadSize().second, 0u);
}

TEST_F(AssetBundleManagerTest, DoesNotWaitInSilence)
{
    stage.OutrunWorkers();
    server.Put("a", {{"a.note", "a"}});
    server.SetTrouble([](const std::string& file, TestServer::Reply& reply) {
        if (file == "MainManifest_Hash")
            reply.manner = TestServer::Reply::Manner::Silent;
    });
    // Kept as a task because the time has to move on while it waits for the hash.
    const Task<> beginning = manager().Initialize(BundleServer::URL, {});
    // After 31 seconds the manager has given up on the hash and begins without it; the bundle
    // still loads.
    stage.Pass(31);
    stage.Await(beginning);
    EXPECT_EQ(load("a.note"), "a");
}

TEST_F(AssetBundleManagerTest, MendsWhatIsDamagedOnTheDevice)
{
    server.Put("plain", {{"plain.note", "plain"}});
    server.Put("secret", {{"secret.note", "secret"}}, {.key = "the key"});
    manager().SetAssetEncryptKey("the key");
    start();
    downloadAll();
    for (const char* const name : {"plain", "secret"}) {
        Bytes bytes = Files::Read(stored(name));
        // Flips one bit near the end, which leaves the file's length and its beginning as they
        // were. Loading must notice it, fetch that one bundle again and return the right text.
        bytes[bytes.size() - 2] ^= 1;
        Files::Write(stored(name), bytes);
        EXPECT_EQ(load(std::string(name) + ".note"), name);
        EXPECT_EQ(server.TakeRequests(), Names {std::string(name) + ".bundle"});
    }
    Files::Write(PersistentFolder::Path() / "AssetBundle/manifest", std::string_view("damaged"));
    // Adds the ending to the name itself, which gives plain.bundle.unfinished, the mark of a
    // download that was cut off. The next start removes such leftovers.
    const std::filesystem::path killed = stored("plain") += ".unfinished";
    Files::Write(killed, std::string_view("half"));
    makeErrorPopup();
    start();
    EXPECT_FALSE(Files::Exists(killed));
    EXPECT_EQ(server.TakeRequests(), (Names {"MainManifest_Hash", "MainManifest.bin"}));
}

TEST_F(AssetBundleManagerTest, ExtendsFontsByTheirEncryptedOnes)
{
    // Needs the DejaVu fonts of the system at this path.
    const std::string font = Files::ReadText("/usr/share/fonts/truetype/dejavu/DejaVuSansMono.ttf");
    const std::string path = "Application/Fonts/Static/Test.asset";
    server.Put("fontmaterial-test", {{path, font}});
    server.Put("fontmaterial-dynamic-test", {{"Application/Fonts/Dynamic/All_Test-Dynamic.asset", font}},
               {.key = "the key"});
    server.Put("fontmaterial-dynamic-test-extra", {{"Application/Fonts/Dynamic/Extra.asset", font}},
               {.key = "the key"});
    server.Put("scenes-one", {{"Scenes/Main/one.scene", "one"}});
    server.Put("parts", {{"written.note", "with it"}}, {.dependencies = {"fontmaterial-test"}});
    manager().SetAssetEncryptKey("the key");
    makeErrorPopup();
    start();
    downloadAll();
    // Hides the fixture's load(), which is why that one is called through this further down.
    // Returns the names of the font's fallbacks; the cast throws if the asset is no font.
    const auto load = [&] {
        LoadedAssets assets;
        stage.Await(manager().LoadAssetsAsync({"Morvek/" + path}, assets, {}));
        Names names;
        for (const Ref<Font>& fallback : dynamic_cast<Font&>(*assets.begin()->second).Fallbacks())
            names.push_back(fallback->Name());
        return names;
    };

    // Damages the encrypted bundle. The first load fetches just this one again and still attaches
    // the fallback; the second must not attach it twice.
    Bytes bytes = Files::Read(stored("fontmaterial-dynamic-test"));
    bytes[bytes.size() / 2] ^= 1;
    Files::Write(stored("fontmaterial-dynamic-test"), bytes);
    EXPECT_EQ(load(), Names {"All_Test-Dynamic"}) << "fetched again";
    EXPECT_EQ(load(), Names {"All_Test-Dynamic"});
    EXPECT_EQ(server.TakeRequests(), Names {"fontmaterial-dynamic-test.bundle"});

    stage.Await(manager().LoadScene("one", "Morvek/Scenes/Main/one.scene", {}));
    EXPECT_EQ(this->load("written.note"), "with it"); // which brings the plain font alone
    manager().OnBeforeSceneStart(MorvekScene::Home, {});
    stage.Await(manager().UnloadSceneAssetsAfterBundleLoad({})); // of the scene before, which had both
    // The plain font lives on through the bundle that depends on it, so its fallback must not be
    // destroyed with the old scene. An empty list would throw here, and a dead font would read as
    // false.
    EXPECT_TRUE(Assets::Find<Font>("Assets/Morvek/" + path)->Fallbacks().at(0));
    EXPECT_EQ(load(), Names {"All_Test-Dynamic"});
}

TEST_F(AssetBundleManagerTest, TakesNoFileThatIsNotTheBundle)
{
    server.Put("a", {{"a.note", "a"}});
    start();
    server.TakeRequests();
    int answers = 0;
    server.SetTrouble([&answers](const std::string&, TestServer::Reply& reply) {
        // Spoils the first three answers in turn: a foreign page, a transfer cut short and a wrong
        // last byte. The fourth is left as it is.
        switch (answers++) {
        case 0:
            reply.body = "<html>Please log in to this network</html>";
            break;
        case 1:
            reply.manner = TestServer::Reply::Manner::Cut;
            break;
        case 2:
            reply.body.back() ^= 1;
            break;
        }
    });
    makeErrorPopup();
    // Each failure asks the player, whose answer is to try again. A wrong byte is found when the file is opened.
    const Task<> download = manager().DownloadAllBundles({}, {});
    for (int i = 0; i < 2; ++i) {
        ASSERT_TRUE(stage.Until([&] { return stage.Manager().ErrorPopup().IsActive(); }));
        // A bad answer may not leave a file under the bundle's name, or it would pass for a
        // finished download.
        EXPECT_FALSE(Files::Exists(stored("a")));
        stage.Manager().GetGameObject().FindDeep("RetryButton")->GetComponent<Button>()->Click();
        // Waits until the popup has closed; otherwise the next round would take the old one for a
        // new failure.
        ASSERT_TRUE(stage.Until([&] { return !stage.Manager().ErrorPopup().IsActive(); }));
    }
    stage.Await(download);
    EXPECT_EQ(load("a.note"), "a");
    // Three spoiled answers and a good one. The last request comes from load(), which found the
    // wrong byte.
    EXPECT_EQ(server.TakeRequests().size(), 4u);
}

TEST_F(AssetBundleManagerTest, GetsOverAFullDisk)
{
    const std::string large(1'000'000, 'x');
    server.Put("large", {{"large.note", large}});
    makeErrorPopup();
    start();
    {
        // A file that may not grow fails as one on a full disk does.
        struct Limit {
            Limit()
            {
                // Growing a file past the limit raises SIGXFSZ, which ends the process by default.
                // When it is ignored, the write returns an error instead.
                signal(SIGXFSZ, SIG_IGN);
                getrlimit(RLIMIT_FSIZE, &before);
                // Lowers only the soft limit. The hard one stays, so that the destructor is
                // allowed to raise it again.
                const rlimit small {500'000, before.rlim_max};
                setrlimit(RLIMIT_FSIZE, &small);
            }
            ~Limit() { setrlimit(RLIMIT_FSIZE, &before); }
            rlimit before {};
        } const limit;
        manager().DownloadAllBundles({}, {}).Forget();
        // The limit holds until the end of this block, so the failure and its popup fall within it
        // and the new start after it can write again.
        ASSERT_TRUE(stage.Until([&] { return stage.Manager().ErrorPopup().IsActive(); }));
        EXPECT_EQ(Files::List(stored("large").parent_path()).size(), 1u) << "the manifest alone";
        EXPECT_TRUE(stage.Read("ErrorText").starts_with(LocalLocalizationKeys::COMMON::ERROR::STORAGE_FAIL.Text()));
    }
    start();
    downloadAll();
    EXPECT_EQ(load("large.note"), large);
}

TEST_F(AssetBundleManagerTest, ClearsItsFolderOrTellsThatItIsGone)
{
    server.Put("a", {{"a.note", "a"}});
    makeErrorPopup();
    start();
    downloadAll();
    // The manifest goes along with the bundles, so the next start has to fetch both anew.
    stage.Await(manager().CacheAllClear({}, {}));
    EXPECT_TRUE(Files::List(stored("a").parent_path()).empty());
    server.TakeRequests();
    start();
    EXPECT_EQ(server.TakeRequests(), (Names {"MainManifest_Hash", "MainManifest.bin"}));
    EXPECT_EQ(downloadAll(), Names {"a.bundle"});

    const Task<> clearing = manager().CacheAllClear({}, {});
    // The folder vanishes while the clearing is under way. The task still ends normally, and the
    // failure is told in the popup.
    Files::Delete(stored("a").parent_path());
    stage.Await(clearing);
    EXPECT_TRUE(stage.Read("ErrorText").ends_with("300010"));
}

TEST_F(AssetBundleManagerTest, EndsItsDownloadsWithTheGame)
{
    stage.OutrunWorkers();
    server.Put("a", {{"a.note", "a"}});
    makeErrorPopup();
    start();
    server.TakeRequests();
    server.SetTrouble(
        [](const std::string&, TestServer::Reply& reply) { reply.manner = TestServer::Reply::Manner::Silent; });
    const Task<Ref<Note>> old = manager().LoadAsset<Note>("Morvek/a.note", {});
    // The request must have arrived before the game is cleared, or there would be no running
    // download to end.
    ASSERT_TRUE(stage.Until([&] { return !server.TakeRequests().empty(); }));
    manager().ClearAllAssetBundle();
    server.SetTrouble({});
    start();
    EXPECT_EQ(load("a.note"), "a");
    // Gives the old request plenty of time to run out. Were it still alive, its failure would
    // bring up the popup in the new game.
    stage.Pass(100);
    EXPECT_FALSE(stage.Manager().ErrorPopup().IsActive()) << "for a bundle that only the old game missed";
    // Its bundle never came, yet the old task has ended and leaves nobody waiting.
    EXPECT_TRUE(old.IsDone());
}

// The map may be gone with whoever wanted it.
TEST_F(AssetBundleManagerTest, LeavesTheMapOfAStoppedRoutineAlone)
{
    server.Put("a", {{"a.note", "a"}});
    start();
    LoadedAssets assets;
    bool isLoaded = false;
    const Subscription end =
        manager().OnAssetLoadCompleteAsObservable().SubscribeUnowned([&](Unit) { isLoaded = true; });
    // In the first round the routine is stepped once and then left alone while the manager
    // finishes the load: the map must stay empty. In the second it is stepped to its end and fills
    // the map.
    for (const bool isStopped : {true, false}) {
        isLoaded = false;
        Routine routine = manager().LoadAssets({"Morvek/a.note"}, assets);
        routine.Step();
        ASSERT_TRUE(stage.Until([&] { return isStopped ? isLoaded : !routine.Step(); }));
        EXPECT_EQ(assets.empty(), isStopped);
    }
}

// One window closes while the next one loads.
TEST_F(AssetBundleManagerTest, LoadsOnWhenOthersLetTheBundleGo)
{
    server.Put("a", {{"one.note", "one"}, {"two.note", "two"}, {"three.note", "three"}});
    start();
    // All three notes lie in bundle a, so letting go of one of them lets go of the bundle.
    const auto letGo = [this] { manager().BundleListUnload(std::array {std::string("Morvek/one.note")}); };
    load("one.note");
    // The bundle is let go after the load has begun and before it is awaited. A load that is under
    // way must keep the bundle open for itself, whether it is for one asset or a list.
    const Task<Ref<Note>> single = manager().LoadAsset<Note>("Morvek/two.note", {});
    letGo();
    EXPECT_EQ(stage.Await(single)->text, "two");
    LoadedAssets assets;
    const Task<> list = manager().LoadAssetsAsync({"Morvek/three.note"}, assets, {});
    letGo();
    stage.Await(list);
    EXPECT_TRUE(assets["Morvek/three.note"]);
}

// A part of the old scene lets go of its assets when the new scene is loaded already.
TEST_F(AssetBundleManagerTest, TakesNothingFromTheNextScene)
{
    server.Put("shared", {{"shared.note", "shared"}});
    server.Put("scenes-one", {{"Scenes/Main/one.scene", "one"}});
    server.Put("scenes-two", {{"Scenes/Main/two.scene", "two"}}, {.dependencies = {"shared"}});
    start();
    stage.Await(manager().LoadScene("one", "Morvek/Scenes/Main/one.scene", {}));
    const auto loader = Make<AssetLoadController>();
    loader->Initialize();
    loader->Register("Morvek/shared.note");
    stage.Await(loader->Load({}));
    stage.Await(manager().LoadScene("two", "Morvek/Scenes/Main/two.scene", {}));
    // The loader fetched the shared note during scene one, but scene two depends on that bundle as
    // well. Disposing the loader gives up its own claim only.
    loader->Dispose();
    EXPECT_EQ(manager().GetNewSceneList(), (Names {"scenes-two", "shared"}));
}

TEST_F(AssetBundleManagerTest, AScenesObjectsStayUntilItsAssetsHaveCome)
{
    server.Put("a", {{"a.note", "late"}});
    start();
    const Ref<GameObject> shelf = &GameObject::Create("Shelf");
    // Hands the shelf to the manager that destroys its objects when the scene changes. The Ref
    // turns false once that has happened.
    GameObject::Create("Managers").AddComponent<GarbageManager>().AddObjectToList(*shelf);
    bool hasShelf = false;
    // The callback notes whether the shelf is still alive when the asset arrives. Nobody awaits
    // this load, so UnloadManagers has to wait for it by itself before it destroys anything.
    manager().LoadAssetsAsync({Asset("Morvek/a.note", [&](Object*) { hasShelf = bool(shelf); })}, {}).Forget();
    stage.Await(SceneCleaner::UnloadManagers({}));
    EXPECT_TRUE(hasShelf);
    EXPECT_FALSE(shelf);
}

TEST_F(AssetBundleManagerTest, LetsPicturesGoWithTheScene)
{
    auto& garbage = GameObject::Create("Garbage").AddComponent<GarbageManager>();
    server.Put("ja-words", {{"word.png", std::string(AsText(Picture::Empty(9, 9).ToPng()))}});
    start();
    std::vector<Ref<Sprite>> words;
    // Loading the same picture twice gives two sprites. The first is held by the cache of
    // localised resources, the second goes with the scene.
    for (int i = 0; i < 2; ++i)
        words.push_back(stage.Await(manager().LoadAsset<Sprite>("Morvek/word.png", {})));
    garbage.UnloadAssetBeforeNewScene();
    EXPECT_TRUE(words[0]) << "it belongs to the localised ones";
    EXPECT_FALSE(words[1]);
    LocalizedResourceCache::UnloadSceneResources();
    stage.Frame();
    EXPECT_FALSE(words[0]);
}

TEST_F(AssetBundleManagerTest, RefusesNamesThatLeadOutOfItsFolder)
{
    // A bundle's name becomes part of a path in the folder, so one with a separator or two dots
    // could end up elsewhere. The start itself throws, before any bundle is fetched.
    for (const char* const name : {"../GameData/sp_id", "..", "a/b", "a\\b"}) {
        server.Put(name, {{"a.note", "a"}});
        EXPECT_THROW(start(), std::runtime_error) << name;
        server.Remove(name);
    }
}

TEST_F(AssetBundleManagerTest, KeepsTheChosenMusicUntilAllBundlesGo)
{
    // The id 12 belongs to the bundle whose name ends in 000012, filled up to six digits.
    PlayerData::Current().secretary_bgm_id = 12;
    server.Put("bgm-s-000012", {{"music.note", "la"}});
    server.Put("scenes-one", {{"Scenes/Main/one.scene", "one"}});
    std::vector<size_t> living;
    for (int i = 0; i < 3; ++i) {
        start();
        EXPECT_EQ(load("music.note"), "la");
        // Changes the scene twice, since music that was merely left over from the last scene would
        // be gone after the second.
        for (int change = 0; change < 2; ++change)
            stage.Await(manager().LoadScene("one", "Morvek/Scenes/Main/one.scene", {}));
        EXPECT_EQ(manager().GetNewSceneList(), (Names {"bgm-s-000012", "scenes-one"}));
        living.push_back(Object::LivingCount());
    }
    // The first round may create things that live on, so the second is the measure. If a start did
    // not let go of the music before, the third would count more objects.
    EXPECT_EQ(living[2], living[1]);
}

TEST_F(AssetBundleManagerTest, HoldsNothingThatNoSceneNeeds)
{
    server.Put("always", {{"always.note", "always"}}, {.isAlwaysLoaded = true});
    server.Put("shared", {{"shared.note", "shared"}});
    for (const char* const scene : {"one", "two"}) {
        server.Put(std::string("scenes-") + scene, {{Format("Scenes/Main/{}.scene", scene), scene}});
        server.Put(std::string("parts-") + scene, {{Format("{}.note", scene), scene}}, {.dependencies = {"shared"}});
    }
    start();
    size_t living = 0;
    for (int i = 0; i < 100; ++i) {
        // The scenes take turns, beginning with two, so each round is a real change of scene.
        const std::string scene = i % 2 ? "one" : "two";
        EXPECT_EQ(stage.Await(manager().LoadScene(scene, "Morvek/Scenes/Main/" + scene + ".scene", {})), Names {scene});
        const auto loader = Make<AssetLoadController>();
        loader->Initialize();
        loader->Register("Morvek/" + scene + ".note");
        stage.Await(loader->Load({}));
        EXPECT_EQ(loader->GetAsset<Note>("Morvek/" + scene + ".note")->text, scene);
        stage.Await(manager().UnloadSceneAssetsAfterBundleLoad({}));
        // While the loader lives, its bundle and the shared one that it depends on are held along
        // with the scene's own. Disposing the loader leaves only the scene's.
        EXPECT_EQ(manager().GetNewSceneList(), (Names {"scenes-" + scene, "parts-" + scene, "shared"}));
        loader->Dispose();
        EXPECT_EQ(manager().GetNewSceneList(), Names {"scenes-" + scene});
        // By round 1 both scenes have been loaded once, so whatever is created only once exists.
        // The last round, 99, ends in scene one as well, which makes the two counts comparable.
        if (i == 1)
            living = Object::LivingCount();
    }
    EXPECT_EQ(Object::LivingCount(), living);
    // This bundle was in none of the lists above, yet it still loads after a hundred changes.
    EXPECT_EQ(load("always.note"), "always");
}

}
}
