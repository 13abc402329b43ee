#pragma once

#include "Scripts/MasterData/MasterTable.h"
#include "Tools/Pack/TableText.h"
#include "Tools/Pack/Workplace.h"

namespace Pack {

// Goes through a table of Content/Tables/ as the game reads it. What `inVisit` misses (it throws std::out_of_range) is
// a mistake of that row.
template<class Table>
void ForEachRow(const Workplace& inPlace, const std::function<void(const typename Table::Row&)>& inVisit,
                std::string_view inLanguage = LANGUAGES[0])
{
    const TableText text(inPlace.At(Engine::Format("Tables/{}.table", Table::Table().Name())), Table::Table());
    const auto rows = text.Table().ReadText(text.Write(inLanguage));
    for (size_t row = 0; row < rows->Count(); ++row) {
        try {
            inVisit(*reinterpret_cast<const Table::Row*>(rows->At(row)));
        } catch (const std::out_of_range& missing) {
            text.Fail(row, missing.what());
        }
    }
}

}
