/*
 * Writes one value into a text label through the default format, so callers needn't build the
 * string.
 */
#pragma once

#include "Engine/UI/Text.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

class TextLabelExtensions {
public:
    // The plain number, without separators.
    static void SetTextFrom(Text& inText, FormatValue inValue) { inText.SetText(FormatAll("{}", {&inValue, 1})); }
};

}
