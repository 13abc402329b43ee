#pragma once

#include "Engine/Maps/Mercator.h"
#include "Engine/Scenes/Component.h"
#include "Engine/UI/Pointer/PointerEvent.h"
#include "Scripts/Scenes/Walk/Map/MapInputTouch.h"

namespace Morvek {

class MapObjects;
class MapUI;

// The clear sheet over the map that takes the fingers, and does with the map what they want.
class MapInputHandler final : public Component,
                              public IPointerDown,
                              public IPointerUp,
                              public IPotentialDrag,
                              public IDrag {
    COMPONENT(MapInputHandler, Component)
public:
    void Initialize(MapObjects& inMapObjects, MapUI& inMapUI);

    void OnPointerDown(PointerEvent& inEvent) override;
    void OnPointerUp(PointerEvent& inEvent) override;
    void OnPotentialDrag(PointerEvent& inEvent) override;
    void OnDrag(PointerEvent& inEvent) override { OnPointerDown(inEvent); }

protected:
    void lateUpdate() override;

private:
    void moveMap(const MapInputData& inData);
    void rotateMap(float inDegrees);
    void zoomMap(float inFactor);
    void updateMap(Vector2d inCenter, float inZoom);

    float m_zoomSpeed = 0.25f; // zooms for each unit of the zoom stream
    Ref<MapObjects> m_mapObjects;
    Ref<MapUI> m_mapUI;
    MapInputTouch m_input;
    bool m_isInBackground = false;
};

}
