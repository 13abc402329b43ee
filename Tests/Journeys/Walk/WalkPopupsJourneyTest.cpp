/*
 * Opens the walk's popups through a popup manager and services of the test's own, and checks their
 * answers, sounds and texts. The fixture first brings up a real walk and closes its warning, then
 * fills the service locator that the popups are handed. A popup is created, initialized and opened
 * in that order, and its buttons are then tapped as a player would.
 */
#include "Engine/Audio/AudioClip.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Device/Phone.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Scenes.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Scenes/Walk/Common/WalkCommonPopup.h"
#include "Scripts/Scenes/Walk/Common/WalkItemUsePopup.h"
#include "Scripts/Scenes/Walk/Common/WalkPopupManager.h"
#include "Scripts/Scenes/Walk/Common/WalkWarningPopup.h"
#include "Scripts/Scenes/Walk/ServiceLocator.h"
#include "Scripts/Scenes/Walk/Sound/WalkSoundPlayer.h"
#include "Scripts/System/Scheduler/EventScheduler.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {
namespace {

namespace Terms = LocalizationKeys::SCENE::WALK;
using Result = WalkItemUsePopup::Result;

// The walk's popups, opened as its screens do.
class WalkPopupsJourney : public PlayerJourney {
protected:
    WalkPopupsJourney()
    {
        Phone::Current().place = GeoPoint {35, 139};
        begin("veteran", {.at = MorvekScene::Walk, .language = "en"});
        waitFor("WalkWarningPopup");
        stage.Tap("WalkWarningPopup/CloseButton");
        waitUntilGone("WalkWarningPopup");
        // The services come after the walk has begun, because the scheduler is looked up in the
        // running scene. The sound player is initialized last, since it is given the locator with
        // the others already in it.
        m_services->Register<IPopupManager>(*Make<WalkPopupManager>());
        m_services->Register<IWalkSoundPlayer>(*Make<WalkSoundPlayer>());
        m_services->Register<IEventScheduler>(*Scenes::FindComponent<EventScheduler>());
        stage.Await(m_services->Get<IWalkSoundPlayer>().Initialize(m_services, {}));
    }
    ~WalkPopupsJourney() override
    {
        // Dispose has to come before Clear, which would take away the registration that Get relies
        // on.
        m_services->Get<IWalkSoundPlayer>().Dispose();
        m_services->Clear();
    }

    IPopupManager& popups() { return m_services->Get<IPopupManager>(); }

    // With so many of an item; returns what it was answered.
    std::vector<Result> askForItem(int inCount, const std::vector<std::string>& inTaps)
    {
        const Ref<WalkItemUsePopup> popup = stage.Await(popups().Create(WalkPopupInfo::ITEM_USE, {}));
        std::vector<Result> results;
        popup->Initialize({.ServiceLocator = m_services, .ItemType = 1, .ItemId = 3, .ItemNum = inCount});
        // The lambda writes into the local list by reference, so the subscription must end before
        // this method returns. The popup may outlive the call, as it does after a no to the shop.
        Subscription every =
            popup->OnResultObservable().SubscribeUnowned([&](const Result& result) { results.push_back(result); });
        stage.Await(popup->Open({}));
        // With none left the popup offers to buy instead of to use.
        see(inCount > 0 ? "Use" : "Buy");
        EXPECT_EQ(stage.Read("BeforeNumText"), std::to_string(inCount));
        // What would remain after one use, but not below zero: 3 becomes 2, and 0 stays 0.
        EXPECT_EQ(stage.Read("AfterNumText"), std::to_string(std::max(inCount - 1, 0)));
        for (const std::string& tap : inTaps) {
            press(tap);
            // Gives the popup time to report its result or to bring up the next question before
            // the next tap.
            stage.Pass(0.5);
        }
        every.End();
        return results;
    }

    Shared<ServiceLocator> m_services = Make<ServiceLocator>();
};

TEST_F(WalkPopupsJourney, AnItemIsUsedOrBought)
{
    EXPECT_EQ(askForItem(3, {"WalkItemUsePopup/YesButton"}), std::vector {Result::Use});
    EXPECT_EQ(askForItem(3, {"WalkItemUsePopup/NoButton"}), std::vector {Result::Cancel});
    EXPECT_FALSE(popups().HasPopup());
    // An open item popup switches multi-touch off, as the check further down shows; closing has to
    // give it back.
    EXPECT_TRUE(Phone::Current().mayMultiTouch);

    // Declining the shop isn't an answer to the item popup, so nothing is reported and it stays
    // open. It is closed by hand below before another is asked for.
    EXPECT_EQ(askForItem(0, {"PurchaseButton", "WalkCommonPopup/NoButton"}), std::vector<Result>());
    EXPECT_TRUE(stage.CanTap("PurchaseButton")) << "a no to the shop leaves it open";
    EXPECT_FALSE(Phone::Current().mayMultiTouch);
    press("WalkItemUsePopup/CloseButton");
    waitUntilGone("WalkItemUsePopup");
    EXPECT_EQ(askForItem(0, {"PurchaseButton", "WalkCommonPopup/YesButton"}), std::vector {Result::Purchase});
    EXPECT_FALSE(popups().HasPopup());
}

// The walk has sounds of its own for its buttons, in the place of the game's.
TEST_F(WalkPopupsJourney, APressMakesOneSound)
{
    // Names the clips that are playing now, leaving out the music, whose names begin with swr_bgm.
    const auto heard = [] {
        std::vector<std::string> clips;
        for (AudioSource* source :
             MorvekSoundManager::Instance()->GetGameObject().GetComponentsInChildren<AudioSource>()) {
            if (source->IsPlaying() && !source->Clip()->Name().starts_with("swr_bgm"))
                clips.push_back(source->Clip()->Name());
        }
        return clips;
    };
    // The order matters: a popup is opened before its own buttons are pressed, and the first is
    // closed before the missions are opened.
    for (const auto& [button, sound] : {std::pair("AttributionButton", "walk_decision"),
                                        {"WalkAttributionPopup/CloseButton", "walk_cancel_or_close"},
                                        {"MissionButton", "walk_decision"},
                                        {"WeeklyMissionButton", "walk_select"},
                                        {"WalkMissionPopup/CloseButton", "walk_cancel_or_close"}}) {
        // Lets the sound of the button before die away, so that it isn't counted with the next.
        stage.Pass(2);
        press(button);
        stage.Pass(0.1);
        // Comparing the whole list catches a second sound as well as a wrong one: the game's own
        // click on top of the walk's would make two entries.
        EXPECT_EQ(heard(), std::vector<std::string> {sound}) << button;
    }
}

TEST_F(WalkPopupsJourney, NoticesCanBeRead)
{
    for (const auto& [title, message] :
         {std::pair(Terms::RESET_PIN_TITLE, Terms::RESET_PIN_SPARROW_MESSAGE),
          {Terms::RESET_WEEKLY_MISSION_TITLE, Terms::RESET_WEEKLY_MISSION_MESSAGE},
          {Terms::LOCATION_SETTING_FULLACCURACY_TITLE, Terms::LOCATION_SETTING_FULLACCURACY_MESSAGE},
          {Terms::LOCATION_SETTING_TITLE, Terms::LOCATION_FAILED_MESSAGE}}) {
        const Ref<WalkCommonPopup> notice = stage.Await(popups().Create(WalkPopupInfo::COMMON, {}));
        notice->Initialize(m_services, title, message, WalkCommonPopup::ButtonType::Close);
        stage.Await(notice->Open({}));
        // At most the first 20 characters of the title's key name the view; substr takes a shorter
        // key whole.
        see(std::string(title).substr(0, 20));
        stage.Tap("WalkCommonPopup/CloseButton");
        waitUntilGone("WalkCommonPopup");
    }
    const Ref<WalkWarningPopup> warning = stage.Await(popups().Create(WalkPopupInfo::WARNING, {}));
    warning->Initialize(m_services);
    // Opened directly with its type, so the text for speeding can be seen without a ride.
    stage.Await(warning->Open(WalkWarningPopup::WarningType::OverSpeed, {}));
    see("OverSpeed");
}

}
}
