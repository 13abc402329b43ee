/*
 * Holds the day's pins as a list sorted by pin number. The constructor fills it and no method
 * changes it afterwards, so references and pointers handed out stay good as long as the object
 * lives.
 */
#pragma once

#include "Scripts/Records/Sorties/WalkApi.h"
#include "Scripts/Scenes/Walk/Utils/LatLng.h"

namespace Morvek {

// One pin that stands on the map.
struct LocationPinData {
    int PinNo = 0; // of the day
    int SwordId = 0;
    // This value marks a pin without a sparrow.
    int SparrowId = WalkConstants::INVALID_SPARROW_ID;
    Morvek::LatLng LatLng;

    bool IsSparrowUsed() const { return SparrowId != WalkConstants::INVALID_SPARROW_ID; }
};

// The day's pins, the first one first.
class LocationData final : public Counted {
public:
    explicit LocationData(const ControllerWalkPin::RPin& inPin);

    const std::vector<LocationPinData>& LocationList() const { return m_locationList; }
    // Throws when the index is out of range, whereas the lookups below return null.
    const LocationPinData& Item(int inIndex) const { return m_locationList.at(inIndex); }
    int Count() const { return int(m_locationList.size()); }
    bool IsEmpty() const { return m_locationList.empty(); }
    // Each may be none.
    const LocationPinData* First() const { return fromEnd(Count()); }
    const LocationPinData* Last() const { return fromEnd(1); }
    // Null as long as there are fewer than two pins.
    const LocationPinData* PrevLast() const { return fromEnd(2); }
    int UseSparrowCount() const;

private:
    const LocationPinData* fromEnd(int inDistance) const;

    std::vector<LocationPinData> m_locationList;
};

}
