/*
 * Lets pointer events through to ScrollView only when they are primary, so a second finger can't
 * disturb a drag. MorvekScrollRect adds a least handle size on top of that.
 */
#include "Scripts/Widgets/Lists/TouchLimitedScrollRect.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Scrollbar.h"

namespace Morvek {

VIEW(TouchLimitedScrollRect)
VIEW(MorvekScrollRect, m_minimumHorizontalHandleSize, m_minimumVerticalHandleSize)

void TouchLimitedScrollRect::OnPotentialDrag(PointerEvent& inEvent)
{
    if (inEvent.IsPrimary())
        ScrollView::OnPotentialDrag(inEvent);
}

void TouchLimitedScrollRect::OnBeginDrag(PointerEvent& inEvent)
{
    if (inEvent.IsPrimary())
        ScrollView::OnBeginDrag(inEvent);
}

void TouchLimitedScrollRect::OnDrag(PointerEvent& inEvent)
{
    if (inEvent.IsPrimary())
        ScrollView::OnDrag(inEvent);
}

void TouchLimitedScrollRect::OnEndDrag(PointerEvent& inEvent)
{
    // Without this check, a second finger that lifts would be passed on as the end of the drag.
    if (inEvent.IsPrimary())
        ScrollView::OnEndDrag(inEvent);
}

void TouchLimitedScrollRect::OnScroll(PointerEvent& inEvent)
{
    if (inEvent.IsPrimary())
        ScrollView::OnScroll(inEvent);
}

void MorvekScrollRect::updateScrollbars()
{
    // The base goes first, so the minimum is applied to the sizes it leaves.
    TouchLimitedScrollRect::updateScrollbars();
    const Vec2 content = contentBounds().Size();
    // With a least size of 0.1, a handle of 0.02 grows to 0.1 and one of 0.5 stays. Missing or
    // inactive bars and empty content are passed over.
    const auto keepLarge = [](Scrollbar* bar, float contentLength, float least) {
        if (bar && bar->IsActiveAndEnabled() && contentLength > 0)
            bar->SetHandleSize(std::max(bar->HandleSize(), least));
    };
    keepLarge(HorizontalScrollbar(), content.x, m_minimumHorizontalHandleSize);
    keepLarge(VerticalScrollbar(), content.y, m_minimumVerticalHandleSize);
}

}
