/*
 * Holds the fox's texts for events; all lookups come from FoxTextTable, and only the row type is
 * set here.
 */
#pragma once

#include "Scripts/MasterData/FoxTextTable.h"

namespace Morvek {

struct EventFoxTextMaster {
    int TextId;
    std::string_view FileName, Text;

    RECORD(EventFoxTextMaster, TextId, FileName, Text)
};

class EventFoxTextMasterTable final : public FoxTextTable<EventFoxTextMaster> { };

}
