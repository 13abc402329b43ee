/*
 * Shows the state of the pin confirm popup and hands out the clicks of its buttons. It decides
 * nothing itself: the popup tells it which way is open, and setOpen turns that into the look of
 * the button.
 */
#include "Scripts/Scenes/Walk/Pins/PinConfirmPopupView.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Scenes/Walk/Pins/PinSparrowBonusView.h"

namespace Morvek {

VIEW(PinConfirmPopupView, m_closeButton, m_titleText, m_grayscaleMaterial, m_curLocationContent, m_sparrowContent,
     m_sparrowBonus, m_sparrowBalloonBonus)

const Observable<Unit>& PinConfirmPopupView::CurLocationButtonObservable() const
{
    return m_curLocationContent.m_button->Clicked();
}

const Observable<Unit>& PinConfirmPopupView::SparrowButtonObservable() const
{
    return m_sparrowContent.m_button->Clicked();
}

const Observable<Unit>& PinConfirmPopupView::CloseButtonObservable() const { return m_closeButton->Clicked(); }

void PinConfirmPopupView::SetTitleText(const std::string& inText) { m_titleText->SetText(inText); }

void PinConfirmPopupView::setOpen(const ButtonContent& inContent, bool inIsOpen)
{
    // These three change together, so a closed way can't be pressed and tells why. The empty
    // material takes the grey off again when the way opens.
    inContent.m_button->SetInteractable(inIsOpen);
    inContent.m_iconImage->SetMaterial(inIsOpen ? Ref<Material>() : m_grayscaleMaterial);
    inContent.m_balloonGO->SetActive(!inIsOpen);
}

void PinConfirmPopupView::SetSparrowBalloonText(const std::string& inText)
{
    m_sparrowContent.m_balloonText->SetText(inText);
}

void PinConfirmPopupView::SetSparrowBonus(bool inIsOnButton, bool inIsInBalloon, const std::string& inText)
{
    m_sparrowBonus->SetActive(inIsOnButton);
    m_sparrowBalloonBonus->SetActive(inIsInBalloon);
    // Both get the text whichever is shown, so the flags alone decide where it is read.
    m_sparrowBonus->SetBonusText(inText);
    m_sparrowBalloonBonus->SetBonusText(inText);
}

}
