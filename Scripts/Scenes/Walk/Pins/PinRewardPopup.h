#pragma once

#include "Scripts/Scenes/Walk/Common/AbstractWalkPicturePopup.h"
#include "Scripts/Scenes/Walk/Pins/PinRewardPopupData.h"

namespace Morvek {

class MorvekText;
class PinRewardPinView;

// What a new pin has earned, counted into what was there before.
class PinRewardPopup final : public AbstractWalkPicturePopup {
    COMPONENT(PinRewardPopup, AbstractWalkPicturePopup)
public:
    void Initialize(Shared<IServiceLocator> inServiceLocator) override;
    // Also plays the guides about points. Closing ends them, and is a normal end.
    Task<> Open(AbstractWalkPinApi inResponse, CancellationToken inToken);

protected:
    void onClosed() override;

private:
    Task<> loadAssets(const PinRewardPopupData& inData, CancellationToken inToken);
    void updateView(const PinRewardPopupData& inData);
    void playCountUp(MorvekText& inText, int inStart, int inEnd);
    Task<> playTutorial(CancellationToken inToken);
    void onDistanceButton();

    Ref<PinRewardPinView> m_rewardContentView;
    float m_countTime = 1.5f;
    Ease m_countEase = Ease::OutSine;
    Ref<MorvekText> m_walkPointText;
    Ref<MorvekText> m_walkPointCumulativeText;
    Ref<MorvekText> m_secretaryPointText;
    Ref<MorvekText> m_secretaryPointCumulativeText;
    std::vector<Ref<GameObject>> m_pointGOArray;  // seen with the points,
    std::vector<Ref<GameObject>> m_hiddenGOArray; // and without them

    bool m_isShowPoint = true;
    CancellationSource m_tutorialSource;
};

}
