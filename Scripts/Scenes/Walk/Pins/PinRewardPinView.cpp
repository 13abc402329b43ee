/*
 * Shows the newly placed pin on the reward popup, in one of two layouts: the day's first alone, or
 * the last two side by side with their distance. SetData picks the animation and fills the layout,
 * and WaitForPinAnimation then waits for the animation to finish. Both have to be given the same
 * pin count, since each derives the animation from it.
 */
#include "Scripts/Scenes/Walk/Pins/PinRewardPinView.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Scenes/Walk/Common/WalkAssetUtil.h"
#include "Scripts/Scenes/Walk/Pins/PinSparrowBonusView.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::WALK;

VIEW(PinRewardPinView, m_pinAnimator, m_firstPinText, m_firstPinImage, m_pinEffectGO, m_pinSparrowEffectGO,
     m_distanceText, m_distanceGO, m_distanceButton, m_sparrowBonus, m_prevPin, m_currPin)

namespace {
// There is one animation for the first pin and one for a pair, which serves every later pin too.
constexpr int MAX_PIN_ANIM_COUNT = 2;
}

const Observable<Unit>& PinRewardPinView::DistanceButtonObservable() const { return m_distanceButton->Clicked(); }
void PinRewardPinView::SetDistanceActive(bool inIsActive) { m_distanceGO->SetActive(inIsActive); }

void PinRewardPinView::SetData(const PinRewardPopupData& inData, const IAssetContainer& inAssets)
{
    initializeAnimation(inData.PinCount());
    // A first pin has no neighbour, so the pair's fields are left untouched and only its own image
    // and number are set.
    if (!inData.IsFirstPin()) {
        setPair(inData, inAssets);
        return;
    }
    m_firstPinImage->SetSprite(GetSwordPinSprite(inAssets, inData.LocationList.front().sword_id));
    m_firstPinText->SetText(StringExtensions::ToFormat(Terms::PIN_NUMBER, inData.PinCount()));
}

void PinRewardPinView::setPair(const PinRewardPopupData& inData, const IAssetContainer& inAssets)
{
    // Needs at least two entries. With 3 in the list, index 1 goes to the left behind and index 2
    // is the new pin.
    const size_t last = inData.LocationList.size() - 1;
    const bool isSparrowUsed = inData.LocationList[last].IsSparrowUsed();
    setPin(m_prevPin, inData.LocationList[last - 1], inAssets);
    setPin(m_currPin, inData.LocationList[last], inAssets);
    // Exactly one of the two effects is active, chosen by how the new pin came. The earlier pin
    // has no say in it.
    m_pinEffectGO->SetActive(!isSparrowUsed);
    m_pinSparrowEffectGO->SetActive(isSparrowUsed);
    m_sparrowBonus->SetActive(inData.IsSparrowBonus());
    m_sparrowBonus->SetBonusText(StringExtensions::ToFormat(Terms::SPARROW_PIN_BONUS_COUNT, inData.UseSparrowCount()));
    m_distanceText->SetText(StringExtensions::ToFormat(Terms::PIN_DISTANCE, inData.Distance()));
}

void PinRewardPinView::setPin(const PinView& inView, const PinRewardPopupData::Pin& inPin,
                              const IAssetContainer& inAssets)
{
    const bool isSparrowUsed = inPin.IsSparrowUsed();
    inView.m_pinImage->SetSprite(GetSwordPinSprite(inAssets, inPin.sword_id));
    inView.m_pinCountText->SetText(StringExtensions::ToFormat(Terms::PIN_NUMBER, inPin.pin_no));
    // The sparrow's icon is looked up only for a pin that it brought. For others the image keeps
    // its old sprite and is hidden below.
    if (isSparrowUsed)
        inView.m_sparrowImage->SetSprite(GetSparrowIconSprite(inAssets, inPin.sparrow_id));
    inView.m_sparrowImage->GetGameObject().SetActive(isSparrowUsed);
    // One base or the other is active, never both, so a view that is filled again shows no trace
    // of the pin before.
    inView.m_pinBaseGO->SetActive(!isSparrowUsed);
    inView.m_pinSparrowBaseGO->SetActive(isSparrowUsed);
}

// The popup is hidden still: the animator takes the number when it is shown.
void PinRewardPinView::initializeAnimation(int inPinCount)
{
    // The count is capped: 1 stays 1, while 2 and 5 both give 2.
    m_pinAnimator->SetInteger("PinCount", std::min(inPinCount, MAX_PIN_ANIM_COUNT));
    AnimatorExtension::RegisterFirstFrameUpdate(*m_pinAnimator);
}

Task<> PinRewardPinView::WaitForPinAnimation(int inPinCount, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    // The same cap as for the animator's number, so the name fits the animation chosen there: 1
    // gives Pin1, and 5 gives Pin2.
    co_await AnimatorExtension::WaitForPlayAndFinish(
        m_pinAnimator, Format("Pin{}", std::min(inPinCount, MAX_PIN_ANIM_COUNT)), linked.Token());
}

}
