#pragma once

#include "Scripts/Common/Engine.h"

namespace Morvek {

class HomeSceneUtil {
public:
    // As the panels of the home screen write it: a trained sword has its mark behind the name. Empty for no sword.
    static std::string GenerateSwordName(int inSwordId);
};

}
