#pragma once

#include "Scripts/Player/Sortie/QuestMapInfo.h"

namespace Engine {
class JsonValue;
}

namespace Morvek {

// What a sortie's reply wants told on the board: its member "info".
struct SallyInfoData {
    struct Info {
        std::vector<std::string> file_name;
        std::string type;

        RECORD(Info, file_name, type)
    };

    static bool CheckInfoAvailable(const JsonValue& inInfo);
    static SallyInfoData CreateInfo(const JsonValue& inInfo);

    bool CheckInfoAvailable() const { return !info.empty(); }
    std::vector<QuestMapInfo> MakeInfoData() const;

    std::vector<Info> info;

    RECORD(SallyInfoData, info)
};

}
