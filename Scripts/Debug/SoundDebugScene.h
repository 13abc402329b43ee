#pragma once

#include "Scripts/System/AbstractScene.h"
#include "Scripts/System/Sound/Core/AudioFadeData.h"

namespace Engine {
class AudioClip;
class Button;
class Slider;
class Text;
class Toggle;
}

namespace Morvek {

class AbstractAudioComponent;
class RandomAudioComponent;
class SequentialAudioComponent;
class SimpleAudioComponent;

// A control for each operation of the sound manager and of single sounds. No press waits for an earlier one, so that
// fades can be made to meet.
class SoundDebugScene final : public AbstractScene {
    COMPONENT(SoundDebugScene, AbstractScene)
public:
    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

    // The buttons for the one jingle, or the one voice, that the panel holds.
    struct HeldSound {
        Ref<Button> pause, unPause, stop, mute, unMute;
        Ref<SimpleAudioComponent> sound; // the one that was started last, until it is stopped here

        RECORD(HeldSound, pause, unPause, stop, mute, unMute)
    };

private:
    using Operation = std::function<Task<>(CancellationToken)>;

    void startOn(const Ref<Button>& inButton, Operation inOperation);
    void bindSe();
    void bindBgm();
    void bindJingleAndVoice();
    void bindHeld(HeldSound& ioHeld);
    void bindVolume(Slider& ioSlider, Ref<Text> inText, float (*inGet)(), Task<> (*inSet)(float, CancellationToken));
    void bindToggles();
    void bindStopAll(const Ref<Button>& inButton, void (*inAtOnce)(),
                     Task<> (*inWithFade)(AudioFadeData, CancellationToken));
    void bindEverything();
    void bindPriorityAndPreviews();

    Task<> playOverBgm();
    static Task<> preview(int inSwordId, CancellationToken inToken);
    static Task<> openSettings(CancellationToken inToken);

    Ref<Button> m_playSelectionSeButton, m_playSimpleSeButton, m_playRandomSeButton, m_playSeButton;
    Ref<Button> m_playBgmButton, m_crossFadeBgmButton, m_pauseBgmButton, m_unPauseBgmButton, m_stopBgmButton;
    Ref<Button> m_muteBgmButton, m_unMuteBgmButton;
    Ref<Button> m_playJingleButton, m_playVoiceButton1, m_playVoiceButton2;
    HeldSound m_heldJingle, m_heldVoice;
    Ref<Button> m_stopAllButton, m_stopAllSeButton, m_stopAllVoiceButton, m_muteAllButton, m_unMuteAllButton;
    Ref<Button> m_bgmPriorityRequestButton, m_bgmVolumePriorityIncrementButton, m_bgmVolumePriorityDecrementButton;
    Ref<Button> m_previewBgm1Button, m_previewBgm2Button, m_settingButton;
    Ref<Slider> m_bgmVolumeSlider, m_seVolumeSlider, m_voiceVolumeSlider;
    Ref<Text> m_bgmVolumeText, m_seVolumeText, m_voiceVolumeText;
    Ref<Toggle> m_enabledDuckingSeToggle, m_enabledDuckingBgmToggle, m_useFadeToggle;

    Ref<SimpleAudioComponent> m_simpleSeComponent;
    Ref<RandomAudioComponent> m_randomSeComponent;
    Ref<SequentialAudioComponent> m_sequentialSeComponent;
    Ref<AudioClip> m_bgm1, m_bgm2, m_jingle, m_voice;

    AudioFadeData m_audioFadeData; // of every call that can fade; instant until the toggle is on
};

}
