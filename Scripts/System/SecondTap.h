#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// A double tap's second half. Where the first has put something else under the finger, it would press that unread.
class SecondTap {
public:
    static Task<> Ignore(CancellationToken inToken);
};

}
