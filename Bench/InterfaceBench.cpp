/*
 * Measures the interface code on views built from equal cells: drawing a full screen, cloning a
 * view, and scrolling a list. makeView builds the cells as a template, and makeScreen hangs such a
 * view under a canvas and returns a clone of the whole. The first two benchmarks report times they
 * take themselves, so what surrounds the measured step doesn't count.
 */
#include "Bench/OwnSecondsOfDrawing.h"
#include "Bench/SecondsOf.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/Stage.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Layout/Row.h"
#include "Engine/UI/Text.h"

#include <malloc.h>

namespace Engine {
namespace {

// Cells of five pictures, a line of text and a button, in rows.
GameObject& makeView(int inCells)
{
    // Opened once and kept for all later views, so that no benchmark pays for it again.
    static Ref<Font> s_font;
    if (!s_font)
        s_font = Font::Open("System", "/usr/share/fonts/opentype/noto/NotoSerifCJK-Regular.ttc");
    GameObject& view = GameObject::CreateTemplate("View");
    view.AddComponent<Row>();
    for (int i = 0; i < inCells; ++i) {
        GameObject& cell = GameObject::Create("Cell", &view);
        cell.AddComponent<Button>();
        for (int j = 0; j < 5; ++j) {
            GameObject& picture = GameObject::Create("Picture", &cell);
            picture.AddComponent<Image>();
            // Shifts each picture so that they don't all coincide: picture 3 of cell 2 is placed
            // at 60, 10.
            picture.GetRectTransform().SetAnchoredPosition({float(j) * 20, float(i) * 5});
        }
        Text& text = GameObject::Create("Name", &cell).AddComponent<Text>();
        text.SetFont(s_font);
        text.SetText(Format("第{}の刀、夕暮れ", i));
    }
    return view;
}

GameObject& makeScreen(int inCells)
{
    GameObject& canvas = GameObject::CreateTemplate("Canvas");
    canvas.AddComponent<Canvas>();
    GameObject& view = makeView(inCells);
    view.SetParent(&canvas);
    // The benchmarks work on this living copy; the template is only needed until it is made.
    GameObject& screen = Clone(canvas);
    DestroyNow(&canvas);
    return screen;
}

// 300 pictures and 60 texts, up to the draw calls.
void frameOfAFullScreen(benchmark::State& inState)
{
    Stage stage;
    makeScreen(60);
    // Turns one frame first, so that the work of a new screen's first frame isn't measured.
    stage.Frame();
    for (auto _ : inState)
        inState.SetIterationTime(OwnSecondsOfDrawing());
}
BENCHMARK(frameOfAFullScreen)->Iterations(200)->UseManualTime()->Unit(benchmark::kMicrosecond);

void viewOf100Objects(benchmark::State& inState)
{
    Stage stage;
    GameObject& screen = makeScreen(0);
    // Each cell is seven objects, itself, five pictures and a text, so 14 cells and the view make
    // 99.
    GameObject& view = makeView(14);
    // One copy is made and thrown away before the heap is read, so that what the first clone
    // allocates for good doesn't count as left over.
    DestroyNow(&Clone(view, &screen));
    const size_t before = mallinfo2().uordblks;
    for (auto _ : inState) {
        GameObject* copy = nullptr;
        // Only the cloning is timed; destroying the copy and turning the frame come after the
        // clock has stopped.
        inState.SetIterationTime(SecondsOf([&] { copy = &Clone(view, &screen); }));
        DestroyNow(copy);
        stage.Frame();
    }
    inState.counters["bytes_left"] = (double(mallinfo2().uordblks) - double(before)) / double(inState.iterations());
    DestroyNow(&view);
}
BENCHMARK(viewOf100Objects)->UseManualTime()->Unit(benchmark::kMicrosecond);

// What a long list does while it scrolls: one cell moves to the end and shows another text.
void cellOfALongList(benchmark::State& inState)
{
    Stage stage;
    GameObject& list = *makeScreen(60).Find("View");
    stage.Frame();
    int number = 0;
    for (auto _ : inState) {
        // The moved cell goes behind its siblings, so the next round takes the one after it, and
        // after 60 rounds each cell has had its turn.
        GameObject& cell = *list.Children().front();
        cell.SetAsLastSibling();
        cell.Find("Name")->GetComponent<Text>()->SetText(Format("{}", ++number));
        // Arranges within the round, since no frame is turned here that could do it.
        Layout::ArrangeAll();
    }
}
BENCHMARK(cellOfALongList)->Unit(benchmark::kMicrosecond);

}
}
