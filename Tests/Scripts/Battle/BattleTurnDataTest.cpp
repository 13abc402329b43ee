/*
 * Feeds small battle records to BattleTurnData and checks the turns it makes of them. Building the
 * object already plays the record through: it works out health, soldiers and effects, and tells
 * the sortie about its members. The turns are then handed out one by one, so a test must fetch
 * them in the order of the record. The fixture is itself the sortie that listens, and keeps what
 * it hears as text.
 */
#include "Scripts/Battle/Records/BattleTurnData.h"
#include "Scripts/Battle/Records/ISortieParty.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {

namespace {

// A sword of 100 health with ten archers, against one shadow. The parts of a record go in place of the "%".
constexpr std::string_view BATTLE = R"({
    "player": {"party": {"1": {"serial_id": 1, "sword_id": 85, "party_order": 1, "hp": 100, "hp_max": 100,
                               "init_fatigue": 49, "equip_serial_id1": 5, "equip_id1": 25, "soldier1": 10},
                         "2": {"serial_id": 2, "sword_id": 1, "party_order": 2, "hp": 20, "hp_max": 100}}},
    "enemy": {"party": {"1": {"serial_id": 9, "sword_id": 100001, "party_order": 1, "hp": 30, "hp_max": 30}}}, %})";

// It needs the game's tables.
class BattleTurnDataTest : public PlayerJourney, public ISortieParty {
protected:
    BattleTurnDataTest() { begin("newcomer"); }

    Shared<BattleTurnData> read(std::string_view inParts)
    {
        // The parts must be complete members without a comma at the end, as they go in just before
        // the closing brace.
        const JsonValue record = JsonValue::Parse(Strings::Replace(BATTLE, "%", inParts));
        // The record goes in twice, as a typed object and as plain JSON. The fixture is passed as
        // a bare pointer, which holds as long as the battle is a local of the test.
        return Make<BattleTurnData>(std::make_shared<BattleBattleApi>(record.To<BattleBattleApi>()), record,
                                    BattleTurnData::Listeners {.sortie = this});
    }
    Shared<BattleTurnData> readAttacks(std::string_view inAttacks)
    {
        // Doubled braces are Format's way to write single ones. Those inside the attacks are not
        // touched, because they come in as an argument.
        return read(Format(R"("battle": [{{"turn_num": 1, "attacks": [{}]}}])", inAttacks));
    }

    void RemovePartyMember(int inSerialId) override { m_told.push_back(Format("{} is lost", inSerialId)); }
    void UpdateHpDuringBattle(int inSerialId, int inHp) override
    {
        m_told.push_back(Format("{} has {}", inSerialId, inHp));
    }

    // The calls in the order in which they came, so a test can compare the whole course at once.
    std::vector<std::string> m_told;
};

TEST_F(BattleTurnDataTest, AnAttackIsOfTheFirstKindThatFitsAndAddsWhatBefallsItsDefenders)
{
    using B = BattleData;
    // The first attack fits both a double strike and a supported one, and the double strike wins.
    // The last two show effects added to the kind: status 5 on the enemy 9 brings no SwordBreak,
    // while status 6 on the player's 2 brings SwordBreak and Resurrection. The whole set is
    // compared, so one flag too many fails as well.
    const std::pair<const char*, TurnEffectFlags> cases[] {
        {R"({"atk": 1, "double": 2, "is_skill": true, "support": {"sword_id": 53}})", B::TwoSwordsAttack},
        {R"({"atk": 1, "is_companion": true, "support": {"sword_id": 53}})", B::Support},
        {R"({"atk": 1, "raid_slash_id": 85, "raid_is_boss_attack": true})", B::RaidSelkaranSlash},
        {R"({"atk": 1, "one_on_one": true, "def": [{"serial_id": 9, "status": 5, "critical": true}]})",
         TurnEffectFlags(B::NormalAttack) | B::OneOnOne | B::Critical},
        {R"({"atk": 9, "def": [{"serial_id": 2, "status": 6}]})",
         TurnEffectFlags(B::NormalAttack) | B::SwordBreak | B::Resurrection},
    };
    for (const auto& [attack, flags] : cases)
        EXPECT_EQ(readAttacks(attack)->GetTurnDataHakujinsen()->TurnEffectFlag, flags) << attack;
}

TEST_F(BattleTurnDataTest, EachTurnKeepsItsMembersAsItLeavesThem)
{
    const auto battle = readAttacks(R"(
        {"atk": 9, "is_stun_attack": true, "def": [{"serial_id": 1, "condition": 1, "status": 2, "serious": [1],
                                                    "damage": [{"soldier1": 4}, {"sword": 40, "soldier1": 6}]}]},
        {"atk": 1}, {"atk": 1})");
    // Each call of GetTurnDataHakujinsen moves on to the next turn, so this one has to come first.
    const Shared<SwordStatusData> hit = battle->GetTurnDataHakujinsen()->DefenderStatusList.at(0);
    // Only the 40 against the sword lowers its health: 100 - 40 = 60. The soldiers are counted
    // apart.
    EXPECT_EQ(std::pair(hit->TurnStartHP, hit->TurnEndHP), std::pair(100, 60));
    EXPECT_STREQ(hit->TurnEndInjuryStatusName(), "Injury");
    // The first table keeps the state before the battle. The second follows the record: 10 - 4 - 6
    // = 0 archers.
    EXPECT_EQ(battle->SwordStatusDataInitHakujinsenDic.Get(1)->SoldierList[0]->Soldier, 10);
    EXPECT_EQ(battle->SwordStatusDataDic.Get(1)->SoldierList[0]->Soldier, 0);
    const auto release = battle->GetTurnDataHakujinsen();
    // After the stun the next turn is its release, and only the one after that is a normal attack.
    EXPECT_TRUE(release->Has(BattleData::StunRelease));
    // The "serious" list of the hit shows from the following turn on; the hit itself still ended
    // as "Injury".
    EXPECT_STREQ(release->AttackerStatusList.at(0)->TurnStartInjuryStatusName(), "Serious");
    EXPECT_TRUE(battle->GetTurnDataHakujinsen()->Has(BattleData::NormalAttack));
}

TEST_F(BattleTurnDataTest, TheSortieHearsOfBreaksAndAmulets)
{
    const auto battle = readAttacks(R"(
        {"atk": 9, "def": [{"serial_id": 2, "status": 7, "damage": [{"sword": 20}]}]},
        {"atk": 9, "def": [{"serial_id": 2, "status": 5, "damage": [{"sword": 100}]}]},
        {"atk": 1, "def": [{"serial_id": 9, "status": 5, "damage": [{"sword": 30}]}]})");
    // Status 7 takes sword 2 from 20 to 0 and then back to its full 100; the next 100 of damage
    // with status 5 loses it. The fall of the enemy 9 is not told. This is known before any turn
    // has been fetched.
    EXPECT_EQ(m_told, (std::vector<std::string> {"2 has 100", "2 is lost"}));
    EXPECT_EQ(battle->GetTurnDataHakujinsen()->DefenderStatusList.at(0)->TurnEndHP, 0) << "until the amulet is shown";
}

TEST_F(BattleTurnDataTest, AnAmuletOfTheFirstStrikeDoesNotUndoTheVolleys)
{
    // Here false stands where a list of damage would be, both in "damage" and in "def", and must
    // be read as no damage.
    const auto battle = read(R"(
        "preemptive_attack": [{"atk": 9, "def": [{"serial_id": 2, "status": 7, "critical": 2, "damage": [{"sword": 20}]},
                                                 {"serial_id": 1, "status": 0, "damage": false}]}],
        "first_atk": {"gun": {"player": {"2": {"def": [{"sword": 15}]}, "1": {"def": false, "is_dodge": true}}},
                      "deflect": {"gun": {}}, "serious": [],
                      "party": {"1": {"battle_status": 0}, "2": {"battle_status": 1}}, "enemy": {"1": {"battle_status": 0}}})");
    EXPECT_TRUE(
        battle->GetTurnDataPreEmptiveAttack()->DefenderStatusList.at(0)->DefenderData.Has(BattleData::Critical));
    // Sword 1 is the second entry of the volley, hence index 1, and the only one that dodges.
    EXPECT_TRUE(battle->GetTurnDataEnsen()->AttackerStatusList.at(1)->DefenderData.IsDodge);
    // The first strike takes 20 from 20, the amulet restores 100, and the volley then takes 15.
    // Restoring the health after the volley would give 100 instead of 85.
    EXPECT_EQ(battle->SwordStatusDataDic.Get(2)->TurnEndHP, 85);
}

TEST_F(BattleTurnDataTest, ARecordThatContradictsItselfIsRefused)
{
    // No member of either party has the serial id 3.
    EXPECT_ANY_THROW(readAttacks(R"({"atk": 3})"));
    // Unlike the record accepted in the test before, this one has no "deflect" part; the next has
    // one, but without the states of the parties.
    EXPECT_ANY_THROW(read(R"("first_atk": {"bow": {"enemy": {"9": {"def": false}}}})"));
    EXPECT_ANY_THROW(read(R"("first_atk": {"bow": {"enemy": {"9": {"def": false}}}, "deflect": {"bow": {}}})"));
}

}

}
