/*
 * Tests parts of the home and furniture screens one at a time, mostly without loading a scene: the
 * petal menu, the stacking of canvases, gimmicks, pictures made from bytes, ambient sounds and the
 * furniture list. The canvas registry in HomeSceneUtil is shared between calls, so the results
 * there depend on the order in which canvases are registered and on Initialize, which clears it.
 */
#include "Engine/Assets/TextAsset.h"
#include "Engine/Graphics/Picture.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Stage.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"
#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Scenes/Furniture/FurnitureBytesImageLoader.h"
#include "Scripts/Scenes/Furniture/FurnitureSceneModel.h"
#include "Scripts/Scenes/Home/Gimmicks/AbstractHomeFurnitureWithState.h"
#include "Scripts/Scenes/Home/Gimmicks/ProbabilisticRandomAudioPlayer.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/Scenes/Home/Shortcut/ShortcutManager.h"

#include <gtest/gtest.h>

namespace Morvek {
namespace {

TEST(HomeShortcut, ChoosesAPetalByTheAngleOfTheSlide)
{
    using enum ShortCutDirection;
    // A slide shorter than 15 chooses nothing. Each diagonal belongs to the petal that begins
    // there going anticlockwise: 45 degrees is already Top, 135 Left, 225 Bottom and 315 Right.
    // The offset -19, 20 lies at about 133.5 degrees and is still Top.
    const std::pair<Vec2, ShortCutDirection> cases[] {
        {{14.9f, 0}, None}, {{15, 0}, Right}, {{20, 20}, Top},    {{20, -20}, Right},   {{-20, 0}, Left},
        {{-20, 20}, Left},  {{-19, 20}, Top}, {{0, -20}, Bottom}, {{-20, -20}, Bottom},
    };
    for (const auto& [offset, direction] : cases)
        EXPECT_EQ(ShortcutManager::DirectionOf(offset), direction) << offset.x << "," << offset.y;
}

TEST(HomeCanvases, AreStackedInTheirOrderAndEachVisitBeginsEnabled)
{
    const Stage stage;
    const auto make = []() -> Canvas& { return GameObject::Create("Panel").AddComponent<Canvas>(); };
    Canvas &a = make(), &b = make(), &c = make();
    const auto orders = [&] { return std::array {a.SortingOrder(), b.SortingOrder(), c.SortingOrder()}; };
    for (Canvas* const canvas : {&a, &b, &c})
        HomeSceneUtil::RegisterCanvasOrder(*canvas);
    EXPECT_EQ(orders(), (std::array {12, 13, 14}));
    HomeSceneUtil::UnregisterCanvasOrder(a);
    HomeSceneUtil::RegisterCanvasOrder(b);
    // Taking a out sets it to 0 and lets the others move down. Registering b again lifts it to the
    // top, so c gets 12 and b 13.
    EXPECT_EQ(orders(), (std::array {0, 13, 12}));

    HomeSceneUtil::SetEnabledRegisteredCanvas(false);
    // Switching off also holds for canvases registered later, until Initialize forgets both the
    // switch and the list. After that a is alone at 12, and the two left out have 0.
    HomeSceneUtil::RegisterCanvasOrder(a);
    EXPECT_FALSE(a.IsEnabled());
    HomeSceneUtil::Initialize({}, {}, {});
    HomeSceneUtil::RegisterCanvasOrder(a);
    EXPECT_TRUE(a.IsEnabled());
    EXPECT_EQ(orders(), (std::array {12, 0, 0}));
}

// Fails one frame after its state changes, so the error comes out of a running performance.
class FailingGimmick final : public AbstractHomeFurnitureWithState {
    COMPONENT(FailingGimmick, AbstractHomeFurnitureWithState)
private:
    Task<> onStateChanged(CancellationToken inToken) override
    {
        co_await NextFrame(inToken);
        throw std::runtime_error("no beans");
    }
};
VIEW(FailingGimmick)

TEST(HomeGimmick, APerformanceThatFailsIsReportedAndStillEnds)
{
    Stage stage;
    auto& gimmick = GameObject::Create("Room").AddComponent<FailingGimmick>();
    std::vector<bool> states;
    gimmick.OnStateChangedObservable().Subscribe(gimmick, [&](bool isOn) { states.push_back(isOn); });
    EXPECT_FALSE(stage.Await(HomeSceneUtil::Attempt(gimmick.StartSpecialState({}))));
    // The end is announced in spite of the error, so listeners don't stay in the special state.
    // Attempt turns the exception into false, and the report is looked for a frame later.
    EXPECT_EQ(states, (std::vector {true, false}));
    stage.Frame();
    EXPECT_EQ(stage.TakeReports().size(), 1u);
}

TEST(HomeRoom, APictureFromBytesLivesAsLongAsItsLoader)
{
    Stage stage;
    GameObject& scroll = GameObject::Create("Scroll");
    const Image& image = scroll.AddComponent<Image>();
    auto& loader = scroll.AddComponent<FurnitureBytesImageLoader>();
    EXPECT_FALSE(image.GetSprite());

    const Ref<TextAsset> bytes = new TextAsset("Scroll", Picture::Empty(3, 2).ToPng());
    loader.taImage = bytes.Get();
    loader.LoadImage();
    // The reference keeps the sprite object itself after the loader is gone, so the test can see
    // that its texture went with the loader and that the image let go of it.
    const Ref<Sprite> sprite = image.GetSprite();
    EXPECT_EQ(sprite->Pixels().Size(), Vec2(3, 2));
    DestroyNow(&loader);
    stage.Frame();
    EXPECT_FALSE(image.GetSprite());
    EXPECT_FALSE(sprite->GetTexture());
    DestroyNow(sprite); // as a change of scene would
    DestroyNow(bytes);
}

TEST(HomeGimmick, AmbientSoundsStayWithinTheirRanges)
{
    // Both ranges are given with the larger end first, and the pan reaches beyond what a pan can
    // be. Without any probability set, the two sounds share it equally.
    ProbabilisticRandomAudioPlayer::SettingData settings {
        .RandomPanRangeArray = {{0.5f, -2}}, .AdditionalRandomVolumeRange = {0.2f, -0.1f}, .AudioDataList = {{}, {}}};
    EXPECT_EQ(settings.CreateProbabilityList(), (std::vector {0.5f, 0.5f}));
    // With a weight on the second sound alone, the first must not be drawn in any of the hundred
    // tries.
    settings.AudioDataList[1].Probability = 3;
    for (int draw = 0; draw < 100; ++draw) {
        EXPECT_EQ(&settings.GetAudioDataAtRandom(), &settings.AudioDataList[1]);
        // The middle and tolerance stand for -1 to 0.5, so the -2 is cut to -1. The volume below
        // runs from -0.1 to 0.2 in the same way, and the extra 0.0001 allows for rounding.
        EXPECT_NEAR(settings.GetRandomPan(), -0.25f, 0.7501f);
        EXPECT_NEAR(settings.GetRandomAdditionalVolume(), 0.05f, 0.1501f);
    }
}

TEST(FurnitureList, KeepsTheServersOrderAmongEqualsInBothDirections)
{
    FurnitureItems rooms;
    for (const auto [id, category, rank] : {std::array {1, 1, 5}, {2, 21, 2}, {3, 1, 5}})
        rooms.emplace_back(FurnitureMaster {.FurnitureId = id, .Category = category, .OrderNum = rank});
    const auto sorted = [&](FurnitureCategoryType category, FurnitureSortOrder order) {
        std::vector<int> ids;
        for (const auto& room : FurnitureSortModel::Sort(rooms, FurnitureTabType::Settings, category, order))
            ids.push_back(room.FurnitureId);
        return ids;
    };
    EXPECT_EQ(sorted(FurnitureCategoryType::All, FurnitureSortOrder::Ascending), (std::vector {2, 1, 3}));
    // Descending is not the ascending list read backwards, which would give 3, 1, 2. Rooms 1 and 3
    // have the same rank and keep the order in which they came.
    EXPECT_EQ(sorted(FurnitureCategoryType::All, FurnitureSortOrder::Descending), (std::vector {1, 3, 2}));
    EXPECT_EQ(sorted(FurnitureCategoryType::View, FurnitureSortOrder::Ascending), std::vector {2});
}

}
}
