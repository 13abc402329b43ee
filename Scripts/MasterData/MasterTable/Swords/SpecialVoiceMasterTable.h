/*
 * Maps a voice category to the name of its voice.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct SpecialVoiceMaster {
    int Category;
    /* SetBit is text, not a number, and is handed on unparsed. */
    std::string_view VoiceName, SetBit;

    RECORD(SpecialVoiceMaster, Category, VoiceName, SetBit)
};

class SpecialVoiceMasterTable final : public AbstractMasterTable<SpecialVoiceMaster> {
public:
    static const Row* GetData(int inCategory) { return firstOrException({{&Row::Category, inCategory}}); }
};

}
