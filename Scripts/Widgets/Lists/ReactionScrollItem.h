#pragma once

#include "Engine/Streams/Stream.h"
#include "Engine/UI/Pointer/PointerEvent.h"
#include "Scripts/Widgets/Lists/BaseScrollItem.h"

namespace Engine {
class Button;
}

namespace Morvek {

// An entry that tells when it is pointed at or selected, and can wear a frame for each. The frames belong to the
// screen, which hands one frame from entry to entry.
class ReactionScrollItem : public BaseScrollItem, public IPointerEnter, public IPointerExit {
    COMPONENT(ReactionScrollItem, BaseScrollItem)
public:
    enum class ReactionEvent { HoverStart, HoverEnd, SelectStart, SelectEnd };

    bool IsHoverd() const { return m_isHovered; }
    bool IsSelected() const { return m_isSelected; }
    void SetSelected(bool inIsSelected, bool inIsSilent = false);
    const Observable<Unit>& OnPressedObservable() const;
    const Observable<ReactionEvent>& OnReactionEventObservable() const { return m_onReactionEventSubject; }

    // Nothing happens while it wears such a frame. With the flag, the frame takes the size of its place.
    void AttachHoverFrameObject(Ref<GameObject> inFrame, bool inFitsParent);
    void AttachSelectFrameObject(Ref<GameObject> inFrame, bool inFitsParent);
    // The frame, hidden and without a parent; none when it wore none.
    Ref<GameObject> DetachHoverFrameObject() { return detach(m_hoverFrameGO); }
    Ref<GameObject> DetachSelectFrameObject() { return detach(m_selectFrameGO); }

    void OnPointerEnter(PointerEvent& inEvent) override { setHovered(inEvent, true); }
    void OnPointerExit(PointerEvent& inEvent) override { setHovered(inEvent, false); }

private:
    void setHovered(const PointerEvent& inEvent, bool inIsHovered);
    void attach(Ref<GameObject>& ioWorn, Ref<GameObject> inFrame, Ref<RectTransform> inPlace, bool inFitsParent) const;
    static Ref<GameObject> detach(Ref<GameObject>& ioWorn);

    // Where the frames go; the entry itself when left out.
    OptionalRef<RectTransform> m_hoverFrameParentRT;
    OptionalRef<RectTransform> m_selectFrameParentRT;
    Ref<Button> m_button;

    bool m_isHovered = false;
    bool m_isSelected = false;
    Ref<GameObject> m_hoverFrameGO;
    Ref<GameObject> m_selectFrameGO;
    Subject<ReactionEvent> m_onReactionEventSubject;
};

}
