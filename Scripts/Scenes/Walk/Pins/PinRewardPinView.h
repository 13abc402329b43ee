/*
 * Declares the part of the reward popup that shows the pins. It keeps separate fields for a lone
 * first pin and for a pair, and SetData fills one set or the other. Call it before waiting for the
 * animation.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Engine/UI/Image.h"
#include "Scripts/Scenes/Walk/Pins/PinRewardPopupData.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Engine {
class Animator;
}

namespace Morvek {

class IAssetContainer;
class MorvekButton;
class PinSparrowBonusView;

// The new pin on its popup: the day's first alone, every other one beside the pin before it.
class PinRewardPinView final : public Component {
    COMPONENT(PinRewardPinView, Component)
public:
    // What one pin of the pair consists of. Of the two bases one is shown, depending on whether
    // the sparrow was used.
    struct PinView {
        Ref<Image> m_pinImage;
        Ref<MorvekText> m_pinCountText;
        Ref<Image> m_sparrowImage;
        Ref<GameObject> m_pinBaseGO;
        Ref<GameObject> m_pinSparrowBaseGO;

        RECORD(PinView, m_pinImage, m_pinCountText, m_sparrowImage, m_pinBaseGO, m_pinSparrowBaseGO)
    };

    const Observable<Unit>& DistanceButtonObservable() const;
    void SetData(const PinRewardPopupData& inData, const IAssetContainer& inAssets);
    void SetDistanceActive(bool inIsActive);
    // Takes the count again, as the view doesn't store it.
    Task<> WaitForPinAnimation(int inPinCount, CancellationToken inToken);

private:
    void initializeAnimation(int inPinCount);
    void setPair(const PinRewardPopupData& inData, const IAssetContainer& inAssets);
    static void setPin(const PinView& inView, const PinRewardPopupData::Pin& inPin, const IAssetContainer& inAssets);

    Ref<Animator> m_pinAnimator;
    // This text and the image below are filled only for the day's first pin.
    Ref<MorvekText> m_firstPinText;
    Ref<Image> m_firstPinImage;
    Ref<GameObject> m_pinEffectGO;
    Ref<GameObject> m_pinSparrowEffectGO;
    Ref<MorvekText> m_distanceText;
    Ref<GameObject> m_distanceGO;
    Ref<MorvekButton> m_distanceButton;
    Ref<PinSparrowBonusView> m_sparrowBonus;
    // Filled only from the second pin on, from the last entry but one.
    PinView m_prevPin;
    PinView m_currPin;
};

}
