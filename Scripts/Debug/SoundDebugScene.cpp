/*
 * Wires the controls of a sound test scene to the sound manager and to a few audio components,
 * then fades the scene in. Many handlers share m_audioFadeData: the fade toggle replaces it, and
 * they read it when pressed, so a change counts from the next press on. The jingle and the first
 * voice are also kept in held slots, through which their own buttons pause, mute or stop them.
 */
#include "Scripts/Debug/SoundDebugScene.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/Slider.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Text.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Popups/Settings/SettingsPopup.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/Core/RandomAudioComponent.h"
#include "Scripts/System/Sound/Core/SequentialAudioComponent.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(SoundDebugScene, m_playSelectionSeButton, m_playSimpleSeButton, m_playRandomSeButton, m_playSeButton,
     m_playBgmButton, m_crossFadeBgmButton, m_pauseBgmButton, m_unPauseBgmButton, m_stopBgmButton, m_muteBgmButton,
     m_unMuteBgmButton, m_playJingleButton, m_playVoiceButton1, m_playVoiceButton2, m_heldJingle, m_heldVoice,
     m_stopAllButton, m_stopAllSeButton, m_stopAllVoiceButton, m_muteAllButton, m_unMuteAllButton,
     m_bgmPriorityRequestButton, m_bgmVolumePriorityIncrementButton, m_bgmVolumePriorityDecrementButton,
     m_previewBgm1Button, m_previewBgm2Button, m_settingButton, m_bgmVolumeSlider, m_seVolumeSlider,
     m_voiceVolumeSlider, m_bgmVolumeText, m_seVolumeText, m_voiceVolumeText, m_enabledDuckingSeToggle,
     m_enabledDuckingBgmToggle, m_useFadeToggle, m_simpleSeComponent, m_randomSeComponent, m_sequentialSeComponent,
     m_bgm1, m_bgm2, m_jingle, m_voice)

namespace {

using Sound = MorvekSoundManager;

constexpr float FADE_SECONDS = 2;
// The threshold while a ducking toggle is on; off sets it to 0.
constexpr float DUCKING_DECIBELS = -70;
constexpr float LOWERED_BGM_VOLUME = 0.1f;
// How long playOverBgm keeps its priority request alive.
constexpr double PRIORITY_SECONDS = 3;
constexpr int PREVIEW_SWORD_1 = 3, PREVIEW_SWORD_2 = 150;

}

Task<> SoundDebugScene::MorvekSceneStart(Shared<SceneArguments>)
{
    bindSe();
    bindBgm();
    bindJingleAndVoice();
    // The three sliders differ just in the getter and setter of their category, so these are
    // passed as plain functions.
    bindVolume(*m_bgmVolumeSlider, m_bgmVolumeText, Sound::GetBgmCategoryVolume, Sound::SetBgmCategoryVolumeWithFade);
    bindVolume(*m_seVolumeSlider, m_seVolumeText, Sound::GetSeCategoryVolume, Sound::SetSeCategoryVolumeWithFade);
    bindVolume(*m_voiceVolumeSlider, m_voiceVolumeText, Sound::GetVoiceCategoryVolume,
               Sound::SetVoiceCategoryVolumeWithFade);
    bindToggles();
    bindEverything();
    bindPriorityAndPreviews();
    // Given to answer directly and not through startOn, so the task that lasts until the popup
    // closes is handed back instead of being let go.
    answer(m_settingButton, openSettings);
    return MorvekSceneManager::Instance()->Fade(SceneFadeType::In, DestroyToken());
}

void SoundDebugScene::startOn(const Ref<Button>& inButton, Operation inOperation)
{
    // The task is let go here, so the click does not wait for a fade to finish and another button
    // can be tried in the middle of it.
    answer(inButton, [inOperation](CancellationToken token) { inOperation(token).Forget(); });
}

void SoundDebugScene::bindSe()
{
    answer(m_playSelectionSeButton, [] { Sound::PlaySelectionSe(); });
    answer(m_playSimpleSeButton, [this] { m_simpleSeComponent->Play(1, m_audioFadeData); });
    answer(m_playRandomSeButton, [this] { m_randomSeComponent->Play(1, m_audioFadeData); });
    answer(m_playSeButton, [this] { m_sequentialSeComponent->Play(1, m_audioFadeData); });
}

void SoundDebugScene::bindBgm()
{
    answer(m_playBgmButton, [this] { Sound::PlayBgm(m_bgm1, m_audioFadeData); });
    // The same call as for the play button, with the other track. To hear one track give way to
    // the other, start the first one before pressing this.
    answer(m_crossFadeBgmButton, [this] { Sound::PlayBgm(m_bgm2, m_audioFadeData); });
    startOn(m_pauseBgmButton, [this](auto token) { return Sound::PauseBgm(m_audioFadeData, token); });
    startOn(m_unPauseBgmButton, [this](auto token) { return Sound::UnpauseBgm(m_audioFadeData, token); });
    startOn(m_stopBgmButton, [this](auto token) { return Sound::StopBgmWithFadeOut(m_audioFadeData, token); });
    // Muting and unmuting take a token alone, so the fade toggle has no effect on them, unlike on
    // pausing and stopping above.
    startOn(m_muteBgmButton, Sound::MuteBgmWithFadeOut);
    startOn(m_unMuteBgmButton, Sound::UnmuteBgmWithFadeIn);
}

void SoundDebugScene::bindJingleAndVoice()
{
    // Another press replaces the held sound, and from then on the buttons of this slot act on the
    // newer one.
    answer(m_playJingleButton, [this] { m_heldJingle.sound = Sound::PlayJingle(m_jingle, m_audioFadeData); });
    bindHeld(m_heldJingle);
    answer(m_playVoiceButton1, [this] { m_heldVoice.sound = Sound::PlayVoice(m_voice, m_audioFadeData); });
    bindHeld(m_heldVoice);
    // The result is not kept, so the held buttons stay with the voice of the first button.
    answer(m_playVoiceButton2, [this] { Sound::PlayVoice(m_voice, m_audioFadeData, true); });
}

void SoundDebugScene::bindHeld(HeldSound& ioHeld)
{
    using Change = Task<> (AbstractAudioComponent::*)(AudioFadeData, CancellationToken);
    // Keeps the address of the slot, not a copy of its sound, because the sound is started long
    // after the binding. The slot must therefore live as long as the handlers, as the members
    // passed here do.
    const auto bind = [this, held = &ioHeld](const Ref<Button>& button, Change change) {
        startOn(button, [this, held, change](CancellationToken token) {
            // Before the first play, and after a stop, the slot is empty and the press ends in an
            // empty task.
            return held->sound ? ((*held->sound).*change)(m_audioFadeData, token) : Task<>();
        });
    };
    bind(ioHeld.pause, &AbstractAudioComponent::Pause);
    bind(ioHeld.unPause, &AbstractAudioComponent::Unpause);
    bind(ioHeld.mute, &AbstractAudioComponent::Mute);
    bind(ioHeld.unMute, &AbstractAudioComponent::UnMute);
    bind(ioHeld.stop, &AbstractAudioComponent::Stop);
    // Must run after the stopping handler bound above, which finds the sound through this same
    // slot: if it were cleared first, there would be nothing left to stop.
    answer(ioHeld.stop, [held = &ioHeld] { held->sound = nullptr; });
}

void SoundDebugScene::bindVolume(Slider& ioSlider, Ref<Text> inText, float (*inGet)(),
                                 Task<> (*inSet)(float, CancellationToken))
{
    // Reads the volume back from the manager instead of showing the slider's value. Three
    // significant digits are kept, so 0.12345 shows as 0.123.
    const auto show = [inText, inGet] { inText->SetText(Format("{:.3g}", inGet())); };
    // Set before the handler below is attached, so that the starting value cannot come back as a
    // change of volume.
    ioSlider.SetValue(inGet());
    show();
    answer(ioSlider.Changed(), [inSet, show](float volume, CancellationToken token) {
        inSet(volume, token).Forget();
        show();
    });
}

void SoundDebugScene::bindToggles()
{
    // The toggles act when they change. Their state at the start of the scene is not applied here.
    answer(m_enabledDuckingSeToggle->Changed(),
           [](bool isOn) { Sound::SetSeDuckingThreshold(isOn ? DUCKING_DECIBELS : 0); });
    answer(m_enabledDuckingBgmToggle->Changed(),
           [](bool isOn) { Sound::SetBgmDuckingThreshold(isOn ? DUCKING_DECIBELS : 0); });
    // Replaces the whole record, so the handlers that use it need no look at the toggle. Off means
    // a length of 0 seconds.
    answer(m_useFadeToggle->Changed(),
           [this](bool isOn) { m_audioFadeData = {isOn ? FADE_SECONDS : 0, AudioFadeType::Linear}; });
}

void SoundDebugScene::bindStopAll(const Ref<Button>& inButton, void (*inAtOnce)(),
                                  Task<> (*inWithFade)(AudioFadeData, CancellationToken))
{
    answer(inButton, [this, inAtOnce, inWithFade](CancellationToken token) {
        // Chosen at the press, not at the binding, so one button serves both ways as the fade
        // toggle is switched.
        if (m_audioFadeData.IsInstant())
            inAtOnce();
        else
            inWithFade(m_audioFadeData, token).Forget();
    });
}

void SoundDebugScene::bindEverything()
{
    bindStopAll(m_stopAllButton, Sound::StopAll, Sound::StopAllWithFadeOut);
    bindStopAll(m_stopAllSeButton, Sound::StopAllSe, Sound::StopAllSeWithFadeOut);
    bindStopAll(m_stopAllVoiceButton, Sound::StopAllVoices, Sound::StopAllVoicesWithFadeOut);
    // Muting everything has no variant with a fade here, so the toggle does not matter to it.
    answer(m_muteAllButton, [] { Sound::MuteAll(); });
    answer(m_unMuteAllButton, [] { Sound::UnmuteAll(); });
}

void SoundDebugScene::bindPriorityAndPreviews()
{
    // Takes no token from the button, as playOverBgm runs for its full time once it is started.
    answer(m_bgmPriorityRequestButton, [this] { playOverBgm().Forget(); });
    startOn(m_bgmVolumePriorityIncrementButton,
            [](auto token) { return Sound::SetBgmVolumeByIncrementPriority(LOWERED_BGM_VOLUME, token); });
    startOn(m_bgmVolumePriorityDecrementButton, Sound::UnsetBgmVolumeByDecrementPriority);
    startOn(m_previewBgm1Button, [](auto token) { return preview(PREVIEW_SWORD_1, token); });
    startOn(m_previewBgm2Button, [](auto token) { return preview(PREVIEW_SWORD_2, token); });
}

Task<> SoundDebugScene::playOverBgm()
{
    // Never used by name: its lifetime is what counts. It exists before the music starts and is
    // destroyed when the coroutine ends, three seconds later.
    const BgmPriorityChangeRequest request;
    Sound::PlayBgm(m_jingle);
    // Waits with an empty token, so the scene's own token cannot cut the request short.
    co_await Delay(PRIORITY_SECONDS, {});
}

// A sword that does not exist, or has no music, is silent.
Task<> SoundDebugScene::preview(int inSwordId, CancellationToken inToken)
{
    // The table is asked first, so a path is looked up only for a sword that exists. If either
    // check fails, the current music is stopped, and an earlier preview does not play on as if it
    // belonged to this sword.
    if (!SwordMasterTable::Find({{&SwordMaster::SwordId, inSwordId}})
        || !AssetBundleManager::Instance()->AssetPathExists(AssetPathUtil::GetSecretaryBGMPreviewPath(inSwordId)))
        return Sound::StopBgmWithFadeOut(std::move(inToken));
    return Sound::LoadAndPlayPreviewSecretaryBgm(inSwordId, std::move(inToken));
}

Task<> SoundDebugScene::openSettings(CancellationToken inToken)
{
    // The task covers both the creation of the popup and the time until it is closed, and the same
    // token is passed to both steps.
    return PopupManager::Instance()
        ->Create(PopupInfoConstants::System::SETTINGS,
                 Make<SettingsPopupArguments>(SettingsType::SoundAndDataSetting, StartPageType::Sound), inToken)
        .UntilClosed(inToken);
}

}
