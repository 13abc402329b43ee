#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// The Category of a furniture's row. All is only a filter.
enum class FurnitureCategoryType {
    NewEveryday = 1,
    Everyday = 2,
    FourSeasons = 3,
    Zodiac = 4,
    NewFourSeasons = 5,
    Seasons = 11,
    View = 21,
    Anniversary = 31,
    Koban = 32,
    Tinkerlet = 40,
    All = 41,
};

}
