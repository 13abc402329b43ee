#pragma once

#include "Scripts/Common/Singleton/SingletonMonoBehaviour.h"

namespace Morvek {

// Keeps the swords' thumbnails for one scene. No screen shows a thumbnail yet, so no scene carries one of these.
class SwordPoolingManager final : public SingletonMonoBehaviour<SwordPoolingManager> {
    COMPONENT(SwordPoolingManager, Component)
public:
    void UnloadAssetBeforeNewScene() { }
};

}
