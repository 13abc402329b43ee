#include "Scripts/Player/ApptimeManager.h"

#include "Engine/Core/Time.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Localization/LocalizeCultureUtil.h"

namespace Morvek {

VIEW(ApptimeManager)

void ApptimeManager::awake()
{
    if (Instance() == this)
        GetGameObject().KeepAcrossScenes();
    else
        Destroy(&GetGameObject());
}

DateTime ApptimeManager::Now() const
{
    const double passed = Time::Now() - m_baseSystemTime;
    return m_now + std::chrono::milliseconds(std::llround(passed * 1000));
}

void ApptimeManager::SetNow(DateTime inServerTime)
{
    m_now = inServerTime;
    m_baseSystemTime = Time::Now();
}

DateTime ApptimeManager::LocalNow() const { return LocalizeCultureUtil::ConvertToLocalTime(Now()); }

}
