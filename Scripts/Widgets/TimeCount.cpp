/*
 * Runs one countdown as a task that redraws each frame, then shows zero and tells the listeners. A
 * new time cancels the old task first, or both would write to the same texts.
 */
#include "Scripts/Widgets/TimeCount.h"

#include "Engine/UI/Text.h"
#include "Scripts/Player/ApptimeManager.h"

namespace Morvek {

VIEW(TimeCount, m_hourText, m_minuteText, m_secondText)

void TimeCount::SetCountTime(DateTime inFinishTime)
{
    m_counting.Cancel();
    m_counting = CancellationSource {DestroyToken()};
    countDown(inFinishTime, m_counting.Token()).Forget();
}

Task<> TimeCount::countDown(DateTime inFinishTime, CancellationToken inToken)
{
    // Asked of the clock anew each frame, so slow frames add up to no error.
    const auto remainTime = [inFinishTime] { return inFinishTime - ApptimeManager::Instance()->Now(); };
    for (auto remain = remainTime(); remain.count() > 0; remain = remainTime()) {
        // Rounded down: 61.9 seconds read 00, 01, 01.
        draw(std::chrono::floor<std::chrono::seconds>(remain));
        co_await NextFrame(inToken);
    }
    draw({});
    m_onFinishTimeCountSubject.Send();
}

void TimeCount::draw(std::chrono::seconds inRemainTime)
{
    const std::chrono::hh_mm_ss time(inRemainTime);
    const auto write = [](Text& text, int64_t number) { text.SetText(Format("{}{}", number < 10 ? "0" : "", number)); };
    // Days aren't split off: 90000 seconds read 25 hours.
    write(*m_hourText, time.hours().count());
    write(*m_minuteText, time.minutes().count());
    write(*m_secondText, time.seconds().count());
}

}
