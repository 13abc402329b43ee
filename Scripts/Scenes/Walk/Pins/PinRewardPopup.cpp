/*
 * Shows what a new pin has earned and then the guides about points. Open builds its data from the
 * reply, loads the sprites, fills the texts with the totals as they were before this pin, and lets
 * them count up once the pins have been animated. Input is locked up to that moment, and the
 * guides follow with the lock released. m_tutorialSource joins Open to onClosed, so closing the
 * popup ends a guide that is still being awaited.
 */
#include "Scripts/Scenes/Walk/Pins/PinRewardPopup.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Scenes/Walk/Common/WalkAssetUtil.h"
#include "Scripts/Scenes/Walk/IWalkModel.h"
#include "Scripts/Scenes/Walk/Pins/PinRewardPinView.h"
#include "Scripts/Scenes/Walk/Sound/WalkSeType.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::WALK;

VIEW(PinRewardPopup, m_rewardContentView, m_countTime, m_countEase, m_walkPointText, m_walkPointCumulativeText,
     m_secretaryPointText, m_secretaryPointCumulativeText, m_pointGOArray, m_hiddenGOArray)

void PinRewardPopup::Initialize(Shared<IServiceLocator> inServiceLocator)
{
    AbstractWalkPicturePopup::Initialize(inServiceLocator);
    answer(m_rewardContentView->DistanceButtonObservable(), &PinRewardPopup::onDistanceButton);
}

Task<> PinRewardPopup::Open(AbstractWalkPinApi inResponse, CancellationToken inToken)
{
    const CancellationSource linked = getLinkedTokenSource(inToken);
    {
        const InputLock lock;
        const PinRewardPopupData data(inResponse);
        // The sprites must be loaded before updateView, which hands assets() to the content view.
        co_await loadAssets(data, linked.Token());
        play(WalkSeType::RewardPopupJingle);
        updateView(data);
        co_await open(linked.Token());
        co_await m_rewardContentView->WaitForPinAnimation(data.PinCount(), linked.Token());
        // The count is started but not awaited, so the lock goes while the numbers still run. With
        // a total of 120 and 20 new points it runs from 100 to 120.
        playCountUp(*m_walkPointCumulativeText, data.CumulativeWalkPointStart(), data.CumulativeWalkPoint);
        playCountUp(*m_secretaryPointCumulativeText, data.CumulativeSecretaryPointStart(),
                    data.CumulativeSecretaryPoint);
    }
    const CancellationSource guides {linked.Token(), m_tutorialSource.Token()};
    // Two causes can cancel the guides. When m_tutorialSource is cancelled, Open returns normally;
    // otherwise a cancelled caller still gets its exception from the check below.
    const bool isLeft = co_await EndsCancelled(playTutorial(guides.Token())) && m_tutorialSource.Token().IsCancelled();
    if (!isLeft)
        linked.Token().ThrowIfCancelled();
}

Task<> PinRewardPopup::loadAssets(const PinRewardPopupData& inData, CancellationToken inToken)
{
    // Registering comes first, as Load is what fetches the registered sprites. This is no
    // coroutine: it hands back the task of Load itself.
    RegisterPinSprites(assets(), inData.LocationList);
    return assets().Load(std::move(inToken));
}

void PinRewardPopup::updateView(const PinRewardPopupData& inData)
{
    m_walkPointText->SetText(StringExtensions::ToFormat(Terms::PLUS_VALUE, inData.NewPin.walk_point));
    m_secretaryPointText->SetText(StringExtensions::ToFormat(Terms::PLUS_VALUE, inData.NewPin.secretary_point));
    m_walkPointCumulativeText->SetText(std::to_string(inData.CumulativeWalkPointStart()));
    m_secretaryPointCumulativeText->SetText(std::to_string(inData.CumulativeSecretaryPointStart()));
    m_rewardContentView->SetData(inData, assets());
}

void PinRewardPopup::playCountUp(MorvekText& inText, int inStart, int inEnd)
{
    ObjectUtil::CountPointEffectTween(inText, m_countTime, inEnd, inStart)->SetEase(m_countEase);
}

Task<> PinRewardPopup::playTutorial(CancellationToken inToken)
{
    // Held in a local so that the locator outlives both waits.
    const Shared<IServiceLocator> locator = services();
    co_await locator->Get<IWalkModel>().PlayTutorial(GuideNo::WALK_POINTS, inToken);
    co_await locator->Get<IWalkModel>().PlayTutorial(GuideNo::WALK_SECRETARY_POINTS, inToken);
}

void PinRewardPopup::onDistanceButton()
{
    // The flag starts as true, so the first tap hides m_pointGOArray and shows m_hiddenGOArray,
    // and the next tap swaps them back.
    m_isShowPoint = !m_isShowPoint;
    for (const Ref<GameObject>& object : m_pointGOArray)
        object->SetActive(m_isShowPoint);
    for (const Ref<GameObject>& object : m_hiddenGOArray)
        object->SetActive(!m_isShowPoint);
    m_rewardContentView->SetDistanceActive(m_isShowPoint);
    play(WalkSeType::Select);
}

void PinRewardPopup::onClosed()
{
    m_tutorialSource.Cancel();
    AbstractWalkPicturePopup::onClosed();
}

}
