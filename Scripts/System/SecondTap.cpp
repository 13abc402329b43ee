/*
 * Locks input for 0.3 seconds, or until the token is cancelled, by holding the lock in the waiting
 * coroutine.
 */
#include "Scripts/System/SecondTap.h"

#include "Scripts/System/InputLock.h"

namespace Morvek {

Task<> SecondTap::Ignore(CancellationToken inToken)
{
    constexpr double SECONDS = 0.3;
    const InputLock lock;
    co_await Delay(SECONDS, inToken);
}

}
