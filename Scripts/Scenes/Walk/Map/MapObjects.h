#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Camera;
}

namespace Morvek {

class OnMapPinCircle;
class WalkMap;

// What stands in the world of the map, made anew for each walk.
class MapObjects final : public Component {
    COMPONENT(MapObjects, Component)
public:
    WalkMap& Map() const;
    Camera& MapCamera() const; // looks straight down; turning it turns the map
    OnMapPinCircle& AroundCircle() const;

protected:
    void awake() override;

private:
    Ref<WalkMap> m_map;
    Ref<Camera> m_mapCamera;
    Ref<OnMapPinCircle> m_aroundCircle;
    std::vector<Ref<GameObject>> m_lyingList; // pictures that lie on the map
};

}
