#pragma once

namespace Engine {

// Pixels of a picture, from the lower left.
struct PixelArea {
    int left = 0, bottom = 0, right = 0, top = 0; // the last two lie outside

    int Width() const { return right - left; }
    int Height() const { return top - bottom; }
    int64_t Pixels() const { return Width() > 0 && Height() > 0 ? int64_t(Width()) * Height() : 0; }
    PixelArea In(const PixelArea& inOther) const;
    PixelArea With(const PixelArea& inOther) const; // the smallest area around both
    bool operator==(const PixelArea&) const = default;
};

// One thing that was drawn, as far as a comparison needs it.
struct PaintedShape {
    uint64_t look = 0; // a hash of all that gives its pixels their colours
    PixelArea place;   // where these lie
    bool operator==(const PaintedShape&) const = default;
};

// Where a picture made of these shapes, in this order, can differ from the one before: a few areas that don't overlap.
// None when nothing has changed, the whole picture when not much would be spared.
std::vector<PixelArea> ChangedAreas(std::span<const PaintedShape> inBefore, std::span<const PaintedShape> inNow,
                                    const PixelArea& inWhole);

}
