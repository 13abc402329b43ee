#include "Scripts/Scenes/Register/RegisterSelectSwordView.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/ScrollSnap.h"
#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(RegisterPortraitButton, m_button, m_maskGO)
VIEW(RegisterSwordContents, m_swordId, m_bgContentsGO, m_quoteGO, m_portraitButton, m_voiceClip)
VIEW(RegisterSelectSwordView, m_swordContentsList, m_scrollSnap, m_prevButton, m_nextButton, m_huriganaText, m_nameText,
     m_characterVoiceText, m_playVoiceButton, m_decideButton)

const Observable<Unit>& RegisterPortraitButton::OnObservable() const { return m_button->Clicked(); }
void RegisterPortraitButton::SetMaskActive(bool inIsCurrent) { m_maskGO->SetActive(inIsCurrent); }

void RegisterSwordContents::Show(bool inIsCurrent)
{
    m_bgContentsGO->SetActive(inIsCurrent);
    m_quoteGO->SetActive(inIsCurrent);
    m_portraitButton->SetMaskActive(inIsCurrent);
}

void RegisterSelectSwordView::Initialize()
{
    for (const Ref<RegisterSwordContents>& contents : m_swordContentsList)
        contents->Show(false);
    m_prevButton->Clicked().Subscribe(*this,
                                      [this](const Unit&) { m_onSelectSwordScrollSubject.Send(ScrollStatus::Prev); });
    m_nextButton->Clicked().Subscribe(*this,
                                      [this](const Unit&) { m_onSelectSwordScrollSubject.Send(ScrollStatus::Next); });
    Hide();
}

void RegisterSelectSwordView::Show() { GetGameObject().SetActive(true); }
void RegisterSelectSwordView::Hide() { GetGameObject().SetActive(false); }

void RegisterSelectSwordView::UpdateSwordDetailView(const RegisterSelectSwordData::RegisterSwordDetailData& inData)
{
    m_huriganaText->SetText(inData.Hurigana);
    m_nameText->SetText(inData.Name);
    m_characterVoiceText->SetText(inData.CharacterVoice);
}

RegisterSwordContents& RegisterSelectSwordView::FindContents(int inSwordId) const
{
    const auto found =
        std::ranges::find(m_swordContentsList, inSwordId, [](const auto& one) { return one->SwordId(); });
    if (found == m_swordContentsList.end())
        throw std::out_of_range(Format("The choice shows no warrior {}", inSwordId));
    return **found;
}

const Observable<Unit>& RegisterSelectSwordView::OnPlayVoiceButtonObservable() const
{
    return m_playVoiceButton->Clicked();
}

const Observable<Unit>& RegisterSelectSwordView::OnDecideButtonObservable() const { return m_decideButton->Clicked(); }

}
