#pragma once

#include "Engine/UI/Controls/ScrollView.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Follows the first finger or the left mouse button only.
class TouchLimitedScrollRect : public ScrollView {
    COMPONENT(TouchLimitedScrollRect, ScrollView)
public:
    void OnPotentialDrag(PointerEvent& inEvent) override;
    void OnBeginDrag(PointerEvent& inEvent) override;
    void OnDrag(PointerEvent& inEvent) override;
    void OnEndDrag(PointerEvent& inEvent) override;
    void OnScroll(PointerEvent& inEvent) override;
};

// The same, and the handles of its scrollbars stay large enough to be grasped, however long the content is.
class MorvekScrollRect final : public TouchLimitedScrollRect {
    COMPONENT(MorvekScrollRect, TouchLimitedScrollRect)
protected:
    void updateScrollbars() override;

private:
    // Parts of the bar.
    float m_minimumHorizontalHandleSize = 0;
    float m_minimumVerticalHandleSize = 0;
};

}
