#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// Looks at the slots of a holder once a frame, from Start to Stop.
class SlotPolling {
public:
    void Start(std::function<void()> inUpdate); // nothing when it runs already
    void Stop();

private:
    std::optional<Subscription> m_subscription;
};

}
