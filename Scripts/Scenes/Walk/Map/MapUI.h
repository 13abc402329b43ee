#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Scenes/Walk/IServiceLocator.h"

namespace Engine {
class Camera;
class Canvas;
class RectTransform;
}

namespace Morvek {

class IMapPinObjectGenerator;
class MapInputHandler;
class MapObjects;

// The part of the interface that lies on the map: the player's mark, the pins, and the sheet that takes his fingers.
class MapUI final : public Component {
    COMPONENT(MapUI, Component)
public:
    Task<> Initialize(Shared<IServiceLocator> inServiceLocator, Ref<MapObjects> inMapObjects,
                      CancellationToken inToken);

    bool IsUiEnable = false; // whether fingers move the map
    bool IsMapUpdatedByMapInput = false;
    ObservableValue<bool> IsMapInputEnable {true}; // whether they are followed at all

    Engine::Canvas& Canvas() const;
    void SetMyPositionIconPosition(const Camera& inMapCamera, Vec3 inPosition);
    void SetMyPositionIconRotation(float inDegrees);
    void DisplayMyPositionArrow(bool inIsShown);
    void DisplayMyPositionIcon(bool inIsShown);
    float ClampZoomLevel(float inChange) const;

    // None in a walk without pins.
    const Ref<IMapPinObjectGenerator>& Pins() const { return m_pins; }

private:
    Ref<MapInputHandler> m_mapInputHandler;
    Ref<RectTransform> m_myPositionIcon;
    Ref<RectTransform> m_myPositionArrow; // beside the icon: it turns
    Ref<IMapPinObjectGenerator> m_pins;
    Shared<IServiceLocator> m_serviceLocator;
};

}
