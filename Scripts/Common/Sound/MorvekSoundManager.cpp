/*
 * Defines the sound operations of MorvekSoundManager with bodies that do nothing and return
 * default values. Arguments are ignored and no state is read or changed, so the calls can come in
 * any order and don't influence each other. Results are an empty Ref, a default task, false, 0 or
 * an instant fade.
 */
#include "Scripts/Common/Sound/MorvekSoundManager.h"

#include "Scripts/Common/Sound/SceneBgmData.h"

namespace Morvek {

// The Ref refers to no sound object, whatever clip is given, so a caller has to test it before
// using it. The same goes for the other operations here that return a Ref.
Ref<SimpleAudioComponent> MorvekSoundManager::PlaySe(Ref<AudioClip>, AudioFadeData, float, bool) { return {}; }
Ref<SimpleAudioComponent> MorvekSoundManager::PlaySeWithLoop(Ref<AudioClip>, AudioFadeData, float, bool) { return {}; }
Ref<SimpleAudioComponent> MorvekSoundManager::PlayJingle(Ref<AudioClip>, AudioFadeData, float, bool) { return {}; }
Ref<SimpleAudioComponent> MorvekSoundManager::PlayFurnitureSe(Ref<AudioClip>, AudioFadeData, float) { return {}; }
void MorvekSoundManager::PlaySelectionSe(float) { }
void MorvekSoundManager::PlayCancelSe() { }
void MorvekSoundManager::StopAllSe() { }
// A default task, the same value that pauseAll returns when it has nothing to do. The token isn't
// looked at, so a cancelled one makes no difference.
Task<> MorvekSoundManager::StopAllSeWithFadeOut(CancellationToken) { return {}; }
Task<> MorvekSoundManager::StopAllSeWithFadeOut(AudioFadeData, CancellationToken) { return {}; }
// Doesn't consult the list of playing sounds, so its task says nothing about whether one is still
// heard.
Task<> MorvekSoundManager::WaitUntilStoppedAllSe(CancellationToken) { return {}; }
Ref<SimpleAudioComponent> MorvekSoundManager::PlayVoice(Ref<AudioClip>, AudioFadeData, bool, bool) { return {}; }
// The string is taken by value and dropped; nothing is loaded.
Task<> MorvekSoundManager::LoadAndPlayVoice(std::string, AudioFadeData, bool, bool) { return {}; }
void MorvekSoundManager::StopAllVoices() { }
Task<> MorvekSoundManager::StopAllVoicesWithFadeOut(CancellationToken) { return {}; }
Task<> MorvekSoundManager::StopAllVoicesWithFadeOut(AudioFadeData, CancellationToken) { return {}; }
Task<> MorvekSoundManager::WaitUntilStoppedAllVoices(CancellationToken) { return {}; }
void MorvekSoundManager::PlayBgm(Ref<AudioClip>, AudioFadeData) { }
void MorvekSoundManager::StopBgm() { }
Task<> MorvekSoundManager::StopBgmWithFadeOut(CancellationToken) { return {}; }
Task<> MorvekSoundManager::StopBgmWithFadeOut(AudioFadeData, CancellationToken) { return {}; }
Task<> MorvekSoundManager::PauseBgm(AudioFadeData, CancellationToken) { return {}; }
Task<> MorvekSoundManager::PauseBgmWithFadeOut(CancellationToken) { return {}; }
Task<> MorvekSoundManager::UnpauseBgm(AudioFadeData, CancellationToken) { return {}; }
Task<> MorvekSoundManager::UnpauseBgmWithFadeIn(CancellationToken) { return {}; }
void MorvekSoundManager::SetBgmTime(float) { }
void MorvekSoundManager::RequestIncrementBgmPriority() { }
void MorvekSoundManager::DecrementBgmPriority() { }
// An int made from empty braces is 0. Neither RequestIncrementBgmPriority nor DecrementBgmPriority
// keeps a count, so the level is 0 after any sequence of them.
int MorvekSoundManager::GetBgmPriorityLevel() { return {}; }
Task<> MorvekSoundManager::SetBgmVolumeByIncrementPriority(float, CancellationToken) { return {}; }
Task<> MorvekSoundManager::UnsetBgmVolumeByDecrementPriority(CancellationToken) { return {}; }
Task<> MorvekSoundManager::LoadAndPlayBgmByScene(std::string, CancellationToken) { return {}; }
// The flag has no effect: both overloads return the same default task.
Task<> MorvekSoundManager::LoadAndPlayBgmByScene(std::string, bool, CancellationToken) { return {}; }
Task<> MorvekSoundManager::LoadAndPlayBgmByCurrentScene(CancellationToken) { return {}; }
Task<> MorvekSoundManager::LoadAndPlayBgmByCurrentScene(bool, CancellationToken) { return {}; }
Task<> MorvekSoundManager::LoadAndPlayPreviewSecretaryBgm(int, CancellationToken) { return {}; }
// The data is taken by value and discarded, which leaves ResetSceneBgmData nothing to undo.
void MorvekSoundManager::SetSceneBgmData(SceneBgmData) { }
void MorvekSoundManager::ResetSceneBgmData() { }
void MorvekSoundManager::StopAll() { }
Task<> MorvekSoundManager::StopAllWithFadeOut(CancellationToken) { return {}; }
Task<> MorvekSoundManager::StopAllWithFadeOut(AudioFadeData, CancellationToken) { return {}; }
// Muting leaves no trace that could be asked for: IsAllSoundMuted gives false before and after.
void MorvekSoundManager::MuteBgm() { }
void MorvekSoundManager::UnmuteBgm() { }
void MorvekSoundManager::MuteSe() { }
void MorvekSoundManager::UnmuteSe() { }
void MorvekSoundManager::MuteVoice() { }
void MorvekSoundManager::UnmuteVoice() { }
void MorvekSoundManager::MuteAll() { }
void MorvekSoundManager::UnmuteAll() { }
Task<> MorvekSoundManager::MuteBgmWithFadeOut(CancellationToken) { return {}; }
Task<> MorvekSoundManager::UnmuteBgmWithFadeIn(CancellationToken) { return {}; }
void MorvekSoundManager::MuteSeWithFadeOut() { }
void MorvekSoundManager::UnmuteSeWithFadeIn() { }
void MorvekSoundManager::MuteVoiceWithFadeOut() { }
void MorvekSoundManager::UnmuteVoiceWithFadeIn() { }
Task<> MorvekSoundManager::MuteAll(CancellationToken) { return {}; }
Task<> MorvekSoundManager::UnmuteAll(CancellationToken) { return {}; }
Task<> MorvekSoundManager::MuteAll(AudioFadeData, CancellationToken) { return {}; }
Task<> MorvekSoundManager::UnmuteAll(AudioFadeData, CancellationToken) { return {}; }
// False regardless of what sounds are registered, unlike isPlayingByCategory, which searches the
// list.
bool MorvekSoundManager::IsPlayingAny() { return {}; }
bool MorvekSoundManager::IsPlayingBgm() { return {}; }
bool MorvekSoundManager::IsPlayingSe() { return {}; }
bool MorvekSoundManager::IsPlayingVoice() { return {}; }
// The three enabled queries give false, and so does IsAllSoundMuted. One must not be derived from
// the other: not enabled doesn't imply muted here.
bool MorvekSoundManager::IsBgmEnabled() { return {}; }
bool MorvekSoundManager::IsSeEnabled() { return {}; }
bool MorvekSoundManager::IsVoiceEnabled() { return {}; }
bool MorvekSoundManager::IsAllSoundMuted() { return {}; }
// Gives 0 and is not tied to the setters below: after SetBgmCategoryVolume with 0.5 it still gives
// 0.
float MorvekSoundManager::GetBgmCategoryVolume() { return {}; }
float MorvekSoundManager::GetSeCategoryVolume() { return {}; }
float MorvekSoundManager::GetVoiceCategoryVolume() { return {}; }
Task<> MorvekSoundManager::SetBgmCategoryVolume(float, CancellationToken) { return {}; }
Task<> MorvekSoundManager::SetSeCategoryVolume(float, CancellationToken) { return {}; }
Task<> MorvekSoundManager::SetVoiceCategoryVolume(float, CancellationToken) { return {}; }
Task<> MorvekSoundManager::SetBgmCategoryVolumeWithFade(float, CancellationToken) { return {}; }
Task<> MorvekSoundManager::SetSeCategoryVolumeWithFade(float, CancellationToken) { return {}; }
Task<> MorvekSoundManager::SetVoiceCategoryVolumeWithFade(float, CancellationToken) { return {}; }
void MorvekSoundManager::ResetSettings() { }
// The threshold goes no further; setDuckingThreshold isn't called, so the mixer's ducking stays as
// it was.
void MorvekSoundManager::SetBgmDuckingThreshold(float) { }
void MorvekSoundManager::SetSeDuckingThreshold(float) { }
// Empty braces call the default constructor: 0 seconds on the linear curve, for which IsInstant is
// true. Given to AudioSourcePlayer::Play, such a fade sets the full volume at once and skips the
// loop in SetVolume. Fading out and fading in get equal data.
AudioFadeData MorvekSoundManager::CreateFadeOutData() { return {}; }
AudioFadeData MorvekSoundManager::CreateFadeInData() { return {}; }

}
