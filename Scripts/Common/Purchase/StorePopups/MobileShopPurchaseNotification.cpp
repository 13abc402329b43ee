/*
 * Slides a banner in while it fades in, holds it, plays the same sequence backwards and then
 * removes the object.
 */
#include "Scripts/Common/Purchase/StorePopups/MobileShopPurchaseNotification.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(MobileShopPurchaseNotification, m_text, m_animationCanvasGroup)

Task<> MobileShopPurchaseNotification::Initialize(int inAmount, CancellationToken inToken)
{
    m_text->GetGameObject().SetName("MobileShopPurchaseNotification"); // a scene change blanks all other texts
    m_text->SetText(StringExtensions::ToFormat(LocalLocalizationKeys::COMMON::PURCHASE::MOBILE_PURCHASE_GPP, inAmount));
    m_animationCanvasGroup->SetAlpha(0);

    RectTransform& slider = *m_animationCanvasGroup->GetComponent<RectTransform>();
    // The distance comes from this object's width and not from the slider's: a slider at x -400 on
    // an object 400 wide stops at x 0.
    const float shownX = slider.AnchoredPosition().x + GetComponent<RectTransform>()->SizeDelta().x;
    const Shared<Sequence> slide = Tweens::MakeSequence();
    // One pass takes 2.5 seconds: 1 for the move, with the 0.2 fade inside it, and 1.5 of waiting.
    // The second loop runs backwards, so the two waits meet and the banner stands still for 3 of
    // the 5 seconds.
    slide->Append(Tweens::MoveAnchoredX(slider, shownX, 1))
        ->Join(Tweens::Fade(*m_animationCanvasGroup, 1, 0.2f))
        ->AppendInterval(1.5f)
        ->SetLoops(2, LoopType::Yoyo)
        ->SetId(MorvekSceneManager::TWEEN_SKIP_ID);
    co_await slide->Wait(inToken);
    destroyAfterFade();
}

}
