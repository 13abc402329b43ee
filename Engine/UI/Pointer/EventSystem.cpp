/*
 * Once a frame, HandleInput takes the queued input and passes it through handle: keys go to
 * noteKey and on to the selected object, the rest to handlePointer. That keeps a Pointer for each
 * id and leads it through press, move and release, with hover keeping track of what lies beneath.
 * The listeners are found by walking up from the uppermost graphic hit. The last click outlives
 * its press, so that IsSecondTap can tell a late second tap from a fresh one. Everything shared
 * lies in s_events.
 */
#include "Engine/UI/Pointer/EventSystem.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Engine/Core/Time.h"
#include "Engine/Device/Phone.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Graphic.h"

namespace Engine {

namespace {

constexpr double DOUBLE_CLICK_SECONDS = 0.3;

// Stays in the map after the release, so the next press can still read the time and click count of
// the one before.
struct Pointer {
    PointerEvent event;
    bool isDown = false;
    std::vector<Ref<GameObject>> entered; // from the inside out
};

// The object may be empty: it was destroyed, NoteReplaced cleared it, or a drag listener took the
// press for itself.
struct Click {
    Ref<GameObject> object;
    Vec2 position;
    double time;
};

struct State {
    std::map<int, Pointer> pointers;
    std::vector<EventSystem::Touch> touches;
    std::vector<Key> pressedKeys;
    std::vector<Key> releasedKeys;
    std::vector<Key> heldKeys;
    std::vector<Key> usedKeys; // until their release
    Vec2 lastPosition;
    std::optional<Click> lastClick;
    Ref<GameObject> selected;
    float dragThreshold = 10;
};
Static<State> s_events;

// Nothing reads this; initialising it is what enters HandleInput into the frame loop.
[[maybe_unused]] const bool s_isAdded = FrameLoop::AddSystem(FrameLoop::Step::Input, &EventSystem::HandleInput);

// How far apart two touches can be, in pixels, that were meant for one place.
float fingertip() { return 2 * s_events->dragThreshold; }

// Gives a list of its own, so listeners can add or remove components while the calls go out.
template<class I>
std::vector<Ref<Component>> listenersOn(const GameObject& inObject, bool inWithDisabled = false)
{
    std::vector<Ref<Component>> listeners;
    for (Component* component : inObject.Components()) {
        if ((inWithDisabled || component->IsActiveAndEnabled()) && dynamic_cast<I*>(component))
            listeners.push_back(component);
    }
    return listeners;
}

// Starts with the object itself and gives null if nobody up to the root listens.
template<class I>
GameObject* listenerAbove(GameObject* inObject)
{
    while (inObject && listenersOn<I>(*inObject).empty())
        inObject = inObject->Parent();
    return inObject;
}

// A listener that fails doesn't keep the event from the others.
template<class I, class Call>
void callEach(GameObject* inObject, const Call& inCall, bool inWithDisabled = false)
{
    if (!inObject)
        return;
    for (const Ref<Component>& listener : listenersOn<I>(*inObject, inWithDisabled)) {
        // Keeps the component alive until its call has returned. One that an earlier listener
        // destroyed is skipped below.
        const Shared<Component> held = listener.Get(); // it may destroy itself
        if (!held)
            continue;
        try {
            inCall(dynamic_cast<I&>(*listener));
        } catch (...) {
            ReportFailure(std::current_exception(), "an input event");
        }
    }
}

// The event type is taken from the method alone; otherwise a PointerEvent passed by name would be
// deduced as a value and clash with the reference.
template<class I, class Event>
void tell(GameObject* inObject, void (I::*inCall)(Event), std::type_identity_t<Event> inEvent)
{
    callEach<I>(inObject, [&](I& listener) { (listener.*inCall)(inEvent); });
}

template<class I>
GameObject* tellAbove(GameObject* inObject, void (I::*inCall)(PointerEvent&), PointerEvent& inEvent)
{
    GameObject* const listener = listenerAbove<I>(inObject);
    tell(listener, inCall, inEvent);
    return listener;
}

}

GameObject* EventSystem::ObjectAt(Vec2 inPixel)
{
    const std::vector<Graphic*> graphics = Canvas::AllGraphicsAt(inPixel);
    return graphics.empty() ? nullptr : &graphics.front()->GetGameObject();
}

std::vector<GameObject*> EventSystem::ObjectsAt(Vec2 inPixel)
{
    std::vector<GameObject*> objects;
    for (const Graphic* graphic : Canvas::AllGraphicsAt(inPixel))
        objects.push_back(&graphic->GetGameObject());
    return objects;
}

GameObject* EventSystem::Selected() { return s_events->selected.Get(); }

void EventSystem::Select(GameObject* inObject)
{
    GameObject* const before = Selected();
    if (before == inObject)
        return;
    // Set before anybody is told, so a listener that asks sees the new state. If OnDeselect
    // selects something else, that choice stands and inObject isn't told, as the check below
    // finds.
    s_events->selected = inObject;
    // What is disabled while it is selected must hear that it no longer is.
    callEach<ISelect>(before, [](ISelect& one) { one.OnDeselect(); }, true);
    if (Selected() == inObject)
        callEach<ISelect>(inObject, [](ISelect& one) { one.OnSelect(); });
}

bool EventSystem::IsSecondTap(Vec2 inPixel)
{
    // Taking off the last frame's length forgives a stall: a tap at 10.0 and a press handled at
    // 10.6 after a frame of 0.5 count as 0.1 apart.
    const std::optional<Click>& last = s_events->lastClick;
    // If what came took long to make, the press has waited for the whole last frame.
    if (!last || Time::Now() - Time::UnscaledDelta() - last->time >= DOUBLE_CLICK_SECONDS)
        return false;
    const float distance = (inPixel - last->position).Length();
    if (distance >= fingertip())
        return false;
    // Gives the object that would answer a touch: the nearest that takes clicks, or else the
    // nearest that takes presses.
    const auto answering = [](GameObject* object) {
        GameObject* const clickable = listenerAbove<IPointerClick>(object);
        return clickable ? clickable : listenerAbove<IPointerDown>(object);
    };
    const GameObject* const meant = last->object.Get();
    const GameObject* const met = answering(ObjectAt(inPixel));
    // Nothing answers here, or it is the very object clicked before: an ordinary press.
    if (!met || met == meant)
        return false;
    // What lies now where the first tap was, to see whether that tap changed it.
    GameObject* const seen = ObjectAt(last->position);
    const GameObject* const now = answering(seen);
    // A small neighbour has taps of its own, also when the first one has only made room within its row.
    const GameObject* const row = meant && !meant->IsActive() ? meant->Parent() : nullptr;
    // The clicked object has gone inactive but its row still covers the place. A press outside the
    // row, and at least a drag threshold away, counts as a second tap only if the same object also
    // answers at the first place.
    if (row && seen && seen->IsWithin(*row) && !met->IsWithin(*row) && distance >= s_events->dragThreshold)
        return now == met;
    // If the clicked object still answers at the first place, the finger has merely hit a
    // neighbour. If it no longer exists or was cleared, the press is taken for a second tap.
    return !meant || now != meant;
}

void EventSystem::NoteReplaced(const GameObject& inParent)
{
    std::optional<Click>& last = s_events->lastClick;
    // Only the object is cleared. Time and place stay, and with them IsSecondTap takes a quick
    // press nearby for a second tap.
    if (last && last->object && last->object->IsWithin(inParent))
        last->object = {};
}

void EventSystem::SetDragThreshold(float inPixels) { s_events->dragThreshold = inPixels; }
const std::vector<EventSystem::Touch>& EventSystem::Touches() { return s_events->touches; }
Vec2 EventSystem::LastPosition() { return s_events->lastPosition; }
bool EventSystem::WasPressed(Key inKey) { return Contains(s_events->pressedKeys, inKey); }
bool EventSystem::IsHeld(Key inKey) { return Contains(s_events->heldKeys, inKey); }
bool EventSystem::WasReleased(Key inKey) { return Contains(s_events->releasedKeys, inKey); }

void EventSystem::UseUp(Key inKey)
{
    std::erase(s_events->pressedKeys, inKey);
    std::erase(s_events->heldKeys, inKey);
    // Remembered until the release, so that noteKey also drops the key's repeats and its release.
    s_events->usedKeys.push_back(inKey);
}

void EventSystem::HandleInput()
{
    State& state = *s_events;
    state.pressedKeys.clear();
    state.releasedKeys.clear();
    // Relies on the order of the phases: Ended and Cancelled come last. Such a touch is thus seen
    // for one frame and then removed.
    std::erase_if(state.touches, [](const Touch& touch) { return touch.phase >= Touch::Phase::Ended; });
    for (Touch& touch : state.touches)
        touch.phase = Touch::Phase::Held;

    const std::vector<InputEvent> events = Input::TakeEvents();
    // Of movements in a row only the last one of each finger counts.
    const auto isOvertaken = [&events](size_t i) {
        const auto isMovement = [](const InputEvent& event) { return event.kind == InputEvent::Kind::Move; };
        // Looks ahead only while movements follow each other, so none is dropped across a press or
        // release. Of moves by fingers 0, 1, 0 the first is skipped. The delta stays right, since
        // it is measured from the last position handled.
        for (size_t next = i + 1; next < events.size() && isMovement(events[i]) && isMovement(events[next]); ++next) {
            if (events[next].pointer == events[i].pointer)
                return true;
        }
        return false;
    };
    for (size_t i = 0; i < events.size(); ++i) {
        if (!isOvertaken(i))
            handle(events[i]);
    }
    // Things also move under fingers that rest.
    for (auto& [id, pointer] : state.pointers) {
        // Resting fingers send no events, so what slides in beneath them is found here. A mouse
        // without its button down is left to its own movements.
        if (pointer.isDown)
            hover(pointer.event, ObjectAt(pointer.event.position));
    }
}

void EventSystem::noteKey(const InputEvent& inInput)
{
    State& state = *s_events;
    // Taken out first in either case: a release ends here, and a repeated press doesn't enter the
    // key twice.
    std::erase(state.heldKeys, inInput.key);
    if (Contains(state.usedKeys, inInput.key)) {
        if (inInput.kind == InputEvent::Kind::KeyUp)
            std::erase(state.usedKeys, inInput.key);
        return;
    }
    if (inInput.kind == InputEvent::Kind::KeyUp)
        return state.releasedKeys.push_back(inInput.key);
    state.heldKeys.push_back(inInput.key);
    // A repeat keeps the key held but isn't a new press.
    if (!inInput.isRepeated)
        state.pressedKeys.push_back(inInput.key);
}

void EventSystem::handle(const InputEvent& inInput)
{
    using Kind = InputEvent::Kind;
    switch (inInput.kind) {
    case Kind::KeyDown:
    case Kind::KeyUp:
        // Comes before the selected object is told, so its listener can already call UseUp on this
        // key.
        noteKey(inInput);
        [[fallthrough]];
    case Kind::Text:
    case Kind::Composition:
        tell<IKeyInput, const InputEvent&>(Selected(), &IKeyInput::OnKeyInput, inInput);
        break;
    default:
        handlePointer(inInput);
    }
}

void EventSystem::handlePointer(const InputEvent& inInput)
{
    using Kind = InputEvent::Kind;
    State& state = *s_events;
    const bool isMouse = inInput.pointer < 0;
    Pointer& pointer = state.pointers[inInput.pointer];
    PointerEvent& event = pointer.event;
    event.pointer = inInput.pointer;
    // Must come before the position is overwritten, as it needs the old one.
    event.delta = inInput.position - event.position;
    event.position = inInput.position;
    if (event.IsPrimary())
        state.lastPosition = inInput.position;

    const auto note = [&](Touch::Phase phase) { // and gives the last one
        // A pointer has one entry at most. A new one is inserted with the phase asked for, so that
        // phase is also what comes back.
        auto found = std::ranges::find(state.touches, inInput.pointer, &Touch::pointer);
        if (found == state.touches.end())
            found = state.touches.insert(found, {inInput.pointer, phase, {}});
        return std::exchange(*found, {inInput.pointer, phase, inInput.position}).phase;
    };

    if (inInput.kind == Kind::Wheel) {
        event.wheel = inInput.wheel;
        tellAbove(ObjectAt(event.position), &IScroll::OnScroll, event);
    } else if (inInput.kind == Kind::Down) {
        // A second press of a pointer already down is ignored. So are further fingers where the
        // phone allows one; as isDown stays false, their movements and release do nothing either.
        if (pointer.isDown || (!Phone::Current().mayMultiTouch && !event.IsPrimary()))
            return;
        pointer.isDown = true;
        // A finger may come down far from where it was lifted, and that jump is no movement.
        event.delta = {};
        note(Touch::Phase::Began);
        press(event);
    } else if (inInput.kind == Kind::Move) {
        if (pointer.isDown) {
            const Touch::Phase before = note(Touch::Phase::Moved);
            move(event);
            if (before == Touch::Phase::Began) // also for those who look once a frame
                note(before);
        } else if (isMouse) {
            hover(event, ObjectAt(event.position));
        }
    } else if (std::exchange(pointer.isDown, false)) {
        // Up and Cancel end here, and only if the press was accepted.
        const bool isCancelled = inInput.kind == Kind::Cancel;
        note(isCancelled ? Touch::Phase::Cancelled : Touch::Phase::Ended);
        release(event, isCancelled);
    }
}

void EventSystem::hover(PointerEvent& inEvent, GameObject* inObject)
{
    // Holds the path from the touched object to the root. Comparing it with the new path tells who
    // was left and who was entered; shared parents hear nothing.
    std::vector<Ref<GameObject>>& entered = s_events->pointers[inEvent.pointer].entered;
    std::vector<Ref<GameObject>> now;
    for (GameObject* object = inObject; object; object = object->Parent())
        now.push_back(object);
    inEvent.under = inObject;
    if (now == entered)
        return;
    // The new path is stored before the calls, so that a listener which leads back here compares
    // with the present state.
    const std::vector<Ref<GameObject>> before = std::exchange(entered, now);
    for (const Ref<GameObject>& object : before) {
        if (object && !Contains(now, object))
            tell(object.Get(), &IPointerExit::OnPointerExit, inEvent);
    }
    for (const Ref<GameObject>& object : now) {
        if (object && !Contains(before, object))
            tell(object.Get(), &IPointerEnter::OnPointerEnter, inEvent);
    }
}

void EventSystem::press(PointerEvent& inEvent)
{
    inEvent.pressPosition = inEvent.position;
    inEvent.isDragging = false;
    inEvent.isClickPossible = !IsSecondTap(inEvent.position);
    inEvent.isWaitingForThreshold = true;
    hover(inEvent, ObjectAt(inEvent.position));
    // Pressing anywhere but on the selected object or below it ends the selection.
    if (listenerAbove<ISelect>(inEvent.under.Get()) != Selected())
        Select(nullptr);

    GameObject* const under = inEvent.under.Get();
    GameObject* const clickable = listenerAbove<IPointerClick>(under);
    const std::optional<Click>& last = s_events->lastClick;
    // The press time is still that of the previous press here, so it must be read before it is set
    // below. Presses 0.2 seconds apart on the same clicked object raise the count from 1 to 2.
    const bool isRepeated = clickable && last && last->object == clickable
        && Time::Now() - inEvent.pressTime < DOUBLE_CLICK_SECONDS
        && (inEvent.position - last->position).Length() < fingertip();
    inEvent.clickCount = isRepeated ? inEvent.clickCount + 1 : 1;
    inEvent.pressTime = Time::Now();
    inEvent.dragged = listenerAbove<IDrag>(under);
    // Set before anybody is told: a listener may want to change it.
    GameObject* const pressable = listenerAbove<IPointerDown>(under);
    // The press goes to the nearest object that takes presses, even if another one would take the
    // click.
    inEvent.pressed = pressable ? pressable : clickable;
    // A list that still rolls wants the touch for itself, and the second half of a double tap with it.
    const bool wasClickPossible = inEvent.isClickPossible;
    // This listener may forbid the click or waive the threshold by changing the event.
    tell(inEvent.dragged.Get(), &IPotentialDrag::OnPotentialDrag, inEvent);
    // Leaves a click without an object, which makes IsSecondTap swallow a quick press that follows
    // nearby.
    if (wasClickPossible && !inEvent.isClickPossible)
        s_events->lastClick = {{}, inEvent.position, Time::Now()};
    // Who moves with the finger himself feels the press all the same.
    if (inEvent.isClickPossible || inEvent.pressed == inEvent.dragged)
        tell(pressable, &IPointerDown::OnPointerDown, inEvent);
    else
        inEvent.pressed = {};
}

void EventSystem::move(PointerEvent& inEvent)
{
    hover(inEvent, ObjectAt(inEvent.position));
    if (!inEvent.dragged)
        return;
    const float distance = (inEvent.position - inEvent.pressPosition).Length();
    // With a threshold of 10, a press at (100, 100) becomes a drag at (106, 108), exactly 10 away.
    // Once it is one, coming back doesn't end it.
    if (!inEvent.isDragging && (!inEvent.isWaitingForThreshold || distance >= s_events->dragThreshold)) {
        inEvent.isDragging = true;
        tell(inEvent.dragged.Get(), &IBeginDrag::OnBeginDrag, inEvent);
    }
    if (!inEvent.isDragging)
        return;
    // Whoever was pressed and isn't dragged itself is let go.
    if (inEvent.pressed != inEvent.dragged) {
        // The pressed object hears its release now, and emptying the reference keeps release from
        // telling it again.
        inEvent.isClickPossible = false;
        tell(std::exchange(inEvent.pressed, {}).Get(), &IPointerUp::OnPointerUp, inEvent);
    }
    tell(inEvent.dragged.Get(), &IDrag::OnDrag, inEvent);
}

void EventSystem::release(PointerEvent& inEvent, bool inIsCancelled)
{
    // A cancelled pointer leaves everything, so nothing lies under it and neither a click nor a
    // drop can follow.
    hover(inEvent, inIsCancelled ? nullptr : ObjectAt(inEvent.position));
    tell(inEvent.pressed.Get(), &IPointerUp::OnPointerUp, inEvent);
    GameObject* const under = inEvent.under.Get();
    GameObject* const clicked = listenerAbove<IPointerClick>(under);
    // The finger must still be over the object that took the press; a nearer object that takes
    // only presses keeps the click from coming.
    if (clicked && inEvent.isClickPossible && inEvent.pressed == clicked) {
        // Noted before the click is told: its listener may replace what is shown, and NoteReplaced
        // must find this click to clear it.
        s_events->lastClick = {clicked, inEvent.position, Time::Now()};
        tell(clicked, &IPointerClick::OnPointerClick, inEvent);
    } else if (inEvent.isDragging) {
        // Told before the drag ends, so the receiver can still read from the event what was
        // dragged.
        tellAbove(under, &IDrop::OnDrop, inEvent);
    }
    inEvent.pressed = {};
    if (inEvent.isDragging)
        tell(inEvent.dragged.Get(), &IEndDrag::OnEndDrag, inEvent);
    inEvent.dragged = {};
    inEvent.isDragging = false;
    // A lifted finger is nowhere, while the mouse goes on hovering where it is.
    if (inEvent.pointer >= 0)
        hover(inEvent, nullptr);
}

}
