/*
 * Gives toggles their press animation and click sound, and adds one kind that is painted by state
 * and one with a text that can be greyed. The handlers pass an event to the base class first, and
 * then react only to the primary pointer on a toggle that can be used.
 */
#include "Scripts/Widgets/Toggles/MorvekToggle.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Buttons/PressLook.h"
#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

VIEW(MorvekToggle, m_isSoundAvailable, m_isAnimationAvailable)
VIEW(MorvekCommonToggle)
VIEW(CheckBoxToggle, m_text, m_normalImage, m_disableGO)

// It looks the same under a hovering pointer.
void MorvekToggle::awake()
{
    ColorBlock colors = Colors();
    // A hover can show as a colour or as an animation trigger, so both are set to the normal one.
    colors.highlighted = colors.normal;
    SetColors(colors);
    SetTrigger(State::Highlighted, "Normal");
}

void MorvekToggle::OnPointerDown(PointerEvent& inEvent)
{
    FirstFinger::OnPointerDown(inEvent);
    if (inEvent.IsPrimary() && m_isAnimationAvailable && IsInteractable())
        PlayPressAnimation(GetRectTransform());
}

void MorvekToggle::OnPointerClick(PointerEvent& inEvent)
{
    FirstFinger::OnPointerClick(inEvent);
    if (inEvent.IsPrimary() && m_isSoundAvailable && IsInteractable())
        MorvekSoundManager::PlaySelectionSe();
}

void MorvekCommonToggle::onStateChanged(State inState, bool inIsImmediate)
{
    MorvekToggle::onStateChanged(inState, inIsImmediate);
    PaintByState(*this, inState);
}

void CheckBoxToggle::SetActive(bool inIsActive) { GetGameObject().SetActive(inIsActive); }
void CheckBoxToggle::SetText(std::string_view inText) { m_text->SetText(inText); }

void CheckBoxToggle::SetEnable(bool inIsEnabled)
{
    SetInteractable(inIsEnabled);
    const MorvekColorTextEnum color = inIsEnabled ? MorvekColorTextEnum::AutoBlack : MorvekColorTextEnum::AutoGray;
    if (m_text)
        m_text->SetColor(ColorManager::Instance()->ColorFor(*m_text, color));
    // The two pictures change places only as a pair: when disabled, the image goes off and the
    // object comes on. With one of them left out, the other stays as it is.
    if (!m_normalImage || !m_disableGO)
        return;
    m_normalImage->SetEnabled(inIsEnabled);
    m_disableGO->SetActive(!inIsEnabled);
}

}
