#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The base of replies that sword lists take to refresh themselves.
struct AbstractEmptyApi {
    virtual ~AbstractEmptyApi() = default;
};

}
