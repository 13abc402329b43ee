/*
 * Walks the player into the portrait clock scene and out again, checking at each stop what the
 * screen shows and what state is left behind. Tests start with enter() or begin(), move on by
 * pressing named buttons, and read the result from the stage, the Phone or the request counts of
 * the local server. Portrait mode, the transition, background music and the phone's right to sleep
 * are shared state outside the scene, so they are checked after leaving it too. Waits come before
 * such checks because scenes need frames to change.
 */
#include "Engine/Device/Phone.h"
#include "Engine/UI/Image.h"
#include "Scripts/Scenes/Portrait/PortraitDeviceInfo.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Frames/PortraitTransitAnimationManager.h"
#include "Tests/Journeys/Portrait/PortraitJourney.h"

namespace Morvek {

namespace {

using namespace std::chrono_literals;
using StandbyJourney = PortraitJourney;

TEST_F(StandbyJourney, TheSecretaryStandsBesideTheClockUntilThePlayerGoesHome)
{
    stage.SetFrameSeconds(0.25);
    Phone::Current().batteryLevel = 0.625f;
    // The clock starts twenty seconds before the hour, so passTime(20s) below turns the minutes
    // from 59 to 00. The battery's 0.625 is 62.5 percent and must read 62, with the full-width
    // sign in Japanese.
    enter({.now = "2026-12-27 21:59:40", .language = "ja"});
    EXPECT_TRUE(MorvekSceneManager::Instance()->IsPortraitMode());
    EXPECT_TRUE(MorvekSoundManager::IsBgmEnabled());
    EXPECT_FALSE(PortraitTransitAnimationManager::IsInTransition());
    EXPECT_FALSE(Phone::Current().maySleep);
    waitToSee("Secretary/Normal");
    EXPECT_EQ(stage.Read("MinuteText"), "59");
    EXPECT_EQ(stage.Read("BatteryLevelText"), "62％");
    passTime(20s);
    EXPECT_EQ(stage.Read("MinuteText"), "00");
    see("Clock");

    press("HideMenuButton");
    see("Alone");
    EXPECT_FALSE(stage.CanSee("ReturnButton"));
    press("ShowMenuButton");
    press("ReturnButton");
    ASSERT_TRUE(stage.Until(isHome));
    EXPECT_FALSE(MorvekSceneManager::Instance()->IsPortraitMode());
    EXPECT_TRUE(MorvekSoundManager::IsBgmEnabled());
    // Whether the phone may sleep is checked only once a button of the home screen is there, later
    // than the flags above.
    waitFor("SallyTabButton");
    EXPECT_TRUE(Phone::Current().maySleep);
}

TEST_F(StandbyJourney, TheMenuAndTheTitleLeadThereToo)
{
    begin("veteran", {.language = "en"});
    press("MenuButton");
    press("GlobalMenuPopup/PortraitButton");
    waitFor("CameraButton");
    see("FromMenu");

    restart();
    MorvekSceneManager::Instance()->LoadSceneLocal(MorvekScene::Loading);
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::Loading); }));
    stage.Pass(3); // the buttons slide in
    press("DownloadMenu");
    press("YesButton");
    waitFor("LoadingMeter");
    waitFor("HomeButton");
    stage.Pass(1);
    press("PortraitButton");
    waitFor("CameraButton");
    see("FromTitle");
    press("ReturnButton");
    tapUntil([this] { return isHome() && stage.CanSee("SallyTabButton") && isOpen(); });
    see("Home");
}

TEST_F(StandbyJourney, TheFoxExplainsItOnce)
{
    begin("veteran",
          {.at = MorvekScene::Furniture, .changes = R"(set Guides {"has_seen_all": false})", .language = "en"});
    goTo(MorvekScene::Portrait);
    readFox();
    waitFor("CameraButton");
    EXPECT_EQ(stage.Read("DeviceContentINT/MonthText"), "Dec.10");
    // A second visit must pass without the fox; the extra second gives him time to turn up before
    // his absence is believed.
    goTo(MorvekScene::Portrait);
    waitFor("CameraButton");
    stage.Pass(1);
    EXPECT_FALSE(stage.CanSee("MessageFox"));

    press("ReturnButton"); // to all that greets the player on the day's first visit home
    tapUntil([this] { return isHome() && stage.CanSee("SallyTabButton"); });
}

TEST_F(StandbyJourney, ItKeepsThePlayerLoggedIn)
{
    enter();
    // 3 h 29 min bring no request and two minutes more bring the first, so the interval lies
    // between 3:29 and 3:31. A further 3:31 must then bring exactly one more, so the count has
    // started over.
    passTime(3h + 29min);
    EXPECT_EQ(server().CountOf("/portrait/check_session"), 0);
    passTime(2min);
    EXPECT_TRUE(stage.Until([this] { return server().CountOf("/portrait/check_session") == 1; }));
    passTime(3h + 31min);
    EXPECT_TRUE(stage.Until([this] { return server().CountOf("/portrait/check_session") == 2; }));
    press("ReturnButton");
    ASSERT_TRUE(stage.Until(isHome));
}

// Between the halves of the transition the player may be led elsewhere.
TEST_F(StandbyJourney, WhoeverIsLedAwayFindsNoBandsAndNoSilence)
{
    begin("veteran");
    press("PortraitButton");
    // The portrait scene is current and the loading scene no longer active, which is the gap meant
    // here. Waiting for CameraButton, as below, could let the transition finish first.
    ASSERT_TRUE(stage.Until(
        [] { return isAt(MorvekScene::Portrait) && !MorvekSceneManager::Instance()->IsLoadingSceneActive; }));
    MorvekSceneManager::Instance()->LoadSceneLocal(MorvekScene::Maintenance);
    waitFor("NoticeButton");
    EXPECT_FALSE(PortraitTransitAnimationManager::IsInTransition());
    EXPECT_FALSE(stage.CanSee(PortraitTransitAnimationManager::ANIMATION_OBJECT_NAME));
    EXPECT_FALSE(MorvekSceneManager::Instance()->IsPortraitMode());
    EXPECT_TRUE(MorvekSoundManager::IsBgmEnabled());

    restart();
    press("PortraitButton");
    waitFor("CameraButton");
    restart();
    EXPECT_FALSE(MorvekSceneManager::Instance()->IsPortraitMode());
    EXPECT_TRUE(isHome());
}

TEST_F(StandbyJourney, TheMeterWarnsOfAnEmptyBattery)
{
    struct Case {
        float level;
        BatteryState state;
        const char* text;
        Color color;
    };
    using Info = PortraitDeviceInfo;
    enter({.language = "en"});
    // 20 percent still warns and 21 does not, so the limit itself belongs to the warning. Charging
    // wins over a low level: 12.5 percent reads 12 in the charging colour. A level of -1 with an
    // unknown state shows 0% and warns.
    for (const Case& one : {Case {0.2f, BatteryState::Discharging, "20%", Info::WARNING_COLOR},
                            Case {0.21f, BatteryState::Discharging, "21%", Info::NOT_CHARGING_COLOR},
                            Case {0.125f, BatteryState::Charging, "12%", Info::CHARGING_COLOR},
                            Case {1, BatteryState::Full, "100%", Info::NOT_CHARGING_COLOR},
                            Case {-1, BatteryState::Unknown, "0%", Info::WARNING_COLOR}}) {
        Phone::Current().batteryLevel = one.level;
        Phone::Current().battery = one.state;
        stage.Frame();
        EXPECT_EQ(stage.Read("DeviceContentINT/BatteryLevelText"), one.text);
        EXPECT_EQ(stage.Find("DeviceContentINT/BatteryMeterImage").GetComponent<Image>()->GetColor(), one.color);
        EXPECT_EQ(stage.CanSee("DeviceContentINT/BatteryChargingGo"), one.state == BatteryState::Charging);
    }
}

}

}
