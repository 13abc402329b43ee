/*
 * Dresses a button in sprites found by name in an atlas, and keeps the colour of its text in step
 * with the press. The sprites are taken once, on waking. The text changes with the pointer events,
 * while update catches changes of interactability, which come without an event.
 */
#include "Scripts/Widgets/Buttons/MorvekBattleButton.h"

#include "Engine/Graphics/SpriteAtlas.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(MorvekBattleButton, m_buttonStyle, m_buttonSize, m_text, m_spriteAtlas, m_canUseDisabledSprite, m_whiteTextColor,
     m_greenTextColor, m_redTextColor, m_grayTextColor)

void MorvekBattleButton::awake()
{
    MorvekButton::awake();
    if (m_spriteAtlas)
        takeFaces();
    // Starts equal to the present value, so the first update has no change to answer; the colour
    // is set right here.
    m_currentInteractable = m_isInteractable;
    resetColor();
}

void MorvekBattleButton::takeFaces()
{
    // Red with SmallInner gives "RedSmallInner", and the pressed face is then
    // "RedSmallInnerPressed". Renaming an enum value therefore needs the same change in the atlas.
    const std::string face = Format("{}{}", EnumName(m_buttonStyle), EnumName(m_buttonSize));
    if (const auto image = GetGameObject().GetComponentInChildren<Image>())
        image->SetSprite(m_spriteAtlas->Find(face));
    SpriteBlock sprites;
    sprites.pressed = m_spriteAtlas->Find(face + "Pressed");
    if (m_canUseDisabledSprite)
        sprites.disabled = m_spriteAtlas->Find(face + "Disabled");
    SetSprites(sprites);
    SetTransition(Transition::Sprites);
}

void MorvekBattleButton::update()
{
    // The exchange stores the new value and returns the old one, so the text is recoloured only in
    // the frame where they differ.
    if (std::exchange(m_currentInteractable, m_isInteractable) != m_isInteractable)
        resetColor();
}

void MorvekBattleButton::resetColor()
{
    // Grey goes with the disabled sprite: a button that doesn't use one keeps white text even when
    // it can't be pressed.
    if (m_text)
        m_text->SetColor(!m_isInteractable && m_canUseDisabledSprite ? m_grayTextColor : m_whiteTextColor);
}

void MorvekBattleButton::pressColor()
{
    if (m_text)
        m_text->SetColor(m_buttonStyle == Style::Red ? m_redTextColor : m_greenTextColor);
}

void MorvekBattleButton::OnPointerDown(PointerEvent& inEvent)
{
    MorvekButton::OnPointerDown(inEvent);
    if (inEvent.IsPrimary() && m_isInteractable)
        pressColor();
}

void MorvekBattleButton::OnPointerUp(PointerEvent& inEvent)
{
    MorvekButton::OnPointerUp(inEvent);
    if (inEvent.IsPrimary() && m_isInteractable)
        resetColor();
}

void MorvekBattleButton::OnPointerExit(PointerEvent& inEvent)
{
    MorvekButton::OnPointerExit(inEvent);
    // A finger that went down on another object may pass over this one without touching its text.
    if (inEvent.IsPrimary() && m_isInteractable && inEvent.pressed == &GetGameObject())
        resetColor();
}

void MorvekBattleButton::OnPointerEnter(PointerEvent& inEvent)
{
    MorvekButton::OnPointerEnter(inEvent);
    if (inEvent.IsPrimary() && m_isInteractable && inEvent.pressed == &GetGameObject())
        pressColor();
}

}
