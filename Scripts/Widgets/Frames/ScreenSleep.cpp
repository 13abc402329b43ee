/*
 * Switches the device's permission to sleep together with a background loop that asks for the
 * session. Every call cancels the former loop before it may start another, so repeated calls do
 * not pile up loops.
 */
#include "Scripts/Widgets/Frames/ScreenSleep.h"

#include "Engine/Core/Static.h"
#include "Engine/Device/Phone.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Api/Repository/Castle/PortraitApiRepository.h"
#include "Scripts/Base/ResetHook.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/PlayerData.h"

namespace Morvek {

namespace {

Static<std::optional<CancellationSource>> s_keepAlive;
const ResetHook s_letSleep {ResetHook::Moment::Restart, [] { ScreenSleep::SetScreenSleepInactive(false); }};

// Every reply begins the session anew, so what counts is the time since the last one.
double secondsUntilDue()
{
    using namespace std::chrono;
    // 4 hours less 30 minutes are 210 minutes; a reply 200 minutes ago leaves 600 seconds.
    constexpr auto SILENCE =
        hours(ScreenSleep::SESSION_TIMEOUT_HOURS) - minutes(ScreenSleep::SESSION_SAFETY_MINUTES_SUBTRACT);
    const auto left = SILENCE - (ApptimeManager::Instance()->Now() - PlayerData::Current().ServerTime);
    // An overdue request gives 0 instead of a negative delay.
    return std::max(duration<double>(left).count(), 0.0);
}

Task<> keepAlive(CancellationToken inToken)
{
    while (true) {
        // The time is worked out once a round: a reply during the wait counts from the next round
        // on.
        co_await Delay(secondsUntilDue(), inToken, {.isScaled = false});
        co_await PortraitApiRepository::CheckSession(inToken);
        inToken.ThrowIfCancelled();
    }
}

}

void ScreenSleep::SetScreenSleepInactive(bool inDeactivate)
{
    if (*s_keepAlive)
        (*s_keepAlive)->Cancel();
    s_keepAlive->reset();
    Phone::Current().maySleep = !inDeactivate;
    if (!inDeactivate)
        return;
    s_keepAlive->emplace();
    keepAlive((*s_keepAlive)->Token()).Forget();
}

}
