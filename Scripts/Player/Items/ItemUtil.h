#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

class ItemUtil {
public:
    static const std::string& getUnit(int inItemType, int inItemId); // the counter word of a reward
};

}
