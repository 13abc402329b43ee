#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Engine/UI/Pointer/PointerEvent.h"
#include "Scripts/Widgets/DragAndDrop/DragAndDropData.h"

namespace Engine {
class Image;
}

namespace Morvek {

// Lies unseen over one slot of a group. A finger that rests on it lifts a copy of the slot's content above the screen;
// the slots that it is dragged over light up, and the one where it is let go tells of the drop. What that means is up
// to the screen.
class AbstractDragAndDrop : public Component,
                            public IPointerDown,
                            public IPointerUp,
                            public IPointerEnter,
                            public IPointerExit,
                            public IPointerClick,
                            public IDrop {
    COMPONENT(AbstractDragAndDrop, Component)
public:
    static constexpr int SLOT_EMPTY = DragAndDropData::SLOT_EMPTY;

    struct CreateDragResult {
        int SlotIndex = SLOT_EMPTY;
        bool IsCreated = false; // not when the finger has moved away meanwhile
        Ref<GameObject> DragObject;
    };
    struct Drop {
        int SourceSlot;
        int TargetSlot;
    };

    // The source is what a copy is made of: a template, or the slot's own content.
    void Initialize(Shared<DragAndDropData> inData, int inSlotIndex, Ref<GameObject> inDragSourceGO);
    int SlotIndex() const { return m_slotIndex; }
    void ActivateDragAndDrop(bool inIsActive);
    // Whether it can be lifted; not at first.
    bool IsDragActive() const { return m_isDragActive; }
    void UpdateDragStatus(bool inIsDragActive) { m_isDragActive = inIsDragActive; }
    // Whether a tap goes on to the button below.
    void UpdateButtonStatus(bool inIsAvailable) { m_isButtonAvailable = inIsAvailable; }
    // Ends the group's drag without a drop.
    void ResetAllDragAndDrop();

    Image& DragColorImage() const;
    void SetDefaultColor();
    void SetAvailableAnimation() { fadeTo(m_dropAvailableColor); }

    const Observable<int>& OnPressDownObservable() const
    {
        return m_onPressDownSubject;
    } // also when it can't be lifted
    const Observable<CreateDragResult>& OnCreateDragResultObservable() const { return m_onCreateDragResultSubject; }
    const Observable<Unit>& OnDragEndObservable() const { return m_onDragEndSubject; }
    const Observable<Drop>& OnDropObservable() const { return m_onDropSubject; }

    void OnPointerDown(PointerEvent& inEvent) override;
    void OnPointerUp(PointerEvent& inEvent) override;
    void OnPointerEnter(PointerEvent& inEvent) override;
    void OnPointerExit(PointerEvent& inEvent) override;
    void OnPointerClick(PointerEvent& inEvent) override;
    void OnDrop(PointerEvent& inEvent) override;

protected:
    void update() override;
    void onDisable() override;

    // The square of how far the finger may have moved when the copy is lifted.
    virtual float moveThreshold() const = 0;
    // Whether the slot that takes a drop removes the copy, not the one that it came from.
    virtual bool isClearedByDrop() const = 0;
    virtual void onTapped(PointerEvent& inEvent) { }

    void beginDrag(const PointerEvent& inEvent);
    void drag(const PointerEvent& inEvent);
    void endDrag(const PointerEvent& inEvent);

private:
    bool hears(const PointerEvent& inEvent) const { return m_data && inEvent.IsPrimary(); }
    bool isTargetOfDrag() const;
    bool isOverAnotherSlot(const PointerEvent& inEvent) const;
    void lift();
    GameObject& createCopy(Vec2 inPosition);
    void fadeTo(Color inColor);

    Ref<Image> m_dragColorImage;
    Color m_defaultEmptyColor = Color::CLEAR;
    Color m_dragStartColor {1, 1, 1, 128 / 255.f};     // while its copy is dragged
    Color m_dropAvailableColor {0, 1, 0, 128 / 255.f}; // while it would take the drop

    Shared<DragAndDropData> m_data;
    int m_slotIndex = SLOT_EMPTY;
    Ref<GameObject> m_dragSourceGO;
    bool m_isDragActive = false;
    bool m_isButtonAvailable = true;

    bool m_isClickAvailable = false; // nothing else has come of this press
    std::optional<double> m_liftTime;
    Vec2 m_startPosition; // in the overlay
    Ref<GameObject> m_draggingGO;
    Shared<Tween> m_colorTween;

    Subject<int> m_onPressDownSubject;
    Subject<CreateDragResult> m_onCreateDragResultSubject;
    Subject<> m_onDragEndSubject;
    Subject<Drop> m_onDropSubject;
};

}
