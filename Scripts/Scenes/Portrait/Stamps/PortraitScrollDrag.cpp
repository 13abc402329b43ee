/*
 * Turns the finger's way on the handle into the drawer's height, between closed and open. During a
 * drag the height follows directly and the last direction is kept; the release turns that
 * direction into a slide, while a tap chooses its own. Both end in slideTo, and until its tween is
 * complete m_isAnimating holds off drags, taps and other slides. InitializeDragArea has to run
 * first, since it brings the drawer and its limits.
 */
#include "Scripts/Scenes/Portrait/Stamps/PortraitScrollDrag.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Scenes/Portrait/Stamps/PortraitStampItems.h"

namespace Morvek {

VIEW(PortraitScrollDrag)

void PortraitScrollDrag::InitializeDragArea(RectTransform& inDrawer, const RectTransform& inCategories,
                                            PortraitStampScrollView& inStampScroll)
{
    m_editScrollbarUiRT = &inDrawer;
    m_stampScroll = &inStampScroll;
    // The size that the drawer has now counts as fully open, so it is read before MoveToMiddle
    // changes it. A drawer of 700, a handle of 60 and tabs of 140 give 700, 60 and 200.
    m_maxHeight = height();
    m_minHeight = GetRectTransform().Size().y;
    m_middleHeight = inCategories.Size().y + m_minHeight;
    MoveToMiddle();
}

float PortraitScrollDrag::height() const { return m_editScrollbarUiRT->Size().y; }

void PortraitScrollDrag::setHeight(float inHeight)
{
    m_editScrollbarUiRT->SetSizeDelta({m_editScrollbarUiRT->SizeDelta().x, inHeight});
    m_stampScroll->UpdateHeight();
}

void PortraitScrollDrag::MoveToMiddle()
{
    if (m_isAnimating || !m_editScrollbarUiRT)
        return;
    setHeight(m_middleHeight);
}

void PortraitScrollDrag::AnimateToTop()
{
    if (height() < m_maxHeight)
        slideTo(m_maxHeight);
}

void PortraitScrollDrag::AnimateToBottom()
{
    if (height() > m_minHeight)
        slideTo(m_minHeight);
}

void PortraitScrollDrag::slideTo(float inHeight)
{
    // A slide under way wins; a second request is dropped, not queued.
    if (std::exchange(m_isAnimating, true))
        return;
    Tweens::To<float>([this] { return height(); }, [this](float next) { setHeight(next); }, inHeight, 0.5f)
        ->SetEase(Ease::OutExpo)
        ->SetTarget(this)
        ->OnComplete([this] { m_isAnimating = false; });
}

// As the player sees it, however the content is turned.
float PortraitScrollDrag::pointerHeight(const PointerEvent& inEvent) const
{
    return Canvas::PointIn(*m_editScrollbarUiRT->Parent()->AsRect(), inEvent.position).y;
}

void PortraitScrollDrag::OnPointerDown(PointerEvent& inEvent)
{
    if (!inEvent.IsPrimary())
        return;
    m_currentPosition = pointerHeight(inEvent);
    m_lastDirection = 0;
}

void PortraitScrollDrag::OnDrag(PointerEvent& inEvent)
{
    if (!inEvent.IsPrimary())
        return;
    // The finger's place is noted even during a slide, so a drag that outlasts it goes on without
    // a jump.
    const float way = pointerHeight(inEvent) - std::exchange(m_currentPosition, pointerHeight(inEvent));
    if (m_isAnimating)
        return;
    const float next = std::clamp(height() + way, m_minHeight, m_maxHeight);
    setHeight(next);
    // At either end there is nowhere left to slide. With a limit of 700, a height of 650 and a way
    // of 80 give 700 and direction 0.
    if (next == m_minHeight || next == m_maxHeight)
        m_lastDirection = 0;
    else if (way != 0) // a movement aside changes nothing
        m_lastDirection = way > 0 ? 1 : -1;
}

void PortraitScrollDrag::OnPointerUp(PointerEvent& inEvent)
{
    // A tap leaves the direction at 0, so no slide starts here that would make OnPointerClick give
    // up.
    if (inEvent.IsPrimary() && m_lastDirection != 0)
        slideTo(m_lastDirection > 0 ? m_maxHeight : m_minHeight);
}

void PortraitScrollDrag::OnPointerClick(PointerEvent& inEvent)
{
    if (!inEvent.IsPrimary() || inEvent.isDragging || m_isAnimating)
        return;
    m_clicked.Send();
    constexpr float NEAR = 5;
    // With a middle of 200, a drawer at 196 counts as half open and opens fully, one at 190
    // closes.
    const bool isHalfOpen = std::abs(height() - m_middleHeight) < NEAR;
    if (isHalfOpen || height() <= m_minHeight)
        AnimateToTop();
    else
        AnimateToBottom();
}

}
