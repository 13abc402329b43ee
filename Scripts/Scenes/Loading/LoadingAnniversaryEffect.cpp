/*
 * Fades in three images one after the other, paced by their sounds. Initialize hides them, turns
 * the object on and returns without waiting; the callback tells when the last sound has ended.
 */
#include "Scripts/Scenes/Loading/LoadingAnniversaryEffect.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(LoadingAnniversaryEffect, m_logoImage, m_onlineImage, m_yearImage, m_logoFadeinTime, m_logoEaseType,
     m_onlineFadeinTime, m_onlineEaseType, m_yearFadeinTime, m_yearEaseType, m_drumSE, m_taicoSE)

void LoadingAnniversaryEffect::Initialize(std::function<void()> inAnimationComplete)
{
    m_animationComplete = std::move(inAnimationComplete);
    // Hidden before the object is turned on, or they would show at full strength first.
    for (const Ref<Image>& image : {m_logoImage, m_onlineImage, m_yearImage})
        image->SetAlpha(0);
    GetGameObject().SetActive(true);
    play(DestroyToken()).Forget();
}

Task<> LoadingAnniversaryEffect::play(CancellationToken inToken)
{
    co_await show(m_logoImage, m_logoFadeinTime, m_logoEaseType, m_drumSE, inToken);
    co_await show(m_onlineImage, m_onlineFadeinTime, m_onlineEaseType, m_drumSE, inToken);
    co_await show(m_yearImage, m_yearFadeinTime, m_yearEaseType, m_taicoSE, inToken);
    // A cancelled wait leaves this method before the callback.
    if (m_animationComplete)
        m_animationComplete();
}

Task<> LoadingAnniversaryEffect::show(Ref<Image> inImage, float inSeconds, Ease inEase, Ref<AudioClip> inSound,
                                      CancellationToken inToken)
{
    // The fade isn't waited for: with a fade of 1 second and a sound of 0.4, the next image starts
    // while this one is still fading.
    Tweens::Fade(*inImage, 1, inSeconds)->SetEase(inEase);
    // Without a sound there is no wait, and the next image starts at once.
    if (const Ref<SimpleAudioComponent> sound = MorvekSoundManager::PlaySe(inSound))
        co_await sound->WaitUntilStopped(inToken);
}

}
