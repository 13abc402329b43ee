#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Scenes/Walk/Sound/WalkSeType.h"

namespace Morvek {

// Beside the animator of a sprout or of a whole ring: its clips call these by name at the right moment, and whoever
// has made the animation plays the sounds.
class PinActionSoundEventTrigger final : public Component {
    COMPONENT(PinActionSoundEventTrigger, Component)
public:
    const Observable<WalkSeType>& OnPlayAnimationSoundObservable() const { return m_playAnimationSoundSubject; }
    void SetSproutComeLooseSEDelay(float inDelay) { m_sproutComeLooseSEDelay = inDelay; }

    void PlaySproutAppearSE() { m_playAnimationSoundSubject.Send(WalkSeType::PinSproutAppear); }
    void PlayPinLightCircleSE() { m_playAnimationSoundSubject.Send(WalkSeType::PinLightCircle); }
    void PlayLightGatherSE() { m_playAnimationSoundSubject.Send(WalkSeType::PinLightGather); }
    void PlaySproutComeLooseSE() { m_playAnimationSoundSubject.Send(WalkSeType::PinSproutComeLoose); }
    // Sprouts in a row that come loose together are heard one after another.
    void PlaySproutComeLooseDelayedSE() { playComeLooseLater().Forget(); }
    void PlaySproutBecomeLightSE() { m_playAnimationSoundSubject.Send(WalkSeType::PinSproutBecomeLight); }
    void PlaySproutLightGatherSE() { m_playAnimationSoundSubject.Send(WalkSeType::PinLightGather); }

private:
    Task<> playComeLooseLater();

    float m_sproutComeLooseSEDelay = 0;
    Subject<WalkSeType> m_playAnimationSoundSubject;
};

}
