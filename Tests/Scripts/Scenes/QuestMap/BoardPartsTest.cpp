/*
 * Puts parts of the quest map on a stage and compares positions, veils, lines and light values
 * with numbers that can be worked out by hand. The scrolling board and the fog cover come from the
 * asset bundles that BoardStage opens, while the other controls are laid out in short texts. A
 * test moves a piece or calls a part, lets frames or awaited tasks run where the part needs them,
 * and then reads the scene objects or the material.
 */
#include "Engine/Assets/AssetBundle.h"
#include "Engine/Graphics/Material.h"
#include "Engine/UI/Camera.h"
#include "Engine/UI/Image.h"
#include "Scripts/Scenes/QuestMap/Board/DarkRoadPathAutoLine.h"
#include "Scripts/Scenes/QuestMap/Board/FogAreaManager.h"
#include "Scripts/Scenes/QuestMap/Board/MapScrollPathManager.h"
#include "Scripts/Scenes/QuestMap/Board/RoadPathAutoLine.h"
#include "Tests/Support/ControlStage.h"
#include "Tests/Support/ProjectFolder.h"

namespace Morvek {

namespace {

class BoardStage : public ControlStage {
public:
    explicit BoardStage(const char* inControls = "Object Place fill") : ControlStage(inControls)
    {
        for (const char* const name : {"scenes-questmap-parts", "event-kumamoto-parts"})
            AssetBundle::Open(ProjectFolder() / Format("build/content/static/android/{}.bundle", name));
    }

    static GameObject& Part(const char* inName)
    {
        return BundledView(Format("Assetbundle/Scenes/QuestMap/MapParts/{}", inName));
    }
};

// In a view of 1136 by 640, with one piece.
struct ScrollingBoard {
    explicit ScrollingBoard(Vec2 inSize)
    {
        stage.Find("Background").GetRectTransform().SetSizeDelta(inSize);
        GameObject& piece = GameObject::Create("Piece", &board.PathContent());
        piece.AddComponent<RectTransform>();
        board.MoveObj = &piece;
        board.Initialize();
        board.SetMapFollowMovingObj();
    }

    // Where the board's lower left corner is when the piece stands there.
    Vec2 cornerWith(Vec2 inPiece)
    {
        board.MoveObj->GetRectTransform().SetAnchoredPosition(inPiece);
        // The board follows the piece within a frame, so its place is read after one.
        stage.Frame();
        return stage.Find("Background").GetTransform().LocalPosition().XY();
    }

    BoardStage stage;
    // Cloned under the stage's Place, so the stage has to be declared, and thereby built, before
    // it.
    MapScrollPathManager& board =
        *Clone(BoardStage::Part("ScrollBoard"), &stage.Find("Place")).GetComponent<MapScrollPathManager>();
};

TEST(ScrollBoard, KeepsThePieceInTheMiddleAsFarAsItReaches)
{
    ScrollingBoard large({2000, 1200});
    // Half the board plus the piece's place, turned round: -(1000 + 100) and -(600 - 50).
    EXPECT_EQ(large.cornerWith({100, -50}), Vec2(-1100, -550));
    // Following the piece would give -10 for both, but the board stops where its edge meets the
    // view's: 1136 / 2 = 568 left of the middle and 640 / 2 = 320 below it.
    EXPECT_EQ(large.cornerWith({-990, -590}), Vec2(-568, -320));
    // The opposite edges hold in the same way: 568 - 2000 = -1432 and 320 - 1200 = -880.
    EXPECT_EQ(large.cornerWith({990, 590}), Vec2(-1432, -880));
    large.board.SetCenterShiftPosition(0, -90);
    // The shift is added to the place that follows the piece: -550 - 90 = -640.
    EXPECT_EQ(large.cornerWith({100, -50}), Vec2(-1100, -640));
}

TEST(ScrollBoard, StandsInTheMiddleWhereItIsSmallerThanTheView)
{
    ScrollingBoard small({800, 1200});
    // A width of 800 cannot fill 1136, so the piece's x of 390 is ignored and the corner stays at
    // -800 / 2.
    EXPECT_EQ(small.cornerWith({390, 0}), Vec2(-400, -600));
}

TEST(Fog, LiftsAreaByAreaUpToTheLastOne)
{
    BoardStage stage("FogManager Fog fill fogAreGoList=[Near Middle Far]\n"
                     "  Object Near size=200x200\n  Object Middle size=200x200\n  Object Far size=200x200");
    GameObject& cover = stage.Part("FogCover");
    FogManager& fog = stage.Get<FogManager>("Fog");
    std::vector<std::string> lifted;
    // The number counts areas from one: Near is open from the beginning, and the callback is not
    // told of it.
    fog.InitializeFog(cover, 1, [&](GameObject& area) { lifted.push_back(area.Name()); });
    EXPECT_FALSE(stage.CanSee("Near/Veil"));
    EXPECT_TRUE(stage.CanSee("Middle/Veil"));

    stage.Await(fog.UpdateFog(2, {}));
    EXPECT_EQ(lifted, std::vector<std::string> {"Middle"});
    stage.Await(fog.UpdateFog(1, {})); // it never closes again
    stage.Await(fog.UpdateFog(9, {})); // more than there are
    EXPECT_EQ(lifted, (std::vector<std::string> {"Middle", "Far"}));
    EXPECT_FALSE(stage.CanSee("Far/Veil"));
}

TEST(RoadLines, RunBetweenTheirSquares)
{
    ControlStage stage("RoadPathAutoLine Roads fill roadPathGO=Road roadImage=Road activeCurveRoadList=[]\n"
                       "  Decoration Road size=10x16 inactive\n"
                       "Object From size=0x0 pos=0,0\nObject To size=0x0 pos=100,0\nObject Up size=0x0 pos=0,60");
    auto& roads = stage.Get<RoadPathAutoLine>("Roads");
    const auto place = [&](const char* name) -> RectTransform& { return stage.Find(name).GetRectTransform(); };
    GameObject& first = roads.DrawLine(place("From"), place("To"));
    GameObject& second = roads.DrawLine(place("From"), place("Up"));
    // The hidden Road of the layout serves as the first line itself; the second line is another
    // object.
    EXPECT_EQ(&first, &stage.Find("Road"));
    EXPECT_NE(&first, &second);
    // The line's middle lies halfway between the squares, and it is longer than their distance:
    // 150 for 100.
    EXPECT_EQ(first.GetRectTransform().AnchoredPosition(), Vec2(50, 0));
    EXPECT_EQ(first.GetRectTransform().SizeDelta(), Vec2(150, 16));
    // The angle points from the target back to the start: (-100, 0) gives 180 and (0, -60) gives
    // -90. A half turn may carry either sign.
    EXPECT_NEAR(std::abs(first.GetTransform().LocalAngles().z), 180, 0.01);
    EXPECT_NEAR(second.GetTransform().LocalAngles().z, -90, 0.01);
}

TEST(DarkRoads, ALanternPulsesOnceAndComesBackToItsLight)
{
    BoardStage stage("DarkRoadPathAutoLine Dark fill roadPathGO=Road roadImage=Road\n  Decoration Road inactive");
    const Ref<Material> light =
        Assets::Find<Material>("Assets/Morvek/Assetbundle/Events/Major/Kumamoto/QuestMap/MapUI/DarkRoadLight.mat");
    Subject<Vec3> steps;
    auto& dark = stage.Get<DarkRoadPathAutoLine>("Dark");
    // The values are read back from the very material handed over here, so the lantern has to
    // change it in place.
    dark.Initialize(*light, steps, *Camera::Main(), nullptr, 0.4f);
    EXPECT_FLOAT_EQ(light->GetFloat("_MaskArea"), 0.4f);
    EXPECT_FLOAT_EQ(light->GetFloat("_AspectControl"), 1);

    dark.StatusDownEffect();
    // A call while a pulse is running must not add another one to it.
    dark.StatusDownEffect();
    stage.Pass(0.3);
    EXPECT_NEAR(light->GetFloat("_MaskArea"), 0.35f, 0.01);
    dark.StatusDownEffectStop();
    // The interrupted pulse gets this time to bring the area back to the 0.4 it was initialized
    // with.
    stage.Pass(0.2);
    EXPECT_FLOAT_EQ(light->GetFloat("_MaskArea"), 0.4f);

    stage.Await(dark.ChangeLanternArea(0.1f, {}));
    EXPECT_FLOAT_EQ(light->GetFloat("_MaskArea"), 0.1f);
}

}

}
