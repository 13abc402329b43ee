/*
 * Tells the scene which tab to open on.
 */
#pragma once

#include "Scripts/System/SceneArguments.h"

namespace Morvek {

/* The values double as tab indices: Costume is 0, SecretaryBgm 1. */
enum class CollectionTabType { Costume, SecretaryBgm };

struct CollectionSceneArguments final : SceneArguments {
    explicit CollectionSceneArguments(CollectionTabType inTabType) : TabType(inTabType) { }

    const CollectionTabType TabType;
};

}
