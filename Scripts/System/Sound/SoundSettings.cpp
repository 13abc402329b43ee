#include "Scripts/System/Sound/SoundSettings.h"

#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Base/Utility/StringExtensions.h"

namespace Morvek {

using Keys = PlayerPrefsKeyData;

namespace {

// The keys of one category: its volume, whether it is heard, and how earlier versions kept both.
struct StoredCategory {
    const char* volume;
    float defaultVolume;
    const char* isEnabled;
    const char* oldReturnVolume;
    const char* oldMute;
};
constexpr std::array STORED {StoredCategory {Keys::BGM_VOLUME, 0.2f, Keys::SOUND_SETTINGS_MUSIC_ENABLED,
                                             Keys::OBSOLETE_RETURN_VOLUME_BGM, Keys::OBSOLETE_BGM_MUTE},
                             StoredCategory {Keys::SE_VOLUME, 0.33f, Keys::SOUND_SETTINGS_SE_ENABLED,
                                             Keys::OBSOLETE_RETURN_VOLUME_SE, Keys::OBSOLETE_SE_MUTE},
                             StoredCategory {Keys::VOICE_VOLUME, 0.5f, Keys::SOUND_SETTINGS_VOICE_ENABLED,
                                             Keys::OBSOLETE_RETURN_VOLUME_VOICE, Keys::OBSOLETE_VOICE_MUTE}};

void enableOthers()
{
    SaveUtill::SetBoolean(Keys::SOUND_SETTINGS_IDLE_VOICE, true);
    SaveUtill::SetBoolean(Keys::SOUND_SETTINGS_ALL_SOUND_ENABLED, true);
}

}

std::array<SoundSettings::Category, 3> SoundSettings::Load()
{
    if (!SaveUtill::HasKey(Keys::BGM_VOLUME))
        Reset();
    else if (!SaveUtill::HasKey(Keys::SOUND_SETTINGS_MUSIC_ENABLED))
        convertOldSettings();
    std::array<Category, 3> settings;
    for (size_t i = 0; i < settings.size(); ++i)
        settings[i] = {SaveUtill::GetFloat(STORED[i].volume, 0), SaveUtill::GetBoolean(STORED[i].isEnabled, false)};
    return settings;
}

void SoundSettings::Reset()
{
    for (const StoredCategory& stored : STORED) {
        SaveUtill::SetFloat(stored.volume, stored.defaultVolume);
        SaveUtill::SetBoolean(stored.isEnabled, true);
    }
    enableOthers();
    SaveUtill::Save();
}

// Earlier versions kept the volume of a muted category apart.
void SoundSettings::convertOldSettings()
{
    for (const StoredCategory& stored : STORED) {
        const float volume = SaveUtill::GetFloat(stored.volume, 0);
        SaveUtill::SetFloat(stored.volume, std::max(volume, SaveUtill::GetFloat(stored.oldReturnVolume, 0)));
        const std::string isMuted = SaveUtill::GetString(stored.oldMute, {});
        SaveUtill::SetBoolean(stored.isEnabled, !StringExtensions::OrdinalIgnoreCaseEquals(isMuted, "true"));
        SaveUtill::Delete(stored.oldReturnVolume);
        SaveUtill::Delete(stored.oldMute);
    }
    enableOthers();
}

}
