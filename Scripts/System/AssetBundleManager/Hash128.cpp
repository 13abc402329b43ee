/*
 * Converts a hash to text and back as two 64-bit halves, the high one first.
 */
#include "Scripts/System/AssetBundleManager/Hash128.h"

namespace Morvek {

namespace {

constexpr size_t HALF = 16;

std::optional<uint64_t> parseHalf(std::string_view inText)
{
    uint64_t half = 0;
    const char* const end = inText.data() + inText.size();
    const auto result = std::from_chars(inText.data(), end, half, 16);
    // from_chars stops at the first character that is no digit without calling it an error, so the
    // end must be compared too: a half with a "g" in it gives none.
    return result.ec == std::errc() && result.ptr == end ? std::optional(half) : std::nullopt;
}

}

std::optional<Hash128> Hash128::Parse(std::string_view inText)
{
    if (inText.size() != 2 * HALF)
        return {};
    const auto high = parseHalf(inText.substr(0, HALF)), low = parseHalf(inText.substr(HALF));
    return high && low ? std::optional<Hash128>({*high, *low}) : std::nullopt;
}

std::string Hash128::ToString() const
{
    std::array<char, 2 * HALF + 1> text;
    // The zeros in front keep the length at 32, which Parse insists on: a half of 255 becomes
    // fourteen zeros and "ff".
    std::snprintf(text.data(), text.size(), "%016llx%016llx", static_cast<unsigned long long>(high),
                  static_cast<unsigned long long>(low));
    return text.data();
}

}
