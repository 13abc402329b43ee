/*
 * Chooses, plays and replaces the background music, with one current sound in m_bgmComponent.
 * LoadAndPlayByScene() picks the secretary's music, the scene's own or the furniture's, loads the
 * clip and hands it to Play(), which fades out what ran before. Music of higher priority pushes
 * the current sound, paused, onto m_bgmStack, and DecrementPriority() brings it back. Clips are
 * kept beside the sound so that they can be played again, and are let go when a stop has finished.
 * Since loading takes time, m_choiceCount tells a scene's choice whether a later one has overtaken
 * it.
 */
#include "Scripts/System/Sound/BgmPlayer.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"
#include "Scripts/System/Sound/SceneBgmDataTable.h"
#include "Scripts/System/Sound/SoundClips.h"

namespace Morvek {

namespace {

// Holding a clip keeps it through changes of scene, but not when all bundles are thrown away.
bool isPresent(const Shared<AudioClip>& inClip) { return inClip && !inClip->IsDestroyed(); }

// 0 when the scene leaves the music as it is.
int musicOf(const SceneBgmData* inScene)
{
    if (!inScene || inScene->IsIgnored())
        return 0;
    // A scene without music of its own takes that of the current furniture. If this is 0 too, the
    // caller falls back on the kept clip.
    return inScene->BgmId() ? inScene->BgmId()
                            : FurnitureMasterTable::GetFurnitureBgmId(PlayerData::Current().furniture_id);
}

}

BgmPlayer::BgmPlayer(MorvekSoundManager& inManager) : m_manager(&inManager) { }
BgmPlayer::~BgmPlayer() = default;

void BgmPlayer::Play(Ref<AudioClip> inAudioClip, AudioFadeData inFade)
{
    const AudioStatusType status = m_bgmComponent ? m_bgmComponent->CurrentStatus() : AudioStatusType::Ready;
    // A pending request is used up by the next Play() or Stop(). Here the old sound goes onto the
    // stack instead of being stopped.
    if (m_isRequestedIncrementBgmPriority) {
        incrementBgmPriority();
    } else if (status == AudioStatusType::Ready || status == AudioStatusType::Stopped) {
        // Nothing is sounding that the new music could blend with, so it starts without a fade.
        inFade = {};
    } else if (status != AudioStatusType::Stopping) {
        // A sound object is called like its clip, which may be gone while it plays.
        if (m_bgmComponent->GetGameObject().Name() == inAudioClip->Name())
            return;
        // Not awaited, so the old sound fades out while the new one starts. A sound that is
        // already stopping skips this and is left to finish.
        Stop(MorvekSoundManager::bgmFadeOut(), m_manager->DestroyToken()).Forget();
    }
    const float volume = MorvekSoundManager::getVolume(MorvekSoundManager::SOUND_TYPE_BGM, inAudioClip->Name());
    m_bgmComponent =
        m_manager->play(AudioCategoryType::Bgm, inAudioClip, volume, inFade, true, AudioCategoryBusType::Bus1);
}

Task<> BgmPlayer::Stop(AudioFadeData inFade, CancellationToken inToken)
{
    if (m_isRequestedIncrementBgmPriority) {
        // With a request pending, the music isn't ended but paused and stacked, so that
        // DecrementPriority() can resume it.
        incrementBgmPriority();
        co_return;
    }
    if (!m_bgmComponent || m_bgmComponent->CurrentStatus() == AudioStatusType::Stopping)
        co_return;
    // Play() may put another sound into the member during the wait; this copy tells afterwards
    // whether that happened.
    const Ref<SimpleAudioComponent> stopping = m_bgmComponent;
    co_await stopping->Stop(inFade, inToken);
    if (m_bgmComponent == stopping || !m_bgmComponent) { // no other music has begun meanwhile
        m_bgmComponent = nullptr;
        m_bgmAudioClip = nullptr;
        unloadSecretaryBgm();
    }
    // Also needed when other music has begun: the clip of the kind no longer playing is let go
    // then.
    forgetUnusedClips();
}

void BgmPlayer::forgetUnusedClips()
{
    // The flag describes the latest scene's choice, which may have changed since the stop began.
    if (m_isPlayingSecretaryBgm)
        m_bgmAudioClip = nullptr;
    else
        unloadSecretaryBgm();
}

Task<> BgmPlayer::Pause(AudioFadeData inFade, CancellationToken inToken)
{
    // Without music there is nothing to wait for, and the caller gets an empty task.
    return m_bgmComponent ? m_bgmComponent->Pause(inFade, std::move(inToken)) : Task<>();
}

Task<> BgmPlayer::Unpause(AudioFadeData inFade, CancellationToken inToken)
{
    return m_bgmComponent ? m_bgmComponent->Unpause(inFade, std::move(inToken)) : Task<>();
}

float BgmPlayer::Time() const { return m_bgmComponent ? m_bgmComponent->AudioSource()->Seconds() : 0; }

void BgmPlayer::SetTime(float inTimeBySec)
{
    if (!m_bgmComponent)
        return;
    m_bgmComponent->SetTime(inTimeBySec);
    // A jump into the middle of a piece would set in abruptly, so it fades in; a start from 0
    // keeps its volume.
    if (inTimeBySec > 0)
        fadeIn();
}

void BgmPlayer::fadeIn()
{
    // Read before it is set to 0, because it is the level the fade has to come back to.
    const float volume = m_bgmComponent->GetVolume();
    m_bgmComponent->SetVolume(0);
    m_bgmComponent->SetVolume(volume, MorvekSoundManager::bgmFadeIn(), m_manager->DestroyToken()).Forget();
}

void BgmPlayer::incrementBgmPriority()
{
    m_isRequestedIncrementBgmPriority = false;
    if (m_bgmComponent)
        m_bgmComponent->Pause(MorvekSoundManager::bgmFadeOut(), m_manager->DestroyToken()).Forget();
    // Pushes even a null entry when nothing plays, so that each push has its matching pop and the
    // silence is restored as well.
    m_bgmStack.push_back(std::exchange(m_bgmComponent, nullptr));
}

void BgmPlayer::DecrementPriority()
{
    // No Play() or Stop() has used the request, so nothing was pushed for it. Popping now would
    // take an entry that belongs to an earlier request.
    if (std::exchange(m_isRequestedIncrementBgmPriority, false))
        return;
    // The sound is stopped directly and not through Stop(), because the member is about to take
    // the stacked one.
    if (m_bgmComponent)
        m_bgmComponent->Stop(MorvekSoundManager::bgmFadeOut(), m_manager->DestroyToken()).Forget();
    if (m_bgmStack.empty())
        return;
    m_bgmComponent = m_bgmStack.back();
    m_bgmStack.pop_back();
    if (m_bgmComponent)
        m_bgmComponent->Unpause(MorvekSoundManager::bgmFadeIn(), m_manager->DestroyToken()).Forget();
}

float BgmPlayer::Volume() const
{
    // The first entry is the volume from before the first lowering. After lowering from 0.8 to
    // 0.3, this still reports 0.8.
    return m_bgmVolumeStack.empty() ? m_manager->getCategoryVolumeByLinear(AudioCategoryType::Bgm)
                                    : m_bgmVolumeStack.front();
}

Task<> BgmPlayer::LowerVolume(float inVolume, CancellationToken inToken)
{
    // Saved before the fade starts, while the category still has its old volume.
    m_bgmVolumeStack.push_back(Volume());
    return MorvekSoundManager::SetBgmCategoryVolumeWithFade(inVolume, std::move(inToken));
}

Task<> BgmPlayer::RestoreVolume(CancellationToken inToken)
{
    // The saved setting counts only when no lowering is left to take back.
    float volume = SaveUtill::GetFloat(PlayerPrefsKeyData::BGM_VOLUME, 0);
    if (!m_bgmVolumeStack.empty()) {
        volume = m_bgmVolumeStack.back();
        m_bgmVolumeStack.pop_back();
    }
    // Ends the fade with the caller or with the manager, whichever goes first. The source is local
    // to the coroutine and so lasts until the awaited fade is over.
    const CancellationSource source {inToken, m_manager->DestroyToken()};
    co_await MorvekSoundManager::SetBgmCategoryVolumeWithFade(volume, source.Token());
}

Task<> BgmPlayer::LoadAndPlayByScene(std::string inSceneName, bool inWithCrossFade, CancellationToken inToken)
{
    const SceneBgmDataTable* const table = m_manager->m_sceneBgmDataTable.Get();
    const SceneBgmData* const row = table ? table->GetSceneBgmData(inSceneName) : nullptr;
    const PlayerData& player = PlayerData::Current();
    const AudioFadeData fade = inWithCrossFade ? MorvekSoundManager::bgmFadeIn() : AudioFadeData();
    // Each call takes a new number. If scene 2 asks while scene 1 is loading, the count is 2 when
    // the clip of scene 1 arrives, and that clip is dropped.
    const int choice = ++m_choiceCount;
    const Ref<SimpleAudioComponent> previous = m_bgmComponent;
    // Set before anything is loaded or stopped, since forgetUnusedClips() reads it to decide which
    // clip to let go. An ignored scene or one without a row never counts as playing the
    // secretary's music.
    m_isPlayingSecretaryBgm = player.secretary_bgm_flg && player.secretary_bgm_id > 0 && row
        && MorvekSpecifics::IsSecretaryMusicAvailable() && row->CanPlaySecretaryMusic() && !row->IsIgnored();

    if (m_isPlayingSecretaryBgm) {
        co_await playSecretaryMusic(player.secretary_bgm_id, fade, inToken);
    } else if (row && !row->IsIgnored() && row->ForceStopWhenEnterScene()) {
        // Bound to the manager and not to inToken, so the music stops even if the caller gives up
        // on the scene.
        Stop({}, m_manager->DestroyToken()).Forget();
        m_bgmAudioClip = nullptr;
        co_return;
    } else if (const int id = musicOf(row); id == 0) {
        replayKeptClip(row);
        co_return;
    } else {
        const Shared<AudioClip> clip = co_await SoundClips::Load(AssetPathUtil::GetBGMPath(id), inToken);
        if (choice != m_choiceCount)
            co_return;
        m_bgmAudioClip = clip;
        Play(clip.Get(), fade);
    }
    // Waits only if another sound has taken over. Play() keeps the same one when the music is
    // already running, and then there is no cross-fade to sit out.
    if (inWithCrossFade && m_bgmComponent != previous)
        co_await EndsCancelled(Delay(m_manager->m_fadeDuration, inToken));
}

Task<> BgmPlayer::playSecretaryMusic(int inSwordId, AudioFadeData inFade, CancellationToken inToken)
{
    // A kept clip is used again only for the same id and while it still exists; otherwise the old
    // one is unloaded before the new one is loaded.
    if (!isPresent(m_secretaryBgmAudioClip) || m_secretaryId != inSwordId) {
        unloadSecretaryBgm();
        // The count as the calling scene left it; a later scene raises it during the load, and the
        // result is then neither stored nor played.
        const int choice = m_choiceCount;
        const auto clip = co_await SoundClips::Load(AssetPathUtil::GetSecretaryBGMPath(inSwordId), inToken);
        if (choice != m_choiceCount)
            co_return;
        m_secretaryBgmAudioClip = clip;
        // Changes together with the clip, because unloadSecretaryBgm() builds the path from it.
        m_secretaryId = inSwordId;
    }
    Play(m_secretaryBgmAudioClip.Get(), inFade);
}

void BgmPlayer::replayKeptClip(const SceneBgmData* inScene)
{
    const bool isPlaying = m_bgmComponent && m_bgmComponent->CurrentStatus() == AudioStatusType::Playing;
    // Without a row the kept clip is asked for even during playback; Play() then changes nothing
    // if that clip is the one already running.
    if (inScene && isPlaying)
        return; // it goes on until the scene has chosen by itself
    const bool isSecretarys =
        PlayerData::Current().secretary_bgm_id > 0 && (!inScene || inScene->CanPlaySecretaryMusic());
    const Shared<AudioClip> clip = isSecretarys ? m_secretaryBgmAudioClip : m_bgmAudioClip;
    // The clip may never have been loaded, or may have been destroyed with its bundle. Then the
    // music stays as it is.
    if (isPresent(clip))
        Play(clip.Get(), {});
}

Task<> BgmPlayer::LoadAndPlaySecretaryPreview(int inSwordId, CancellationToken inToken)
{
    // m_previewId still names the previous preview here, and its path is needed to unload it. It
    // takes the new id only after the load.
    if (m_previewSecretaryBgmAudioClip)
        SoundClips::Unload(AssetPathUtil::GetSecretaryBGMPreviewPath(m_previewId));
    m_previewSecretaryBgmAudioClip =
        co_await SoundClips::Load(AssetPathUtil::GetSecretaryBGMPreviewPath(inSwordId), inToken);
    m_previewId = inSwordId;
    Play(m_previewSecretaryBgmAudioClip.Get(), MorvekSoundManager::bgmFadeIn());
}

void BgmPlayer::unloadSecretaryBgm()
{
    // Clearing the member in the same step lets several callers come here in a row, as Stop()
    // does, with a single unload for the clip.
    if (std::exchange(m_secretaryBgmAudioClip, nullptr))
        SoundClips::Unload(AssetPathUtil::GetSecretaryBGMPath(m_secretaryId));
}

}
