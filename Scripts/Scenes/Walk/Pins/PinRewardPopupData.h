#pragma once

#include "Engine/Animation/Ease.h"
#include "Scripts/Records/Sorties/WalkApi.h"

namespace Morvek {

// What the reply to a pin says of that pin and of the day.
struct PinRewardPopupData {
    using Pin = ControllerWalkPin::RLocation;

    explicit PinRewardPopupData(const AbstractWalkPinApi& inResponse);

    int PinCount() const { return int(LocationList.size()); }
    bool IsFirstPin() const { return PinCount() == 1; }
    int UseSparrowCount() const { return int(std::ranges::count_if(LocationList, &Pin::IsSparrowUsed)); }
    bool IsSparrowBonus() const { return LocationList.back().IsSparrowUsed() && UseSparrowCount() > 1; }
    int CumulativeWalkPointStart() const { return CumulativeWalkPoint - NewPin.walk_point; }
    int CumulativeSecretaryPointStart() const { return CumulativeSecretaryPoint - NewPin.secretary_point; }
    std::string Distance() const; // in kilometres, with one decimal

    Pin NewPin;
    int CumulativeWalkPoint = 0;
    int CumulativeSecretaryPoint = 0;
    std::vector<Pin> LocationList; // by their numbers
};

}
