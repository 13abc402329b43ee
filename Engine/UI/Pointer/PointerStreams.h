#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Engine/UI/Pointer/PointerEvent.h"

namespace Engine {

// What pointers do on an object, as streams: for those who aren't part of it, such as a slider that listens to how
// long its plus button is held. The object then takes these events, as if it had always listened.
class PointerStreams final : public Component,
                             public IPointerDown,
                             public IPointerUp,
                             public IPointerExit,
                             public IPointerClick {
    COMPONENT(PointerStreams, Component)
public:
    static PointerStreams& Of(GameObject& inObject);

    const Observable<PointerEvent>& Down() const { return m_down; }
    const Observable<PointerEvent>& Up() const { return m_up; }
    const Observable<PointerEvent>& Left() const { return m_left; }
    const Observable<PointerEvent>& Clicked() const { return m_clicked; }

    void OnPointerDown(PointerEvent& inEvent) override { m_down.Send(inEvent); }
    void OnPointerUp(PointerEvent& inEvent) override { m_up.Send(inEvent); }
    void OnPointerExit(PointerEvent& inEvent) override { m_left.Send(inEvent); }
    void OnPointerClick(PointerEvent& inEvent) override { m_clicked.Send(inEvent); }

private:
    Subject<PointerEvent> m_down;
    Subject<PointerEvent> m_up;
    Subject<PointerEvent> m_left;
    Subject<PointerEvent> m_clicked;
};

}
