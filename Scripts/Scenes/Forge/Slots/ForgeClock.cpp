/*
 * Shows either the running digits, the mark for a finished sword or the hyphen for no sword, by
 * the remaining time.
 */
#include "Scripts/Scenes/Forge/Slots/ForgeClock.h"

#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(ForgeClock, m_digitsGO, m_completeGO, m_hyphenGO, m_hourText, m_minuteText, m_secondText)

void ForgeClock::Show(std::optional<std::chrono::milliseconds> inRemainTime) const
{
    const bool isRunning = inRemainTime && inRemainTime->count() > 0;
    m_digitsGO->SetActive(isRunning);
    m_completeGO->SetActive(inRemainTime && !isRunning);
    m_hyphenGO->SetActive(!inRemainTime);
    if (!isRunning)
        return;
    // Only the part below a whole day is shown, and fractions of a second are cut off: 90,500 ms
    // become 00:01:30.
    const std::chrono::hh_mm_ss time(*inRemainTime % std::chrono::days(1));
    m_hourText->SetText(Format("{:02}", int(time.hours().count())));
    m_minuteText->SetText(Format("{:02}", int(time.minutes().count())));
    m_secondText->SetText(Format("{:02}", int(time.seconds().count())));
}

}
