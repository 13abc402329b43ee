#include "Scripts/Base/ResetHook.h"

namespace Morvek {

namespace {

// Filled before main, and the same for every game of the process.
std::multimap<ResetHook::Moment, void (*)()>& hooks()
{
    static std::multimap<ResetHook::Moment, void (*)()> s_hooks;
    return s_hooks;
}

}

ResetHook::ResetHook(Moment inMoment, void (*inReset)()) { hooks().emplace(inMoment, inReset); }

void ResetHook::Run(Moment inMoment)
{
    for (auto [hook, end] = hooks().equal_range(inMoment); hook != end; ++hook)
        hook->second();
}

}
