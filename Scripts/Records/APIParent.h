#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// What any reply may hold beside its own keys.
struct APIParent {
    std::string now; // the server's time
    std::string t;   // the token of the next request
    int status = 0;

    RECORD(APIParent, now, t, status)
};

}
