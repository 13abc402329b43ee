#pragma once

#include "Engine/Core/Math.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// "<color=#b23a2e>": what follows has that colour.
inline std::string ColorTag(Color inColor)
{
    const auto byte = [](float part) { return std::lround(part * 255); };
    return Format("<color=#{:02x}{:02x}{:02x}>", byte(inColor.r), byte(inColor.g), byte(inColor.b));
}

// For a part of a text that has a colour of its own: "<color=#b23a2e>12</color>".
inline std::string WithColorTag(std::string_view inText, Color inColor)
{
    return Format("{}{}</color>", ColorTag(inColor), inText);
}

}
