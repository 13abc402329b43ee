/*
 * Loads map tiles through the texture manager and its disk cache, and counts requests and files to
 * tell where a tile came from. A makeManager and the leave after it make up one visit to the walk;
 * the files stay on the device between visits, so a later manager can find them. Two tests use
 * MapTileTextureCache directly to reach its size limit and its saved list, and the last one puts a
 * WalkTile on top of the manager.
 */
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Engine/UI/RawImage.h"
#include "Engine/Views/Views.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Scenes/Walk/Tiles/TileTextureManager.h"
#include "Scripts/Scenes/Walk/Tiles/WalkTile.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {
namespace {

using Fault = EmbeddedServer::Fault;

// The views read here name no assets, so the lookup has nothing to find.
const AssetReferences NOTHING([](std::string_view, const std::type_info&) -> Object* { return nullptr; });

// Tiles of the town as the local server draws them.
class TileTextures : public PlayerJourney {
protected:
    static constexpr int X = 58211, Y = 25806, ZOOM = 16; // the town's middle

    TileTextures() { begin("veteran"); }

    TileTextureManager& makeManager()
    {
        GameObject& view =
            Views::Read("TileTextureManager Tiles hostUrl=https://tile.morvek.test/en/", "Tiles", NOTHING);
        m_manager = Clone(view).GetComponent<TileTextureManager>();
        DestroyNow(&view);
        stage.Await(m_manager->Initialize());
        return *m_manager;
    }
    void leave()
    {
        stage.Pass(0.1); // the manifests are saved meanwhile
        DestroyNow(&m_manager->GetGameObject());
    }
    // How wide it is; 0 without one.
    int load(const TileLoadArgs& inArgs)
    {
        const Shared<TileTextureReference> reference = m_manager->Load(inArgs);
        const Ref<Texture> texture = stage.Await(reference->GetLoadedTexture({}));
        // The width is taken before Release, because the last release destroys the texture.
        const int width = texture ? texture->Width() : 0;
        reference->Release();
        return width;
    }
    // Spells out the address of MIDDLE, so the two have to change together.
    int requests() { return server().CountOf("/en/styles/jovwalk-evening/16/58211/25806.png"); }

    static constexpr TileLoadArgs MIDDLE {X, Y, ZOOM, TileConst::TimeOfDay::Evening};
    Ref<TileTextureManager> m_manager;
};

TEST_F(TileTextures, ComeFromTheServerOnceAndFromTheDeviceAfterwards)
{
    makeManager();
    const Shared<TileTextureReference> first = m_manager->Load(MIDDLE), second = m_manager->Load(MIDDLE);
    // Both loads get the same reference, yet each counts as a user of its own: the texture lives
    // until the second Release.
    EXPECT_EQ(first, second);
    const Ref<Texture> texture = stage.Await(first->GetLoadedTexture({}));
    EXPECT_EQ(texture->Width(), 256);
    first->Release();
    EXPECT_TRUE(texture);
    second->Release();
    EXPECT_FALSE(texture) << "nobody shows it any more";
    leave();

    makeManager();
    EXPECT_EQ(load(MIDDLE), 256);
    // The second manager found the tile on the device, so the count is still that of the first
    // visit.
    EXPECT_EQ(requests(), 1);
    leave();

    const std::filesystem::path folder = PersistentFolder::Path() / "TileCache/jovwalk-evening";
    // Written between two visits, since leaving saves the list and would replace the damaged one.
    Files::Write(folder / "manifest", AsBytes("[{"));
    makeManager();
    EXPECT_EQ(load(MIDDLE), 256) << "a damaged list begins anew";
    EXPECT_EQ(requests(), 2);
    leave();
}

TEST_F(TileTextures, AreGivenUpAfterFourAttempts)
{
    makeManager();
    server().SetFaults([](const LocalServer::Request& request) {
        // Failing the tile host alone leaves the journey's other requests as they are.
        return request.host.starts_with("tile.") ? Fault::Failed : Fault::None;
    });
    EXPECT_EQ(load(MIDDLE), 0);
    EXPECT_EQ(requests(), 4);
}

TEST_F(TileTextures, TheOldestMakeRoom)
{
    const auto cache = Make<MapTileTextureCache>(1, 10);
    stage.Await(cache->Initialize(1, {}));
    // Tiles 1 and 3 share a style and 2 has another. With a limit for each style, 1 and 3 would
    // fit together, so the loss of 1 shows that the styles share one limit.
    const auto tile = [](int x) { return TileLoadArgs {x, 0, 1, TileConst::TimeOfDay(x % 2)}; };
    const Bytes halfMegabyte(500'000);
    for (const int x : {1, 2, 3}) {
        stage.Await(cache->Add(tile(x), halfMegabyte, TileTextureType::None, {}));
        // The pause gives the tiles different ages, from which the oldest can be told.
        passTime(std::chrono::seconds(2));
    }
    std::vector<int> kept;
    for (const int x : {1, 2, 3}) {
        const std::string style = TileConst::TimeOfDayToStyle(tile(x).Time);
        if (Files::Exists(PersistentFolder::Path() / "TileCache" / style / tile(x).FileName()))
            kept.push_back(x);
    }
    EXPECT_EQ(kept, (std::vector {2, 3}));
    cache->Dispose();
}

// A file that no list knows would never go.
TEST_F(TileTextures, EveryFileIsListed)
{
    constexpr TileLoadArgs FIRST {1, 0, 1, TileConst::TimeOfDay::Evening},
        SECOND {2, 0, 1, TileConst::TimeOfDay::Evening};
    const std::filesystem::path folder = PersistentFolder::Path() / "TileCache/jovwalk-evening";
    const auto open = [this] {
        const auto cache = Make<MapTileTextureCache>(1, 10);
        stage.Await(cache->Initialize(1, {}));
        return cache;
    };
    auto cache = open();
    CancellationSource leaving;
    const Task<> add = cache->Add(FIRST, Bytes(10), TileTextureType::Png, leaving.Token());
    // The walk is left while the tile is being added. Its file must still end up in the list, or
    // nothing would remove it later.
    leaving.Cancel();
    stage.Await(add);
    std::filesystem::create_directories(folder / "manifest/taken"); // the disk refuses the list
    EXPECT_THROW(stage.Await(cache->SaveManifestsIfNeeded({})), FileError);
    std::filesystem::remove_all(folder / "manifest");
    // The failed save must not count as done, or this call would write nothing and FIRST would
    // stay unlisted.
    stage.Await(cache->SaveManifestsIfNeeded({}));
    stage.Await(cache->Add(SECOND, Bytes(10), TileTextureType::Png, {})); // after the last list

    // Opening again reads the saved list and removes the files it lacks: FIRST was listed, while
    // SECOND came after the last save.
    cache = open();
    EXPECT_TRUE(Files::Exists(folder / FIRST.FileName()));
    EXPECT_FALSE(Files::Exists(folder / SECOND.FileName()));
}

TEST_F(TileTextures, ATileShowsThePictureOfItsPlace)
{
    TileTextureManager& manager = makeManager();
    GameObject& original = Views::Read("RawImage Tile size=100x100\n  + WalkTile", "Tile", NOTHING);
    GameObject& view = Clone(original);
    DestroyNow(&original);
    WalkTile& tile = *view.GetComponent<WalkTile>();
    RawImage& image = *view.GetComponent<RawImage>();
    tile.Initialize(manager, 1, -1);
    // The tile adds its own place of 1, -1 to the middle given here: X - 1 + 1 and Y + 1 - 1 lead
    // to the address that requests() counts.
    tile.AsyncLoadTile(X - 1, Y + 1, ZOOM, {});
    ASSERT_TRUE(stage.Until([&] { return image.GetTexture() != nullptr; }));
    EXPECT_EQ(requests(), 1);
    // The picture has this long to become fully opaque after it was set.
    stage.Pass(1.1);
    EXPECT_EQ(image.GetColor().a, 1);
    DestroyNow(&view);
}

}
}
