#pragma once

#include "Engine/Data/DateTime.h"
#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"

namespace Morvek {

// The game clock: the server's time of the last reply and what has passed on the device since. Japan time; year 1
// until the first reply. It goes on while the game starts anew.
class ApptimeManager final : public SingletonMonoBehaviour<ApptimeManager> {
    COMPONENT(ApptimeManager, Component)
public:
    DateTime Now() const;
    void SetNow(DateTime inServerTime);
    // For display: in the device's zone, unless the language is Japanese.
    DateTime LocalNow() const;

protected:
    void awake() override;
};

}
