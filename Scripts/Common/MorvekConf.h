#pragma once

#include "Scripts/Common/Engine.h"

namespace Morvek {

// The build configuration: set when the game is built, and from outside through the environment.
class MorvekConf {
public:
    // Address of the game server: "https://host".
    static const std::string& ServerAddress();
};

}
