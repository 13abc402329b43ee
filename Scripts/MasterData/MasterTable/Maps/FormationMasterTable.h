/*
 * Holds the display texts of the formations, found by FormationId.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct FormationMaster {
    int FormationId;
    /* These views do not own their characters, so they must not outlive the text behind them. */
    std::string_view Name, ShortName, Description, Effect;

    RECORD(FormationMaster, FormationId, Name, ShortName, Description, Effect)
};

class FormationMasterTable final : public AbstractMasterTable<FormationMaster> {
public:
    static const Row* GetData(int inFormationId) { return firstOrException({{&Row::FormationId, inFormationId}}); }
};

}
