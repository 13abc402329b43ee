/*
 * Gives access to the walk's map, its camera and its circle, and on waking lays the scene out
 * flat, with the camera above looking down.
 */
#include "Scripts/Scenes/Walk/Map/MapObjects.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Camera.h"
#include "Scripts/Scenes/Walk/Map/OnMapCircle.h"
#include "Scripts/Scenes/Walk/WalkMapbox/WalkMap.h"

namespace Morvek {

VIEW(MapObjects, m_map, m_mapCamera, m_aroundCircle, m_lyingList)

namespace {

constexpr Vec3 FACING_THE_GROUND {90, 0, 0};
// MapInputHandler::moveMap reads this height back from the camera as the depth for turning screen
// points into ground points.
constexpr float CAMERA_HEIGHT = 100;

}

WalkMap& MapObjects::Map() const { return *m_map; }
Camera& MapObjects::MapCamera() const { return *m_mapCamera; }
OnMapPinCircle& MapObjects::AroundCircle() const { return *m_aroundCircle; }

// Views place things on a sheet; here the sheet is the ground.
void MapObjects::awake()
{
    m_mapCamera->GetTransform().SetLocalPosition({0, CAMERA_HEIGHT, 0});
    m_mapCamera->GetTransform().SetLocalAngles(FACING_THE_GROUND);
    for (const Ref<GameObject>& lying : m_lyingList)
        lying->GetTransform().SetLocalAngles(FACING_THE_GROUND);
}

}
