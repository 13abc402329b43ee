#pragma once

#include "Engine/Streams/Stream.h"
#include "Engine/UI/Controls/Selectable.h"

namespace Engine {

class Image;
class RectTransform;

enum class SlideDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom };

// Chooses a number from a range by a handle that slides within its parent.
class Slider : public Selectable, public IPotentialDrag, public IDrag {
    COMPONENT(Slider, Selectable)
public:
    float Value() const { return m_value; }
    void SetValue(float inValue) { set(inValue, true); }
    void SetValueWithoutNotify(float inValue) { set(inValue, false); }
    float Min() const { return m_min; }
    float Max() const { return m_max; }
    void SetRange(float inMin, float inMax); // the value is kept within it
    void SetWithoutNotify(float inMin, float inMax, float inValue);
    void SetWhole(bool inIsWhole); // whole numbers only
    const Observable<float>& Changed() const { return m_changed; }

    Image* Gauge() const { return m_gauge.Get(); } // filled up to the handle
    void SetHandle(Ref<RectTransform> inHandle);
    void SetDirection(SlideDirection inDirection) { m_direction = inDirection; }

    void OnPointerDown(PointerEvent& inEvent) override;
    void OnPotentialDrag(PointerEvent& inEvent) override;
    void OnDrag(PointerEvent& inEvent) override;

protected:
    void onEnable() override;
    void show();
    virtual float handleSize() const { return 0; } // 0 to 1 of the way; 0: the handle has a size of its own
    bool isOnHandle(const PointerEvent& inEvent) const;

private:
    void set(float inValue, bool inIsTold);
    void followPointer(const PointerEvent& inEvent);
    bool isVertical() const { return m_direction >= SlideDirection::BottomToTop; }
    bool isReversed() const;

    float m_min = 0;
    float m_max = 1;
    float m_value = 0;
    bool m_isWhole = false;
    SlideDirection m_direction = SlideDirection::LeftToRight;
    OptionalRef<Image> m_gauge;
    Ref<RectTransform> m_handle;
    std::vector<MethodCall> m_onChange;
    Subject<float> m_changed;
    Vec2 m_grip; // where on the handle the finger is
};

}
