#pragma once

#include "Scripts/Widgets/DragAndDrop/AbstractDragAndDrop.h"

namespace Morvek {

// The slot over a sword of a party's page. Drags go to the paged view around it, whose owner hands them on to the slot
// that was pressed; a tap goes to the MorvekDragAndDropButton below. View: Controls/SwordDragSlot.
class DragAndDropSwordNew final : public AbstractDragAndDrop {
    COMPONENT(DragAndDropSwordNew, AbstractDragAndDrop)
public:
    void OnBeginDragSwordMobile(const PointerEvent& inEvent) { beginDrag(inEvent); }
    void OnDragSwordMobile(const PointerEvent& inEvent) { drag(inEvent); }
    void OnEndDragSwordMobile(const PointerEvent& inEvent) { endDrag(inEvent); }

protected:
    float moveThreshold() const override { return 100; }
    bool isClearedByDrop() const override;
    void onTapped(PointerEvent& inEvent) override;
};

}
