#pragma once

#include "Engine/Core/Bytes.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Sprite;
class TextAsset;
class Texture;
}

namespace Morvek {

// Textures and sprites from pictures that come as bytes. The next scene change destroys them.
class BytesImageUtil {
public:
    // None for no bytes, and for bytes that are no picture, which is reported quietly.
    static Sprite* CreateSprite(BytesView inBytes, std::string_view inFileName, bool inIsReadable = false);
    static Sprite* CreateSprite(const TextAsset* inTextAsset, std::string_view inPrefix, bool inIsReadable = false);
    static Texture* CreateTexture2D(const TextAsset* inTextAsset, std::string_view inPrefix, bool inIsReadable = false);

    // The whole texture, placed by its lower left corner.
    static Sprite& CreateSprite(Texture& inTexture, bool inCanGarbageCollect = true);

private:
    static Texture* createTexture(BytesView inBytes, std::string_view inFileName, bool inIsReadable);
};

}
