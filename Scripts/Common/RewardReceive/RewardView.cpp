/*
 * Draws one reward, as a cell or as the details of the selected one. Show sets every part anew,
 * switching marks and icon off as well as on, so a cell can be filled again for another reward.
 * Clicks are only passed on; the popup decides what is selected.
 */
#include "Scripts/Common/RewardReceive/RewardView.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Common/RewardReceive/RewardData.h"

namespace Morvek {

VIEW(RewardView, m_iconImage, m_countText, m_selectedMark, m_rareMark, m_selectButton)
VIEW(RewardScrollView)
VIEW(RewardInfoView, m_iconImage, m_nameText, m_descText)

static void showIcon(Image& ioImage, const Ref<Sprite>& inIcon)
{
    ioImage.SetSprite(inIcon);
    // Without a sprite the whole image object is hidden.
    ioImage.GetGameObject().SetActive(bool(inIcon));
}

void RewardView::Show(const RewardContentData& inReward, Ref<Sprite> inIcon)
{
    showIcon(*m_iconImage, inIcon);
    // A negative count hides the number, while 0 is still shown.
    m_countText->GetGameObject().SetActive(inReward.Count() >= 0);
    m_countText->SetText(StringExtensions::ToComma(inReward.Count()));
    m_rareMark->SetActive(inReward.IsRare);
}

void RewardView::SetInteractable(bool inIsInteractable) const { m_selectButton->SetInteractable(inIsInteractable); }
void RewardView::SetSelected(bool inIsSelected) const { m_selectedMark->SetActive(inIsSelected); }
const Observable<Unit>& RewardView::OnClickedObservable() const { return m_selectButton->Clicked(); }

void RewardInfoView::Show(const RewardContentData& inReward, Ref<Sprite> inIcon)
{
    // Undoes Hide, which the popup calls before anything is selected.
    GetGameObject().SetActive(true);
    showIcon(*m_iconImage, inIcon);
    m_nameText->SetText(inReward.ItemName);
    m_descText->SetText(inReward.ItemDesc);
}

void RewardInfoView::Hide() { GetGameObject().SetActive(false); }

}
