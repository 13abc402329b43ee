/*
 * Carries the tab to open first; the enumerators' values, 0 and 1, serve as tab indexes.
 */
#pragma once

#include "Scripts/System/SceneArguments.h"

namespace Morvek {

enum class MemoryTabType { Recollection, Scene };

struct MemorySceneArguments final : SceneArguments {
    explicit MemorySceneArguments(MemoryTabType inTabType) : TabType(inTabType) { }

    const MemoryTabType TabType;
};

}
