#pragma once

#include "Scripts/System/Sound/Core/AbstractSoundManager.h"

namespace Morvek {

class BgmPlayer;
class SceneBgmData;
class SceneBgmDataTable;

// All sound of the game: effects, voices and one music at a time, and the player's settings for them. Volumes are
// linear: 1 is the clip's full level. Without a manager in the scene nothing is heard, and nothing fails.
// What returns no task is instant; what returns one is done when the change has been carried out.
class MorvekSoundManager final : public AbstractSoundManager {
    COMPONENT(MorvekSoundManager, AbstractSoundManager)
public:
    MorvekSoundManager();
    ~MorvekSoundManager() override;

    // Effects. None is returned while another sound plays that was started with inLockUntilPlaying. What several ask
    // for at once is played once, or six blows would be four times as loud as one.
    static Ref<SimpleAudioComponent> PlaySe(Ref<AudioClip> inAudioClip, AudioFadeData inAudioFadeData = {},
                                            float inVolume = 1, bool inLockUntilPlaying = false);
    static Ref<SimpleAudioComponent> PlaySeWithLoop(Ref<AudioClip> inAudioClip, AudioFadeData inAudioFadeData = {},
                                                    float inVolume = 1, bool inLockUntilPlaying = false);
    static Ref<SimpleAudioComponent> PlayJingle(Ref<AudioClip> inAudioClip, AudioFadeData inAudioFadeData = {},
                                                float inVolume = 1, bool inLockUntilPlaying = false);
    static Ref<SimpleAudioComponent> PlayFurnitureSe(Ref<AudioClip> inAudioClip, AudioFadeData inAudioFadeData = {},
                                                     float inVolume = 1);
    static void PlaySelectionSe(float inVolume = 1);
    static void PlayCancelSe();
    static void StopAllSe();
    static Task<> StopAllSeWithFadeOut(CancellationToken inToken);
    static Task<> StopAllSeWithFadeOut(AudioFadeData inAudioFadeData, CancellationToken inToken);
    static Task<> WaitUntilStoppedAllSe(CancellationToken inToken);

    // Voices.
    static Ref<SimpleAudioComponent> PlayVoice(Ref<AudioClip> inAudioClip, AudioFadeData inFadeData = {},
                                               bool inNeedStopPreviousVoice = false, bool inLockUntilPlaying = false);
    // Done when the voice begins. It doesn't begin any more once the token is cancelled.
    static Task<> LoadAndPlayVoice(std::string inPath, AudioFadeData inFadeData = {},
                                   bool inNeedStopPreviousVoice = false, bool inLockUntilPlaying = false,
                                   CancellationToken inToken = {});
    static void StopAllVoices();
    static Task<> StopAllVoicesWithFadeOut(CancellationToken inToken);
    static Task<> StopAllVoicesWithFadeOut(AudioFadeData inAudioFadeData, CancellationToken inToken);
    static Task<> WaitUntilStoppedAllVoices(CancellationToken inToken);

    // Music: one plays at a time, in a loop. The same again goes on untouched; another one fades in over it.
    static void PlayBgm(Ref<AudioClip> inAudioClip, AudioFadeData inAudioFadeData = {});
    static void StopBgm();
    static Task<> StopBgmWithFadeOut(CancellationToken inToken);
    static Task<> StopBgmWithFadeOut(AudioFadeData inAudioFadeData, CancellationToken inToken);
    static Task<> PauseBgm(AudioFadeData inAudioFadeData, CancellationToken inToken);
    static Task<> PauseBgmWithFadeOut(CancellationToken inToken);
    static Task<> UnpauseBgm(AudioFadeData inAudioFadeData, CancellationToken inToken);
    static Task<> UnpauseBgmWithFadeIn(CancellationToken inToken);
    static float GetBgmTime();
    static void SetBgmTime(float inTimeBySec); // from amid a piece it fades in
    // The music that plays next lies over the present one, which goes on when it is taken away again.
    static void RequestIncrementBgmPriority();
    static void DecrementBgmPriority();
    static int GetBgmPriorityLevel();
    // Lowers the music for a while: BgmVolumeChangeScope does both.
    static Task<> SetBgmVolumeByIncrementPriority(float inVolume, CancellationToken inToken);
    static Task<> UnsetBgmVolumeByDecrementPriority(CancellationToken inToken);

    // The music that belongs to a scene, or the secretary's in its place.
    static Task<> LoadAndPlayBgmByScene(std::string inSceneName, CancellationToken inToken);
    static Task<> LoadAndPlayBgmByScene(std::string inSceneName, bool inWithCrossFade, CancellationToken inToken);
    static Task<> LoadAndPlayBgmByCurrentScene(CancellationToken inToken);
    static Task<> LoadAndPlayBgmByCurrentScene(bool inWithCrossFade, CancellationToken inToken);
    static Task<> LoadAndPlayPreviewSecretaryBgm(int inSwordId, CancellationToken inToken);
    // Another choice for a scene, until the next scene starts.
    static void SetSceneBgmData(SceneBgmData inSceneBgmData);
    static void ResetSceneBgmData();

    // Everything.
    static void StopAll();
    static Task<> StopAllWithFadeOut(CancellationToken inToken);
    static Task<> StopAllWithFadeOut(AudioFadeData inAudioFadeData, CancellationToken inToken);

    // Muted sounds go on unheard.
    static void MuteBgm();
    static void UnmuteBgm();
    static void MuteSe();
    static void UnmuteSe();
    static void MuteVoice();
    static void UnmuteVoice();
    static void MuteAll();
    static void UnmuteAll();
    static Task<> MuteBgmWithFadeOut(CancellationToken inToken);
    static Task<> UnmuteBgmWithFadeIn(CancellationToken inToken);
    static void MuteSeWithFadeOut();
    static void UnmuteSeWithFadeIn();
    static void MuteVoiceWithFadeOut();
    static void UnmuteVoiceWithFadeIn();
    static Task<> MuteAll(CancellationToken inToken);
    static Task<> UnmuteAll(CancellationToken inToken);
    static Task<> MuteAll(AudioFadeData inAudioFadeData, CancellationToken inToken);
    static Task<> UnmuteAll(AudioFadeData inAudioFadeData, CancellationToken inToken);

    static bool IsPlayingAny(); // the looping music doesn't count
    static bool IsPlayingBgm(); // nor here
    static bool IsPlayingSe();
    static bool IsPlayingVoice();
    static bool IsBgmEnabled();
    static bool IsSeEnabled();
    static bool IsVoiceEnabled();
    static bool IsAllSoundMuted();

    // The player's volumes; the settings popup stores them.
    static float GetBgmCategoryVolume();
    static float GetSeCategoryVolume();
    static float GetVoiceCategoryVolume();
    static Task<> SetBgmCategoryVolume(float inBgmVolume, CancellationToken inToken);
    static Task<> SetSeCategoryVolume(float inSeVolume, CancellationToken inToken);
    static Task<> SetVoiceCategoryVolume(float inVoiceVolume, CancellationToken inToken);
    static Task<> SetBgmCategoryVolumeWithFade(float inBgmVolume, CancellationToken inToken);
    static Task<> SetSeCategoryVolumeWithFade(float inSeVolume, CancellationToken inToken);
    static Task<> SetVoiceCategoryVolumeWithFade(float inVoiceVolume, CancellationToken inToken);
    static void ResetSettings();
    // In decibels: how loud a voice must be to push the music or the effects back. 0: never.
    static void SetBgmDuckingThreshold(float inThreshold);
    static void SetSeDuckingThreshold(float inThreshold);

    static AudioFadeData CreateFadeOutData();
    static AudioFadeData CreateFadeInData();

protected:
    void awake() override;
    void start() override;

private:
    friend class BgmPlayer;

    // How loud a clip is by itself, as the table of volumes says. Effects are as loud as whoever plays them wants.
    static constexpr int SOUND_TYPE_BGM = 1;
    static constexpr int SOUND_TYPE_SE = 2;
    static constexpr int SOUND_TYPE_VOICE = 3;
    static float getVolume(int inType, std::string_view inName);

    static MorvekSoundManager* getInstance();
    static CancellationToken lifetime(); // of the manager: what is not awaited ends with it
    static Task<> mute(AudioCategoryType inCategory, AudioFadeData inFade, CancellationToken inToken);
    static Task<> unmute(AudioCategoryType inCategory, AudioFadeData inFade, CancellationToken inToken);
    static Task<> stop(AudioCategoryType inCategory, AudioFadeData inFade, CancellationToken inToken);
    static AudioFadeData bgmFadeOut();
    static AudioFadeData bgmFadeIn();
    Ref<SimpleAudioComponent> begunNow(const Ref<AudioClip>& inAudioClip);
    static Ref<SimpleAudioComponent> playSe(AudioCategoryBusType inBusType, Ref<AudioClip> inAudioClip,
                                            AudioFadeData inAudioFadeData, float inVolume, bool inLockUntilPlaying,
                                            bool inLoop);
    static Task<> setVolume(AudioCategoryType inCategory, float inVolume, AudioFadeData inFade,
                            CancellationToken inToken);
    static Task<> setVolumeWithFade(AudioCategoryType inCategory, float inFrom, float inTo, CancellationToken inToken);
    static float getCategoryVolume(AudioCategoryType inCategory);
    static bool isEnabled(AudioCategoryType inCategory);
    static Shared<BgmPlayer> bgm();
    void loadSettings();
    bool isLocked() const;

    float m_fadeDuration = 1;    // of every standard fade, in seconds. Some screens wait for it
    float m_bgmFadeDuration = 1; // of the music's, for which nobody waits
    OptionalRef<AudioClip> m_selectionSe;
    OptionalRef<AudioClip> m_cancelSe;
    OptionalRef<SceneBgmDataTable> m_sceneBgmDataTable;

    Ref<SimpleAudioComponent> m_audioComponentForLock; // lets no other sound begin while it plays
    std::vector<Ref<SimpleAudioComponent>> m_begunSes; // the effects that have only just begun
    Shared<BgmPlayer> m_bgm;
};

// Lets music play over that of the scene for as long as it lives.
class [[nodiscard]] BgmPriorityChangeRequest {
public:
    BgmPriorityChangeRequest() { MorvekSoundManager::RequestIncrementBgmPriority(); }
    ~BgmPriorityChangeRequest() { MorvekSoundManager::DecrementBgmPriority(); }
    BgmPriorityChangeRequest(const BgmPriorityChangeRequest&) = delete;
};

}
