#include "Engine/Graphics/Sprite.h"

namespace Engine {

Sprite::Sprite(Texture& inTexture) : Sprite(inTexture, Rect {0, 0, inTexture.Size().x, inTexture.Size().y}) { }

Sprite::Sprite(Texture& inTexture, Rect inPixels, Vec2 inPivot, Vec4 inBorder)
    : m_texture(&inTexture), m_pixels(inPixels), m_pivot(inPivot), m_border(inBorder)
{
    const Vec2 size = inTexture.Size();
    m_textureRect = {inPixels.x / size.x, inPixels.y / size.y, inPixels.width / size.x, inPixels.height / size.y};
}

}
