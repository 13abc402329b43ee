/*
 * Moves the content by changing its anchored position and measures everything else from its bounds
 * in the viewport's coordinates. Drags, the wheel, scrollbars and code set that position directly;
 * lateUpdate then derives a speed from what a finger moved, or lets glide carry on with inertia
 * and pull the content back from beyond its ends. gapAfter is the shared rule for those ends: it
 * returns the correction that a planned movement needs. At the end of the frame changed bounds
 * update the scrollbars and send Moved, and the position is kept for the next frame's speed.
 */
#include "Engine/UI/Controls/ScrollView.h"

#include "Engine/Core/Time.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Controls/Scrollbar.h"
#include "Engine/UI/Layout/Layout.h"

namespace Engine {

VIEW(ScrollView, m_content, m_viewport, m_horizontalScrollbar, m_verticalScrollbar, m_scrollbarVisibility,
     m_isHorizontal, m_isVertical, m_movement, m_elasticity, m_hasInertia, m_slowing, m_wheelStep)

namespace {

// How far a finger that pulls beyond the end moves the content: ever less.
float stretched(float inBeyond, float inViewLength)
{
    if (inViewLength <= 0)
        return 0;
    // The result approaches the view's length but never reaches it. In a view of 400, a pull of
    // 100 beyond the end gives about 48, and one of 1000 about 232.
    return (1 - 1 / (std::abs(inBeyond) * 0.55f / inViewLength + 1)) * inViewLength * (inBeyond < 0 ? -1.f : 1.f);
}

// One step of a spring that doesn't swing over its end.
void spring(float& ioPlace, float& ioSpeed, float inEnd, float inSeconds, float inStep)
{
    // This is the exact solution of a critically damped spring, so long frames don't make it
    // unstable. With 0.1 seconds the rate is 20; from a distance of 100 at rest, a step of 0.05
    // leaves about 74.
    const float rate = 2 / std::max(inSeconds, 0.0001f);
    const float distance = ioPlace - inEnd;
    const float pull = (ioSpeed + rate * distance) * inStep;
    const float rest = std::exp(-rate * inStep);
    ioSpeed = (ioSpeed - rate * pull) * rest;
    ioPlace = inEnd + (distance + pull) * rest;
}

// What can't be seen is no gap: rounding must not keep the content moving.
constexpr float LEAST_GAP = 0.01f;

constexpr float ROLLING = 100; // pixels a second, from which on a touch is meant to stop the list

// By how much the content misses the view's edges along one axis, if it moves first. What is smaller than the view
// stands at its beginning.
float gap(float inContentMin, float inContentMax, float inViewMin, float inViewMax, bool inBeginsAtMax)
{
    // In a view from 0 to 400, content from 50 to 1050 gives before = -50 and has to move back by
    // 50. Content from -700 to 300 gives after = 100 and moves forward by 100.
    const float before = inViewMin - inContentMin, after = inViewMax - inContentMax;
    if (inContentMax - inContentMin <= inViewMax - inViewMin)
        return inBeginsAtMax ? after : before;
    if (before < 0)
        return before;
    return after > 0 ? after : 0;
}

}

RectTransform& ScrollView::Content() const { return *m_content; }

RectTransform& ScrollView::Viewport() const
{
    if (m_viewport)
        return *m_viewport;
    return GetRectTransform();
}

void ScrollView::SetContent(Ref<RectTransform> inContent) { m_content = inContent; }

void ScrollView::SetAxes(bool inIsHorizontal, bool inIsVertical)
{
    m_isHorizontal = inIsHorizontal;
    m_isVertical = inIsVertical;
}

void ScrollView::listenTo(Scrollbar* inScrollbar, bool inIsHorizontal)
{
    if (!inScrollbar)
        return;
    // Replacing or dropping a bar doesn't end this subscription, so the handler checks that the
    // sender is still the bar of its axis.
    answer(inScrollbar->Changed(), [this, inScrollbar, inIsHorizontal](float value) {
        if (inScrollbar == HorizontalScrollbar() && inIsHorizontal)
            SetHorizontalPosition(value);
        else if (inScrollbar == VerticalScrollbar() && !inIsHorizontal)
            SetVerticalPosition(value);
    });
}

void ScrollView::SetHorizontalScrollbar(Ref<Scrollbar> inScrollbar)
{
    m_horizontalScrollbar = inScrollbar;
    listenTo(inScrollbar.Get(), true);
}

void ScrollView::SetVerticalScrollbar(Ref<Scrollbar> inScrollbar)
{
    m_verticalScrollbar = inScrollbar;
    listenTo(inScrollbar.Get(), false);
}

void ScrollView::DropScrollbar(bool inIsVertical)
{
    OptionalRef<Scrollbar>& bar = inIsVertical ? m_verticalScrollbar : m_horizontalScrollbar;
    if (bar)
        bar->GetGameObject().SetActive(false);
    // Once forgotten, the bar is skipped by updateScrollbars, which could otherwise show it again
    // under AutoHide.
    bar = nullptr;
}

void ScrollView::awake()
{
    listenTo(HorizontalScrollbar(), true);
    listenTo(VerticalScrollbar(), false);
}

void ScrollView::onEnable()
{
    // Movement while it was disabled must not count as a throw. The emptied bounds make the next
    // lateUpdate refresh the scrollbars and send Moved.
    m_lastPosition = m_content ? m_content->AnchoredPosition() : Vec2();
    m_lastBounds = {};
}

void ScrollView::onDisable()
{
    StopMovement();
    m_isDragging = false;
}

void ScrollView::StopMovement()
{
    // A drag in progress goes on, but the movement of a finger that has just left no longer
    // becomes speed.
    m_velocity = m_throwVelocity = {};
    m_isLetGo = false;
}

Rect ScrollView::contentBounds() const
{
    if (!m_content)
        return {};
    const Rect& rect = m_content->GetRect();
    const Matrix toView = Viewport().ToWorld().Inverse() * m_content->ToWorld();
    // Sorting the corners keeps the minimum below the maximum when a negative scale mirrors the
    // content.
    const Vec2 a = toView.Point(rect.Min()).XY(), b = toView.Point(rect.Max()).XY();
    return Rect::Between({std::min(a.x, b.x), std::min(a.y, b.y)}, {std::max(a.x, b.x), std::max(a.y, b.y)});
}

Vec2 ScrollView::gapAfter(Vec2 inMovement) const
{
    if (m_movement == ScrollMovement::Unrestricted || !m_content)
        return {};
    const Rect content = contentBounds();
    const Rect& view = Viewport().GetRect();
    const Vec2 min = content.Min() + inMovement, max = content.Max() + inMovement;
    // Short content rests at the left horizontally and at the top vertically, where y is greatest.
    // An axis that doesn't scroll reports no gap.
    const Vec2 result {m_isHorizontal ? gap(min.x, max.x, view.x, view.Max().x, false) : 0,
                       m_isVertical ? gap(min.y, max.y, view.y, view.Max().y, true) : 0};
    return {std::abs(result.x) < LEAST_GAP ? 0 : result.x, std::abs(result.y) < LEAST_GAP ? 0 : result.y};
}

void ScrollView::setContentPosition(Vec2 inPosition)
{
    const Vec2 now = m_content->AnchoredPosition();
    m_content->SetAnchoredPosition({m_isHorizontal ? inPosition.x : now.x, m_isVertical ? inPosition.y : now.y});
}

Vec2 ScrollView::NormalizedPosition() const
{
    const Rect content = contentBounds();
    const Rect& view = Viewport().GetRect();
    const auto part = [](float contentMin, float contentLength, float viewMin, float viewLength) {
        // Content that fits has nothing to scroll, and this also avoids a division by zero.
        // Otherwise content of 1000 that begins 300 before a view of 400 gives 300 / 600 = 0.5.
        // Content pulled beyond its ends gives values below 0 or above 1.
        if (contentLength <= viewLength)
            return viewMin > contentMin ? 1.f : 0.f;
        return (viewMin - contentMin) / (contentLength - viewLength);
    };
    return {part(content.x, content.width, view.x, view.width), part(content.y, content.height, view.y, view.height)};
}

void ScrollView::SetNormalizedPosition(Vec2 inPosition)
{
    // The bounds below need the content's current size, which pending layout could still change.
    Layout::RebuildNow(m_content->GetGameObject());
    const Rect content = contentBounds();
    const Rect& view = Viewport().GetRect();
    const Vec2 hidden {std::max(content.width - view.width, 0.f), std::max(content.height - view.height, 0.f)};
    // With 600 hidden, a position of 1 puts the content's minimum 600 before the view's, so that
    // their far edges meet.
    const Vec2 corner = view.Min() - hidden * inPosition;
    Vec2 movement = corner - content.Min();
    // What fits into the view stays at its beginning.
    movement += gapAfter(movement);
    // Setting the place where it already stands leaves a running throw alone.
    if ((movement.x != 0 && m_isHorizontal) || (movement.y != 0 && m_isVertical)) {
        StopMovement();
        setContentPosition(m_content->AnchoredPosition() + movement);
    }
    updateScrollbars(); // a page that has just been opened may be seen before its next frame
}

void ScrollView::ShiftContent(Vec2 inWay)
{
    // OnDrag computes from this start, so without the shift its next call would undo the movement.
    m_contentStart += inWay;
    m_lastPosition += inWay; // nobody has thrown it
    setContentPosition(m_content->AnchoredPosition() + inWay);
}

// The nearest view around this one that scrolls along the way that the finger went, when this one doesn't.
Ref<ScrollView> ScrollView::viewAround(const PointerEvent& inEvent) const
{
    const Vec2 from = Canvas::PointIn(Viewport(), inEvent.pressPosition);
    // The whole way since the press decides the axis; a tie counts as vertical.
    const Vec2 way = Canvas::PointIn(Viewport(), inEvent.position) - from;
    const bool isAcross = std::abs(way.x) > std::abs(way.y);
    if (isAcross ? m_isHorizontal : m_isVertical)
        return nullptr;
    for (GameObject* object = GetGameObject().Parent(); object; object = object->Parent()) {
        const auto view = object->GetComponent<ScrollView>();
        if (view && view->IsActiveAndEnabled() && (isAcross ? view->m_isHorizontal : view->m_isVertical))
            return view;
    }
    return nullptr;
}

void ScrollView::OnPotentialDrag(PointerEvent& inEvent)
{
    // The speed has to be read before StopMovement clears it.
    if (m_velocity.Length() > ROLLING)
        inEvent.isClickPossible = false;
    StopMovement();
}

void ScrollView::OnBeginDrag(PointerEvent& inEvent)
{
    if (!IsActiveAndEnabled() || !m_content)
        return;
    if (const auto other = viewAround(inEvent)) {
        // The other view missed the press, so it gets OnPotentialDrag first, which stops its
        // movement. This one's m_isDragging stays false, and its OnDrag does nothing.
        inEvent.dragged = &other->GetGameObject();
        other->OnPotentialDrag(inEvent);
        other->OnBeginDrag(inEvent);
        return;
    }
    m_isDragging = true;
    // Measured from here and not from the press, so the content doesn't jump by the distance that
    // the finger has already covered.
    m_dragStart = Canvas::PointIn(Viewport(), inEvent.position);
    m_contentStart = m_content->AnchoredPosition();
}

void ScrollView::OnDrag(PointerEvent& inEvent)
{
    if (!m_isDragging || !m_content)
        return;
    const Vec2 way = Canvas::PointIn(Viewport(), inEvent.position) - m_dragStart;
    Vec2 position = m_contentStart + way;
    // gapAfter expects a movement from the present place, hence the subtraction. Adding the result
    // puts the content exactly at its end; the elastic part then lets it out again by the
    // stretched distance, since beyond points inwards.
    const Vec2 beyond = gapAfter(position - m_content->AnchoredPosition());
    position += beyond;
    if (m_movement == ScrollMovement::Elastic)
        position -= Vec2 {stretched(beyond.x, Viewport().Size().x), stretched(beyond.y, Viewport().Size().y)};
    setContentPosition(position);
}

void ScrollView::OnEndDrag(PointerEvent& inEvent) { m_isLetGo = std::exchange(m_isDragging, false); }

void ScrollView::OnScroll(PointerEvent& inEvent)
{
    if (!m_content)
        return;
    Vec2 way {-inEvent.wheel.x * m_wheelStep, -inEvent.wheel.y * m_wheelStep};
    // A plain wheel also serves a view that scrolls only sideways: wheel.y = -1 with a step of 40
    // gives way.y = 40 and so way.x = -40, which brings in what lies to the right.
    if (m_isHorizontal && !m_isVertical && way.x == 0)
        way.x = -way.y;
    StopMovement();
    way += gapAfter(way);
    setContentPosition(m_content->AnchoredPosition() + way);
}

void ScrollView::glide(float inSeconds)
{
    const Vec2 before = m_content->AnchoredPosition();
    const Vec2 missing = gapAfter({});
    Vec2 position = before;
    // Each axis is handled alone: one may spring back while the other still rolls. Both place and
    // speed are changed through the references.
    const auto move = [&](float& place, float& speed, float toEnd) {
        if (toEnd != 0 && m_movement == ScrollMovement::Elastic) {
            spring(place, speed, place + toEnd, m_elasticity, inSeconds);
        } else if (m_hasInertia) {
            // With 0.135, a speed of 1000 drops to 135 after a second, however many frames that
            // takes.
            speed *= std::pow(m_slowing, inSeconds);
            speed = std::abs(speed) < 1 ? 0 : speed;
            place += speed * inSeconds;
        } else {
            speed = 0;
        }
    };
    move(position.x, m_velocity.x, missing.x);
    move(position.y, m_velocity.y, missing.y);
    if (m_movement == ScrollMovement::Clamped)
        position += gapAfter(position - before);
    // What is nearly there is there.
    if (std::abs(missing.x) < 0.1f && std::abs(missing.y) < 0.1f && m_velocity.Length() < 1) {
        position = before + missing;
        m_velocity = {};
    }
    if (missing == Vec2::ZERO && (position - before).Length() < LEAST_GAP)
        m_velocity = {}; // at its end it stands still
    else
        setContentPosition(position);
}

void ScrollView::lateUpdate()
{
    if (!m_content)
        return;
    Layout::RebuildNow(m_content->GetGameObject());
    const float seconds = Time::UnscaledDelta();
    const Vec2 way = m_content->AnchoredPosition() - m_lastPosition;
    // The finger may have moved the content after the last lateUpdate and left before this one.
    // That movement still counts for the speed, and gliding waits a frame.
    const bool wasMovedLast = std::exchange(m_isLetGo, false) && way != Vec2::ZERO;
    const bool isHeld = m_isDragging || wasMovedLast;
    // Blending evens out jerky input: at 1/60 s a third of the new speed is taken, from 0.05 s on
    // all of it. A finger that rests before it leaves thus brings the speed down.
    if (isHeld && m_hasInertia && seconds > 0)
        m_velocity = m_throwVelocity = Lerp(m_velocity, way / seconds, std::min(seconds * 20, 1.f));
    // A gap alone is enough, so content that has shrunk or been moved beyond its end returns
    // without a throw.
    if (!isHeld && seconds > 0 && (m_velocity != Vec2::ZERO || gapAfter({}) != Vec2::ZERO))
        glide(seconds);

    const Rect bounds = contentBounds();
    const Rect& view = Viewport().GetRect();
    if (bounds != m_lastBounds || view != m_lastView) {
        // Stored before sending, so that a listener that moves the content causes another notice
        // in the next frame.
        m_lastBounds = bounds;
        m_lastView = view;
        updateScrollbars();
        m_moved.Send(NormalizedPosition());
    }
    // Taken last, so that gliding isn't mistaken for a finger's movement.
    m_lastPosition = m_content->AnchoredPosition();
}

void ScrollView::updateScrollbars()
{
    const Rect content = contentBounds();
    const Vec2 view = Viewport().Size();
    const Vec2 place = NormalizedPosition();
    const auto update = [this](Scrollbar* bar, float viewLength, float contentLength, float value) {
        if (!bar)
            return;
        // The tolerance keeps rounding from showing a bar for content that just fits. For 1000 in
        // a view of 400 the handle takes 0.4 of the bar.
        const bool isNeeded = contentLength > viewLength + 0.01f;
        if (m_scrollbarVisibility == ScrollbarVisibility::AutoHide)
            bar->GetGameObject().SetActive(isNeeded);
        bar->SetHandleSize(isNeeded ? viewLength / contentLength : 1);
        // A notice would come back through listenTo and set the position again.
        bar->SetValueWithoutNotify(value);
    };
    update(HorizontalScrollbar(), view.x, content.width, place.x);
    update(VerticalScrollbar(), view.y, content.height, place.y);
}

}
