#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// What is told on the board that a sortie crosses, and when.
struct QuestMapInfo {
    std::vector<std::string> file_name;
    std::string type;
    std::string situation;

    RECORD(QuestMapInfo, file_name, type, situation)
};

}
