/*
 * Gives furniture its sounds, started by taps, by timers or by a player of random sounds. Playing
 * and stopping come from the base class: update and onPlay start what runs by itself, and onStop
 * fades it out. Most of the classes keep the sound they started last, because that reference is
 * what onStop fades. The spring furniture also needs its asset list requested first, since this
 * reads the waiting times and weights that update uses.
 */
#include "Scripts/Scenes/Home/Gimmicks/SoundGimmicks.h"

#include "Engine/Core/Random.h"
#include "Scripts/Scenes/Home/Gimmicks/ProbabilisticRandomAudioPlayer.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(ClickAndSoundFurniture, m_partsArray)
VIEW(FurnitureSpring)
VIEW(Furniture10011, m_audioPlayer)
VIEW(FurnitureSeaside, m_audioComponent, m_audioPlayer)
VIEW(FurnitureTinkerlet, m_voiceAudioClip, m_tinkerletButton)

namespace {

// The fade belongs to the sound, so that it also ends when home is left meanwhile.
void fadeOutAndForget(Ref<SimpleAudioComponent>& ioSound)
{
    // The member is emptied before the fade begins, so a second stop finds nothing to do and the
    // next sound can take its place.
    if (const Ref<SimpleAudioComponent> sound = std::exchange(ioSound, nullptr))
        sound->Stop(MorvekSoundManager::CreateFadeOutData(), sound->DestroyToken()).Forget();
}

AudioFadeData surfFade() { return {1, AudioFadeType::EaseOutCirc}; }

}

void ClickAndSoundFurniture::Initialize(HomeSecretary& inHomeSecretary, RectTransform& inBackground,
                                        RectTransform& inForeground)
{
    AbstractHomeFurniture::Initialize(inHomeSecretary, inBackground, inForeground);
    for (const Parts& parts : m_partsArray) {
        // Each answer holds its own copy of the parts, as the loop variable is gone by the time of
        // a tap.
        answer(parts.Button, [this, parts](CancellationToken token) { return sound(parts, token); });
        registerGimmickButton(*parts.Button, FurnitureGimmickButtonLayerType::BackgroundOfSecretary);
    }
}

Task<> ClickAndSoundFurniture::sound(Parts inParts, CancellationToken inToken)
{
    inParts.Button->SetInteractable(false);
    // Gives the button back when the sound ends, when none could be played and when the wait is
    // cancelled. The button itself may be gone by then.
    const Finally again([button = inParts.Button] {
        if (button)
            button->SetInteractable(true);
    });
    m_audioComponent = MorvekSoundManager::PlaySe(inParts.AudioClip);
    if (m_audioComponent)
        co_await m_audioComponent->WaitUntilStopped(inToken);
}

void ClickAndSoundFurniture::onStop()
{
    setInteractable(false);
    fadeOutAndForget(m_audioComponent);
}

void ClickAndSoundFurniture::setInteractable(bool inIsInteractable)
{
    for (const Parts& parts : m_partsArray)
        parts.Button->SetInteractable(inIsInteractable);
}

std::vector<Asset> FurnitureSpring::GetAssetList()
{
    const auto& effect = HomeSceneUtil::HomeIndexApi().furniture_effect;
    // Without the tuning the total weight stays at its initial 0, and update plays nothing.
    if (!effect || !effect->spring_furniture || !effect->spring_furniture->se_wait_time)
        return {};
    const auto& spring = *effect->spring_furniture;
    m_waitMinTime = float(spring.se_wait_time->min);
    // A maximum below the minimum is raised to it, so the range is never reversed: 8 and 5 give a
    // wait of 8.
    m_waitMaxTime = std::max(m_waitMinTime, float(spring.se_wait_time->max));
    m_waitTime = Random::Range(m_waitMinTime, m_waitMaxTime);
    m_weightList = spring.se_weight;
    // Sized before the loop, because each asset is tied to an element of this list. Growing it
    // later would move the elements away.
    m_seList.resize(m_weightList.size());

    std::vector<Asset> assets;
    m_totalWeight = 0;
    for (size_t song = 0; song < m_weightList.size(); ++song) {
        m_totalWeight += m_weightList[song];
        // The files count from 1, so the first weight belongs to nightingale_01.
        assets.emplace_back(
            AssetPathUtil::GetSEPathName(Format(SE_PATH_FORMAT, song + 1), AssetPathUtil::TypeEnum::mp3),
            m_seList[song]);
    }
    return assets;
}

void FurnitureSpring::update()
{
    if (!IsPlaying() || m_totalWeight <= 0)
        return;
    // Time counts only while the furniture plays. Since the timer restarts as a song begins, the
    // wait includes the length of that song.
    m_timer += Time::Delta();
    if (m_timer < m_waitTime)
        return;
    m_audioComponent = MorvekSoundManager::PlaySe(drawSong());
    m_timer = 0;
    m_waitTime = Random::Range(m_waitMinTime, m_waitMaxTime);
}

Ref<AudioClip> FurnitureSpring::drawSong() const
{
    size_t song = 0;
    // Weights of 2, 1 and 3 total 6. A draw of 4 becomes 2 after the first and 1 after the second,
    // which is below 3, so the third song is taken. A song of weight 0 is never drawn. The total
    // must be above 0, which update checks.
    for (int drawn = Random::Range(0, m_totalWeight); drawn >= m_weightList[song]; ++song)
        drawn -= m_weightList[song];
    return m_seList[song];
}

void FurnitureSpring::onStop() { fadeOutAndForget(m_audioComponent); }

void Furniture10011::onPlay()
{
    m_cancellationTokenSource = CancellationSource {DestroyToken()};
    playAfterPause(m_cancellationTokenSource.Token()).Forget();
}

Task<> Furniture10011::playAfterPause(CancellationToken inToken)
{
    // Waits 3, 4 or 5, as the upper bound is left out.
    co_await Delay(Random::Range(3, 6), inToken);
    m_audioPlayer->Play();
}

void Furniture10011::onStop()
{
    // Both are needed: the first ends a pause that still runs, the second a player that has
    // already begun.
    m_cancellationTokenSource.Cancel();
    m_audioPlayer->Stop();
}

// Surf that is still fading out refuses to play: it begins once it is ready.
void FurnitureSeaside::update()
{
    if (IsPlaying() && m_audioComponent->CurrentStatus() == AudioStatusType::Ready)
        m_audioComponent->Play(1, surfFade());
}

// Starts only the random sounds; the surf is left to update, which waits until it is ready.
void FurnitureSeaside::onPlay() { m_audioPlayer->Play(); }

void FurnitureSeaside::onStop()
{
    m_audioComponent->Stop(surfFade(), DestroyToken()).Forget();
    m_audioPlayer->Stop();
}

void FurnitureTinkerlet::speak()
{
    // Any voice counts, not just this figure's own. The tap is then dropped, not kept for later.
    if (MorvekSoundManager::IsPlayingVoice())
        return;
    m_audioComponent =
        MorvekSoundManager::PlayVoice(m_voiceAudioClip[Random::Range(0, int(m_voiceAudioClip.size()))], {}, true);
}

void FurnitureTinkerlet::onStop() { fadeOutAndForget(m_audioComponent); }

}
