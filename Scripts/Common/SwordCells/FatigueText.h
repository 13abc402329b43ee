#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// How rested a sword is, in words of the cells that offer him food.
struct FatigueText {
    static std::string AfterMeal(int inFatigue, int inAfter); // 44 → 85/100
    static std::string InPositiveColor(std::string_view inText);
};

}
