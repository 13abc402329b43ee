/*
 * Keeps the enabled cameras in a list and, when the screen is drawn, lets each one draw in its
 * order, then draws the renderers that belong to no camera. A camera tells its listeners first,
 * then sets its view, fills the background, draws its renderers and filters the result. Drawing
 * and the conversions between world, viewport and pixels share the same matrices and the same
 * pixel rectangle, so a change to one of these moves both what is seen and where it is found.
 */
#include "Engine/UI/Camera.h"

#include "Engine/Core/Static.h"
#include "Engine/Graphics/Material.h"
#include "Engine/Graphics/Painter.h"
#include "Engine/Graphics/RenderTarget.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Scenes/Layers.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Renderer.h"

namespace Engine {

VIEW(Camera, m_order, m_isPerspective, m_halfHeight, m_fieldOfView, m_near, m_far, m_layers, m_hasBackground,
     m_background, m_target, m_viewport, m_effects)

namespace {

Static<std::vector<Camera*>> s_cameras;

void drawScreen(Painter& inPainter)
{
    for (Camera* camera : Camera::InOrder())
        camera->Draw(inPainter);
    for (Renderer* renderer : Renderer::SortedFor(nullptr))
        renderer->DrawTo(inPainter);
}
[[maybe_unused]] const bool s_drawsScreen = Screen::AddDrawer(&drawScreen);

}

void Camera::awake()
{
    if (m_layers.empty())
        return;
    // The default has all bits set, so the names could add nothing to it without this reset.
    m_seenLayers = 0;
    for (const std::string& name : m_layers)
        m_seenLayers |= Layers::MaskOf(Layers::Find(name));
}

void Camera::onEnable() { s_cameras->push_back(this); }
void Camera::onDisable() { std::erase(*s_cameras, this); }

std::vector<Camera*> Camera::InOrder()
{
    std::vector<Camera*> cameras;
    // Going in after its equals leaves cameras of the same order as they were enabled: orders 1,
    // 0, 1 come out as the second, the first, the third.
    for (Camera* camera : *s_cameras)
        cameras.insert(std::ranges::upper_bound(cameras, camera->m_order, {}, &Camera::m_order), camera);
    return cameras;
}

Camera* Camera::Main()
{
    for (Camera* camera : InOrder()) {
        if (!camera->m_target)
            return camera;
    }
    return nullptr;
}

void Camera::SetBackground(std::optional<Color> inColor)
{
    m_hasBackground = inColor.has_value();
    // Without a colour the last one is kept, though it is no longer drawn.
    m_background = inColor.value_or(m_background);
}

void Camera::SetTarget(Ref<RenderTarget> inTarget) { m_target = inTarget; }
void Camera::AddEffect(Material& inMaterial) { m_effects.push_back(&inMaterial); }

void Camera::RemoveEffect(const Material& inMaterial)
{
    std::erase_if(m_effects, [&inMaterial](const Ref<Material>& effect) { return effect == &inMaterial; });
}

Rect Camera::PixelRect() const
{
    const Vec2 whole = m_target ? m_target->Size() : Screen::Size();
    return Rect::Between(Viewport().Min() * whole, Viewport().Max() * whole);
}

Vec2 Camera::ViewSize(float inDistance) const
{
    const float halfAngle = m_fieldOfView / 2 * std::numbers::pi_v<float> / 180;
    // At 60 degrees and distance 1 this is 2 * tan(30 degrees), about 1.155. Without perspective
    // the distance doesn't count, and a half height of 320 gives 640.
    const float height = 2 * (m_isPerspective ? inDistance * std::tan(halfAngle) : m_halfHeight);
    const Vec2 pixels = PixelSize();
    return {height * pixels.x / pixels.y, height};
}

Matrix Camera::WorldToCamera() const
{
    const Matrix& toWorld = GetTransform().ToWorld();
    // Its scale doesn't count.
    Matrix place = toWorld;
    for (size_t axis = 0; axis < 3; ++axis) {
        const size_t column = axis * 4;
        // Each column is one axis of the camera, and dividing it by its length takes out the
        // scale. An axis of length 0 is left alone, since it can't be divided.
        const float length = std::hypot(toWorld.m[column], toWorld.m[column + 1], toWorld.m[column + 2]);
        for (size_t row = 0; row < 3 && length > 0; ++row)
            place.m[column + row] /= length;
    }
    return place.Inverse();
}

Matrix Camera::Projection() const
{
    // Any distance above 0 would do: perspective needs only the ratio, and without it the distance
    // has no effect.
    const Vec2 size = ViewSize(1);
    if (m_isPerspective)
        return Matrix::Perspective(m_fieldOfView, size.x / size.y, m_near, m_far);
    return Matrix::Orthographic({-size.x / 2, -size.y / 2, size.x, size.y}, m_near, m_far);
}

Vec3 Camera::WorldToViewport(Vec3 inPoint) const
{
    const Vec3 seen = WorldToCamera().Point(inPoint);
    const Vec3 clip = Projection().Point(seen);
    // The z is the distance in front of the camera, not the depth from the projection, so
    // ViewportToWorld can take it back.
    return {clip.x / 2 + 0.5f, clip.y / 2 + 0.5f, seen.z};
}

Vec3 Camera::ViewportToWorld(Vec2 inPart, float inDistance) const
{
    const Vec2 seen = (inPart - Vec2::HALF) * ViewSize(inDistance);
    return WorldToCamera().Inverse().Point({seen.x, seen.y, inDistance});
}

Vec3 Camera::WorldToScreen(Vec3 inPoint) const
{
    const Vec3 part = WorldToViewport(inPoint);
    const Vec2 pixel = PixelRect().Min() + part.XY() * PixelSize();
    return {pixel.x, pixel.y, part.z};
}

Vec3 Camera::ScreenToWorld(Vec2 inPixel, float inDistance) const
{
    return ViewportToWorld((inPixel - PixelRect().Min()) / PixelSize(), inDistance);
}

// Fills the viewport alone, and masks all that is drawn to it.
void Camera::beginViewport(Painter& inPainter) const
{
    const Rect part = Rect::Between(Viewport().Min() * 2 - Vec2::ONE, Viewport().Max() * 2 - Vec2::ONE);
    // The rectangle is already given from -1 to 1 across the picture, so no view or transform may
    // move it.
    inPainter.SetView({});
    inPainter.SetTransform({});
    inPainter.SetMaterial(nullptr);
    if (m_hasBackground)
        inPainter.DrawRect(part, m_background);
    inPainter.BeginMask(false);
    inPainter.DrawRect(part, Color::WHITE);
    inPainter.EndMask();
    const Vec2 centre = part.Centre();
    // Squeezes the whole picture into the part: for the right half, width 0.5 and centre 0.5 take
    // x from -1..1 to 0..1.
    inPainter.SetView(Matrix::Placed({centre.x, centre.y, 0}, {}, {m_viewport.z, m_viewport.w, 1}) * WorldToClip());
}

void Camera::Draw(Painter& inPainter)
{
    // Comes before the matrices are computed, so a listener can still move the camera for this
    // picture.
    m_beforeDrawing.Send();
    const bool isWhole = m_viewport == Vec4 {0, 0, 1, 1};
    if (m_target)
        inPainter.Begin(*m_target, WorldToClip(), std::nullopt);
    else
        inPainter.SetView(WorldToClip());
    if (!isWhole)
        beginViewport(inPainter);
    else if (m_hasBackground)
        inPainter.Clear(m_background);
    for (Renderer* renderer : Renderer::SortedFor(this))
        renderer->DrawTo(inPainter);
    // Belongs to the mask from beginViewport, and must come before the effects and whatever is
    // drawn next, or they would be masked too.
    if (!isWhole)
        inPainter.PopMask();
    for (const Ref<Material>& effect : m_effects) {
        if (effect)
            inPainter.Filter(*effect);
    }
    if (m_target)
        inPainter.End();
}

}
