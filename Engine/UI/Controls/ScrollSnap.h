#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"

namespace Engine {

class RectTransform;
class ScrollView;

// Makes a horizontal scroll view come to rest with one of its panels in the middle. Panels are the children of the
// view's content.
class ScrollSnap final : public Component {
    COMPONENT(ScrollSnap, Component)
public:
    int PanelCount() const;
    // The panel in the middle, or the one that is on its way there.
    int CentredPanel() const { return m_panel; }
    // Glides there. Beyond the first and the last one nothing moves.
    void GoToPanel(int inPanel);
    void GoToPreviousPanel() { GoToPanel(m_panel - 1); }
    void GoToNextPanel() { GoToPanel(m_panel + 1); }

    const Observable<int>& Selecting() const { return m_selecting; } // another is the nearest one during a drag
    const Observable<int>& Centred() const { return m_centred; }     // one has come to rest

protected:
    void lateUpdate() override;

private:
    float wayTo(int inPanel) const; // how far the content has to move
    int nearestPanel() const;
    void followDrag();
    void glide();

    Ref<ScrollView> m_scrollView;
    int m_panel = 0;
    int m_dragStart = 0;
    bool m_isDragging = false;
    bool m_isGliding = true; // to the first panel, whatever the view's size
    Subject<int> m_selecting;
    Subject<int> m_centred;
};

}
