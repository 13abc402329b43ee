#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Engine/UI/Pointer/PointerEvent.h"

namespace Engine {

class Graphic;

// How a control shows its state: not by itself, by colours, by other sprites or by triggers of its animator.
enum class Transition { None, Tint, Sprites, Animation };

// Multiplied with the graphic's own colour.
struct ColorBlock {
    Color normal;
    Color highlighted;
    Color pressed {0.78f, 0.78f, 0.78f, 1};
    Color selected;
    Color disabled {0.78f, 0.78f, 0.78f, 0.5f};
    float fade_seconds = 0.1f;

    RECORD(ColorBlock, normal, highlighted, pressed, selected, disabled, fade_seconds)
    bool operator==(const ColorBlock&) const = default;
};

// In place of the graphic's own sprite; none: its own.
struct SpriteBlock {
    OptionalRef<Sprite> highlighted;
    OptionalRef<Sprite> pressed;
    OptionalRef<Sprite> selected;
    OptionalRef<Sprite> disabled;

    RECORD(SpriteBlock, highlighted, pressed, selected, disabled)
};

// A control that can be pressed and shows it. Subclasses that handle pointers themselves call these handlers first.
class Selectable : public Component,
                   public IPointerDown,
                   public IPointerUp,
                   public IPointerEnter,
                   public IPointerExit,
                   public ISelect {
    COMPONENT(Selectable, Component)
public:
    enum class State { Normal, Highlighted, Pressed, Selected, Disabled };

    // Its own flag, and whether all groups around it allow its use as well.
    bool IsInteractableSelf() const { return m_isInteractable; }
    bool IsInteractable() const;
    void SetInteractable(bool inIsInteractable);

    // What shows the state: its object's first graphic unless another one is given.
    Graphic* Target() const { return m_target.Get(); }
    void SetTarget(Ref<Graphic> inTarget);
    Transition GetTransition() const { return m_transition; }
    void SetTransition(Transition inTransition);
    const ColorBlock& Colors() const { return m_colors; }
    void SetColors(const ColorBlock& inColors);
    void SetSprites(const SpriteBlock& inSprites);
    // What its animator is told in that state; at first the state's own name.
    void SetTrigger(State inState, std::string inTrigger) { m_triggers[size_t(inState)] = std::move(inTrigger); }
    // A press selects it, so that the keyboard is for it.
    void SetNavigable(bool inIsNavigable) { m_isNavigable = inIsNavigable; }

    void Select();
    // Looks anew at what its state is. Groups call it when they change.
    void RefreshState(bool inIsImmediate = false);

    void OnPointerDown(PointerEvent& inEvent) override;
    void OnPointerUp(PointerEvent& inEvent) override;
    void OnPointerEnter(PointerEvent& inEvent) override;
    void OnPointerExit(PointerEvent& inEvent) override;
    void OnSelect() override;
    void OnDeselect() override;

protected:
    Selectable() = default;
    void onEnable() override;
    void onDisable() override;

    // Shows a state, by the chosen transition.
    virtual void onStateChanged(State inState, bool inIsImmediate);
    State GetState() const;
    bool IsPressed() const { return m_isPressed; } // also while the finger has slid off it
    bool IsPointerInside() const { return m_isPointerInside; }

    bool m_isInteractable = true;

private:
    void showSprite(State inState);
    void playTrigger(State inState);

    bool m_isNavigable = true;
    Transition m_transition = Transition::Tint;
    OptionalRef<Graphic> m_target;
    ColorBlock m_colors;
    SpriteBlock m_sprites;
    std::array<std::string, 5> m_triggers {"Normal", "Highlighted", "Pressed", "Selected", "Disabled"};

    std::optional<State> m_shownState;
    bool m_isPressed = false;
    bool m_isPointerInside = false;
    bool m_isSelected = false;
};

}
