/*
 * Passes a tap through to the button beneath the slot, and lets the platform decide whether the
 * target slot clears the copy.
 */
#include "Scripts/Widgets/DragAndDrop/DragAndDropSwordNew.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Graphic.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"

namespace Morvek {

VIEW(DragAndDropSwordNew)

bool DragAndDropSwordNew::isClearedByDrop() const { return DeviceData::IsPlatformWebGL(); }

void DragAndDropSwordNew::onTapped(PointerEvent& inEvent)
{
    for (const Graphic* graphic : Canvas::AllGraphicsAt(inEvent.position)) {
        // Graphics with no such button on them or above them are skipped; the first button found
        // takes the tap alone.
        if (const auto button = graphic->GetGameObject().GetComponentInParents<MorvekDragAndDropButton>()) {
            button->OnPointerClick(inEvent);
            return;
        }
    }
}

}
