#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
}

namespace Morvek {

class OneShotAnimator;

// The lantern goes out at the end of a sortie in the parallel past; view: ParallelPast/Lantern.
class ParallelPastFinishEffect final : public Component {
    COMPONENT(ParallelPastFinishEffect, Component)
public:
    Task<> Play(CancellationToken inToken); // the skip button shows meanwhile
    const Observable<Unit>& OnSkipButtonObservable() const;
    void SetSkipButtonInteractable(bool inIsInteractable);
    void SkipToEnd(); // nothing before the clip has allowed it

private:
    void enableSkipFromAnimationEvent() { m_isSkipEnabled = true; }

    Ref<OneShotAnimator> m_animator;
    Ref<Button> m_skipButton;
    bool m_isSkipEnabled = false;
};

}
