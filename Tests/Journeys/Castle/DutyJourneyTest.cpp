/*
 * Takes the daily duties from the assignment of swords, through the confirmed start, to the report
 * at home. The places are filled from the sword list, and the start button tells whether the
 * assignment will do. A shift may end while the game is closed or while the player is at home, and
 * both ways lead to the same report. Other tests check that an assignment outlives a change of
 * scene and that a refused start changes nothing.
 */
#include "Scripts/Common/Duty/DutySelectSword.h"
#include "Scripts/Common/SwordSprites/CommonAssets.h"
#include "Scripts/Common/Tutorial/Features/TutorialDuty.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/Slots/DutySituationManager.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Server/Rules/Jobs.h"
#include "Tests/Journeys/Castle/CastleJourney.h"

namespace Morvek {

namespace {

using namespace std::chrono_literals;

constexpr int NOTICE = 40;

class DutyJourney : public CastleJourney {
protected:
    bool canStart() { return canPress("StartButton"); }

    // Takes whichever sword the list shows first, so two calls in a row give two different swords
    // only because a sword that is placed is no longer offered first.
    void fill(const std::string& inSlot)
    {
        tap(inSlot + "/SelectButton");
        tap("SwordList/SelectButton");
    }

    // Taps through the report until the duty is waiting for a new assignment and the screen is
    // open. The count covers the whole test, so this can be called once in each.
    void playReport()
    {
        tapUntilSeen("ArrowIconGO");
        see("Report");
        tapUntil([] { return DutySituationManager::Status() == DutySituationStatusType::Waiting && isOpen(); });
        EXPECT_EQ(server().CountOf("/duty/complete"), 1);
    }
};

TEST_F(DutyJourney, LeadsFromTheAssignmentToTheReport)
{
    stage.SetFrameSeconds(0.25);
    begin({.at = MorvekScene::Duty, .changes = "sword 41 13 level=80", .language = "ja"});
    EXPECT_FALSE(canStart());
    fill("Horse/First");
    // One sword at the horses is not enough; the pair has to be complete before the start is
    // offered.
    EXPECT_FALSE(canStart());
    tap("Horse/Second/SelectButton");
    see("List");
    tap("SwordList/SelectButton");
    EXPECT_TRUE(canStart());
    EXPECT_NE(stage.Read("Horse/First/NameText"), stage.Read("Horse/Second/NameText"));

    tap("UseItemButton");
    tap("CompostContent/SelectToggle");
    see("Items");
    tap("YesButton");
    waitFor("Farm/First/SelectButton");
    EXPECT_FALSE(canStart()) << "compost needs somebody in the field";
    see("FertiliserAlone");
    fill("Farm/First");
    fill("Farm/Second");
    see("Assigned");

    tap("StartButton");
    waitFor("YesButton");
    see("Confirmation");
    tap("YesButton");
    // The start is followed by scenes that want taps, and the way ends at home by itself.
    tapUntil([] { return isAt(MorvekScene::Home); });
    EXPECT_TRUE(hasNotice(NOTICE));
    EXPECT_EQ(server().CountOf("/duty/preset_update"), 0);

    // By now the shift is over, and the restart makes the game learn so from the server instead of
    // from its own running timer.
    passTime(20h + 1s);
    restart();
    goTo(MorvekScene::Home);
    playReport();
    EXPECT_GE(UserItemDataManager::GetItemNum(2001), 68);
    // Here 68 is the item's id, while in the line above it is an amount.
    EXPECT_EQ(UserItemDataManager::GetItemNum(68), 2);
}

TEST_F(DutyJourney, ShowsARunningShiftWhichEndsAcrossARestart)
{
    // Six places in order, of which the third and fourth are taken, by 105 and 93.
    begin({.at = MorvekScene::Duty, .changes = "duty 0 0 105 93 0 0 left=2h", .language = "en"});
    see("Running");
    EXPECT_FALSE(canStart());
    EXPECT_FALSE(stage.CanSee("Horse/First/SelectButton"));
    // Two hours were left when the data was made, and the moments spent on opening the screen have
    // already brought the timer below 02:00:00.
    EXPECT_TRUE(stage.Read("TimerText").starts_with("01:59"));
    passTime(2h);
    // One frame is enough for the text to follow the clock. It stops at zero, although slightly
    // more time has passed than was left.
    stage.Frame();
    EXPECT_EQ(stage.Read("TimerText"), "00:00:00");
    see("Done");
    restart();
    goTo(MorvekScene::Home);
    playReport();
}

TEST_F(DutyJourney, ReportsAtOnceToWhoeverIsAtHome)
{
    begin({.at = MorvekScene::Home, .changes = "duty 0 0 105 93 0 0 left=10m", .language = "en"});
    passTime(10min);
    playReport();
}

TEST_F(DutyJourney, KeepsTheAssignmentButForSwordsThatAreNotThere)
{
    // No sword has the number 9999, so the first place must come up empty instead of failing. The
    // guide has not been seen either and has to be finished before anything can be assigned.
    begin({.at = MorvekScene::Duty,
           .changes = "set DutyPlan {\"swords\": [9999, 0, 0, 0, 0, 0]}\nset Guides {\"has_seen_all\": false}",
           .language = "zhtw"});
    waitFor("FoxTapArea");
    stage.Pass(1);
    see("Guide");
    tapUntil([this] { return server().CountOf("/guide/record") == 1 && isOpen(); });
    fill("Horse/First");
    const std::string name = stage.Read("Horse/First/NameText");
    goTo(MorvekScene::Repair);
    goTo(MorvekScene::Duty);
    waitFor("Horse/Second/SelectButton");
    EXPECT_EQ(stage.Read("Horse/First/NameText"), name);
    see("Kept");

    // Read while the duty screen is still there, since its objects are gone after the change of
    // scene.
    const int serialId = stage.Find("Horse/First").GetComponent<DutySelectSword>()->Sword()->SerialId;
    goTo(MorvekScene::Repair);
    onServer([=](LocalServer::Player& player) {
        // A repair on the server makes the sword unavailable without the duty screen having any
        // part in it.
        StartJob(player, {.kind = LocalServer::JobKind::Repair, .slot = 3, .swords = {serialId}}, LocalServer::HOUR);
    });
    goTo(MorvekScene::Duty);
    waitFor("Horse/First/SelectButton"); // he can't go now
    goTo(MorvekScene::Repair);
    // Once the repair is over he is back in his place without being chosen again. The assignment
    // was kept all the while, and only its display depended on whether he was free.
    onServer([](LocalServer::Player& player) { EndJobNow(player, LocalServer::JobKind::Repair, 3); });
    goTo(MorvekScene::Duty);
    waitFor("Horse/Second/SelectButton");
    EXPECT_EQ(stage.Read("Horse/First/NameText"), name);
}

TEST_F(DutyJourney, CanListOnlyThePartnersFriends)
{
    begin({.at = MorvekScene::Duty, .changes = "sword 85 level=90"});
    fill("Horse/First");
    tap("Horse/Second/SelectButton");
    EXPECT_FALSE(stage.CanSee("SpecialDutyGO"));
    // The toggle narrows the list to those with a special duty beside the partner, so the first
    // entry is now 41, the one who goes with 85.
    tap("SpecialDutyToggle");
    waitFor("SpecialDutyGO");
    tap("SwordList/SelectButton");
    EXPECT_EQ(stage.Find("Horse/Second").GetComponent<DutySelectSword>()->Sword()->BaseId, 41);
}

TEST_F(DutyJourney, SpendsNothingWhenTheStartIsRefused)
{
    begin({.at = MorvekScene::Duty});
    fill("Bout/First");
    fill("Bout/Second");
    tap("StartButton");
    refuse("/duty/start", "YesButton");
    // The swords are still in their places after the refusal, and no notice announces the end of a
    // shift that never began.
    EXPECT_TRUE(canStart());
    EXPECT_FALSE(hasNotice(NOTICE));
}

TEST_F(DutyJourney, OffersNoFertiliserWhileNothingGrows)
{
    begin({.at = MorvekScene::Duty, .changes = "now 2027-06-10 12:00:00"});
    // Waits for the screen first, as a missing button proves nothing before the rest has appeared.
    waitFor("Horse/First/SelectButton");
    EXPECT_FALSE(stage.CanSee("UseItemButton"));
    see("Rains");
}

TEST_F(DutyJourney, IsExplainedInThreePictures)
{
    begin({.at = MorvekScene::Duty, .language = "en"});
    const Ref<GameObject> view = stage.Await(AssetBundleManager::Instance()->LoadAsset<GameObject>(
        CommonAssets::TemplatePath("Tutorial/Duty/TutorialDuty"), {}));
    const Ref<TutorialDuty> tutorial = &MorvekSceneManager::Instance()->GetPreFadeContents<TutorialDuty>(*view);
    tutorial->PlayTutorial({});
    for (const char* const picture : {"TutorialDuty/Horses", "TutorialDuty/Field", "TutorialDuty/Floor"}) {
        tapUntil([&] { return stage.CanSee(picture); });
        stage.Pass(2);
        see("Picture");
    }
    // The reference turns false when the tutorial has removed itself, which is the sign that its
    // last picture was tapped away.
    tapUntil([&] { return !tutorial; });
    stage.Pass(0.5);
    waitFor("Horse/First/SelectButton");
}

}

}
