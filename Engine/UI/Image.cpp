/*
 * Draws a sprite, or a plain rectangle without one, as a whole, sliced, tiled or partly filled,
 * and answers layout and touches for it. paint and IsHit share drawnRect and reachBeyondEnds, so
 * that touches follow what is seen. A partial fill is built by fillShapes as convex shapes in the
 * unit square, which paintFilled then maps to both the rectangle and the texture.
 */
#include "Engine/UI/Image.h"

#include "Engine/Graphics/Painter.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Ground.h"

namespace Engine {

VIEW(Image, m_sprite, m_type, m_preservesAspect, m_hasCentre, m_borderScale, m_fillAmount, m_fillMethod, m_fillFrom,
     m_isClockwise, m_hitAlpha)

namespace {

using Shape = std::vector<Vec2>;

// What lies on the left of the line that leaves `inOrigin` in a direction.
Shape cut(const Shape& inShape, Vec2 inOrigin, Vec2 inDirection)
{
    // The cross product of the direction and the way to the point: positive on the left, 0 on the
    // line.
    const auto sideOf = [=](Vec2 p) { return inDirection.x * (p.y - inOrigin.y) - inDirection.y * (p.x - inOrigin.x); };
    Shape left;
    for (size_t i = 0; i < inShape.size(); ++i) {
        const Vec2 from = inShape[i], to = inShape[(i + 1) % inShape.size()];
        const float before = sideOf(from), after = sideOf(to);
        if (before >= 0)
            left.push_back(from);
        // An edge that crosses the line gets a new corner there: sides of 1 and -3 put it a
        // quarter of the way along. Signs differ here, so the divisor isn't 0.
        if ((before < 0) != (after < 0))
            left.push_back(Lerp(from, to, before / (before - after)));
    }
    return left;
}

// A sector around a point of the unit square, as convex shapes. Its quarters are squares to the angle, so that
// halves of it end in corners.
std::vector<Shape> sector(Vec2 inCentre, float inFromDegrees, float inSweep, Vec2 inScale)
{
    const Shape square {{0, 0}, {1, 0}, {1, 1}, {0, 1}};
    std::vector<Shape> parts;
    // Two cuts leave a convex shape for at most 180 degrees, so a wider sweep is split: 270
    // becomes 0 to 180 and 180 to 270.
    for (float begin = 0; begin < inSweep; begin += 180) {
        const Vec2 from = Vec2::Towards(inFromDegrees + begin) * inScale;
        const Vec2 to = Vec2::Towards(inFromDegrees + std::min(begin + 180, inSweep)) * inScale;
        // Keeps what is left of the first edge and, by the turned direction, right of the second.
        parts.push_back(cut(cut(square, inCentre, from), inCentre, -to));
    }
    return parts;
}

std::vector<Shape> fillShapes(FillMethod inMethod, FillFrom inFrom, float inPart, bool inIsClockwise)
{
    const bool isCorner = inFrom >= FillFrom::LowerLeft;
    const bool isFromEnd = inFrom == FillFrom::Right || inFrom == FillFrom::Top;
    // A fill from the far end keeps that end fixed: a part of 0.3 covers 0.7 to 1.
    const float begin = isFromEnd ? 1 - inPart : 0, end = isFromEnd ? 1 : inPart;
    if (inMethod == FillMethod::Horizontal)
        return {{{begin, 0}, {end, 0}, {end, 1}, {begin, 1}}};
    if (inMethod == FillMethod::Vertical)
        return {{{0, begin}, {1, begin}, {1, end}, {0, end}}};

    Vec2 centre = Vec2::HALF;
    Vec2 scale = Vec2::ONE;
    float whole = 360;
    // Counter-clockwise from here; right is 0 degrees.
    static constexpr float SIDES[] {180, 270, 0, 90};
    float from = isCorner ? 0 : SIDES[size_t(inFrom)];
    if (inMethod == FillMethod::Radial90) {
        static constexpr Vec2 CORNERS[] {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
        const size_t corner = isCorner ? size_t(inFrom) - size_t(FillFrom::LowerLeft) : 0;
        centre = CORNERS[corner];
        // Turns the quarter so that it points into the square: from corner {0, 1} it spans -90 to
        // 0 degrees.
        from = -90 * float(corner);
        whole = 90;
    } else if (inMethod == FillMethod::Radial180) {
        const bool isAcross = inFrom == FillFrom::Left || inFrom == FillFrom::Right;
        centre = isAcross ? Vec2 {isFromEnd ? 1.f : 0.f, 0.5f} : Vec2 {0.5f, isFromEnd ? 1.f : 0.f};
        // Seen from the middle of a side, the square is twice as deep as it is wide to either
        // hand. The stretch makes up for that, so that 45 degrees ends in a corner.
        scale = isAcross ? Vec2 {2, 1} : Vec2 {1, 2};
        from += 90;
        whole = 180;
    }
    // sector sweeps counter-clockwise, so a clockwise fill moves the start instead: half of a
    // quarter from 0 to 90 sweeps 45 degrees and starts at 45.
    const float sweep = whole * inPart;
    // A half circle's clockwise sweep begins at its other end, and so does a quarter's.
    const float start = !inIsClockwise ? from : (whole < 360 ? from + whole : from) - sweep;
    return sector(centre, start, sweep, scale);
}

}

void Image::SetSprite(Ref<Sprite> inSprite)
{
    if (m_sprite == inSprite)
        return;
    m_sprite = inSprite;
    // RequestAlong depends on the sprite, so its answer may have changed.
    requestChanged();
}

void Image::SetNativeSize()
{
    if (m_sprite)
        GetRectTransform().SetSize(m_sprite->Size());
}

void Image::SetFillMethod(FillMethod inMethod, FillFrom inFrom, bool inIsClockwise)
{
    m_type = ImageType::Filled;
    m_fillMethod = inMethod;
    m_fillFrom = inFrom;
    m_isClockwise = inIsClockwise;
}

SizeRequest Image::RequestAlong(Axis inAxis)
{
    if (!m_sprite)
        return {};
    const bool isAcross = inAxis == Axis::Horizontal;
    // Sliced and tiled images ask only for room for their borders, as the middle adapts to any
    // size; the others ask for the sprite's size.
    if (m_type == ImageType::Sliced || m_type == ImageType::Tiled) {
        const Vec4 border = m_sprite->Border();
        const float scale = m_borderScale / m_sprite->PixelsPerUnit();
        return {0, (isAcross ? border.x + border.z : border.y + border.w) * scale, -1};
    }
    return {0, isAcross ? m_sprite->Size().x : m_sprite->Size().y, -1};
}

Vec2 Image::NaturalSize() const { return m_sprite ? m_sprite->Size() : Vec2(); }

Rect Image::drawnRect() const
{
    const Rect& rect = GetRectTransform().GetRect();
    const bool isWhole = m_type == ImageType::Simple || m_type == ImageType::Filled;
    if (!m_preservesAspect || !ShownSprite() || !isWhole)
        return rect;
    const Vec2 sprite = ShownSprite()->Size();
    // The smaller ratio fits both ways: a sprite of 100 by 50 in 200 by 200 has ratios 2 and 4 and
    // becomes 200 by 100. With a pivot of 0.5, 50 stay free on either side.
    const Vec2 ratio = rect.Size() / sprite;
    const Vec2 size = sprite * std::min(ratio.x, ratio.y);
    // What is left over is shared out as the pivot stands.
    const Vec2 corner = rect.Min() + (rect.Size() - size) * GetRectTransform().Pivot();
    return {corner.x, corner.y, size.x, size.y};
}

// How far a ground picture goes on past each end to fill a larger screen; zero for other images.
// It is known by its size alone: the longer side has to equal that of GROUND_SIZE exactly, and for
// reach across the shorter side both have to. Sizes are compared longer side first, so that
// upright screens and pictures work alike, and the result is turned back at the end.
Vec2 Image::reachBeyondEnds() const
{
    const auto longerFirst = [](Vec2 size) { return size.x > size.y ? size : Vec2 {size.y, size.x}; };
    const Vec2 own = GetRectTransform().SizeDelta();
    const auto canvas = longerFirst(own).x == GROUND_SIZE.x ? Canvas::Of(GetGameObject()) : nullptr;
    if (!canvas)
        return {};
    // A screen is longer or higher than the design size, never both.
    const Vec2 room = (longerFirst(canvas->Size()) - longerFirst(canvas->Root().ReferenceSize())) / 2;
    Vec2 reach;
    if (room.x > room.y)
        reach.x = room.x;
    else if (longerFirst(own) == GROUND_SIZE)
        reach.y = room.y;
    return own.x > own.y ? reach : Vec2 {reach.y, reach.x};
}

bool Image::isBeyondEnds(Vec2 inPoint) const
{
    const Rect& own = GetRectTransform().GetRect();
    const Vec2 reach = reachBeyondEnds();
    return !own.Contains(inPoint) && Rect::Between(own.Min() - reach, own.Max() + reach).Contains(inPoint);
}

bool Image::IsHit(Vec2 inPoint) const
{
    if (!Graphic::IsHit(inPoint) && !isBeyondEnds(inPoint))
        return false;
    const Sprite* const sprite = ShownSprite();
    const Texture* const texture = sprite ? sprite->GetTexture() : nullptr;
    // Without a threshold or readable pixels, the area alone decides.
    if (m_hitAlpha <= 0 || !texture || !texture->IsReadable())
        return true;
    const Rect rect = drawnRect();
    // With the alpha test, neither the strips left free by the aspect nor the parts beyond the
    // ends count.
    if (!rect.Contains(inPoint))
        return false;
    const Rect& pixels = sprite->Pixels();
    // The same share of the way across the rectangle and the sprite's pixels: a quarter across one
    // is a quarter across the other.
    const Vec2 pixel = pixels.Min() + (inPoint - rect.Min()) / rect.Size() * pixels.Size();
    return texture->Pixels().At(int(pixel.x), int(pixel.y)).a >= m_hitAlpha;
}

void Image::paint(Painter& inPainter, Color inColor)
{
    const Rect rect = drawnRect();
    const Sprite* const sprite = ShownSprite();
    // A full fill is drawn like a simple image below; a partial one returns here and so doesn't go
    // on beyond its ends.
    if (m_type == ImageType::Filled && m_fillAmount < 1)
        return paintFilled(inPainter, rect, inColor);
    if (sprite && m_type == ImageType::Sliced)
        return inPainter.DrawSliced(*sprite, rect, inColor, m_borderScale, m_hasCentre);
    if (sprite && m_type == ImageType::Tiled)
        return inPainter.DrawTiled(*sprite, rect, inColor, m_borderScale);
    if (sprite)
        inPainter.DrawSprite(*sprite, rect, inColor);
    else
        inPainter.DrawRect(rect, inColor);
    paintBeyondEnds(inPainter, rect, inColor);
}

void Image::paintBeyondEnds(Painter& inPainter, const Rect& inRect, Color inColor) const
{
    const Vec2 reach = reachBeyondEnds();
    const Sprite* const sprite = ShownSprite();
    const Texture* const texture = sprite ? sprite->GetTexture() : nullptr;
    // Without a sprite the plain colour goes on; a sprite that has no texture yet has nothing to
    // mirror.
    if (reach == Vec2::ZERO || (sprite && !texture))
        return;
    const Rect picture = sprite ? sprite->TextureRect() : Rect {0, 0, 1, 1};
    const Vec2 along = reach.x > 0 ? Vec2 {1, 0} : Vec2 {0, 1}, across = Vec2::ONE - along;
    const Vec2 size = reach + inRect.Size() * across;
    // The negative size along the reach runs the texture backwards, so each end mirrors the
    // picture without a seam. With a rectangle 1000 long, a reach of 100 and a picture width of 1,
    // the first end runs from 0.1 to 0 and the second from 1 to 0.9.
    const Vec2 part = reach / inRect.Size() * picture.Size(), mirrored = picture.Size() * across - part;
    const auto paintEnd = [&](Vec2 corner, Vec2 from) {
        inPainter.DrawRect({corner.x, corner.y, size.x, size.y}, inColor, texture,
                           {from.x, from.y, mirrored.x, mirrored.y});
    };
    paintEnd(inRect.Min() - reach, picture.Min() + part);
    paintEnd(inRect.Min() + inRect.Size() * along, picture.Min() + picture.Size() * along);
}

void Image::paintFilled(Painter& inPainter, const Rect& inRect, Color inColor) const
{
    if (m_fillAmount <= 0)
        return;
    const Sprite* const sprite = ShownSprite();
    const Texture* const texture = sprite ? sprite->GetTexture() : nullptr;
    const Rect picture = sprite ? sprite->TextureRect() : Rect {0, 0, 1, 1};
    for (const Shape& shape : fillShapes(m_fillMethod, m_fillFrom, m_fillAmount, m_isClockwise)) {
        std::vector<PaintVertex> corners;
        for (const Vec2 p : shape)
            corners.push_back({inRect.Min() + p * inRect.Size(), picture.Min() + p * picture.Size(), inColor});
        // The cuts can leave a shape with too few corners to have an area.
        if (corners.size() >= 3)
            inPainter.DrawPolygon(corners, texture);
    }
}

}
