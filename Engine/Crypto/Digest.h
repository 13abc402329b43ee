#pragma once

#include "Engine/Core/Bytes.h"

namespace Engine {

class ByteStream;

// Digests of whole data, as bytes or as lower-case hexadecimal text.
class Md5 {
public:
    static std::array<uint8_t, 16> Of(BytesView inBytes);
    static std::string HexOf(BytesView inBytes);
    static std::string HexOf(ByteStream& inStream); // of all that follows
};

class Sha1 {
public:
    static std::array<uint8_t, 20> Of(BytesView inBytes);
};

class Sha256 {
public:
    static std::array<uint8_t, 32> Of(BytesView inBytes);
    static std::string HexOf(BytesView inBytes);
};

std::string ToHex(BytesView inBytes);
// A CryptoError for what is no digit. A last one without its pair is left out.
Bytes FromHex(std::string_view inText);

}
