#pragma once

#include "Scripts/Base/Localization/TermKey.h"

namespace Morvek {

// What the game servers are called, and their crests.
class WorldConstants {
public:
    // From the server 1 on.
    using Titles = std::array<TermKey, 21>;
    static const Titles WORLD_MAIN_TITLE_ARRAY;
    static const Titles WORLD_SUB_TITLE_ARRAY;

    // By the server's id. Unknown ids have none.
    static std::string MainTitleOf(int inWorldId);
    static std::string SubTitleOf(int inWorldId);
    static std::string_view IconOf(int inWorldId); // in the atlas of the icons
};

}
