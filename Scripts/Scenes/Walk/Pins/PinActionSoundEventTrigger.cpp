/*
 * Sends the sound of a sprout coming loose after a set delay.
 */
#include "Scripts/Scenes/Walk/Pins/PinActionSoundEventTrigger.h"

namespace Morvek {

VIEW_WITH_METHODS(PinActionSoundEventTrigger, (m_sproutComeLooseSEDelay), PlaySproutAppearSE, PlayPinLightCircleSE,
                  PlayLightGatherSE, PlaySproutComeLooseSE, PlaySproutComeLooseDelayedSE, PlaySproutBecomeLightSE,
                  PlaySproutLightGatherSE)

Task<> PinActionSoundEventTrigger::playComeLooseLater()
{
    // The token ends the wait with the component, so nothing is sent afterwards.
    co_await Delay(m_sproutComeLooseSEDelay, DestroyToken());
    PlaySproutComeLooseSE();
}

}
