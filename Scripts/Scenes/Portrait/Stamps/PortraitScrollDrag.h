#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Engine/UI/Pointer/PointerEvent.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class RectTransform;
}

namespace Morvek {

class PortraitStampScrollView;

// The handle of the stamps' drawer. It follows the finger, and when that leaves, the drawer slides on until it is open
// or closed; a tap does the same. Half open, the drawer shows its tabs alone.
class PortraitScrollDrag final : public Component,
                                 public IPointerDown,
                                 public IPointerUp,
                                 public IPointerClick,
                                 public IDrag {
    COMPONENT(PortraitScrollDrag, Component)
public:
    void InitializeDragArea(RectTransform& inDrawer, const RectTransform& inCategories,
                            PortraitStampScrollView& inStampScroll);
    void MoveToMiddle(); // at once
    void AnimateToTop();
    void AnimateToBottom();
    const Observable<Unit>& OnClicked() const { return m_clicked; }

    void OnPointerDown(PointerEvent& inEvent) override;
    void OnDrag(PointerEvent& inEvent) override;
    void OnPointerUp(PointerEvent& inEvent) override;
    void OnPointerClick(PointerEvent& inEvent) override;

private:
    float height() const;
    void setHeight(float inHeight);
    void slideTo(float inHeight);
    float pointerHeight(const PointerEvent& inEvent) const;

    float m_maxHeight = 700;
    float m_middleHeight = 400;
    float m_minHeight = 300;
    Ref<RectTransform> m_editScrollbarUiRT;
    Ref<PortraitStampScrollView> m_stampScroll;
    float m_currentPosition = 0; // of the finger
    int m_lastDirection = 0;     // 1: it opens, -1: it closes
    bool m_isAnimating = false;
    Subject<> m_clicked;
};

}
