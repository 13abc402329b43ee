/*
 * Ranks sorting layers by their place in one shared list of names.
 */
#include "Engine/UI/SortingLayers.h"

#include "Engine/Core/Static.h"

namespace Engine {

namespace {
Static<std::vector<std::string>> s_names {std::vector<std::string> {"Default"}};
}

void SortingLayers::SetOrder(std::vector<std::string> inNames) { *s_names = std::move(inNames); }

int SortingLayers::RankOf(std::string_view inName)
{
    const auto found = std::ranges::find(*s_names, inName);
    if (found != s_names->end())
        return int(found - s_names->begin());
    // The 0 ends the recursion when the list itself lacks "Default".
    return inName == "Default" ? 0 : RankOf("Default");
}

}
