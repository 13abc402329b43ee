#pragma once

#include "Engine/UI/Graphic.h"
#include "Scripts/Debug/Walk/AbstractMovePointsLocationHandler.h"

namespace Morvek {

class MapController;

// Draws the way of a simulated walker over the map, with a cross at each point that shapes it.
class RouteLine final : public Graphic {
    COMPONENT(RouteLine, Graphic)
public:
    void Show(Shared<const AbstractMovePointsLocationHandler> inWalker, const MapController& inMap);

private:
    void paint(Painter& inPainter, Color inColor) override;

    Shared<const AbstractMovePointsLocationHandler> m_walker;
    Ref<const MapController> m_map;
};

}
