/*
 * Holds the lists of scenes for the memory page. Plain scenes and those of the parallel past are
 * flat lists, while event and story scenes are grouped by key, with two popup flags beside them.
 */
#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// /memory/index
struct MemoryApi {
    std::vector<int> scene;
    OrderedMap<int, std::vector<int>> event_scene;
    OrderedMap<int, std::vector<int>> story_scene;
    std::vector<int> open_scene;
    bool story_open_popup = false;
    bool parallel_past_open_popup = false;
    std::vector<int> parallel_past_scene;

    RECORD(MemoryApi, scene, event_scene, story_scene, open_scene, story_open_popup, parallel_past_open_popup,
           parallel_past_scene)
};

}
