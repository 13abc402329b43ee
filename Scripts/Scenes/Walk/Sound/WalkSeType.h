#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

enum class WalkSeType {
    Decision,
    Select,
    CancelOrClose,
    PinLightCircle,
    PinLightLine,
    PinLightGather,
    PinSproutAppear,
    PinSproutComeLoose,
    PinSproutBecomeLight,
    PinSparrowFlyStart,
    PinSparrowFlying,
    EggSparrowEggReturn,
    EggPressing,
    EggRehatchable,
    EggSparrowJumpLanding,
    RewardPopupJingle,
};

// Sounds that are loaded together. Common ones are there for the whole walk.
enum class WalkSoundGroupType { Common, PinAction, SparrowPinAction, TopSparrow };

}
