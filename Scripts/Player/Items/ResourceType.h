#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// What swords are forged of.
enum class ResourceType { Charcoal, Steel, Coolant, File };

using ForgeResources = std::vector<std::pair<ResourceType, int>>; // and how much of it

// As the server writes it.
constexpr const char* NameOf(ResourceType inType)
{
    constexpr std::array NAMES {"charcoal", "steel", "coolant", "file"};
    return NAMES.at(size_t(inType));
}

}
