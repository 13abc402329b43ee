#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class ScrollView;
}

namespace Morvek {

// The part of a recycling list that shows one entry after another as the list scrolls.
class AbstractScrollviewItem : public Component {
    COMPONENT(AbstractScrollviewItem, Component)
public:
    static constexpr int NO_SLOT = -99; // what an entry beyond the end of the list shows

    virtual void InitializeItem(int inSlot, ScrollView& inScrollRect);
    virtual void UpdateIndex(int inSlot) { m_slotIndex = inSlot; }

    int SlotIndex() const { return m_slotIndex; }

protected:
    Ref<ScrollView> m_scrollRect;

private:
    int m_slotIndex = -1;
};

// The same for lists whose rows are filled by whoever listens to them.
class AbstractScrollViewGenericsItem : public AbstractScrollviewItem {
    COMPONENT(AbstractScrollViewGenericsItem, AbstractScrollviewItem)
public:
    int ItemIndex() const { return m_itemIndex; }
    void SetItemIndex(int inIndex) { m_itemIndex = inIndex; }

private:
    int m_itemIndex = -1;
};

}
