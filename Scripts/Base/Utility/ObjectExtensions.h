#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

class ObjectExtensions {
public:
    // Returns what it was given, or throws that this argument is missing.
    template<class T>
    static T CheckIfNull(T inObject, std::string_view inParamName)
    {
        return inObject ? std::move(inObject) : throw std::invalid_argument(Format("{} is missing", inParamName));
    }
};

}
