#pragma once

#include "Scripts/System/SceneArguments.h"

namespace Morvek {

struct HomeSceneArguments final : SceneArguments {
    explicit HomeSceneArguments(bool inNeedPlayFirstVoice) : NeedPlayFirstVoice(inNeedPlayFirstVoice) { }

    const bool NeedPlayFirstVoice; // the secretary greets the player as after the title
};

}
