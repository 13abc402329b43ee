/*
 * Carries a scene's script as raw JSON, whose structure is not fixed here.
 */
#pragma once

#include "Engine/Core/Type.h"
#include "Engine/Data/JsonValue.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// /scene/reproduce and /scene/view
struct SceneReproduceApi {
    JsonValue script;

    RECORD(SceneReproduceApi, script)
};

}
