#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// The board that a sortie crosses.
class QuestMap {
public:
    // What is told on it, and when.
    struct Info {
        std::vector<std::string> file_name;
        std::string type;
        std::string situation;

        RECORD(Info, file_name, type, situation)
    };
};

}
