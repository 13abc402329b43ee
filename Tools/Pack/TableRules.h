#pragma once

#include "Tools/Pack/TableText.h"
#include "Tools/Pack/Workplace.h"

namespace Pack {

// Checks what the game takes for granted of single rows: ranges of ids, ranks, steps of experience. A row that breaks
// such a rule is a Mistake.
void CheckRules(const std::vector<TableText>& inTables, const Workplace& inPlace);

}
