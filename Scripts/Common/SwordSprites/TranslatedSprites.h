#pragma once

#include "Engine/Graphics/SpriteAtlas.h"

namespace Morvek {

// The same sprite, unless a language's atlas has its own under the same name: a sword's type is written in kanji,
// except in English, and a few kanji differ in Chinese.
inline Ref<Sprite> TranslatedSprite(const Ref<Sprite>& inSprite, const Ref<SpriteAtlas>& inAtlas)
{
    Sprite* const translated = inSprite && inAtlas ? inAtlas->Find(inSprite->Name()) : nullptr;
    return translated ? Ref(translated) : inSprite;
}

inline std::vector<Ref<Sprite>> TranslatedSprites(std::vector<Ref<Sprite>> inSprites, const Ref<SpriteAtlas>& inAtlas)
{
    for (Ref<Sprite>& sprite : inSprites)
        sprite = TranslatedSprite(sprite, inAtlas);
    return inSprites;
}

}
