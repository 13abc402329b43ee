#include "Scripts/Base/Utility/GarbageManager.h"

#include "Engine/Graphics/Sprite.h"

namespace Morvek {

VIEW(GarbageManager)

namespace {

using List = std::vector<Ref<Object>>;

void removeFirst(List& ioList, const Object& inObject)
{
    const auto found = std::ranges::find_if(ioList, [&inObject](const auto& one) { return one == &inObject; });
    if (found != ioList.end())
        ioList.erase(found);
}

void clean(List& ioList)
{
    for (const Ref<Object>& object : std::exchange(ioList, {}))
        DestroyNow(object);
}

}

void GarbageManager::AddTexture2DToList(Texture& inTexture) { m_textureList.emplace_back(&inTexture); }
void GarbageManager::AddSpriteToList(Sprite& inSprite) { m_spriteList.emplace_back(&inSprite); }
void GarbageManager::AddObjectToList(GameObject& inObject) { m_objectList.emplace_back(&inObject); }
void GarbageManager::RemoveTexture2DFromList(Texture& inTexture) { removeFirst(m_textureList, inTexture); }
void GarbageManager::RemoveSpriteFromList(Sprite& inSprite) { removeFirst(m_spriteList, inSprite); }
void GarbageManager::RemoveObjectFromList(GameObject& inObject) { removeFirst(m_objectList, inObject); }

void GarbageManager::UnloadAssetBeforeNewScene()
{
    clean(m_objectList);
    UnloadTextureGarbage();
}

void GarbageManager::UnloadTextureGarbage()
{
    clean(m_textureList);
    clean(m_spriteList);
}

void GarbageManager::UnloadSingleTexture(Texture& inTexture)
{
    RemoveTexture2DFromList(inTexture);
    DestroyNow(&inTexture);
}

void GarbageManager::UnloadSingleSprite(Sprite& inSprite)
{
    RemoveSpriteFromList(inSprite);
    DestroyNow(&inSprite);
}

}
