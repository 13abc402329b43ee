/*
 * Draws one icon in a row of titles and keeps its button in step with whether the title is earned
 * and whether it is chosen.
 */
#include "Scripts/Scenes/Walk/Titles/TitleIconView.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(TitleIconView, m_titleImage, m_noGetImage, m_iconButton, m_conditionText, m_selectAnimator)

const Observable<Unit>& TitleIconView::ClickObservable() const { return m_iconButton->Clicked(); }
void TitleIconView::SetActive(bool inIsActive) { GetGameObject().SetActive(inIsActive); }

void TitleIconView::SetData(bool inIsGet, Ref<Sprite> inTitle, const std::string& inCondition)
{
    // Depends on earning alone; Select changes only whether the button is interactable, so the two
    // don't overwrite each other.
    m_iconButton->SetEnabled(inIsGet);
    m_titleImage->GetGameObject().SetActive(inIsGet);
    m_noGetImage->GetGameObject().SetActive(!inIsGet);
    m_titleImage->SetSprite(inTitle);
    m_conditionText->SetText(inCondition);
}

void TitleIconView::Select(bool inIsSelected)
{
    (inIsSelected ? m_selectAnimator->Show(DestroyToken()) : m_selectAnimator->Hide(DestroyToken())).Forget();
    // The chosen icon can't be clicked again until another one is selected.
    m_iconButton->SetInteractable(!inIsSelected);
}

}
