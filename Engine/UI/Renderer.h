#pragma once

#include "Engine/Scenes/Component.h"

namespace Engine {

class Camera;
class Painter;

// What a camera draws as one thing: a sprite in the world, or a whole canvas. Sorting layers come first, then the order
// within the layer, then what is farther away; at last the place in the scene.
class Renderer : public Component {
    COMPONENT(Renderer, Component)
public:
    const std::string& SortingLayer() const { return m_sortingLayer; }
    void SetSortingLayer(std::string inName) { m_sortingLayer = std::move(inName); }
    int SortingOrder() const { return m_sortingOrder; }
    void SetSortingOrder(int inOrder) { m_sortingOrder = inOrder; }

    static const std::vector<Renderer*>& All(); // that are active
    // Those that this camera draws, from back to front; without one, those that need none.
    static std::vector<Renderer*> SortedFor(const Camera* inCamera);

    virtual void DrawTo(Painter& inPainter) = 0;

protected:
    // Whether this camera, or none, is the one that draws it.
    virtual bool isDrawnBy(const Camera* inCamera) const;

    void onEnable() override;
    void onDisable() override;

    std::string m_sortingLayer = "Default";
    int m_sortingOrder = 0;
};

}
