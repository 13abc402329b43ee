/*
 * Takes sprites over from the garbage manager and destroys them with itself.
 */
#include "Scripts/System/CacheManager/KeptSprites.h"

#include "Scripts/Base/Utility/GarbageManager.h"

namespace Morvek {

KeptSprites::~KeptSprites()
{
    for (const Ref<Sprite>& sprite : m_sprites)
        DestroyNow(sprite);
}

Ref<Sprite> KeptSprites::Keep(Object* inAsset)
{
    const Ref<Sprite> sprite = dynamic_cast<Sprite*>(inAsset);
    if (!sprite)
        return nullptr;
    // Off that list first; otherwise the next emptying would destroy a sprite still held here.
    GarbageManager::Instance()->RemoveSpriteFromList(*sprite);
    m_sprites.push_back(sprite);
    return sprite;
}

}
