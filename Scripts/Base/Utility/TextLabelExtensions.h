/*
 * Writes integers and floats into a text label as plain digits.
 */
#pragma once

#include "Engine/UI/Text.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The plain number, without separators.
class TextLabelExtensions {
public:
    static void SetTextFrom(Text& inText, std::integral auto inValue) { inText.SetText(std::to_string(inValue)); }
    static void SetTextFrom(Text& inText, float inValue)
    {
        std::array<char, 64> digits;
        // Fixed notation without a precision gives the shortest digits that read back as the same
        // float: 0.1f shows "0.1".
        const auto end = std::to_chars(digits.begin(), digits.end(), inValue, std::chars_format::fixed).ptr;
        inText.SetText(std::string_view(digits.begin(), end));
    }
};

}
