/*
 * Runs the game's first screen. start() puts the view into its covered state and sets off one
 * task, which asks for the notification permission, settles orientation and localization, plays
 * the splash and then loads the boot scene. The view animates both panels with a single fade image
 * and merely hands out the clicks of its button. The scene turns a click into a cancellation of
 * the view's task, provided that the stored flag says the splash has been played before.
 */
#include "Scripts/Scenes/Splash/SplashScene.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Device/ScreenOrientation.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalizationInitializer.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Notifications/LocalNotificationManager.h"

namespace Morvek {

VIEW(SplashSceneView, m_fadeTime, m_logoWaitTime, m_warningWaitTime, m_logoGO, m_networkAttentionGO, m_fadeImage,
     m_skipButton)
VIEW(SplashScene, m_view)

void SplashSceneView::ResetView()
{
    m_fadeImage->GetGameObject().SetActive(true);
    // Opaque from the start, so that the first fade has something to uncover.
    m_fadeImage->SetAlpha(1);
    m_logoGO->SetActive(false);
    m_networkAttentionGO->SetActive(false);
}

const Observable<Unit>& SplashSceneView::OnSkipButtonClickedObservable() const { return m_skipButton->Clicked(); }

Task<> SplashSceneView::PlaySplash(CancellationToken inToken)
{
    // The splash ends with the caller's token or with the view itself, whichever goes first.
    const CancellationSource linked {inToken, DestroyToken()};
    co_await playFadeAnimation(m_logoGO, m_fadeTime, m_logoWaitTime, linked.Token());
    if (!DeviceData::IsPlatformWebGL())
        co_await playFadeAnimation(m_networkAttentionGO, m_fadeTime, m_warningWaitTime, linked.Token());
}

Task<> SplashSceneView::playFadeAnimation(Ref<GameObject> inTarget, float inFadeTime, float inWaitTime,
                                          CancellationToken inToken)
{
    // Switched on while the image still covers it: ResetView leaves the alpha at 1, and so does
    // the end of the previous panel. With the header's times the logo takes 0.2 + 0.6 + 0.2 = 1,
    // the notice 0.2 + 0 + 0.2 = 0.4.
    inTarget->SetActive(true);
    co_await Tweens::Fade(*m_fadeImage, 0, inFadeTime)->SetEase(Ease::OutQuart)->Wait(inToken);
    co_await Delay(inWaitTime, inToken);
    co_await Tweens::Fade(*m_fadeImage, 1, inFadeTime)->SetEase(Ease::OutQuart)->Wait(inToken);
}

// Anything but the exact text "True" counts as not done.
bool SplashScene::isFirstSplashDone() { return Preferences::GetString(IS_FIRST_SPLASH) == "True"; }

void SplashScene::setFirstSplashDone()
{
    Preferences::SetString(IS_FIRST_SPLASH, "True");
    Preferences::Save();
}

void SplashScene::awake()
{
    AbstractScene::awake();
    if (DeviceData::IsPlatformMobile())
        ScreenOrientation::Set(Side::LandscapeLeft);
}

void SplashScene::start()
{
    m_view->ResetView();
    runScene(DestroyToken()).Forget();
}

Task<> SplashScene::runScene(CancellationToken inToken)
{
    co_await LocalNotificationManager::RequestUserPermission(inToken);
    if (DeviceData::IsPlatformWebGL())
        co_await Delay(0.8, inToken);
    else if (DeviceData::IsPlatformIOS())
        co_await NextFrame(inToken);
    DeviceData::SetDeviceOrientation();
    co_await GetComponent<LocalizationInitializer>()->InitializeLocalization(inToken);
    co_await playSplash(inToken);
    // Reached after a skipped splash as well as a finished one. If the scene is destroyed,
    // playSplash throws and nothing is loaded from here.
    MorvekSceneManager::LoadSceneHard(SceneData::SCENE_BOOT);
}

Task<> SplashScene::playSplash(CancellationToken inToken)
{
    // Shared, because the click handler holds it too. It is tied to inToken, so the end of the
    // scene also stops the splash.
    const auto skip = std::make_shared<CancellationSource>(std::initializer_list {inToken});
    const ScopedSubscription clicks = answer(m_view->OnSkipButtonClickedObservable(), [skip] {
        // Asked at the click, so that on the first run the button does nothing.
        if (isFirstSplashDone())
            skip->Cancel();
    });
    // A skip and the end of the scene look the same here. Only the scene's own token tells them
    // apart, and it throws in the second case.
    if (co_await EndsCancelled(m_view->PlaySplash(skip->Token())))
        inToken.ThrowIfCancelled(); // otherwise it was the skip button
    if (!isFirstSplashDone())
        setFirstSplashDone();
}

}
