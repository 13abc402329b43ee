/*
 * Numbers layers in the order in which their names are first asked for, so looking up an unknown
 * name, also through Mask, adds it.
 */
#include "Engine/Scenes/Layers.h"

#include "Engine/Core/Static.h"

namespace Engine {

namespace {
Static<std::vector<std::string>> s_names {std::vector<std::string> {"Default", "UI"}};
}

int Layers::Find(std::string_view inName)
{
    const auto found = std::ranges::find(*s_names, inName);
    // For a new name this is the list's size, the number it is about to get. Taken before
    // emplace_back, which may invalidate `found`.
    const auto layer = found - s_names->begin();
    if (layer >= 32)
        throw std::length_error(Format("There is no room for the layer \"{}\"", inName));
    if (found == s_names->end())
        s_names->emplace_back(inName);
    return int(layer);
}

uint32_t Layers::Mask(std::initializer_list<std::string_view> inNames)
{
    uint32_t mask = 0;
    for (const std::string_view name : inNames)
        mask |= MaskOf(Find(name));
    return mask;
}

}
