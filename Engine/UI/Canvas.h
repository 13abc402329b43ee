#pragma once

#include "Engine/UI/Renderer.h"

namespace Engine {

class Graphic;
class RectTransform;
struct Drawing;

// The root of an interface. Its rectangle covers the screen; its units are those of the reference size, scaled by the
// smaller of the two ratios, so that the reference size is always wholly on the screen.
//
// A canvas within another one is a part of that, unless it sorts itself: then it stands among the other canvases.
// Below a sorting group it is sorted only among the canvases of that group, which is drawn as one thing at its place.
class Canvas final : public Renderer {
    COMPONENT(Canvas, Renderer)
public:
    // Through a camera, or over everything that cameras draw.
    Camera* GetCamera() const { return Root().m_camera.Get(); }
    void SetCamera(Ref<Camera> inCamera);

    Vec2 ReferenceSize() const { return m_referenceSize; }
    void SetReferenceSize(Vec2 inSize);
    float ScaleFactor() const; // pixels for each unit
    Vec2 Size() const;         // of the whole canvas, in its units

    bool IsSortingItself() const { return m_isSortingItself; }
    void SetSortingItself(bool inIsSortingItself) { m_isSortingItself = inIsSortingItself; }
    // Whether touches find what is on it.
    void SetCatchingTouches(bool inIsCatching) { m_isCatchingTouches = inIsCatching; }

    const Canvas& Root() const;
    static Ref<Canvas> Of(const GameObject& inObject);

    // Where a point of the screen, in pixels, falls on the rectangle, in the rectangle's coordinates.
    static Vec2 PointIn(const RectTransform& inRect, Vec2 inPixel);
    // Where a point of the world stands on the screen, in pixels.
    Vec2 ToScreen(Vec3 inWorldPoint) const;
    // The graphics that a touch there would meet, the uppermost first.
    std::vector<Graphic*> GraphicsAt(Vec2 inPixel) const;
    static std::vector<Graphic*> AllGraphicsAt(Vec2 inPixel); // on all canvases that the screen shows

    void DrawTo(Painter& inPainter) override;

    // Fits all canvases to the screen. Called by the frame loop.
    static void FitAll();

private:
    struct Touch;

    void awake() override;
    bool isDrawnBy(const Camera* inCamera) const override;
    bool isRoot() const { return &Root() == this; }
    bool isStandingAlone() const;
    const Canvas* sortingGroupAbove() const;
    // Itself and, in a sorting group, the canvases that sort themselves in it: from back to front.
    std::vector<const Canvas*> members() const;
    void drawMembers(Painter& inPainter) const;
    void collectFromMembers(const Touch& inTouch, std::vector<Graphic*>& outFound) const;
    Vec2 pixelSize() const;
    Matrix worldToClip() const;
    void fit();
    void drawTree(GameObject& inObject, Drawing& inDrawing) const;
    void collectGraphicsAt(GameObject& inObject, Touch inTouch, std::vector<Graphic*>& outFound) const;

    OptionalRef<Camera> m_camera;
    float m_distance = 100; // from the camera
    Vec2 m_referenceSize {1136, 640};
    bool m_isSortingItself = false;
    bool m_isSortingGroup = false;
    bool m_isCatchingTouches = true;
};

}
