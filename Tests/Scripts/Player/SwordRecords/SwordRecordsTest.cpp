/*
 * Checks the plain records behind swords, equipment, parties and presets, each filled from JSON,
 * typed rows or master data. A record can be filled again with UpdateData, and several tests do so
 * to show that no old value shines through. Unset numbers are mostly -1, whereas an empty party
 * slot is 0. Names, full strengths and level limits come from the master tables, so the fixture
 * loads those rows before a record is built.
 */
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordFalroLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/Sortie/SwordInfo.h"
#include "Scripts/Player/SwordRecords/EquipGatheredData.h"
#include "Scripts/Player/SwordRecords/PresetBaseData.h"
#include "Scripts/Records/Castle/PracticeApi.h"
#include "Scripts/Records/Rows/RBattleSlot.h"
#include "Tests/Support/GameStage.h"
#include "Tests/Support/MasterRows.h"

using namespace Morvek;

namespace {

class SwordRecords : public testing::Test {
protected:
    SwordRecords()
    {
        LoadRows<SwordMasterTable>({
            {{"SwordId", "3"}, {"Name", "Asanagi"}, {"Type", "4"}, {"Rarity", "5"}, {"Hp", "50"}, {"AtkUp", "9"}},
            {{"SwordId", "174"}, {"Name", "Himself"}},
            {{"SwordId", "90005"}, {"Name", "In the story"}},
        });
        LoadRows<SwordFalroLevelMasterTable>({{{"Level", "1"}, {"Exp", "100"}}, {{"Level", "2"}, {"Exp", "200"}}});
        LoadRows<EquipMasterTable>({
            {{"EquipId", "7"}, {"Name", "Archers"}, {"ShortName", "Bow"}, {"Soldier", "6"}, {"Type", "3"}},
            {{"EquipId", "10001"}, {"Name", "Chestnut"}, {"ShortName", "Ch"}},
        });
    }
    static JsonValue json(std::string_view inText) { return JsonValue::Parse(inText); }

    // Being a member, the stage is already up when the constructor's body loads the rows.
    Stage stage;
};

}

TEST_F(SwordRecords, JsonThatIsSilentLeavesValuesUnset)
{
    // Here new_flg 0 overrules is_new; without new_flg, as in the last check, is_new decides. The
    // sword id may come as text.
    const SwordBaseData sword(json(R"({"sword_id":"3","falro_level":1,"falro_exp":150,"horse_serial_id":null,
                                       "new_flg":0,"is_new":true,"is_bgm":true})"));
    EXPECT_EQ(sword.Name, "Asanagi");
    // Level 1 begins at 100 and level 2 at 200, so 150 lies halfway: (150 - 100) / (200 - 100) =
    // 0.5.
    EXPECT_FLOAT_EQ(sword.FalroExpForSorting, 0.5f);
    EXPECT_EQ(sword.Exp, -1);
    EXPECT_EQ(sword.SwordStatus, SwordData::SwordStatusEnum::None);
    EXPECT_TRUE(sword.CheckEquipAllEmpty());
    EXPECT_FALSE(sword.IsNew);
    EXPECT_TRUE(sword.HasBgm);
    EXPECT_TRUE(SwordBaseData(json(R"({"is_new":true})")).IsNew);
}

TEST_F(SwordRecords, AStoryFormIsReplacedOnlyAmongOwnedSwordsAndBattleResults)
{
    // As an owned sword or a battle result, 90005 becomes 174 and its rarity 5 becomes 2, while
    // the symbol stays. Read straight from JSON or from a settle-up row, the id is left alone.
    const JsonValue source = json(R"({"sword_id":90005,"rarity":5,"symbol":1})");
    for (const SwordBaseData& sword :
         {SwordBaseData(source.To<RSwordAndEquip>()), SwordBaseData(source.To<RPlayerResultSlot>())}) {
        EXPECT_EQ(sword.Name, "Himself");
        EXPECT_EQ(std::pair(sword.Rarity, sword.Symbol), std::pair(2, 1));
    }
    EXPECT_EQ(SwordBaseData(source).SwordId, 90005);
    EXPECT_EQ(SwordBaseData(source.To<RSettleUpSlot>()).SwordId, 90005);
}

TEST_F(SwordRecords, ASwordSurvivesTheWayThroughTheSortieCacheAndACopy)
{
    const auto reply = json(R"({"serial_id":8,"sword_id":3,"hp":20,"hp_max":50,"atk":31,"atk_up":4,"protect":2,
        "equip_serial_id2":70,"recovered_at":"2026-01-31 09:05:00"})")
                           .To<RSwordAndEquip>();
    SwordBaseData cached {SwordInfo(reply)};
    cached.BattleSerious = true;
    SwordBaseData copy;
    copy.UpdateData(cached);
    // Empty equipment places must arrive as -1 after the way through SwordInfo.
    EXPECT_EQ(copy.GetEquipSerialIdArray(), (std::array {-1, 70, -1, -1}));
    // AtkUp is the 4 from the reply, not the 9 of the master row: an owned sword keeps its own
    // values.
    EXPECT_EQ(std::tuple(copy.Hp, copy.Atk, copy.AtkUp, copy.Protect, copy.HorseSerialId),
              std::tuple(20, 31, 4, 2, -1));
    EXPECT_EQ(copy.RecoveredAt, reply.recovered_at);
    EXPECT_EQ(copy.Name, "Asanagi");
    // The mark set on the cached sword belongs to the battle and is not copied.
    EXPECT_FALSE(copy.BattleSerious);
}

TEST_F(SwordRecords, SwordsThatAreNotOwnedComeFromTheMasterData)
{
    // A new sword starts at level 1 with hit points and AtkUp from its master row, fatigue 49 and
    // no party.
    SwordBaseData forged(3, 12, SwordData::SwordStatusEnum::Normal, "2026-01-31 09:05:00", true);
    EXPECT_EQ(std::tuple(forged.Level, forged.Hp, forged.AtkUp, forged.Protect, forged.Fatigue, forged.PartyId),
              std::tuple(1, 50, 9, 1, 49, -1));

    SwordBaseData& opponent = forged; // nothing of the earlier sword may stay
    opponent.UpdateData(RPracticeSummary {.rank = 2, .name = "Rival", .level = 40, .sword_id = 3});
    // The summary says nothing about these, so they fall back to -1. SetPracticeSwordData has to
    // follow to take hit points and rarity from the master row; the level 40 of the summary stays.
    EXPECT_EQ(std::tuple(opponent.SerialId, opponent.Hp, opponent.AtkUp, opponent.Protect), std::tuple(-1, -1, -1, -1));
    opponent.SetPracticeSwordData();
    EXPECT_EQ(std::tuple(opponent.Level, opponent.HpMax, opponent.Rarity), std::tuple(40, 50, 5));
    EXPECT_EQ(opponent.Rank, SwordBaseData::PracticeRankType::WinS);

    opponent.UpdateData(RSupportSword {.party_no = 2, .serial_id = 5, .sword_id = 3}, *SwordMasterTable::GetData(3));
    // For a support sword the party number is taken over as it is, not lowered by one. Both names
    // end up empty, although the master row passed in has one.
    EXPECT_EQ(opponent.PartyId, 2);
    EXPECT_EQ(opponent.Name + opponent.PlayerName, "");
}

TEST_F(SwordRecords, InjuryHasItsLimits)
{
    struct Case {
        int hp, hpMax;
        bool isInjured, isSerious;
    };
    // 30 of 100 is the last serious value and 31 is merely injured. With 0 left a sword is injured
    // but not serious, and 0 of 0 is neither.
    for (const Case& one : {Case {30, 100, true, true}, Case {31, 100, true, false}, Case {65, 100, false, false},
                            Case {0, 100, true, false}, Case {0, 0, false, false}}) {
        SwordBaseData sword;
        sword.Hp = one.hp;
        sword.HpMax = one.hpMax;
        EXPECT_EQ(sword.IsInjured(), one.isInjured) << one.hp;
        EXPECT_EQ(sword.IsSeriousInjury(), one.isSerious) << one.hp;
    }
}

TEST_F(SwordRecords, EquipmentThatStillStandsIsShownAtFullStrength)
{
    EquipBaseData archers(json(R"({"serial_id":1,"equip_id":7,"soldier":3})"));
    // Three of six soldiers are raised to six, while zero stays zero in the next check.
    // InitSoldier was not given and stays at -1.
    EXPECT_EQ(std::tuple(archers.Soldier, archers.InitSoldier, archers.MasterEquipShortName), std::tuple(6, -1, "Bow"));
    EXPECT_EQ(EquipBaseData(json(R"({"equip_id":7,"soldier":0})")).Soldier, 0);

    EquipBaseData horse;
    horse.UpdatePresetData(10001);
    // For the horse the short name is filled with the full name, not with "Ch".
    EXPECT_EQ(horse.MasterEquipShortName, "Chestnut");

    ControllerBattle::RPlayerBase::RParty fighter;
    fighter.init_soldier2 = 5;
    fighter.soldier2 = 1;
    // From a battle row the strength is the initial 5, not the 1 that is left. Equipment numbers
    // start at 1, so 0 is out of range.
    EXPECT_EQ(EquipBaseData(fighter, 2).Soldier, 5);
    EXPECT_THROW(EquipBaseData(fighter, 0), std::out_of_range);
}

TEST_F(SwordRecords, SlotsComeAsAListOrByNumber)
{
    const PartyBaseData::Slots slots {4, 0, 9, 0, 0, 0};
    // In a list the position gives the slot and null leaves a 0 there; in an object the key gives
    // it, in whatever order the keys come.
    PartyBaseData party(json(R"({"party_no":2,"slot":[{"serial_id":4},{"serial_id":null},{"serial_id":"9"}]})"));
    EXPECT_EQ(party.SlotSerialIdArray, slots);
    party.UpdateData(json(R"({"party_no":2,"slot":{"3":{"serial_id":9},"1":{"serial_id":4}}})"));
    EXPECT_EQ(party.SlotSerialIdArray, slots);

    EXPECT_THROW(party.UpdateData(json(R"({"party_no":3,"slot":{"7":{"serial_id":1}}})")), std::out_of_range);
    // Slot 7 does not exist. The refused update must leave the party untouched, so neither the new
    // number 3 nor any slot may be written before the check.
    EXPECT_EQ(std::pair(party.PartyId, party.SlotSerialIdArray), std::pair(2, slots));

    const PresetBaseData preset(json(R"({"party":{"1":{"serial_id":4,"equip_id2":7},"2":{"serial_id":null}}})"));
    // A preset tells two cases apart: a slot given as null is -1, one not mentioned is 0. The
    // latter also has no equipment data at all.
    EXPECT_EQ(preset.SlotSerialIdArray, (PartyBaseData::Slots {4, -1, 0, 0, 0, 0}));
    EXPECT_EQ(*preset.EquipDataArray[0].Find("equip_id2"), 7);
    EXPECT_EQ(*preset.EquipDataArray[0].Find("horse_id"), -1);
    EXPECT_TRUE(preset.EquipDataArray[2].IsEmpty());
}

TEST_F(SwordRecords, TheFirstPartyIsEmptyWithOnlyItsLeader)
{
    PartyBaseData party(json(R"({"party_no":1,"slot":[{"serial_id":4}]})"));
    // The leader alone makes party 1 count as empty, although someone is in it. The same slots
    // under number 2 do not.
    EXPECT_TRUE(party.IsPartyEmpty() && party.IsLeaderOnlyAvailable() && party.IsSomeoneInParty());
    party.PartyId = 2;
    EXPECT_FALSE(party.IsPartyEmpty());
}

TEST_F(SwordRecords, AnExpeditionCountsDownToZero)
{
    GameObject::Create("Clock").AddComponent<ApptimeManager>().SetNow(*ParseDateTime("2026-01-30 10:00:00"));
    PartyBaseData party(json(R"({"finished_at":"2026-01-31 12:03:04"})"));
    // From 10:00:00 to 12:03:04 on the next day are 26 hours, shown without days.
    EXPECT_EQ(party.GetConquestRemainingTimeText(), "26:03:04");
    EXPECT_FALSE(party.IsConquestStatusComplete());
    // An empty tree clears the finish time; without one the text is zero and the expedition counts
    // as complete.
    party.UpdateData(json("{}"));
    EXPECT_EQ(party.GetConquestRemainingTimeText(), "00:00:00");
    EXPECT_TRUE(party.IsConquestStatusComplete());
}
