/*
 * Turns pointer and selection events into one visible state. The handlers set the flags for
 * pressed, pointer inside and selected; GetState ranks them, and RefreshState hands the result to
 * onStateChanged only when it differs from m_shownState. That then tints the target, swaps its
 * sprite or sets a trigger of the animator. Setters that change how a state looks empty
 * m_shownState first, since otherwise an unchanged state would not be shown again.
 */
#include "Engine/UI/Controls/Selectable.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Pointer/EventSystem.h"

namespace Engine {

VIEW(Selectable, m_isInteractable, m_isNavigable, m_transition, m_target, m_colors, m_sprites)

namespace {

Color colorOf(const ColorBlock& inColors, Selectable::State inState)
{
    // In the order of State, whose value is the index; the sprites in showSprite and m_triggers
    // keep the same order.
    const std::array colors {inColors.normal, inColors.highlighted, inColors.pressed, inColors.selected,
                             inColors.disabled};
    return colors[size_t(inState)];
}

}

bool Selectable::IsInteractable() const { return m_isInteractable && CanvasGroup::IsInteractable(GetGameObject()); }

void Selectable::SetInteractable(bool inIsInteractable)
{
    if (m_isInteractable == inIsInteractable)
        return;
    m_isInteractable = inIsInteractable;
    // What can't be used gives up the selection, so that the keyboard is no longer for it.
    if (!inIsInteractable && m_isSelected)
        EventSystem::Select(nullptr);
    RefreshState();
}

void Selectable::SetTarget(Ref<Graphic> inTarget)
{
    m_target = inTarget;
    // An empty state equals none, so the refresh reaches the new target even though the state is
    // the same as before.
    m_shownState.reset();
    RefreshState(true);
}

void Selectable::SetTransition(Transition inTransition)
{
    // What the last one has done to the graphic goes with it.
    if (m_target && m_transition == Transition::Tint)
        m_target->SetTint(Color::WHITE);
    if (m_transition == Transition::Sprites)
        showSprite(State::Normal);
    m_transition = inTransition;
    m_shownState.reset();
    RefreshState(true);
}

void Selectable::SetColors(const ColorBlock& inColors)
{
    if (m_colors == inColors)
        return;
    m_colors = inColors;
    m_shownState.reset();
    RefreshState(true);
}

void Selectable::SetSprites(const SpriteBlock& inSprites)
{
    m_sprites = inSprites;
    m_shownState.reset();
    RefreshState(true);
}

void Selectable::Select() { EventSystem::Select(&GetGameObject()); }

void Selectable::onEnable()
{
    // Looked up only when none was given, so a target that was set stays.
    if (!m_target)
        m_target = GetGameObject().GetComponentInChildren<Graphic>();
    m_shownState.reset();
    RefreshState(true);
}

void Selectable::onDisable()
{
    // Cleared here because a release or exit while it is off would not arrive, and it would come
    // back looking pressed.
    m_isPressed = false;
    m_isPointerInside = false;
    if (m_isSelected) {
        EventSystem::Select(nullptr);
        OnDeselect(); // events don't reach what is off
    }
    // RefreshState returns early for a control that is not active and enabled, so the normal look
    // is noted and applied directly, without a fade.
    m_shownState = State::Normal;
    onStateChanged(State::Normal, true);
}

// The first match wins: a selected control under the pointer is Selected, not Highlighted, and a
// disabled one shows nothing else.
Selectable::State Selectable::GetState() const
{
    if (!IsInteractable())
        return State::Disabled;
    if (m_isPressed)
        return State::Pressed;
    if (m_isSelected)
        return State::Selected;
    return m_isPointerInside ? State::Highlighted : State::Normal;
}

void Selectable::RefreshState(bool inIsImmediate)
{
    if (!IsActiveAndEnabled())
        return;
    const State state = GetState();
    // The exchange stores the new state and yields the old one, so a repeated event doesn't start
    // the fade or trigger again.
    if (std::exchange(m_shownState, state) != state)
        onStateChanged(state, inIsImmediate);
}

void Selectable::onStateChanged(State inState, bool inIsImmediate)
{
    switch (m_transition) {
    case Transition::Tint:
        if (m_target)
            m_target->SetTint(colorOf(m_colors, inState), inIsImmediate ? 0 : m_colors.fade_seconds);
        break;
    case Transition::Sprites:
        showSprite(inState);
        break;
    case Transition::Animation:
        playTrigger(inState);
        break;
    case Transition::None:
        break;
    }
}

void Selectable::showSprite(State inState)
{
    // The null for Normal takes the override away, which brings back the image's own sprite.
    const std::array<Ref<Sprite>, 5> sprites {nullptr, m_sprites.highlighted, m_sprites.pressed, m_sprites.selected,
                                              m_sprites.disabled};
    if (auto* const image = dynamic_cast<Image*>(m_target.Get()))
        image->SetOverrideSprite(sprites[size_t(inState)]);
}

void Selectable::playTrigger(State inState)
{
    const auto animator = GetComponent<Animator>();
    if (!animator || !animator->IsActiveAndEnabled())
        return;
    // All are reset first, so that a trigger left from an earlier state doesn't compete with the
    // new one.
    for (const std::string& trigger : m_triggers)
        animator->ResetTrigger(trigger);
    animator->SetTrigger(m_triggers[size_t(inState)]);
}

void Selectable::OnPointerDown(PointerEvent& inEvent)
{
    if (m_isNavigable && IsInteractable())
        Select();
    // Noted even when the control can't be used; GetState puts Disabled first, so it isn't seen
    // then.
    m_isPressed = true;
    RefreshState();
}

void Selectable::OnPointerUp(PointerEvent& inEvent)
{
    m_isPressed = false;
    RefreshState();
}

void Selectable::OnPointerEnter(PointerEvent& inEvent)
{
    m_isPointerInside = true;
    RefreshState();
}

void Selectable::OnPointerExit(PointerEvent& inEvent)
{
    m_isPointerInside = false;
    RefreshState();
}

void Selectable::OnSelect()
{
    m_isSelected = true;
    RefreshState();
}

void Selectable::OnDeselect()
{
    m_isSelected = false;
    RefreshState();
}

}
