#pragma once

#include "Engine/Core/Format.h"

namespace Engine {

// Small services for plain texts.
namespace Strings {
std::string_view Trim(std::string_view inText);
std::vector<std::string_view> Split(std::string_view inText, char inSeparator);               // empty parts count
std::vector<std::string_view> Words(std::string_view inText);                                 // between blanks
std::string Replace(std::string_view inText, std::string_view inFrom, std::string_view inTo); // every occurrence
// The whole text must be the number; the decimal point is "." whatever the system's language is.
std::optional<float> ToFloat(std::string_view inText);
std::optional<int64_t> ToInteger(std::string_view inText);
// Between UTF-8 and single characters. What is no UTF-8 becomes U+FFFD.
std::u32string ToCharacters(std::string_view inText);
std::string FromCharacters(std::u32string_view inCharacters);

// The parts, or what the projection makes of each, with the separator between them.
template<class Range, class Projection = std::identity>
std::string Join(const Range& inParts, std::string_view inSeparator, Projection inProjection = {})
{
    std::string text;
    for (bool isFirst = true; const auto& part : inParts) {
        if (!std::exchange(isFirst, false))
            text += inSeparator;
        text += Format("{}", std::invoke(inProjection, part));
    }
    return text;
}
}

}
