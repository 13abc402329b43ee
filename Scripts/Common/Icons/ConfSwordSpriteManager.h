#pragma once

#include "Scripts/Common/Singleton/SingletonMonoBehaviour.h"

namespace Morvek {

// Keeps the pictures of the swords' cards for one scene. No screen shows a card yet, so no scene carries one of these.
class ConfSwordSpriteManager final : public SingletonMonoBehaviour<ConfSwordSpriteManager> {
    COMPONENT(ConfSwordSpriteManager, Component)
public:
    void UnloadAssetBeforeNewScene() { }
};

}
