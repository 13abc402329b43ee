#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Engine/UI/Pointer/PointerEvent.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Selectable;
}

namespace Morvek {

// The hole in a tutorial's mask. It hands touches on to the control beneath it, as if the mask were not there.
class MorvekMaskHoleArea final : public Component,
                                 public IPointerEnter,
                                 public IPointerExit,
                                 public IPointerDown,
                                 public IPointerUp,
                                 public IPointerClick {
    COMPONENT(MorvekMaskHoleArea, Component)
public:
    // What stands on this layer, or below something that does, belongs to the tutorial and is handed nothing.
    static constexpr const char* TUTORIAL_LAYER = "Tutorial";
    static bool BelongsToTutorial(const GameObject& inObject);

    // After each click that a control has taken.
    const Observable<Unit>& OnPressButtonObservable() const { return m_onPressButtonSubject; }

    void OnPointerEnter(PointerEvent& inEvent) override;
    void OnPointerExit(PointerEvent& inEvent) override;
    void OnPointerDown(PointerEvent& inEvent) override;
    void OnPointerUp(PointerEvent& inEvent) override;
    void OnPointerClick(PointerEvent& inEvent) override;

private:
    void storeButton(const PointerEvent& inEvent);
    bool takesPress(const PointerEvent& inEvent);
    template<class Handler>
    bool forward(void (Handler::*inCall)(PointerEvent&), PointerEvent& inEvent) const;

    Ref<Selectable> m_storedButton;
    Subject<> m_onPressButtonSubject;
};

}
