/*
 * Checks the state a walk scene holds, the registry of its services and its division of the day
 * into slots. Replies are built by hand and given to one WalkSceneData in turn; each check rests
 * on the replies before it, so their order matters. The slot tests put an ApptimeManager on a
 * GameStage and set its time first, because the next start of a slot is reckoned from that clock.
 */
#include "Scripts/Scenes/Walk/WalkSceneData.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Scenes/Walk/ServiceLocator.h"
#include "Scripts/Scenes/Walk/TimeSlot.h"
#include "Scripts/System/Scheduler/EventScheduler.h"
#include "Tests/Support/GameStage.h"
#include "Tests/Support/MasterRows.h"

namespace Morvek {
namespace {

using SparrowStatus = WalkConstants::SparrowStatus;

RGuide guide(int inNumber, std::string inMessage) { return {.guide_no = inNumber, .file_name = {inMessage}}; }
ControllerWalkItem::RItem item(int inId)
{
    ControllerWalkItem::RItem item;
    item.item_id = inId;
    return item;
}

// Builds a full reply whose pins come as 3, 1, 2, so any order seen later is made by the receiver.
// Only pin 2 carries a sparrow id, and both guides share the number 13.
WalkIndexApi indexReply()
{
    ControllerWalkPin::RPin pin {.rest_pin_action_count = 5, .item = item(7)};
    for (const int number : {3, 1, 2})
        pin.location.push_back({.pin_no = number, .lat = 35, .lng = 139, .sparrow_id = number == 2 ? 1000 : 0});
    return {.secretary =
                WalkIndexApi::RSecretary {.serial_id = 4, .sword_id = 3, .first_walk_at = "2026-12-10 12:00:00"},
            .pin = pin,
            .sparrow = ControllerWalkSparrow::RSparrow {1000, SparrowStatus::EggHatchable, false, item(8)},
            .style = WalkIndexApi::RStyle {"morning", "afternoon", "evening", "night"},
            .map_tile_ver = 3,
            .guide = {guide(13, "first"), guide(13, "second")}};
}

TEST(WalkSceneData, ReplacesWhatAReplyTells)
{
    Stage stage;
    // The reply tells only sword_id 3. The base id 2 expected below can come from no other place
    // than this row.
    LoadRows<SwordMasterTable>({{{"SwordId", "3"}, {"BaseId", "2"}}});
    WalkSceneData data;
    EXPECT_FALSE(data.PinData());
    data.UpdateData(indexReply());
    EXPECT_EQ(data.SecretaryData()->SwordBaseId, 2);
    const Shared<const LocationData> pins = data.LocationData();
    // The pins now stand in the order of their numbers. One sparrow is counted, since pins 1 and 3
    // have the sparrow id 0.
    EXPECT_EQ(pins->First()->PinNo, 1);
    EXPECT_EQ(pins->PrevLast()->PinNo, 2);
    EXPECT_EQ(pins->Last()->PinNo, 3);
    EXPECT_EQ(pins->UseSparrowCount(), 1);
    // Of two guides with the same number, the first in the reply wins.
    EXPECT_EQ(data.TutorialData().FindData(13)->file_name.front(), "first");

    // The pin of this reply has no locations, so the list becomes empty and its Last is null. The
    // list fetched earlier still counts three: an update puts a new record in place and leaves
    // alone one that others may hold.
    AbstractWalkPinApi pinReply {.pin = ControllerWalkPin::RPin {.item = item(7)}};
    // The status is taken from this reply, but item 99 is not: the sparrow keeps item 8 from the
    // index reply.
    pinReply.sparrow = ControllerWalkSparrow::RSparrow {1000, SparrowStatus::EggUnhatchable, false, item(99)};
    data.UpdateData(pinReply);
    EXPECT_TRUE(data.LocationData()->IsEmpty());
    EXPECT_EQ(data.LocationData()->Last(), nullptr);
    EXPECT_EQ(pins->Count(), 3) << "an old record stays as it was";
    EXPECT_TRUE(data.SparrowData()->IsEggUnhatchable());
    EXPECT_EQ(data.SparrowData()->Item.ItemId, 8) << "a pin's reply brings no item";

    // A hatch reply without an item leaves the known one in place; only when it brings item 9 does
    // that replace item 8.
    AbstractWalkHatchApi hatched {.sparrow = ControllerWalkSparrow::RSparrow {1000, SparrowStatus::Sparrow}};
    data.UpdateSparrowData(hatched);
    EXPECT_EQ(data.SparrowData()->Item.ItemId, 8);
    hatched.sparrow->item = item(9);
    data.UpdateSparrowData(hatched);
    EXPECT_EQ(data.SparrowData()->Item.ItemId, 9);
    EXPECT_TRUE(data.SparrowData()->IsSparrow());

    WalkIndexApi tomorrow = indexReply();
    // An index reply without guides empties the tutorial data instead of keeping what the last one
    // told.
    tomorrow.guide.clear();
    data.UpdateData(tomorrow);
    EXPECT_EQ(data.TutorialData().FindData(13), nullptr);
}

struct IFirst {
    virtual ~IFirst() = default;
};
struct First final : Counted, IFirst, IDisposable {
    void Dispose() override { }
};
struct Second final : Counted, IDisposable {
    void Dispose() override { }
};

TEST(ServiceLocator, KnowsEachServiceByWhatItWasRegisteredAs)
{
    Stage stage;
    const auto locator = Make<ServiceLocator>();
    const auto first = Make<First>();
    const auto second = Make<Second>();
    locator->Register<IFirst>(*first);
    locator->Register<Second>(*second);
    // The comparison turns the First pointer into one to its IFirst base, so the locator has to
    // return the address of that base and not merely the start of the object.
    EXPECT_EQ(&locator->Get<IFirst>(), first.Get());
    // Get and Has go by the exact type used at registration, so neither First nor IDisposable is
    // found. Gets asks the objects themselves what they implement and keeps the order of
    // registration.
    EXPECT_THROW(locator->Get<First>(), EmptyReference);
    EXPECT_FALSE(locator->Has<IDisposable>());
    EXPECT_EQ(locator->Gets<IDisposable>(), (std::vector<IDisposable*> {first.Get(), second.Get()}));
    // Clearing drops the locator's hold, after which the local reference is the only one left.
    locator->Clear();
    EXPECT_FALSE(first->IsHeldElsewhere());
}

DateTime at(const char* inTime) { return ReadDateTime(inTime); }

TEST(TimeSlot, DividesTheDay)
{
    // The first minute belongs to the new slot: 4:59 is still night and 5:00 is morning. Night
    // runs across midnight, from 19:00 to 4:59.
    for (const auto& [hour, minute, type] : {std::tuple(4, 59, TimeSlotType::Night),
                                             {5, 0, TimeSlotType::Morning},
                                             {9, 59, TimeSlotType::Morning},
                                             {10, 0, TimeSlotType::Afternoon},
                                             {16, 0, TimeSlotType::Evening},
                                             {18, 59, TimeSlotType::Evening},
                                             {19, 0, TimeSlotType::Night},
                                             {0, 0, TimeSlotType::Night}})
        EXPECT_EQ(TimeSlot::SearchTimeSlot(hour, minute), type) << hour << ":" << minute;

    GameStage stage;
    ApptimeManager& clock = stage.Manager().GetGameObject().AddComponent<ApptimeManager>();
    // Sets the clock before it asks, so each expectation below stands on its own.
    const auto next = [&](const char* now, TimeSlotType type, bool isDelayed) {
        clock.SetNow(at(now));
        return TimeSlot::GetEventDateTime(type, isDelayed);
    };
    // Half a minute before the start, the delay makes 05:02 out of 05:00.
    EXPECT_EQ(next("2026-12-10 04:59:30", TimeSlotType::Morning, true), at("2026-12-10 05:02:00"));
    EXPECT_EQ(next("2026-12-10 04:59:30", TimeSlotType::Morning, false), at("2026-12-10 05:00:00"));
    // Thirty seconds past the start, the next one is tomorrow's. Exactly on it, the answer is that
    // same moment, without a delay even when one is asked for.
    EXPECT_EQ(next("2026-12-10 05:00:30", TimeSlotType::Morning, false), at("2026-12-11 05:00:00"));
    EXPECT_EQ(next("2026-12-10 05:00:00", TimeSlotType::Morning, true), at("2026-12-10 05:00:00"));
    EXPECT_EQ(next("2026-12-10 03:00:00", TimeSlotType::Night, true), at("2026-12-10 19:00:00"));
}

// One that was armed again for that same moment would run without end.
TEST(TimeSlot, ChangesOnceWhenTheClockStandsOnTheVeryMoment)
{
    GameStage stage;
    ApptimeManager& clock = stage.Manager().GetGameObject().AddComponent<ApptimeManager>();
    EventScheduler& scheduler = stage.Manager().GetGameObject().AddComponent<EventScheduler>();
    int changes = 0;
    // The clock has to stand on the start before the callback is registered, so that the first
    // event is due at once. Three frames at that moment must still bring only one change.
    clock.SetNow(at("2026-12-10 19:00:00"));
    TimeSlot::OnEachStart(scheduler, TimeSlotType::Night, [&] { ++changes; });
    stage.Frame(3);
    EXPECT_EQ(changes, 1);
    // The callback was registered once, so a second change shows that it armed itself again for
    // the next evening.
    clock.SetNow(at("2026-12-11 19:00:00"));
    stage.Frame(3);
    EXPECT_EQ(changes, 2);
}

}
}
