#pragma once

#include "Scripts/Popups/AbstractPopup.h"

namespace Morvek {

// The tabs of the list of owned items.
enum class CategoryType { Event, Bill, Supply, Other, Walk, Incident, All };

struct PossessionPopupArguments final : AbstractPopupArguments {
    explicit PossessionPopupArguments(Morvek::CategoryType inCategoryType, int inTargetItemId = 0)
        : CategoryType(inCategoryType), TargetItemId(inTargetItemId)
    {
    }

    Morvek::CategoryType CategoryType;
    int TargetItemId; // the list opens at this item; 0 for its top
};

}
