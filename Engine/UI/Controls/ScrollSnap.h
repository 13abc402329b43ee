#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Engine/UI/Pointer/PointerEvent.h"

namespace Engine {

class RectTransform;
class ScrollView;
class Selectable;

// Makes a horizontal scroll view come to rest with one of its panels in the middle; a wheel turns to the next one.
// Panels are the children of the view's content. Arrows that it knows can't be pressed at the end to which they lead.
class ScrollSnap final : public Component, public IPotentialDrag, public IScroll {
    COMPONENT(ScrollSnap, Component)
public:
    int PanelCount() const;
    // The factory is called at once, and makes one child of the parent that it is given.
    void AddPanel(const std::function<void(GameObject& inParent)>& inMake);
    void RemovePanel(int inPanel); // it is destroyed with all in it

    int CentredPanel() const;                   // the one nearest to the middle now
    int TargetPanel() const { return m_panel; } // where it rests, or is on its way to
    bool IsScrolling() const { return m_isDragging || m_isGliding; }
    // Glides there. Beyond the first and the last one nothing moves.
    void GoToPanel(int inPanel);
    void GoToPreviousPanel() { GoToPanel(m_panel - 1); }
    void GoToNextPanel() { GoToPanel(m_panel + 1); }
    void JumpToPanel(int inPanel); // is there at once
    // Fingers and the wheel don't move it; code still does.
    void SetLocked(bool inIsLocked);

    void OnPotentialDrag(PointerEvent& inEvent) override;
    void OnScroll(PointerEvent& inEvent) override;

    // Another is the nearest one during a drag, or is the one that a flick or the wheel has chosen.
    const Observable<int>& Selecting() const { return m_selecting; }
    const Observable<int>& Selected() const { return m_selected; } // it sets out for one, by code or after a drag
    const Observable<int>& Centred() const { return m_centred; }   // one has come to rest

protected:
    void awake() override;
    void lateUpdate() override;

private:
    float wayTo(int inPanel) const; // how far the content has to move
    void followDrag();
    void turn(int inWay);
    void glide(float inPartOfWay);

    Ref<ScrollView> m_scrollView;
    OptionalRef<Selectable> m_previousArrow, m_nextArrow;
    int m_panel = 0; // a view may tell where it starts
    int m_dragStart = 0;
    bool m_isDragging = false;
    bool m_isGliding = true; // to the first panel, whatever the view's size
    Subject<int> m_selecting;
    Subject<int> m_selected;
    Subject<int> m_centred;
};

}
