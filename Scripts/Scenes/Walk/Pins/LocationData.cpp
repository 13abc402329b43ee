/*
 * Copies the day's pins out of the server's record and puts them in order once, so that the
 * lookups from the end can go by index.
 */
#include "Scripts/Scenes/Walk/Pins/LocationData.h"

namespace Morvek {

LocationData::LocationData(const ControllerWalkPin::RPin& inPin)
{
    for (const ControllerWalkPin::RLocation& pin : inPin.location)
        m_locationList.push_back({pin.pin_no, pin.sword_id, pin.sparrow_id, {pin.lat, pin.lng}});
    // Pins with equal numbers keep the order they came in.
    std::ranges::stable_sort(m_locationList, {}, &LocationPinData::PinNo);
}

int LocationData::UseSparrowCount() const
{
    return int(std::ranges::count_if(m_locationList, &LocationPinData::IsSparrowUsed));
}

const LocationPinData* LocationData::fromEnd(int inDistance) const
{
    // With three pins, distance 2 gives index 1. An empty list makes First ask for distance 0,
    // which gives null.
    return inDistance < 1 || inDistance > Count() ? nullptr : &m_locationList[Count() - inDistance];
}

}
