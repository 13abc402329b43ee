/*
 * Builds and updates the screen on which the first warrior is chosen. Initialize() takes the cell
 * of each warrior apart and hands its ground, figure and quote to shared parents. After that the
 * cell still switches its own ground and portrait mask, while the sheet picks the quote by id. The
 * view doesn't move the strip for its arrow buttons; it reports the direction and leaves the rest
 * to the scene.
 */
#include "Scripts/Scenes/Register/RegisterSelectSwordView.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/ScrollSnap.h"
#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(RegisterPortraitButton, m_button, m_maskGO)
VIEW(RegisterSwordContents, m_swordId, m_bgContentsGO, m_figureGO, m_quote, m_portraitButton, m_voiceClip)
VIEW(RegisterSwordQuote)
VIEW(RegisterSwordDetailView, m_huriganaText, m_nameText, m_characterVoiceText, m_quotesGO)
VIEW(RegisterSelectSwordView, m_swordContentsList, m_groundsGO, m_scrollSnap, m_prevButton, m_nextButton,
     m_swordDetailView, m_playVoiceButton, m_decideButton)

const Observable<Unit>& RegisterPortraitButton::OnObservable() const { return m_button->Clicked(); }
void RegisterPortraitButton::SetMaskActive(bool inIsCurrent) { m_maskGO->SetActive(inIsCurrent); }

// The figure is not switched, as it belongs to the strip and has to stay visible while panels
// slide past.
void RegisterSwordContents::Show(bool inIsCurrent)
{
    m_bgContentsGO->SetActive(inIsCurrent);
    m_portraitButton->SetMaskActive(inIsCurrent);
}

void RegisterSwordDetailView::AddQuote(int inSwordId, Quote& ioQuote)
{
    // SetText() finds the quote by this id later.
    ioQuote.SwordId = inSwordId;
    ioQuote.GetGameObject().SetParent(m_quotesGO.Get());
    m_quoteGOList.push_back(&ioQuote);
}

void RegisterSwordDetailView::SetText(int inSwordId, const std::string& inHurigana, const std::string& inName,
                                      const std::string& inCharacterVoice)
{
    m_huriganaText->SetText(inHurigana);
    m_nameText->SetText(inName);
    m_characterVoiceText->SetText(inCharacterVoice);
    // For id 93 the quote marked 93 is turned on and those with other ids are turned off, so the
    // former one needs no separate step.
    for (const Ref<Quote>& quote : m_quoteGOList)
        quote->GetGameObject().SetActive(quote->SwordId == inSwordId);
}

// To be called once, before the view is shown: a second call would add every panel and quote
// again.
void RegisterSelectSwordView::Initialize()
{
    for (const Ref<SwordContents>& contents : m_swordContentsList) {
        contents->Ground().SetParent(m_groundsGO.Get());
        // Panels are added in the order of the cells, which makes a cell's place in the list its
        // panel index.
        m_scrollSnap->AddPanel([&contents](GameObject& strip) { contents->Figure().SetParent(&strip); });
        m_swordDetailView->AddQuote(contents->SwordId(), contents->Quote());
        // All grounds start hidden; the scene turns on the current one.
        contents->Show(false);
    }
    answer(m_prevButton, [this] { m_onSelectSwordScrollSubject.Send(ScrollStatus::Prev); });
    answer(m_nextButton, [this] { m_onSelectSwordScrollSubject.Send(ScrollStatus::Next); });
    // The view stays hidden until the scene reaches this step, since a name may have to be entered
    // first.
    Hide();
}

void RegisterSelectSwordView::Show() { GetGameObject().SetActive(true); }
void RegisterSelectSwordView::Hide() { GetGameObject().SetActive(false); }

void RegisterSelectSwordView::UpdateSwordDetailView(const RegisterSelectSwordData::RegisterSwordDetailData& inData)
{
    m_swordDetailView->SetText(inData.SwordId, inData.Hurigana, inData.Name, inData.CharacterVoice);
}

RegisterSwordContents& RegisterSelectSwordView::FindContents(int inSwordId) const
{
    const auto found = Find(m_swordContentsList, inSwordId, [](const auto& one) { return one->SwordId(); });
    // An id without a cell is an error in the setup of the screen and not a normal case, so
    // callers get a reference and needn't test for null.
    if (!found)
        throw std::out_of_range(Format("The choice shows no warrior {}", inSwordId));
    return **found;
}

const Observable<Unit>& RegisterSelectSwordView::OnPlayVoiceButtonObservable() const
{
    return m_playVoiceButton->Clicked();
}

const Observable<Unit>& RegisterSelectSwordView::OnDecideButtonObservable() const { return m_decideButton->Clicked(); }

}
