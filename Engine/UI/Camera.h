#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"

namespace Engine {

class Material;
class Painter;
class RenderTarget;

// Draws what stands before it, along its z axis, onto the screen or into a texture. Cameras draw in their order.
class Camera final : public Component {
    COMPONENT(Camera, Component)
public:
    int Order() const { return m_order; }
    void SetOrder(int inOrder) { m_order = inOrder; }

    void SetPerspective(bool inIsPerspective) { m_isPerspective = inIsPerspective; }
    // The part of the world that it shows at some distance: width and height.
    Vec2 ViewSize(float inDistance) const;

    // Only objects on these layers are drawn.
    uint32_t SeenLayers() const { return m_seenLayers; }
    void SetSeenLayers(uint32_t inMask) { m_seenLayers = inMask; }

    // Fills the picture before drawing. Without it, what earlier cameras drew stays.
    void SetBackground(std::optional<Color> inColor);
    // Into a texture in place of the screen. A view names one by its file: RenderTarget.h.
    void SetTarget(Ref<RenderTarget> inTarget);
    const Ref<RenderTarget>& Target() const { return m_target; }
    // The part of that picture that it draws into, from 0 to 1. Views write left, bottom, width and height.
    Rect Viewport() const { return {m_viewport.x, m_viewport.y, m_viewport.z, m_viewport.w}; }
    void SetViewport(const Rect& inPart) { m_viewport = {inPart.x, inPart.y, inPart.width, inPart.height}; }
    Rect PixelRect() const; // of the viewport
    Vec2 PixelSize() const { return PixelRect().Size(); }

    // The finished picture passes through these materials, one after another.
    void AddEffect(Material& inMaterial);
    void RemoveEffect(const Material& inMaterial);

    const Observable<Unit>& BeforeDrawing() const { return m_beforeDrawing; }

    Matrix WorldToCamera() const;
    Matrix Projection() const;
    Matrix WorldToClip() const { return Projection() * WorldToCamera(); }
    // Pixels from the lower left, and the distance from the camera as z.
    Vec3 WorldToScreen(Vec3 inPoint) const;
    Vec3 ScreenToWorld(Vec2 inPixel, float inDistance) const;
    // The same with 0 to 1 in place of pixels.
    Vec3 WorldToViewport(Vec3 inPoint) const;
    Vec3 ViewportToWorld(Vec2 inPart, float inDistance) const;

    // The first one that is active, by its order.
    static Camera* Main();
    static std::vector<Camera*> InOrder();

    void Draw(Painter& inPainter);

private:
    void awake() override;
    void onEnable() override;
    void onDisable() override;

    void beginViewport(Painter& inPainter) const;

    int m_order = 0;
    bool m_isPerspective = false;
    float m_halfHeight = 320; // that it shows without perspective, in units
    float m_fieldOfView = 60; // from bottom to top, in degrees
    float m_near = 0.3f;
    float m_far = 1000;
    std::vector<std::string> m_layers; // by name; none: all
    uint32_t m_seenLayers = ~0u;
    bool m_hasBackground = true;
    Color m_background = Color::BLACK;
    OptionalRef<RenderTarget> m_target;
    Vec4 m_viewport {0, 0, 1, 1};
    std::vector<Ref<Material>> m_effects;
    Subject<> m_beforeDrawing;
};

}
