#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class OneShotAnimator;
class SwordBaseData;
struct SwordMaster;

// How full the gauges of a sword are, and how they move when it recovers.
struct SwordGauges {
    static constexpr float RECOVER_SECONDS = 0.5f;
    static constexpr float SOLDIERS_FIRST_SECONDS = 0.4f; // by which soldiers recover before their sword

    // Empty where there is no maximum.
    static float Part(float inValue, float inMaximum) { return inMaximum > 0 ? inValue / inMaximum : 0; }
    // The way to the next level; full at the last.
    static float OfLevel(const SwordBaseData& inSword, const SwordMaster& inMaster);
    static float OfFalroLevel(const SwordBaseData& inSword, const SwordMaster& inMaster);

    // Shows the value before, waits, and lets it run to the value after; however it ends, that one is shown last.
    static Task<> Recover(std::function<void(float)> inShow, float inBefore, float inAfter, float inDelay,
                          CancellationToken inToken);
    // An effect that is seen only while it plays. Cancelled, it goes to its end.
    static Task<> PlayEffect(Ref<OneShotAnimator> inEffect, CancellationToken inToken);
};

}
