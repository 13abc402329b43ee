#pragma once

#include "Engine/Data/JsonValue.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Loads a few rows into a table of the master data; columns that a test doesn't name are 0 or empty.
//     LoadRows<SwordMasterTable>({{{"SwordId", "3"}, {"Name", "Asanagi"}}});
using MasterRowColumns = std::map<std::string_view, std::string_view>;
std::string MasterRowText(const RecordType& inType, const MasterRowColumns& inColumns);

template<class Table>
void LoadRows(const std::vector<MasterRowColumns>& inRows)
{
    std::string text;
    for (const MasterRowColumns& row : inRows)
        text += MasterRowText(Table::Row::Record(), row);
    JsonValue file;
    file.Set(Table::Row::Record().name, text);
    Table::Load(file);
}

}
