#pragma once

#include "Tools/Pack/Workplace.h"

namespace Pack {

// Grows the town of Content/Town/ and writes it down for the server.
void DraftTown(const Workplace& inPlace);

}
