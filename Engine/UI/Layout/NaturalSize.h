#pragma once

#include "Engine/Core/Math.h"

namespace Engine {

// How large a thing is when its view doesn't say. Components that know (a picture, a line of text) implement it.
class INaturalSize {
public:
    virtual ~INaturalSize() = default;
    // 0 in a direction: as wide or as high as the parent. Below 0: as what is in it, now and later.
    virtual Vec2 NaturalSize() const = 0;
};

}
