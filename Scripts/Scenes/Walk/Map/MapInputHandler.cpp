/*
 * Turns pointer events into changes of the map's centre, zoom and direction. Events only fill
 * m_input as they arrive; lateUpdate then evaluates them once a frame, and the streams of m_input
 * call the handlers below. All three handlers end in updateMap, which marks the change as the
 * player's. Initialize has to run first, since it sets the references and makes the subscriptions.
 */
#include "Scripts/Scenes/Walk/Map/MapInputHandler.h"

#include "Engine/Core/Time.h"
#include "Engine/Device/Phone.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Camera.h"
#include "Scripts/Scenes/Walk/Map/MapObjects.h"
#include "Scripts/Scenes/Walk/Map/MapUI.h"
#include "Scripts/Scenes/Walk/WalkMapbox/WalkMap.h"

namespace Morvek {

VIEW(MapInputHandler, m_zoomSpeed)

void MapInputHandler::Initialize(MapObjects& inMapObjects, MapUI& inMapUI)
{
    m_mapObjects = &inMapObjects;
    m_mapUI = &inMapUI;
    // The flag is read at each change, not at subscription. While it is false the fingers are
    // still followed and only their effect is dropped; IsMapInputEnable below also forgets them.
    const auto whileEnabled = [this](auto handler) {
        return [this, handler](const auto& change) {
            if (m_mapUI->IsUiEnable)
                (this->*handler)(change);
        };
    };
    m_input.OnMoveMapObservable().Subscribe(*this, whileEnabled(&MapInputHandler::moveMap));
    m_input.OnRotateMapObservable().Subscribe(*this, whileEnabled(&MapInputHandler::rotateMap));
    m_input.OnZoomMapObservable().Subscribe(*this, whileEnabled(&MapInputHandler::zoomMap));
    inMapUI.IsMapInputEnable.Subscribe(*this, [this](const bool& isEnabled) { m_input.SetEnable(isEnabled); });
}

void MapInputHandler::OnPointerDown(PointerEvent& inEvent)
{
    m_input.AddInputData(inEvent.pointer, inEvent.position, inEvent.delta);
}

void MapInputHandler::OnPointerUp(PointerEvent& inEvent) { m_input.RemoveInputData(inEvent.pointer); }

// The map follows from the first pixel on.
void MapInputHandler::OnPotentialDrag(PointerEvent& inEvent) { inEvent.isWaitingForThreshold = false; }

void MapInputHandler::lateUpdate()
{
    const bool isInBackground = Phone::Current().isInBackground;
    // Both leaving and returning reset the input, so no held finger or glide carries over.
    if (std::exchange(m_isInBackground, isInBackground) != isInBackground)
        m_input.ResetInput();
    m_input.Update(Time::UnscaledDelta());
}

void MapInputHandler::moveMap(const MapInputData& inData)
{
    const Camera& camera = m_mapObjects->MapCamera();
    const WalkMap& map = m_mapObjects->Map();
    const float height = camera.GetTransform().LocalPosition().y;
    // Previous minus present: a finger going right moves the centre left, so the ground stays
    // under it. The difference is then read as a world position, which relies on the map's centre
    // lying at the world's origin.
    const Vec3 way = camera.ScreenToWorld(inData.PrevPos(), height) - camera.ScreenToWorld(inData.Pos, height);
    updateMap(map.WorldToGeoPosition(way), map.Zoom());
}

void MapInputHandler::rotateMap(float inDegrees)
{
    Transform& camera = m_mapObjects->MapCamera().GetTransform();
    const Vec3 angles = camera.LocalAngles();
    // Adding 360 keeps a turn below zero positive: 10 with a change of -30 gives 340.
    camera.SetLocalAngles({angles.x, std::fmod(angles.y + inDegrees + 360, 360.f), angles.z});
    const WalkMap& map = m_mapObjects->Map();
    updateMap(map.CenterLatitudeLongitude(), map.Zoom());
}

void MapInputHandler::zoomMap(float inFactor)
{
    const WalkMap& map = m_mapObjects->Map();
    // With the default speed, fingers spreading by 40 pixels send 0.4, which asks for 0.1 zooms.
    const float zoom = m_mapUI->ClampZoomLevel(m_zoomSpeed * inFactor);
    // At a limit the clamp returns the present zoom, and the map is then not marked as moved.
    if (zoom != map.Zoom())
        updateMap(map.CenterLatitudeLongitude(), zoom);
}

// Who hears of the change must know that it is the player's, or the map jumps back to him once more.
void MapInputHandler::updateMap(Vector2d inCenter, float inZoom)
{
    m_mapUI->IsMapUpdatedByMapInput = true;
    m_mapObjects->Map().UpdateMap(inCenter, inZoom);
}

}
