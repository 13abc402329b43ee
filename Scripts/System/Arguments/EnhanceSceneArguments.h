#pragma once

#include "Scripts/System/SceneArguments.h"

namespace Morvek {

enum class EnhanceType { Composition, Union };

// The tab that the enhancement screen opens on, and the sword whose detail it shows at once.
struct EnhanceSceneArguments final : SceneArguments {
    explicit EnhanceSceneArguments(EnhanceType inType, int inSwordSerialId = 0)
        : Type(inType), SwordSerialId(inSwordSerialId)
    {
    }

    const EnhanceType Type;
    const int SwordSerialId; // 0: none
};

}
