#pragma once

#include "Scripts/Common/Engine.h"

namespace Morvek {

// The names of the game servers in the current language, by the server's id. Unknown ids have none.
class WorldConstants {
public:
    static std::string MainTitleOf(int inWorldId);
    static std::string SubTitleOf(int inWorldId);
    static std::string_view IconOf(int inWorldId); // in the atlas of the icons
};

}
