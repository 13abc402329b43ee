#pragma once

#include "Engine/Streams/Stream.h"
#include "Engine/UI/Controls/Selectable.h"
#include "Engine/UI/Controls/SlideTrack.h"

namespace Engine {

// Shows which part of something long is seen, and moves it. Its handle moves within its parent.
class Scrollbar : public Selectable, public IPotentialDrag, public IDrag {
    COMPONENT(Scrollbar, Selectable)
public:
    float Value() const { return m_value; } // 0 to 1
    void SetValue(float inValue) { set(inValue, true); }
    void SetValueWithoutNotify(float inValue) { set(inValue, false); }
    float HandleSize() const { return m_handleSize; } // 0 to 1 of the bar
    void SetHandleSize(float inSize);
    void SetHandle(Ref<RectTransform> inHandle);
    void SetDirection(SlideDirection inDirection) { m_direction = inDirection; }
    const Observable<float>& Changed() const { return m_changed; }

    void OnPointerDown(PointerEvent& inEvent) override;
    void OnPotentialDrag(PointerEvent& inEvent) override;
    void OnDrag(PointerEvent& inEvent) override;

protected:
    void onEnable() override;

private:
    void set(float inValue, bool inIsTold);
    void show();
    void followPointer(const PointerEvent& inEvent);

    float m_value = 0;
    float m_handleSize = 0.2f;
    SlideDirection m_direction = SlideDirection::LeftToRight;
    Ref<RectTransform> m_handle;
    Subject<float> m_changed;
    Vec2 m_grip;
};

}
