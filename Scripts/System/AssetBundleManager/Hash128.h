#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// The content hash of a bundle. It travels as 32 hexadecimal digits.
struct Hash128 {
    uint64_t high = 0;
    uint64_t low = 0;

    // None for anything but 32 hexadecimal digits.
    static std::optional<Hash128> Parse(std::string_view inText);
    std::string ToString() const;
    bool operator==(const Hash128&) const = default;
};

}
