#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Maps/Mercator.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Scenes/Walk/Utils/MathUtils.h"

namespace Morvek {

// A place on earth, in degrees.
struct LatLng {
    double Lat = 0;
    double Lng = 0;

    double LatToRadian() const { return MathUtils::Deg2Rad(Lat); }
    double LngToRadian() const { return MathUtils::Deg2Rad(Lng); }

    // Narrower: x is the latitude.
    Vec2 ToVector2() const { return {float(Lat), float(Lng)}; }
    static LatLng FromVector2(Vec2 inDegrees) { return {inDegrees.x, inDegrees.y}; }
    // As the map takes it.
    Vector2d ToVector2d() const { return {Lat, Lng}; }
    static LatLng FromVector2d(Vector2d inDegrees) { return {inDegrees.x, inDegrees.y}; }

    std::string ToString() const { return Format("lat:{},lng:{}", Lat, Lng); }
    bool operator==(const LatLng& inOther) const
    {
        return std::abs(Lat - inOther.Lat) < MathUtils::EPSILON && std::abs(Lng - inOther.Lng) < MathUtils::EPSILON;
    }
};

inline bool HasNaN(Vector2d inVector) { return std::isnan(inVector.x) || std::isnan(inVector.y); }

}

template<>
struct std::hash<Morvek::LatLng> {
    size_t operator()(const Morvek::LatLng& inPlace) const
    {
        return std::hash<double>()(inPlace.Lat) ^ std::hash<double>()(inPlace.Lng) << 2;
    }
};
