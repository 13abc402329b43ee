#include "Scripts/Scenes/Walk/Utils/GeoUtils.h"

namespace Morvek {

double GeoUtils::CalcDistance(LatLng inFrom, LatLng inTo)
{
    if (inFrom == inTo)
        return 0;
    const double from = inFrom.LatToRadian();
    const double to = inTo.LatToRadian();
    const double cosine = std::sin(from) * std::sin(to)
        + std::cos(from) * std::cos(to) * std::cos(inFrom.LngToRadian() - inTo.LngToRadian());
    // Rounding may lift it above 1 between two points that are nearly the same.
    return std::acos(std::clamp(cosine, -1.0, 1.0)) * EARTH_RADIUS;
}

LatLng GeoUtils::Interpolate(LatLng inFrom, LatLng inTo, float inRatio)
{
    const double lat0 = inFrom.LatToRadian(), lng0 = inFrom.LngToRadian();
    const double lat1 = inTo.LatToRadian(), lng1 = inTo.LngToRadian();
    if (std::abs(lat1 - lat0) < MathUtils::EPSILON && std::abs(lng1 - lng0) < MathUtils::EPSILON)
        return inFrom;
    const double northward = std::sin((lat1 - lat0) / 2);
    const double eastward = std::sin((lng1 - lng0) / 2);
    const double half = northward * northward + std::cos(lat0) * std::cos(lat1) * eastward * eastward;
    const double angle = 2 * std::atan2(std::sqrt(half), std::sqrt(1 - half));
    const double a = std::sin((1 - inRatio) * angle) / std::sin(angle);
    const double b = std::sin(inRatio * angle) / std::sin(angle);
    const double x = a * std::cos(lat0) * std::cos(lng0) + b * std::cos(lat1) * std::cos(lng1);
    const double y = a * std::cos(lat0) * std::sin(lng0) + b * std::cos(lat1) * std::sin(lng1);
    const double z = a * std::sin(lat0) + b * std::sin(lat1);
    return {MathUtils::Rad2Deg(std::atan2(z, std::hypot(x, y))), MathUtils::Rad2Deg(std::atan2(y, x))};
}

LatLng GeoUtils::OffsetPositionByMeter(LatLng inPosition, Vec2 inMetres)
{
    return {inPosition.Lat + MathUtils::Rad2Deg(inMetres.x / EARTH_RADIUS),
            inPosition.Lng + MathUtils::Rad2Deg(inMetres.y / (std::cos(inPosition.LatToRadian()) * EARTH_RADIUS))};
}

}
