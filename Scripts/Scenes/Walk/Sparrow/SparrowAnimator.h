#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Scenes/Walk/Sparrow/SparrowAnimatorLayerBase.h"
#include "Scripts/Widgets/Animation/AbstractLayeredAnimator.h"

namespace Morvek {

// On the sparrow's template: the same bird sits in the top bar and flies across the map.
class SparrowAnimator final : public AbstractLayeredAnimator {
    COMPONENT(SparrowAnimator, AbstractLayeredAnimator)
public:
    static constexpr std::string_view ANIM_TAG_LAND = "land";

    SparrowAnimatorLayerBase& BaseLayer() const { return *m_baseLayer; }
    // ANIM_TAG_LAND each time it comes down.
    const Observable<std::string>& OnAnimationEventObservable() const { return m_onAnimationEventSubject; }
    void NotifyAnimationEvent(std::string inTag); // called by its clips

protected:
    void onAnimatorComponentGot(Animator* inAnimator) override;

private:
    Shared<SparrowAnimatorLayerBase> m_baseLayer;
    Subject<std::string> m_onAnimationEventSubject;
};

}
