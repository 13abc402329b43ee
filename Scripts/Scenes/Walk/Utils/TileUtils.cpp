#include "Scripts/Scenes/Walk/Utils/TileUtils.h"

namespace Morvek {

namespace {

constexpr double PI = std::numbers::pi;
constexpr double LIMIT_SINE = 0.9962720762210412; // of the latitude limit

double tileCount(int inZoom) { return double(int64_t(1) << inZoom); }

}

double TileUtils::TileXToLng(int inX, int inZoom) { return inX / tileCount(inZoom) * 360 - 180; }

double TileUtils::LngPerTile(int inBaseX, int inZoom)
{
    return TileXToLng(inBaseX + 1, inZoom) - TileXToLng(inBaseX, inZoom);
}

double TileUtils::TileYToLat(int inY, int inZoom)
{
    return MathUtils::Rad2Deg(std::atan(std::sinh(PI - 2 * PI * inY / tileCount(inZoom))));
}

double TileUtils::LatPerTile(int inBaseY, int inZoom)
{
    return TileYToLat(inBaseY, inZoom) - TileYToLat(inBaseY + 1, inZoom);
}

int TileUtils::LngToTileX(double inLng, int inZoom) { return int(std::floor((inLng + 180) / 360 * tileCount(inZoom))); }

int TileUtils::LatToTileY(double inLat, int inZoom)
{
    const double latitude = MathUtils::Deg2Rad(inLat);
    const double north = std::log(std::tan(latitude) + 1 / std::cos(latitude)) / PI;
    return int(std::floor((1 - north) / 2 * tileCount(inZoom)));
}

int TileUtils::LngToPixelX(double inLng, int inZoom) { return int((inLng / 180 + 1) * std::exp2(inZoom + 7)); }

int TileUtils::LatToPixelY(double inLat, int inZoom)
{
    const double fromLimit = MathUtils::Atanh(LIMIT_SINE) - MathUtils::Atanh(std::sin(MathUtils::Deg2Rad(inLat)));
    return int(std::exp2(inZoom + 7) / PI * fromLimit);
}

Point2dInt TileUtils::LngLatToPixel(LatLng inLatLng, int inZoom)
{
    return {LngToPixelX(inLatLng.Lng, inZoom), LatToPixelY(inLatLng.Lat, inZoom)};
}

double TileUtils::RhumbBearingTo(LatLng inP0, LatLng inP1)
{
    double east = inP1.LngToRadian() - inP0.LngToRadian();
    if (std::abs(east) > PI)
        east -= std::copysign(2 * PI, east);
    const double north =
        std::log(std::tan(PI / 4 + inP1.LatToRadian() / 2) / std::tan(PI / 4 + inP0.LatToRadian() / 2));
    if (east == 0 && north == 0)
        return std::numeric_limits<double>::quiet_NaN();
    return Wrap360(MathUtils::Rad2Deg(std::atan2(east, north)));
}

double TileUtils::Wrap360(double inDegrees)
{
    return inDegrees >= 0 && inDegrees < 360 ? inDegrees : std::fmod(std::fmod(inDegrees, 360) + 360, 360);
}

}
