#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Engine/UI/Pointer/PointerEvent.h"

namespace Engine {

class RectTransform;
class Scrollbar;

// What happens at the ends of the content.
enum class ScrollMovement { Unrestricted, Elastic, Clamped };

enum class ScrollbarVisibility { Permanent, AutoHide };

// Moves a content behind a window, by finger, wheel or scrollbar. A drag along an axis that it doesn't scroll goes to
// the next view around it that does.
class ScrollView : public Component,
                   public IPotentialDrag,
                   public IBeginDrag,
                   public IDrag,
                   public IEndDrag,
                   public IScroll {
    COMPONENT(ScrollView, Component)
public:
    RectTransform& Content() const;
    void SetContent(Ref<RectTransform> inContent);
    RectTransform& Viewport() const; // its own rectangle when it has none

    bool IsHorizontal() const { return m_isHorizontal; }
    bool IsVertical() const { return m_isVertical; }
    void SetAxes(bool inIsHorizontal, bool inIsVertical);
    void SetMovement(ScrollMovement inMovement) { m_movement = inMovement; }
    void SetWheelStep(float inStep) { m_wheelStep = inStep; }
    void SetInertia(bool inHasInertia) { m_hasInertia = inHasInertia; }

    Scrollbar* HorizontalScrollbar() const { return m_horizontalScrollbar.Get(); }
    Scrollbar* VerticalScrollbar() const { return m_verticalScrollbar.Get(); }
    void SetHorizontalScrollbar(Ref<Scrollbar> inScrollbar);
    void SetVerticalScrollbar(Ref<Scrollbar> inScrollbar);
    void DropScrollbar(bool inIsVertical); // hides that axis's, if there is one
    void SetScrollbarVisibility(ScrollbarVisibility inVisibility) { m_scrollbarVisibility = inVisibility; }

    // 0 to 1 of what can be scrolled, from the left and from the bottom.
    Vec2 NormalizedPosition() const;
    void SetNormalizedPosition(Vec2 inPosition);
    void SetHorizontalPosition(float inPart) { SetNormalizedPosition({inPart, NormalizedPosition().y}); }
    void SetVerticalPosition(float inPart) { SetNormalizedPosition({NormalizedPosition().x, inPart}); }
    const Observable<Vec2>& Moved() const { return m_moved; } // sends the normalised position

    // Moves the content by so much, also under a finger that holds it: for lists that change before what is seen.
    void ShiftContent(Vec2 inWay);

    Vec2 Velocity() const { return m_velocity; }
    // That of the finger when it left. The content may be on its way back from beyond the end by now.
    Vec2 ThrowVelocity() const { return m_throwVelocity; }
    void StopMovement();
    bool IsDragging() const { return m_isDragging || m_isLetGo; }

    void OnPotentialDrag(PointerEvent& inEvent) override;
    void OnBeginDrag(PointerEvent& inEvent) override;
    void OnDrag(PointerEvent& inEvent) override;
    void OnEndDrag(PointerEvent& inEvent) override;
    void OnScroll(PointerEvent& inEvent) override;

protected:
    void onEnable() override;
    void onDisable() override;
    void awake() override;
    void lateUpdate() override;

    // Where the content is about to stand: the hook for views that snap to pages or cells.
    virtual void setContentPosition(Vec2 inPosition);
    // The content's rectangle in the viewport's coordinates.
    Rect contentBounds() const;
    // Sizes and places of the scrollbars' handles.
    virtual void updateScrollbars();

private:
    // How far the content would have to move to leave no gap, if it moved by so much first.
    Vec2 gapAfter(Vec2 inMovement) const;
    Ref<ScrollView> viewAround(const PointerEvent& inEvent) const;
    void glide(float inSeconds);
    void listenTo(Scrollbar* inScrollbar, bool inIsHorizontal);

    Ref<RectTransform> m_content;
    OptionalRef<RectTransform> m_viewport;
    OptionalRef<Scrollbar> m_horizontalScrollbar;
    OptionalRef<Scrollbar> m_verticalScrollbar;
    ScrollbarVisibility m_scrollbarVisibility = ScrollbarVisibility::AutoHide;
    bool m_isHorizontal = false;
    bool m_isVertical = true;
    ScrollMovement m_movement = ScrollMovement::Elastic;
    float m_elasticity = 0.1f; // seconds to spring back
    bool m_hasInertia = true;
    float m_slowing = 0.135f; // what is left of the speed after a second
    float m_wheelStep = 40;

    Subject<Vec2> m_moved;
    Vec2 m_velocity;
    Vec2 m_throwVelocity;
    bool m_isDragging = false;
    bool m_isLetGo = false; // in this frame, whose movement still counts for the speed
    Vec2 m_dragStart;       // of the finger, in the viewport
    Vec2 m_contentStart;    // of the content
    Vec2 m_lastPosition;
    Rect m_lastBounds;
    Rect m_lastView;
};

}
