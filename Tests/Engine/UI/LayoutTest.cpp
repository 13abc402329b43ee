/*
 * Checks where rows, columns, grids and fitters put their children, by building boxes by hand and
 * comparing places after a layout pass. That pass comes with stage.Frame, or at once with
 * Layout::RebuildNow. Expected places come from placeOf, which measures from the parent's upper
 * left corner with y growing downwards, so the numbers can be worked out on paper. Each test
 * changes a setting, size or child and lets the layout run again before it looks.
 */
#include "Engine/Stage.h"
#include "Engine/UI/Layout/AspectRatioFitter.h"
#include "Engine/UI/Layout/ContentSizeFitter.h"
#include "Engine/UI/Layout/Grid.h"
#include "Engine/UI/Layout/LayoutElement.h"
#include "Engine/UI/Layout/Row.h"
#include "Tests/Engine/UI/Scenery.h"

namespace Engine {
namespace {

// Where it stands in its parent, from the parent's upper left corner: x, y, width and height.
Vec4 placeOf(const Component& inPart)
{
    // Local positions run upwards from the parent's pivot, so y is turned over here. With centred
    // pivots, a 50x20 box at (-40, 0) in a 400x100 parent gives x = -40 - 25 + 200 = 135 and y =
    // 50 - 0 - 10 = 40.
    const RectTransform& rect = inPart.GetRectTransform();
    const Rect& own = rect.GetRect();
    const Rect& parent = rect.Parent()->AsRect()->GetRect();
    const Vec3 at = rect.LocalPosition();
    return {at.x + own.x - parent.x, parent.Max().y - at.y - own.Max().y, own.width, own.height};
}

template<class T>
T& addTo(Component& inPart)
{
    return inPart.GetGameObject().AddComponent<T>();
}

// Sets what a box asks of its layout. A flexible share of -1 leaves that axis without one: the box
// called One below keeps its width of 40. Asking again changes the same element instead of adding
// a second.
void ask(Component& inPart, Vec2 inPreferred, Vec2 inFlexible = {-1, -1})
{
    auto& element = inPart.GetGameObject().GetOrAddComponent<LayoutElement>();
    element.SetPreferred(inPreferred);
    element.SetFlexible(inFlexible);
}

TEST(Layout, RowsPlaceWhatKeepsItsSize)
{
    Stage stage;
    Image& box = MakeBox("Row", MakeCanvas(), {0, 0, 400, 100});
    Image& first = MakeBox("A", box, {0, 0, 50, 20});
    Image& second = MakeBox("B", box, {0, 0, 70, 40});
    Row& row = addTo<Row>(box);
    row.SetGap(10);
    stage.Frame();
    // Both boxes and the gap take 50 + 10 + 70 = 130 of 400, which leaves 135 on either side.
    // Across the row each is centred for itself: (100 - 20) / 2 = 40 and (100 - 40) / 2 = 30.
    EXPECT_EQ(placeOf(first), (Vec4 {135, 40, 50, 20}));
    EXPECT_EQ(placeOf(second), (Vec4 {195, 30, 70, 40}));

    row.SetAlignment(Align::UpperLeft);
    // The padding reads left, right, top, bottom. Reversed, B comes first at 5, and A follows at 5
    // + 70 + 10 = 85.
    row.SetPadding({5, 0, 7, 0});
    row.SetReversed(true);
    stage.Frame();
    EXPECT_EQ(placeOf(second), (Vec4 {5, 7, 70, 40}));
    EXPECT_EQ(placeOf(first), (Vec4 {85, 7, 50, 20}));

    // An inactive child takes up neither room nor gap, so A moves to the start.
    second.GetGameObject().SetActive(false);
    Layout::RebuildNow(box.GetGameObject());
    EXPECT_EQ(placeOf(first), (Vec4 {5, 7, 50, 20}));
}

TEST(Layout, WhatIsDestroyedLeavesItsPlaceBeforeItsFrameIsSeen)
{
    Stage stage;
    Image& box = MakeBox("Column", MakeCanvas(), {0, 0, 100, 400});
    addTo<Column>(box);
    Image& old = MakeBox("Old", box, {0, 0, 50, 20});
    stage.Frame();
    Destroy(&old.GetGameObject());
    Image& next = MakeBox("Next", box, {0, 0, 50, 20});
    stage.Frame();
    // If Old still counted, Next would stand at 20 instead of 0.
    EXPECT_EQ(placeOf(next), (Vec4 {25, 0, 50, 20}));
}

TEST(Layout, WhatWasHiddenAtOnceIsArrangedWhenItShows)
{
    Stage stage;
    Image& box = MakeBox("Row", MakeCanvas(), {0, 0, 400, 100});
    Image& only = MakeBox("A", box, {0, 0, 50, 20});
    addTo<Row>(box);
    // Hidden before its first frame, the row has never been arranged, so showing it has to ask for
    // a layout.
    box.GetGameObject().SetActive(false);
    stage.Frame();
    box.GetGameObject().SetActive(true);
    stage.Frame();
    EXPECT_EQ(placeOf(only), (Vec4 {175, 40, 50, 20}));
}

TEST(Layout, ColumnsShareOutTheirRoom)
{
    Stage stage;
    Image& box = MakeBox("Column", MakeCanvas(), {0, 0, 100, 400});
    Image& fixed = MakeBox("Fixed", box, {});
    Image& one = MakeBox("One", box, {});
    Image& two = MakeBox("Two", box, {});
    ask(fixed, {40, 100});
    ask(one, {40, 0}, {-1, 1});
    ask(two, {40, 0}, {1, 2});
    Column& column = addTo<Column>(box);
    column.SetControl(true, true);
    stage.Frame();
    // Fixed takes its 100 first, and the remaining 300 is shared 1 to 2 between One and Two.
    // Across the column only Two is flexible, so it fills all 100 while the others stay centred at
    // 30.
    EXPECT_EQ(placeOf(fixed), (Vec4 {30, 0, 40, 100}));
    EXPECT_EQ(placeOf(one), (Vec4 {30, 100, 40, 100}));
    EXPECT_EQ(placeOf(two), (Vec4 {0, 200, 100, 200}));

    box.GetRectTransform().SetSize({100, 50});
    stage.Frame();
    EXPECT_EQ(placeOf(fixed), (Vec4 {30, 0, 40, 50})) << "too little room: what asks for it gives way";
}

TEST(Layout, FittersFollowWhatIsDeepInside)
{
    Stage stage;
    Image& list = MakeBox("List", MakeCanvas(), {0, 0, 300, 10});
    addTo<Column>(list).SetControl(true, true);
    addTo<ContentSizeFitter>(list).SetFit(Fit::None, Fit::Preferred);
    std::vector<Image*> leaves;
    for (int i = 0; i < 3; ++i) {
        Image& cell = MakeBox("Cell", list, {});
        // Five above and five below make each cell 30 + 10 = 40 high, so the list needs 120. Its
        // width is left at 300 by Fit::None.
        addTo<Row>(cell).SetPadding({0, 0, 5, 5});
        leaves.push_back(&MakeBox("Leaf", cell, {0, 0, 20, 30}));
    }
    stage.Frame();
    EXPECT_EQ(list.GetRectTransform().Size(), (Vec2 {300, 120}));
    // The change is two levels below the fitter and still has to reach it: 40 + 60 + 40 = 140.
    leaves[1]->GetRectTransform().SetSize({20, 50});
    stage.Frame();
    EXPECT_EQ(list.GetRectTransform().Size(), (Vec2 {300, 140}));
    // The cell stays when its leaf goes, and only its padding counts: 10 + 60 + 40 = 110.
    DestroyNow(&leaves[0]->GetGameObject());
    Layout::RebuildNow(list.GetGameObject());
    EXPECT_EQ(list.GetRectTransform().Size(), (Vec2 {300, 110}));
}

TEST(Layout, GridsFillLineByLine)
{
    Stage stage;
    // 3 * 70 + 2 * 10 = 230, so a third cell fits with nothing to spare and the fourth opens a new
    // line, 50 + 5 further down.
    Image& box = MakeBox("Grid", MakeCanvas(), {0, 0, 230, 300});
    Grid& grid = addTo<Grid>(box);
    grid.SetCellSize({70, 50});
    grid.SetGap({10, 5});
    std::vector<Image*> cells;
    for (int i = 0; i < 4; ++i)
        cells.push_back(&MakeBox("Cell", box, {}));
    stage.Frame();
    EXPECT_EQ(placeOf(*cells[2]), (Vec4 {160, 0, 70, 50})) << "three fit exactly";
    EXPECT_EQ(placeOf(*cells[3]), (Vec4 {0, 55, 70, 50}));
    grid.SetPerLine(2);
    // Lines now run downwards with two cells each: the second cell stands below the first, and the
    // third begins a new column at 70 + 10 = 80.
    grid.SetLineAxis(Axis::Vertical);
    stage.Frame();
    EXPECT_EQ(placeOf(*cells[1]), (Vec4 {0, 55, 70, 50}));
    EXPECT_EQ(placeOf(*cells[2]), (Vec4 {80, 0, 70, 50}));
}

TEST(Layout, RatiosFollowTheParent)
{
    Stage stage;
    Image& frame = MakeBox("Frame", MakeCanvas(), {0, 0, 200, 100});
    Image& picture = MakeBox("Picture", frame, {});
    auto& fitter = addTo<AspectRatioFitter>(picture);
    fitter.SetRatio(1);
    fitter.SetMode(AspectMode::FitInParent);
    stage.Frame();
    // Fitting takes the shorter side, 100, and leaves 50 on the left and right. Enveloping takes
    // the longer side, 300, so the picture reaches (300 - 100) / 2 = 100 beyond the top.
    EXPECT_EQ(placeOf(picture), (Vec4 {50, 0, 100, 100}));
    fitter.SetMode(AspectMode::EnvelopeParent);
    frame.GetRectTransform().SetSize({300, 100});
    stage.Frame();
    EXPECT_EQ(placeOf(picture), (Vec4 {0, -100, 300, 300}));
}

}
}
