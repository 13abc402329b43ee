/*
 * Fills the cell from an episode it shares with others and sends that episode on when the cell is
 * pressed. A press shows the frame but leaves the episode's IsSelected alone; whoever listens has
 * to change it and refresh the cells.
 */
#include "Scripts/Widgets/StatusCells/EpisodeItemView.h"

#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/Numerals.h"

namespace Morvek {

VIEW(EpisodeItemView, m_episodeIconImage, m_seasonIconImage, m_episodeIdText, m_episodeTitleText, m_selectedGO,
     m_button, m_grayoutImageArray)

void EpisodeItemView::awake() { answer(m_button, &EpisodeItemView::select); }

void EpisodeItemView::select()
{
    // A frame already shown counts as chosen, so a second press sends nothing even if the button
    // still reacts. A cell without data is silent too.
    if (m_selectedGO->IsActiveSelf() || !m_episodeData || !m_episodeData->IsUnlocked)
        return;
    m_selectedGO->SetActive(true);
    m_onPressSelectEpisodeSubject.Send(Shared(m_episodeData));
}

void EpisodeItemView::UpdateData(Shared<EpisodeItemData> inEpisode)
{
    m_episodeData = std::move(inEpisode);
    const EpisodeItemData& episode = *m_episodeData;
    m_episodeIconImage->SetSprite(episode.EpisodeSprite);
    m_episodeTitleText->SetText(episode.EpisodeTitle);
    m_seasonIconImage->SetSprite(episode.SeasonSprite);
    // Cells are filled again, so the object is switched both ways.
    m_seasonIconImage->GetGameObject().SetActive(bool(episode.SeasonSprite));

    // A limited episode's picture says all.
    m_episodeIdText->GetGameObject().Parent()->SetActive(!episode.IsLimited);
    m_episodeTitleText->SetEnabled(!episode.IsLimited);
    if (!episode.IsLimited)
        m_episodeIdText->SetText(NumeralText(episode.EpisodeId));

    SetSelectFrame(episode.IsSelected);
    for (const Ref<Image>& grayout : m_grayoutImageArray)
        grayout->SetEnabled(!episode.IsUnlocked);
}

void EpisodeItemView::SetSelectFrame(bool inIsShown)
{
    m_selectedGO->SetActive(inIsShown);
    // Goes by the episode's IsSelected and not by inIsShown: set the episode first, then the
    // frame.
    m_button->SetInteractable(m_episodeData && m_episodeData->IsUnlocked && !m_episodeData->IsSelected);
}

}
