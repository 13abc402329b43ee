/*
 * Turns the state of a toggle and of the first pointer into one of four looks, and leaves the
 * drawing to the show of each subclass. The pointer handlers let the base class have the event
 * first and then draw at once. setResetStatus goes back to the resting look and notes the two
 * flags it was drawn for. Each update compares that note with the flags as they are now.
 */
#include "Scripts/Widgets/Toggles/MorvekStyledToggle.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

VIEW(MorvekStyledToggle, m_targetBackgroundImage)
VIEW(MorvekNormalToggle, m_targetTriangleImage, m_normalToggleTypeEnum, m_activeToggleTypeEnum)
VIEW(MorvekSpriteSwapToggle, m_normal, m_selected)

void MorvekStyledToggle::awake()
{
    MorvekToggle::awake();
    setResetStatus();
}

// Both flags can be set without a word to anybody.
void MorvekStyledToggle::update()
{
    if (m_currentInteractable != m_isInteractable || m_currentIsOn != IsOn())
        setResetStatus();
}

void MorvekStyledToggle::setResetStatus()
{
    m_currentInteractable = m_isInteractable;
    m_currentIsOn = IsOn();
    show(m_isInteractable ? Look::Normal : Look::Disabled);
}

void MorvekStyledToggle::OnPointerDown(PointerEvent& inEvent)
{
    MorvekToggle::OnPointerDown(inEvent);
    if (answers(inEvent))
        show(Look::Pressed);
}

void MorvekStyledToggle::OnPointerUp(PointerEvent& inEvent)
{
    MorvekToggle::OnPointerUp(inEvent);
    if (answers(inEvent))
        setResetStatus();
}

void MorvekStyledToggle::OnPointerEnter(PointerEvent& inEvent)
{
    MorvekToggle::OnPointerEnter(inEvent);
    // A pointer that went down here, slid off and comes back finds the pressed look again.
    if (answers(inEvent))
        show(inEvent.pressed == &GetGameObject() ? Look::Pressed : Look::Hover);
}

void MorvekStyledToggle::OnPointerExit(PointerEvent& inEvent)
{
    MorvekToggle::OnPointerExit(inEvent);
    // On WebGL a held toggle keeps its pressed look when the pointer leaves it; elsewhere it goes
    // back to rest at once.
    const bool staysPressed = DeviceData::IsPlatformWebGL() && inEvent.pressed == &GetGameObject();
    if (answers(inEvent) && !staysPressed)
        setResetStatus();
}

void MorvekNormalToggle::show(Look inLook)
{
    const Ref<ColorManager> palette = ColorManager::Instance();
    const auto* const colors =
        palette ? palette->GetButtonColor(IsOn() ? m_activeToggleTypeEnum : m_normalToggleTypeEnum) : nullptr;
    if (!colors)
        return; // before the palette is loaded, it keeps the colours of its view
    // Pressed has no colours of its own here and shares those of Hover.
    const MorvekColor::Style& style = inLook == Look::Normal ? colors->NormalColor
        : inLook == Look::Disabled                           ? colors->DissableColor
                                                             : colors->HoverColor;
    m_targetBackgroundImage->SetColor(style.Background);
    if (m_targetTriangleImage)
        m_targetTriangleImage->SetColor(style.Triangle);
}

void MorvekSpriteSwapToggle::show(Look inLook)
{
    const SwapSprite& set = IsOn() ? m_selected : m_normal;
    // The pictures stand in the order of Look, which is their index: Pressed is 2 and takes the
    // third. A change to the order of one must be made in the other.
    const Ref<Sprite> sprite = std::array {set.Base, set.Highlight, set.Pressed, set.Disabled}[size_t(inLook)];
    m_targetBackgroundImage->SetSprite(sprite ? sprite : Ref<Sprite>(set.Base));
}

}
