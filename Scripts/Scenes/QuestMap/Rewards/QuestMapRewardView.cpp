/*
 * Lays out the band on which rewards are told: an icon, a line of text and a cover. The view type
 * picks one of two text objects and one of two icon places, and ShowLine fits the chosen text to
 * the room that is left. SetTextBgSprite swaps the band's picture and keeps the first one, with
 * its height, for the way back.
 */
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardView.h"

#include "Engine/Graphics/Material.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Scenes/QuestMap/Effects/Slide.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"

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
    // The two places serve as markers here: the one icon moves to whichever fits the type.
    RewardItemImage->GetRectTransform().SetAnchoredPosition(place->AnchoredPosition());
}

void QuestMapRewardView::ShowLine(const std::string& inLine, Ref<Sprite> inIcon)
{
    struct Span {
        float middle, width;
    };
    // A middle of 120 and a width of 680 run from -220 to 460, which leaves the left side to the
    // icon; alone, a line takes -490 to 490.
    constexpr Span ALONE {0, 980}, BESIDE_ICON {120, 680}, BESIDE_ICON_KOIKOI {130, 560};
    RewardItemImage->SetSprite(inIcon);
    RewardItemImage->SetAlpha(1); // an earlier group of lines has faded out
    RewardItemImage->GetGameObject().SetActive(bool(inIcon));
    Text& line = RewardItemText();
    line.GetGameObject().SetActive(true);
    line.SetText(inLine);
    const Span span = !inIcon ? ALONE : m_viewType == ViewType::Koikoi ? BESIDE_ICON_KOIKOI : BESIDE_ICON;
    RectTransform& place = line.GetRectTransform();
    place.SetAnchoredPosition({span.middle, place.AnchoredPosition().y});
    place.SetSizeDelta({span.width, place.SizeDelta().y});
    line.SetAlign(inIcon ? TextAlign::Left : TextAlign::Centre, TextAlignVertical::Middle);
}

void QuestMapRewardView::ResetView()
{
    Slide::Place(TextBgImage->GetRectTransform(), 1);
    // Both texts are emptied, since the type may have changed after a line was written.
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
    // Must run before the sprite is replaced below: on later calls the band may already carry
    // another picture.
    if (!m_textBgImageDefaultSprite) {
        m_textBgImageDefaultSprite = TextBgImage->GetSprite();
        m_textBgImageDefaultHeight = band.SizeDelta().y;
    }
    // A sprite 200 high gives, with adjustment, a band of 200 and a cover of 181. Without
    // adjustment the band keeps its usual height, and the cover is 19 less than that.
    const float height = inSprite && inAdjustImageHeight ? inSprite->Size().y : m_textBgImageDefaultHeight;
    TextBgImage->SetSprite(inSprite ? inSprite : m_textBgImageDefaultSprite);
    band.SetSizeDelta({band.SizeDelta().x, height});
    cover.SetSizeDelta({band.SizeDelta().x, inSprite ? height - FRAME_HEIGHT : height});
    if (inSprite)
        RectTransformExtensions::AddAnchorPosY(cover, COVER_LIFT);
}

}
