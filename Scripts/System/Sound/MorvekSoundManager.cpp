#include "Scripts/System/Sound/MorvekSoundManager.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Audio/AudioOutput.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Logger/JovLogger.h"
#include "Scripts/MasterData/MasterTable/Castle/SoundVolumeMasterTable.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/BgmPlayer.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"
#include "Scripts/System/Sound/SceneBgmDataTable.h"
#include "Scripts/System/Sound/SoundClips.h"
#include "Scripts/System/Sound/SoundSettings.h"

namespace Morvek {

VIEW(MorvekSoundManager, m_fadeDuration, m_bgmFadeDuration, m_selectionSe, m_cancelSe, m_sceneBgmDataTable)

using Category = AudioCategoryType;
using Bus = AudioCategoryBusType;

MorvekSoundManager::MorvekSoundManager() = default;
MorvekSoundManager::~MorvekSoundManager() = default;

MorvekSoundManager* MorvekSoundManager::getInstance()
{
    return dynamic_cast<MorvekSoundManager*>(AbstractSoundManager::Instance().Get());
}

CancellationToken MorvekSoundManager::lifetime()
{
    const MorvekSoundManager* const manager = getInstance();
    return manager ? manager->DestroyToken() : CancellationToken();
}

void MorvekSoundManager::awake()
{
    AbstractSoundManager::awake();
    m_bgm = Make<BgmPlayer>(*this);
}

void MorvekSoundManager::start()
{
    GetGameObject().KeepAcrossScenes();
    answer(AudioOutput::DeviceChanged(), &MorvekSoundManager::loadSettings);
    setLogger(&Logging::Logger());
    loadSettings();
}

void MorvekSoundManager::loadSettings()
{
    const auto settings = SoundSettings::Load();
    for (const Category category : {Category::Bgm, Category::Se, Category::Voice}) {
        const SoundSettings::Category& stored = settings[size_t(category)];
        setCategoryVolumeByLinear(category, stored.volume, {}, DestroyToken()).Forget();
        if (stored.isEnabled)
            unmuteByCategory(category);
        else
            muteByCategory(category);
    }
}

void MorvekSoundManager::ResetSettings()
{
    SoundSettings::Reset();
    if (MorvekSoundManager* manager = getInstance())
        manager->loadSettings();
}

AudioFadeData MorvekSoundManager::CreateFadeOutData()
{
    const MorvekSoundManager* const manager = getInstance();
    return {manager ? manager->m_fadeDuration : 0, AudioFadeType::EaseInCirc};
}

AudioFadeData MorvekSoundManager::CreateFadeInData()
{
    const MorvekSoundManager* const manager = getInstance();
    return {manager ? manager->m_fadeDuration : 0, AudioFadeType::EaseOutCirc};
}

AudioFadeData MorvekSoundManager::bgmFadeOut()
{
    const MorvekSoundManager* const manager = getInstance();
    return {manager ? manager->m_bgmFadeDuration : 0, AudioFadeType::EaseInCirc};
}

AudioFadeData MorvekSoundManager::bgmFadeIn()
{
    const MorvekSoundManager* const manager = getInstance();
    return {manager ? manager->m_bgmFadeDuration : 0, AudioFadeType::EaseOutCirc};
}

float MorvekSoundManager::getVolume(int inType, std::string_view inName)
{
    const SoundVolumeMaster* const row = SoundVolumeMasterTable::GetData(inType, inName);
    return row ? row->Volume : 1;
}

bool MorvekSoundManager::isLocked() const
{
    return m_audioComponentForLock && m_audioComponentForLock->CurrentStatus() != AudioStatusType::Stopped
        && m_audioComponentForLock->CurrentStatus() != AudioStatusType::Ready;
}

Ref<SimpleAudioComponent> MorvekSoundManager::begunNow(const Ref<AudioClip>& inAudioClip)
{
    constexpr float AT_ONCE = 0.05f; // seconds between two beginnings that the ear takes for one
    std::erase_if(m_begunSes, [](const Ref<SimpleAudioComponent>& sound) {
        return !sound || sound->CurrentStatus() != AudioStatusType::Playing
            || sound->AudioSource()->Seconds() > AT_ONCE;
    });
    const auto found = FindIf(m_begunSes, [&](const Ref<SimpleAudioComponent>& sound) {
        return sound->AudioSource()->Clip() == inAudioClip;
    });
    return found ? *found : nullptr;
}

Ref<SimpleAudioComponent> MorvekSoundManager::playSe(Bus inBusType, Ref<AudioClip> inAudioClip,
                                                     AudioFadeData inAudioFadeData, float inVolume,
                                                     bool inLockUntilPlaying, bool inLoop)
{
    MorvekSoundManager* const manager = getInstance();
    if (!manager || manager->isLocked())
        return nullptr;
    Ref<SimpleAudioComponent> sound = manager->begunNow(inAudioClip);
    if (!sound || inLoop) { // each loop is stopped by whoever began it
        sound = manager->play(Category::Se, inAudioClip, inVolume, inAudioFadeData, inLoop, inBusType);
        manager->m_begunSes.push_back(sound);
    }
    if (inLockUntilPlaying)
        manager->m_audioComponentForLock = sound;
    return sound;
}

Ref<SimpleAudioComponent> MorvekSoundManager::PlaySe(Ref<AudioClip> inAudioClip, AudioFadeData inAudioFadeData,
                                                     float inVolume, bool inLockUntilPlaying)
{
    return playSe(Bus::Bus1, inAudioClip, inAudioFadeData, inVolume, inLockUntilPlaying, false);
}

Ref<SimpleAudioComponent> MorvekSoundManager::PlaySeWithLoop(Ref<AudioClip> inAudioClip, AudioFadeData inAudioFadeData,
                                                             float inVolume, bool inLockUntilPlaying)
{
    return playSe(Bus::Bus1, inAudioClip, inAudioFadeData, inVolume, inLockUntilPlaying, true);
}

Ref<SimpleAudioComponent> MorvekSoundManager::PlayJingle(Ref<AudioClip> inAudioClip, AudioFadeData inAudioFadeData,
                                                         float inVolume, bool inLockUntilPlaying)
{
    return PlaySe(inAudioClip, inAudioFadeData, inVolume, inLockUntilPlaying);
}

Ref<SimpleAudioComponent> MorvekSoundManager::PlayFurnitureSe(Ref<AudioClip> inAudioClip, AudioFadeData inAudioFadeData,
                                                              float inVolume)
{
    return playSe(Bus::Bus2, inAudioClip, inAudioFadeData, inVolume, false, false);
}

void MorvekSoundManager::PlaySelectionSe(float inVolume)
{
    if (const MorvekSoundManager* manager = getInstance(); manager && manager->m_selectionSe)
        PlaySe(manager->m_selectionSe, {}, inVolume);
}

void MorvekSoundManager::PlayCancelSe()
{
    if (const MorvekSoundManager* manager = getInstance(); manager && manager->m_cancelSe)
        PlaySe(manager->m_cancelSe);
}

Ref<SimpleAudioComponent> MorvekSoundManager::PlayVoice(Ref<AudioClip> inAudioClip, AudioFadeData inFadeData,
                                                        bool inNeedStopPreviousVoice, bool inLockUntilPlaying)
{
    if (inNeedStopPreviousVoice)
        StopAllVoices();
    MorvekSoundManager* const manager = getInstance();
    if (!manager || manager->isLocked())
        return nullptr;
    const Ref<SimpleAudioComponent> voice = manager->play(
        Category::Voice, inAudioClip, getVolume(SOUND_TYPE_VOICE, inAudioClip->Name()), inFadeData, false, Bus::Bus1);
    if (inLockUntilPlaying)
        manager->m_audioComponentForLock = voice;
    return voice;
}

Task<> MorvekSoundManager::LoadAndPlayVoice(std::string inPath, AudioFadeData inFadeData, bool inNeedStopPreviousVoice,
                                            bool inLockUntilPlaying, CancellationToken inToken)
{
    if (MorvekSoundManager* manager = getInstance()) {
        const CancellationSource end {inToken, manager->DestroyToken()};
        const Shared<AudioClip> clip = co_await SoundClips::Load(inPath, end.Token());
        end.Token().ThrowIfCancelled();
        PlayVoice(clip.Get(), inFadeData, inNeedStopPreviousVoice, inLockUntilPlaying);
    }
}

Task<> MorvekSoundManager::stop(Category inCategory, AudioFadeData inFade, CancellationToken inToken)
{
    MorvekSoundManager* const manager = getInstance();
    return manager ? manager->stopByCategory(inCategory, inFade, std::move(inToken)) : Task<>();
}

Task<> MorvekSoundManager::mute(Category inCategory, AudioFadeData inFade, CancellationToken inToken)
{
    MorvekSoundManager* const manager = getInstance();
    return manager ? manager->muteByCategory(inCategory, inFade, std::move(inToken)) : Task<>();
}

Task<> MorvekSoundManager::unmute(Category inCategory, AudioFadeData inFade, CancellationToken inToken)
{
    MorvekSoundManager* const manager = getInstance();
    return manager ? manager->unmuteByCategory(inCategory, inFade, std::move(inToken)) : Task<>();
}

void MorvekSoundManager::StopAllSe() { stop(Category::Se, {}, lifetime()).Forget(); }
Task<> MorvekSoundManager::StopAllSeWithFadeOut(CancellationToken inToken)
{
    return stop(Category::Se, CreateFadeOutData(), std::move(inToken));
}
Task<> MorvekSoundManager::StopAllSeWithFadeOut(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    return stop(Category::Se, inAudioFadeData, std::move(inToken));
}
Task<> MorvekSoundManager::WaitUntilStoppedAllSe(CancellationToken inToken)
{
    return WaitUntil([] { return !IsPlayingSe(); }, std::move(inToken));
}

void MorvekSoundManager::StopAllVoices() { stop(Category::Voice, {}, lifetime()).Forget(); }
Task<> MorvekSoundManager::StopAllVoicesWithFadeOut(CancellationToken inToken)
{
    return stop(Category::Voice, CreateFadeOutData(), std::move(inToken));
}
Task<> MorvekSoundManager::StopAllVoicesWithFadeOut(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    return stop(Category::Voice, inAudioFadeData, std::move(inToken));
}
Task<> MorvekSoundManager::WaitUntilStoppedAllVoices(CancellationToken inToken)
{
    return WaitUntil([] { return !IsPlayingVoice(); }, std::move(inToken));
}

void MorvekSoundManager::StopAll() { StopAllWithFadeOut({}, lifetime()).Forget(); }
Task<> MorvekSoundManager::StopAllWithFadeOut(CancellationToken inToken)
{
    return StopAllWithFadeOut(CreateFadeOutData(), std::move(inToken));
}
Task<> MorvekSoundManager::StopAllWithFadeOut(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    MorvekSoundManager* const manager = getInstance();
    return manager ? manager->stopAll(inAudioFadeData, std::move(inToken)) : Task<>();
}

void MorvekSoundManager::MuteBgm() { mute(Category::Bgm, {}, lifetime()).Forget(); }
void MorvekSoundManager::UnmuteBgm() { unmute(Category::Bgm, {}, lifetime()).Forget(); }
void MorvekSoundManager::MuteSe() { mute(Category::Se, {}, lifetime()).Forget(); }
void MorvekSoundManager::UnmuteSe() { unmute(Category::Se, {}, lifetime()).Forget(); }
void MorvekSoundManager::MuteVoice() { mute(Category::Voice, {}, lifetime()).Forget(); }
void MorvekSoundManager::UnmuteVoice() { unmute(Category::Voice, {}, lifetime()).Forget(); }
void MorvekSoundManager::MuteSeWithFadeOut() { mute(Category::Se, CreateFadeOutData(), lifetime()).Forget(); }
void MorvekSoundManager::UnmuteSeWithFadeIn() { unmute(Category::Se, CreateFadeInData(), lifetime()).Forget(); }
void MorvekSoundManager::MuteVoiceWithFadeOut() { mute(Category::Voice, CreateFadeOutData(), lifetime()).Forget(); }
void MorvekSoundManager::UnmuteVoiceWithFadeIn() { unmute(Category::Voice, CreateFadeInData(), lifetime()).Forget(); }

Task<> MorvekSoundManager::MuteBgmWithFadeOut(CancellationToken inToken)
{
    return mute(Category::Bgm, bgmFadeOut(), std::move(inToken));
}
Task<> MorvekSoundManager::UnmuteBgmWithFadeIn(CancellationToken inToken)
{
    return unmute(Category::Bgm, bgmFadeIn(), std::move(inToken));
}

void MorvekSoundManager::MuteAll() { MuteAll({}, lifetime()).Forget(); }
Task<> MorvekSoundManager::MuteAll(CancellationToken inToken)
{
    return MuteAll(CreateFadeOutData(), std::move(inToken));
}
Task<> MorvekSoundManager::MuteAll(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    return WhenAll({mute(Category::Bgm, inAudioFadeData, inToken), mute(Category::Se, inAudioFadeData, inToken),
                    mute(Category::Voice, inAudioFadeData, inToken)});
}

void MorvekSoundManager::UnmuteAll() { UnmuteAll({}, lifetime()).Forget(); }
Task<> MorvekSoundManager::UnmuteAll(CancellationToken inToken)
{
    return UnmuteAll(CreateFadeInData(), std::move(inToken));
}
Task<> MorvekSoundManager::UnmuteAll(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    return WhenAll({unmute(Category::Bgm, inAudioFadeData, inToken), unmute(Category::Se, inAudioFadeData, inToken),
                    unmute(Category::Voice, inAudioFadeData, inToken)});
}

bool MorvekSoundManager::IsPlayingAny() { return IsPlayingBgm() || IsPlayingSe() || IsPlayingVoice(); }

bool MorvekSoundManager::IsPlayingBgm()
{
    const MorvekSoundManager* const manager = getInstance();
    return manager && manager->isPlayingByCategory(Category::Bgm, Bus::Master);
}

bool MorvekSoundManager::IsPlayingSe()
{
    const MorvekSoundManager* const manager = getInstance();
    return manager && manager->isPlayingByCategory(Category::Se, Bus::Bus1);
}

bool MorvekSoundManager::IsPlayingVoice()
{
    const MorvekSoundManager* const manager = getInstance();
    return manager && manager->isPlayingByCategory(Category::Voice, Bus::Bus1);
}

bool MorvekSoundManager::isEnabled(Category inCategory)
{
    MorvekSoundManager* const manager = getInstance();
    return manager && !manager->isCategoryMuted(inCategory);
}

bool MorvekSoundManager::IsBgmEnabled() { return isEnabled(Category::Bgm); }
bool MorvekSoundManager::IsSeEnabled() { return isEnabled(Category::Se); }
bool MorvekSoundManager::IsVoiceEnabled() { return isEnabled(Category::Voice); }
bool MorvekSoundManager::IsAllSoundMuted() { return !IsBgmEnabled() && !IsSeEnabled() && !IsVoiceEnabled(); }

float MorvekSoundManager::getCategoryVolume(Category inCategory)
{
    MorvekSoundManager* const manager = getInstance();
    return manager ? manager->getCategoryVolumeByLinear(inCategory) : 0;
}

float MorvekSoundManager::GetBgmCategoryVolume()
{
    const MorvekSoundManager* const manager = getInstance();
    return manager ? manager->m_bgm->Volume() : 0;
}

float MorvekSoundManager::GetSeCategoryVolume() { return getCategoryVolume(Category::Se); }
float MorvekSoundManager::GetVoiceCategoryVolume() { return getCategoryVolume(Category::Voice); }

Task<> MorvekSoundManager::setVolume(Category inCategory, float inVolume, AudioFadeData inFade,
                                     CancellationToken inToken)
{
    MorvekSoundManager* const manager = getInstance();
    return manager ? manager->setCategoryVolumeByLinear(inCategory, inVolume, inFade, std::move(inToken)) : Task<>();
}

Task<> MorvekSoundManager::setVolumeWithFade(Category inCategory, float inFrom, float inTo, CancellationToken inToken)
{
    return setVolume(inCategory, inTo, inFrom > inTo ? CreateFadeOutData() : CreateFadeInData(), std::move(inToken));
}

Task<> MorvekSoundManager::SetBgmCategoryVolume(float inBgmVolume, CancellationToken inToken)
{
    return setVolume(Category::Bgm, inBgmVolume, {}, std::move(inToken));
}
Task<> MorvekSoundManager::SetSeCategoryVolume(float inSeVolume, CancellationToken inToken)
{
    return setVolume(Category::Se, inSeVolume, {}, std::move(inToken));
}
Task<> MorvekSoundManager::SetVoiceCategoryVolume(float inVoiceVolume, CancellationToken inToken)
{
    return setVolume(Category::Voice, inVoiceVolume, {}, std::move(inToken));
}
Task<> MorvekSoundManager::SetBgmCategoryVolumeWithFade(float inBgmVolume, CancellationToken inToken)
{
    return setVolume(Category::Bgm, inBgmVolume, GetBgmCategoryVolume() > inBgmVolume ? bgmFadeOut() : bgmFadeIn(),
                     std::move(inToken));
}
Task<> MorvekSoundManager::SetSeCategoryVolumeWithFade(float inSeVolume, CancellationToken inToken)
{
    return setVolumeWithFade(Category::Se, GetSeCategoryVolume(), inSeVolume, std::move(inToken));
}
Task<> MorvekSoundManager::SetVoiceCategoryVolumeWithFade(float inVoiceVolume, CancellationToken inToken)
{
    return setVolumeWithFade(Category::Voice, GetVoiceCategoryVolume(), inVoiceVolume, std::move(inToken));
}

void MorvekSoundManager::SetBgmDuckingThreshold(float inThreshold)
{
    if (MorvekSoundManager* manager = getInstance())
        manager->setBgmDuckingThreshold(inThreshold);
}

void MorvekSoundManager::SetSeDuckingThreshold(float inThreshold)
{
    if (MorvekSoundManager* manager = getInstance())
        manager->setSeDuckingThreshold(inThreshold);
}

Shared<BgmPlayer> MorvekSoundManager::bgm()
{
    const MorvekSoundManager* const manager = getInstance();
    return manager ? manager->m_bgm : nullptr;
}

void MorvekSoundManager::PlayBgm(Ref<AudioClip> inAudioClip, AudioFadeData inAudioFadeData)
{
    if (const auto music = bgm())
        music->Play(inAudioClip, inAudioFadeData);
}

void MorvekSoundManager::StopBgm() { StopBgmWithFadeOut({}, lifetime()).Forget(); }
Task<> MorvekSoundManager::StopBgmWithFadeOut(CancellationToken inToken)
{
    return StopBgmWithFadeOut(bgmFadeOut(), std::move(inToken));
}
Task<> MorvekSoundManager::StopBgmWithFadeOut(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    const auto music = bgm();
    return music ? music->Stop(inAudioFadeData, std::move(inToken)) : Task<>();
}

Task<> MorvekSoundManager::PauseBgm(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    const auto music = bgm();
    return music ? music->Pause(inAudioFadeData, std::move(inToken)) : Task<>();
}
Task<> MorvekSoundManager::PauseBgmWithFadeOut(CancellationToken inToken)
{
    return PauseBgm(CreateFadeOutData(), std::move(inToken));
}
Task<> MorvekSoundManager::UnpauseBgm(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    const auto music = bgm();
    return music ? music->Unpause(inAudioFadeData, std::move(inToken)) : Task<>();
}
Task<> MorvekSoundManager::UnpauseBgmWithFadeIn(CancellationToken inToken)
{
    return UnpauseBgm(CreateFadeInData(), std::move(inToken));
}

float MorvekSoundManager::GetBgmTime()
{
    const auto music = bgm();
    return music ? music->Time() : 0;
}

void MorvekSoundManager::SetBgmTime(float inTimeBySec)
{
    if (const auto music = bgm())
        music->SetTime(inTimeBySec);
}

void MorvekSoundManager::RequestIncrementBgmPriority()
{
    if (const auto music = bgm())
        music->RequestIncrementPriority();
}

void MorvekSoundManager::DecrementBgmPriority()
{
    if (const auto music = bgm())
        music->DecrementPriority();
}

int MorvekSoundManager::GetBgmPriorityLevel()
{
    const auto music = bgm();
    return music ? music->PriorityLevel() : 0;
}

Task<> MorvekSoundManager::SetBgmVolumeByIncrementPriority(float inVolume, CancellationToken inToken)
{
    const auto music = bgm();
    return music ? music->LowerVolume(inVolume, std::move(inToken)) : Task<>();
}

Task<> MorvekSoundManager::UnsetBgmVolumeByDecrementPriority(CancellationToken inToken)
{
    const auto music = bgm();
    return music ? music->RestoreVolume(std::move(inToken)) : Task<>();
}

Task<> MorvekSoundManager::LoadAndPlayBgmByScene(std::string inSceneName, CancellationToken inToken)
{
    return LoadAndPlayBgmByScene(std::move(inSceneName), true, std::move(inToken));
}
Task<> MorvekSoundManager::LoadAndPlayBgmByScene(std::string inSceneName, bool inWithCrossFade,
                                                 CancellationToken inToken)
{
    const auto music = bgm();
    return music ? music->LoadAndPlayByScene(std::move(inSceneName), inWithCrossFade, std::move(inToken)) : Task<>();
}
Task<> MorvekSoundManager::LoadAndPlayBgmByCurrentScene(CancellationToken inToken)
{
    return LoadAndPlayBgmByCurrentScene(true, std::move(inToken));
}
Task<> MorvekSoundManager::LoadAndPlayBgmByCurrentScene(bool inWithCrossFade, CancellationToken inToken)
{
    return LoadAndPlayBgmByScene(MorvekSceneManager::Instance()->CurrentSceneName, inWithCrossFade, std::move(inToken));
}

Task<> MorvekSoundManager::LoadAndPlayPreviewSecretaryBgm(int inSwordId, CancellationToken inToken)
{
    const auto music = bgm();
    return music ? music->LoadAndPlaySecretaryPreview(inSwordId, std::move(inToken)) : Task<>();
}

void MorvekSoundManager::SetSceneBgmData(SceneBgmData inSceneBgmData)
{
    if (const MorvekSoundManager* manager = getInstance(); manager && manager->m_sceneBgmDataTable)
        manager->m_sceneBgmDataTable->SetSceneBgmData(std::move(inSceneBgmData));
}

void MorvekSoundManager::ResetSceneBgmData()
{
    if (const MorvekSoundManager* manager = getInstance(); manager && manager->m_sceneBgmDataTable)
        manager->m_sceneBgmDataTable->Reset();
}

}
