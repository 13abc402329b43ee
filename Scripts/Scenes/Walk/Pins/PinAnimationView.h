#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Scenes/Walk/Pins/PinActionSoundEventTrigger.h"

namespace Engine {
class Animator;
}

namespace Morvek {

class SproutView;

// The ring of sprouts around the first pin of a day.
class PinAnimationView final : public Component {
    COMPONENT(PinAnimationView, Component)
public:
    Task<> PlaySproutGrowAnimation(CancellationToken inToken);
    Task<> PlaySproutLightAnimation(CancellationToken inToken);
    Task<> PlayPinThrustAnimation(CancellationToken inToken); // of a pin of its own, if it has one
    void ToggleTouchTextActive(bool inIsActive);

    // Of all that is animated in it.
    const Observable<WalkSeType>& OnPlayAnimationSoundObservable() const { return m_sounds; }
    const Observable<Unit>& PlayGlowAnimationObservable() const { return m_playGlowAnimationSubject; }

protected:
    void onEnable() override;

private:
    void playPinGlowAnimation() { m_playGlowAnimationSubject.Send(); } // called by its clip

    Ref<Animator> m_animator;
    std::vector<Ref<SproutView>> m_sproutViewArray;
    OptionalRef<GameObject> m_touchTextGO;
    OptionalRef<Animator> m_pinAnimator;
    Subject<WalkSeType> m_sounds;
    Subject<> m_playGlowAnimationSubject;
    bool m_isSubscribed = false;
};

}
