/*
 * Hands a tap to a MorvekDragAndDropButton found under the pointer, and makes isClearedByDrop true
 * on WebGL alone.
 */
#include "Scripts/Common/Widgets/DragAndDrop/DragAndDropSwordNew.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Graphic.h"
#include "Scripts/Common/Device/DeviceData.h"
#include "Scripts/Common/Widgets/Buttons/MorvekButton.h"

namespace Morvek {

VIEW(DragAndDropSwordNew)

bool DragAndDropSwordNew::isClearedByDrop() const { return DeviceData::IsPlatformWebGL(); }

void DragAndDropSwordNew::onTapped(PointerEvent& inEvent)
{
    for (const Graphic* graphic : Canvas::AllGraphicsAt(inEvent.position)) {
        // Graphics without such a button are passed over; the return keeps one tap from clicking
        // several.
        if (auto* const button = graphic->GetGameObject().GetComponentInParents<MorvekDragAndDropButton>()) {
            button->OnPointerClick(inEvent);
            return;
        }
    }
}

}
