#pragma once

#include "Scripts/Scenes/Walk/Map/OnMapObject.h"
#include "Scripts/Scenes/Walk/Utils/LatLng.h"

namespace Morvek {

class OnMapCircle : public OnMapObject {
    COMPONENT(OnMapCircle, OnMapObject)
public:
    double Radius() const { return MeterSize() / 2; }

protected:
    bool isOnTile() const override; // also with a part of it
};

// The circle around the newest pin: seen while the player stands in it.
class OnMapPinCircle final : public OnMapCircle {
    COMPONENT(OnMapPinCircle, OnMapCircle)
public:
    bool PinDisplay() const { return m_pinDisplay; }
    void StartDisplay();
    void StopDisplay() { m_pinDisplay = false; } // gone with the player's next position
    void UpdatePlayerCurrentPosition(LatLng inPosition);

protected:
    bool checkVisible() override;

private:
    bool m_pinDisplay = false;
    LatLng m_playerCurrentLocation;
    bool m_isFirstTest = true;
};

}
