#pragma once

#include "Engine/Graphics/Input.h"
#include "Engine/UI/Pointer/PointerEvent.h"

namespace Engine {

// Turns what fingers, mouse and keyboard did into calls on the objects that they meet, once a frame.
class EventSystem {
public:
    // The uppermost object that a touch there, in pixels, would meet.
    static GameObject* ObjectAt(Vec2 inPixel);
    static std::vector<GameObject*> ObjectsAt(Vec2 inPixel); // with all that lie beneath it, the uppermost first

    static GameObject* Selected();
    static void Select(GameObject* inObject); // none: nothing is selected

    // Whether a press there, in pixels, would be the second half of a double tap whose first half has put something
    // else under the finger. It was meant for what was there before, and clicks nothing.
    static bool IsSecondTap(Vec2 inPixel);
    // For whoever fills the same objects with something else: no second tap is meant for what they show now.
    static void NoteReplaced(const GameObject& inParent);

    // How far a press must move, in pixels, to become a drag.
    static void SetDragThreshold(float inPixels);

    // For those who look at fingers themselves.
    struct Touch {
        enum class Phase { Began, Moved, Held, Ended, Cancelled }; // one that began stays so for the whole frame
        int pointer;
        Phase phase;
        Vec2 position;
    };
    static const std::vector<Touch>& Touches(); // in this frame
    static Vec2 LastPosition();                 // of the primary pointer
    static bool WasPressed(Key inKey);          // in this frame
    static bool IsHeld(Key inKey);
    static bool WasReleased(Key inKey);
    // For whoever has answered a press: nobody else hears of it, nor of its release.
    static void UseUp(Key inKey);

    // Called by the frame loop.
    static void HandleInput();

private:
    static void press(PointerEvent& inEvent);
    static void move(PointerEvent& inEvent);
    static void release(PointerEvent& inEvent, bool inIsCancelled);
    static void hover(PointerEvent& inEvent, GameObject* inObject);
    static void handle(const InputEvent& inInput);
    static void noteKey(const InputEvent& inInput);
    static void handlePointer(const InputEvent& inInput);
};

}
