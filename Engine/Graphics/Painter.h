#pragma once

#include "Engine/Graphics/Sprite.h"

namespace Engine {

class Material;
class RenderTarget;

enum class Blend : uint8_t {
    Normal,
    Additive,
    Multiply,
    Screen,
};

struct PaintVertex {
    Vec3 position; // in the coordinates that SetTransform sets
    Vec2 uv;       // from 0 to 1, from the lower left
    Color color;
};

// Draws in the order of the calls, in as few batches as it can. It is handed to whoever draws a frame:
//
//     painter.SetTransform(rect.ToWorld());
//     painter.DrawSliced(*sprite, rect.GetRect(), color);
class Painter {
public:
    // What the next calls draw into and through which view, until the matching End. Without a clear colour, what
    // was there stays.
    void Begin(RenderTarget& inTarget, const Matrix& inWorldToClip, std::optional<Color> inClear = Color::CLEAR);
    void End();
    // Another view of the same target: what comes next is seen through another camera.
    void SetView(const Matrix& inWorldToClip);
    void Clear(Color inColor);
    // Draws all that the target shows so far anew, through a material.
    void Filter(Material& inMaterial);

    // How the next things are drawn. Each stays until it is set again.
    void SetTransform(const Matrix& inToWorld);
    void SetBlend(Blend inBlend);
    void SetMaterial(Material* inMaterial); // none: the plain one

    // Stretched over the rectangle.
    void DrawSprite(const Sprite& inSprite, const Rect& inRect, Color inColor = Color::WHITE);
    // The sprite's borders keep their size, times the scale; without a centre only they are drawn.
    void DrawSliced(const Sprite& inSprite, const Rect& inRect, Color inColor = Color::WHITE, float inBorderScale = 1,
                    bool inHasCentre = true);
    // Repeated in its own size, times the scale.
    void DrawTiled(const Sprite& inSprite, const Rect& inRect, Color inColor = Color::WHITE, float inScale = 1);
    // No texture: plain colour.
    void DrawRect(const Rect& inRect, Color inColor, const Texture* inTexture = nullptr,
                  const Rect& inTextureRect = {0, 0, 1, 1});
    // A convex shape, its corners in order.
    void DrawPolygon(std::span<const PaintVertex> inCorners, const Texture* inTexture = nullptr);
    // A glyph of a distance field: its ink begins where the field's value is `inEdge` (0 to 1) and is solid after
    // `inSoftness` more.
    void DrawGlyph(std::span<const PaintVertex, 4> inCorners, const Texture& inField, float inEdge, float inSoftness);

    // Only what lies in the rectangle, in the current transform, and in all clips below it is drawn.
    void PushClip(const Rect& inRect);
    void PopClip();
    // The same for any shape: what is drawn between BeginMask and EndMask is the shape, where it is not clear.
    // Drawing it also shows it, if wanted.
    void BeginMask(bool inIsShown);
    void EndMask();
    void PopMask();

    // Pixels of the target that a unit of the current transform covers.
    float PixelsPerUnit() const;

    // How much this frame cost.
    struct Counts {
        int quads = 0;
        int drawCalls = 0;
        double deviceSeconds = 0; // spent inside the graphics interface
    };
    const Counts& GetCounts() const;

    Painter(const Painter&) = delete;

private:
    friend class Screen;
    struct Work;

    Painter();
    ~Painter();

    std::unique_ptr<Work> m_work;
};

}
