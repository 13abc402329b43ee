/*
 * Fills one row of the look back and plays its two effects. SetReport decides by the sparrow's
 * sprite and by the two indices which parts are seen. StandbyEffect then switches both animators
 * off, and each play switches its own on again.
 */
#include "Scripts/Scenes/Walk/Pins/LookBackReport.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Scenes/Walk/Pins/PinSparrowBonusView.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::WALK;

VIEW(LookBackReport, m_pinNumberText, m_walkPointText, m_pinSwordImage, m_pinDotNormalGO, m_pinDotSparrowGO,
     m_sparrowImage, m_sparrowPinBonus, m_arrowGO, m_arrowAnimator, m_reportAnimator, m_reportRect)

void LookBackReport::SetReport(int inIndex, int inWalkPoint, Ref<Sprite> inFace, Ref<Sprite> inSparrow,
                               int inSparrowIndex)
{
    m_pinNumberText->SetText(StringExtensions::ToFormat(Terms::PIN_NUMBER, inIndex + 1));
    m_walkPointText->SetText(StringExtensions::ToFormat(Terms::PLUS_VALUE, inWalkPoint));
    m_pinSwordImage->SetSprite(inFace);
    // A null sprite means a pin without a sparrow: the normal dot shows and the sparrow's picture
    // is hidden.
    m_pinDotNormalGO->SetActive(!inSparrow);
    m_pinDotSparrowGO->SetActive(bool(inSparrow));
    m_sparrowImage->GetGameObject().SetActive(bool(inSparrow));
    m_sparrowImage->SetSprite(inSparrow);
    // The day's first sparrow pin has index 0 and shows no bonus; the second has index 1 and shows
    // a count of 2.
    m_sparrowPinBonus->SetActive(inSparrowIndex >= 1);
    m_sparrowPinBonus->SetBonusText(StringExtensions::ToFormat(Terms::SPARROW_PIN_BONUS_COUNT, inSparrowIndex + 1));
    m_arrowGO->SetActive(inIndex > 0);
}

void LookBackReport::StandbyEffect()
{
    for (const Ref<OneShotAnimator>& animator : {m_arrowAnimator, m_reportAnimator}) {
        animator->Standby();
        animator->SetActive(false);
    }
}

Task<> LookBackReport::play(Ref<OneShotAnimator> inAnimator, CancellationToken inToken)
{
    // Cancels the animation's wait when the row is destroyed, even if the caller's token lives on.
    const CancellationSource linked {inToken, DestroyToken()};
    inAnimator->SetActive(true);
    co_await inAnimator->Play(linked.Token());
}

}
