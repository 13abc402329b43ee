/*
 * Tests the helpers that place, copy, count on and destroy scene objects. Objects are made under a
 * canvas where a rect is needed, and references are checked after a frame, since destruction shows
 * only then. The copies are tied to GarbageManager, which clears them before a new scene unless
 * they were made to stay.
 */
#include "Engine/Scenes/GameObject.h"
#include "Engine/Stage.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/GarbageManager.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Base/Utility/TextLabelExtensions.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Tests/Engine/UI/Scenery.h"

namespace Morvek {
namespace {

TEST(RectTransformExtensions, KeepWhatTheyAreNotAskedToChange)
{
    Stage stage;
    GameObject& title = GameObject::Create("Title", &MakeCanvas("Panel").GetGameObject());
    RectTransform& rect = *ToRectTransform(title);
    RectTransformExtensions::SetSize(rect, 100, 40);
    RectTransformExtensions::SetAnchorPosXY(rect, 5, 6);
    RectTransformExtensions::AddAnchorPosX(rect, 2);
    RectTransformExtensions::AddAnchorPosY(rect, 3);
    // X is 5 + 2 and Y is 6 + 3; each call leaves the other axis alone.
    EXPECT_EQ(rect.AnchoredPosition(), (Vec2 {7, 9}));
    const auto corners = rect.WorldCorners();
    RectTransformExtensions::SetPivot(rect, {0, 0});
    // Moving the pivot from the middle of a 100 by 40 rect to its corner shifts the position by
    // half the size, to (-43, -11), so that the corners stay where they were.
    EXPECT_EQ(rect.LocalPosition(), (Vec3 {7 - 50, 9 - 20}));
    EXPECT_EQ(rect.WorldCorners(), corners);
    RectTransformExtensions::FitFullStretch(rect);
    const auto stretched = rect.WorldCorners();
    // The same must hold when the size comes from the parent, as it does after stretching.
    RectTransformExtensions::SetPivot(rect, Vec2::HALF);
    EXPECT_EQ(rect.WorldCorners(), stretched);

    TransformExtensions::SetScale(rect, 1, 2, 3);
    TransformExtensions::SetScaleX(rect, 4);
    EXPECT_EQ(rect.LocalScale(), (Vec3 {4, 2, 3}));
    EXPECT_EQ(GetHierarchyPath(title), "Panel/Title");
    // An object made without a canvas above it has no rect, and the answer is null, not an error.
    EXPECT_EQ(ToRectTransform(GameObject::Create("Plain")), nullptr);
}

TEST(ObjectUtil, CopiesGoWithTheSceneUnlessTheyAreToStay)
{
    Stage stage;
    auto& garbage = GameObject::Create("Garbage").AddComponent<GarbageManager>();
    GameObject& parent = MakeCanvas().GetGameObject();
    GameObject& stamp = GameObject::Create("Stamp", &parent);
    Text& text = stamp.AddComponent<Text>();
    // A copy can be made from a component or from its object; either way the copied Text is
    // returned.
    const Ref<Text> copies[] = {&ObjectUtil::InstantiateObjectToObject(text, parent),
                                ObjectUtil::InstantiateObjectToObject<Text>(stamp, parent),
                                ObjectUtil::InstantiatePrefabToObject<Text>(stamp, parent)};
    // The last argument keeps this copy out of what the garbage manager clears.
    const Ref<Text> staying = &ObjectUtil::InstantiatePrefabToObject(text, parent, false);
    // The stamp itself, three copies and the one that stays make five.
    EXPECT_EQ(parent.Children().size(), 5u);
    garbage.UnloadAssetBeforeNewScene();
    // The references turn empty only after the frame has carried out the destruction.
    stage.Frame();
    for (const Ref<Text>& copy : copies)
        EXPECT_FALSE(copy);
    EXPECT_TRUE(staying);
}

TEST(ObjectUtil, CountsOnATextAndForgetsWhatIsGone)
{
    Stage stage;
    GameObject& object = GameObject::Create("Points", &MakeCanvas().GetGameObject());
    Text& text = object.AddComponent<Text>();
    bool isDone = false;
    // It counts down here: 10 is the start and 0 the end, reached after 0.5 seconds.
    ObjectUtil::PlayCountPointEffect(text, 0.5f, 0, 10, [&] { isDone = true; });
    stage.Pass(0.1);
    EXPECT_LT(std::stoi(text.GetText()), 10);
    EXPECT_FALSE(isDone);
    stage.Pass(0.5);
    // By now 0.6 seconds have passed, so the end value is shown and the callback has run.
    EXPECT_EQ(text.GetText(), "0");
    EXPECT_TRUE(isDone);
    TextLabelExtensions::SetTextFrom(text, 0.1f);
    EXPECT_EQ(text.GetText(), "0.1");

    Ref<GameObject> held = &object;
    // A second reference, so that the object can still be addressed after the first was handed to
    // DestroySafe.
    const Ref<GameObject> other = held;
    ObjectUtil::DestroySafe(held);
    // Destroying twice must do no harm.
    ObjectUtil::DestroySafe(held);
    // Called once while the destruction is pending and again below when the object is gone;
    // neither may fail.
    SetActiveSafe(other, false);
    stage.Frame();
    EXPECT_FALSE(other);
    SetActiveSafe(other, true);
}

}
}
