#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// A value, or the failure that kept it away.
template<class T>
struct DataOperationResult {
    T Data {};
    std::exception_ptr Exception;

    bool IsSuccess() const { return !Exception; }
};

}
