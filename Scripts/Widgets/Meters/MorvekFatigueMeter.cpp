/*
 * Colours and fills the two bars of a sword's fatigue meter. Both setters go the same way: the
 * fatigue type picks the colour, and the fill comes from the fatigue or, in burnout, from the rest
 * time that remains.
 */
#include "Scripts/Widgets/Meters/MorvekFatigueMeter.h"

#include "Engine/UI/Image.h"

namespace Morvek {

VIEW(MorvekFatigueMeter)

namespace {

using FatigueType = SwordData::FatigueType;

// The party status that a gain is reckoned with, as its caller gives none.
constexpr int PARTY_AT_HOME = 1;

MorvekColorMeterEnum colorOf(FatigueType inType)
{
    using enum MorvekColorMeterEnum;
    // In the order of FatigueType's values, so a new type needs its place here; at() throws for a
    // value beyond the seven.
    return std::array {FatigueGreat, FatigueHigh, FatigueNormal, FatigueOrange, FatigueRed, FatigueRed, FatigueBurnout}
        .at(size_t(inType));
}

float fillOf(int inFatigue, std::string_view inBurnoutRecoveryAt, FatigueType inType, int inPartyStatus)
{
    if (inType != FatigueType::Burnout)
        return SwordData::GetFatigueFill(inFatigue);
    return SwordData::GetBurnoutRecoverRemainTimeFill({.fatigue = inFatigue,
                                                       .burnoutStatus = SwordData::BURNOUT_STATUS_BURNOUT,
                                                       .burnoutRecoveryAt = inBurnoutRecoveryAt,
                                                       .partyStatus = inPartyStatus});
}

}

void MorvekFatigueMeter::SetFatigue(int inFatigue, std::string_view inBurnoutRecoveryAt, FatigueType inFatigueType,
                                    int inPartyStatus)
{
    paintMain(colorOf(inFatigueType));
    MeterMainImage().SetFill(fillOf(inFatigue, inBurnoutRecoveryAt, inFatigueType, inPartyStatus));
}

void MorvekFatigueMeter::SetFatigueGain(int inFatigue, FatigueType inFatigueType)
{
    paintGain(colorOf(inFatigueType));
    MeterGainImage().SetFill(fillOf(inFatigue, {}, inFatigueType, PARTY_AT_HOME));
}

void MorvekFatigueMeter::ResetFatigueGain() { SetFatigueGain(0, FatigueType::Normal); }

}
