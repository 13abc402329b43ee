/*
 * Sets the number, the state and the pictures of one album card through the objects bound by VIEW.
 * State and pictures are set apart, so filling in the sprites does not by itself show the unlocked
 * side.
 */
#include "Scripts/Scenes/Organization/Album/CardList/SwordCardView.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Common/SwordSprites/CardInfoSprite.h"
#include "Scripts/Common/SwordSprites/CardSetupHelper.h"

namespace Morvek {

VIEW(SwordCardView, m_numberText, m_cardLockedGO, m_cardLoadingGO, m_cardUnlockedGO, m_cardSetupHelper, m_selectButton)

std::string SwordCardView::GetNumeralText(int inNumber)
{
    return Format(LocalizationKeys::SCENE::ORGANIZATION::ALBUM_CARDLIST_TEXT_NUMBER,
                  LocalizeStringUtil::MakeNumeralText(inNumber));
}

void SwordCardView::SetNumber(int inNumber) const
{
    // Zero still gets a numeral; a negative number clears the text.
    m_numberText->SetText(inNumber < 0 ? "" : GetNumeralText(inNumber));
}

// Exactly one of the three objects is active afterwards. The button stays usable while the card is
// loading, and only Locked turns it off.
void SwordCardView::SetState(CardState inState) const
{
    m_cardLockedGO->SetActive(inState == CardState::Locked);
    m_cardLoadingGO->SetActive(inState == CardState::Loading);
    m_cardUnlockedGO->SetActive(inState == CardState::Unlocked);
    m_selectButton->SetInteractable(inState != CardState::Locked);
}

void SwordCardView::SetUnlockedSprite(int inSwordId, Ref<Sprite> inName, Ref<Sprite> inPicture) const
{
    // InitializeCard takes the picture before the name, the reverse of this method's own order.
    m_cardSetupHelper->InitializeCard(inSwordId, CardInfoSprite::Current(), inPicture, inName);
}

const Observable<Unit>& SwordCardView::OnClickedObservable() const { return m_selectButton->Clicked(); }

}
