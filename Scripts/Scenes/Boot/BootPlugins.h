#pragma once

#include "Scripts/Common/Engine.h"

namespace Morvek {

// Objects that stay when the game starts over: the boot scene made them for services that live as long as the program.
class BootPlugins {
public:
    static void AddToSkipList(std::string inName);
    static bool CanSkipObject(std::string_view inName);
};

}
