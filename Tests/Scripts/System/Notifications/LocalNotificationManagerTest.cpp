/*
 * Checks how planned notices follow the secretary, the clock and the save file. Table rows are
 * loaded, the manager is called, and the outcome is read back from the phone's own schedule. The
 * steps within a test build on each other: what one call has scheduled is what the next ChangeAll
 * or CancelAll works on.
 */
#include "Scripts/System/Notifications/LocalNotificationManager.h"
#include "Engine/Device/Notifications.h"
#include "Engine/Device/Phone.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/MasterData/MasterTable/Castle/PushTextMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Tests/Scripts/Player/GameClock.h"
#include "Tests/Support/MasterRows.h"

using namespace Morvek;
using enum LocalNotificationManager::Category;

namespace {

// One line per notice, so that a single comparison covers numbers, delays and texts and also
// catches a notice too many. An empty string means that nothing is scheduled.
std::string seen()
{
    std::string all;
    for (const auto& [number, notice] : Notifications::Scheduled())
        all += Format("{} in {}: {}\n", number, notice.delay.count(), notice.text);
    return all;
}

MasterRowColumns row(const char* inSword, const char* inType, const char* inText, const char* inEnd)
{
    return {{"SwordId", inSword}, {"Type", inType}, {"Text", inText}, {"StartAt", "2026-07-01"}, {"EndAt", inEnd}};
}

}

TEST(LocalNotificationManager, WaitsWhileThePhoneAsksForPermission)
{
    Stage stage;
    EXPECT_TRUE(LocalNotificationManager::RequestUserPermission({}).IsDone());
    // Without a value the question counts as open and the task stays pending. A refusal ends the
    // wait as well, so the caller isn't held up by a "no".
    Phone::Current().areNoticesAllowed.reset();
    const Task<> answered = LocalNotificationManager::RequestUserPermission({});
    stage.Pass(1);
    EXPECT_FALSE(answered.IsDone());
    Phone::Current().areNoticesAllowed = false;
    stage.Await(answered);
}

TEST(LocalNotificationManager, SpeaksWithTheWordsOfTheSecretary)
{
    const ClockStage stage("2026-07-26 18:00:00");
    LoadRows<PushTextMasterTable>({row("3", "2", "They are back", "2026-08-01"), row("5", "2", "Home!", "2026-08-01")});
    PlayerData::Current().secretary = 3;
    // Slot 3 is scheduled under number 23 and slot 1 under 21, so slots of one category don't
    // replace each other.
    LocalNotificationManager::Send(EXPEDITION, 3600, 3);
    LocalNotificationManager::Send(EXPEDITION, 600, 1);
    EXPECT_EQ(seen(), "21 in 600: They are back\n23 in 3600: They are back\n");

    PlayerData::Current().secretary = 5;
    ClockStage::SetNow("2026-07-26 18:30:00");
    // At 18:30 half of the 3600 seconds are gone, which leaves 1800 for number 23. Number 21 was
    // due at 18:10 and must not be planned anew.
    LocalNotificationManager::ChangeAll();
    EXPECT_EQ(Notifications::Scheduled().at(23).text, "Home!");
    EXPECT_EQ(Notifications::Scheduled().at(23).delay.count(), 1800);

    EXPECT_FALSE(Notifications::Scheduled().contains(21)) << "its time has passed";

    SaveUtill::Delete("LocalPushTime:Expedition3");
    LocalNotificationManager::ChangeAll();
    EXPECT_TRUE(Notifications::Scheduled().contains(23)) << "the save file knows it as well";
    LocalNotificationManager::Cancel(EXPEDITION, 3);
    LocalNotificationManager::ChangeAll();
    EXPECT_FALSE(Notifications::Scheduled().contains(23));
    LocalNotificationManager::CancelAll();
    EXPECT_EQ(seen(), "");
}

TEST(LocalNotificationManager, RemindsOfTheSeasonsOnceAYear)
{
    ClockStage stage("2026-06-26 18:00:00");
    LoadRows<PushTextMasterTable>(
        {row("99001", "5", "Summer!", "2026-07-30 12:00:00"), row("99002", "5", "Stars!", "2026-07-30 13:00:00")});
    const auto remind = [&] { stage.Await(LocalNotificationManager::SendNoticeAtLoginAwaiter()->WaitForDone({})); };
    remind();
    EXPECT_EQ(seen(), ""); // too early, but not too late yet

    ClockStage::SetNow("2026-07-30 11:59:00");
    remind();
    // From 11:59 it is 60 seconds to the first EndAt at 12:00 and 3660 to the second at 13:00.
    EXPECT_EQ(seen(), "50 in 60: Summer!\n51 in 3660: Stars!\n");
    // Cancelling takes the notices away but not the memory that they were sent, so the next login
    // plans nothing.
    LocalNotificationManager::CancelAll();
    remind();
    EXPECT_EQ(seen(), "");
}
