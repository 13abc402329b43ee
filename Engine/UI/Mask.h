#pragma once

#include "Engine/UI/InterfacePart.h"

namespace Engine {

class Graphic;

// Shows the object's children only within the shape of the object's own graphic.
class Mask final : public InterfacePart {
    COMPONENT(Mask, InterfacePart)
public:
    // Whether the graphic itself is seen too.
    void SetShowingGraphic(bool inIsShown) { m_showsGraphic = inIsShown; }

private:
    void onEnable() override;
    void onDisable() override;
    void draw(Drawing& inDrawing) override;
    void drawAfterChildren(Drawing& inDrawing) override;
    bool letsTouchThrough(Vec2 inPoint) const override;

    bool m_showsGraphic = true;
    Ref<Graphic> m_graphic;
    bool m_isOpen = false;
};

}
