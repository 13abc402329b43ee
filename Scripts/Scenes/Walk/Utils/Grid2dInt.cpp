#include "Scripts/Scenes/Walk/Utils/Grid2dInt.h"

namespace Morvek {

namespace {

// Without the undefined overflow of signed numbers.
int32_t sum(int32_t inA, int32_t inB) { return int32_t(uint32_t(inA) + uint32_t(inB)); }
int32_t less(int32_t inA, int32_t inB) { return int32_t(uint32_t(inA) - uint32_t(inB)); }

}

Point2dInt::Point2dInt(Size2dInt inSize) : Point2dInt(inSize.Width, inSize.Height) { }
Point2dInt Point2dInt::operator+(Size2dInt inSize) const { return {sum(X, inSize.Width), sum(Y, inSize.Height)}; }
Point2dInt Point2dInt::operator-(Size2dInt inSize) const { return {less(X, inSize.Width), less(Y, inSize.Height)}; }
void Point2dInt::Offset(int32_t inX, int32_t inY) { *this = {sum(X, inX), sum(Y, inY)}; }

Size2dInt Size2dInt::operator+(Size2dInt inSize) const
{
    return {sum(Width, inSize.Width), sum(Height, inSize.Height)};
}

Size2dInt Size2dInt::operator-(Size2dInt inSize) const
{
    return {less(Width, inSize.Width), less(Height, inSize.Height)};
}

Rectangle2dInt Rectangle2dInt::FromLTRB(int32_t inLeft, int32_t inTop, int32_t inRight, int32_t inBottom)
{
    return {inLeft, inTop, less(inRight, inLeft), less(inBottom, inTop)};
}

int32_t Rectangle2dInt::Right() const { return sum(X, Width); }
int32_t Rectangle2dInt::Bottom() const { return sum(Y, Height); }

bool Rectangle2dInt::Contains(Rectangle2dInt inRect) const
{
    return X <= inRect.X && inRect.Right() <= Right() && Y <= inRect.Y && inRect.Bottom() <= Bottom();
}

Rectangle2dInt Rectangle2dInt::Inflate(Rectangle2dInt inRect, int32_t inWidth, int32_t inHeight)
{
    return {less(inRect.X, inWidth), less(inRect.Y, inHeight), sum(inRect.Width, sum(inWidth, inWidth)),
            sum(inRect.Height, sum(inHeight, inHeight))};
}

Rectangle2dInt Rectangle2dInt::Intersect(Rectangle2dInt inRect1, Rectangle2dInt inRect2)
{
    const int32_t left = std::max(inRect1.X, inRect2.X), top = std::max(inRect1.Y, inRect2.Y);
    const int32_t right = std::min(inRect1.Right(), inRect2.Right());
    const int32_t bottom = std::min(inRect1.Bottom(), inRect2.Bottom());
    return right >= left && bottom >= top ? FromLTRB(left, top, right, bottom) : EMPTY;
}

bool Rectangle2dInt::IntersectsWith(Rectangle2dInt inRect) const
{
    return inRect.X < Right() && X < inRect.Right() && inRect.Y < Bottom() && Y < inRect.Bottom();
}

Rectangle2dInt Rectangle2dInt::Union(Rectangle2dInt inRect1, Rectangle2dInt inRect2)
{
    return FromLTRB(std::min(inRect1.X, inRect2.X), std::min(inRect1.Y, inRect2.Y),
                    std::max(inRect1.Right(), inRect2.Right()), std::max(inRect1.Bottom(), inRect2.Bottom()));
}

void Rectangle2dInt::Offset(int32_t inX, int32_t inY)
{
    X = sum(X, inX);
    Y = sum(Y, inY);
}

}
