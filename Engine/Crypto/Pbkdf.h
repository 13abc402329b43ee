#pragma once

#include "Engine/Core/Bytes.h"

namespace Engine {

// Keys from passwords.
namespace Pbkdf {
// PBKDF2 with HMAC-SHA1, of any length.
Bytes Second(std::string_view inPassword, BytesView inSalt, int inIterations, size_t inSize);
// PBKDF1 with SHA-1, up to 20 bytes.
Bytes First(std::string_view inPassword, BytesView inSalt, int inIterations, size_t inSize);
}

// Bytes that nobody can foretell.
Bytes RandomBytes(size_t inCount);

}
