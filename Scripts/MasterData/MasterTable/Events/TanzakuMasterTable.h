#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

// A wish on a strip of paper, for the star festival.
struct TanzakuMaster {
    int TanzakuId;
    std::string_view Text;
    int Color;

    RECORD(TanzakuMaster, TanzakuId, Text, Color)
};

class TanzakuMasterTable final : public AbstractMasterTable<TanzakuMaster> {
public:
    static std::span<const Row> GetAllData() { return all(); }
    static int GetColorId(int inTanzakuId); // an unknown strip is an exception
};

}
