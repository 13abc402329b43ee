#pragma once

#include "Engine/Graphics/Texture.h"

namespace Engine {

struct AssetFile;

// A part of a texture, with what is needed to place it.
class Sprite final : public Object {
public:
    explicit Sprite(Texture& inTexture);
    Sprite(Texture& inTexture, Rect inPixels, Vec2 inPivot = Vec2::HALF, Vec4 inBorder = {});

    Texture* GetTexture() const { return m_texture.Get(); } // none once the texture is gone
    const Rect& Pixels() const { return m_pixels; }
    Vec2 Pivot() const { return m_pivot; }
    // Widths of the left, bottom, right and top edge that keep their size when the sprite is drawn sliced.
    const Vec4& Border() const { return m_border; }
    float PixelsPerUnit() const { return m_pixelsPerUnit; }
    void SetPixelsPerUnit(float inPixels) { m_pixelsPerUnit = inPixels; }
    Vec2 Size() const { return m_pixels.Size() / m_pixelsPerUnit; } // in units

    // The texture goes with it.
    void OwnTexture() { m_ownsTexture = true; }

    // Where it lies in its texture, from 0 to 1.
    const Rect& TextureRect() const { return m_textureRect; }

    // What the content says of a picture: "border=24,24,24,24 pivot=0.5,0 scale=2", all in its own units.
    static Sprite* Make(Texture& inTexture, const Rect& inPixels, const AssetFile& inSettings);

protected:
    void onDestroyed() override;

private:
    Ref<Texture> m_texture;
    Rect m_pixels;
    Rect m_textureRect;
    Vec2 m_pivot;
    Vec4 m_border;
    float m_pixelsPerUnit = 1;
    bool m_ownsTexture = false;
};

}
