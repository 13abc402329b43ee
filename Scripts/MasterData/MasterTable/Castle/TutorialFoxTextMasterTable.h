#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct TutorialFoxTextMaster {
    int TextId;
    int DeviceType;            // 0 for every device
    std::string_view FileName; // area_number_number
    std::string_view Text;     // messages with ";" between them

    RECORD(TutorialFoxTextMaster, TextId, DeviceType, FileName, Text)
};

class TutorialFoxTextMasterTable final : public AbstractMasterTable<TutorialFoxTextMaster> {
public:
    static std::vector<std::string> GetFoxTextList(std::string_view inFileName); // as the fox says them
};

}
