#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class IDisableable : public Counted {
public:
    virtual void Enable() = 0;
    virtual void Disable() = 0;
};

// Warns who moves too fast, and asks who has taken back the permission to know the place. Silent while disabled.
class ILocationMonitor : public IDisableable {
public:
    virtual void Initialize() = 0;
};

}
