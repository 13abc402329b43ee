#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class RectTransform;
}

namespace Morvek {

// One entry of a BaseScrollView.
class BaseScrollItem : public Component {
    COMPONENT(BaseScrollItem, Component)
public:
    virtual void InitializeItem(int inSlot) { UpdateIndex(inSlot); }
    // Whether it is near enough to the window to be drawn.
    virtual void UpdateItem(bool inIsShown);

    int SlotIndex() const { return m_slotIndex; }
    void UpdateIndex(int inSlot) { m_slotIndex = inSlot; }
    RectTransform& RectTrans() const;

protected:
    OptionalRef<GameObject> m_showAndHideGo; // what is left out while it is far away

private:
    int m_slotIndex = 0;
};

}
