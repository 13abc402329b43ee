/*
 * Calls endDrag() on release even when a drag has begun.
 */
#include "Scripts/Widgets/DragAndDrop/DragAndDropPartyNew.h"

namespace Morvek {

VIEW(DragAndDropPartyNew)

void DragAndDropPartyNew::OnPointerUp(PointerEvent& inEvent)
{
    AbstractDragAndDrop::OnPointerUp(inEvent);
    endDrag(inEvent);
}

}
