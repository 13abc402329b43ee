#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scenes/Component.h"

namespace Engine {

struct Drawing;

enum class Axis { Horizontal, Vertical };

// What an object asks for along one axis when others arrange it. Below 0: it doesn't care.
struct SizeRequest {
    float least = -1;
    float preferred = -1;
    float flexible = -1; // its share of what is left over
};

// The base of all components that take part in drawing an interface or in arranging it.
class InterfacePart : public Component {
    COMPONENT(InterfacePart, Component)
public:
    virtual SizeRequest RequestAlong(Axis inAxis) { return {}; }
    virtual int RequestPriority() const { return 0; } // of several opinions on one object the highest counts

protected:
    friend class Canvas;

    InterfacePart() = default;

    // Draws what lies below the object's children, and afterwards what lies above them.
    virtual void draw(Drawing& inDrawing) { }
    virtual void drawAfterChildren(Drawing& inDrawing) { }
    // Whether a touch there, in the rectangle's coordinates, can meet anything of the object and its children.
    virtual bool letsTouchThrough(Vec2 inPoint) const { return true; }

    // To be called when it asks for another size than before.
    void requestChanged();
};

}
