#pragma once

namespace Engine {

// Two doubles: a place on earth (latitude and longitude, in degrees) or on its flat picture (metres east and north).
struct Vector2d {
    double x = 0, y = 0;

    Vector2d operator+(Vector2d o) const { return {x + o.x, y + o.y}; }
    Vector2d operator-(Vector2d o) const { return {x - o.x, y - o.y}; }
    Vector2d operator*(double f) const { return {x * f, y * f}; }
    Vector2d operator/(double f) const { return {x / f, y / f}; }
    bool operator==(const Vector2d&) const = default;
    double Length() const { return std::hypot(x, y); }
};

// A rectangle of the flat picture, in metres. As in tiles, whose rows count from the north, y falls from min to max.
struct RectD {
    Vector2d min; // west and north
    Vector2d max; // east and south

    Vector2d Size() const { return max - min; }
    Vector2d Centre() const { return (min + max) / 2; }
};

// The flat picture of the earth that street maps are cut from: a square with the equator in its middle.
namespace Mercator {
constexpr double HALF_WIDTH = 20037508.342789244;

Vector2d ToMetres(Vector2d inLatLng);
Vector2d ToLatLng(Vector2d inMetres);
}

// A square of the world: at zoom 0 one holds all of it, and each further zoom cuts every one into four.
struct CanonicalTileId {
    int z = 0, x = 0, y = 0;
    auto operator<=>(const CanonicalTileId&) const = default;
    std::string ToString() const; // "3/7/2"
};

// The same beyond the world's edges, where the map shows the world again.
struct UnwrappedTileId {
    int z = 0, x = 0, y = 0;
    auto operator<=>(const UnwrappedTileId&) const = default;

    // The one that holds the place.
    static UnwrappedTileId Containing(Vector2d inLatLng, int inZoom);
    CanonicalTileId Canonical() const;
    bool IsInRows() const { return Canonical().y == y; } // not beyond a pole
    RectD Bounds() const;
};

}
