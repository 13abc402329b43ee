#pragma once

#include "Engine/Streams/Stream.h"
#include "Engine/UI/Controls/Selectable.h"
#include "Engine/UI/Controls/SlideTrack.h"

namespace Engine {

// Chooses a number from a range by a handle. The handle and the fill move within their parents.
class Slider : public Selectable, public IPotentialDrag, public IDrag {
    COMPONENT(Slider, Selectable)
public:
    float Value() const { return m_value; }
    void SetValue(float inValue) { set(inValue, true); }
    void SetValueWithoutNotify(float inValue) { set(inValue, false); }
    float Min() const { return m_min; }
    float Max() const { return m_max; }
    void SetRange(float inMin, float inMax); // the value is kept within it
    void SetWhole(bool inIsWhole);           // whole numbers only
    float NormalizedValue() const;           // 0 to 1 of the range
    void SetNormalizedValue(float inPart);
    const Observable<float>& Changed() const { return m_changed; }

    RectTransform* Fill() const { return m_fillRect.Get(); }
    RectTransform* Handle() const { return m_handle.Get(); }
    void SetHandle(Ref<RectTransform> inHandle);

    void OnPointerDown(PointerEvent& inEvent) override;
    void OnPotentialDrag(PointerEvent& inEvent) override;
    void OnDrag(PointerEvent& inEvent) override;

protected:
    void onEnable() override;

private:
    void set(float inValue, bool inIsTold);
    void show();
    void followPointer(const PointerEvent& inEvent);

    float m_min = 0;
    float m_max = 1;
    float m_value = 0;
    bool m_isWhole = false;
    SlideDirection m_direction = SlideDirection::LeftToRight;
    OptionalRef<RectTransform> m_fillRect;
    OptionalRef<RectTransform> m_handle;
    std::vector<MethodCall> m_onChange;
    Subject<float> m_changed;
    Vec2 m_grip; // where on the handle the finger is
};

}
