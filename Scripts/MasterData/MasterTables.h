#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

class MasterTable;

// Every table of the game, in the order in which they are loaded.
class MasterTables {
public:
    using Getter = MasterTable& (*)();

    static const std::vector<Getter>& Default();
    static const std::vector<Getter>& Event();
};

}
