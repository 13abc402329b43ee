/*
 * Turns the pointer calls on a stamp's handle into one stream of StampButtonEvent, so that a
 * listener needs a single subscription for press, drag, release and click. The four pointer
 * methods all go through send, which decides whether the finger counts.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Engine/UI/Pointer/PointerEvent.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// What happens to a handle of a stamp.
enum class StampButtonEvent { PointerDown, PointerUp, PointerClick, Drag };

// A handle on a stamp's border. It hears the first finger only.
class PortraitStampButton final : public Component,
                                  public IPointerDown,
                                  public IPointerUp,
                                  public IPointerClick,
                                  public IDrag {
    COMPONENT(PortraitStampButton, Component)
public:
    const Observable<StampButtonEvent>& OnPressObservable() const { return m_onPressSubject; }

    void OnPointerDown(PointerEvent& inEvent) override { send(inEvent, StampButtonEvent::PointerDown); }
    void OnPointerUp(PointerEvent& inEvent) override { send(inEvent, StampButtonEvent::PointerUp); }
    void OnPointerClick(PointerEvent& inEvent) override
    {
        // Only the click is held back after a drag. PointerUp is still sent, so the listener
        // learns that the handle was let go.
        if (!inEvent.isDragging) // it meant to move the stamp
            send(inEvent, StampButtonEvent::PointerClick);
    }
    void OnDrag(PointerEvent& inEvent) override { send(inEvent, StampButtonEvent::Drag); }

private:
    void send(const PointerEvent& inPointer, StampButtonEvent inEvent)
    {
        // Without this, a second finger could report a release while the first still holds the
        // handle.
        if (inPointer.IsPrimary())
            m_onPressSubject.Send(inEvent);
    }

    Subject<StampButtonEvent> m_onPressSubject;
};

}
