#pragma once

#include "Scripts/Widgets/DragAndDrop/AbstractDragAndDrop.h"

namespace Morvek {

// The slot over a party's tab. It follows its own drags, and each release tells twice of the drag's end.
// View: Controls/PartyDragSlot.
class DragAndDropPartyNew final : public AbstractDragAndDrop, public IBeginDrag, public IDrag, public IEndDrag {
    COMPONENT(DragAndDropPartyNew, AbstractDragAndDrop)
public:
    void OnPointerUp(PointerEvent& inEvent) override;
    void OnBeginDrag(PointerEvent& inEvent) override { beginDrag(inEvent); }
    void OnDrag(PointerEvent& inEvent) override { drag(inEvent); }
    void OnEndDrag(PointerEvent& inEvent) override { endDrag(inEvent); }

protected:
    float moveThreshold() const override { return 150; }
    bool isClearedByDrop() const override { return true; }
};

}
