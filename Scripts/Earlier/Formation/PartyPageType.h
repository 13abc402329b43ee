#pragma once

#include "Engine/Core/Math.h"
#include "Scripts/Earlier/Formation/SwordPageType.h"

namespace Morvek {

class FormationReplaceManager;

// A page that shows one party. What it keeps is for subclasses whose swords can be dragged between slots.
class PartyPageType : public SwordPageType {
    COMPONENT(PartyPageType, SwordPageType)
public:
    static constexpr int SLOT_EMPTY = -1;

protected:
    std::vector<Ref<GameObject>> m_dragAndDropGoList;
    std::function<void(bool)> m_lockCallback;
    std::function<void(int, Shared<SwordBaseData>, int, Shared<SwordBaseData>)> m_swapSwordCallback;
    int m_currentDragIndex = SLOT_EMPTY;
    Vec2 m_dragAndDropContentSize, m_dragObjectSize;
};

// The same on a screen where the party can be changed.
class ReplaceablePartyPageType : public PartyPageType {
    COMPONENT(ReplaceablePartyPageType, PartyPageType)
public:
    // What may be done with the sword of one slot.
    struct DetailStatus {
        void UpdateStatus(bool inCanRemove, bool inCanChange) { *this = {inCanRemove, inCanChange}; }

        bool CanRemoveStatus = false;
        bool CanChangeStatus = false;
    };

    void InitializeManagerClass(const Ref<FormationReplaceManager>& inManager) { m_managerClass = inManager; }

protected:
    Ref<FormationReplaceManager> m_managerClass;
};

// Marks the panel of a slot on such a page.
class ReplaceablePartyStatus : public Component {
    COMPONENT(ReplaceablePartyStatus, Component)
};

}
