/*
 * Tests how a resting finger lifts a copy of a slot and drops it on another, for two kinds of
 * slots. The fixture writes what the slots report into one string, so a test checks the events and
 * their order by comparing text such as "lifted 0 0 on 1 ". A press also stores the slot in the
 * forwarder on the page, which hands the page's drags to it, so a press has to come before a drag.
 * Each test also checks that the copy and the slots' colours are gone at the end.
 */
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/ScrollView.h"
#include "Engine/UI/Image.h"
#include "Scripts/Widgets/DragAndDrop/DragAndDropPartyNew.h"
#include "Scripts/Widgets/DragAndDrop/DragAndDropSwordNew.h"
#include "Tests/Support/ControlStage.h"

namespace Morvek {
namespace {

using enum InputEvent::Kind;

// What the party's pages do: hands its drags on to the sword that was pressed.
class DragForwarder final : public Component, public IBeginDrag, public IDrag, public IEndDrag {
    COMPONENT(DragForwarder, Component)
public:
    void OnBeginDrag(PointerEvent& inEvent) override { Pressed->OnBeginDragSwordMobile(inEvent); }
    void OnDrag(PointerEvent& inEvent) override { Pressed->OnDragSwordMobile(inEvent); }
    void OnEndDrag(PointerEvent& inEvent) override { Pressed->OnEndDragSwordMobile(inEvent); }

    // The fixture writes it whenever a slot reports a press, so it holds the last one pressed.
    Ref<DragAndDropSwordNew> Pressed;
};
VIEW(DragForwarder)

// Two slots of the kind that the parameter names.
class DragAndDropTest : public testing::TestWithParam<const char*> {
protected:
    DragAndDropTest()
    {
        const auto group = Make<DragAndDropData>();
        for (int index = 0; auto* slot : stage.Find("Page").GetComponentsInChildren<AbstractDragAndDrop>()) {
            // The index follows the order in which the slots are found, 0 for the one in First and
            // 1 for the one in Second. The tests then look for Slot_0 and Slot_1, although the
            // layout calls both Slot.
            slot->Initialize(group, index++, &stage.ReadView("Image Copy size=90x90", "Copy"));
            slot->UpdateDragStatus(true);
            slot->OnPressDownObservable().Subscribe(*slot, [this, slot](int) {
                stage.Get<DragForwarder>("Page").Pressed = dynamic_cast<DragAndDropSwordNew*>(slot);
            });
            slot->OnCreateDragResultObservable().Subscribe(*slot, [this](const auto& result) {
                told += result.IsCreated ? Format("lifted {} ", result.SlotIndex) : "failed ";
            });
            slot->OnDropObservable().Subscribe(
                *slot, [this](const auto& drop) { told += Format("{} on {} ", drop.SourceSlot, drop.TargetSlot); });
        }
    }
    void liftAndDragTo(Vec2 inPixel)
    {
        stage.Finger(Down, first);
        // The rest comes before the first move, since it is what lifts the copy.
        stage.Pass(0.35);
        stage.Finger(Move, first + Vec2 {20, 0});
        stage.Finger(Move, inPixel);
        // Gives the copy and the colours time to settle, for the checks that follow expect final
        // values.
        stage.Pass(0.25);
    }
    Color colorOf(std::string_view inSlot) { return stage.Get<Image>(inSlot).GetColor(); }
    void expectAtRest()
    {
        stage.Pass(0.4);
        EXPECT_FALSE(stage.CanSee("Copy"));
        // An alpha isn't negative, so a sum of 0 means that both are fully transparent.
        EXPECT_EQ(colorOf("Slot_0").a + colorOf("Slot_1").a, 0);
    }

    // The parameter fills both places marked {0}, so Party gives Controls/PartyDragSlot. First
    // also holds a button beneath its slot, which the last test listens to.
    ControlStage stage {Format(R"(
Row Page gap=40
  + DragForwarder
  Object First size=100x100
    Image Button fill
      + MorvekDragAndDropButton
    Controls/{0}DragSlot Slot
  Object Second size=100x100
    Controls/{0}DragSlot Slot)",
                               GetParam())};
    // Declared after the stage because members are initialized in that order and both centres are
    // read from it.
    const Vec2 first = stage.CentreOf("First");
    const Vec2 second = stage.CentreOf("Second");
    std::string told;
};
INSTANTIATE_TEST_SUITE_P(Kinds, DragAndDropTest, testing::Values("Party", "Sword"));

TEST_P(DragAndDropTest, ACopyFollowsTheFingerToAnotherSlot)
{
    liftAndDragTo(second);
    EXPECT_NEAR((stage.CentreOf("Copy") - second).Length(), 0, 1);
    EXPECT_EQ(colorOf("Slot_0").r, 1);
    EXPECT_EQ(colorOf("Slot_1").g, 1);
    stage.Finger(Up, second);
    EXPECT_EQ(told, "lifted 0 0 on 1 ");
    expectAtRest();
}

TEST_P(DragAndDropTest, AFingerThatSlipsAndComesBackLiftsItToo)
{
    stage.Finger(Down, first);
    stage.Finger(Move, first + Vec2 {40, 0});
    stage.Finger(Move, first);
    // The finger is back at its start before this wait, so the rest counts as if it had not
    // slipped.
    stage.Pass(0.35);
    stage.Finger(Move, second);
    stage.Finger(Up, second);
    EXPECT_EQ(told, "lifted 0 0 on 1 ");
    expectAtRest();
}

TEST_P(DragAndDropTest, NothingIsDroppedElsewhereOrByACancelledTouch)
{
    // The finger ends on the slot it came from, then at a point away from both, then over the
    // other slot but with a cancelled touch. The exchange below empties the string, so each case
    // is judged by its own events.
    for (const auto& [end, place] : {std::pair(Up, first), std::pair(Up, Vec2 {20, 20}), std::pair(Cancel, second)}) {
        liftAndDragTo(place);
        stage.Finger(end, place);
        EXPECT_EQ(std::exchange(told, {}), "lifted 0 ");
        expectAtRest();
    }
}

TEST_P(DragAndDropTest, AFingerThatDoesNotRestLiftsNothing)
{
    stage.Drag("Slot_0", second - first, 0.1);
    expectAtRest();
    EXPECT_EQ(told, "");
    // The quick drag reports nothing, while this slower one reports an attempt that failed, as the
    // finger was moving instead of resting. The string isn't emptied in between, so the last check
    // covers both.
    stage.Drag("Slot_0", second - first, 0.6);
    expectAtRest();
    EXPECT_EQ(told, "failed ");
}

TEST_P(DragAndDropTest, OnlyAShortTapOnASwordReachesTheButtonBelow)
{
    // A reference to a list that grows with later clicks, so it is taken before the first tap.
    const auto& clicks = stage.Record(stage.Get<Button>("First/Button").Clicked());
    stage.Tap("Slot_0");
    stage.Press("Slot_0");
    stage.Pass(0.4);
    stage.Release();
    expectAtRest();
    // The one click on a sword comes from the tap; the press of 0.4 seconds adds none for either
    // kind.
    EXPECT_EQ(clicks.size(), GetParam() == std::string("Sword") ? 1 : 0);
}

}
}
