#pragma once

#include "Engine/Core/Bytes.h"
#include "Scripts/Common/Engine.h"

namespace Engine {
class Sprite;
class Texture;
}

namespace Morvek {

// Sprites from pictures that come as bytes. The next scene change destroys them.
class BytesImageUtil {
public:
    // None for no bytes, and for bytes that are no picture, which is reported quietly.
    static Sprite* CreateSprite(BytesView inBytes, std::string_view inName, bool inIsReadable = false);
    static Sprite& CreateSprite(Texture& inTexture, std::string_view inName);
};

}
