#pragma once

#include "Engine/Graphics/Sprite.h"

namespace Engine {

// Sprites by name. It owns them and the textures given to it.
class SpriteAtlas final : public Object {
public:
    void AddTexture(Texture& inTexture) { m_textures.push_back(&inTexture); }
    void Add(Sprite& inSprite) { m_sprites.push_back(&inSprite); }

    Sprite* Find(std::string_view inName) const;
    const std::vector<Sprite*>& Sprites() const { return m_sprites; }

protected:
    void onDestroyed() override;

private:
    std::vector<Texture*> m_textures;
    std::vector<Sprite*> m_sprites;
};

}
