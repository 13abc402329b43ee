/*
 * Steers a ScrollView through one target index, m_panel, which a drag, the wheel or calling code
 * changes, while glide does the moving. During a drag lateUpdate lets the target follow the
 * nearest panel; at release it may add one step for a flick. It then closes part of the remaining
 * distance in each frame until the panel is centred. The release has to be handled before gliding,
 * because glide clears the view's throw speed.
 */
#include "Engine/UI/Controls/ScrollSnap.h"

#include "Engine/Core/Time.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Controls/ScrollView.h"
#include "Engine/UI/Controls/Selectable.h"
#include "Engine/UI/Layout/Layout.h"

namespace Engine {

namespace {
constexpr float FLICK = 400;          // pixels a second that carry to the next panel
// Taken to the power of the frame's seconds, this makes the glide independent of the frame rate:
// at 1/60 s about 0.8 of the way is left, so a frame covers about a fifth.
constexpr float WAY_LEFT = 0.000002f; // of the way after a second
}

VIEW(ScrollSnap, m_scrollView, m_previousArrow, m_nextArrow, m_panel)

void ScrollSnap::awake() { m_scrollView->SetWheelStep(0); }

int ScrollSnap::PanelCount() const { return int(m_scrollView->Content().GetGameObject().Children().size()); }

void ScrollSnap::GoToPanel(int inPanel)
{
    m_panel = std::clamp(inPanel, 0, std::max(PanelCount() - 1, 0));
    m_isGliding = true;
    m_selected.Send(m_panel);
}

void ScrollSnap::JumpToPanel(int inPanel)
{
    if (PanelCount() == 0)
        return;
    Layout::ArrangeAll(); // panels that were just added have no place yet
    GoToPanel(inPanel);
    glide(1);
}

void ScrollSnap::AddPanel(const std::function<void(GameObject&)>& inMake)
{
    inMake(m_scrollView->Content().GetGameObject());
    m_isGliding = true; // the others may move aside
}

void ScrollSnap::RemovePanel(int inPanel)
{
    // An index out of range throws here. Removing panel 1 while 3 is the target makes the target
    // 2, the same panel as before; removing the target itself leaves its index to the one that
    // follows, or to the new last one.
    DestroyNow(m_scrollView->Content().GetGameObject().Children().at(size_t(inPanel)));
    m_panel = std::clamp(m_panel - (inPanel < m_panel), 0, std::max(PanelCount() - 1, 0));
    m_isGliding = PanelCount() > 0;
}

void ScrollSnap::SetLocked(bool inIsLocked) { m_scrollView->SetEnabled(!inIsLocked); }

// Positive when the panel lies left of the middle. The index isn't checked, so callers make sure
// that there are panels.
float ScrollSnap::wayTo(int inPanel) const
{
    const RectTransform& view = m_scrollView->Viewport();
    const auto& panels = m_scrollView->Content().GetGameObject().Children();
    const RectTransform& panel = panels[size_t(inPanel)]->GetRectTransform();
    return view.GetRect().Centre().x - view.PointFromWorld(panel.PointToWorld(panel.GetRect().Centre())).x;
}

int ScrollSnap::CentredPanel() const
{
    int nearest = 0;
    for (int panel = 1; panel < PanelCount(); ++panel) {
        if (std::abs(wayTo(panel)) < std::abs(wayTo(nearest)))
            nearest = panel;
    }
    return nearest;
}

void ScrollSnap::lateUpdate()
{
    if (PanelCount() == 0)
        return;
    if (m_scrollView->IsDragging())
        followDrag();
    else if (m_isDragging) {
        // The view reports a drag until its own lateUpdate has counted the last movement, so the
        // throw speed is final here.
        m_isDragging = false;
        const float speed = m_scrollView->ThrowVelocity().x;
        // A drag that has already reached another panel gets no extra step. A positive speed moves
        // the content right, towards the previous panel.
        const bool isFlicked = m_panel == m_dragStart && std::abs(speed) > FLICK;
        turn(!isFlicked ? 0 : speed > 0 ? -1 : 1);
    }
    if (m_isGliding && !m_isDragging)
        glide(1 - std::pow(WAY_LEFT, float(Time::Delta())));
    if (m_previousArrow)
        m_previousArrow->SetInteractable(m_panel > 0);
    if (m_nextArrow)
        m_nextArrow->SetInteractable(m_panel + 1 < PanelCount());
}

void ScrollSnap::turn(int inWay)
{
    const int before = m_panel;
    GoToPanel(before + inWay);
    if (m_panel != before)
        m_selecting.Send(m_panel);
}

// A touch presses none of the panels that still pass by.
void ScrollSnap::OnPotentialDrag(PointerEvent& inEvent)
{
    constexpr float NEARLY_THERE = 20; // pixels
    if (m_isGliding && PanelCount() > 0 && std::abs(wayTo(m_panel)) > NEARLY_THERE)
        inEvent.isClickPossible = false;
}

// A wheel sends many steps at once, and a trackpad even more.
void ScrollSnap::OnScroll(PointerEvent& inEvent)
{
    const float way = inEvent.wheel.x != 0 ? inEvent.wheel.x : -inEvent.wheel.y;
    // Further wheel steps are dropped until the panel rests. A locked view is disabled, which
    // stops the wheel here too.
    if (way != 0 && PanelCount() > 0 && !IsScrolling() && m_scrollView->IsActiveAndEnabled())
        turn(way > 0 ? 1 : -1);
}

void ScrollSnap::followDrag()
{
    if (!m_isDragging)
        m_dragStart = m_panel;
    m_isDragging = true;
    const int nearest = CentredPanel();
    if (nearest == m_panel)
        return;
    m_panel = nearest;
    m_selecting.Send(nearest);
}

void ScrollSnap::glide(float inPartOfWay)
{
    m_panel = std::clamp(m_panel, 0, PanelCount() - 1);
    m_scrollView->StopMovement();
    const float way = wayTo(m_panel);
    const bool isThere = std::abs(way) < 0.5f || inPartOfWay >= 1;
    const float step = isThere ? way : way * inPartOfWay;
    RectTransform& content = m_scrollView->Content();
    content.SetAnchoredPosition(content.AnchoredPosition() + Vec2(step, 0));
    if (!isThere)
        return;
    // Cleared before sending, so that a listener may start the next glide.
    m_isGliding = false;
    m_centred.Send(m_panel);
}

}
