/*
 * Keeps one piece of background music current and picks it by scene, from the secretary's own
 * music or as a preview. The loading methods fetch a clip, hold on to it and pass it to Play,
 * which replaces the music before it. A requested raise of priority is carried out by the next
 * Play or Stop: the current music is paused and put on a stack, and DecrementPriority brings it
 * back. Lowered volumes are remembered on a second stack.
 */
#include "Scripts/Common/Sound/BgmPlayer.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/Localization/MorvekSpecifics.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Common/Preferences/SaveUtill.h"
#include "Scripts/Common/Sound/Core/SimpleAudioComponent.h"
#include "Scripts/Common/Sound/SceneBgmDataTable.h"
#include "Scripts/Common/Sound/SoundClips.h"
#include "Scripts/Common/System/AssetBundleManager/AssetPathUtil.h"

namespace Morvek {

namespace {

AudioFadeData fadeOut() { return MorvekSoundManager::CreateFadeOutData(); }
AudioFadeData fadeIn() { return MorvekSoundManager::CreateFadeInData(); }

}

BgmPlayer::BgmPlayer(MorvekSoundManager& inManager) : m_manager(&inManager) { }
BgmPlayer::~BgmPlayer() = default;

void BgmPlayer::Play(Ref<AudioClip> inAudioClip, AudioFadeData inFade)
{
    const AudioStatusType status = m_current ? m_current->CurrentStatus() : AudioStatusType::Ready;
    if (m_isRequestedIncrementPriority) {
        incrementPriority();
    } else if (status == AudioStatusType::Ready || status == AudioStatusType::Stopped) {
        // Nothing is sounding that the new music could blend with, so it starts without a fade.
        inFade = {};
    } else if (status != AudioStatusType::Stopping) {
        // A sound object is called like its clip, which may be gone while it plays.
        if (m_current->GetGameObject().Name() == inAudioClip->Name())
            return;
        // Not awaited, so the old music fades out while the new one already begins.
        Stop(fadeOut(), m_manager->DestroyToken()).Forget();
    }
    const float volume = MorvekSoundManager::getVolume(MorvekSoundManager::SOUND_TYPE_BGM, inAudioClip->Name());
    m_current = m_manager->play(AudioCategoryType::Bgm, inAudioClip, volume, inFade, true, AudioCategoryBusType::Bus1);
}

Task<> BgmPlayer::Stop(AudioFadeData inFade, CancellationToken inToken)
{
    if (m_isRequestedIncrementPriority) {
        // With a raise pending, the music is paused and put aside instead of stopped.
        incrementPriority();
        co_return;
    }
    if (!m_current || m_current->CurrentStatus() == AudioStatusType::Stopping)
        co_return;
    // Play can replace m_current during the fade, so the sound being stopped is held here for the
    // comparison after the wait.
    const Ref<SimpleAudioComponent> stopping = m_current;
    co_await stopping->Stop(inFade, inToken);
    if (m_current == stopping || !m_current) { // no other music has begun meanwhile
        m_current = nullptr;
        m_sceneClip = nullptr;
        unloadSecretaryClip();
    }
    forgetUnusedClips();
}

// Lets go of the clip of the kind that is not in use: the scene's while the secretary's music is
// chosen, otherwise the secretary's.
void BgmPlayer::forgetUnusedClips()
{
    if (m_isPlayingSecretary)
        m_sceneClip = nullptr;
    else
        unloadSecretaryClip();
}

Task<> BgmPlayer::Pause(AudioFadeData inFade, CancellationToken inToken)
{
    return m_current ? m_current->Pause(inFade, std::move(inToken)) : Task<>();
}

Task<> BgmPlayer::Unpause(AudioFadeData inFade, CancellationToken inToken)
{
    return m_current ? m_current->Unpause(inFade, std::move(inToken)) : Task<>();
}

void BgmPlayer::SetTime(float inTimeBySec)
{
    if (m_current)
        m_current->SetTime(inTimeBySec);
}

void BgmPlayer::incrementPriority()
{
    m_isRequestedIncrementPriority = false;
    if (m_current)
        m_current->Pause(fadeOut(), m_manager->DestroyToken()).Forget();
    // If nothing is playing, a null is pushed all the same, so that each raise has its entry and
    // the way back leads to silence.
    m_stack.push_back(std::exchange(m_current, nullptr));
}

void BgmPlayer::DecrementPriority()
{
    // A raise that is still pending has put nothing on the stack, so withdrawing the request is
    // enough.
    if (std::exchange(m_isRequestedIncrementPriority, false))
        return;
    if (m_current)
        m_current->Stop(fadeOut(), m_manager->DestroyToken()).Forget();
    if (m_stack.empty())
        return;
    m_current = m_stack.back();
    m_stack.pop_back();
    if (m_current)
        m_current->Unpause(fadeIn(), m_manager->DestroyToken()).Forget();
}

float BgmPlayer::Volume() const
{
    // While the music is lowered, this is the volume from before the first lowering and not the
    // one now heard.
    return m_volumeStack.empty() ? m_manager->getCategoryVolumeByLinear(AudioCategoryType::Bgm) : m_volumeStack.front();
}

Task<> BgmPlayer::LowerVolume(float inVolume, CancellationToken inToken)
{
    m_volumeStack.push_back(Volume());
    return MorvekSoundManager::SetBgmCategoryVolumeWithFade(inVolume, std::move(inToken));
}

Task<> BgmPlayer::RestoreVolume(CancellationToken inToken)
{
    float volume = SaveUtill::GetFloat(PlayerPrefsKeyData::BGM_VOLUME, 0);
    if (!m_volumeStack.empty()) {
        volume = m_volumeStack.back();
        m_volumeStack.pop_back();
    }
    // Joins both tokens, so that the caller or the end of the manager can break off the fade. It
    // has to live until the wait is over.
    const CancellationSource source {inToken, m_manager->DestroyToken()};
    co_await MorvekSoundManager::SetBgmCategoryVolumeWithFade(volume, source.Token());
}

Task<> BgmPlayer::LoadAndPlayByScene(std::string inSceneName, bool inWithCrossFade, CancellationToken inToken)
{
    const SceneBgmDataTable* const table = m_manager->m_sceneBgmDataTable.Get();
    const SceneBgmData* const row = table ? table->GetSceneBgmData(inSceneName) : nullptr;
    const PlayerData& player = PlayerData::Current();
    const AudioFadeData fade = inWithCrossFade ? fadeIn() : AudioFadeData();
    // Settled before anything is loaded, because an earlier Stop may finish during the wait and
    // forgetUnusedClips then reads it.
    m_isPlayingSecretary = player.secretary_bgm_flg && player.secretary_bgm_id > 0 && row
        && MorvekSpecifics::IsSecretaryMusicAvailable() && row->CanPlaySecretaryMusic() && !row->IsIgnored();

    if (m_isPlayingSecretary) {
        co_await playSecretaryMusic(player.secretary_bgm_id, fade, inToken);
    } else if (!row || row->IsIgnored()) {
        // Such a scene names no music of its own, so a clip that is still kept goes on. If it is
        // the current music and still sounding, Play leaves it alone.
        replayKeptClip(row);
        co_return;
    } else if (row->ForceStopWhenEnterScene()) {
        // Runs under the manager's token, so that a cancelled scene load does not break off the
        // stop.
        Stop({}, m_manager->DestroyToken()).Forget();
        m_sceneClip = nullptr;
        co_return;
    } else {
        m_sceneClip = co_await SoundClips::Load(AssetPathUtil::GetBGMPath(row->BgmId()), inToken);
        Play(m_sceneClip.Get(), fade);
    }
    // The fade runs by itself; this only holds the caller for as long as it takes.
    if (inWithCrossFade)
        co_await EndsCancelled(Delay(m_manager->m_fadeDuration, inToken));
}

Task<> BgmPlayer::playSecretaryMusic(int inSwordId, AudioFadeData inFade, CancellationToken inToken)
{
    if (!m_secretaryClip || m_secretaryId != inSwordId) {
        // Comes before the new id is stored, because the path to unload is built from the old one.
        unloadSecretaryClip();
        m_secretaryClip = co_await SoundClips::Load(AssetPathUtil::GetSecretaryBGMPath(inSwordId), inToken);
        m_secretaryId = inSwordId;
    }
    Play(m_secretaryClip.Get(), inFade);
}

void BgmPlayer::replayKeptClip(const SceneBgmData* inScene)
{
    const bool isSecretarys =
        PlayerData::Current().secretary_bgm_id > 0 && (!inScene || inScene->CanPlaySecretaryMusic());
    if (const Shared<AudioClip> clip = isSecretarys ? m_secretaryClip : m_sceneClip)
        Play(clip.Get(), {});
}

Task<> BgmPlayer::LoadAndPlaySecretaryPreview(int inSwordId, CancellationToken inToken)
{
    if (m_previewClip)
        SoundClips::Unload(AssetPathUtil::GetSecretaryBGMPreviewPath(m_previewId));
    m_previewClip = co_await SoundClips::Load(AssetPathUtil::GetSecretaryBGMPreviewPath(inSwordId), inToken);
    m_previewId = inSwordId;
    Play(m_previewClip.Get(), fadeIn());
}

void BgmPlayer::unloadSecretaryClip()
{
    // The member is emptied in the same step, so a second call does not unload the clip again.
    if (std::exchange(m_secretaryClip, nullptr))
        SoundClips::Unload(AssetPathUtil::GetSecretaryBGMPath(m_secretaryId));
}

}
