#pragma once

#include "Engine/Graphics/Texture.h"
#include "Engine/UI/Graphic.h"

namespace Engine {

// Shows a texture, or a part of one: a camera's picture, a movie, a loaded picture.
class RawImage final : public Graphic {
    COMPONENT(RawImage, Graphic)
public:
    Texture* GetTexture() const { return m_texture.Get(); }
    void SetTexture(Ref<Texture> inTexture);

    SizeRequest RequestAlong(Axis inAxis) override;

private:
    void paint(Painter& inPainter, Color inColor) override;

    OptionalRef<Texture> m_texture;
    Rect m_part {0, 0, 1, 1}; // of the texture
};

}
