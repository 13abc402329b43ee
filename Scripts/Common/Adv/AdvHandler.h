#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
}

namespace Morvek {

// The frame in which every story scene plays: its layers from back to front, and the button that covers them.
// Canvases in it that sort themselves do so within the frame, which stays beneath later popups and the fade.
class AdvHandler final : public Component {
    COMPONENT(AdvHandler, Component)
public:
    static constexpr const char* SORTING_LAYER = "Adv";

    GameObject& PreCharactersContentGO() const { return *m_preCharactersContentGO; }
    GameObject& CharactersGO() const { return *m_charactersGO; }
    GameObject& PostCharactersContentGO() const { return *m_postCharactersContentGO; }
    GameObject& MessageGO() const { return *m_messageGO; }
    Button& NextMessageButton() const;
    GameObject& PostMessageContentGO() const { return *m_postMessageContentGO; }

    void SetNextMessageButtonActive(bool inIsActive);
    // A controllable window takes the touches that land on it, so that a long text can be scrolled.
    void SetControllableMessageWindow(bool inControllable);
    // Keeps whatever a room draws behind the characters, the message and what lies in front of them.
    void PlaceFurnitureBehind(GameObject& inFurnitureGO);
    // Lets an object of the frame be drawn by this number, whatever its place among the others.
    static void SetSortingOrder(GameObject& inObject, int inOrder);

private:
    Ref<GameObject> m_preCharactersContentGO;
    Ref<GameObject> m_charactersGO;
    Ref<GameObject> m_postCharactersContentGO;
    Ref<GameObject> m_messageGO;
    Ref<Button> m_nextMessageButton;
    Ref<GameObject> m_postMessageContentGO;
};

}
