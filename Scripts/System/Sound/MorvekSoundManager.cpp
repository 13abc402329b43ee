/*
 * Serves static sound calls by finding the live manager and passing the request to the category
 * methods of its base or, for playing music, to the BgmPlayer it creates on waking. Effects and
 * voices must pass a lock that one playing sound can hold, and effects of the same clip begun
 * together are merged into one. Tasks that nobody awaits run on the manager's own token; awaited
 * ones take the caller's. With no manager, requests are dropped. Stored settings are applied on
 * start and again when the audio device changes.
 */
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

namespace {

// What it does or has; nothing when it isn't there.
template<class Owner, class Member, class... Arguments>
auto ask(const Owner& inOwner, Member inMember, Arguments&&... inArguments)
{
    using Result = std::decay_t<std::invoke_result_t<Member, decltype(*inOwner), Arguments...>>;
    // std::invoke takes a method as well as a field, so both can be asked for. The result is a
    // decayed copy, so a field comes back by value. Without an owner the result is
    // value-initialised: 0 for a float, false for a bool, a default-made task for Task<>.
    return inOwner ? std::invoke(inMember, *inOwner, std::forward<Arguments>(inArguments)...) : Result();
}

}

// Defined here because the header only forward-declares BgmPlayer, which m_bgm holds, while its
// full type is included above.
MorvekSoundManager::MorvekSoundManager() = default;
MorvekSoundManager::~MorvekSoundManager() = default;

MorvekSoundManager* MorvekSoundManager::getInstance()
{
    // Null when there is no instance and also when the instance is a sound manager of another
    // class, so callers have to check it or go through ask.
    return dynamic_cast<MorvekSoundManager*>(AbstractSoundManager::Instance().Get());
}

CancellationToken MorvekSoundManager::lifetime() { return ask(getInstance(), &MorvekSoundManager::DestroyToken); }

void MorvekSoundManager::awake()
{
    AbstractSoundManager::awake();
    // The player exists only from here on. Until then bgm() returns an empty Shared, and music
    // calls that go through it do nothing.
    m_bgm = Make<BgmPlayer>(*this);
}

void MorvekSoundManager::start()
{
    GetGameObject().KeepAcrossScenes();
    // A change of device runs loadSettings again, so volumes and mutes then come from the stored
    // settings, not from what was set in the meantime.
    answer(AudioOutput::DeviceChanged(), &MorvekSoundManager::loadSettings);
    setLogger(&Logging::Logger());
    loadSettings();
}

void MorvekSoundManager::loadSettings()
{
    const auto settings = SoundSettings::Load();
    // The category's number is the index into the stored settings, so the enum and that list have
    // to keep the same order.
    for (const Category category : {Category::Bgm, Category::Se, Category::Voice}) {
        const SoundSettings::Category& stored = settings[size_t(category)];
        // A category that is switched off gets its volume too, so the level is already set when it
        // is unmuted later. Nobody waits for the task, hence the manager's own token.
        setCategoryVolumeByLinear(category, stored.volume, {}, DestroyToken()).Forget();
        if (stored.isEnabled)
            unmuteByCategory(category);
        else
            muteByCategory(category);
    }
}

void MorvekSoundManager::ResetSettings()
{
    // The store has to go first, because loadSettings reads from it; the other way round the
    // manager would take up the old values again. Without a manager only the store is reset.
    SoundSettings::Reset();
    ask(getInstance(), &MorvekSoundManager::loadSettings);
}

AudioFadeData MorvekSoundManager::CreateFadeOutData()
{
    // The duration is read at each call and is 0 without a manager. Fading out takes the
    // EaseInCirc curve, fading in its counterpart EaseOutCirc.
    return {ask(getInstance(), &MorvekSoundManager::m_fadeDuration), AudioFadeType::EaseInCirc};
}

AudioFadeData MorvekSoundManager::CreateFadeInData()
{
    return {ask(getInstance(), &MorvekSoundManager::m_fadeDuration), AudioFadeType::EaseOutCirc};
}

AudioFadeData MorvekSoundManager::bgmFadeOut()
{
    // Differs from CreateFadeOutData in the duration alone, so music can fade at another pace than
    // the rest.
    return {ask(getInstance(), &MorvekSoundManager::m_bgmFadeDuration), AudioFadeType::EaseInCirc};
}

AudioFadeData MorvekSoundManager::bgmFadeIn()
{
    return {ask(getInstance(), &MorvekSoundManager::m_bgmFadeDuration), AudioFadeType::EaseOutCirc};
}

float MorvekSoundManager::getVolume(int inType, std::string_view inName)
{
    const SoundVolumeMaster* const row = SoundVolumeMasterTable::GetData(inType, inName);
    // A clip without a row plays at its full level, so the table needs rows only for clips that
    // should differ from 1.
    return row ? row->Volume : 1;
}

bool MorvekSoundManager::isLocked() const
{
    // The lock opens by itself once the sound is Stopped or Ready; no call has to release it. Any
    // other status keeps it closed.
    return m_audioComponentForLock && m_audioComponentForLock->CurrentStatus() != AudioStatusType::Stopped
        && m_audioComponentForLock->CurrentStatus() != AudioStatusType::Ready;
}

Ref<SimpleAudioComponent> MorvekSoundManager::begunNow(const Ref<AudioClip>& inAudioClip)
{
    constexpr float AT_ONCE = 0.05f; // seconds between two beginnings that the ear takes for one
    // Clearing before searching keeps the list short and leaves only sounds that are playing and
    // at most 0.05 seconds in. The empty reference is tested first, because the other tests go
    // through it.
    std::erase_if(m_begunSes, [](const Ref<SimpleAudioComponent>& sound) {
        return !sound || sound->CurrentStatus() != AudioStatusType::Playing
            || sound->AudioSource()->Seconds() > AT_ONCE;
    });
    const auto found = FindIf(m_begunSes, [&](const Ref<SimpleAudioComponent>& sound) {
        // Only the clip is compared, not volume, fade or bus. A clip asked for at 0 s and again at
        // 0.03 s gives the same sound; asked for at 0.06 s, the first has left the list and a new
        // one begins.
        return sound->AudioSource()->Clip() == inAudioClip;
    });
    return found ? *found : nullptr;
}

Ref<SimpleAudioComponent> MorvekSoundManager::playSe(Bus inBusType, Ref<AudioClip> inAudioClip,
                                                     AudioFadeData inAudioFadeData, float inVolume,
                                                     bool inLockUntilPlaying, bool inLoop)
{
    MorvekSoundManager* const manager = getInstance();
    // The lock is tested before the merging, so while it holds, even a clip that has only just
    // begun isn't handed out again.
    if (!manager || manager->isLocked())
        return nullptr;
    // A merged request gets the sound as the first caller began it, and its own volume, fade and
    // bus are ignored. Both callers then hold the same component, so what one does to it the other
    // hears.
    Ref<SimpleAudioComponent> sound = manager->begunNow(inAudioClip);
    if (!sound || inLoop) { // each loop is stopped by whoever began it
        sound = manager->play(Category::Se, inAudioClip, inVolume, inAudioFadeData, inLoop, inBusType);
        // Entered so that the next begunNow can find it. That method also takes it out again, so
        // nothing has to be removed when the sound ends.
        manager->m_begunSes.push_back(sound);
    }
    // A merged sound can become the lock too, even if the request that began it didn't ask for
    // that. Overwriting the earlier lock loses nothing, since isLocked has just found it open.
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
    // Furniture sounds go to Bus2 and never take the lock, but a lock held by another sound still
    // turns them away.
    return playSe(Bus::Bus2, inAudioClip, inAudioFadeData, inVolume, false, false);
}

void MorvekSoundManager::PlaySelectionSe(float inVolume)
{
    // The clip is optional, and without one nothing plays. PlaySe does the rest, so the lock and
    // the merging apply here as well.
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
    // Comes before the lock is tested, so earlier voices are told to stop even if the new one is
    // then turned away.
    if (inNeedStopPreviousVoice)
        StopAllVoices();
    MorvekSoundManager* const manager = getInstance();
    if (!manager || manager->isLocked())
        return nullptr;
    // A voice takes its volume from the table by the clip's name, where an effect takes it from
    // the caller. The clip must be present, as its name is read here.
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
        // Joins both tokens, so the load ends with the caller's cancellation or with the manager,
        // whichever comes first.
        const CancellationSource end {inToken, manager->DestroyToken()};
        const Shared<AudioClip> clip = co_await SoundClips::Load(inPath, end.Token());
        // The load may still deliver a clip after a cancellation; this keeps the voice from
        // beginning then.
        end.Token().ThrowIfCancelled();
        // Looks the manager up anew and tests the lock now, after the load, not as it was when the
        // request was made.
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

// The forgotten task runs on the manager's token, so it can't outlast the object it works on.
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
    // Only waits and stops nothing itself. IsPlayingSe asks about Bus1, so furniture sounds on
    // Bus2 aren't asked about. Without a manager the condition holds at once.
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

// The braces choose the overload with two arguments and give it default fade data; the one with a
// token alone would put in the standard fade-out.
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

// The overloads differ in what is heard: MuteAll() passes default fade data, while MuteAll(token)
// uses the standard fade-out. UnmuteAll follows the same pattern with the fade-in.
void MorvekSoundManager::MuteAll() { MuteAll({}, lifetime()).Forget(); }
Task<> MorvekSoundManager::MuteAll(CancellationToken inToken)
{
    return MuteAll(CreateFadeOutData(), std::move(inToken));
}
Task<> MorvekSoundManager::MuteAll(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    // The token is copied into each call on purpose: moving it into the first would leave the
    // other two with a moved-from one. The returned task covers all three categories.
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
    return ask(getInstance(), &MorvekSoundManager::isPlayingByCategory, Category::Bgm, Bus::Master);
}

bool MorvekSoundManager::IsPlayingSe()
{
    return ask(getInstance(), &MorvekSoundManager::isPlayingByCategory, Category::Se, Bus::Bus1);
}

bool MorvekSoundManager::IsPlayingVoice()
{
    return ask(getInstance(), &MorvekSoundManager::isPlayingByCategory, Category::Voice, Bus::Bus1);
}

bool MorvekSoundManager::isEnabled(Category inCategory)
{
    MorvekSoundManager* const manager = getInstance();
    // No manager counts as not enabled, so IsAllSoundMuted returns true then.
    return manager && !manager->isCategoryMuted(inCategory);
}

bool MorvekSoundManager::IsBgmEnabled() { return isEnabled(Category::Bgm); }
bool MorvekSoundManager::IsSeEnabled() { return isEnabled(Category::Se); }
bool MorvekSoundManager::IsVoiceEnabled() { return isEnabled(Category::Voice); }
bool MorvekSoundManager::IsAllSoundMuted() { return !IsBgmEnabled() && !IsSeEnabled() && !IsVoiceEnabled(); }

float MorvekSoundManager::getCategoryVolume(Category inCategory)
{
    return ask(getInstance(), &MorvekSoundManager::getCategoryVolumeByLinear, inCategory);
}

// Music asks its player for the volume, while effects and voices ask their category.
float MorvekSoundManager::GetBgmCategoryVolume() { return ask(bgm(), &BgmPlayer::Volume); }
float MorvekSoundManager::GetSeCategoryVolume() { return getCategoryVolume(Category::Se); }
float MorvekSoundManager::GetVoiceCategoryVolume() { return getCategoryVolume(Category::Voice); }

Task<> MorvekSoundManager::setVolume(Category inCategory, float inVolume, AudioFadeData inFade,
                                     CancellationToken inToken)
{
    return ask(getInstance(), &MorvekSoundManager::setCategoryVolumeByLinear, inCategory, inVolume, inFade,
               std::move(inToken));
}

Task<> MorvekSoundManager::setVolumeWithFade(Category inCategory, float inFrom, float inTo, CancellationToken inToken)
{
    // inFrom only picks the curve and isn't passed on as a starting level. Going from 0.8 to 0.3
    // takes the fade-out; from 0.3 to 0.8 takes the fade-in, as do equal values.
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
    // Chooses as setVolumeWithFade does, but between the music's own fades, so m_bgmFadeDuration
    // applies.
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
    // The method passed on to belongs to the instance and differs from this static one only in its
    // small first letter.
    ask(getInstance(), &MorvekSoundManager::setBgmDuckingThreshold, inThreshold);
}

void MorvekSoundManager::SetSeDuckingThreshold(float inThreshold)
{
    ask(getInstance(), &MorvekSoundManager::setSeDuckingThreshold, inThreshold);
}

// Empty without a manager or before awake, which is why the music calls go through ask. It is
// returned by value, so each call holds its own Shared while it runs.
Shared<BgmPlayer> MorvekSoundManager::bgm() { return ask(getInstance(), &MorvekSoundManager::m_bgm); }

void MorvekSoundManager::PlayBgm(Ref<AudioClip> inAudioClip, AudioFadeData inAudioFadeData)
{
    // Music doesn't pass through playSe, so this call tests no lock and merges no clips.
    ask(bgm(), &BgmPlayer::Play, inAudioClip, inAudioFadeData);
}

void MorvekSoundManager::StopBgm() { StopBgmWithFadeOut({}, lifetime()).Forget(); }
Task<> MorvekSoundManager::StopBgmWithFadeOut(CancellationToken inToken)
{
    return StopBgmWithFadeOut(bgmFadeOut(), std::move(inToken));
}
Task<> MorvekSoundManager::StopBgmWithFadeOut(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    // Goes to the player and not to stop(Category::Bgm), so that the player takes part in ending
    // its own music.
    return ask(bgm(), &BgmPlayer::Stop, inAudioFadeData, std::move(inToken));
}

Task<> MorvekSoundManager::PauseBgm(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    return ask(bgm(), &BgmPlayer::Pause, inAudioFadeData, std::move(inToken));
}
Task<> MorvekSoundManager::PauseBgmWithFadeOut(CancellationToken inToken)
{
    return PauseBgm(CreateFadeOutData(), std::move(inToken));
}
Task<> MorvekSoundManager::UnpauseBgm(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    return ask(bgm(), &BgmPlayer::Unpause, inAudioFadeData, std::move(inToken));
}
Task<> MorvekSoundManager::UnpauseBgmWithFadeIn(CancellationToken inToken)
{
    return UnpauseBgm(CreateFadeInData(), std::move(inToken));
}

// Without a player this gives 0, which can't be told from a piece at its very beginning.
float MorvekSoundManager::GetBgmTime() { return ask(bgm(), &BgmPlayer::Time); }
void MorvekSoundManager::SetBgmTime(float inTimeBySec) { ask(bgm(), &BgmPlayer::SetTime, inTimeBySec); }

// Each request needs one decrement to match; BgmPriorityChangeRequest ties the two to its
// lifetime.
void MorvekSoundManager::RequestIncrementBgmPriority() { ask(bgm(), &BgmPlayer::RequestIncrementPriority); }
void MorvekSoundManager::DecrementBgmPriority() { ask(bgm(), &BgmPlayer::DecrementPriority); }
int MorvekSoundManager::GetBgmPriorityLevel() { return ask(bgm(), &BgmPlayer::PriorityLevel); }

Task<> MorvekSoundManager::SetBgmVolumeByIncrementPriority(float inVolume, CancellationToken inToken)
{
    // Whoever lowers the volume here also has to call UnsetBgmVolumeByDecrementPriority later,
    // which asks the player to restore it.
    return ask(bgm(), &BgmPlayer::LowerVolume, inVolume, std::move(inToken));
}

Task<> MorvekSoundManager::UnsetBgmVolumeByDecrementPriority(CancellationToken inToken)
{
    return ask(bgm(), &BgmPlayer::RestoreVolume, std::move(inToken));
}

Task<> MorvekSoundManager::LoadAndPlayBgmByScene(std::string inSceneName, CancellationToken inToken)
{
    // Cross-fading is what a caller gets without asking; the overload with the flag can turn it
    // off.
    return LoadAndPlayBgmByScene(std::move(inSceneName), true, std::move(inToken));
}
Task<> MorvekSoundManager::LoadAndPlayBgmByScene(std::string inSceneName, bool inWithCrossFade,
                                                 CancellationToken inToken)
{
    return ask(bgm(), &BgmPlayer::LoadAndPlayByScene, std::move(inSceneName), inWithCrossFade, std::move(inToken));
}
Task<> MorvekSoundManager::LoadAndPlayBgmByCurrentScene(CancellationToken inToken)
{
    return LoadAndPlayBgmByCurrentScene(true, std::move(inToken));
}
Task<> MorvekSoundManager::LoadAndPlayBgmByCurrentScene(bool inWithCrossFade, CancellationToken inToken)
{
    // The scene's name is read at the time of the call, so a change of scene during the load
    // doesn't alter which name was asked for.
    return LoadAndPlayBgmByScene(MorvekSceneManager::Instance()->CurrentSceneName, inWithCrossFade, std::move(inToken));
}

Task<> MorvekSoundManager::LoadAndPlayPreviewSecretaryBgm(int inSwordId, CancellationToken inToken)
{
    return ask(bgm(), &BgmPlayer::LoadAndPlaySecretaryPreview, inSwordId, std::move(inToken));
}

void MorvekSoundManager::SetSceneBgmData(SceneBgmData inSceneBgmData)
{
    // The manager is const, but the table is a separate object it refers to and can still be
    // changed. Without a manager or a table the choice is dropped.
    if (const MorvekSoundManager* manager = getInstance(); manager && manager->m_sceneBgmDataTable)
        manager->m_sceneBgmDataTable->SetSceneBgmData(std::move(inSceneBgmData));
}

void MorvekSoundManager::ResetSceneBgmData()
{
    if (const MorvekSoundManager* manager = getInstance(); manager && manager->m_sceneBgmDataTable)
        manager->m_sceneBgmDataTable->Reset();
}

}
