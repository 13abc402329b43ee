#pragma once

#include "Engine/UI/Graphic.h"

namespace Engine {

class Texture;

// A convex piece of a picture that fills the parent. As it wakes it takes its place in that picture, with its pivot in
// its own middle; from there it can be moved and turned alone.
class Shard final : public Graphic {
    COMPONENT(Shard, Graphic)

public:
    Shard() { m_isCatchingTouches = false; }

    void SetTexture(Ref<Texture> inTexture) { m_texture = inTexture; } // without one it isn't drawn

private:
    void awake() override;
    void paint(Painter& inPainter, Color inColor) override;

    std::vector<Vec2> m_corners; // in order; from 0 to 1 of the picture, from its lower left
    Ref<Texture> m_texture;
    Vec2 m_middle, m_pictureSize;
};

}
