/*
 * Holds the effect that goes with an anniversary and a sword; GetData needs both ids to pick a
 * row.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct AnniversaryEffectMaster {
    int AnniversaryId, SwordId;
    // The view shows the stored form, so each ";" must become "," again before a JSON parser reads
    // it: {"a":1;"b":2} stands for {"a":1,"b":2}.
    std::string_view EffectJson; // a JSON object with ";" in place of each ","
    int EffectType;

    RECORD(AnniversaryEffectMaster, AnniversaryId, SwordId, EffectJson, EffectType)
};

class AnniversaryEffectMasterTable final : public AbstractMasterTable<AnniversaryEffectMaster> {
public:
    static const Row* GetData(int inAnniversaryId, int inSwordId)
    {
        return firstOrException({{&Row::AnniversaryId, inAnniversaryId}, {&Row::SwordId, inSwordId}});
    }
};

}
