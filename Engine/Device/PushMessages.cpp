/*
 * Answers from a flag that others set, read only after the next frame has begun, so a change made
 * meanwhile counts; the token subject is made on first use.
 */
#include "Engine/Device/PushMessages.h"

#include "Engine/Core/Static.h"

namespace Engine {

namespace {
Static<bool> s_isAvailable;
Static<std::shared_ptr<Subject<std::string>>> s_tokenReceived;
}

Task<bool> PushMessages::CheckService(CancellationToken inToken)
{
    co_await NextFrame(inToken);
    co_return *s_isAvailable;
}

void PushMessages::SetAvailable(bool inIsAvailable) { *s_isAvailable = inIsAvailable; }

const Subject<std::string>& PushMessages::TokenReceived()
{
    if (!*s_tokenReceived)
        *s_tokenReceived = std::make_shared<Subject<std::string>>();
    return **s_tokenReceived;
}

}
