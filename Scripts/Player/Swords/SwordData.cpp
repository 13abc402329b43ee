/*
 * Works out a sword's injury, fatigue and burnout for the present moment from the values last
 * received, and stores nothing. The recovery rules first ask whether the player's setting and the
 * party's status allow recovery, then compare the recorded times with the clock of ApptimeManager.
 * GetFatigueRecover gives the current value, and GetFatigueType builds on it to choose the level
 * shown.
 */
#include "Scripts/Player/Swords/SwordData.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/PartyStatusType.h"

namespace Morvek {

using namespace std::chrono;

namespace {

// The text getters return references, so the empty answer has to be an object that outlives the
// call.
const std::string NO_TEXT;

float hpRatio(int inHp, int inHpMax) { return float(inHp) / float(inHpMax); }

// How long the time lies behind; below 0 when it is still to come, none without a time.
std::optional<milliseconds> passedSince(std::string_view inTime)
{
    const std::optional<DateTime> time = ParseDateTime(inTime);
    return time ? std::optional(ApptimeManager::Instance()->Now() - *time) : std::nullopt;
}

}

bool SwordData::CheckSwordUnavailable(SwordStatusEnum inStatus)
{
    return inStatus == SwordStatusEnum::Conquest || inStatus == SwordStatusEnum::Quest;
}

int SwordData::GetInjury(int inHp, int inHpMax)
{
    const float ratio = hpRatio(inHp, inHpMax);
    // Written as a negation so that the NaN of 0 / 0 is caught along with ratios below 0; both
    // count as NONE. Further down, 50 of 100 gives 0.5, which is under 0.65 but not under 0.31, so
    // MEDIUM_INJURY.
    if (!(ratio >= 0) || ratio >= MINOR_INJURY_PERCENTAGE)
        return NONE;
    if (ratio >= MEDIUM_INJURY_PERCENTAGE)
        return MINOR_INJURY;
    if (ratio >= SERIOUS_INJURY_PERCENTAGE)
        return MEDIUM_INJURY;
    return ratio > 0 ? SERIOUS_INJURY : DEATH;
}

int SwordData::DamageCheck(int inHp, int inHpMax)
{
    // GetInjury calls a ratio below 0 uninjured; here it has to count as DEATH, so it is picked
    // out first. The results run from -1 to 3.
    return hpRatio(inHp, inHpMax) < 0 ? DEATH - 1 : GetInjury(inHp, inHpMax) - 1;
}

bool SwordData::CheckIsMediumInjuryOrMore(int inHp, int inHpMax) { return GetInjury(inHp, inHpMax) >= MEDIUM_INJURY; }

const std::string& SwordData::GetInjuryText(int inInjury)
{
    namespace Terms = LocalizationKeys::SWORD::COMMON;
    switch (inInjury) {
    case MINOR_INJURY:
        return Terms::STATUS_MINOR_INJURY;
    case MEDIUM_INJURY:
        return Terms::STATUS_MEDIUM_INJURY;
    case SERIOUS_INJURY:
        return Terms::STATUS_SERIOUS_INJURY;
    // NONE and DEATH have no text and end here too.
    default:
        return NO_TEXT;
    }
}

bool SwordData::CanFatigueRecovery(const Fatigue& inFatigue)
{
    return CanBurnoutRecovery(inFatigue.partyStatus) && !inFatigue.recoveredAt.empty()
        && inFatigue.fatigue < FATIGUE_NORMAL;
}

bool SwordData::CanBurnoutRecovery(int inPartyStatus)
{
    // Only InConquest stops recovery; a party in InQuest doesn't.
    return PlayerData::Current().IsAutoFatigueRecover && inPartyStatus != int(PartyStatusType::InConquest);
}

bool SwordData::CanFatigueOrBurnoutRecovery(const Fatigue& inFatigue)
{
    return CanBurnoutRecovery(inFatigue.partyStatus);
}

bool SwordData::isBurnoutRecovered(const Fatigue& inFatigue)
{
    // A missing time becomes -1 ms and so never counts as reached, while the exact moment itself
    // does.
    return CanBurnoutRecovery(inFatigue.partyStatus)
        && passedSince(inFatigue.burnoutRecoveryAt).value_or(milliseconds(-1)) >= milliseconds(0);
}

bool SwordData::IsBurnout(const Fatigue& inFatigue)
{
    return inFatigue.burnoutStatus == BURNOUT_STATUS_BURNOUT && !isBurnoutRecovered(inFatigue);
}

int SwordData::GetFatigueRecover(const Fatigue& inFatigue)
{
    // Burnout overrides the stored fatigue: the value stays 0 until the time has come, then jumps
    // straight to 49.
    if (inFatigue.burnoutStatus == BURNOUT_STATUS_BURNOUT)
        return isBurnoutRecovered(inFatigue) ? FATIGUE_NORMAL : 0;
    if (!CanFatigueRecovery(inFatigue))
        return inFatigue.fatigue;
    const int64_t minutesPassed =
        duration_cast<minutes>(passedSince(inFatigue.recoveredAt).value_or(milliseconds(0))).count();
    // Only whole minutes count: fatigue 30 after 12 min 40 s is 42, and from 19 minutes on it
    // stays at 49. A start that is still to come adds nothing.
    return int(std::min<int64_t>(inFatigue.fatigue + std::max<int64_t>(minutesPassed, 0), FATIGUE_NORMAL));
}

SwordData::FatigueType SwordData::GetFatigueType(const Fatigue& inFatigue)
{
    if (IsBurnout(inFatigue))
        return FatigueType::Burnout;
    // The burnout status is still set here once the recovery time has passed, so that sword is
    // Normal without a look at its value.
    if (inFatigue.burnoutStatus != BURNOUT_STATUS_NONE && inFatigue.burnoutStatus != BURNOUT_STATUS_BEFORE)
        return FatigueType::Normal;
    const FatigueType type = getFatigueType(GetFatigueRecover(inFatigue));
    // The warning level needs both the status and a current value of 9 or less; recovering to 10
    // ends it.
    const bool isBefore = type == FatigueType::Red && inFatigue.burnoutStatus == BURNOUT_STATUS_BEFORE;
    return isBefore ? FatigueType::BurnoutBefore : type;
}

SwordData::FatigueType SwordData::getFatigueType(int inFatigue)
{
    if (inFatigue <= FATIGUE_RED)
        return FatigueType::Red;
    if (inFatigue <= FATIGUE_ORANGE)
        return FatigueType::Orange;
    // Values above 100 fall back to Normal; 50 to 80 are High and 81 to 100 are Great.
    if (inFatigue <= FATIGUE_NORMAL || inFatigue > FATIGUE_GREAT)
        return FatigueType::Normal;
    return inFatigue <= FATIGUE_HIGH ? FatigueType::High : FatigueType::Great;
}

const std::string& SwordData::GetFatigueTypeText(FatigueType inType)
{
    namespace Terms = LocalizationKeys::COMMON::TEXT;
    switch (inType) {
    case FatigueType::Great:
        return Terms::FATIGUE_GREAT;
    case FatigueType::High:
        return Terms::FATIGUE_HIGH;
    case FatigueType::Normal:
        return Terms::FATIGUE_NORMAL;
    case FatigueType::Orange:
        return Terms::FATIGUE_ORANGE;
    case FatigueType::Red:
    case FatigueType::BurnoutBefore:
        return Terms::FATIGUE_RED;
    case FatigueType::Burnout:
        return Terms::FATIGUE_BURNOUT;
    }
    return NO_TEXT;
}

std::string SwordData::GetFatigueRatioText(int inFatigue)
{
    return Format(LocalizationKeys::COMMON::TEXT::RATIO, inFatigue, FATIGUE_GREAT);
}

milliseconds SwordData::GetFatigueRecoverRemainTime(const Fatigue& inFatigue)
{
    // At a point a minute, the missing points are the minutes: fatigue 30 needs 19, and 5 minutes
    // after the start 14 remain.
    const milliseconds whole = minutes(FATIGUE_NORMAL - inFatigue.fatigue);
    if (!CanFatigueRecovery(inFatigue))
        return whole;
    return whole - passedSince(inFatigue.recoveredAt).value_or(milliseconds(0));
}

milliseconds SwordData::GetBurnoutRecoverRemainTime(const Fatigue& inFatigue)
{
    const std::optional<milliseconds> passed = passedSince(inFatigue.burnoutRecoveryAt);
    // The passed time is negative while the moment lies ahead, so turning its sign gives what
    // remains. Without a time, or when recovery isn't allowed, the full 360 minutes are given.
    return CanBurnoutRecovery(inFatigue.partyStatus) && passed ? -*passed : minutes(BURNOUT_RECOVER_MINUTES);
}

float SwordData::GetBurnoutRecoverRemainTimeFill(const Fatigue& inFatigue)
{
    // Fractional minutes let the bar move within a minute; 90 minutes left give 0.25.
    return duration<float, std::ratio<60>>(GetBurnoutRecoverRemainTime(inFatigue)).count() / BURNOUT_RECOVER_MINUTES;
}

std::string SwordData::GetPartySlotText(std::string_view inParty, std::string_view inSlot, bool inIsVertical)
{
    namespace Terms = LocalizationKeys::SWORD::COMMON;
    return Format(inIsVertical ? Terms::PARTY_AND_SLOT : Terms::PARTY_AND_SLOT_HORIZONTAL, inParty, inSlot);
}

}
