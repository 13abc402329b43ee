#pragma once

#include "Scripts/Common/Engine.h"

namespace Morvek {

// Names, words and pictures of everything that can be owned, by its kind and id.
class CommonItemManager {
public:
    static std::string GetUnitString(int inItemType, int inItemId); // the counter word; empty when there is none
};

}
