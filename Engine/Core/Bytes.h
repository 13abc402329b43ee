#pragma once

namespace Engine {

using Bytes = std::vector<uint8_t>;
using BytesView = std::span<const uint8_t>;

inline BytesView AsBytes(std::string_view inText)
{
    return {reinterpret_cast<const uint8_t*>(inText.data()), inText.size()};
}
inline std::string_view AsText(BytesView inBytes)
{
    return {reinterpret_cast<const char*>(inBytes.data()), inBytes.size()};
}

}
