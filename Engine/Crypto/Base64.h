#pragma once

#include "Engine/Core/Bytes.h"

namespace Engine {

// Base64 with the standard alphabet and "=" padding.
namespace Base64 {
std::string Encode(BytesView inBytes);
// A text that isn't Base64 is a CryptoError.
Bytes Decode(std::string_view inText);
}

}
