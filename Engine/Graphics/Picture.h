#pragma once

#include "Engine/Core/Math.h"

namespace Engine {

// Pixels in memory: rows from the bottom, four bytes each (red, green, blue, alpha), colours not multiplied by
// alpha. No Object, so any thread may work on it.
struct Picture {
    int width = 0;
    int height = 0;
    std::vector<uint8_t> pixels;
    bool isMultiplied = false; // colours are multiplied by alpha after all, as the device wants them

    static Picture Empty(int inWidth, int inHeight);
    static bool IsPicture(std::span<const uint8_t> inBytes); // by their beginning
    // From the bytes of a PNG or JPEG file; none when they are no such picture.
    static std::optional<Picture> Decode(std::span<const uint8_t> inBytes);
    // From the blocks of an ASTC picture, without a header.
    static std::optional<Picture> DecodeAstc(std::span<const uint8_t> inBlocks, int inWidth, int inHeight,
                                             int inBlockWidth, int inBlockHeight);

    Color At(int inX, int inY) const;
    void Set(int inX, int inY, Color inColor);
    // A part of it; what lies outside stays clear.
    Picture Part(int inX, int inY, int inWidth, int inHeight) const;

    Picture Turned(int inQuarterTurns) const; // counter-clockwise

    void MultiplyByAlpha();
    void DivideByAlpha();

    std::vector<uint8_t> ToPng() const;
    // Throws when the file can't be written.
    void SavePng(const std::filesystem::path& inPath) const;
};

}
