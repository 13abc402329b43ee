/*
 * Shows the album's header in one of two forms, the count for the card list or the numbers for a
 * sword's page, and passes clicks on its two arrows on as a FeedDir. It changes no number by
 * itself; whoever answers the click sets the new ones.
 */
#include "Scripts/Scenes/Organization/Album/OrganizationAlbumHeaderView.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Scenes/Organization/Album/CardList/SwordCardView.h"

namespace Morvek {

VIEW(OrganizationAlbumHeaderView, m_cardListGO, m_swordDescGO, m_countText, m_numberText, m_prevNumberText,
     m_nextNumberText, m_prevSwordButton, m_nextSwordButton)

void OrganizationAlbumHeaderView::awake()
{
    answer(m_prevSwordButton, [this] { m_onFeedButtonClickedSubject.Send(FeedDir::Prev); });
    answer(m_nextSwordButton, [this] { m_onFeedButtonClickedSubject.Send(FeedDir::Next); });
}

void OrganizationAlbumHeaderView::SetViewMode(ViewMode inMode) const
{
    // ViewMode::None matches neither test, so both parts are hidden.
    m_cardListGO->SetActive(inMode == ViewMode::SwordCardList);
    m_swordDescGO->SetActive(inMode == ViewMode::SwordDesc);
}

void OrganizationAlbumHeaderView::SetSwordCount(int inCount, int inMax) const
{
    // For example, 12 of 80 gives "12/80".
    m_countText->SetText(Format("{}/{}", inCount, inMax));
}

void OrganizationAlbumHeaderView::SetSwordNumber(int inNumber) const
{
    m_numberText->SetText(SwordCardView::GetNumeralText(inNumber));
}

void OrganizationAlbumHeaderView::SetSwordNumber(FeedDir inSide, int inNumber) const
{
    (inSide == FeedDir::Prev ? m_prevNumberText : m_nextNumberText)->SetText(std::to_string(inNumber));
}

}
