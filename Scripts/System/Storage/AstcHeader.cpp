#include "Scripts/System/Storage/AstcHeader.h"

namespace Morvek {

static_assert(sizeof(AstcHeader) == AstcHeaderUtils::HEADER_SIZE);

AstcHeader AstcHeaderUtils::ReadHeader(BytesView inData)
{
    AstcHeader header;
    std::memcpy(&header, inData.first(HEADER_SIZE).data(), HEADER_SIZE);
    return header;
}

bool AstcHeaderUtils::Validate(const AstcHeader& inHeader)
{
    return inHeader.MagicNumber == std::array<uint8_t, 4> {0x13, 0xAB, 0xA1, 0x5C};
}

std::pair<int, int> AstcHeaderUtils::GetSize(const AstcHeader& inHeader)
{
    const auto join = [](const std::array<uint8_t, 3>& bytes) { return bytes[0] | bytes[1] << 8 | bytes[2] << 16; };
    return {join(inHeader.SizeX), join(inHeader.SizeY)};
}

TextureFormat AstcHeaderUtils::GetFormat(const AstcHeader& inHeader)
{
    switch (inHeader.BlockSizeX) {
    case 4:
        return TextureFormat::Astc4x4;
    case 5:
        return TextureFormat::Astc5x5;
    case 6:
        return TextureFormat::Astc6x6;
    case 8:
        return TextureFormat::Astc8x8;
    case 10:
        return TextureFormat::Astc10x10;
    case 12:
        return TextureFormat::Astc12x12;
    default:
        throw std::runtime_error(Format("ASTCのBlockSize：{} は対応出来ません", inHeader.BlockSizeX));
    }
}

}
