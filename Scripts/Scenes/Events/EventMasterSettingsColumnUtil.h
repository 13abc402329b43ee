#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

struct EventMasterSettingsColumnUtil {
    // When the running event's passes come back, as it is shown. Empty for a type whose tab has no passes or dice.
    static std::string GetCostRecoveryTime();
};

}
