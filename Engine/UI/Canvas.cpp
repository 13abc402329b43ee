/*
 * Fits root canvases to the screen or to their camera, draws the objects below them, and finds the
 * graphics under a touch. Drawing and touching walk the same tree by the same rules: a canvas
 * draws its members from back to front, and each member goes down its objects, leaving out
 * canvases that have their own turn. The touch search collects in drawing order and then reverses,
 * so a change to one walk needs the same change in the other. Size and scale come from the pixels
 * and the root's reference size, not from the rectangle, which fit only writes.
 */
#include "Engine/UI/Canvas.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Graphics/Painter.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Camera.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Drawing.h"
#include "Engine/UI/Graphic.h"
#include "Engine/UI/Layout/Layout.h"
#include "Engine/UI/SortingLayers.h"

namespace Engine {

VIEW(Canvas, m_camera, m_distance, m_referenceSize, m_isSortingItself, m_isSortingGroup, m_isCatchingTouches)

namespace {

// The roots get their size first, so that the layouts arranged after them work with the screen as
// it is in this frame.
[[maybe_unused]] const bool s_arrangesAll = FrameLoop::AddSystem(FrameLoop::Step::Layout, [] {
    Canvas::FitAll();
    Layout::ArrangeAll();
});

// A component that is disabled counts as none, so a canvas or group that is switched off doesn't
// affect the walks below.
template<class T>
const T* findOn(const GameObject& inObject)
{
    for (const Component* component : inObject.Components()) {
        if (component->GetType().Is(T::StaticType()) && component->IsActiveAndEnabled())
            return static_cast<const T*>(component);
    }
    return nullptr;
}

// Where a canvas is drawn, in pixels.
Rect pixelRectOf(const Canvas& inCanvas)
{
    return inCanvas.GetCamera() ? inCanvas.GetCamera()->PixelRect() : Rect::Between({}, Screen::Size());
}

// From -1 to 1 across the canvas.
Vec2 toClip(const Canvas& inCanvas, Vec2 inPixel)
{
    const Rect pixels = pixelRectOf(inCanvas);
    // On 1136 x 640 pixels, the pixel (852, 320) gives 0.75 * 2 - 1 = 0.5 and 0.
    return (inPixel - pixels.Min()) / pixels.Size() * 2 - Vec2::ONE;
}

// Where the plane of a rectangle shows this point of the picture (-1 to 1); none when it is seen from its edge.
std::optional<Vec2> pointOnPlane(const Matrix& inToClip, Vec2 inClip)
{
    // A point (x, y, 0) of the plane shows at clip x = (m[0]x + m[4]y + m[12]) / (m[3]x + m[7]y +
    // m[15]), and likewise for y. Multiplied out, these are two linear equations, ax + by = c and
    // dx + ey = f, solved here by determinants. The third column plays no part, as z is 0 on the
    // plane.
    const auto& m = inToClip.m;
    const float a = m[0] - inClip.x * m[3], b = m[4] - inClip.x * m[7], c = inClip.x * m[15] - m[12];
    const float d = m[1] - inClip.y * m[3], e = m[5] - inClip.y * m[7], f = inClip.y * m[15] - m[13];
    const float determinant = a * e - b * d;
    if (std::abs(determinant) < 1e-12f)
        return {};
    return Vec2 {(c * e - b * f) / determinant, (a * f - c * d) / determinant};
}

}

// What is handed down while looking for what a touch meets.
struct Canvas::Touch {
    // Only referred to, so the matrix must outlive the search; GraphicsAt holds it in a local
    // variable.
    const Matrix& worldToClip;
    Vec2 clip;
    bool isBlocked = false; // groups let it through
};

void Canvas::awake() { fit(); }

// Has an effect only on a root, as GetCamera asks the root and fit leaves other canvases alone.
void Canvas::SetCamera(Ref<Camera> inCamera)
{
    m_camera = inCamera;
    fit();
}

void Canvas::SetReferenceSize(Vec2 inSize)
{
    m_referenceSize = inSize;
    fit();
}

// Goes on past the nearest canvas up to the topmost one, and gives this canvas when there is none
// above.
const Canvas& Canvas::Root() const
{
    const Canvas* root = this;
    for (const GameObject* object = GetGameObject().Parent(); object; object = object->Parent()) {
        if (const auto canvas = object->GetComponent<Canvas>())
            root = canvas.Get();
    }
    return *root;
}

Ref<Canvas> Canvas::Of(const GameObject& inObject) { return inObject.GetComponentInParents<Canvas>(); }

Vec2 Canvas::pixelSize() const { return pixelRectOf(*this).Size(); }

float Canvas::ScaleFactor() const
{
    // For 2048 x 1536 pixels and a reference of 1136 x 640 the ratios are 1.80 and 2.4. The
    // smaller one makes the canvas 1136 x 852 units: the full reference width, and more height.
    const Vec2 ratio = pixelSize() / Root().m_referenceSize;
    return std::min(ratio.x, ratio.y);
}

Vec2 Canvas::Size() const { return pixelSize() / ScaleFactor(); }

void Canvas::FitAll()
{
    for (Renderer* renderer : Renderer::All()) {
        if (renderer->GetType().Is(StaticType()))
            static_cast<Canvas*>(renderer)->fit();
    }
}

void Canvas::fit()
{
    RectTransform* const rect = GetTransform().AsRect();
    if (!rect || !isRoot())
        return;
    const Vec2 size = Size();
    // These values stay without a camera: the canvas is centred on the origin, and one unit of the
    // world is one of its own, as worldToClip expects.
    Vec3 place;
    Vec3 angles;
    float scale = 1;
    if (const Camera* const camera = m_camera.Get()) {
        place = camera->ViewportToWorld(Vec2::HALF, m_distance);
        angles = camera->GetTransform().LocalAngles();
        // Makes the canvas as high as what the camera sees at that distance: 640 units of the
        // world for 852 of the canvas give 0.75.
        scale = camera->ViewSize(m_distance).y / size.y;
    }
    rect->SetAnchors(Vec2::HALF, Vec2::HALF);
    rect->SetPivot(Vec2::HALF);
    rect->SetSizeDelta(size);
    // Written only on a change, since fit runs in every frame and a canvas mostly stays where it
    // is.
    if (rect->LocalPosition() != place)
        rect->SetLocalPosition(place);
    if (rect->LocalAngles() != angles)
        rect->SetLocalAngles(angles);
    if (rect->LocalScale() != Vec3(scale, scale, scale))
        rect->SetLocalScale({scale, scale, scale});
}

Matrix Canvas::worldToClip() const
{
    if (const Camera* const camera = GetCamera())
        return camera->WorldToClip();
    const Vec2 size = Size();
    return Matrix::Orthographic({-size.x / 2, -size.y / 2, size.x, size.y}, -1000, 1000);
}

// Whether the canvas is drawn in its own right: a root is, and so is one that sorts itself, unless
// a sorting group above draws it.
bool Canvas::isStandingAlone() const
{
    if (!m_isSortingItself)
        return isRoot();
    return !sortingGroupAbove();
}

const Canvas* Canvas::sortingGroupAbove() const
{
    for (const GameObject* object = GetGameObject().Parent(); object; object = object->Parent()) {
        const Canvas* const canvas = findOn<Canvas>(*object);
        if (canvas && canvas->m_isSortingGroup)
            return canvas;
    }
    return nullptr;
}

std::vector<const Canvas*> Canvas::members() const
{
    std::vector<const Canvas*> members {this};
    if (!m_isSortingGroup)
        return members;
    for (const Canvas* canvas : GetGameObject().GetComponentsInChildren<Canvas>()) {
        // The last condition leaves canvases in a deeper group to that group. It also keeps this
        // canvas from being listed twice, as its own search begins at its parent.
        if (canvas->m_isSortingItself && canvas->IsActiveAndEnabled() && canvas->sortingGroupAbove() == this)
            members.push_back(canvas);
    }
    // The group's own content takes part with its own order: beside members of -1 and 1 in the
    // same layer, an order of 0 puts it between them. On a tie it stays behind, as it was first in
    // the list.
    std::ranges::stable_sort(members, {}, [](const Canvas* canvas) {
        return std::pair(SortingLayers::RankOf(canvas->m_sortingLayer), canvas->m_sortingOrder);
    });
    return members;
}

bool Canvas::isDrawnBy(const Camera* inCamera) const
{
    return isStandingAlone() && GetCamera() == inCamera && (!inCamera || Renderer::isDrawnBy(inCamera));
}

void Canvas::DrawTo(Painter& inPainter)
{
    // With a camera the view is already set, and may be squeezed into a viewport; setting it again
    // would undo that.
    if (!GetCamera())
        inPainter.SetView(worldToClip());
    drawMembers(inPainter);
}

void Canvas::drawMembers(Painter& inPainter) const
{
    for (const Canvas* canvas : members()) {
        const GameObject* const parent = canvas->GetGameObject().Parent();
        // The walk starts at the canvas's own object, so the groups above it have to be counted in
        // here.
        Drawing drawing {inPainter, parent ? CanvasGroup::AlphaOf(*parent) : 1};
        canvas->drawTree(canvas->GetGameObject(), drawing);
    }
}

void Canvas::drawTree(GameObject& inObject, Drawing& inDrawing) const
{
    if (!inObject.IsActive())
        return;
    const Canvas* const canvas = findOn<Canvas>(inObject);
    if (canvas && canvas != this && canvas->m_isSortingItself)
        return; // it has its own turn
    if (canvas && canvas != this && canvas->m_isSortingGroup)
        return canvas->drawMembers(inDrawing.painter);
    const float alpha = inDrawing.alpha;
    // A group of 0.5 within another of 0.5 draws at 0.25; if it ignores its parents, at 0.5.
    if (const auto* const group = findOn<CanvasGroup>(inObject))
        inDrawing.alpha = group->Alpha() * (group->IsIgnoringParents() ? 1 : alpha);
    const std::vector<Component*>& components = inObject.Components();
    for (Component* component : components) {
        if (component->IsActiveAndEnabled() && component->GetType().Is(InterfacePart::StaticType()))
            static_cast<InterfacePart*>(component)->draw(inDrawing);
    }
    for (GameObject* child : inObject.Children())
        drawTree(*child, inDrawing);
    // Backwards, so that what the parts have pushed is popped in reverse: the last one opened
    // closes first.
    for (size_t i = components.size(); i > 0; --i) {
        Component* const component = components[i - 1];
        if (component->IsActiveAndEnabled() && component->GetType().Is(InterfacePart::StaticType()))
            static_cast<InterfacePart*>(component)->drawAfterChildren(inDrawing);
    }
    // The drawing is shared with the siblings, which must not inherit the alpha of this object's
    // group.
    inDrawing.alpha = alpha;
}

Vec2 Canvas::PointIn(const RectTransform& inRect, Vec2 inPixel)
{
    const auto canvas = Of(inRect.GetGameObject());
    if (!canvas)
        throw std::logic_error(Format("\"{}\" is on no canvas", inRect.GetGameObject().Name()));
    const Vec2 clip = toClip(*canvas, inPixel);
    // A rectangle seen from its edge has no such point and gives (0, 0), which can't be told from
    // a real hit there.
    return pointOnPlane(canvas->worldToClip() * inRect.ToWorld(), clip).value_or(Vec2());
}

Vec2 Canvas::ToScreen(Vec3 inWorldPoint) const
{
    return pixelRectOf(*this).Min() + (worldToClip().Point(inWorldPoint).XY() + Vec2::ONE) / 2 * pixelSize();
}

std::vector<Graphic*> Canvas::GraphicsAt(Vec2 inPixel) const
{
    std::vector<Graphic*> found;
    const Matrix view = worldToClip();
    collectFromMembers({view, toClip(*this, inPixel)}, found);
    std::ranges::reverse(found);
    return found;
}

void Canvas::collectFromMembers(const Touch& inTouch, std::vector<Graphic*>& outFound) const
{
    for (const Canvas* canvas : members()) {
        const GameObject* const parent = canvas->GetGameObject().Parent();
        // As with alpha, groups above the canvas lie outside the walk and are asked beforehand.
        const bool isBlocked = parent && !CanvasGroup::IsBlockingTouches(*parent);
        canvas->collectGraphicsAt(canvas->GetGameObject(), {inTouch.worldToClip, inTouch.clip, isBlocked}, outFound);
    }
}

std::vector<Graphic*> Canvas::AllGraphicsAt(Vec2 inPixel)
{
    std::vector<Graphic*> found;
    const auto collect = [&found, inPixel](const Camera* camera) {
        const std::vector<Renderer*> renderers = SortedFor(camera);
        for (size_t i = renderers.size(); i > 0; --i) {
            if (!renderers[i - 1]->GetType().Is(StaticType()))
                continue;
            const auto part = static_cast<Canvas*>(renderers[i - 1])->GraphicsAt(inPixel);
            found.insert(found.end(), part.begin(), part.end());
        }
    };
    // Goes against the drawing order: canvases without a camera are drawn last and lie on top,
    // then come the cameras from the last to the first.
    collect(nullptr);
    const std::vector<Camera*> cameras = Camera::InOrder();
    for (size_t i = cameras.size(); i > 0; --i) {
        if (!cameras[i - 1]->Target())
            collect(cameras[i - 1]);
    }
    return found;
}

// The touch is passed by value, so what a group changes in it holds for this object and those
// below, not for its siblings.
void Canvas::collectGraphicsAt(GameObject& inObject, Touch inTouch, std::vector<Graphic*>& outFound) const
{
    const RectTransform* const rect = inObject.GetTransform().AsRect();
    if (!inObject.IsActive() || !rect)
        return;
    const Canvas* const canvas = findOn<Canvas>(inObject);
    if (canvas && (!canvas->m_isCatchingTouches || (canvas != this && canvas->m_isSortingItself)))
        return;
    if (canvas && canvas != this && canvas->m_isSortingGroup)
        return canvas->collectFromMembers(inTouch, outFound);
    std::optional<Vec2> point;
    Graphic* graphic = nullptr;
    for (Component* component : inObject.Components()) {
        const ComponentType& type = component->GetType();
        if (!component->IsActiveAndEnabled() || !type.Is(InterfacePart::StaticType()))
            continue;
        if (type.Is(CanvasGroup::StaticType())) {
            const CanvasGroup& group = static_cast<CanvasGroup&>(*component);
            // A group that lets touches through blocks the search whatever is above it. One that
            // catches them lifts an outer block only if it ignores its parents.
            inTouch.isBlocked = !group.IsBlockingTouches() || (inTouch.isBlocked && !group.IsIgnoringParents());
            continue;
        }
        if (!point)
            point = pointOnPlane(inTouch.worldToClip * rect->ToWorld(), inTouch.clip);
        // One part that refuses the point, such as a clip rectangle, ends the search for this
        // object and everything below it.
        if (!point || !static_cast<InterfacePart*>(component)->letsTouchThrough(*point))
            return;
        if (type.Is(Graphic::StaticType()))
            graphic = static_cast<Graphic*>(component);
    }
    // The point is set whenever there is a graphic, because the loop returns before it takes a
    // graphic without one.
    if (graphic && !inTouch.isBlocked && graphic->IsCatchingTouches() && graphic->IsHit(*point))
        outFound.push_back(graphic);
    for (GameObject* child : inObject.Children())
        collectGraphicsAt(*child, inTouch, outFound);
}

}
