/*
 * Keeps an entry's hover and selection state, reports changes as reaction events, and holds at
 * most one frame of each kind. State and frames are independent: a hover or a selection moves no
 * frame, so the owner does that on hearing the event. To pass a frame on, it is detached from the
 * old entry and attached to the next.
 */
#include "Scripts/Widgets/Lists/ReactionScrollItem.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Utility/TransformExtensions.h"

namespace Morvek {

VIEW(ReactionScrollItem, m_hoverFrameParentRT, m_selectFrameParentRT, m_button)

const Observable<Unit>& ReactionScrollItem::OnPressedObservable() const { return m_button->Clicked(); }

void ReactionScrollItem::setHovered(const PointerEvent& inEvent, bool inIsHovered)
{
    if (!inEvent.IsPrimary())
        return;
    m_isHovered = inIsHovered;
    m_onReactionEventSubject.Send(inIsHovered ? ReactionEvent::HoverStart : ReactionEvent::HoverEnd);
}

void ReactionScrollItem::SetSelected(bool inIsSelected, bool inIsSilent)
{
    // Set before sending, so listeners read the new state. Setting the same value again sends
    // again.
    m_isSelected = inIsSelected;
    if (!inIsSilent)
        m_onReactionEventSubject.Send(inIsSelected ? ReactionEvent::SelectStart : ReactionEvent::SelectEnd);
}

void ReactionScrollItem::AttachHoverFrameObject(Ref<GameObject> inFrame, bool inFitsParent)
{
    attach(m_hoverFrameGO, inFrame, m_hoverFrameParentRT, inFitsParent);
}

void ReactionScrollItem::AttachSelectFrameObject(Ref<GameObject> inFrame, bool inFitsParent)
{
    attach(m_selectFrameGO, inFrame, m_selectFrameParentRT, inFitsParent);
}

void ReactionScrollItem::attach(Ref<GameObject>& ioWorn, Ref<GameObject> inFrame, Ref<RectTransform> inPlace,
                                bool inFitsParent) const
{
    // A refused frame is left untouched.
    if (!inFrame || ioWorn)
        return;
    const RectTransform& place = inPlace ? *inPlace : RectTrans();
    inFrame->SetParent(&place.GetGameObject());
    TransformExtensions::SetLocalPosXY(inFrame->GetTransform(), 0, 0);
    if (inFitsParent)
        inFrame->GetRectTransform().SetSize(place.Size());
    inFrame->SetActive(true);
    ioWorn = inFrame;
}

Ref<GameObject> ReactionScrollItem::detach(Ref<GameObject>& ioWorn)
{
    if (ioWorn) {
        ioWorn->SetActive(false);
        ioWorn->SetParent(nullptr);
    }
    // Emptying the slot lets the entry take another frame.
    return std::exchange(ioWorn, nullptr);
}

}
