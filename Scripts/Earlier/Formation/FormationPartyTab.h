#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Player/PartyPlace.h"

namespace Engine {
class Button;
class GameObject;
class Image;
class RectTransform;
}

namespace Morvek {

// The tab of one party: it can be pressed once the party is opened, and is ticked while the party is shown.
class FormationPartyTab final : public Component {
    COMPONENT(FormationPartyTab, Component)
public:
    void InitializeTab(PartyPlace inParty, bool inIsActive);
    void UpdatePartyTabActive(bool inIsActive);
    void UpdatePartyUI(PartyPlace inShownParty);
    RectTransform& GetDragDropTabRect() const;
    const Observable<Unit>& PressedObservable() const;

private:
    int m_partySlotIndex = 0;
    Ref<GameObject> m_activeUiGo, m_inactiveUiGo;
    Ref<Image> m_checkMarkImg;
    Ref<Button> m_button;
};

}
