/*
 * Fills text and sprite views from a destination's data and keeps no copy of that data. One view
 * names the selection in two halves, era and destination, each refreshed by its own call. The
 * other shows a whole destination for one party and hands back the verdict on its conditions, so
 * that drawing the panel and judging the party come from the same computation.
 */
#include "Scripts/Scenes/Conquest/ConquestInfoView.h"

#include "Engine/Text/Font.h"
#include "Engine/UI/Text.h"
#include "Scripts/Player/Slots/ConquestPlaces.h"
#include "Scripts/Scenes/Conquest/ConquestFieldItemData.h"
#include "Scripts/Widgets/StatusCells/EpisodeItemData.h"
#include "Scripts/Widgets/StatusCells/FieldItemView.h"

namespace Morvek {

VIEW(ConquestEpisodeFieldView, m_episodeTitleIdText, m_episodeTitleText, m_fieldIdText, m_fieldTitleText)
VIEW(ConquestInfoView, m_episodeIdText, m_fieldIdText, m_fieldTitleText, m_selectTimeText, m_selectConditionText,
     m_mainItemView, m_hugeItemView)

void ConquestEpisodeFieldView::UpdateEpisodeText(const EpisodeItemData& inEpisode)
{
    m_episodeTitleIdText->SetText(ConquestPlaces::EpisodeNumeral(inEpisode.EpisodeId));
    m_episodeTitleText->SetText(inEpisode.EpisodeTitle);
}

void ConquestEpisodeFieldView::UpdateFieldText(const ConquestFieldItemData& inField)
{
    m_fieldIdText->SetText(inField.FieldNumber);
    m_fieldTitleText->SetText(inField.FieldName);
}

bool ConquestInfoView::UpdateData(const ConquestFieldItemData& inField,
                                  const std::vector<Shared<SwordBaseData>>& inSwords)
{
    m_episodeIdText->SetText(ConquestPlaces::EpisodeNumeral(inField.EpisodeId));
    m_fieldIdText->SetText(inField.FieldNumber);
    m_fieldTitleText->SetText(inField.FieldName);
    m_selectTimeText->SetText(inField.FieldWorkTime);
    m_mainItemView->SetSprite(inField.ItemNormalSpriteList, {}, inField.ItemSeasonSpriteList);
    // Both item views are of one type: each gets an empty list for the kind of sprite that the
    // other one shows.
    m_hugeItemView->SetSprite({}, inField.ItemHugeSpriteList);

    // The text is built for the font of the very label that will show it. Text and verdict come
    // from one call and so cannot disagree.
    const auto [text, isMet] = inField.GetConditionSwordLongText(m_selectConditionText->GetFont()->Name(), inSwords);
    m_selectConditionText->SetText(text);
    return isMet;
}

}
