#pragma once

#include "Engine/Core/Bytes.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// What stands before the blocks of an ASTC file.
struct AstcHeader {
    std::array<uint8_t, 4> MagicNumber;
    uint8_t BlockSizeX;
    uint8_t BlockSizeY;
    uint8_t BlockSizeZ;
    std::array<uint8_t, 3> SizeX; // the lowest byte first
    std::array<uint8_t, 3> SizeY;
    std::array<uint8_t, 3> SizeZ;
};

enum class TextureFormat { Rgba32, Astc4x4, Astc5x5, Astc6x6, Astc8x8, Astc10x10, Astc12x12 };

class AstcHeaderUtils {
public:
    static constexpr size_t HEADER_SIZE = 16;

    // The data must be as long as a header.
    static AstcHeader ReadHeader(BytesView inData);
    static bool Validate(const AstcHeader& inHeader);
    static std::pair<int, int> GetSize(const AstcHeader& inHeader);
    // Throws for a block size that no texture can have.
    static TextureFormat GetFormat(const AstcHeader& inHeader);
};

}
