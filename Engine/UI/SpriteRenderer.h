#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Renderer.h"

namespace Engine {

class Material;

// Shows a sprite in the world, its pivot at the object's place.
class SpriteRenderer final : public Renderer {
    COMPONENT(SpriteRenderer, Renderer)
public:
    Sprite* GetSprite() const { return m_sprite.Get(); }
    void SetSprite(Ref<Sprite> inSprite) { m_sprite = inSprite; }
    Vec2 WorldSize() const; // of the sprite, along its own edges
    Color GetColor() const { return m_color; }
    void SetColor(Color inColor) { m_color = inColor; }
    const Ref<Material>& GetMaterial() const { return m_material; }
    void SetMaterial(Ref<Material> inMaterial);

    void DrawTo(Painter& inPainter) override;

private:
    OptionalRef<Sprite> m_sprite;
    Color m_color;
    OptionalRef<Material> m_material;
    bool m_isFlippedX = false;
    bool m_isFlippedY = false;
};

}
