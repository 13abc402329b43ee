/*
 * Ties three rows of volume controls and a set of switches to the sound manager, the saved
 * preferences and the player's data. start() converts old keys, fills the controls from what is
 * stored and only then subscribes to them. A slider's volume goes to the manager at once, waits in
 * its row's unstoredVolume, and is written by storeVolume after a pause or on destruction. Changes
 * of mute pass through validateEnabled, which also keeps the all-sound switch in step;
 * switchAllSound works the other way, from that switch to the rows. Where one control is set
 * because of another, it is mostly set without its notice, so that the two do not answer each
 * other.
 */
#include "Scripts/Popups/Settings/SoundSettingTab.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Streams/Throttle.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/Settings/SoundSettingSlider.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Toggles/MorvekSlideSwitch.h"

namespace Morvek {

VIEW(SoundSettingTabView, BgmSetting, SeSetting, VoiceSetting, ResetButton, SecretaryMusicSwitch, OpMovieSwitch,
     IdleVoiceSwitch, AllSoundSwitch, m_secretaryMusicSwitchGO)
VIEW(SoundSettingTab, m_view)

// Where a category of sound is stored, and how the sound manager is told about it.
struct SoundSettingTab::Category {
    const char* volumeKey;
    const char* enabledKey;
    // Plain function pointers, so that the three categories can be constants and one set of
    // handlers serves them all.
    float (*getVolume)();
    Task<> (*setVolume)(float, CancellationToken);
    bool (*isEnabled)();
    void (*mute)();
    void (*unmute)();
};

namespace {

using Keys = PlayerPrefsKeyData;
using Sound = MorvekSoundManager;

// A drag sends a run of volumes; the wait spares a write of the preferences for each of them.
constexpr double STORE_DELAY = 1;       // seconds
constexpr float SILENT_VOLUME = 0.001f; // the all-sound switch leaves a category muted that is no louder

constexpr SoundSettingTab::Category MUSIC {Keys::BGM_VOLUME,
                                           Keys::SOUND_SETTINGS_MUSIC_ENABLED,
                                           Sound::GetBgmCategoryVolume,
                                           Sound::SetBgmCategoryVolume,
                                           Sound::IsBgmEnabled,
                                           Sound::MuteBgm,
                                           Sound::UnmuteBgm};
constexpr SoundSettingTab::Category EFFECTS {Keys::SE_VOLUME,
                                             Keys::SOUND_SETTINGS_SE_ENABLED,
                                             Sound::GetSeCategoryVolume,
                                             Sound::SetSeCategoryVolume,
                                             Sound::IsSeEnabled,
                                             Sound::MuteSe,
                                             Sound::UnmuteSe};
constexpr SoundSettingTab::Category VOICES {Keys::VOICE_VOLUME,
                                            Keys::SOUND_SETTINGS_VOICE_ENABLED,
                                            Sound::GetVoiceCategoryVolume,
                                            Sound::SetVoiceCategoryVolume,
                                            Sound::IsVoiceEnabled,
                                            Sound::MuteVoice,
                                            Sound::UnmuteVoice};

// Earlier versions kept two switches as texts; theirs for all sound meant "muted".
void convertOldSwitches()
{
    // This one key stands for both old switches: without it neither is converted. Since convert
    // deletes what it has read, the work is done once.
    if (!SaveUtill::HasKey(Keys::OBSOLETE_FREE_VOICE))
        return;
    const auto convert = [](const char* oldKey, std::string_view textForOn, const char* key) {
        // The new flag is true only if the old text equals textForOn in any case of letters. For
        // all sound, an old "False" therefore becomes true, and "True" becomes false.
        SaveUtill::SetBoolean(key,
                              StringExtensions::OrdinalIgnoreCaseEquals(SaveUtill::GetString(oldKey, {}), textForOn));
        SaveUtill::Delete(oldKey);
    };
    convert(Keys::OBSOLETE_FREE_VOICE, "true", Keys::SOUND_SETTINGS_IDLE_VOICE);
    convert(Keys::OBSOLETE_ALL_SOUND, "false", Keys::SOUND_SETTINGS_ALL_SOUND_ENABLED);
    SaveUtill::Save();
}

void store(const char* inKey, bool inFlag)
{
    SaveUtill::SetBoolean(inKey, inFlag);
    SaveUtill::Save();
}

}

void SoundSettingTabView::SetActiveSecretaryMusicSwitch(bool inIsActive)
{
    m_secretaryMusicSwitchGO->SetActive(inIsActive);
}

void SoundSettingTab::start()
{
    convertOldSwitches();
    // The handlers made in connect keep references to these elements, so m_rows must not grow,
    // shrink or be reassigned afterwards.
    m_rows = {{&MUSIC, m_view->BgmSetting, {}}, {&EFFECTS, m_view->SeSetting, {}}, {&VOICES, m_view->VoiceSetting, {}}};
    for (CategoryRow& row : m_rows) {
        // Filled before it is connected, so that the first values cannot come back as changes made
        // by the player.
        row.slider->Initialize(row.category->getVolume(), row.category->isEnabled());
        connect(row);
    }
    showSwitches();

    answer(m_view->ResetButton, &SoundSettingTab::reset);
    answer(m_view->AllSoundSwitch->OnChangedObservable(), &SoundSettingTab::switchAllSound);
    answer(m_view->OpMovieSwitch->OnChangedObservable(), [](bool isOn) { store(Keys::LOADING_IS_SHOW_OPENING, isOn); });
    answer(m_view->IdleVoiceSwitch->OnChangedObservable(),
           [](bool isOn) { PlayerData::Current().SetCanPlayIdleVoice(isOn); });
    answer(m_view->SecretaryMusicSwitch->OnChangedObservable(), &SoundSettingTab::switchSecretaryMusic);
}

void SoundSettingTab::onDestroy()
{
    // A page that goes within a second of the last move would otherwise lose that volume.
    for (CategoryRow& row : m_rows)
        storeVolume(row);
}

// Without notices, as these values come from the store and need not be written back. A switch
// whose key has not been stored yet shows as off.
void SoundSettingTab::showSwitches()
{
    m_view->IdleVoiceSwitch->SetValueWithoutNotify(SaveUtill::GetBoolean(Keys::SOUND_SETTINGS_IDLE_VOICE, false), true);
    m_view->AllSoundSwitch->SetValueWithoutNotify(SaveUtill::GetBoolean(Keys::SOUND_SETTINGS_ALL_SOUND_ENABLED, false),
                                                  true);
    m_view->OpMovieSwitch->SetValueWithoutNotify(SaveUtill::GetBoolean(Keys::LOADING_IS_SHOW_OPENING, false), true);
    if (MorvekSpecifics::IsSecretaryMusicAvailable())
        m_view->SecretaryMusicSwitch->SetValueWithoutNotify(PlayerData::Current().secretary_bgm_flg, true);
    else
        m_view->SetActiveSecretaryMusicSwitch(false);
}

void SoundSettingTab::connect(CategoryRow& ioRow)
{
    answer(ioRow.slider->OnEnableChangedObservable(),
           [this, &ioRow](bool isEnabled) { validateEnabled(*ioRow.category, isEnabled); });
    // The volume is noted first, so that the throttled handler below finds it. Sliding also
    // switches: going from 0.4 to 0 mutes the category and stores that, and going up again unmutes
    // it.
    answer(ioRow.slider->OnVolumeChangeObservable(), [this, &ioRow](float volume) {
        ioRow.unstoredVolume = volume;
        ioRow.category->setVolume(volume, DestroyToken()).Forget();
        validateEnabled(*ioRow.category, SoundSettingSlider::IsAudible(volume));
    });
    // The value that the throttle delivers is not used; storeVolume takes the latest one from the
    // row.
    answer(Throttle(ioRow.slider->OnVolumeChangeObservable(), STORE_DELAY), [&ioRow] { storeVolume(ioRow); });
}

// Only the volume: whether the category is heard was stored when that changed, which may have been after the slider
// moved.
void SoundSettingTab::storeVolume(CategoryRow& ioRow)
{
    if (!ioRow.unstoredVolume)
        return;
    // The exchange empties the row, so onDestroy does not write again what the pause has already
    // stored.
    SaveUtill::SetFloat(ioRow.category->volumeKey, *std::exchange(ioRow.unstoredVolume, {}));
    SaveUtill::Save();
}

// Does nothing if the manager already has the wanted state, which is the usual case during a drag:
// only the step to or from silence gets past the first test.
void SoundSettingTab::validateEnabled(const Category& inCategory, bool inIsEnabled)
{
    if (inCategory.isEnabled() == inIsEnabled)
        return;
    if (inIsEnabled)
        inCategory.unmute();
    else
        inCategory.mute();
    // Asked after the mute or unmute, so that the answer includes it. The switch is set silently
    // because its notice would run switchAllSound: unmuting just the voices would then unmute the
    // other categories too.
    const bool isAnyHeard = !Sound::IsAllSoundMuted();
    if (m_view->AllSoundSwitch->IsOn() != isAnyHeard) {
        m_view->AllSoundSwitch->SetValueWithoutNotify(isAnyHeard, false);
        // Only set here; store() below saves both flags together.
        SaveUtill::SetBoolean(Keys::SOUND_SETTINGS_ALL_SOUND_ENABLED, isAnyHeard);
    }
    store(inCategory.enabledKey, inIsEnabled);
}

void SoundSettingTab::reset()
{
    Sound::ResetSettings();
    // Silently, since switchAllSound would judge the rows by the volumes they had before the
    // reset.
    m_view->AllSoundSwitch->SetValueWithoutNotify(true, false);
    m_view->IdleVoiceSwitch->SetValue(true, false); // with its notice, which tells the player's state too
    // Read back from the manager, so this has to follow ResetSettings. The notices carry changed
    // volumes through the handlers of connect and so into the store.
    for (const CategoryRow& row : m_rows)
        row.slider->SetValue(row.category->getVolume(), row.category->isEnabled(), true, true);
}

void SoundSettingTab::switchAllSound(bool inIsOn)
{
    if (!inIsOn)
        Sound::MuteAll();
    for (const CategoryRow& row : m_rows) {
        // With volumes of 0.5, 0 and 0.8, switching on unmutes the first and third and leaves the
        // second muted, with its own switch off.
        const bool isEnabled = inIsOn && row.slider->GetActualVolume() > SILENT_VOLUME;
        if (isEnabled)
            row.category->unmute();
        // No notices: the manager has been told above and the flag is stored below, while
        // validateEnabled could turn the all-sound switch in the middle of the loop.
        row.slider->SetEnabled(isEnabled, false, false);
        SaveUtill::SetBoolean(row.category->enabledKey, isEnabled);
    }
    store(Keys::SOUND_SETTINGS_ALL_SOUND_ENABLED, inIsOn);
}

Task<> SoundSettingTab::switchSecretaryMusic(bool inIsOn, CancellationToken inToken)
{
    // Set before the test, so the choice is kept even when the music is not changed now.
    PlayerData::Current().secretary_bgm_flg = inIsOn;
    if (Sound::GetBgmPriorityLevel() > 0)
        co_return; // other music lies over the scene's
    // Held until the coroutine ends, also when the load fails or is cancelled.
    const InputLock lock;
    co_await Sound::LoadAndPlayBgmByCurrentScene(inToken);
}

}
