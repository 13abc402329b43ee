/*
 * Places pins on the town's map, for the player or by his sparrow, and answers with what each has
 * earned. A pin is checked, paid for, added to the WalkDay and then booked, in that order; some
 * refusals are sent as a PinResult, the others go through Require. Companion holds the state of
 * egg or sparrow, WalkProgress the running points, and WalkLines which voice line comes next.
 * addDay adds the walk to the index reply: it begins the day and reports on the last one if that
 * had pins.
 */
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkTitleMasterTable.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Server/Core/Route.h"
#include "Server/Players/PreparedPlayer.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Swords.h"
#include "Server/Rules/Walks/WalkProgress.h"

// Pins on the town's map, the sparrow that carries some, and what they earn.
namespace LocalServer {

namespace {

using Pins = ControllerWalkPin;
using TitleType = WalkConstants::TitleType;

constexpr int PIN_LINES = 3001, REPORT_LINES = 3002; // voice categories

// ---- Records.

ControllerWalkItem::RItem itemRecord(const Player& inPlayer, int inItemId)
{
    ControllerWalkItem::RItem item;
    item.item_type = ItemType::CONSUMABLES;
    item.item_id = inItemId;
    item.num = CountItem(inPlayer, inItemId);
    return item;
}

Pins::RPin pinRecord(const Player& inPlayer)
{
    const WalkDay& day = inPlayer.Get<WalkDay>();
    return {day.PinsLeft(), day.FreePinsLeft(), itemRecord(inPlayer, WalkDay::PIN_ITEM), day.pins};
}

ControllerWalkSparrow::RSparrow sparrowRecord(const Player& inPlayer)
{
    const Companion& companion = inPlayer.Get<Companion>();
    return {WalkConstants::DEFAULT_SPARROW_ID, companion.status, companion.has_spare_waking,
            itemRecord(inPlayer, Companion::WAKING_ITEM)};
}

// Those that are due, each with the fox's lines, and what the egg's present state calls for: the game keeps no guide
// from one reply to the next.
std::vector<RGuide> guides(Player& ioPlayer, std::vector<int> inGuides)
{
    // Every guide passed in, or added below for the egg, needs an entry here, since at() throws
    // for one that has none.
    static const std::map<int, std::vector<std::string>> LINES {
        {GuideNo::WALK_POINTS, {"walk_points_1", "walk_points_2"}},
        {GuideNo::WALK_SECRETARY_POINTS, {"walk_secretary_1"}},
        {GuideNo::WALK_BOARD, {"walk_board_1", "walk_board_2"}},
        {GuideNo::WALK_EGG_HATCHABLE, {"walk_egg_1", "walk_egg_2"}},
        {GuideNo::WALK_EGG_SPENT, {"walk_sleep_1", "walk_sleep_2"}},
        {GuideNo::WALK_SPARROW, {"walk_sparrow_1", "walk_sparrow_2"}},
    };
    // These two states exclude each other, and a hatched sparrow adds no guide here.
    if (const Companion::Status egg = ioPlayer.Get<Companion>().status; egg == Companion::Status::EggHatchable)
        inGuides.push_back(GuideNo::WALK_EGG_HATCHABLE);
    else if (egg == Companion::Status::EggUnhatchable)
        inGuides.push_back(GuideNo::WALK_EGG_SPENT);
    std::vector<RGuide> due;
    for (const int guide : inGuides) {
        // OfferGuide may return nothing, and such a guide is left out of the reply.
        if (Maybe<RGuide> offer = OfferGuide(ioPlayer, guide, LINES.at(guide)))
            due.push_back(*offer);
    }
    return due;
}

// ---- What companions say.

// How often each warrior has spoken, by BaseId: he goes on where he stopped the last time he came along.
struct WalkLines {
    // Each map counts for itself, so a line told at a later pin doesn't move the first pins or the
    // reports on.
    OrderedMap<int, int> first_pins; // of a day
    OrderedMap<int, int> later_pins;
    OrderedMap<int, int> reports;

    RECORD(WalkLines, first_pins, later_pins, reports)
};

// The next of these types of VoiceMaster.
int inTurn(std::initializer_list<int> inTypes, int inSwordId, OrderedMap<int, int>& ioSpoken)
{
    // The count before this call picks the type, and the remainder starts the list again: of {1,
    // 8} a warrior says 1, then 8, then 1. As the count is kept by BaseId, swords with the same
    // BaseId share it.
    return inTypes.begin()[size_t(ioSpoken[SwordRow(inSwordId).BaseId]++) % inTypes.size()];
}

// Needs at least one pin, and the pin spoken of must already be the last in the day's list. Each
// call moves a count on unless the far line is chosen, so call it once for a pin.
RVoice lineAtNewestPin(Player& ioPlayer)
{
    constexpr int LONG_WAY = 1000, FAR = 6; // metres; its type, once a day
    const auto isFar = [](const WalkDay::Pin& pin) { return pin.distance >= LONG_WAY; };
    const std::vector<WalkDay::Pin>& pins = ioPlayer.Get<WalkDay>().pins;
    const int swordId = pins.back().sword_id;
    WalkLines& lines = ioPlayer.Get<WalkLines>();
    // The far line remains if the newest pin is the day's only far one and not its first pin.
    // After distances of 0, 1200 and 1500, the second pin gets type 6, but the third takes its
    // turn among the later lines, because two pins are far by then.
    int type = FAR;
    if (pins.size() == 1)
        type = inTurn({1, 8}, swordId, lines.first_pins);
    else if (!isFar(pins.back()) || std::ranges::count_if(pins, isFar) > 1)
        type = inTurn({2, 3, 4, 5, 7}, swordId, lines.later_pins);
    return {.sword_id = swordId, .category = PIN_LINES, .type = type};
}

// Told by who was there, even if another one is the secretary by now.
RVoice lineOfReport(Player& ioPlayer, const WalkDay& inDay)
{
    // The last pin's sword speaks, so the day must have a pin; addDay sees to that.
    const int swordId = inDay.pins.back().sword_id;
    return {.sword_id = swordId,
            .category = REPORT_LINES,
            .type = inTurn({1, 2}, swordId, ioPlayer.Get<WalkLines>().reports)};
}

// ---- Pins.

template<class Reply>
Reply placed(Player& ioPlayer, const WalkDay::Pin& inPin)
{
    // Booking comes first, because the points, records and guides below are to include this pin.
    const PinGains gains = BookPin(ioPlayer, inPin);
    const WalkProgress& progress = ioPlayer.Get<WalkProgress>();
    Reply reply;
    reply.result = PinResult::Success;
    reply.pin = pinRecord(ioPlayer);
    reply.voice = lineAtNewestPin(ioPlayer);
    reply.walk_point = inPin.walk_point;
    reply.cumulate_walk_point = progress.walk_points;
    reply.cumulate_secretary_point = progress.secretary_points;
    reply.walk_level_up = gains.level_up;
    for (const WalkMissionApi::RWeekly& step : WeekRecords(ioPlayer, gains.steps))
        reply.weekly_reward.push_back(step);
    // Both kinds of title come in one list. Badges go out as they are, anything else as a medal
    // along with the stamp it brings.
    for (const ControllerWalkTitle::RTitle& title : gains.titles) {
        const WalkTitleMaster& row = TitleRow(title.title_id);
        if (row.Category == int(WalkConstants::TitleCategory::Badge))
            reply.badge.push_back(title);
        else
            reply.medal.push_back({title, row.RewardStampId});
    }
    reply.sparrow = sparrowRecord(ioPlayer);
    reply.guide = guides(ioPlayer, {GuideNo::WALK_POINTS, GuideNo::WALK_SECRETARY_POINTS});
    return reply;
}

// Free ones first; an item that isn't needed is not taken.
void payPin(Player& ioPlayer, int inItemId)
{
    const WalkDay& day = ioPlayer.Get<WalkDay>();
    // Must run before AddPin, as it judges by the pins left without the new one.
    Require(day.PinsLeft() > 0, "no pin is left today");
    // While a free pin is left, the form must say item 0; after that it must name PIN_ITEM. Any
    // other id is refused, so the game and the server can't differ over what was paid.
    Require(inItemId == (day.FreePinsLeft() > 0 ? 0 : WalkDay::PIN_ITEM), "that doesn't pay for the pin");
    if (inItemId != 0)
        PayItem(ioPlayer, inItemId);
}

Place placeIn(const Form& inForm) { return {inForm.Number("latitude"), inForm.Number("longitude")}; }

// What the player can't help: the game tells him.
std::optional<PinResult> whyRefused(const Player& inPlayer, const Place& inPlace)
{
    // The day is tested first, so at a change of date the player hears of that even if his place
    // is wrong as well.
    if (IsWalkDayOver(inPlayer))
        return PinResult::FailedDateChange;
    if (!inPlace.IsOnEarth())
        return PinResult::IncorrectLocation;
    return {};
}

// Apart from the result, the reply keeps its default values. Nothing has been paid or added by
// then.
template<class Reply>
Reply refused(PinResult inReason)
{
    Reply reply;
    reply.result = inReason;
    return reply;
}

WalkPinApi pin(Call& ioCall)
{
    Player& player = ioCall.player;
    const Place place = placeIn(ioCall.form);
    if (const std::optional<PinResult> reason = whyRefused(player, place))
        return refused<WalkPinApi>(*reason);
    // There may be no distance, and then the pin is not refused for being too near. A pin at
    // exactly LEAST_DISTANCE is still too near.
    const std::optional<double> distance = player.Get<WalkDay>().DistanceTo(place);
    if (distance && *distance <= WalkDay::LEAST_DISTANCE)
        return refused<WalkPinApi>(PinResult::FailedDistance);
    payPin(player, ioCall.form.Int("item_id"));
    return placed<WalkPinApi>(player, AddPin(player, place, false));
}

WalkPinSparrowApi pinSparrow(Call& ioCall)
{
    Player& player = ioCall.player;
    const Place place = placeIn(ioCall.form);
    if (const std::optional<PinResult> reason = whyRefused(player, place))
        return refused<WalkPinSparrowApi>(*reason);
    // The form's place is where the player is; SparrowsPlace makes the pin's own place from it.
    // LEAST_DISTANCE is not tested here.
    Require(player.Get<Companion>().status == Companion::Status::Sparrow, "there is no sparrow to carry the pin");
    Require(!player.Get<WalkDay>().pins.empty(), "the day's first pin is the player's own");
    payPin(player, ioCall.form.Int("item_id"));
    return placed<WalkPinSparrowApi>(player, AddPin(player, SparrowsPlace(player, place), true));
}

// ---- The sparrow.

WalkHatchApi hatch(Call& ioCall)
{
    Player& player = ioCall.player;
    Companion& companion = player.Get<Companion>();
    // The state changes before the records are made, so that the reply shows the sparrow and
    // guides() no longer speaks of the egg.
    Require(companion.status == Companion::Status::EggHatchable, "the egg can't hatch");
    companion.status = Companion::Status::Sparrow;
    WalkHatchApi reply;
    reply.sparrow = sparrowRecord(player);
    reply.guide = guides(player, {GuideNo::WALK_SPARROW});
    return reply;
}

WalkRehatchableAPI rehatchable(Call& ioCall)
{
    Player& player = ioCall.player;
    WalkRehatchableAPI reply;
    // If the day is over, no item is taken and the result keeps its default, but the reply still
    // shows the sparrow's present state.
    if (!IsWalkDayOver(player)) {
        Companion& companion = player.Get<Companion>();
        Require(companion.status == Companion::Status::EggUnhatchable, "the egg isn't asleep");
        Require(ioCall.form.Int("consumable_id") == Companion::WAKING_ITEM, "that doesn't wake an egg");
        PayItem(player, Companion::WAKING_ITEM);
        companion.Wake();
        reply.result = RehatchableResult::Success;
    }
    reply.sparrow = sparrowRecord(player);
    reply.guide = guides(player, {});
    return reply;
}

// ---- What is read.

WalkMissionApi mission(Call& ioCall)
{
    Player& player = ioCall.player;
    const WalkProgress& progress = player.Get<WalkProgress>();
    WalkMissionApi reply;
    reply.user = WalkMissionApi::RUser {player.Get<Profile>().name, progress.level, progress.walk_points,
                                        progress.secretary_points, int(progress.sword_points.Count())};
    reply.mission = WalkMissionApi::RMission {ChallengeRecords(player), WeekRecords(player)};
    // Titles for secretary points are left out here; secretary() gives them for one sword.
    for (const TitleType type : {TitleType::WalkLevel, TitleType::WalkPoint, TitleType::SwordCount})
        reply.badge.Set(int(type), TitleRecords(player, type));
    reply.guide = guides(player, {GuideNo::WALK_BOARD});
    return reply;
}

WalkSecretaryApi secretary(Call& ioCall)
{
    Player& player = ioCall.player;
    // Points are looked up by BaseId, the same key that WalkLines uses, rather than by the sword's
    // own id.
    const int baseId = SwordRow(SecretaryOf(player).sword_id).BaseId;
    return {player.Get<WalkProgress>().sword_points.GetOr(baseId),
            TitleRecords(player, TitleType::SecretaryPoint, baseId)};
}

// Not just a record: it gives the experience for the day's points and moves the report's line on,
// so a second call for the same day would do both again.
ControllerWalkLookBack::RLookBack report(Player& ioPlayer, const WalkDay& inDay)
{
    int points = 0;
    for (const WalkDay::Pin& pin : inDay.pins)
        points += pin.walk_point;
    // Goes back whole days from now and keeps the time of day: if today is day 100 and the walk
    // was on day 97, it gives this hour three days ago.
    return {TimeText(ioPlayer.Now() - (DayOf(ioPlayer.Now()) - inDay.day) * DAY), points,
            ControllerWalkLookBack::RPin {inDay.pins}, AddExperienceOfWalk(ioPlayer, points),
            lineOfReport(ioPlayer, inDay)};
}

// A visit begins the day.
void addDay(Call& ioCall, WalkIndexApi& ioReply)
{
    Player& player = ioCall.player;
    // Must come before the records below, which are to show the new day. What was there before
    // survives in beginning.last, from which the reset flags and the report are made.
    const WalkDayBeginning beginning = VisitWalk(player);
    ioReply.is_today_first_login = beginning.is_new;
    ioReply.is_reset_weekly_mission = VisitWalkWeek(player);
    ioReply.is_reset_pin = !beginning.last.pins.empty();
    ioReply.is_reset_sparrow = beginning.has_woken_egg;
    ioReply.is_reset_used_sparrow_count = beginning.last.PinsBySparrow() > 0;
    if (!beginning.last.pins.empty())
        ioReply.look_back = report(player, beginning.last);
    ioReply.pin = pinRecord(player);
    ioReply.sparrow = sparrowRecord(player);
    // Appended, so that guides already in the reply stay.
    for (RGuide& guide : guides(player, {}))
        ioReply.guide.push_back(std::move(guide));
}

const ReplyAddition DAY {addDay};

// strolled 3 [days=1]: so many pins that day, from the middle of the town northwards, with all that they earned.
void stroll(Player& ioPlayer, PlayerLine& ioLine)
{
    constexpr double STEP = 0.002; // degrees, some 220 m
    WalkDay& day = ioPlayer.Get<WalkDay>();
    // The day is set back before any pin is added, by one day unless the line says otherwise. With
    // 3 pins, they lie 0, 0.002 and 0.004 degrees north of the middle. They skip payPin and the
    // checks of pin(), so no item is needed.
    day.day = DayOf(ioPlayer.Now()) - ioLine.Int("days", 1);
    VisitWalkWeek(ioPlayer);
    for (int i = 0; i < ioLine.Int(0); ++i)
        BookPin(ioPlayer,
                AddPin(ioPlayer, {WalkConstants::TOWN_LATITUDE + i * STEP, WalkConstants::TOWN_LONGITUDE}, false));
}

const PlayerWord STROLLED {"strolled", stroll};

const Route ROUTES[] {
    {"/walk/pin", pin},         {"/walk/pinsparrow", pinSparrow},
    {"/walk/hatch", hatch},     {"/walk/rehatchable", rehatchable},
    {"/walk/mission", mission}, {"/walk/secretary", secretary},
};

}

}
