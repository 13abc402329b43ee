/*
 * Passes pointer events on to the base toggle only when they come from the primary pointer, and
 * adds a selection sound to clicks. CheckBoxToggle builds on that with a label and a look for the
 * disabled state, in which one object takes the place of the normal image.
 */
#include "Scripts/Common/Widgets/Toggles/MorvekToggle.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Text/Font.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/Colors/ColorManager.h"
#include "Scripts/Common/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(MorvekToggle, m_isSoundAvailable)
VIEW(CheckBoxToggle, m_text, m_normalImage, m_disableGO)

void MorvekToggle::OnPointerDown(PointerEvent& inEvent)
{
    if (inEvent.IsPrimary())
        Toggle::OnPointerDown(inEvent);
}

void MorvekToggle::OnPointerUp(PointerEvent& inEvent)
{
    if (inEvent.IsPrimary())
        Toggle::OnPointerUp(inEvent);
}

void MorvekToggle::OnPointerEnter(PointerEvent& inEvent)
{
    if (inEvent.IsPrimary())
        Toggle::OnPointerEnter(inEvent);
}

void MorvekToggle::OnPointerExit(PointerEvent& inEvent)
{
    if (inEvent.IsPrimary())
        Toggle::OnPointerExit(inEvent);
}

void MorvekToggle::OnPointerClick(PointerEvent& inEvent)
{
    if (!inEvent.IsPrimary())
        return;
    Toggle::OnPointerClick(inEvent);
    // Comes after the base class has handled the click, and asks for an interactable toggle, so
    // that a locked one stays silent.
    if (m_isSoundAvailable && IsInteractable())
        MorvekSoundManager::PlaySelectionSe();
}

void CheckBoxToggle::SetActive(bool inIsActive) { GetGameObject().SetActive(inIsActive); }
void CheckBoxToggle::SetText(const std::string& inText) { m_text->SetText(inText); }

void CheckBoxToggle::SetEnable(bool inIsEnabled)
{
    SetInteractable(inIsEnabled);
    const MorvekColorTextEnum color = inIsEnabled ? MorvekColorTextEnum::AutoBlack : MorvekColorTextEnum::AutoGray;
    if (m_text)
        m_text->SetColor(ColorManager::Instance()->GetTextColorByFontName(m_text->GetFont()->Name(), color));
    // The swap needs both: with only one of them neither is changed, though the interaction and
    // the text color already are.
    if (!m_normalImage || !m_disableGO)
        return;
    m_normalImage->SetEnabled(inIsEnabled);
    m_disableGO->SetActive(!inIsEnabled);
}

}
