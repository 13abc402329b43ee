#pragma once

#include "Engine/Core/Bytes.h"

namespace Engine {

class ByteStream;

// Digests of whole data, as bytes or as lower-case hexadecimal text.
class Md5 {
public:
    static std::array<uint8_t, 16> Of(BytesView inBytes);
    static std::string HexOf(BytesView inBytes);
    // Of the rest of a stream, which is never in memory as a whole.
    static std::string HexOf(ByteStream& inStream);
};

class Sha1 {
public:
    static std::array<uint8_t, 20> Of(BytesView inBytes);
    static std::string HexOf(BytesView inBytes);
};

class Sha256 {
public:
    static std::array<uint8_t, 32> Of(BytesView inBytes);
    static std::string HexOf(BytesView inBytes);
};

std::string ToHex(BytesView inBytes);
Bytes FromHex(std::string_view inText); // a CryptoError for anything but pairs of digits

}
