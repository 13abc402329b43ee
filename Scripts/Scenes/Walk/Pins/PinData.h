#pragma once

#include "Scripts/Records/Sorties/WalkApi.h"

namespace Morvek {

// What the player may still do with pins today.
struct PinData final : Counted {
    explicit PinData(const ControllerWalkPin::RPin& inPin);

    const int ItemType; // the item that pays for a pin when no free one is left
    const int ItemId;
    const int ItemNum;
    const int RestPinActionCount;
    const int RestFreePinActionCount;
};

}
