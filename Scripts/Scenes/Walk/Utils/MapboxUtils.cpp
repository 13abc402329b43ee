#include "Scripts/Scenes/Walk/Utils/MapboxUtils.h"

namespace Morvek {

namespace {

constexpr double HALF_TURN = 180;

double loop(double inValue, double inHalfWidth)
{
    if (std::abs(inValue) <= inHalfWidth)
        return inValue;
    const double side = std::copysign(inHalfWidth, inValue);
    return std::fmod(side + inValue, 2 * inHalfWidth) - side;
}

double shortestDistance(double inBase, double inTarget, double inHalfWidth)
{
    const double base = loop(inBase, inHalfWidth);
    const double target = loop(inTarget, inHalfWidth);
    if (base == target)
        return 0;
    const double east = (base < target ? target : target + 2 * inHalfWidth) - base;
    const double west = (base < target ? target - 2 * inHalfWidth : target) - base;
    return east < -west ? east : west;
}

}

double MapboxUtils::ClampLatitude(double inLatitude) { return std::clamp(inLatitude, -LATITUDE_LIMIT, LATITUDE_LIMIT); }
double MapboxUtils::ClampLongitude(double inLongitude) { return std::clamp(inLongitude, -HALF_TURN, HALF_TURN); }
double MapboxUtils::LoopLongitude(double inLongitude) { return loop(inLongitude, HALF_TURN); }

double MapboxUtils::ShortestSignedDistanceLongitude(double inBase, double inTarget)
{
    return shortestDistance(inBase, inTarget, HALF_TURN);
}

LatLng MapboxUtils::ShortestLerpGeo(LatLng inFrom, LatLng inTo, double inRatio)
{
    return {inFrom.Lat + (inTo.Lat - inFrom.Lat) * inRatio,
            LoopLongitude(inFrom.Lng + inRatio * ShortestSignedDistanceLongitude(inFrom.Lng, inTo.Lng))};
}

double MapboxUtils::ClampMercator(double inMetres)
{
    return std::clamp(inMetres, -Mercator::HALF_WIDTH, Mercator::HALF_WIDTH);
}

double MapboxUtils::LoopMercator(double inMetres) { return loop(inMetres, Mercator::HALF_WIDTH); }

double MapboxUtils::ShortestSignedDistanceMercator(double inBase, double inTarget)
{
    return shortestDistance(inBase, inTarget, Mercator::HALF_WIDTH);
}

Vector2d MapboxUtils::ShortestLerpMercator(Vector2d inFrom, Vector2d inTo, double inRatio)
{
    return {LoopMercator(inFrom.x + inRatio * ShortestSignedDistanceMercator(inFrom.x, inTo.x)),
            inFrom.y + (inTo.y - inFrom.y) * inRatio};
}

}
