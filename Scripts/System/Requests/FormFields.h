#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// Form fields of a request, in their order: {{"party_no", "1"}, {"sword", "12,15"}}.
using FormFields = std::vector<std::pair<std::string, std::string>>;

}
