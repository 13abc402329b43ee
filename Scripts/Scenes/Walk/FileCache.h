#pragma once

#include "Scripts/Common/Engine.h"

namespace Morvek {

// The pieces of the walk's map that the device keeps.
class FileCache {
public:
    static void ClearCacheFiles();
};

}
