/*
 * Keeps a running clock from one server time and the device time at which it was set. SetNow
 * stores the pair, Now adds what has passed since, and LocalNow converts that for display. The
 * pair lives outside the component, so a new instance carries on with it.
 */
#include "Scripts/Player/ApptimeManager.h"

#include "Engine/Core/Static.h"
#include "Engine/Core/Time.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Localization/LocalizeCultureUtil.h"

namespace Morvek {

VIEW(ApptimeManager)

namespace {

struct Clock {
    double m_baseSystemTime = 0;
    DateTime m_now = DateTimeParts().Join();
};
Static<Clock> s_clock; // a restart destroys the component

}

// The first instance survives scene changes; a further one removes its whole game object, so that
// a single clock remains.
void ApptimeManager::awake()
{
    if (Instance() == this)
        GetGameObject().KeepAcrossScenes();
    else
        Destroy(&GetGameObject());
}

DateTime ApptimeManager::Now() const
{
    const double passed = Time::Now() - s_clock->m_baseSystemTime;
    // The device clock counts in seconds and is rounded to milliseconds. If 12:00:00 was set at
    // 100.0, then at 102.5 the result is 12:00:02.500.
    return s_clock->m_now + std::chrono::milliseconds(std::llround(passed * 1000));
}

// Both values are replaced together, since the passed time makes sense only against the server
// time it was taken with.
void ApptimeManager::SetNow(DateTime inServerTime)
{
    *s_clock = {.m_baseSystemTime = Time::Now(), .m_now = inServerTime};
}

DateTime ApptimeManager::LocalNow() const { return LocalizeCultureUtil::ConvertToLocalTime(Now()); }

}
