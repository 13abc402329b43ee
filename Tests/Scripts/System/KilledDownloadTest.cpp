#include "Engine/Stage.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Tests/Support/BundleServer.h"

#include <csignal>
#include <unistd.h>

namespace Morvek {
namespace {

constexpr int BUNDLES = 60; // more than all the killed games together are given

std::string contentOf(int inBundle)
{
    return std::string(size_t(50'000 * (inBundle % 5) + 1), char('a' + inBundle % 26));
}

// The game on a device that keeps its data from start to start.
struct Game {
    explicit Game(const std::filesystem::path& inDevice)
    {
        PersistentFolder::Set(inDevice);
        for (int i = 0; i < BUNDLES; ++i)
            server.Put(Format("bundle-{}", i), {{Format("{}.note", i), contentOf(i)}});
    }
    void Download()
    {
        stage.Await(AssetBundleManager::Instance()->Initialize(BundleServer::URL, {}));
        stage.Await(AssetBundleManager::Instance()->DownloadAllBundles({}, {}));
    }

    Stage stage;
    BundleServer server;
};

// Each round another game goes on with what the last one left, and is killed at a later moment.
TEST(KilledDownloadDeathTest, IsMendedByTheNextStart)
{
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    setenv("KILLED_GAME", (std::filesystem::temp_directory_path() / Format("killed-{}", getpid())).c_str(), false);
    const std::filesystem::path device = std::getenv("KILLED_GAME"); // the killed ones have it from this process
    for (int round = 0; round < 6; ++round) {
        EXPECT_EXIT(
            {
                Game game(device);
                game.server.SetTrouble([round, left = 3 * round + 1](const std::string& file, auto& reply) mutable {
                    if (!file.ends_with(".bundle") || --left > 0)
                        return;
                    if (left < 0) {
                        reply.manner = TestServer::Reply::Manner::Silent; // however late the kill comes
                        return;
                    }
                    std::thread([round] {
                        std::this_thread::sleep_for(std::chrono::microseconds(300 * round));
                        kill(getpid(), SIGKILL);
                    }).detach();
                });
                game.Download();
            },
            testing::KilledBySignal(SIGKILL), "");
    }
    {
        Game game(device);
        game.Download();
        for (int i = 0; i < BUNDLES; ++i) {
            const std::string path = Format("Morvek/{}.note", i);
            EXPECT_EQ(game.stage.Await(AssetBundleManager::Instance()->LoadAsset<Note>(path, {}))->text, contentOf(i));
        }
    }
    Files::Delete(device);
}

// What a device holds when the game is killed right after a new manifest has come, and the server then takes it back.
TEST(KilledDownload, NeverTakesOneManifestForAnother)
{
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / Format("taken-back-{}", getpid());
    const auto start = [](Game& game) {
        game.stage.Await(AssetBundleManager::Instance()->Initialize(BundleServer::URL, {}));
        return AssetBundleManager::Instance()->AssetPathExists("Assets/Morvek/new.note");
    };
    {
        Game game(folder / "device");
        EXPECT_FALSE(start(game));
        game.stage.Pass(2);
        game.server.Put("new", {{"new.note", "new"}});
        EXPECT_TRUE(start(game));
        std::filesystem::copy(folder / "device", folder / "killed", std::filesystem::copy_options::recursive);
    }
    {
        Game game(folder / "killed");
        EXPECT_FALSE(start(game));
    }
    Files::Delete(folder);
}

}
}
