#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Sprite;
class Texture;
}

namespace Morvek {

// Base of the components that load pictures for a screen.
class BaseImageLoader : public Component {
    COMPONENT(BaseImageLoader, Component)
protected:
    // Both go at the next scene change.
    void addGarbage(Texture& inTexture, Sprite& inSprite) const;
};

}
