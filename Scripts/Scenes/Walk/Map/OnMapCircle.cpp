/*
 * Decides when a circle on the map counts as visible: OnMapCircle widens the tile test by its
 * radius, and OnMapPinCircle adds a switch and the player's distance.
 */
#include "Scripts/Scenes/Walk/Map/OnMapCircle.h"

#include "Engine/Maps/StreetMap.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Player/WalkConstants.h"
#include "Scripts/Scenes/Walk/Utils/GeoUtils.h"

namespace Morvek {

VIEW(OnMapCircle)
VIEW(OnMapPinCircle)

bool OnMapCircle::isOnTile() const
{
    const Vector2d place = Mercator::ToMetres(GeoPosition());
    return std::ranges::any_of(Map()->Tiles(), [&](const MapTile& tile) {
        // The tile counts as the circle round its corners: one of 600 by 800 with a Radius() of 50
        // reaches 550 from its centre.
        return (tile.rect.Centre() - place).Length() < Radius() + tile.rect.Size().Length() / 2;
    });
}

void OnMapPinCircle::StartDisplay()
{
    m_pinDisplay = true;
    GetGameObject().SetActive(true);
}

void OnMapPinCircle::UpdatePlayerCurrentPosition(LatLng inPosition)
{
    m_playerCurrentLocation = inPosition;
    updateVisible();
}

bool OnMapPinCircle::checkVisible()
{
    // The first check answers true whatever the switch, zoom or distance.
    if (std::exchange(m_isFirstTest, false))
        return true;
    return m_pinDisplay && OnMapCircle::checkVisible()
        && GeoUtils::CalcDistance(m_playerCurrentLocation, LatLng::FromVector2d(GeoPosition()))
        <= WalkConstants::MAP_BETWEEN_PIN_AND_CURRENTLOCATION_RADIUS;
}

}
