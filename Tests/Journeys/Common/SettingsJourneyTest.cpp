/*
 * Works the settings popup and checks where each change ends up: on the server, in the stored
 * preferences, in the sound manager or in the popup's own texts. Outfit and first sword reach the
 * server when the popup closes, while volumes are heard at once and stored a little later. That is
 * why the tests care whether time has passed or the popup has closed before they look.
 */
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/Settings/SettingsPopupManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/System/Sound/SoundSettings.h"
#include "Scripts/Widgets/Toggles/MorvekSlideSwitch.h"
#include "Scripts/Widgets/Toggles/MorvekSlider.h"
#include "Server/Rules/Profile.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {
namespace {

using Keys = PlayerPrefsKeyData;
using Sound = MorvekSoundManager;

class SettingsJourney : public PlayerJourney {
protected:
    void open()
    {
        waitFor("MorvekHeader");
        stage.Tap("MorvekHeader/SettingsButton");
        waitFor("SoundPage");
    }
    // Closing sets off the request and the notices, so this returns only after the popup has gone
    // and two more frames have run.
    void close()
    {
        stage.Tap("CloseButton");
        waitUntilGone("MenuTab");
        stage.Frame(2);
    }
    void tap(std::string_view inName)
    {
        stage.Tap(inName);
        stage.Pass(0.2);
    }
    // Sets the value on the slider itself and lets no time pass, so a test can still see the state
    // before the volume is stored.
    void slide(const std::string& inRow, float inVolume)
    {
        stage.Find(inRow + "/VolumeSlider").GetComponent<MorvekSlider>()->SetValue(inVolume);
    }
    bool isOn(const std::string& inRow)
    {
        return stage.Find(inRow + "/Switch").GetComponent<MorvekSlideSwitch>()->IsOn();
    }
};

TEST_F(SettingsJourney, SendsWhatHasChangedWhenItCloses)
{
    begin("veteran", {.language = "ja"});
    SettingsPopupManager& settings = *SettingsPopupManager::Instance();
    std::string notices;
    // Both subscribers append to one string, which therefore records their order too. The first
    // sword is told before the clothes, although the outfit was tapped first.
    settings.OnClothesTypeChangedObservable().Subscribe(settings,
                                                        [&](int type) { notices += Format("clothes {};", type); });
    settings.OnVisibleFirstSwordChangedObservable().Subscribe(settings, [&](Unit) { notices += "first sword;"; });

    open();
    EXPECT_FALSE(stage.CanSee("DataTab"));
    tap("SecretaryTab");
    tap("YukataOutfit");
    // Back to the outfit worn at the start: two taps but no change in the end, so closing sends no
    // request.
    tap("BattleOutfit");
    close();
    EXPECT_EQ(server().CountOf("/user/setting"), 0);

    open();
    tap("SecretaryMusic/Switch");
    ASSERT_TRUE(stage.Until(isOpen));
    tap("SecretaryTab");
    tap("YukataOutfit");
    see("Secretary");
    tap("SystemTab");
    tap("ShowFirstSword");
    see("System");
    close();
    EXPECT_EQ(server().CountOf("/user/setting"), 1);
    EXPECT_EQ(notices, "first sword;clothes 3;");
    onServer([](LocalServer::Player& player) {
        const auto& profile = player.Get<LocalServer::Profile>();
        EXPECT_EQ(std::tuple(profile.clothes_type, profile.plays_secretary_music, profile.shows_first_sword),
                  std::tuple(3, true, true));
    });
}

TEST_F(SettingsJourney, OffersOnlyWhatTheSecretaryCanWear)
{
    begin("newcomer", {.language = "en"});
    open();
    EXPECT_FALSE(stage.CanSee("SecretaryMusic"));
    tap("SecretaryTab");
    // The tap is expected to change nothing: this secretary keeps outfit 1.
    tap("YukataOutfit");
    see("Secretary");
    EXPECT_EQ(PlayerData::Current().ClothesType, 1);
    close();

    // Set while the popup is closed. At 64 of 100 the tab no longer leads to a page when the popup
    // opens again.
    PlayerData::Current().secretary_hp = 64;
    PlayerData::Current().secretary_hp_max = 100;
    open();
    tap("SecretaryTab");
    EXPECT_FALSE(stage.CanSee("SecretaryPage"));
}

TEST_F(SettingsJourney, VolumesAreHeardAtOnceAndNeverLost)
{
    begin("newcomer");
    open();
    slide("BgmSetting", 0.125f);
    // 0.125 is 12.5 percent and is shown as 12.
    EXPECT_EQ(stage.Read("BgmSetting/SoundVolumeText"), "12");
    EXPECT_NEAR(Sound::GetBgmCategoryVolume(), 0.125f, 0.001f);
    EXPECT_EQ(SoundSettings::Load()[0].volume, 0.2f);
    // OnButton is the one to tap while the sound is on, and it mutes; OffButton brings the sound
    // back. Muting shows 0 but keeps the volume apart from the flag, so 12 returns afterwards.
    tap("BgmSetting/OnButton"); // muted before the volume is stored
    stage.Pass(1);
    EXPECT_EQ(SoundSettings::Load()[0].volume, 0.125f);
    EXPECT_FALSE(SoundSettings::Load()[0].isEnabled);
    EXPECT_EQ(stage.Read("BgmSetting/SoundVolumeText"), "0");
    see("Muted");
    tap("BgmSetting/OffButton");
    EXPECT_EQ(stage.Read("BgmSetting/SoundVolumeText"), "12");
    EXPECT_TRUE(Sound::IsBgmEnabled());

    // No second passes between this and closing, so the volume must not get lost when the popup
    // closes early.
    slide("SeSetting", 0.9f);
    close();
    EXPECT_EQ(SoundSettings::Load()[1].volume, 0.9f);
}

TEST_F(SettingsJourney, TheSwitchForAllSoundFollowsTheRowsAndTheReset)
{
    begin("newcomer");
    // Opening the popup carries the first old key over to the idle voice switch and removes it.
    // The second does not hold the switch for all sound down, which is found on below.
    SaveUtill::SetString(Keys::OBSOLETE_FREE_VOICE, "False");
    SaveUtill::SetString(Keys::OBSOLETE_ALL_SOUND, "False");
    open();
    EXPECT_FALSE(isOn("IdleVoice"));
    EXPECT_FALSE(SaveUtill::HasKey(Keys::OBSOLETE_FREE_VOICE));

    // A row at volume 0 counts as silent. With the voice at 0 and the music muted, the effects
    // alone keep the common switch on, and it goes off with them.
    slide("VoiceSetting", 0);
    tap("BgmSetting/OnButton");
    EXPECT_TRUE(isOn("AllSound"));
    tap("SeSetting/OnButton");
    EXPECT_FALSE(isOn("AllSound"));
    // The default is true, so a false can only come from a stored value.
    EXPECT_FALSE(SaveUtill::GetBoolean(Keys::SOUND_SETTINGS_ALL_SOUND_ENABLED, true));

    // Switching everything on revives music and effects, but the voice stays off because its
    // volume is still 0. The reset below lifts it to 50.
    tap("AllSound/Switch");
    EXPECT_EQ(std::tuple(Sound::IsBgmEnabled(), Sound::IsSeEnabled(), Sound::IsVoiceEnabled()),
              std::tuple(true, true, false));
    tap("AllSound/Switch");
    EXPECT_TRUE(Sound::IsAllSoundMuted());

    tap("ResetButton");
    EXPECT_TRUE(isOn("AllSound") && isOn("IdleVoice") && Sound::IsVoiceEnabled());
    EXPECT_EQ(stage.Read("VoiceSetting/SoundVolumeText"), "50");
    close();
    EXPECT_NEAR(SoundSettings::Load()[2].volume, 0.5f, 0.001f);
}

}
}
