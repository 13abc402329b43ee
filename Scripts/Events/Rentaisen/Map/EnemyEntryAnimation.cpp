/*
 * Starts its own closing one frame after it is ready.
 */
#include "Scripts/Events/Rentaisen/Map/EnemyEntryAnimation.h"

namespace Morvek {

VIEW(EnemyEntryAnimation)

Task<> EnemyEntryAnimation::onReady(CancellationToken inToken)
{
    co_await NextFrame(inToken);
    Close(DestroyToken()).Forget();
}

}
