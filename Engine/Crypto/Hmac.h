#pragma once

#include "Engine/Core/Bytes.h"

namespace Engine {

// Proof that data comes from somebody who knows a key: HMAC with SHA-256, as hexadecimal text.
namespace Hmac {

std::string HexOf(std::string_view inKey, BytesView inData);
// Takes as long wherever the difference lies.
bool Matches(std::string_view inKey, BytesView inData, std::string_view inHex);

}

}
