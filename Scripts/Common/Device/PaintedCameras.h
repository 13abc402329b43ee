#pragma once

#include "Scripts/Common/Engine.h"

namespace Morvek {

// A desktop's stand-in for the phone's two cameras: each of them looks at a painting.
class PaintedCameras {
public:
    static void GiveToPhone();
};

}
