#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// A desktop's stand-in for the phone's two cameras: each of them looks at a painting, by the device's clock.
class PaintedCameras {
public:
    static void GiveToPhone();
};

}
