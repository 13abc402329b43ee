/*
 * Turns pointer events and changes of state into the look of a button. The base class handles each
 * event first; then a press, hover or reset look is chosen, provided that the pointer is the
 * primary one and the button responds. m_currentInteractable holds the state that was drawn last,
 * by which update notices a change that didn't come through SetInteractable.
 */
#include "Scripts/Widgets/Buttons/AbstractMorvekButtonShare.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Device/DeviceData.h"

namespace Morvek {

VIEW(AbstractMorvekButtonShare, m_targetBackgroundImage, m_targetTriangleImage, m_selectedCheckGO, m_newArrivalIconGO,
     m_clearNewArrivalsOnSelection)

void AbstractMorvekButtonShare::awake()
{
    MorvekButton::awake();
    // Noted now, so the first update doesn't take the initial state for a change.
    m_currentInteractable = m_isInteractable;
    setResetStatus();
}

void AbstractMorvekButtonShare::update()
{
    // The exchange returns the old value: true against a new false resets the look, and the next
    // update compares false with false and does nothing.
    if (std::exchange(m_currentInteractable, m_isInteractable) != m_isInteractable)
        setResetStatus();
}

bool AbstractMorvekButtonShare::isPressOfMine(const PointerEvent& inEvent) const
{
    // Tells where the press began, not where the pointer is now.
    return inEvent.pressed == &GetGameObject();
}

void AbstractMorvekButtonShare::OnPointerDown(PointerEvent& inEvent)
{
    MorvekButton::OnPointerDown(inEvent);
    if (inEvent.IsPrimary() && isResponsive())
        setPressStatus();
}

void AbstractMorvekButtonShare::OnPointerUp(PointerEvent& inEvent)
{
    MorvekButton::OnPointerUp(inEvent);
    // When a press that began here is released inside, OnPointerClick follows and resets the look.
    // Released elsewhere, no click comes, so it must be reset here.
    const bool isClickComing = isPressOfMine(inEvent) && IsPointerInside();
    if (inEvent.IsPrimary() && isResponsive() && !isClickComing)
        setResetStatus();
}

void AbstractMorvekButtonShare::OnPointerClick(PointerEvent& inEvent)
{
    const Ref<Component> self = this; // a click that starts the game over destroys its button at once
    MorvekButton::OnPointerClick(inEvent);
    // Tested before the members are touched, which no longer exist if the button is gone.
    if (self && inEvent.IsPrimary() && isResponsive())
        setResetStatus();
}

void AbstractMorvekButtonShare::OnPointerEnter(PointerEvent& inEvent)
{
    MorvekButton::OnPointerEnter(inEvent);
    if (!inEvent.IsPrimary() || !isResponsive())
        return;
    // Dragged out and back while still held, the button looks pressed again.
    if (isPressOfMine(inEvent))
        setPressStatus();
    else
        setHoverStatus();
}

void AbstractMorvekButtonShare::OnPointerExit(PointerEvent& inEvent)
{
    MorvekButton::OnPointerExit(inEvent);
    // On WebGL a held press keeps its look when the pointer leaves; releasing it outside then
    // resets it in OnPointerUp.
    if (inEvent.IsPrimary() && isResponsive() && !(DeviceData::IsPlatformWebGL() && isPressOfMine(inEvent)))
        setResetStatus();
}

void AbstractMorvekButtonShare::SetSelectedStatus(bool inIsSelected)
{
    isSelected = inIsSelected;
    // The selected look is for buttons that can be used; others go through the usual reset.
    if (m_isInteractable)
        setSelectedInteractable();
    else
        setResetStatus();
    if (m_selectedCheckGO)
        m_selectedCheckGO->SetActive(inIsSelected);
    // Deselecting doesn't bring the mark back.
    if (inIsSelected && m_clearNewArrivalsOnSelection)
        SetNewArrivalMarkVisible(false);
}

void AbstractMorvekButtonShare::SetInteractable(bool inIsInteractable)
{
    // Noted beforehand, so that update doesn't reset the look a second time.
    m_currentInteractable = inIsInteractable;
    MorvekButton::SetInteractable(inIsInteractable);
    setResetStatus();
}

void AbstractMorvekButtonShare::SetNewArrivalMarkVisible(bool inVisible)
{
    if (m_newArrivalIconGO)
        m_newArrivalIconGO->SetActive(inVisible);
}

Task<> AbstractMorvekButtonShare::startAnimation(CancellationToken inToken)
{
    // A button that is already selected skips the animation, and the task ends at once.
    if (!isSelected)
        co_await MorvekButton::startAnimation(inToken);
}

void AbstractMorvekButtonShare::playSound()
{
    if (!isSelected)
        MorvekButton::playSound();
}

void AbstractMorvekButtonShare::paint(const MorvekColor::Style& inStyle)
{
    // The background is required, while a button may lack the triangle.
    m_targetBackgroundImage->SetColor(inStyle.Background);
    if (m_targetTriangleImage)
        m_targetTriangleImage->SetColor(inStyle.Triangle);
}

}
