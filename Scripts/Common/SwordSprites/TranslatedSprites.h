#pragma once

#include "Engine/Graphics/SpriteAtlas.h"

namespace Morvek {

// The same sprites, but for those of which a language's atlas has its own under the same name: a sword's type is
// written in kanji, except in English.
inline std::vector<Ref<Sprite>> TranslatedSprites(std::vector<Ref<Sprite>> inSprites, const Ref<SpriteAtlas>& inAtlas)
{
    for (Ref<Sprite>& sprite : inSprites) {
        if (Sprite* const translated = sprite && inAtlas ? inAtlas->Find(sprite->Name()) : nullptr)
            sprite = translated;
    }
    return inSprites;
}

}
