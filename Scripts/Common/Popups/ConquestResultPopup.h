#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

struct ConquestCompleteApi;

// What an expedition has brought. There is nothing to show yet: it closes as soon as it opens.
class ConquestResultPopup {
public:
    static Task<> Show(const ConquestCompleteApi&, CancellationToken) { return {}; }
};

}
