#include "Engine/Graphics/SpriteAtlas.h"

namespace Engine {

Sprite* SpriteAtlas::Find(std::string_view inName) const
{
    const auto found = std::ranges::find(m_sprites, inName, &Sprite::Name);
    return found == m_sprites.end() ? nullptr : *found;
}

void SpriteAtlas::onDestroyed()
{
    for (Sprite* sprite : std::exchange(m_sprites, {}))
        DestroyNow(sprite);
    for (Texture* texture : std::exchange(m_textures, {}))
        DestroyNow(texture);
}

}
