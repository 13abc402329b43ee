/*
 * Takes the game from scene to scene and checks what the player sees and which callbacks run. The
 * scenes are written as text layouts and registered by name before the first change. A change
 * fades out, shows a loading icon on black, starts the new scene and shows it; the test stops at
 * these points to look.
 */
#include "Engine/Animation/Tween.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Scenes/Scenes.h"
#include "Scripts/Common/System/InputLock.h"
#include "Scripts/Common/System/MorvekHistoryManager.h"
#include "Tests/Support/GameStage.h"

namespace Morvek {
namespace {

using Events = std::vector<std::string>;
using enum MorvekScene;

constexpr const char* HOME = R"(
Object Home
  PlainScene  Scene
  Camera      Camera
  Canvas      Canvas  camera=Camera
    Image     Background  size=1388x852 sprite=Look/Evening
    Image     Logo  sprite=Look/Logo size=720x300
)";
constexpr const char* FORGE = R"(
Object Forge
  PlainScene  Scene
  Camera      Camera
  Canvas      Canvas  camera=Camera
    Image     Background  size=1388x852 sprite=Look/Evening color=#b08a7a
    Image     Window  size=700x440 sprite=Look/Paper type=Sliced
      Button  Button  size=240x70 bottom=40
        + Image  sprite=Look/Button type=Sliced color=#7a1f2b
)";

class SceneManagerTest : public testing::Test {
protected:
    SceneManagerTest()
    {
        stage.AddScene("Home", HOME);
        stage.AddScene("Forge", FORGE);
        stage.AddScene("Repair", FORGE);
    }
    GameStage stage;
};

TEST_F(SceneManagerTest, LeadsThroughScenesAndBack)
{
    MorvekSceneManager& manager = stage.Manager();
    EXPECT_TRUE(manager.IsBlackScreen());
    stage.GoTo(Home);
    // TakeEvents empties the list, so the later check begins with Home's exit.
    EXPECT_EQ(PlainScene::TakeEvents(), (Events {"start Home", "shown"}));
    stage.Picture("1-home");

    manager.LoadSceneAssetbundle(Forge, {}, true);
    manager.LoadSceneAssetbundle(Repair, {}, true); // ignored: one change at a time
    // Short enough to stop in the middle of the fade, before the loading icon is on.
    stage.Pass(0.05);
    EXPECT_TRUE(manager.IsFading());
    EXPECT_TRUE(manager.GetIsWallMaskLocked());
    stage.Picture("2-fading");
    ASSERT_TRUE(stage.Until([&] { return manager.IsLoadingIconActive(); }));
    EXPECT_TRUE(manager.IsBlackScreen());
    stage.Picture("3-loading");
    ASSERT_TRUE(stage.Arrives(Forge));
    EXPECT_FALSE(manager.IsLoadingIconActive());
    EXPECT_EQ(PlainScene::TakeEvents(), (Events {"exit", "start Forge", "shown"}));
    EXPECT_TRUE(manager.CheckIsCurrentScene(Forge));
    EXPECT_EQ(manager.PreviousMorvekScene, Home);
    stage.Picture("4-forge");

    stage.GoTo(Repair);
    // From Repair the history leads to Forge, the scene before it, and not to Home.
    MorvekHistoryManager::Back(Repair);
    EXPECT_TRUE(stage.Arrives(Forge));
}

}
}
