#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// A stand-in until there is an event: the base of what an event keeps during its sortie. The map only hands it on.
class EventData : public Counted { };

}
