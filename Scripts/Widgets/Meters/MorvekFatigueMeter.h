#pragma once

#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Widgets/Meters/MorvekMeter.h"

namespace Morvek {

// Shows how fresh a sword is or, when it is burned out, how long it has yet to rest. View: Controls/FatigueMeter.
class MorvekFatigueMeter final : public MorvekMeter {
    COMPONENT(MorvekFatigueMeter, MorvekMeter)
public:
    void SetFatigue(int inFatigue, std::string_view inBurnoutRecoveryAt, SwordData::FatigueType inFatigueType,
                    int inPartyStatus);
    // What an item would bring it to.
    void SetFatigueGain(int inFatigue, SwordData::FatigueType inFatigueType);
    void ResetFatigueGain();
};

}
