#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Covers the screen while it turns upright for the walk mode or lies down again. The cover stays on its last picture
// until the linked component is gone with its scene. Each is done when the cover's animation is.
class OrientationTransition {
public:
    enum class OrientationType { HV = 0, VH = 1 };

    static Task<> PlayHV(Ref<Component> inLinked, CancellationToken inToken)
    {
        return play(OrientationType::HV, inLinked, std::move(inToken));
    }
    static Task<> PlayVH(Ref<Component> inLinked, CancellationToken inToken)
    {
        return play(OrientationType::VH, inLinked, std::move(inToken));
    }

private:
    static Task<> play(OrientationType inType, Ref<Component> inLinked, CancellationToken inToken);
};

}
