/*
 * Follows the buttons that lead from home and from some other screens, checks where each one ends,
 * and goes back home. A test first calls enter(), then hands its ways to walk(), which taps them
 * through and leaves the rest to arriveAndReturn(). That waits for the screen or popup and then
 * calls stepBack() until home is free of popups. As each way starts where the last one ended, a
 * fatal failure ends the test instead of letting the next way start from the wrong place.
 */
#include "Engine/Device/Phone.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Scenes.h"
#include "Scripts/MasterData/MasterTable/Events/MiniBannerMasterTable.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Buttons/MorvekGlobalMenuButton.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Swords.h"
#include "Tests/Journeys/Home/HomeJourney.h"

namespace Morvek {

namespace {

using S = MorvekScene;

// Where something leads: to a screen, or to a popup by its name.
using Place = std::variant<MorvekScene, const char*>;

// The taps are made in order, and there must be at least one. The pointers own nothing, so a name
// that is put together must live until the walk is over.
struct Way {
    std::vector<const char*> taps;
    Place place;
};

// All that leads away from home does so, and the player finds back.
class WaysJourney : public HomeJourney {
protected:
    // The exchange is open only in Japanese, and the announcement is shown only in the other languages.
    void enter(const char* inLanguage, const char* inChanges = "")
    {
        Phone::Current().place = GeoPoint {35, 139};
        begin("veteran", {.changes = inChanges, .now = "2026-12-26 12:00:00", .language = inLanguage});
    }

    void walk(const Way& inWay)
    {
        // The last tap names the way in a failure message, as the ones before it are often shared
        // with other ways.
        SCOPED_TRACE(inWay.taps.back());
        for (const char* const name : inWay.taps)
            ASSERT_NO_FATAL_FAILURE(press(name));
        arriveAndReturn(inWay.place);
    }

    // The banners of a tab have no names of their own.
    void walkBanner(const std::string& inTab, size_t inIndex, Place inPlace)
    {
        // The name is given just before the tap so that the banner can be found by it: index 1
        // becomes Banner1. The index must be that of a child of the tab's column.
        const std::string name = Format("Banner{}", inIndex);
        stage.Find(inTab + "/Window/Column").Children().at(inIndex)->SetName(name);
        // The joined string lives until walk() returns, as it belongs to this full expression.
        // Kept in a Way of its own, the pointer would outlive it.
        walk({{(name + "/BannerImage").c_str()}, inPlace});
    }

    void arriveAndReturn(Place inPlace)
    {
        // A screen counts as reached when its scene is the current one and something on it can be
        // seen as well. Walk and Portrait are known by signs of their own, other screens by the
        // menu button in the header. For a popup its name is enough.
        const auto isThere = [&] {
            const MorvekScene* const screen = std::get_if<MorvekScene>(&inPlace);
            const char* const sign = inPlace == Place(S::Walk) ? "WalkWarningPopup"
                : inPlace == Place(S::Portrait)                ? "CameraButton"
                                                               : "MorvekHeader/MenuButton";
            return screen ? isAt(*screen) && stage.CanSee(sign) : stage.CanSee(std::get<const char*>(inPlace));
        };
        // Waits for the place and for the end of loading together, so that a screen that is still
        // coming in does not count.
        const bool hasArrived = stage.Until([&] { return isSettled() && isThere(); });
        see("There");
        ASSERT_TRUE(hasArrived) << "the scene is " << Scenes::CurrentName();

        // One step may close just a popup and leave the screen beneath it, hence the loop. Eight
        // steps are the limit, so a popup that will not close cannot hold the test forever. If the
        // place is home itself, without a popup, no step is made.
        for (int steps = 0; steps < 8 && (!isAt(S::Home) || hasPopup()); ++steps) {
            stepBack();
            // Gives the step time to take effect; otherwise the state before it could pass for
            // settled.
            stage.Pass(0.3);
            ASSERT_TRUE(stage.Until(isSettled));
        }
        // Home must also take taps again, since the next way begins with one.
        ASSERT_TRUE(stage.Until([this] { return isAt(S::Home) && isSettled() && stage.CanTap("SallyTabButton"); }))
            << "the way back ends in " << Scenes::CurrentName();
    }

    // A popup is left by its own button, a screen by the device's key, unless it stands upright.
    void stepBack()
    {
        // Leaving Walk takes two steps while its warning is open: this call closes the popup, and
        // the next one taps the return button.
        if (isAt(S::Walk))
            return stage.Tap(stage.CanSee("WalkWarningPopup") ? "WalkWarningPopup/CloseButton" : "ReturnButton");
        if (isAt(S::Portrait))
            return stage.Tap("ReturnButton");
        // Tried in this order, and only while a popup is open, so that a button of the same name
        // on a bare screen is not taken for the popup's. If none can be tapped, the back key
        // remains.
        for (const char* const button :
             {"CloseButton", "CommonPopup/SingleButton", "CommonPopup/NoButton", "ReturnButton"}) {
            if (hasPopup() && stage.CanTap(button))
                return stage.Tap(button);
        }
        pressBackKey();
    }

    static bool hasPopup() { return PopupManager::Instance()->ExistsOpenedPopup(); }
    static bool isSettled() { return isOpen() && !MorvekSceneManager::Instance()->IsLoadingSceneActive; }
};

// Walks each entry of the global menu. The menu is first opened once to compare its buttons with
// the table, so an entry that is added to the menu without a row here fails the test.
TEST_F(WaysJourney, OfTheMenu)
{
    enter("ja");
    const std::map<std::string, Place> ways {
        {"QuestTopEntry", S::QuestTop},
        {"ConquestEntry", S::Conquest},
        {"PracticeEntry", S::Practice},
        {"PartyEntry", S::Party},
        {"HomeEntry", S::Home},
        {"ForgeEntry", S::Forge},
        {"ProduceEntry", S::Produce},
        {"RepairEntry", S::Repair},
        {"EnhanceEntry", S::Enhance},
        {"DutyEntry", S::Duty},
        {"ArtifactEntry", S::Artifact},
        {"OrganizationEntry", S::Organization},
        {"CollectionEntry", S::Collection},
        {"MemoryEntry", S::Memory},
        {"FurnitureEntry", S::Furniture},
        {"TradeEntry", S::Trade},
        {"ExchangeEntry", S::Exchange},
        {"ShopButton", S::Shop},
        {"MissionEntry", "MissionPopup"},
        {"ReceiveBoxEntry", "ReceiveBoxPopup"},
        {"PossessionEntry", "PossessionPopup"},
        {"NoticeEntry", "NoticePopup"},
        {"InformationEntry", "InformationPopup"},
        {"OrientationButton", "OrientationPopup"},
        {"SettingButton", "SettingsPopup"},
        {"WalkButton", S::Walk},
        {"PortraitButton", S::Portrait},
    };
    press("MorvekHeader/MenuButton");
    // The entries must be there before they are searched for, or the check below would pass over
    // an empty list.
    waitFor("HomeEntry");
    for (const MorvekGlobalMenuButton* const entry : Scenes::FindComponents<MorvekGlobalMenuButton>())
        EXPECT_TRUE(ways.contains(entry->GetGameObject().Name())) << entry->GetGameObject().Name();
    // Closes the menu again, as each way below opens it for itself.
    arriveAndReturn("GlobalMenuPopup");

    // The popup's name stands before the entry because home has buttons called WalkButton and
    // PortraitButton too.
    for (const auto& [entry, place] : ways)
        ASSERT_NO_FATAL_FAILURE(walk({{"MorvekHeader/MenuButton", ("GlobalMenuPopup/" + entry).c_str()}, place}));
}

TEST_F(WaysJourney, OfHomeAndOfASwordsBubble)
{
    enter("en", R"(set HomeBanners {"has_announcement": true})");
    onServer([](LocalServer::Player& player) {
        // One point less, but never below 1: 40 becomes 39, and 1 stays 1.
        for (auto& [serialId, sword] : player.Get<LocalServer::Army>().swords)
            sword.hp = std::max(sword.hp - 1, 1); // so that any bubble offers the repairs
    });
    // All of these start at home, so a button on another screen has the taps that lead there
    // before it.
    const Way ways[] {
        {{"NoticeButton"}, "NoticePopup"},
        {{"OtherTab/TabButton", "OtherTab/BannerImage"}, "NoticePopup"},
        {{"MissionButton"}, "MissionPopup"},
        {{"ReceiveBoxButton"}, "ReceiveBoxPopup"},
        {{"PortraitButton"}, S::Portrait},
        {{"WalkButton"}, S::Walk},
        {{"MorvekHeader/SettingsButton"}, "SettingsPopup"},
        {{"MainKoushuGoldButton"}, "CommonPopup"},
        {{"PartyButton"}, S::Party},
        {{"SwordsButton"}, S::Organization},
        {{"SallyTabButton", "SallyButton"}, S::QuestTop},
        {{"SallyTabButton", "ConquestButton"}, S::Conquest},
        {{"SallyTabButton", "PracticeButton"}, S::Practice},
        {{"SituationButton", "ConquestLinkButton"}, S::Conquest},
        {{"SituationButton", "RepairLinkButton"}, S::Repair},
        {{"SituationButton", "DutyLinkButton"}, S::Duty},
        {{"SituationButton", "ForgeLinkButton"}, S::Forge},
        {{"SwordsButton", "SpeechBubbleButton", "SpeechBubble/LevelButton"}, "SupplyPopup"},
        {{"SwordsButton", "SpeechBubbleButton", "SpeechBubble/FatigueButton"}, "SupplyPopup"},
        {{"SwordsButton", "SpeechBubbleButton", "SpeechBubble/FalroButton"}, S::Enhance},
        {{"SwordsButton", "SpeechBubbleButton", "SpeechBubble/RepairButton"}, S::Repair},
    };
    for (const Way& way : ways)
        ASSERT_NO_FATAL_FAILURE(walk(way));
}

TEST_F(WaysJourney, OfTheOtherScreens)
{
    enter("ja", R"(set Profile {"forge_slots": 3})");
    // The first of each pair is the screen where the way starts. It is entered anew for each row,
    // even when the row before had the same one, because walk() ends at home.
    const std::pair<MorvekScene, Way> ways[] {
        {S::Organization, {{"ChartHead/HomeButton"}, S::Home}},
        {S::Organization, {{"ChartHead/PartyButton"}, S::Party}},
        {S::Organization, {{"ChartHead/ForgeButton"}, S::Forge}},
        {S::Organization, {{"ChartHead/RepairButton"}, S::Repair}},
        {S::Organization, {{"ChartHead/ArtifactButton"}, S::Artifact}},
        {S::Organization, {{"ChartHead/ItemsButton"}, "PossessionPopup"}},
        {S::Organization, {{"Portraits/Leader2"}, S::Party}},
        {S::Duty, {{"GotoExchangeButton"}, S::Trade}},
        {S::Duty, {{"GotoFurnitureButton"}, S::Furniture}},
        {S::Forge, {{"ExtensionButton"}, S::Shop}},
        {S::Party, {{"SupplyView", "ShopButtonObject/Button"}, S::Shop}},
        {S::Home, {{"MorvekHeader/MenuButton", "PossessionEntry", "PossessionPopup/ShopButton"}, S::Shop}},
    };
    for (const auto& [screen, way] : ways) {
        goTo(screen);
        ASSERT_NO_FATAL_FAILURE(walk(way));
    }
}

// Holds a finger on home until the navigator appears, swipes to one of its four sides and lets go.
// Up and down lead to the same screen, left and right to different ones.
TEST_F(WaysJourney, OfTheShortcut)
{
    enter("ja");
    // The swipes are added to this point: {40, 0} lets go at {740, 330}.
    constexpr Vec2 CENTRE {700, 330};
    const std::pair<Vec2, MorvekScene> petals[] {
        {{0, 40}, S::QuestTop}, {{0, -40}, S::QuestTop}, {{-40, 0}, S::Repair}, {{40, 0}, S::Party}};
    press("EventTab/TabButton"); // it stays open
    for (const auto& [swipe, screen] : petals) {
        waitFor("SallyTabButton");
        finger(InputEvent::Kind::Down, CENTRE);
        waitToSee("Navigator/Top");
        finger(InputEvent::Kind::Move, CENTRE + swipe);
        finger(InputEvent::Kind::Up, CENTRE + swipe);
        // One frame lets the game handle the release before the check that home no longer takes
        // taps.
        stage.Frame();
        EXPECT_FALSE(stage.CanTap("EventTab/TabButton")) << "the player has chosen";
        ASSERT_NO_FATAL_FAILURE(arriveAndReturn(screen));
    }
}

// Takes one banner of each type in the master table, makes the server choose it, and follows it.
// Types are struck from the table as they are met, so what is left at the end has no banner.
TEST_F(WaysJourney, OfTheBanners)
{
    enter("ja");
    constexpr int EVENT = 100;
    std::map<int, Place> ways {{10, S::QuestTop},  {301, S::Trade},     {33, S::Shop},       {21, "MissionPopup"},
                               {38, S::Furniture}, {401, S::Exchange},  {500, "MoviePopup"}, {300, S::Trade},
                               {400, S::Exchange}, {EVENT, S::QuestTop}}; // by their types
    press("EventTab/TabButton");                                          // it stays open
    for (const MiniBannerMaster& row : LocalServer::Tables::All<MiniBannerMaster>()) {
        SCOPED_TRACE(row.MiniBannerId);
        // Takes the type out of the map, so a second row of that type finds nothing. That is
        // allowed for events alone, and it also catches a type that the table does not know.
        const auto way = ways.extract(row.Type);
        if (!way) {
            EXPECT_EQ(row.Type, EVENT) << "only events have several banners";
            continue;
        }
        onServer([&](LocalServer::Player& player) {
            // Doubled braces stand for single ones in the format, so banner 7 gives {"chosen":
            // [7]}.
            player.Overwrite("HomeBanners", Format(R"({{"chosen": [{}]}})", row.MiniBannerId));
        });
        // Enters home again, so that it shows the choice just made on the server.
        goTo(S::Home);
        waitFor("EventTab/BannerImage");
        // The calendar adds banners of its own.
        const auto& shown = HomeSceneUtil::HomeIndexApi().mini_banner->banner;
        // The chosen banner need not be the first, so its position in the server's answer is
        // looked up and used as its index in the tab's column.
        const auto place =
            std::ranges::find(shown, row.MiniBannerId, &HomeIndexApi::RMiniBanner::RBanner::mini_banner_id);
        ASSERT_NO_FATAL_FAILURE(walkBanner("EventTab", size_t(place - shown.begin()), way.mapped()));
    }
    EXPECT_TRUE(ways.empty()) << "a kind of banner is missing";
}

TEST_F(WaysJourney, OfTheCampaigns)
{
    enter("en");
    onServer([](LocalServer::Player& player) { // their popups of the login have been seen today
        // The day comes from the player's own clock, which enter() has set, and not from that of
        // the computer.
        const int today = LocalServer::DayOf(player.Now());
        player.Overwrite("Campaigns", Format(R"({{"are_running": true, "shown_day": {}}})", today));
    });
    goTo(S::Home);
    press("OtherTab/TabButton");
    waitFor("OtherTab/BannerImage");
    // The two get different names, Banner0 and Banner1, so the second tap cannot hit the first
    // banner.
    ASSERT_NO_FATAL_FAILURE(walkBanner("OtherTab", 0, "EventReserveBannerPopup"));
    ASSERT_NO_FATAL_FAILURE(walkBanner("OtherTab", 1, "EventSerialCodeBannerPopup"));
}

}

}
