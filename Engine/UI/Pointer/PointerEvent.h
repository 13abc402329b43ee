#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Object.h"

namespace Engine {

class GameObject;
struct InputEvent;

// What one pointer does, from its press to its release. All who hear of it are given the same one.
struct PointerEvent {
    int pointer = 0; // -1: the left mouse button; 0: the first finger, or the mouse of a device that has none
    Vec2 position;   // on the screen in pixels, from the lower left
    Vec2 pressPosition;
    Vec2 delta; // since the last event
    Vec2 wheel;
    double pressTime = 0;
    int clickCount = 0;

    Ref<GameObject> under;   // the uppermost object that it touches now
    Ref<GameObject> pressed; // who took the press
    Ref<GameObject> dragged; // who hears of its movements
    bool isDragging = false;
    bool isClickPossible = false;      // false once something else has come of it
    bool isWaitingForThreshold = true; // false: the first movement begins the drag

    bool IsPrimary() const { return pointer == -1 || pointer == 0; }
};

// Components hear of pointers through these. The nearest object above the touched one that has such a component gets
// the call; all its components that do, in their order.
struct IPointerDown {
    virtual ~IPointerDown() = default;
    virtual void OnPointerDown(PointerEvent& inEvent) = 0;
};
struct IPointerUp {
    virtual ~IPointerUp() = default;
    virtual void OnPointerUp(PointerEvent& inEvent) = 0;
};
// Entering and leaving are told to every object on the way up.
struct IPointerEnter {
    virtual ~IPointerEnter() = default;
    virtual void OnPointerEnter(PointerEvent& inEvent) = 0;
};
struct IPointerExit {
    virtual ~IPointerExit() = default;
    virtual void OnPointerExit(PointerEvent& inEvent) = 0;
};
// A press and its release on the same object.
struct IPointerClick {
    virtual ~IPointerClick() = default;
    virtual void OnPointerClick(PointerEvent& inEvent) = 0;
};
// A press that may become a drag. It is told before anybody hears of the press, and may forbid that it clicks.
struct IPotentialDrag {
    virtual ~IPotentialDrag() = default;
    virtual void OnPotentialDrag(PointerEvent& inEvent) = 0;
};
struct IBeginDrag {
    virtual ~IBeginDrag() = default;
    virtual void OnBeginDrag(PointerEvent& inEvent) = 0;
};
struct IDrag {
    virtual ~IDrag() = default;
    virtual void OnDrag(PointerEvent& inEvent) = 0;
};
struct IEndDrag {
    virtual ~IEndDrag() = default;
    virtual void OnEndDrag(PointerEvent& inEvent) = 0;
};
// Something that was dragged is let go over this object.
struct IDrop {
    virtual ~IDrop() = default;
    virtual void OnDrop(PointerEvent& inEvent) = 0;
};
struct IScroll {
    virtual ~IScroll() = default;
    virtual void OnScroll(PointerEvent& inEvent) = 0;
};

// What is selected hears the keyboard.
struct ISelect {
    virtual ~ISelect() = default;
    virtual void OnSelect() = 0;
    virtual void OnDeselect() = 0;
};
struct IKeyInput {
    virtual ~IKeyInput() = default;
    virtual void OnKeyInput(const InputEvent& inEvent) = 0;
};

}
