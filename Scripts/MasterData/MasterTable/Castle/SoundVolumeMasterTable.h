#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

// Corrects how loud one sound is. What has no row plays as it is.
struct SoundVolumeMaster {
    std::string_view Name;
    int Type; // 1 music, 3 voice
    float Volume;

    RECORD(SoundVolumeMaster, Name, Type, Volume)
};

class SoundVolumeMasterTable final : public AbstractMasterTable<SoundVolumeMaster> {
public:
    static const Row* GetData(int inType, std::string_view inName)
    {
        return first({{&Row::Type, inType}, {&Row::Name, inName}});
    }
};

}
