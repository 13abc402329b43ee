/*
 * Stores texts with a file name under a TextId; the queries come from FoxTextTable.
 */
#pragma once

#include "Scripts/MasterData/FoxTextTable.h"

namespace Morvek {

struct FieldFoxTextMaster {
    int TextId;
    std::string_view FileName, Text;

    RECORD(FieldFoxTextMaster, TextId, FileName, Text)
};

class FieldFoxTextMasterTable final : public FoxTextTable<FieldFoxTextMaster> { };

}
