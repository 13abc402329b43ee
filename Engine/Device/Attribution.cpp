/*
 * Collects events in one shared list and sends them nowhere. What comes before Start is dropped,
 * not kept for later.
 */
#include "Engine/Device/Attribution.h"

#include "Engine/Core/Static.h"

namespace Engine {

namespace {
Static<Attribution> s_current;
}

Attribution& Attribution::Current() { return *s_current; }

void Attribution::Start(std::string inKey)
{
    key = std::move(inKey);
    isRunning = true;
}

void Attribution::Send(std::string inEvent, std::map<std::string, std::string> inParameters)
{
    if (isRunning)
        events.push_back({std::move(inEvent), std::move(inParameters)});
}

}
