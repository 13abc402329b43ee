#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Engine/UI/Pointer/PointerEvent.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Lies over the whole screen and lets taps through to one thing alone, whatever lies between.
class WalkTutorialClickThrough final : public Component, public IPointerDown, public IPointerUp, public IPointerClick {
    COMPONENT(WalkTutorialClickThrough, Component)
public:
    bool HasTarget() const { return bool(m_targetGO); }
    void SetTarget(Ref<GameObject> inTarget); // none: clears it
    Task<> WaitForClick(CancellationToken inToken);

    void OnPointerDown(PointerEvent& inEvent) override;
    void OnPointerUp(PointerEvent& inEvent) override;
    void OnPointerClick(PointerEvent& inEvent) override;

private:
    template<class Handler>
    Ref<Handler> targetFor(const PointerEvent& inEvent) const;

    Ref<GameObject> m_targetGO;
    Ref<GameObject> m_hitGO; // what of it must be touched
    Subject<> m_clickSubject;
};

}
