#pragma once

#include "Scripts/Common/Engine.h"

namespace Morvek {

class ItemUtil {
public:
    static const std::string& getUnit(int inItemType, int inItemId); // the counter word of a reward
};

}
