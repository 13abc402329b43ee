/*
 * Computes turns, placements and projections, and reads colours from text. Quaternion::Euler
 * builds a turn from degrees, Matrix::Placed joins it with scale and position, and the product of
 * matrices adds a projection, the right factor acting first. Point and Direction carry vectors
 * through the result, and Inverse leads back.
 */
#include "Engine/Core/Math.h"

namespace Engine {

namespace {
constexpr float DEGREE = std::numbers::pi_v<float> / 180;
}

std::optional<Color> Color::Parse(std::string_view inText)
{
    if (!inText.starts_with('#'))
        return {};
    inText.remove_prefix(1);
    const size_t digits = inText.size() == 3 ? 1 : 2;
    if (inText.size() != 3 && inText.size() != 6 && inText.size() != 8)
        return {};
    float parts[4] = {1, 1, 1, 1};
    for (size_t i = 0; i * digits < inText.size(); ++i) {
        unsigned value = 0;
        const char* end = inText.data() + (i + 1) * digits;
        // Reading stops at the first character that isn't a hex digit: "1g" ends one short and
        // gives none.
        if (std::from_chars(inText.data() + i * digits, end, value, 16).ptr != end)
            return {};
        // "8" gives 8 / 15 and "80" gives 128 / 255, so "f" and "ff" both give 1. Without a fourth
        // part alpha stays 1.
        parts[i] = float(value) / (digits == 1 ? 15 : 255);
    }
    return Color {parts[0], parts[1], parts[2], parts[3]};
}

Color Lerp(Color inFrom, Color inTo, float inAmount)
{
    return {Lerp(inFrom.r, inTo.r, inAmount), Lerp(inFrom.g, inTo.g, inAmount), Lerp(inFrom.b, inTo.b, inAmount),
            Lerp(inFrom.a, inTo.a, inAmount)};
}

Quaternion Quaternion::Euler(Vec3 inDegrees)
{
    // A quaternion holds half the angle: 90 degrees around z give z and w of about 0.707.
    const Vec3 half = inDegrees * (DEGREE / 2);
    const Quaternion aroundX {std::sin(half.x), 0, 0, std::cos(half.x)};
    const Quaternion aroundY {0, std::sin(half.y), 0, std::cos(half.y)};
    const Quaternion aroundZ {0, 0, std::sin(half.z), std::cos(half.z)};
    return aroundY * aroundX * aroundZ;
}

Vec3 Quaternion::EulerAngles() const
{
    // Rounding may carry it a little beyond 1, where asin gives NaN.
    const float sinX = std::clamp(2 * (w * x - y * z), -1.f, 1.f);
    if (std::abs(sinX) > 0.9999f) // looking straight up or down, turning around y and z is the same
        return Vec3(std::asin(sinX), 2 * std::atan2(y, w), 0) / DEGREE;
    return Vec3(std::asin(sinX), std::atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y)),
                std::atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z)))
        / DEGREE;
}

Quaternion Quaternion::operator*(const Quaternion& o) const
{
    return {w * o.x + x * o.w + y * o.z - z * o.y, w * o.y - x * o.z + y * o.w + z * o.x,
            w * o.z + x * o.y - y * o.x + z * o.w, w * o.w - x * o.x - y * o.y - z * o.z};
}

Vec3 Quaternion::operator*(Vec3 v) const { return Matrix::Placed({}, *this, Vec3::ONE).Direction(v); }

// Each of the first three columns is an axis after the turn, times its scale. This holds for
// quaternions of length 1; others distort.
Matrix Matrix::Placed(Vec3 p, Quaternion q, Vec3 s)
{
    const float xx = q.x * q.x, yy = q.y * q.y, zz = q.z * q.z;
    const float xy = q.x * q.y, xz = q.x * q.z, yz = q.y * q.z;
    const float wx = q.w * q.x, wy = q.w * q.y, wz = q.w * q.z;
    return {{(1 - 2 * (yy + zz)) * s.x, 2 * (xy + wz) * s.x, 2 * (xz - wy) * s.x, 0, 2 * (xy - wz) * s.y,
             (1 - 2 * (xx + zz)) * s.y, 2 * (yz + wx) * s.y, 0, 2 * (xz + wy) * s.z, 2 * (yz - wx) * s.z,
             (1 - 2 * (xx + yy)) * s.z, 0, p.x, p.y, p.z, 1}};
}

// Maps the view's edges, and inNear and inFar, to -1 and 1. In a view from 0 to 800, x = 400 comes
// to 400 * 2 / 800 - 1 = 0.
Matrix Matrix::Orthographic(const Rect& v, float inNear, float inFar)
{
    Matrix result;
    result.m[0] = 2 / v.width;
    result.m[5] = 2 / v.height;
    result.m[10] = 2 / (inFar - inNear);
    result.m[12] = -(2 * v.x + v.width) / v.width;
    result.m[13] = -(2 * v.y + v.height) / v.height;
    result.m[14] = -(inFar + inNear) / (inFar - inNear);
    return result;
}

// The angle is the vertical one, and the view looks along positive z. Point's w becomes z, so
// dividing by it shrinks what is far; inNear ends at -1, inFar at 1.
Matrix Matrix::Perspective(float inFieldOfViewDegrees, float inAspect, float inNear, float inFar)
{
    const float scale = 1 / std::tan(inFieldOfViewDegrees * DEGREE / 2);
    Matrix result;
    result.m[0] = scale / inAspect;
    result.m[5] = scale;
    result.m[10] = (inFar + inNear) / (inFar - inNear);
    result.m[11] = 1;
    result.m[14] = -2 * inFar * inNear / (inFar - inNear);
    // The unit matrix has 1 here, which would add to w.
    result.m[15] = 0;
    return result;
}

Matrix Matrix::operator*(const Matrix& o) const
{
    Matrix result;
    for (int column = 0; column < 4; ++column) {
        for (int row = 0; row < 4; ++row) {
            float sum = 0;
            for (int i = 0; i < 4; ++i)
                sum += m[i * 4 + row] * o.m[column * 4 + i];
            result.m[column * 4 + row] = sum;
        }
    }
    return result;
}

Vec3 Matrix::Point(Vec3 p) const
{
    const float w = m[3] * p.x + m[7] * p.y + m[11] * p.z + m[15];
    return (Direction(p) + Vec3(m[12], m[13], m[14])) / (w == 0 ? 1 : w);
}

Vec3 Matrix::Direction(Vec3 v) const
{
    return {m[0] * v.x + m[4] * v.y + m[8] * v.z, m[1] * v.x + m[5] * v.y + m[9] * v.z,
            m[2] * v.x + m[6] * v.y + m[10] * v.z};
}

Matrix Matrix::Inverse() const
{
    // Gauss-Jordan with pivoting; a flat matrix (a scale of 0) gives the unit matrix.
    std::array<float, 16> left = m;
    // Begins as the unit matrix and takes each step that left takes; once left is the unit matrix,
    // this is the inverse.
    Matrix result;
    const auto at = [](std::array<float, 16>& a, int row, int column) -> float& { return a[column * 4 + row]; };
    for (int i = 0; i < 4; ++i) {
        int pivot = i;
        // The largest entry keeps rounding small, and a 0 on the diagonal, as after a quarter turn
        // around z, is no obstacle.
        for (int row = i + 1; row < 4; ++row)
            pivot = std::abs(at(left, row, i)) > std::abs(at(left, pivot, i)) ? row : pivot;
        const float divisor = at(left, pivot, i);
        if (std::abs(divisor) < 1e-12f)
            return {};
        for (int column = 0; column < 4; ++column) {
            std::swap(at(left, i, column), at(left, pivot, column));
            std::swap(at(result.m, i, column), at(result.m, pivot, column));
            at(left, i, column) /= divisor;
            at(result.m, i, column) /= divisor;
        }
        for (int row = 0; row < 4; ++row) {
            // Read before the loop, which overwrites this entry.
            const float factor = row == i ? 0 : at(left, row, i);
            for (int column = 0; factor != 0 && column < 4; ++column) {
                at(left, row, column) -= factor * at(left, i, column);
                at(result.m, row, column) -= factor * at(result.m, i, column);
            }
        }
    }
    return result;
}

}
