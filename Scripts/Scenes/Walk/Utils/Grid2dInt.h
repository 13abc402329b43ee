#pragma once

#include "Scripts/Base/Engine.h"

#include <bit>

namespace Morvek {

struct Size2dInt;

// A point of a grid. Sums that are too large wrap round, here and below.
struct Point2dInt {
    int32_t X = 0;
    int32_t Y = 0;
    static const Point2dInt EMPTY;

    Point2dInt() = default;
    constexpr Point2dInt(int32_t inX, int32_t inY) : X(inX), Y(inY) { }
    explicit Point2dInt(Size2dInt inSize);
    // Both halves of one word, each with its sign; x is the lower one.
    explicit constexpr Point2dInt(int32_t inDWord) : X(int16_t(loWord(inDWord))), Y(inDWord >> 16) { }
    static constexpr int loWord(int32_t inDWord) { return inDWord & 0xffff; }
    static constexpr int hiWord(int32_t inDWord) { return inDWord >> 16 & 0xffff; }

    bool IsEmpty() const { return *this == EMPTY; }
    Point2dInt operator+(Size2dInt inSize) const;
    Point2dInt operator-(Size2dInt inSize) const;
    void Offset(int32_t inX, int32_t inY);
    void Offset(Point2dInt inPoint) { Offset(inPoint.X, inPoint.Y); }
    bool operator==(const Point2dInt&) const = default;
    std::string ToString() const { return Format("{{X={},Y={}}}", X, Y); }
};

struct Size2dInt {
    int32_t Width = 0;
    int32_t Height = 0;
    static const Size2dInt EMPTY;

    Size2dInt() = default;
    constexpr Size2dInt(int32_t inWidth, int32_t inHeight) : Width(inWidth), Height(inHeight) { }
    explicit constexpr Size2dInt(Point2dInt inPoint) : Width(inPoint.X), Height(inPoint.Y) { }

    bool IsEmpty() const { return *this == EMPTY; }
    Size2dInt operator+(Size2dInt inSize) const;
    Size2dInt operator-(Size2dInt inSize) const;
    bool operator==(const Size2dInt&) const = default;
    std::string ToString() const { return Format("{{Width={}, Height={}}}", Width, Height); }
};

// Its right and bottom edges lie outside of it.
struct Rectangle2dInt {
    int32_t X = 0;
    int32_t Y = 0;
    int32_t Width = 0;
    int32_t Height = 0;
    static const Rectangle2dInt EMPTY;

    Rectangle2dInt() = default;
    constexpr Rectangle2dInt(int32_t inX, int32_t inY, int32_t inWidth, int32_t inHeight)
        : X(inX), Y(inY), Width(inWidth), Height(inHeight)
    {
    }
    constexpr Rectangle2dInt(Point2dInt inPoint, Size2dInt inSize)
        : Rectangle2dInt(inPoint.X, inPoint.Y, inSize.Width, inSize.Height)
    {
    }
    static Rectangle2dInt FromLTRB(int32_t inLeft, int32_t inTop, int32_t inRight, int32_t inBottom);

    int32_t Left() const { return X; }
    int32_t Top() const { return Y; }
    int32_t Right() const;
    int32_t Bottom() const;
    Point2dInt Point() const { return {X, Y}; }
    Size2dInt Size() const { return {Width, Height}; }
    void SetPoint(Point2dInt inPoint) { *this = {inPoint, Size()}; }
    void SetSize(Size2dInt inSize) { *this = {Point(), inSize}; }

    bool IsEmpty() const { return *this == EMPTY; }
    bool Contains(int32_t inX, int32_t inY) const { return X <= inX && inX < Right() && Y <= inY && inY < Bottom(); }
    bool Contains(Point2dInt inPoint) const { return Contains(inPoint.X, inPoint.Y); }
    bool Contains(Rectangle2dInt inRect) const;
    void Inflate(int32_t inWidth, int32_t inHeight) { *this = Inflate(*this, inWidth, inHeight); }
    void Inflate(Size2dInt inSize) { Inflate(inSize.Width, inSize.Height); }
    static Rectangle2dInt Inflate(Rectangle2dInt inRect, int32_t inWidth, int32_t inHeight);
    void Intersect(Rectangle2dInt inRect) { *this = Intersect(*this, inRect); }
    // Two that only touch have a part without width or height in common.
    static Rectangle2dInt Intersect(Rectangle2dInt inRect1, Rectangle2dInt inRect2);
    bool IntersectsWith(Rectangle2dInt inRect) const; // more than touching
    static Rectangle2dInt Union(Rectangle2dInt inRect1, Rectangle2dInt inRect2);
    void Offset(int32_t inX, int32_t inY);
    void Offset(Point2dInt inPoint) { Offset(inPoint.X, inPoint.Y); }
    bool operator==(const Rectangle2dInt&) const = default;
    std::string ToString() const { return Format("{{X={},Y={},Width={},Height={}}}", X, Y, Width, Height); }
};

inline constexpr Point2dInt Point2dInt::EMPTY {0, 0};
inline constexpr Size2dInt Size2dInt::EMPTY {0, 0};
inline constexpr Rectangle2dInt Rectangle2dInt::EMPTY {0, 0, 0, 0};

}

template<>
struct std::hash<Morvek::Point2dInt> {
    size_t operator()(Morvek::Point2dInt inPoint) const { return size_t(uint32_t(inPoint.X ^ inPoint.Y)); }
};
template<>
struct std::hash<Morvek::Size2dInt> {
    size_t operator()(Morvek::Size2dInt inSize) const { return size_t(uint32_t(inSize.Width ^ inSize.Height)); }
};
template<>
struct std::hash<Morvek::Rectangle2dInt> {
    size_t operator()(Morvek::Rectangle2dInt inRect) const
    {
        return uint32_t(inRect.X) ^ std::rotl(uint32_t(inRect.Y), 13) ^ std::rotl(uint32_t(inRect.Width), 26)
            ^ std::rotl(uint32_t(inRect.Height), 7);
    }
};
