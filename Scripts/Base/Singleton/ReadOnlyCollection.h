#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

class ReadOnlyCollection {
public:
    // The one empty list of this type, for those who return references.
    template<class T>
    static const std::vector<T>& Empty()
    {
        static const std::vector<T> s_empty;
        return s_empty;
    }
};

}
