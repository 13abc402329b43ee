/*
 * Tests how a view keeps within the safe area under several settings, and how the outer wall
 * remembers its state and picks its scenes. Offsets are compared in canvas units, so pixels are
 * divided by the canvas's scale and the safe area is multiplied by it.
 */
#include "Engine/Graphics/Screen.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Scripts/System/OuterWallController.h"
#include "Tests/Support/GameStage.h"

namespace Morvek {
namespace {

TEST(MorvekSafeAreaUpdate, KeepsClearOfWhatHidesTheScreen)
{
    struct Case {
        const char* settings;
        // Expected offsets of the lower left and upper right corners; a negative upper one lies
        // inside the parent.
        Vec2 lower, upper;
    };
    GameStage stage;
    const float scale = stage.Manager().Canvas().ScaleFactor();
    const Vec2 size = Screen::Size() / scale;
    // The safe area leaves out 60 on the left and 20 below. The manual size is centred, with half
    // the difference on each side, except on the left, where the 60 holds. Turned by 90 degrees,
    // the view has its top at the screen's left edge and its left side at the lower edge, so it
    // loses 60 at the top and 20 on the left.
    const Case CASES[] {
        {"", {60, 20}, {0, 0}},
        {"isAdjustFixedSize=yes", {60, 20}, {0, 0}}, // the background is larger than the screen
        {"isAdjustFixedSize=yes isUseManualFixedSize=yes manualFixedSize=1100,400",
         {60, (size.y - 400) / 2},
         {(1100 - size.x) / 2, (400 - size.y) / 2}},
        {"rotation=90", {20, 0}, {0, -60}}, // upright on the lying screen
    };
    for (const Case& one : CASES) {
        Screen::SetSafeArea({0, 0, Screen::Size().x, Screen::Size().y});
        GameObject& area = Clone(stage.ReadView(Format("MorvekSafeAreaUpdate Area fill {}", one.settings), "Area"));
        // The safe area shrinks after the view is made, so the view has to notice the change by
        // itself.
        Screen::SetSafeArea(Rect::Between(Vec2 {60, 20} * scale, Screen::Size()));
        stage.Frame(2);
        const RectTransform& rect = area.GetRectTransform();
        EXPECT_LT((rect.OffsetMin() - one.lower).Length() + (rect.OffsetMax() - one.upper).Length(), 0.1)
            << one.settings;
    }
}

TEST(OuterWallController, RemembersOneStateAndKnowsWhichScenesItFrames)
{
    GameStage stage;
    OuterWallController& wall = stage.Manager().OuterWallController();
    wall.SetActive(true);
    wall.SetActive(false);
    wall.RevertActive();
    EXPECT_TRUE(wall.GetGameObject().IsActiveSelf());
    // The wall is active again here. The second call makes inactive the remembered state too, so
    // neither revert brings back the older active one.
    wall.SetActive(false);
    wall.SetActive(false);
    wall.RevertActive();
    wall.RevertActive();
    EXPECT_FALSE(wall.GetGameObject().IsActiveSelf());

    // The ids lie at the borders: 10100 to 10199 and 10500 to 10599 go without a frame, while
    // their neighbours at 10200 and 10600 have one.
    for (const auto& [scene, isFramed] : std::map<int, bool> {{9999, false},
                                                              {10000, true},
                                                              {10100, false},
                                                              {10199, false},
                                                              {10200, true},
                                                              {10500, false},
                                                              {10599, false},
                                                              {10600, true}}) {
        wall.SetNeedDesignedWallBySceneId(scene);
        EXPECT_EQ(wall.NeedDesignedWallBySceneId, isFramed) << scene;
    }
}

}
}
