#pragma once

#include "Tools/Pack/TableText.h"
#include "Tools/Pack/Workplace.h"

namespace Pack {

// Checks all tables against each other: a row that names another's id, or a piece of music, must find it, and texts
// that the game reads as JSON or as dates must be such. What is wrong is a Mistake.
void CheckLinks(const std::vector<TableText>& inTables, const Workplace& inPlace);

}
