#pragma once

#include "Engine/Animation/Tween.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class CanvasGroup;
}

namespace Morvek {

// One shade goes while another one comes up over the same picture by the usual ease, within the same time.
class ShadeChange {
public:
    // Just so fast that what lies below both never darkens beyond the new one, nor lights up. The opacity is that of
    // either at its full strength.
    static Shared<Tween> LetGo(CanvasGroup& ioShade, float inOpacity, float inSeconds);
};

}
