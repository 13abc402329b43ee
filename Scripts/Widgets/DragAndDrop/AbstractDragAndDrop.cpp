/*
 * Turns the pointer events of one slot into a press, a lift, a drag and a drop, and reports each
 * through a subject. A press starts a timer, update() lifts the copy when it runs out, and
 * beginDrag(), drag() and endDrag() are called by the derived classes. The slots of a group share
 * one DragAndDropData, through which a slot under the finger learns what is dragged. Initialize()
 * must come first, since without the data pointer events are ignored.
 */
#include "Scripts/Widgets/DragAndDrop/AbstractDragAndDrop.h"

#include "Engine/Core/Time.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Pointer/EventSystem.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(AbstractDragAndDrop, m_dragColorImage, m_defaultEmptyColor, m_dragStartColor, m_dropAvailableColor)

namespace {

constexpr double PRESS_WAIT_SECONDS = 0.3;
constexpr float COLOR_FADE_SECONDS = 0.2f;

// Press, lift and drag positions all pass through here, so they can be compared with each other
// and used as the copy's local position.
Vec2 toOverlay(Vec2 inPixel)
{
    return Canvas::PointIn(MorvekSceneManager::Instance()->PreFadeContents().GetRectTransform(), inPixel);
}

}

// The index is added to the current name, so a second call adds another: Slot becomes Slot_2, then
// Slot_2_3.
void AbstractDragAndDrop::Initialize(Shared<DragAndDropData> inData, int inSlotIndex, Ref<GameObject> inDragSourceGO)
{
    m_data = std::move(inData);
    m_slotIndex = inSlotIndex;
    m_dragSourceGO = inDragSourceGO;
    ActivateDragAndDrop(true);
    GetGameObject().SetName(Format("{}_{}", GetGameObject().Name(), inSlotIndex));
}

void AbstractDragAndDrop::ActivateDragAndDrop(bool inIsActive) { GetGameObject().SetActive(inIsActive); }

// It won't hear of the finger's end any more, and its copy would stay above the screen.
void AbstractDragAndDrop::onDisable()
{
    m_liftTime.reset();
    if (m_draggingGO)
        ResetAllDragAndDrop();
}

// Works on the whole group, whichever slot calls it. IsItemCreated stays as it is: with no
// dragging slot left isTargetOfDrag() is false anyway, and the next press clears it.
void AbstractDragAndDrop::ResetAllDragAndDrop()
{
    m_liftTime.reset();
    m_draggingGO = nullptr;
    SetDefaultColor();
    if (!m_data)
        return;
    m_data->DestroyDragObject();
    m_data->ClearAllColorAvailableSlots();
    m_data->IsDraggingActive = false;
    m_data->ColorAvailableSlotIndex = SLOT_EMPTY;
    m_data->RemoveDraggingClass();
}

// ---- Colours.

Image& AbstractDragAndDrop::DragColorImage() const { return *m_dragColorImage; }

// A fade still running would paint over the colour set here, so it is ended first.
void AbstractDragAndDrop::SetDefaultColor()
{
    if (m_colorTween)
        m_colorTween->Kill();
    if (m_dragColorImage)
        m_dragColorImage->SetColor(m_defaultEmptyColor);
}

void AbstractDragAndDrop::fadeTo(Color inColor)
{
    if (m_colorTween)
        m_colorTween->Kill();
    // The tween's functions hold the image itself, not this slot.
    const Ref<Image> image = m_dragColorImage;
    m_colorTween = Tweens::To<Color>([image] { return image->GetColor(); },
                                     [image](Color color) { image->SetColor(color); }, inColor, COLOR_FADE_SECONDS);
    m_colorTween->SetTarget(image);
}

// ---- Pressing and lifting.

void AbstractDragAndDrop::OnPointerDown(PointerEvent& inEvent)
{
    if (!hears(inEvent))
        return;
    m_onPressDownSubject.Send(m_slotIndex);
    // The timer runs only for a slot that can be lifted; others still report the press and can be
    // tapped.
    if (m_isDragActive) {
        m_startPosition = toOverlay(inEvent.position);
        m_liftTime = Time::Now() + PRESS_WAIT_SECONDS;
    }
    m_data->IsItemCreated = false;
    m_isClickAvailable = true;
}

void AbstractDragAndDrop::update()
{
    if (m_liftTime && Time::Now() >= *m_liftTime)
        lift();
}

// Runs once for a press, as the timer is cleared first. It either gives up, because the finger has
// moved too far, or clears the group's last drag and makes this slot the dragged one.
void AbstractDragAndDrop::lift()
{
    m_liftTime.reset();
    const Vec2 position = toOverlay(EventSystem::LastPosition());
    // Both sides are squares: with a threshold of 150, a move of 12 passes (144) and one of 13
    // doesn't (169).
    if (const float moved = (position - m_startPosition).Length(); moved * moved > moveThreshold()) {
        // The empty result has SLOT_EMPTY as its slot and IsCreated false.
        m_onCreateDragResultSubject.Send({});
        m_data->RemoveDraggingClass();
        return;
    }
    const bool hasBegun = m_data->IsDraggingActive; // the finger has slipped away meanwhile, and come back
    ResetAllDragAndDrop();
    m_data->IsDraggingActive = hasBegun;
    // Must follow the reset, which takes the dragging slot out of the data.
    m_data->AddDraggingClass(*this);
    m_draggingGO = &createCopy(position);
    m_dragColorImage->SetColor(m_dragStartColor);
    m_data->IsItemCreated = true;
    m_data->CreateDragObject(*m_draggingGO);
    m_isClickAvailable = false;
    m_onCreateDragResultSubject.Send({m_slotIndex, true, m_draggingGO});
}

GameObject& AbstractDragAndDrop::createCopy(Vec2 inPosition)
{
    GameObject& copy = MorvekSceneManager::Instance()->GetPreFadeContents(*m_dragSourceGO);
    // DragAndDropData notes this name and later has the copy destroyed by it, so it must be set
    // before CreateDragObject().
    copy.SetName(m_dragSourceGO->Name());
    RectTransform& rect = copy.GetRectTransform();
    rect.SetAnchors(Vec2::HALF, Vec2::HALF);
    rect.SetPivot(Vec2::HALF);
    rect.SetSize(m_dragSourceGO->GetRectTransform().Size());
    rect.SetLocalPosition(inPosition);
    copy.GetOrAddComponent<CanvasGroup>().SetBlockingTouches(false); // the slots below must meet the finger
    return copy;
}

void AbstractDragAndDrop::OnPointerClick(PointerEvent& inEvent)
{
    // The flag is used up even when the button is unavailable, but not by a pointer that isn't the
    // primary one. A lift or the start of a drag has already cleared it.
    if (hears(inEvent) && std::exchange(m_isClickAvailable, false) && m_isButtonAvailable)
        onTapped(inEvent);
}

// ---- Dragging.

void AbstractDragAndDrop::beginDrag(const PointerEvent& inEvent)
{
    if (!hears(inEvent))
        return;
    m_isClickAvailable = false;
    // Set even when no copy was lifted; OnPointerUp() then leaves the end to the derived class.
    m_data->IsDraggingActive = true;
    m_data->SetAvailableSlotActiveWhenDragStarts();
}

void AbstractDragAndDrop::drag(const PointerEvent& inEvent)
{
    if (!hears(inEvent) || !m_isDragActive || !m_data->IsItemCreated)
        return;
    if (m_draggingGO)
        m_draggingGO->GetTransform().SetLocalPosition(toOverlay(inEvent.position));
    else
        m_data->IsItemCreated = false;
}

// While slot 2 is dragged, slot 4 gets 2 from the data and is a target; slot 2 itself gets
// SLOT_EMPTY and isn't.
bool AbstractDragAndDrop::isTargetOfDrag() const
{
    return m_data->IsItemCreated && m_data->GetCurrentDraggingSlot(m_slotIndex) != SLOT_EMPTY;
}

void AbstractDragAndDrop::OnPointerEnter(PointerEvent& inEvent)
{
    if (!hears(inEvent) || !isTargetOfDrag())
        return;
    // Before the drag begins the slot is only noted, and beginDrag() lights it. It joins the map
    // in both cases, since it is looked up there and later reset from there.
    if (m_data->IsDraggingActive)
        SetAvailableAnimation();
    else
        m_data->ColorAvailableSlotIndex = m_slotIndex;
    m_data->AddColorAvailableSlot(*this, m_slotIndex);
}

void AbstractDragAndDrop::OnPointerExit(PointerEvent& inEvent)
{
    if (!hears(inEvent) || !isTargetOfDrag())
        return;
    fadeTo(m_defaultEmptyColor);
    // If the finger leaves before the drag begins, the noted index stays, but the lookup in the
    // map no longer finds the slot.
    m_data->RemoveColorAvailableSlot(m_slotIndex);
}

// ---- Letting go.

void AbstractDragAndDrop::OnPointerUp(PointerEvent& inEvent)
{
    // Ends a press that never became a drag.
    if (hears(inEvent) && !m_data->IsDraggingActive)
        endDrag(inEvent);
}

void AbstractDragAndDrop::OnDrop(PointerEvent& inEvent)
{
    if (!hears(inEvent))
        return;
    if (isTargetOfDrag()) {
        SetDefaultColor();
        // Needs the dragging slot, so it goes out before RemoveDraggingClass(). Dropping slot 2 on
        // slot 4 sends {2, 4}.
        m_onDropSubject.Send({m_data->GetCurrentDraggingSlot(m_slotIndex), m_slotIndex});
    }
    m_data->RemoveDraggingClass();
    if (m_data->IsItemCreated && isClearedByDrop())
        ResetAllDragAndDrop();
}

bool AbstractDragAndDrop::isOverAnotherSlot(const PointerEvent& inEvent) const
{
    const auto slot = inEvent.under ? inEvent.under->GetComponent<AbstractDragAndDrop>() : nullptr;
    // Slots of another group have other data and don't count.
    return slot && slot != this && slot->m_data == m_data;
}

void AbstractDragAndDrop::endDrag(const PointerEvent& inEvent)
{
    if (!hears(inEvent))
        return;
    m_onDragEndSubject.Send();
    // The other slot has yet to hear of the drop, and must know what is dragged.
    const bool isDropComing = m_data->IsDraggingActive && m_data->IsItemCreated && isOverAnotherSlot(inEvent);
    // Only when the target clears the copy may the group's state outlive this call; otherwise
    // everything is reset at once.
    if (isDropComing && isClearedByDrop())
        SetDefaultColor();
    else
        ResetAllDragAndDrop();
}

}
