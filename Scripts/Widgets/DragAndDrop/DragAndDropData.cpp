/*
 * Keeps the names of the lifted copies, the slot being dragged and the slots under the finger by
 * index. The slots write to it and ask it; it calls back only to colour them or to read the
 * dragged slot's state.
 */
#include "Scripts/Widgets/DragAndDrop/DragAndDropData.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/DragAndDrop/AbstractDragAndDrop.h"

namespace Morvek {

void DragAndDropData::CreateDragObject(GameObject& inCopy) { m_draggingNames.push_back(inCopy.Name()); }

void DragAndDropData::DestroyDragObject()
{
    const Ref<MorvekSceneManager> sceneManager = MorvekSceneManager::Instance();
    // The list is emptied before the first copy is destroyed, so a call back into here finds
    // nothing to do twice.
    for (const std::string& name : std::exchange(m_draggingNames, {})) {
        if (sceneManager)
            sceneManager->DestroyPreFadeContents(name);
    }
}

void DragAndDropData::AddDraggingClass(AbstractDragAndDrop& inSlot) { m_currentDragitem = &inSlot; }

int DragAndDropData::GetCurrentDraggingSlot(int inSlotIndex) const
{
    // A slot whose dragging is switched off midway stops counting as a source at once.
    if (!m_currentDragitem || !m_currentDragitem->IsDragActive() || m_currentDragitem->SlotIndex() == inSlotIndex)
        return SLOT_EMPTY;
    return m_currentDragitem->SlotIndex();
}

void DragAndDropData::AddColorAvailableSlot(AbstractDragAndDrop& inSlot, int inSlotIndex)
{
    m_colorAvailableSlotDic[inSlotIndex] = &inSlot;
}

void DragAndDropData::SetAvailableSlotActiveWhenDragStarts()
{
    // Finds nothing when the finger entered no slot before the drag, as SLOT_EMPTY isn't a slot's
    // key.
    if (const auto found = Find(m_colorAvailableSlotDic, ColorAvailableSlotIndex); found && *found)
        (*found)->SetAvailableAnimation();
}

void DragAndDropData::ClearAllColorAvailableSlots()
{
    for (const auto& [index, slot] : std::exchange(m_colorAvailableSlotDic, {})) {
        if (slot)
            slot->SetDefaultColor();
    }
}

}
