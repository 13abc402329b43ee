/*
 * Answers a request for the advertising identifier from what Phone holds.
 */
#include "Engine/Device/Advertising.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Device/Phone.h"
#include "Engine/Tasks/Task.h"

namespace Engine {

namespace {

Task<> answerLater(std::function<void(const Advertising::Answer&)> inCallback)
{
    // The wait keeps the callback from running inside Request, before its caller has gone on.
    co_await NextFrame({});
    const Phone& phone = Phone::Current();
    inCallback({phone.advertisingIdentifier, phone.isTrackingAllowed, {}});
}

}

bool Advertising::Request(std::function<void(const Answer&)> inCallback)
{
    answerLater(std::move(inCallback)).Forget();
    return true;
}

}
