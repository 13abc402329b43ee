/*
 * Maps points between the screen, the picture its player sees and a window that shows that
 * picture. Window points are first measured against the centred place from PlaceIn, then flipped
 * in y, then turned. The free functions at the end choose a window's size and place.
 */
#include "Engine/Graphics/SeenPicture.h"

namespace Engine {

Vec2 SeenPicture::Size() const { return turns % 2 ? Vec2 {screen.y, screen.x} : screen; }

Vec2 SeenPicture::FromScreen(Vec2 inPixel) const
{
    switch (turns & 3) {
    case 1:
        return {inPixel.y, screen.x - inPixel.x};
    case 2:
        return screen - inPixel;
    case 3:
        return {screen.y - inPixel.y, inPixel.x};
    default:
        return inPixel;
    }
}

// Turning back is the same turn with the sides exchanged and the count negated, and `& 3` makes -1
// a 3. On 1136 x 640 with one turn, (100, 50) is seen at (50, 1036), which gives (1136 - 1036, 50)
// again.
Vec2 SeenPicture::ToScreen(Vec2 inPoint) const { return SeenPicture {Size(), -turns}.FromScreen(inPoint); }

Rect SeenPicture::PlaceIn(Vec2 inWindow) const
{
    const Vec2 ratio = inWindow / Size();
    const Vec2 size = Size() * std::min(ratio.x, ratio.y);
    const Vec2 corner = (inWindow - size) / 2;
    return Rect::Between(corner, corner + size);
}

Vec2 SeenPicture::FromWindow(Vec2 inPoint, Vec2 inWindow) const
{
    const Rect place = PlaceIn(inWindow);
    const Vec2 part = (inPoint - place.Min()) / place.Size();
    return ToScreen(Vec2 {part.x, 1 - part.y} * Size());
}

Rect SeenPicture::ToWindow(const Rect& inPixels, Vec2 inWindow) const
{
    const Rect place = PlaceIn(inWindow);
    const auto toWindow = [&](Vec2 pixel) {
        const Vec2 part = FromScreen(pixel) / Size();
        return place.Min() + Vec2 {part.x, 1 - part.y} * place.Size();
    };
    const Vec2 a = toWindow(inPixels.Min()), b = toWindow(inPixels.Max());
    // The flip and the turns change which corner has the smaller coordinates, so they are sorted
    // anew.
    return Rect::Between({std::min(a.x, b.x), std::min(a.y, b.y)}, {std::max(a.x, b.x), std::max(a.y, b.y)});
}

Vec2 SizeOnDisplay(Vec2 inSize, Vec2 inRoom)
{
    constexpr float PART_OF_ROOM = 0.6f, LEAST_SCALE = 1.1f;
    constexpr float MOST_OF_ROOM = 0.95f; // the rest is for the borders
    const float room = std::min(inRoom.x / inSize.x, inRoom.y / inSize.y);
    const float scale = PART_OF_ROOM * room;
    // For 1136 x 640, a room of 3840 x 2160 gives 0.6 * 3.375 = 2.025. One of 1920 x 1080 gives
    // 1.0125, too little to be worth it, so the scale is 1.
    return inSize * (scale < LEAST_SCALE ? std::min(MOST_OF_ROOM * room, 1.f) : scale);
}

Rect FitWindow(Vec2 inSize, Vec2 inCentre, const Rect& inRoom)
{
    const Vec2 size = inSize * std::min({1.f, inRoom.width / inSize.x, inRoom.height / inSize.y});
    const Vec2 corner = inCentre - size / 2, last = inRoom.Max() - size;
    // Rounding may put `last` a hair before the room's start, and clamp must not get an upper
    // bound below its lower one.
    const Vec2 place {std::clamp(corner.x, inRoom.x, std::max(last.x, inRoom.x)),
                      std::clamp(corner.y, inRoom.y, std::max(last.y, inRoom.y))};
    return Rect::Between(place, place + size);
}

}
