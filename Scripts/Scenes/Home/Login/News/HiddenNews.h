#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// The news that the player never wants to see again, as the preferences keep them. Id 0 is no news, and never hidden.
class HiddenNews {
public:
    static bool Contains(int inNewsId);
    static void Add(int inNewsId);
    // Forgets what the server offers no more.
    static void KeepOnly(const std::vector<int>& inOfferedIds);
};

}
