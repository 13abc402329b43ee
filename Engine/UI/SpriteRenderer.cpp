/*
 * Draws a sprite with its pivot at the object's origin, and measures it in the world.
 */
#include "Engine/UI/SpriteRenderer.h"

#include "Engine/Graphics/Material.h"
#include "Engine/Graphics/Painter.h"
#include "Engine/Scenes/Transform.h"

namespace Engine {

VIEW(SpriteRenderer, m_sprite, m_color, m_material, m_isFlippedX, m_isFlippedY)

void SpriteRenderer::SetMaterial(Ref<Material> inMaterial) { m_material = inMaterial; }

Vec2 SpriteRenderer::WorldSize() const
{
    if (!m_sprite)
        return {};
    const Matrix& toWorld = GetTransform().ToWorld();
    // Directions leave out the object's position, and their lengths hold however it is turned.
    return {toWorld.Direction({m_sprite->Size().x, 0, 0}).Length(),
            toWorld.Direction({0, m_sprite->Size().y, 0}).Length()};
}

void SpriteRenderer::DrawTo(Painter& inPainter)
{
    if (!m_sprite || m_color.a <= 0)
        return;
    const Vec3 flip {m_isFlippedX ? -1.f : 1.f, m_isFlippedY ? -1.f : 1.f, 1};
    // The flip applies first, in the sprite's own space, so it mirrors about the pivot.
    inPainter.SetTransform(GetTransform().ToWorld() * Matrix::Placed({}, {}, flip));
    inPainter.SetMaterial(m_material.Get());
    // A 100 by 50 sprite with its pivot at (0.5, 0) starts at (-50, 0).
    const Vec2 corner = -(m_sprite->Size() * m_sprite->Pivot());
    inPainter.DrawSprite(*m_sprite, {corner.x, corner.y, m_sprite->Size().x, m_sprite->Size().y}, m_color);
}

}
