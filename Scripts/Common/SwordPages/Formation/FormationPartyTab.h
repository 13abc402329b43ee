#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Common/Engine.h"

namespace Engine {
class GameObject;
class Image;
class RectTransform;
}

namespace Morvek {

// The tab of one party: it looks active once the party is opened, and is ticked while the party is shown.
class FormationPartyTab final : public Component {
    COMPONENT(FormationPartyTab, Component)
public:
    void InitializeTab(int inPartyIndex, bool inIsActive);
    void UpdatePartyTabActive(bool inIsActive);
    void UpdatePartyUI(int inShownPartyIndex);
    RectTransform& GetDragDropTabRect() const;

private:
    int m_partySlotIndex = 0;
    Ref<GameObject> m_activeUiGo, m_inactiveUiGo;
    Ref<Image> m_checkMarkImg;
};

}
