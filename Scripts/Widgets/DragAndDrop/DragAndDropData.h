#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class GameObject;
}

namespace Morvek {

class AbstractDragAndDrop;

// What the slots of one group know together: which of them is dragged, and which are lit as targets. The screen makes
// one for each group.
class DragAndDropData final : public Counted {
public:
    static constexpr int SLOT_EMPTY = -1;

    bool IsItemCreated = false;    // this press has lifted a copy
    bool IsDraggingActive = false; // the finger has begun to drag
    // A slot that the finger entered before that, to be lit then.
    int ColorAvailableSlotIndex = SLOT_EMPTY;

    void CreateDragObject(GameObject& inCopy);
    void DestroyDragObject();

    void AddDraggingClass(AbstractDragAndDrop& inSlot);
    void RemoveDraggingClass() { m_currentDragitem = nullptr; }
    // The slot that would be dropped on that one: SLOT_EMPTY when none is dragged, or that one itself.
    int GetCurrentDraggingSlot(int inSlotIndex) const;

    void AddColorAvailableSlot(AbstractDragAndDrop& inSlot, int inSlotIndex);
    void RemoveColorAvailableSlot(int inSlotIndex) { m_colorAvailableSlotDic.erase(inSlotIndex); }
    void SetAvailableSlotActiveWhenDragStarts();
    void ClearAllColorAvailableSlots();

private:
    std::vector<std::string> m_draggingNames; // under which the scene manager keeps the copies
    Ref<AbstractDragAndDrop> m_currentDragitem;
    std::map<int, Ref<AbstractDragAndDrop>> m_colorAvailableSlotDic;
};

}
