/*
 * Turns sprites, rectangles, polygons and glyphs into lists of corners and hands them to the Work
 * behind the painter, which gathers and draws them. Stretched, sliced and tiled sprites are all
 * broken into rectangles that go through DrawRect. Transform, blend and material are only noted in
 * the work's settings and apply to what is drawn after them. Begin puts fresh settings in place
 * and End brings the old ones back, so they are set after Begin.
 */
#include "Engine/Graphics/Painter.h"

#include "Engine/Graphics/PainterWork.h"
#include "Engine/Graphics/RenderTarget.h"

namespace Engine {

namespace {

// The corners run around the rectangle, so that the fan made in Work::Add fills it. Corners 0 and
// 2 are opposite ones, which Work::sparePixels takes as the diagonal.
std::array<PaintVertex, 4> quad(const Rect& inPlace, const Rect& inTexture, Color inColor)
{
    const Vec2 min = inPlace.Min(), max = inPlace.Max(), uvMin = inTexture.Min(), uvMax = inTexture.Max();
    return {{{{min.x, min.y}, uvMin, inColor},
             {{min.x, max.y}, {uvMin.x, uvMax.y}, inColor},
             {{max.x, max.y}, uvMax, inColor},
             {{max.x, min.y}, {uvMax.x, uvMin.y}, inColor}}};
}

// Where the edges of a sliced sprite fall along one axis: in the rectangle and in the texture.
struct Cuts {
    std::array<float, 4> place;
    std::array<float, 4> texture;
};

// Borders are given in pixels of the sprite. From 0 with length 100 and borders of 30 and 20 at
// one unit per pixel, the places are 0, 30, 80 and 100. With length 25 the scale halves and they
// are 0, 15, 15 and 25, which leaves the middle empty. The texture's cuts don't shrink.
Cuts cut(float inBegin, float inLength, float inTexture, float inTextureLength, float inFirst, float inLast,
         float inPixels, float inUnitsPerPixel)
{
    // Edges that don't fit shrink together.
    const float edges = (inFirst + inLast) * inUnitsPerPixel;
    const float scale = inUnitsPerPixel * (edges > inLength ? inLength / edges : 1);
    const float end = inBegin + inLength, textureEnd = inTexture + inTextureLength;
    return {{inBegin, inBegin + inFirst * scale, end - inLast * scale, end},
            {inTexture, inTexture + inFirst / inPixels * inTextureLength,
             textureEnd - inLast / inPixels * inTextureLength, textureEnd}};
}

}

Painter::Painter() : m_work(std::make_unique<Work>()) { }
Painter::~Painter() = default;

void Painter::Begin(RenderTarget& inTarget, const Matrix& inWorldToClip, std::optional<Color> inClear)
{
    m_work->Begin(inTarget.GetFrameBuffer(), inWorldToClip);
    if (inClear)
        Clear(*inClear);
}

void Painter::End() { m_work->End(); }
void Painter::SetView(const Matrix& inWorldToClip) { m_work->SetView(inWorldToClip); }
void Painter::Clear(Color inColor) { m_work->Clear(inColor); }
void Painter::Filter(Material& inMaterial) { m_work->Filter(inMaterial); }
void Painter::SetTransform(const Matrix& inToWorld) { m_work->settings.toWorld = inToWorld; }
void Painter::SetBlend(Blend inBlend)
{
    // Adding needs no state of the device: it is a colour without alpha.
    m_work->settings.isAdded = inBlend == Blend::Additive;
    // isAdded is no part of the state that batches compare, so normal and added things can share
    // one.
    m_work->settings.state.blend = inBlend == Blend::Additive ? Blend::Normal : inBlend;
}

void Painter::SetMaterial(Material* inMaterial) { m_work->settings.state.material = inMaterial; }
float Painter::PixelsPerUnit() const { return m_work->PixelsPerUnit(); }
const Painter::Counts& Painter::GetCounts() const { return m_work->counts; }

void Painter::DrawSprite(const Sprite& inSprite, const Rect& inRect, Color inColor)
{
    if (const Texture* texture = inSprite.GetTexture())
        DrawRect(inRect, inColor, texture, inSprite.TextureRect());
}

void Painter::DrawSliced(const Sprite& inSprite, const Rect& inRect, Color inColor, float inBorderScale,
                         bool inHasCentre)
{
    const Texture* texture = inSprite.GetTexture();
    if (!texture)
        return;
    const Vec4& border = inSprite.Border();
    if (border == Vec4 {} && inHasCentre)
        return DrawRect(inRect, inColor, texture, inSprite.TextureRect());

    const Rect& uv = inSprite.TextureRect();
    const Vec2 pixels = inSprite.Pixels().Size();
    // Units per pixel of the border: at 100 pixels per unit and a border scale of 2, a border of
    // 10 pixels is 0.2 units wide.
    const float scale = inBorderScale / inSprite.PixelsPerUnit();
    const Cuts x = cut(inRect.x, inRect.width, uv.x, uv.width, border.x, border.z, pixels.x, scale);
    const Cuts y = cut(inRect.y, inRect.height, uv.y, uv.height, border.y, border.w, pixels.y, scale);
    for (size_t row = 0; row < 3; ++row) {
        for (size_t column = 0; column < 3; ++column) {
            const Rect place = Rect::Between({x.place[column], y.place[row]}, {x.place[column + 1], y.place[row + 1]});
            if (place.width <= 0 || place.height <= 0 || (row == 1 && column == 1 && !inHasCentre))
                continue;
            DrawRect(place, inColor, texture,
                     Rect::Between({x.texture[column], y.texture[row]}, {x.texture[column + 1], y.texture[row + 1]}));
        }
    }
}

void Painter::DrawTiled(const Sprite& inSprite, const Rect& inRect, Color inColor, float inScale)
{
    constexpr float MAX_TILES = 100; // along one side
    const Texture* texture = inSprite.GetTexture();
    if (!texture || inRect.width <= 0 || inRect.height <= 0)
        return;
    const Rect& uv = inSprite.TextureRect();
    // The lower bound stretches tiles that are too small: a side of 1000 with tiles of 2 gets
    // tiles of 10. It also keeps the loops moving when the sprite has no size.
    const Vec2 tile {std::max(inSprite.Size().x * inScale, inRect.width / MAX_TILES),
                     std::max(inSprite.Size().y * inScale, inRect.height / MAX_TILES)};
    for (float y = 0; y < inRect.height; y += tile.y) {
        const float height = std::min(tile.y, inRect.height - y);
        for (float x = 0; x < inRect.width; x += tile.x) {
            // The last tile is cut and shows the same share of the texture: on a side of 100,
            // tiles of 30 leave 10 at the end, a third of the texture's width.
            const float width = std::min(tile.x, inRect.width - x);
            DrawRect({inRect.x + x, inRect.y + y, width, height}, inColor, texture,
                     {uv.x, uv.y, uv.width * width / tile.x, uv.height * height / tile.y});
        }
    }
}

void Painter::DrawRect(const Rect& inRect, Color inColor, const Texture* inTexture, const Rect& inTextureRect)
{
    m_work->Add(quad(inRect, inTextureRect, inColor), inTexture, {});
}

void Painter::DrawPolygon(std::span<const PaintVertex> inCorners, const Texture* inTexture)
{
    if (inCorners.size() >= 3)
        m_work->Add(inCorners, inTexture, {});
}

void Painter::DrawGlyph(std::span<const PaintVertex, 4> inCorners, const Texture& inField, float inEdge,
                        float inSoftness)
{
    // A softness of zero tells Add that a thing is no glyph, so a hard edge gets the least value
    // that toShort still turns into 1.
    m_work->Add(inCorners, &inField, {inEdge, std::max(inSoftness, 1.f / 65535)});
}

void Painter::PushClip(const Rect& inRect) { m_work->PushClip(inRect); }
void Painter::PopClip() { m_work->PopClip(); }
void Painter::BeginMask(bool inIsShown) { m_work->BeginMask(inIsShown); }
void Painter::EndMask() { m_work->EndMask(); }
void Painter::PopMask() { m_work->PopMask(); }

}
