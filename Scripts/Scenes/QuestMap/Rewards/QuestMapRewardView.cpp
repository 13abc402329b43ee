#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardView.h"

#include "Engine/Graphics/Material.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/Utility/TransformExtensions.h"
#include "Scripts/Common/Widgets/Animation/OneShotAnimator.h"
#include "Scripts/Scenes/QuestMap/Effects/Slide.h"

namespace Morvek {

VIEW(QuestMapRewardView, RewardFadeHideAnimator, BgImage, TextBgImage, CutInTextImage, CutInTextImageOverlayMaterial,
     RewardItemImage, TextFadeContentImage, WaitTapButton, TapHint, CustomElasticEasing, m_rewardItemImagePosDefaultRT,
     m_rewardItemImagePosKoikoiRT, m_rewardItemDefaultText, m_rewardItemKoikoiText)

Text& QuestMapRewardView::RewardItemText() const
{
    return m_viewType == ViewType::Koikoi ? *m_rewardItemKoikoiText : *m_rewardItemDefaultText;
}

void QuestMapRewardView::SetViewType(ViewType inType)
{
    m_viewType = inType;
    const auto& place = inType == ViewType::Koikoi ? m_rewardItemImagePosKoikoiRT : m_rewardItemImagePosDefaultRT;
    RewardItemImage->GetRectTransform().SetAnchoredPosition(place->AnchoredPosition());
}

void QuestMapRewardView::ShowLine(const std::string& inLine, Ref<Sprite> inIcon)
{
    constexpr float BESIDE_ICON = 120, WIDTH = 680, WIDTH_ALONE = 980;
    RewardItemImage->SetSprite(inIcon);
    RewardItemImage->SetAlpha(1); // an earlier group of lines has faded out
    RewardItemImage->GetGameObject().SetActive(bool(inIcon));
    Text& line = RewardItemText();
    line.GetGameObject().SetActive(true);
    line.SetText(inLine);
    if (m_viewType == ViewType::Koikoi)
        return;
    RectTransform& place = line.GetRectTransform();
    place.SetAnchoredPosition({inIcon ? BESIDE_ICON : 0, place.AnchoredPosition().y});
    place.SetSizeDelta({inIcon ? WIDTH : WIDTH_ALONE, place.SizeDelta().y});
    line.SetAlign(inIcon ? TextAlign::Left : TextAlign::Centre, TextAlignVertical::Middle);
}

void QuestMapRewardView::ResetView()
{
    Slide::Place(TextBgImage->GetRectTransform(), 1);
    m_rewardItemDefaultText->SetText("");
    m_rewardItemKoikoiText->SetText("");
    SetViewType(m_viewType);
}

void QuestMapRewardView::SetTextBgSprite(Ref<Sprite> inSprite, bool inAdjustImageHeight)
{
    // The other bands have a frame, which the cover leaves free.
    constexpr float FRAME_HEIGHT = 19, COVER_LIFT = 6;
    RectTransform& band = TextBgImage->GetRectTransform();
    RectTransform& cover = TextFadeContentImage->GetRectTransform();
    if (!m_textBgImageDefaultSprite) {
        m_textBgImageDefaultSprite = TextBgImage->GetSprite();
        m_textBgImageDefaultHeight = band.SizeDelta().y;
    }
    const float height = inSprite && inAdjustImageHeight ? inSprite->Size().y : m_textBgImageDefaultHeight;
    TextBgImage->SetSprite(inSprite ? inSprite : m_textBgImageDefaultSprite);
    band.SetSizeDelta({band.SizeDelta().x, height});
    cover.SetSizeDelta({band.SizeDelta().x, inSprite ? height - FRAME_HEIGHT : height});
    if (inSprite)
        RectTransformExtensions::AddAnchorPosY(cover, COVER_LIFT);
}

}
