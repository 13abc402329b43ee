#pragma once

#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/System/Sound/SceneBgmData.h"

namespace Morvek {

// The game's music: one piece at a time, in a loop. MorvekSoundManager tells what each operation does.
class BgmPlayer final : public Counted {
public:
    explicit BgmPlayer(MorvekSoundManager& inManager);
    ~BgmPlayer() override;

    void Play(Ref<AudioClip> inAudioClip, AudioFadeData inFade);
    Task<> Stop(AudioFadeData inFade, CancellationToken inToken);
    Task<> Pause(AudioFadeData inFade, CancellationToken inToken);
    Task<> Unpause(AudioFadeData inFade, CancellationToken inToken);
    float Time() const; // 0 without music
    void SetTime(float inTimeBySec);

    // A level begins with the next start or stop of music after the request.
    void RequestIncrementPriority() { m_isRequestedIncrementBgmPriority = true; }
    void DecrementPriority();
    int PriorityLevel() const { return int(m_bgmStack.size()); }

    // The volume that the player has set, whatever lowers the music now.
    float Volume() const;
    Task<> LowerVolume(float inVolume, CancellationToken inToken);
    Task<> RestoreVolume(CancellationToken inToken);

    Task<> LoadAndPlayByScene(std::string inSceneName, bool inWithCrossFade, CancellationToken inToken);
    Task<> LoadAndPlaySecretaryPreview(int inSwordId, CancellationToken inToken);

private:
    void fadeIn();
    void incrementBgmPriority();
    void forgetUnusedClips();
    void unloadSecretaryBgm();
    void replayKeptClip(const SceneBgmData* inScene);
    Task<> playSecretaryMusic(int inSwordId, AudioFadeData inFade, CancellationToken inToken);

    Ref<MorvekSoundManager> m_manager;
    Ref<SimpleAudioComponent> m_bgmComponent;
    std::vector<Ref<SimpleAudioComponent>> m_bgmStack; // paused, or none where nothing played
    bool m_isRequestedIncrementBgmPriority = false;
    std::vector<float> m_bgmVolumeStack;

    int m_choiceCount = 0; // of scenes: what loads late for an earlier one isn't played
    // What the last scenes chose, for scenes without a choice of their own.
    Shared<AudioClip> m_bgmAudioClip;
    Shared<AudioClip> m_secretaryBgmAudioClip;
    int m_secretaryId = 0;
    bool m_isPlayingSecretaryBgm = false;
    Shared<AudioClip> m_previewSecretaryBgmAudioClip;
    int m_previewId = 0;
};

}
