/*
 * Settles what lies over what in the story frame: the message against the button by sibling order,
 * and the layers against a room's furniture by sorting numbers on canvases added where needed.
 */
#include "Scripts/Common/Adv/AdvHandler.h"

#include "Engine/UI/Canvas.h"
#include "Engine/UI/Controls/Button.h"

namespace Morvek {

VIEW(AdvHandler, m_preCharactersContentGO, m_charactersGO, m_postCharactersContentGO, m_messageGO, m_nextMessageButton,
     m_postMessageContentGO)

Button& AdvHandler::NextMessageButton() const { return *m_nextMessageButton; }

void AdvHandler::SetNextMessageButtonActive(bool inIsActive)
{
    m_nextMessageButton->GetGameObject().SetActive(inIsActive);
}

void AdvHandler::SetControllableMessageWindow(bool inControllable)
{
    GameObject& button = m_nextMessageButton->GetGameObject();
    GameObject& front = inControllable ? *m_messageGO : button;
    GameObject& back = inControllable ? button : *m_messageGO;
    // The front one takes the higher of the two indices, so a repeated call with the same value
    // moves nothing.
    front.SetSiblingIndex(std::max(front.SiblingIndex(), back.SiblingIndex()));
    m_messageGO->GetOrAddComponent<Canvas>().SetCatchingTouches(inControllable);
}

void AdvHandler::PlaceFurnitureBehind(GameObject& inFurnitureGO)
{
    inFurnitureGO.VisitTree([layer = GetGameObject().Layer()](GameObject& object) { object.SetLayer(layer); });
    const std::vector<Canvas*> canvases = inFurnitureGO.GetComponentsInChildren<Canvas>(true);
    if (canvases.empty())
        return;
    // If the room's highest number is 7, the characters get 8, the content after them 9, the
    // message 10, and the button and the last layer 11 each. A room without canvases leaves the
    // numbers as they were.
    const int highest = std::ranges::max(canvases, {}, &Canvas::SortingOrder)->SortingOrder();
    SetSortingOrder(*m_charactersGO, highest + 1);
    SetSortingOrder(*m_postCharactersContentGO, highest + 2);
    SetSortingOrder(*m_messageGO, highest + 3);
    SetSortingOrder(m_nextMessageButton->GetGameObject(), highest + 4);
    SetSortingOrder(*m_postMessageContentGO, highest + 4);
}

void AdvHandler::SetSortingOrder(GameObject& inObject, int inOrder)
{
    Canvas& canvas = inObject.GetOrAddComponent<Canvas>();
    canvas.SetSortingItself(true);
    canvas.SetSortingLayer(SORTING_LAYER);
    canvas.SetSortingOrder(inOrder);
}

}
