/*
 * Tests the battle rules on two levels. Many tests build a Matchup from a copy of the player and
 * call Fight directly, so nothing is stored and hundreds of seeds can be tried. Others put an
 * encounter into an open sortie with meet and post the battle to the server, to see what is booked
 * on the player. In either case begin comes first, as it chooses the starting player. Counts of
 * victories come from fixed seeds, and the same seed gives the same battle, so a limit is either
 * kept on each run or on none.
 */
#include "Scripts/MasterData/MasterTable/Events/ResearchFieldConditionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldConditionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/LayerMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Records/Sorties/SallyForwardApi.h"
#include "Scripts/Records/Trade/ItemApi.h"
#include "Server/Battle/Formations.h"
#include "Server/Core/ReplyJson.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Sorties/Battles.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/Encounters.h"
#include "Server/Rules/Sorties/Enemies.h"
#include "Server/Rules/Sorties/Eras.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Server/Rules/Sorties/Sparring.h"
#include "Server/Rules/Swords.h"
#include "Server/Rules/Tallies.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

namespace {

using Rank = BattleData::Rank;

class ServerBattle : public ServerTest {
protected:
    // The two scripts differ in nothing but the sword numbers; level, soldiers and party are the
    // same, so a comparison between them turns on the kind of blade.
    static constexpr const char* SMALL_BLADES = "change 85 party=0\nsword 1 5 9 13 17 21 level=50 party=1 soldiers=10";
    static constexpr const char* LONG_BLADES =
        "change 85 party=0\nsword 49 57 61 65 69 109 level=50 party=1 soldiers=10";

    // Built from a copy of the player, so a battle fought with it leaves the stored one as it was.
    // The result may also be changed freely before the fight.
    Matchup matchup(int inPartyNo, const Encounter& inEncounter)
    {
        Player player = copyOfPlayer();
        return {SideOf(player, inPartyNo, 1), EnemyParty(player, inEncounter), false, inEncounter.is_boss};
    }

    // Leaves the stored player in front of this enemy, ready for one posted battle. The kind is
    // set to Normal here to agree with the sortie, so callers need not give it.
    void meet(int inPartyNo, const Encounter& inEncounter)
    {
        edit([&](Player& player) {
            Sortie& sortie =
                OpenSortie(player, {.kind = SortieKind::Normal, .episode_id = 1, .field_id = 1, .party_no = inPartyNo});
            sortie.square_id = 2;
            sortie.encounter = inEncounter;
            sortie.encounter->kind = SortieKind::Normal;
        });
    }

    // Of the first party, in 200 battles that it may well lose.
    int countVictories(const std::function<void(Matchup&)>& inChange, int inDifficulty = 8)
    {
        // The seed both chooses the enemy and drives the fight, and inChange gets a fresh matchup
        // each time. Two calls at the same difficulty thus meet the same 200 enemies, and a
        // difference between their counts comes from the change or from the player.
        int victories = 0;
        for (uint64_t seed = 1; seed <= 200; ++seed) {
            Matchup sides = matchup(1, {.difficulty = inDifficulty, .seed = seed});
            inChange(sides);
            victories += IsWon(Fight(sides, seed));
        }
        return victories;
    }

    BattleRecord fight(const char* inPath = "/battle/battle")
    {
        return post<BattleRecord>(inPath, {{"formation_id", "1"}});
    }
};

// The names of what a record shows, added to those seen so far.
void noteSights(const BattleRecord& inBattle, std::set<std::string>& ioSights)
{
    // Names are added and none is taken away, so the set collects over many battles whatever has
    // come up at least once.
    const auto note = [&](const std::string& name, bool isSeen) {
        if (isSeen)
            ioSights.insert(name);
    };
    const RangedPhase& volleys = inBattle.first_atk;
    note(Format("rank {}", int(inBattle.result->rank)), true);
    note("first strike", inBattle.preemptive_attack.has_value());
    note("bow", !volleys.bow.enemy.IsEmpty() && !volleys.bow.player.IsEmpty());
    note("gun", !volleys.gun.enemy.IsEmpty());
    note("stone", !volleys.stone.enemy.IsEmpty());
    note("deflection", !volleys.deflect.bow.player.IsEmpty());
    note("dodge", std::ranges::any_of(volleys.bow.player, [](const auto& entry) { return entry.second.is_dodge; }));
    if (inBattle.bonus_exp_skill)
        note(inBattle.bonus_exp_skill->is_cutin_play ? "blessing with a cut-in" : "blessing", true);
    for (const auto& turn : inBattle.battle) {
        for (const Attack& attack : turn.attacks) {
            note("two swords", attack.double_ != 0);
            note("healing", attack.is_skill);
            note("large sword", attack.is_magnification_damage);
            note("spear", attack.is_skill_attack_times_change);
            // A stun release is recognised as an attack that has no target.
            note("stun release", attack.def.empty());
            for (const Outcome& outcome : attack.def) {
                note("stun", attack.is_stun_attack && outcome.condition == 1);
                note("critical", outcome.critical);
                note("parry", outcome.is_parry);
                note("scratch", outcome.is_damage_effect);
                note("serious", !outcome.serious.empty());
                note(Format("status {}", outcome.status),
                     outcome.serial_id < 1000 && outcome.status >= BattleData::DEFEATED);
            }
        }
    }
}

TEST_F(ServerBattle, TheVeteransPartiesShowEveryKindOfRecord)
{
    begin("veteran");
    std::set<std::string> sights;
    // The seed also chooses the setting: parties 1 to 3 in turn, difficulties 1 to 32, and a boss
    // at each fifth seed. Seed 10, for one, is party 2 at difficulty 11 against a boss.
    for (uint64_t seed = 1; seed <= 600; ++seed) {
        Matchup sides =
            matchup(int(seed % 3) + 1, {.difficulty = int(seed % 32) + 1, .is_boss = seed % 5 == 0, .seed = seed});
        // The third fighter goes in with a fifth of his health, so that grave outcomes come up
        // too. Where seed % 4 is 2 or 3 he carries item 1 or 2; otherwise he keeps what he had.
        Member& weak = sides.player.fighters.at(2).member;
        weak.hp = weak.hp_max / 5;
        if (seed % 4 > 1)
            weak.item_id = int(seed % 4) - 1;
        noteSights(Fight(sides, seed), sights);
    }
    // Looked up after the whole run, so a name that fails here has not come up in any of the 600
    // battles.
    for (const char* const sight :
         {"rank 1",     "rank 2",  "rank 3",      "rank 4",     "rank 5",   "rank 6",       "first strike",
          "bow",        "gun",     "stone",       "deflection", "dodge",    "blessing",     "blessing with a cut-in",
          "two swords", "healing", "large sword", "spear",      "stun",     "stun release", "critical",
          "parry",      "scratch", "serious",     "status 4",   "status 5", "status 6",     "status 7"})
        EXPECT_TRUE(sights.contains(sight)) << sight;
}

TEST_F(ServerBattle, TheSameSeedGivesTheSameRecord)
{
    begin("veteran");
    const Matchup sides = matchup(1, {.difficulty = 24, .seed = 5});
    // Comparing the written JSON covers whatever the reply would contain. The second check keeps
    // the first from passing merely because the seed has no effect.
    EXPECT_EQ(ToJson(Fight(sides, 7)).Write(), ToJson(Fight(sides, 7)).Write());
    EXPECT_NE(ToJson(Fight(sides, 7)).Write(), ToJson(Fight(sides, 8)).Write());
}

// The game shows the blow, then the duel.
TEST_F(ServerBattle, ADuelIsCalledWithABlowThatBeatsNobody)
{
    begin("veteran");
    Matchup sides = matchup(2, {.difficulty = 20, .is_boss = true, .seed = 3});
    // One enemy is left, and our first fighter starts at half his health. Seeds without a duel are
    // passed over, so the count at the end makes sure that something was checked.
    sides.enemy.fighters.resize(1);
    sides.player.fighters[0].member.hp /= 2;
    int duels = 0;
    for (uint64_t seed = 1; seed <= 200; ++seed) {
        const BattleRecord battle = Fight(sides, seed);
        if (battle.one_on_one.Count() == 0)
            continue;
        ++duels;
        // The call to the duel is the last attack of the last turn. Its target must still stand,
        // below DEFEATED and above the mark of the dead, because the duel is yet to decide; the
        // enemy's retire flag then has to agree with who won.
        const Attack& call = battle.battle.back().attacks.back();
        EXPECT_TRUE(call.one_on_one && call.def.front().status < BattleData::DEFEATED);
        EXPECT_GT(call.enemy.Get(1), BattleData::THUMBNAIL_POS_DEATH);
        EXPECT_EQ(battle.result->enemy->retire, IsWon(battle));
    }
    EXPECT_GT(duels, 0);
}

TEST_F(ServerBattle, WaterIsAnsweredAtFirstAndWashesOneShellOutOfAUnit)
{
    begin("veteran");
    Matchup sides = matchup(1, {.difficulty = 24, .seed = 5});
    sides.waterTurns = 2;
    for (uint64_t seed = 1; seed <= 20; ++seed) {
        const auto turns = Fight(sides, seed).water_battle->turn;
        // We answer in the first of the two water turns and are silent in the second.
        EXPECT_TRUE(!turns[0].player.IsEmpty() && turns[1].player.IsEmpty());
        // A place of a unit that was washed out in the first turn must not be washed out again in
        // the second. A unit without an entry in the first turn has nothing to compare.
        for (const auto& [serialId, drops] : turns[1].enemy_drop) {
            if (const auto* const earlier = turns[0].enemy_drop.Find(serialId))
                EXPECT_FALSE((earlier->soldier1 && drops.soldier1) || (earlier->soldier2 && drops.soldier2)
                             || (earlier->soldier3 && drops.soldier3));
        }
    }
}

TEST_F(ServerBattle, PartiesWinWhereTheyBelongAndLoseFarBeyond)
{
    struct Case {
        const char* player;
        int partyNo, difficulty;
        bool isBoss;
        int leastWins, mostWins; // of 100
    };
    // The limits are loose on purpose of balance rather than exact counts: a newcomer wins at
    // least 97 of 100 at difficulty 1 and at most 5 at difficulty 12. The veteran's boss at 32 may
    // go either way, and any count from 15 to 85 will do.
    for (const Case& one : {Case {"newcomer", 1, 1, false, 97, 100}, Case {"newcomer", 1, 1, true, 80, 100},
                            Case {"newcomer", 1, 12, false, 0, 5}, Case {"veteran", 2, 16, true, 75, 100},
                            Case {"veteran", 1, 24, true, 80, 100}, Case {"veteran", 1, 32, true, 15, 85}}) {
        begin(one.player);
        int wins = 0;
        for (uint64_t seed = 1; seed <= 100; ++seed)
            wins += IsWon(
                Fight(matchup(one.partyNo, {.difficulty = one.difficulty, .is_boss = one.isBoss, .seed = seed}), seed));
        EXPECT_TRUE(wins >= one.leastWins && wins <= one.mostWins)
            << one.player << " at " << one.difficulty << ": " << wins;
    }
}

TEST_F(ServerBattle, EachEraEndsBeforeAGeneralAndTheLastBeforeThatOfTheDusk)
{
    constexpr int DUSK = 100008, SEA = 100009;
    begin("veteran");
    Player player = copyOfPlayer();
    for (const FieldMaster& map : Tables::All<FieldMaster>()) {
        // The rule is checked from the third episode on.
        if (map.EpisodeId < 3)
            continue;
        const Side enemies = EnemyParty(player,
                                        {.kind = SortieKind::Normal,
                                         .episode_id = map.EpisodeId,
                                         .field_id = map.FieldId,
                                         .difficulty = DifficultyOf(map),
                                         .is_boss = true});
        const int leader = enemies.fighters.front().member.sword_id;
        // Episodes 4 and 6 end before 100009, the others before 100008.
        const int general = map.EpisodeId == 4 || map.EpisodeId == 6 ? SEA : DUSK;
        // A leader who is no general counts as 0. One comparison thus checks that field 4 has the
        // right general and that the other fields have none.
        EXPECT_EQ(IsGeneral(leader) ? leader : 0, map.FieldId == 4 ? general : 0) << map.Name;
    }
}

TEST_F(ServerBattle, TheFoxNamesWhatWouldHaveHelpedMost)
{
    constexpr int OURS = 1, BEATS_OURS = 2, DAY_TIME = 2, NIGHT = 4, TIRED = SwordData::FATIGUE_ORANGE;
    constexpr auto SMALL = SwordTypeEnum::Dagger, LONG = SwordTypeEnum::LongSword;
    struct Case {
        int theirs, seen, fatigue; // formations, and one member's spirit
        SwordTypeEnum type;
        int time;
        std::string text;
    };
    // Neighbouring cases differ in little, which shows what decides. A formation that beats ours
    // is named if it was not seen beforehand, and not if it was. The third and fourth differ in
    // fatigue alone: tiredness is named before the narrow ground, though both would fit. Daylight
    // or a small blade then takes the narrow ground away too.
    for (const Case& one :
         {Case {BEATS_OURS, 0, RESTED, SMALL, DAY_TIME, "swr_defeat_formation"},
          Case {BEATS_OURS, BEATS_OURS, RESTED, SMALL, DAY_TIME, "swr_defeat"}, // he chose it all the same
          Case {OURS, 0, TIRED, LONG, NIGHT, "swr_defeat_tired"},
          Case {OURS, 0, RESTED, LONG, NIGHT, "swr_defeat_narrow"},
          Case {OURS, 0, RESTED, LONG, DAY_TIME, "swr_defeat"}, Case {OURS, 0, RESTED, SMALL, NIGHT, "swr_defeat"}}) {
        Sortie sortie;
        sortie.encounter = Encounter {.time = one.time};
        sortie.scout = ControllerSally::RScout {.formation_id = one.seen};
        BattleBattleApi battle = battleThatIs(false);
        battle.enemy.emplace().formation_id = one.theirs;
        auto& side = battle.player.emplace();
        side.formation_id = OURS;
        // Place 1 carries what the case is about, while place 2 stays a rested small blade. One
        // tired member, or one long sword at night, is therefore enough for its text.
        std::tie(side.party[1].type, side.party[1].init_fatigue) = std::pair(int(one.type), one.fatigue);
        std::tie(side.party[2].type, side.party[2].init_fatigue) = std::pair(int(SMALL), RESTED);
        EXPECT_EQ(WhyHome(sortie, battle), one.text);
        // A lost sword outweighs the other reasons: the same battle must now give swr_broken in
        // each of the cases.
        sortie.has_lost_anyone = true;
        EXPECT_EQ(WhyHome(sortie, battle), std::string("swr_broken"));
    }
}

TEST_F(ServerBattle, SmallBladesExcelInTheDarkAndEachValueHelps)
{
    // Sets the flag directly, so the test depends neither on a time of day nor on a place.
    const auto darken = [](Matchup& sides) { sides.ground.favoursSmallBlades = true; };
    begin("recruit", LONG_BLADES);
    constexpr int IN_THE_NIGHTS = 20;
    // Counted now, because the next begin replaces the long blades with the small ones.
    const int ofLongBlades = countVictories(darken, IN_THE_NIGHTS);
    begin("recruit", SMALL_BLADES);
    const int usual = countVictories([](Matchup&) { });
    // The dark has to bring more than a quarter on top: with 100 usual victories, 125 would not be
    // enough.
    EXPECT_GT(countVictories(darken), usual * 5 / 4);
    EXPECT_GT(countVictories(darken, IN_THE_NIGHTS), ofLongBlades);
    // The pointer to member lets one function double atk, def, mobile and back in turn. Just our
    // own fighters are changed, and each value by itself has to win more battles than usual.
    for (int Stats::* const value : {&Stats::atk, &Stats::def, &Stats::mobile, &Stats::back}) {
        const auto doubled = [value](Matchup& sides) {
            for (Fighter& fighter : sides.player.fighters)
                fighter.stats.*value *= 2;
        };
        EXPECT_GT(countVictories(doubled), usual);
    }
}

TEST_F(ServerBattle, SmallBladesAreAdvisedWhereTheGroundFavoursThem)
{
    begin("veteran");
    Player player = copyOfPlayer();
    // Asks the battle rules themselves by building a matchup for the time and place, so that the
    // advice in the tables is held against what really happens in a fight.
    const auto favours = [&](int time, std::span<const int> location) {
        return MatchupWith(player, {.difficulty = 1, .time = time, .location {location.begin(), location.end()}}, 1)
            .ground.favoursSmallBlades;
    };
    player.Get<Sortie>().party_no = 1;
    // The advice is Japanese text, and 短刀 is the word for the dagger type.
    const auto isAdvised = [](std::string_view swordTypes) { return swordTypes.contains("短刀"); };
    for (const FieldMaster& map : Tables::All<FieldMaster>()) {
        // A map stands for all its layers: a single one whose ground does not favour small blades
        // makes this false, and the remaining ones are then not asked.
        bool favoursAll = true;
        for (const LayerMaster& layer : Tables::All<LayerMaster>()) {
            if (layer.EpisodeId != map.EpisodeId || layer.FieldId != map.FieldId)
                continue;
            const BoardPlan& board = BoardOfMap(false, map.EpisodeId, map.FieldId, layer.LayerId);
            favoursAll = favoursAll && favours(board.time, board.location);
        }
        // Maps of episodes 1 and 2 must not give the advice even where the ground would suit.
        const bool hasTrainedThem = map.EpisodeId > 2;
        EXPECT_EQ(isAdvised(map.SwordType), favoursAll && hasTrainedThem) << map.Name;
    }
    // Works for both tables, as their rows have the same field names. The first of a row's times
    // speaks for the row.
    const auto check = [&](const auto& rows) {
        for (const auto& row : rows)
            EXPECT_EQ(isAdvised(row.SwordType), favours(row.Time.front(), row.Location)) << row.Place;
    };
    check(Tables::All<FieldConditionMaster>());
    check(Tables::All<ResearchFieldConditionMaster>());
}

TEST_F(ServerBattle, TheFormationWithTheAdvantageIsTheBestChoice)
{
    begin("recruit", SMALL_BLADES);
    // Tries each formation of ours against each of the enemy's, with 200 battles for each pair.
    for (int enemy = 1; enemy <= FORMATION_COUNT; ++enemy) {
        std::vector<int> victories;
        for (int own = 1; own <= FORMATION_COUNT; ++own) {
            victories.push_back(countVictories([=](Matchup& sides) {
                sides.player.formation_id = own;
                sides.enemy.formation_id = enemy;
            }));
        }
        // Formations count from 1 and the list from 0: the highest count at index 2 means
        // formation 3. Of equal counts the first is taken.
        const int best = int(std::ranges::max_element(victories) - victories.begin()) + 1;
        // A formation against itself serves as the measure without advantage. The choice that won
        // most often must attack more strongly than that.
        EXPECT_GT(StanceOf(best, enemy).attack, StanceOf(best, best).attack) << best << " against " << enemy;
    }
}

TEST_F(ServerBattle, ARelicBringsCriticalBlows)
{
    begin("veteran");
    // Puts the given relic, at level 10, into the first place of the first party's leader, then
    // counts the critical blows he lands in 300 battles. He fights alone, so no comrade's blows
    // get into the count.
    const auto blows = [this](int inRelicId) {
        edit([=](Player& player) {
            Artifact& relic = GetArtifact(player, MembersOf(player, 1).front()->artifacts[0]);
            std::tie(relic.artifact_id, relic.level) = std::pair(inRelicId, 10);
        });
        Matchup sides = matchup(1, {.difficulty = 12, .seed = 1});
        sides.player.fighters.resize(1);
        std::ptrdiff_t critical = 0;
        for (uint64_t seed = 1; seed <= 300; ++seed) {
            for (const auto& turn : Fight(sides, seed).battle) {
                for (const Attack& attack : turn.attacks)
                    critical += std::ranges::count_if(attack.def, [&](const Outcome& outcome) {
                        // An outcome names the one who was hit, so those with our own fighter's
                        // number are the enemy's blows and are left out.
                        return outcome.critical && outcome.serial_id != sides.player.fighters[0].member.serial_id;
                    });
            }
        }
        return critical;
    };
    // With 80 blows for relic 1002, relic 1005 would need at least 101.
    EXPECT_GT(blows(1005), blows(1002) * 5 / 4);
}

TEST_F(ServerBattle, NoGunFiresInTheRain)
{
    begin("veteran");
    meet(1, {.difficulty = 30, .seed = 1, .weather = 2});
    EXPECT_TRUE(fight().first_atk.gun.enemy.IsEmpty());
    // The counterpart with the same difficulty and seed: in weather 1 the enemy's guns do fire, so
    // their silence above comes from the rain and not from a lack of guns.
    meet(2, {.difficulty = 30, .seed = 1, .weather = 1});
    EXPECT_FALSE(fight().first_atk.gun.enemy.IsEmpty());
}

TEST_F(ServerBattle, WoundsExperienceAndTalliesAreBookedOnce)
{
    begin("veteran");
    meet(2, {.difficulty = 20, .seed = 1});
    // A rate of 150 adds at least half as much again: 100 experience from the battle brings a
    // bonus of 50 or more, which is checked below.
    edit([](Player& player) { player.Get<Sortie>().exp_rate = 150; });
    Player before = copyOfPlayer();
    const BattleRecord battle = fight();
    Player after = copyOfPlayer();

    // What the reply shows and what is stored have to agree, and the gain is measured against the
    // copy taken before the battle.
    for (const auto& [order, slot] : battle.result->player->party->slot) {
        const Sword& sword = GetSword(after, slot.serial_id);
        EXPECT_EQ(sword.hp, slot.hp);
        EXPECT_EQ(sword.exp, slot.exp);
        EXPECT_EQ(sword.exp - GetSword(before, slot.serial_id).exp, slot.get_exp + slot.get_bonus_exp);
        EXPECT_GE(slot.get_bonus_exp, slot.get_exp / 2);
    }
    EXPECT_LT(battle.result->player->life, battle.result->player->life_max);
    EXPECT_EQ(TallyOf(after, Tally::Battles), TallyOf(before, Tally::Battles) + 1);
    // The battle has used up its encounter. A second request must be refused, or wounds and
    // experience would be booked twice.
    EXPECT_TRUE(isRefused("/battle/battle", {{"formation_id", "1"}}));
}

// A new level adds health.
TEST_F(ServerBattle, WhoGrowsInBattleIsAsHurtAsHeIsThen)
{
    for (uint64_t seed = 1; seed <= 5; ++seed) {
        begin("newcomer");
        meet(1, {.difficulty = 1, .seed = seed});
        edit([](Player& player) {
            // So high a rate lets the leader rise a level in one battle. His injury then has to be
            // judged by the new maximum: 10 health of 40 is a quarter, but after a rise to 50 it
            // is a fifth.
            player.Get<Sortie>().exp_rate = 3000;
            Sword& leader = *MembersOf(player, 1).front();
            leader.hp = MostHealth(player, leader) / 4;
        });
        const RPlayerResultSlot leader = fight().result->player->party->slot.Get(1);
        EXPECT_TRUE(leader.is_level_up);
        EXPECT_EQ(leader.status, InjuryAt(leader.hp, leader.hp_max));
    }
}

TEST_F(ServerBattle, AUnitWithoutSoldiersStaysWithItsSwordUntilThePartyIsHome)
{
    begin("veteran");
    meet(1, {.difficulty = 24, .seed = 1});
    // One soldier is left in each unit, so a single loss empties it. A 0 among the soldiers is a
    // place without a unit and has to be skipped.
    edit([](Player& player) {
        for (Sword* const sword : MembersOf(player, 1)) {
            SetFatigue(player, *sword, SwordData::FATIGUE_NORMAL);
            for (const int unit : sword->soldiers) {
                if (unit != 0)
                    GetEquipment(player, unit).soldiers_left = 1;
            }
        }
    });
    const BattleRecord battle = fight();
    const auto& slots = battle.result->player->party->slot;
    const auto hit = std::ranges::find_if(slots, [](const auto& entry) { return entry.second.soldier1 == 0; });
    // Has to stop the test, since the slot found is dereferenced next.
    ASSERT_NE(hit, slots.end());
    const auto& [order, slot] = *hit;

    // A meal on the way must not clear the emptied unit away: the sword still names it, and it is
    // still listed, with 0 soldiers.
    const auto eaten = post<ItemSallyRecoverApi>("/item/sally_recover", {{"target_id", "1"}, {"consumable_id", "17"}});
    EXPECT_EQ(eaten.sword.Get(slot.serial_id).equip_serial_id1, slot.equip_serial_id1);
    EXPECT_EQ(eaten.equip.Get(*slot.equip_serial_id1).soldier, 0);
    // The sword leaves its party before the soldiers are brought home. The emptied unit must be
    // removed all the same, so the clearing can't rely on the party's members alone.
    edit([&](Player& player) {
        LeaveSortie(player);
        LeaveParty(player, slot.serial_id); // on the way, from an event's screen
        BringSoldiersHome(player);
    });
    EXPECT_FALSE(copyOfPlayer().Get<Army>().equipment.Contains(*slot.equip_serial_id1));
}

TEST_F(ServerBattle, OnlyASwordThatWentInGravelyWoundedBreaks)
{
    begin("veteran", "sword 61 level=20 party=3 amulet=2");
    std::vector<int> members;
    edit([&](Player& player) {
        members = GetParty(player, 3).members;
        // Four go in with 2 health: the leader, one without protection, one who gets amulet 1
        // here, and the wearer of the golden one. The second member is left as he was, to show
        // that a sword that was not gravely wounded survives.
        for (const size_t place : {0uz, 2uz, 3uz, 4uz})
            GetSword(player, members[place]).hp = 2;
        GetSword(player, members[3]).amulet = 1;
    });
    meet(3, {.difficulty = 32, .seed = 1});
    EXPECT_EQ(fight().result->rank, Rank::Lose);

    Player player = copyOfPlayer();
    // Who is kept from breaking comes home with 1 health. The unprotected sword is gone from the
    // army altogether, and the plain amulet has been spent for its wearer.
    EXPECT_EQ(GetSword(player, members[0]).hp, 1) << "the leader";
    EXPECT_EQ(GetSword(player, members[1]).hp, 1);
    EXPECT_FALSE(player.Get<Army>().swords.Contains(members[2]));
    EXPECT_EQ(GetSword(player, members[3]).hp, 1);
    EXPECT_EQ(GetSword(player, members[3]).amulet, 0);
    EXPECT_TRUE(player.Get<Army>().swords.Contains(members[4])) << "the golden amulet's wearer";
}

TEST_F(ServerBattle, WhomAPlainAmuletSavedStaysInTheLine)
{
    begin("veteran");
    Matchup sides = matchup(1, {.difficulty = 30, .seed = 3});
    Member& weak = sides.player.fighters[1].member;
    // With 1 health left, the next wound calls for the amulet.
    weak.hp = 1;
    weak.item_id = Item::AMULET;
    int rescues = 0;
    for (uint64_t seed = 1; seed <= 20; ++seed) {
        const BattleRecord battle = Fight(sides, seed);
        // A slot that still has its item shows that the amulet was not needed in this battle. The
        // count at the end makes sure that it was in some other.
        if (battle.result->player->party->slot.Get(weak.party_order).item_id)
            continue;
        ++rescues;
        // Looked at in the last attack of the battle, so the rescued sword must not be shown as
        // dead at any later point than his rescue either.
        EXPECT_GT(battle.battle.back().attacks.back().player.Get(weak.party_order), BattleData::THUMBNAIL_POS_DEATH);
    }
    EXPECT_GT(rescues, 0);
}

TEST_F(ServerBattle, SparringGivesExperienceAndHurtsNobody)
{
    begin("veteran");
    EXPECT_TRUE(isRefused("/battle/practicebattle", {{"formation_id", "1"}}));
    // The same request was refused a line above, for want of a challenge.
    edit([](Player& player) { ChallengeToSparring(player, 3, 1, SideOf(player, 1, 2)); });
    Player before = copyOfPlayer();
    const BattleRecord battle = fight("/battle/practicebattle");
    Player after = copyOfPlayer();

    EXPECT_EQ(after.Get<Sparring>().ranks.Get(1), int(Rank::Lose));
    for (const auto& [order, slot] : battle.result->player->party->slot) {
        // Our side is wholly defeated in the record, and yet the stored swords keep their health
        // and soldiers and gain experience. Health may even be higher, as a new level adds some.
        EXPECT_EQ(slot.status, BattleData::DEFEATED);
        EXPECT_GE(GetSword(after, slot.serial_id).hp, GetSword(before, slot.serial_id).hp);
        EXPECT_EQ(GetSword(after, slot.serial_id).soldiers, GetSword(before, slot.serial_id).soldiers);
        EXPECT_GT(GetSword(after, slot.serial_id).exp, GetSword(before, slot.serial_id).exp);
    }
}

TEST_F(ServerBattle, TheFirstBattleWoundsBothSwordsAndOneFightsInEarnest)
{
    for (const int firstSword : {85, 89, 93, 95, 101}) {
        // The doubled braces come out of Format as single ones, so the script sets the profile to
        // {"tutorial": 6}. Each of the five starting swords gets a new player, with a second sword
        // at his side.
        begin("recruit", Format("change 85 form={}\nsword 1 party=1\nset Profile {{\"tutorial\": 6}}", firstSword));
        // Going forward has to come before the battle, as it supplies the enemy and the scouted
        // formation. Formation 1 must have the advantage over that one, measured against 1 facing
        // itself.
        const int enemyFormation = post<SallyForwardApi>("/tutorial/forward").scout->formation_id;
        EXPECT_GT(StanceOf(1, enemyFormation).attack, StanceOf(1, 1).attack) << "the fox says to choose the first";
        const BattleRecord battle = fight("/tutorial/battle");
        const auto& slots = battle.result->player->party->slot;
        EXPECT_TRUE(IsWon(battle));
        EXPECT_EQ(battle.tutorial, int(TutorialStep::Battle));
        // The battle has to be won and still wound both swords, with at least one of them shown as
        // serious, whichever sword was chosen at the start.
        EXPECT_TRUE(slots.Get(1).status > 0 && slots.Get(2).status > 0) << firstSword;
        EXPECT_TRUE(slots.Get(1).is_serious || slots.Get(2).is_serious) << firstSword;
    }
}

}

}
