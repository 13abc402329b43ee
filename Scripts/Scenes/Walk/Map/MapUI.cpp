/*
 * Sets up the interface on the map and places the player's icon and arrow. Initialize prepares the
 * pins, if there are any, and then connects the input handler.
 */
#include "Scripts/Scenes/Walk/Map/MapUI.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Scripts/Scenes/Walk/Map/IMapController.h"
#include "Scripts/Scenes/Walk/Map/MapCalculation.h"
#include "Scripts/Scenes/Walk/Map/MapInputHandler.h"
#include "Scripts/Scenes/Walk/Map/MapObjects.h"
#include "Scripts/Scenes/Walk/Pins/IMapPinObjectGenerator.h"

namespace Morvek {

VIEW(MapUI, m_mapInputHandler, m_myPositionIcon, m_myPositionArrow)

Task<> MapUI::Initialize(Shared<IServiceLocator> inServiceLocator, Ref<MapObjects> inMapObjects,
                         CancellationToken inToken)
{
    // Waiting for the pins ends when either the caller cancels or this component is destroyed.
    const CancellationSource linked {inToken, DestroyToken()};
    m_serviceLocator = inServiceLocator;
    m_pins = GetComponent<IMapPinObjectGenerator>();
    if (m_pins)
        co_await m_pins->Initialize(inServiceLocator, linked.Token());
    // Connected last, so fingers cannot move the map while the pins are still loading.
    m_mapInputHandler->Initialize(*inMapObjects, *this);
}

// The class name needs its namespace here, because the method of the same name hides it.
Engine::Canvas& MapUI::Canvas() const { return *Engine::Canvas::Of(GetGameObject()); }

void MapUI::SetMyPositionIconPosition(const Camera& inMapCamera, Vec3 inPosition)
{
    m_myPositionIcon->SetAnchoredPosition(MapCalculation::ToRectTransformPositionCaseScreenSpaceCamera(
        inMapCamera, Canvas().GetRectTransform(), inPosition));
}

void MapUI::SetMyPositionIconRotation(float inDegrees) { m_myPositionArrow->SetLocalAngles({0, 0, inDegrees}); }
void MapUI::DisplayMyPositionArrow(bool inIsShown) { m_myPositionArrow->GetGameObject().SetActive(inIsShown); }
void MapUI::DisplayMyPositionIcon(bool inIsShown) { m_myPositionIcon->GetGameObject().SetActive(inIsShown); }

float MapUI::ClampZoomLevel(float inChange) const
{
    // Needs the locator that Initialize stores; the limits themselves belong to the controller.
    return m_serviceLocator->Get<IMapController>().ClampZoomLevel(inChange);
}

}
