/*
 * Checks how loaded assets are counted, queued and released. The first test drives a container by
 * hand, together with a sub-container that works on it. The fixture behind the next three tests
 * serves seven tiny bundles from a test server and records each state change of a load controller,
 * so that the order of loads can be compared as short strings. The last test follows sprites out
 * of an atlas, first through the icon manager and then through the atlas loader.
 * AssetBundleManager is a shared instance and is given the server's address before anything is
 * loaded from it.
 */
#include "Engine/Assets/Resources.h"
#include "Engine/Graphics/SpriteAtlas.h"
#include "Scripts/Base/Utility/UsageErrors.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/AssetBundleManager/Containers/AsyncAssetLoadController.h"
#include "Scripts/System/AssetBundleManager/Containers/AsyncAtlasLoadController.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetSubContainer.h"
#include "Scripts/Widgets/Icons/EquipIconManager.h"
#include "Tests/Support/BundleServer.h"
#include "Tests/Support/GameStage.h"

namespace Morvek {
namespace {

using Names = std::vector<std::string>;
using Priority = AsyncAssetLoadController::LoadPriority;
using State = AsyncAssetLoadController::AssetLoadState;

TEST(LoadedAssetContainer, CountsUsesAndTellsThoseWhoWait)
{
    GameStage stage;
    const auto container = Make<LoadedAssetContainer>();
    EXPECT_THROW(container->HasAsset("a"), InvalidOperationException);
    container->Initialize();
    const auto part = Make<LoadedAssetSubContainer>();
    part->Initialize(container);
    Note note, other;
    Note* const asset = &note;
    std::vector<Object*> told;
    const auto tell = [&told](Object* object) { told.push_back(object); };

    // Both reservations come before the asset exists, so their callbacks have to wait. The path is
    // listed once as unregistered although two holders want it.
    container->ReserveAsset("a", tell);
    part->ReserveAsset("a", tell);
    EXPECT_EQ(container->UnregisteredAssetPaths(), Names {"a"});
    EXPECT_FALSE(container->GetAsset("a"));
    // Registering calls the two waiting callbacks. The reservation after it finds the asset there
    // and is told at once, which makes three calls with the same object.
    container->RegisterAsset("a", asset);
    container->ReserveAsset("a", tell);
    EXPECT_EQ(told, (std::vector<Object*> {asset, asset, asset}));
    EXPECT_THROW(container->RegisterAsset("a", &other), InvalidOperationException);
    EXPECT_THROW(container->RegisterAsset("b", nullptr), InvalidOperationException);
    // The path is already registered, so KeepAsset leaves the first object in place and GetAsset
    // doesn't give the other one.
    container->KeepAsset("a", &other);
    EXPECT_EQ(container->GetAsset("a"), asset);
    // UnloadAsset answers true when the last use goes. Four calls took the asset, three
    // ReserveAsset and one KeepAsset, and four give it back: this one, the sub-container's Dispose
    // and the two UnloadAsset calls after it.
    EXPECT_FALSE(container->UnloadAsset("a"));

    part->Dispose();
    EXPECT_FALSE(container->UnloadAsset("a"));
    EXPECT_EQ(container->GetAsset<Note>("a"), asset);
    EXPECT_TRUE(container->UnloadAsset("a"));
    EXPECT_FALSE(container->HasAsset("a"));
    container->Dispose();
    EXPECT_THROW(container->GetAsset("a"), ObjectDisposedException);
}

class AsyncAssetLoadControllerTest : public testing::Test {
protected:
    AsyncAssetLoadControllerTest()
    {
        // The bundle is named by the small letter. Its one asset has the capital as both name and
        // text, so path('A') leads to a note that reads "A".
        for (const char name : std::string_view("ABCDEFG"))
            server.Put(std::string(1, char(std::tolower(name))), {{std::string(1, name), std::string(1, name)}});
        stage.Await(AssetBundleManager::Instance()->Initialize(BundleServer::URL, {}));
        controller->Initialize();
        changes = controller->OnAssetLoadStateChangedObservable().SubscribeUnowned([this](const auto& info) {
            // LoadState serves as the index, so this list has to keep the order of the enum's
            // values.
            static constexpr const char* NAMES[] {"none", "pending", "loading", "loaded"};
            events.push_back(info.Path.substr(info.Path.size() - 1) + " " + NAMES[size_t(info.LoadState)]);
        });
    }
    ~AsyncAssetLoadControllerTest() override
    {
        // events is declared after changes and so is destroyed before it. The subscription must
        // end here, while the vector its lambda writes to still exists.
        controller->Dispose();
        changes.End();
    }
    void require(char inName, Priority inPriority) { controller->RequireLoad(path(inName), inPriority); }
    static std::string path(char inName) { return std::string("Morvek/") + inName; }
    Names takeEvents() { return std::exchange(events, {}); }

    GameStage stage;
    BundleServer server;
    // At most three loads run at once; what is required beyond that stays pending.
    Shared<AsyncAssetLoadController> controller = Make<AsyncAssetLoadController>(3);
    Subscription changes;
    Names events;
};

TEST_F(AsyncAssetLoadControllerTest, LoadsWhatIsUrgentFirst)
{
    // A, B and C fill the three places, so D, E and F wait.
    for (const char name : {'A', 'B', 'C', 'D'})
        require(name, Priority::Low);
    require('E', Priority::Default);
    require('F', Priority::VeryLow);
    EXPECT_EQ(controller->LoadingCount(), 3);
    EXPECT_EQ(controller->PendingCount(), 3);
    takeEvents();
    require('G', Priority::High); // A began first, and stands last
    EXPECT_EQ(controller->GetAssetInfo(path('A')).LoadState, State::Pending);

    ASSERT_TRUE(stage.Until([&] { return controller->LoadedCount() == 7; }));
    Names begun;
    for (const std::string& event : takeEvents()) {
        if (event.ends_with("loading"))
            begun.push_back(event.substr(0, 1));
    }
    // B and C are missing because they began before the events were taken. A, pushed out by G,
    // starts again even before E; the others follow by priority, not in the order they were
    // required.
    EXPECT_EQ(begun, (Names {"G", "A", "E", "D", "F"}));
    EXPECT_EQ(controller->GetAsset<Note>(path('A'))->text, "A");
}

TEST_F(AsyncAssetLoadControllerTest, MakesRoomWhenSomethingIsWithdrawn)
{
    for (const char name : {'A', 'B', 'C', 'D'})
        require(name, Priority::Default);
    takeEvents();
    EXPECT_TRUE(controller->CancelLoad(path('B')));
    // D moves into the free place before CancelLoad returns, so the stage needn't run in between.
    EXPECT_EQ(takeEvents(), (Names {"B none", "D loading"}));
    EXPECT_FALSE(controller->CancelLoad(path('B')));
    controller->CancelLoadAll();
    EXPECT_EQ(takeEvents().size(), 3u);
    EXPECT_EQ(controller->LoadingCount() + controller->PendingCount(), 0);
}

TEST_F(AsyncAssetLoadControllerTest, LetsGoOfWhatLoadsWhenItsSceneIsLeft)
{
    const auto scene = LoadedAssetContainer::Create();
    // From here on the controller works with the scene's container, and disposing that container
    // must empty its queues without any CancelLoad.
    controller->Initialize(scene);
    for (const char name : {'A', 'B', 'C', 'D'})
        require(name, Priority::Default);
    scene->Dispose();
    ASSERT_TRUE(stage.Until([&] { return controller->LoadingCount() + controller->PendingCount() == 0; }));
    // Asking again after the scene has gone gives null and starts no new load.
    EXPECT_FALSE(controller->GetAssetOrRequire(path('A')));
    EXPECT_EQ(controller->LoadedCount() + controller->LoadingCount(), 0);
}

TEST(IconAtlas, GivesItsSpritesByTheirItems)
{
    GameStage stage;
    BundleServer server;
    const std::string atlas = "Assetbundle/Common/Icons/Equipment/Soldier/atlas-Equip-Soldier-Level1.spriteatlas";
    const std::string picture(AsText(Picture::Empty(4, 4).ToPng()));
    // The atlas is a line with the sprite's name and size, an empty line, and then the bytes of
    // the picture.
    server.Put("icons", {{atlas, "12_0 width=4 height=4\n\n" + picture}});
    stage.Await(AssetBundleManager::Instance()->Initialize(BundleServer::URL, {}));

    auto& icons = GameObject::Create("Icons").AddComponent<EquipIconManager>();
    // Asking before the icons of a size are loaded throws, whereas below, once Level1 is loaded,
    // Level0 merely gives null.
    EXPECT_THROW(icons.GetIconSprite(12, EquipIconSize::Level1), InvalidOperationException);
    stage.Await(icons.LoadAssets(EquipIconSize::Level1, {}));
    EXPECT_TRUE(icons.GetIconSprite(12, EquipIconSize::Level1));
    EXPECT_FALSE(icons.GetIconSprite(12, EquipIconSize::Level0));

    using Priority = AsyncAtlasLoadController::TaskPriority;
    AsyncAtlasLoadController loader;
    loader.Initialize();
    const auto icon = loader.Load("Morvek/" + atlas, "12_0", Priority::High);
    // The same atlas and sprite share one task, even when the second call names another priority.
    EXPECT_EQ(loader.Load("Morvek/" + atlas, "12_0", Priority::Low), icon);
    EXPECT_TRUE(stage.Until([&icon] { return icon->IsDone(); }));
    EXPECT_TRUE(icon->Result());
    // A name that the atlas lacks is a success with a null result, not a failure.
    const auto missing = loader.Load("Morvek/" + atlas, "13", Priority::Low);
    EXPECT_TRUE(missing->IsSucceeded() && !missing->Result()) << "the atlas is there already";
}

}
}
