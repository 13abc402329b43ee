#pragma once

#include "Engine/Data/DateTime.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Looks at the slots of a holder at Start, and from then to Stop once a frame.
class SlotPolling {
public:
    void Start(std::function<void()> inUpdate); // nothing when it runs already
    void Stop();

private:
    std::optional<Subscription> m_subscription;
};

// When the work in a slot ends, as replies tell it: none for an empty text. Any other that is no time throws, since the
// work would never end.
std::optional<DateTime> ReadFinishTime(std::string_view inText);

}
