/*
 * Provides plain value types for places, colours, rectangles and turns, which are copied freely
 * and share no state. Positions and scales are Vec3, turns are Quaternion, and Matrix::Placed
 * joins the three; a Vec2 becomes a Vec3 by itself where one is needed. Rect keeps a corner and a
 * size and derives the rest on each call. Comparisons are exact, so results of arithmetic may
 * differ by rounding.
 */
#pragma once

namespace Engine {

struct Vec2 {
    float x = 0, y = 0;
    static const Vec2 ZERO, ONE, HALF;

    // One step in that direction, counted from the right and leftwards.
    static Vec2 Towards(float inDegrees)
    {
        const float angle = inDegrees * std::numbers::pi_v<float> / 180;
        return {std::cos(angle), std::sin(angle)};
    }
    // The reverse of Towards, from -180 to 180: Vec2 {0, -1} gives -90, not 270.
    float Degrees() const { return std::atan2(y, x) * 180 / std::numbers::pi_v<float>; }
    Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
    Vec2 operator/(Vec2 o) const { return {x / o.x, y / o.y}; }
    Vec2 operator*(float f) const { return {x * f, y * f}; }
    Vec2 operator/(float f) const { return {x / f, y / f}; }
    Vec2 operator-() const { return {-x, -y}; }
    Vec2& operator+=(Vec2 o) { return *this = *this + o; }
    Vec2& operator-=(Vec2 o) { return *this = *this - o; }
    bool operator==(const Vec2&) const = default;
    float Length() const { return std::hypot(x, y); }
};
// Defined outside, since a struct is incomplete within its own body.
inline constexpr Vec2 Vec2::ZERO {0, 0}, Vec2::ONE {1, 1}, Vec2::HALF {0.5f, 0.5f};

struct Vec3 {
    float x = 0, y = 0, z = 0;
    static const Vec3 ZERO, ONE;

    Vec3() = default;
    constexpr Vec3(float inX, float inY, float inZ = 0) : x(inX), y(inY), z(inZ) { }
    constexpr Vec3(Vec2 v) : Vec3(v.x, v.y) { }
    Vec2 XY() const { return {x, y}; }
    Vec3 operator+(Vec3 o) const { return {x + o.x, y + o.y, z + o.z}; }
    Vec3 operator-(Vec3 o) const { return {x - o.x, y - o.y, z - o.z}; }
    Vec3 operator*(Vec3 o) const { return {x * o.x, y * o.y, z * o.z}; }
    Vec3 operator*(float f) const { return {x * f, y * f, z * f}; }
    Vec3 operator/(float f) const { return {x / f, y / f, z / f}; }
    Vec3 operator-() const { return {-x, -y, -z}; }
    Vec3& operator+=(Vec3 o) { return *this = *this + o; }
    bool operator==(const Vec3&) const = default;
    float Length() const { return std::hypot(x, y, z); }
};
inline constexpr Vec3 Vec3::ZERO {0, 0, 0}, Vec3::ONE {1, 1, 1};

struct Vec4 {
    float x = 0, y = 0, z = 0, w = 0;
    bool operator==(const Vec4&) const = default;
};

// Components from 0 to 1, not premultiplied.
struct Color {
    // Opaque white unless told otherwise, which leaves the other factor of a product unchanged.
    float r = 1, g = 1, b = 1, a = 1;
    static const Color WHITE, BLACK, CLEAR;

    // "#rgb", "#rrggbb" or "#rrggbbaa"; none for anything else.
    static std::optional<Color> Parse(std::string_view inText);
    Color WithAlpha(float inAlpha) const { return {r, g, b, inAlpha}; }
    Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    bool operator==(const Color&) const = default;
};
inline constexpr Color Color::WHITE {1, 1, 1, 1}, Color::BLACK {0, 0, 0, 1}, Color::CLEAR {0, 0, 0, 0};

struct Rect {
    float x = 0, y = 0, width = 0, height = 0; // x and y name the lower left corner

    // Corners in the wrong order give a negative size. Insetting a width of 10 by 6 on both sides
    // gives -2, and Contains is then false everywhere.
    static Rect Between(Vec2 inMin, Vec2 inMax) { return {inMin.x, inMin.y, inMax.x - inMin.x, inMax.y - inMin.y}; }
    Vec2 Min() const { return {x, y}; }
    Vec2 Max() const { return {x + width, y + height}; }
    Vec2 Size() const { return {width, height}; }
    Vec2 Centre() const { return {x + width / 2, y + height / 2}; }
    // Without its edges: the left one, the lower, the right and the upper.
    Rect Inset(Vec4 e) const { return Between(Min() + Vec2 {e.x, e.y}, Max() - Vec2 {e.z, e.w}); }
    // The right and upper edges are outside, so a point between two touching rectangles belongs to
    // one of them only.
    bool Contains(Vec2 p) const { return p.x >= x && p.y >= y && p.x < x + width && p.y < y + height; }
    bool operator==(const Rect&) const = default;
};

struct Quaternion {
    float x = 0, y = 0, z = 0, w = 1;

    // Degrees; turns around z first, then x, then y.
    static Quaternion Euler(Vec3 inDegrees);
    // May name the same turn otherwise than Euler was told: x stays within -90 to 90, so
    // Euler({120, 0, 0}) gives about (60, 180, 180).
    Vec3 EulerAngles() const;
    Quaternion operator*(const Quaternion& o) const;
    Vec3 operator*(Vec3 v) const;
    // The same turn with all signs reversed compares unequal.
    bool operator==(const Quaternion&) const = default;
};

// Column-major, as the graphics interface takes it; points are columns.
struct Matrix {
    // Row r of column c is m[c * 4 + r]; the position stands in m[12] to m[14].
    std::array<float, 16> m {1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1};

    static Matrix Placed(Vec3 inPosition, Quaternion inRotation, Vec3 inScale);
    static Matrix Orthographic(const Rect& inView, float inNear, float inFar);
    static Matrix Perspective(float inFieldOfViewDegrees, float inAspect, float inNear, float inFar);
    Matrix operator*(const Matrix& o) const;
    Vec3 Point(Vec3 p) const;
    Vec3 Direction(Vec3 v) const;
    Matrix Inverse() const;
    bool operator==(const Matrix&) const = default;
};

template<class T>
T Lerp(T inFrom, T inTo, float inAmount)
{
    // Not clamped: from 0 to 10 by 1.5 gives 15.
    return inFrom + (inTo - inFrom) * inAmount;
}
// Color has no + or -, which the template needs.
Color Lerp(Color inFrom, Color inTo, float inAmount);

}
