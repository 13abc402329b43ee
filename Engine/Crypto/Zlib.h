#pragma once

#include "Engine/Core/Bytes.h"

namespace Engine {

// Compressed data that is damaged, foreign, or ends too early.
class ZlibError final : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// Compressed data as a whole. What can't be inflated is a ZlibError.
namespace Zlib {
enum class Wrapping { Zlib, Gzip, None };

Bytes Deflate(BytesView inPlain, Wrapping inWrapping = Wrapping::Zlib);
// Takes either wrapping. What would grow beyond the limit is refused: a few bytes can stand for gigabytes.
constexpr size_t LARGEST_INFLATED = 64 << 20;
Bytes Inflate(BytesView inPacked);
Bytes InflateUnwrapped(BytesView inPacked); // without a checksum: damage may go unseen
// Goes on from the checksum of what came before.
uint32_t Crc32(BytesView inBytes, uint32_t inBefore = 0);
}

}
