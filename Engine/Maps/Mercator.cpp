/*
 * Converts between degrees, metres on the flat map and tile numbers, with tile rows counted from
 * the north edge and columns from the west.
 */
#include "Engine/Maps/Mercator.h"

namespace Engine {

namespace {

constexpr double DEGREE = std::numbers::pi / 180;
constexpr double EARTH_RADIUS = 6378137;

double tileWidth(int inZoom) { return 2 * Mercator::HALF_WIDTH / std::exp2(inZoom); }

}

Vector2d Mercator::ToMetres(Vector2d inLatLng)
{
    return {inLatLng.y / 180 * HALF_WIDTH,
            std::log(std::tan(std::numbers::pi / 4 + inLatLng.x * DEGREE / 2)) * EARTH_RADIUS};
}

Vector2d Mercator::ToLatLng(Vector2d inMetres)
{
    return {(2 * std::atan(std::exp(inMetres.y / EARTH_RADIUS)) - std::numbers::pi / 2) / DEGREE,
            inMetres.x / HALF_WIDTH * 180};
}

std::string CanonicalTileId::ToString() const { return Format("{}/{}/{}", z, x, y); }

UnwrappedTileId UnwrappedTileId::Containing(Vector2d inLatLng, int inZoom)
{
    const Vector2d metres = Mercator::ToMetres(inLatLng);
    const double width = tileWidth(inZoom);
    // Floor, not a plain cast, keeps places west of the edge apart from column 0: -0.5 becomes -1.
    // At zoom 1, latitude and longitude 0 give tile 1, 1.
    return {inZoom, int(std::floor((metres.x + Mercator::HALF_WIDTH) / width)),
            int(std::floor((Mercator::HALF_WIDTH - metres.y) / width))};
}

CanonicalTileId UnwrappedTileId::Canonical() const
{
    const int count = 1 << z;
    // Columns wrap round, rows stop at the edge. At zoom 2, x = -1 gives (-1 + 4) % 4 = 3, since %
    // keeps the minus sign.
    return {z, ((x % count) + count) % count, std::clamp(y, 0, count - 1)};
}

RectD UnwrappedTileId::Bounds() const
{
    const double width = tileWidth(z);
    return {{x * width - Mercator::HALF_WIDTH, Mercator::HALF_WIDTH - y * width},
            {(x + 1) * width - Mercator::HALF_WIDTH, Mercator::HALF_WIDTH - (y + 1) * width}};
}

}
