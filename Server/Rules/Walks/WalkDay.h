#pragma once

#include "Scripts/Records/Sorties/WalkApi.h"
#include "Server/Core/Player.h"

// The walk's day: its pins, and the sparrow that may carry one. It changes at midnight, but only a visit to the walk
// begins the new one; until then nothing can be placed.
namespace LocalServer {

struct Place {
    double latitude = 0, longitude = 0; // degrees

    bool IsOnEarth() const; // 0/0 is where phones stand that know no place
};
double DistanceBetween(Place inFrom, Place inTo); // metres

struct WalkDay {
    static constexpr int PINS = 10, FREE_PINS = 5;
    static constexpr int PIN_ITEM = 3461; // pays for each of the others
    static constexpr double LEAST_DISTANCE = 100;

    using Pin = ControllerWalkPin::RLocation;

    int day = 0;
    int last_pin_id = 0;
    std::vector<Pin> pins; // the newest last

    int PinsLeft() const { return PINS - int(pins.size()); }
    int FreePinsLeft() const { return std::max(FREE_PINS - int(pins.size()), 0); }
    int PinsBySparrow() const;
    // From the newest pin, or none before the first.
    std::optional<double> DistanceTo(Place inPlace) const;
    // What the player himself has covered to the newest pin, since the last one that was his own; as far as it counts.
    double OwnWay() const;

    RECORD(WalkDay, day, last_pin_id, pins)
};

// A sparrow that has carried its pin is an egg again, which sleeps until midnight or until an item wakes it.
struct Companion {
    static constexpr int WAKING_ITEM = 3462;

    using Status = WalkConstants::SparrowStatus;

    Status status = Status::Unavailable; // until the first pin ever
    bool was_woken = false;              // by an item, and has carried nothing since
    bool has_spare_waking = false;       // midnight has made that item needless: the next egg wakes by itself

    void CarryPin();
    void Wake();

    RECORD(Companion, status, was_woken, has_spare_waking)
};

bool IsWalkDayOver(const Player& inPlayer);

// What a visit has found.
struct WalkDayBeginning {
    bool is_new = false;
    WalkDay last; // its pins are gone
    bool has_woken_egg = false;
};
WalkDayBeginning VisitWalk(Player& ioPlayer);

// Books the pin, with its points. The reply to it is Features/Walk's.
const WalkDay::Pin& AddPin(Player& ioPlayer, Place inPlace, bool inIsCarried);
// Where the sparrow drops its pin.
Place SparrowsPlace(Player& ioPlayer, Place inFrom);

}
