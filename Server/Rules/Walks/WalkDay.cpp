/*
 * Keeps one day of the walk: its pins with their distances and points, and the sparrow's sleep and
 * waking. VisitWalk must come first on a new day, since it empties the pins and wakes the egg;
 * AddPin then measures from the newest pin, books the next one and updates the sparrow.
 */
#include "Server/Rules/Walks/WalkDay.h"

#include "Server/Rules/Collection.h"

namespace LocalServer {

namespace {

constexpr double EARTH_RADIUS = 6378137; // metres
constexpr double DEGREE = std::numbers::pi / 180;
constexpr double METRES_A_DEGREE = EARTH_RADIUS * DEGREE; // of latitude

constexpr int POINTS = 10, METRES_A_POINT = 50;
constexpr double LONGEST_WAY = 1000; // metres that count for one pin: a train would finish every mission
constexpr int SECRETARY_POINTS = 3;
constexpr int SHORTEST_FLIGHT = 260, LONGEST_FLIGHT = 340; // metres

// A way of 430 metres gives 10 + 8 points; from 1000 metres on it stays at 30.
int pointsFor(double inWay) { return POINTS + int(std::min(inWay, LONGEST_WAY)) / METRES_A_POINT; }
Place placeOf(const WalkDay::Pin& inPin) { return {inPin.lat, inPin.lng}; }
bool isCarried(const WalkDay::Pin& inPin) { return inPin.sparrow_id != 0; }

}

bool Place::IsOnEarth() const
{
    return std::abs(latitude) <= 90 && std::abs(longitude) <= 180 && (latitude != 0 || longitude != 0);
}

double DistanceBetween(Place inFrom, Place inTo)
{
    const double from = inFrom.latitude * DEGREE, to = inTo.latitude * DEGREE;
    const double turn = (inTo.longitude - inFrom.longitude) * DEGREE;
    const double cosine = std::sin(from) * std::sin(to) + std::cos(from) * std::cos(to) * std::cos(turn);
    // Rounding can push the cosine of two equal places just above 1, where acos would give no
    // number.
    return EARTH_RADIUS * std::acos(std::clamp(cosine, -1.0, 1.0));
}

int WalkDay::PinsBySparrow() const { return int(std::ranges::count_if(pins, isCarried)); }

std::optional<double> WalkDay::DistanceTo(Place inPlace) const
{
    if (pins.empty())
        return {};
    return DistanceBetween(placeOf(pins.back()), inPlace);
}

double WalkDay::OwnWay() const
{
    // At least one pin must exist, as in AddPin, which calls this after adding its own. Pins
    // carried by the sparrow are passed over, so the way runs from one own pin to the next.
    const auto last = std::ranges::find_if_not(pins.rbegin() + 1, pins.rend(), isCarried);
    if (isCarried(pins.back()) || last == pins.rend())
        return 0;
    return std::min(DistanceBetween(placeOf(*last), placeOf(pins.back())), LONGEST_WAY);
}

void Companion::CarryPin()
{
    // A spare waking is used up here, and the new egg then counts as woken by it.
    was_woken = std::exchange(has_spare_waking, false);
    status = was_woken ? Status::EggHatchable : Status::EggUnhatchable;
}

void Companion::Wake()
{
    was_woken = true;
    status = Status::EggHatchable;
}

bool IsWalkDayOver(const Player& inPlayer) { return inPlayer.Get<WalkDay>().day != DayOf(inPlayer.Now()); }

WalkDayBeginning VisitWalk(Player& ioPlayer)
{
    if (!IsWalkDayOver(ioPlayer))
        return {};
    WalkDay& day = ioPlayer.Get<WalkDay>();
    Companion& companion = ioPlayer.Get<Companion>();
    // The old day is copied before its pins are cleared below.
    WalkDayBeginning beginning {.is_new = true, .last = day};
    day.day = DayOf(ioPlayer.Now());
    day.pins.clear();
    // An item's waking that carried no pin would be wasted, as midnight wakes the egg anyway, so
    // it is saved for the next egg.
    if (std::exchange(companion.was_woken, false))
        companion.has_spare_waking = true;
    if (companion.status == Companion::Status::EggUnhatchable) {
        companion.status = Companion::Status::EggHatchable;
        beginning.has_woken_egg = true;
    }
    return beginning;
}

const WalkDay::Pin& AddPin(Player& ioPlayer, Place inPlace, bool inIsCarried)
{
    WalkDay& day = ioPlayer.Get<WalkDay>();
    // Measured before the pin is added, or it would be the distance to itself. The first pin of
    // the day has 0.
    const double distance = day.DistanceTo(inPlace).value_or(0);
    const int times = inIsCarried ? day.PinsBySparrow() + 1 : 1; // the day's second sparrow counts twice
    day.pins.push_back({.pin_no = int(day.pins.size()) + 1,
                        .sword_id = SecretaryOf(ioPlayer).sword_id,
                        .lat = inPlace.latitude,
                        .lng = inPlace.longitude,
                        .secretary_point = SECRETARY_POINTS * times,
                        .pin_id = ++day.last_pin_id,
                        .distance = int(std::lround(distance)),
                        .sparrow_id = inIsCarried ? WalkConstants::DEFAULT_SPARROW_ID : 0});
    // OwnWay needs the new pin in the list. A second sparrow pin after 300 metres earns (10 + 6) *
    // 2 = 32.
    day.pins.back().walk_point = pointsFor(inIsCarried ? distance : day.OwnWay()) * times;
    Companion& companion = ioPlayer.Get<Companion>();
    if (inIsCarried)
        companion.CarryPin();
    else if (companion.status == Companion::Status::Unavailable)
        companion.status = Companion::Status::EggHatchable;
    return day.pins.back();
}

Place SparrowsPlace(Player& ioPlayer, Place inFrom)
{
    const double direction = ioPlayer.Luck().Fraction() * 360 * DEGREE;
    const double metres = ioPlayer.Luck().Between(SHORTEST_FLIGHT, LONGEST_FLIGHT);
    const double latitude = std::clamp(inFrom.latitude + metres * std::cos(direction) / METRES_A_DEGREE, -89.0, 89.0);
    // A degree of longitude shrinks towards the poles; the limit of 89 degrees above keeps this
    // divisor away from 0.
    const double longitude =
        inFrom.longitude + metres * std::sin(direction) / METRES_A_DEGREE / std::cos(latitude * DEGREE);
    // Past the date line it goes on from the other side: 181 becomes -179.
    return {latitude, std::remainder(longitude, 360)};
}

}
