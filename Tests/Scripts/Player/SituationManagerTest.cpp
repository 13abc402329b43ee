/*
 * Runs the forge, repair, duty and conquest timers against a stage clock that starts two seconds
 * before midnight. The fixture loads the master rows that supply names, hands one reply to the
 * four managers and starts them; the tests then move the clock and read back what has finished.
 * The managers are reached through static calls, so fixture and tests work on the same state.
 * Finishing and completing are separate steps: a slot that is due stays finished until a further
 * call clears it.
 */
#include "Engine/Data/Json.h"
#include "Scripts/MasterData/MasterTable/Maps/ConquestFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ConquestMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/ConquestSituationManager.h"
#include "Scripts/Player/Slots/DutySituationManager.h"
#include "Scripts/Player/Slots/ForgeSituationManager.h"
#include "Scripts/Player/Slots/RepairSituationManager.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Tests/Scripts/Player/GameClock.h"
#include "Tests/Support/MasterRows.h"

using namespace Morvek;

namespace {

// Everything that can be timed, due at midnight.
struct Situations : testing::Test {
    ClockStage stage {"2026-07-26 23:59:58"};

    Situations()
    {
        LoadRows<SwordMasterTable>({{{"SwordId", "3"}, {"Name", "Asanagi"}}});
        LoadRows<ConquestMasterTable>({{{"ConquestId", "2"}, {"Name", "Kyoto"}}});
        LoadRows<ConquestFieldMasterTable>({{{"ConquestId", "2"}, {"FieldId", "6"}, {"FieldName", "The gate"}}});
        PlayerData& player = PlayerData::Current();
        player.SwordPartyData.emplace();
        player.SwordPartyData->UpdateData(Json::Read<OrderedMap<int, RParty>>(R"({"1":{"party_no":1,"status":2}})"),
                                          {});

        // Forge slot 2 has status 1 and no time. It must not count as finished, or finished()
        // would name the forge before midnight.
        const auto reply = Json::Read<HomeIndexApi::RSituation>(R"({
            "forge":{"1":{"status":2,"finished_at":"2026-07-27 00:00:00"},"2":{"status":1,"finished_at":""}},
            "repair":{"1":{"status":2,"sword_id":3,"finished_at":"2026-07-27 00:00:00"}},
            "duty":{"horse_sword_id1":3,"finished_at":"2026-07-27 00:00:00"},
            "conquest":{"1":{"field_id":6,"finished_at":"2026-07-27 00:00:00"}}})");
        ForgeSituationManager::SetData(reply.forge);
        RepairSituationManager::SetData(reply.repair);
        DutySituationManager::SetData(reply.duty);
        ConquestSituationManager::SetData(reply.conquest);
        ForgeSituationManager::Start();
        RepairSituationManager::Start();
        DutySituationManager::Start();
        ConquestSituationManager::Start();
    }

    // Names what is due in a fixed order, each word followed by a space, so an expected text ends
    // in a space too. An empty text means that none of the four is due.
    static std::string finished()
    {
        std::string text;
        text += ForgeSituationManager::GetFinishedCount() > 0 ? "forge " : "";
        text += RepairSituationManager::GetFinishedCount() > 0 ? "repair " : "";
        text += DutySituationManager::Status() == DutySituationStatusType::Completed ? "duty " : "";
        text += ConquestSituationManager::ExistCompletedParty() ? "conquest " : "";
        return text;
    }
};

}

TEST_F(Situations, FinishAcrossMidnight)
{
    // This leads to 23:59:59.5, still too early; one more second gives 00:00:00.5 on the next
    // date. Comparing the time of day without the date would go wrong here.
    stage.Pass(1.5);
    EXPECT_EQ(finished(), "");
    stage.Pass(1);
    EXPECT_EQ(finished(), "forge repair duty conquest ");
    // Half a second after the end, the forge slot's remaining time has gone below zero, while the
    // repair slot's stops at exactly 0.
    EXPECT_LT(ForgeSituationManager::GetSlotData(1).RemainingTime.count(), 0);
    EXPECT_EQ(RepairSituationManager::GetSlotData(1).RemainingTime.count(), 0);
}

TEST_F(Situations, FollowAClockThatJumpsBack)
{
    // The remaining time follows the clock and is not a counter that runs down: five seconds after
    // 22:00:00, midnight is 1:59:55 away.
    ClockStage::SetNow("2026-07-26 22:00:00");
    stage.Pass(5);
    EXPECT_EQ(finished(), "");
    EXPECT_EQ(DutySituationManager::RemainingTime(), std::chrono::hours(2) - std::chrono::seconds(5));
}

TEST_F(Situations, FinishAfterADayAsleepWithTheNextReply)
{
    // The clock leaps by 23 hours and 2 seconds, and a single frame is enough for all four to
    // notice.
    ClockStage::SetNow("2026-07-27 23:00:00");
    stage.Frame();
    EXPECT_EQ(finished(), "forge repair duty conquest ");
}

TEST_F(Situations, StandStillWhenStopped)
{
    ForgeSituationManager::Stop();
    RepairSituationManager::Stop();
    DutySituationManager::Stop();
    ConquestSituationManager::Stop();
    // The clock reaches 00:00:03, past every finish time, yet stopped managers report nothing.
    stage.Pass(5);
    EXPECT_EQ(finished(), "");
}

// Before the game knows any swords: later their own records count.
TEST_F(Situations, HealTheSecretaryOnlyWhenHisTimeRunsOutHere)
{
    constexpr int SECRETARY = 7, HP = 3, HP_MAX = 40;
    PlayerData& player = PlayerData::Current();
    player.secretary_serial_id = SECRETARY;
    // The two finish times lie on either side of this ServerTime. A repair that ended at 23:00:00
    // was over before it, so the health stays at 3; one that ends at 23:59:59 comes after it and
    // raises the health to 40.
    player.ServerTime = *ParseDateTime("2026-07-26 23:59:58");
    for (const auto& [finishedAt, hp] : {std::pair("2026-07-26 23:00:00", HP), {"2026-07-26 23:59:59", HP_MAX}}) {
        // Puts the health back to 3 in each round, so that a value left from an earlier round
        // cannot pass for a result.
        player.UpdateSecretarysHealth(SECRETARY, HP, HP_MAX);
        OrderedMap<int, HomeIndexApi::RSituation::RRepair> slots;
        slots[1] = {.status = 2, .sword_id = 3, .sword_serial_id = SECRETARY, .finished_at = finishedAt};
        slots[2] = {.status = 1, .sword_id = 3, .finished_at = finishedAt}; // empty again
        RepairSituationManager::SetData(slots);
        stage.Pass(1.5);
        EXPECT_EQ(player.secretary_hp, hp) << finishedAt;
        // Slot 2 has the same finish time but status 1, so it is not counted: the time alone does
        // not make a slot finished.
        EXPECT_EQ(RepairSituationManager::GetFinishedCount(), 1);
    }
}

TEST_F(Situations, TakeAReplyThatArrivesLate)
{
    // It is now 00:00:03, so the duty that ended at 00:00:01 is already over when it arrives and
    // is Completed without another frame.
    stage.Pass(5);
    DutySituationManager::SetData({3, 0, 0, 0, 0, 0}, "2026-07-27 00:00:01");
    EXPECT_EQ(DutySituationManager::Status(), DutySituationStatusType::Completed);
    DutySituationManager::Complete();
    EXPECT_EQ(DutySituationManager::Status(), DutySituationStatusType::Waiting);

    ForgeSituationManager::SetData(Json::Read<ForgeStartMultipleApi>(R"({"slot_no":1,"multiple":[
        {"finished_at":"2026-07-27 00:00:02"},{"finished_at":"2026-07-27 00:10:00"}]})"));
    // Of the two times for slot 1, 00:00:02 has passed and 00:10:00 has not, and the slot is not
    // finished. CompleteAt empties it all the same.
    EXPECT_FALSE(ForgeSituationManager::GetSlotData(1).IsFinished);
    ForgeSituationManager::CompleteAt(1);
    EXPECT_EQ(ForgeSituationManager::GetSlotData(1).Status, SlotStatusType::Empty);

    RepairSituationManager::FinishCompletedSlot();
    EXPECT_EQ(RepairSituationManager::GetSlotData(1).Status, SlotStatusType::Empty);
    // The name outlives the repair, so whether a slot is free must be read from Status, not from
    // SwordName.
    EXPECT_EQ(RepairSituationManager::GetSlotData(1).SwordName, "Asanagi");

    ConquestSituationManager::Complete(PartyNumber(1));
    EXPECT_EQ(finished(), "");
    // The text is built from two tables: field 6 belongs to conquest 2, which gives "Kyoto", two
    // spaces and "The gate". It can still be read after Complete.
    EXPECT_EQ(ConquestSituationManager::GetSlotData(PartyNumber(1))->FieldName, "Kyoto  The gate");
}
