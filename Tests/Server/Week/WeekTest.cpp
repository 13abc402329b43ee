#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Server/Battle/Fight.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Sorties/Battles.h"
#include "Server/Rules/Sorties/Enemies.h"
#include "Server/Rules/Sorties/Eras.h"
#include "Server/Rules/Sorties/EventFields.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Server/Rules/Swords.h"
#include "Server/Rules/Tallies.h"
#include "Tests/Server/Week/Beginner.h"
#include "Tests/Server/Week/Choices.h"

#include <numeric>

namespace LocalServer {

namespace {

constexpr int DAYS = 7, DAYS_OF_MONTHS = 75, SORTIES_OF_A_VISIT = 3;
constexpr size_t MAPS_OF_AN_ERA = 4;
constexpr std::array FIRST_SWORDS {85, 89, 93, 95, 101};

// Whoever changes the numbers sets $WEEKS to a few hundred, or $MONTHS to ten: so many castles are played then, and
// each prints its figures. Without $MONTHS nobody has so much time.
const char* const WEEKS = std::getenv("WEEKS");
const char* const MONTHS = std::getenv("MONTHS");

// How often the first party, healed and rested, beats the leader of a map that has this place among all.
int victoryPercent(Player inPlayer, int inDifficulty)
{
    for (Sword* const member : MembersOf(inPlayer, 1)) {
        Heal(inPlayer, *member);
        SetFatigue(inPlayer, *member, RESTED);
    }
    const Side party = SideOf(inPlayer, 1, 1);
    int victories = 0;
    for (uint64_t seed = 0; seed < 100; ++seed) {
        const Encounter leader {
            .episode_id = (inDifficulty + 3) / 4, .difficulty = inDifficulty, .is_boss = true, .seed = seed};
        victories += IsWon(Fight({.player = party, .enemy = EnemyParty(inPlayer, leader), .isBoss = true}, seed));
    }
    return victories;
}

// A morning and an evening in the castle each day. The vault opens on the fourth.
class FirstWeek : public Beginner, public testing::WithParamInterface<int> {
protected:
    void playDay(int inDay)
    {
        for (const Seconds hour : {8, 20}) {
            now = std::max(now, m_start + (inDay - 1) * DAY + hour * HOUR);
            visit(inDay, SORTIES_OF_A_VISIT);
        }
        if (WEEKS || MONTHS)
            printDay(inDay);
    }

    const Seconds m_start = now = *ParseTime("2026-12-17 00:00:00");

private:
    void printDay(int inDay)
    {
        Player player = copyOfPlayer();
        const Army& army = player.Get<Army>();
        const auto isAwake = [](const auto& entry) { return SwordRow(entry.second.sword_id).Symbol == 2; };
        const Resources& held = ResourcesOf(player);
        std::puts(
            Format("day {} maps={} level={} leader={} kinds={} awake={} relics={} least-resource={} help-bills={} "
                   "koban={} forged={} floors={}",
                   inDay, player.Get<Progress>().cleared_maps.size(), player.Get<Profile>().level,
                   MembersOf(player, 1).front()->level, Ranking(player).size(),
                   std::ranges::count_if(army.swords, isAwake), army.artifacts.Count(),
                   std::min({held.charcoal, held.steel, held.coolant, held.file}), CountItem(player, Item::HELP_BILL),
                   player.Get<Inventory>().money, TallyOf(player, Tally::Forgings), TallyOf(player, Tally::EventFloors))
                .c_str());
    }
};

INSTANTIATE_TEST_SUITE_P(Seed, FirstWeek, testing::Range(0, WEEKS ? std::atoi(WEEKS) : int(FIRST_SWORDS.size())));

TEST_P(FirstWeek, MakesAGame)
{
    foundCastle(FIRST_SWORDS[size_t(GetParam()) % FIRST_SWORDS.size()], uint64_t(GetParam()));
    const Player pupil = copyOfPlayer();
    for (int day = 1; day <= DAYS; ++day)
        playDay(day);

    // He may have to wait for a repair, but never for resources.
    EXPECT_EQ(penniless, 0);
    EXPECT_GE(outings.size(), 15u);

    // The first era is won early, with wounds.
    const auto last =
        std::ranges::find_if(outings, [](const Outing& one) { return one.map == MapKey(1, 4) && one.isCleared; });
    ASSERT_NE(last, outings.end());
    const std::span firstEra(outings.begin(), last + 1);
    const int wounds = std::accumulate(firstEra.begin(), firstEra.end(), 0,
                                       [](int sum, const Outing& one) { return sum + one.wounds; })
        / int(firstEra.size());
    EXPECT_TRUE(outings[0].isCleared || outings[1].isCleared);
    EXPECT_LE(last->day, 4);
    EXPECT_TRUE(wounds >= 3 && wounds <= 40) << wounds << " percent";

    if (WEEKS)
        std::puts(Format("era-day={} era-sorties={} era-wounds={}", last->day, firstEra.size(), wounds).c_str());

    // The tutorial's two swords are enough for the first map only, and each era asks for a stronger party.
    const Player& contender = victors.at(MapKey(1, 3));
    EXPECT_GE(victoryPercent(pupil, 1), 75);
    EXPECT_LE(victoryPercent(pupil, 4), 10);
    EXPECT_GE(victoryPercent(contender, 4), 20);
    EXPECT_LE(victoryPercent(contender, 8), 70);
    EXPECT_GE(victoryPercent(copyOfPlayer(), 8), 90);

    // The fox calls him to the running event at once, and some have no field with a single star.
    const EventFieldMaster twoStars {.Difficulty = 2};
    EXPECT_GE(victoryPercent(victors.at(MapKey(1, 2)), DifficultyOf(twoStars)), 75);

    Player player = copyOfPlayer();
    EXPECT_LT(player.Get<Progress>().cleared_maps.size(), 20u) << "most of the game is still ahead";
    EXPECT_GE(TallyOf(player, Tally::Forgings), DAYS) << "there is enough left over for a sword a day";
    using enum Tally;
    for (const Tally tally :
         {Logins, Sorties, Battles, Victories, BossVictories, Sparring, SparringVictories, ExpeditionsSent,
          ExpeditionsFinished, EquipmentMade, Repairs, Compositions, Duties, ResourcesUsed, EventFloors})
        EXPECT_GT(TallyOf(player, tally), 0) << int(tally);
    EXPECT_LT(player.Get<Inventory>().free_points, 500) << "he has been to the shop";
}

class FirstMonths : public FirstWeek { };

GTEST_ALLOW_UNINSTANTIATED_PARAMETERIZED_TEST(FirstMonths);
INSTANTIATE_TEST_SUITE_P(Seed, FirstMonths, testing::Range(0, MONTHS ? std::atoi(MONTHS) : 0));

TEST_P(FirstMonths, BringANewEraEveryWeekOrTwo)
{
    foundCastle(FIRST_SWORDS[size_t(GetParam()) % FIRST_SWORDS.size()], uint64_t(GetParam()));
    std::vector<int> eraDays;
    for (int day = 1; day <= DAYS_OF_MONTHS; ++day) {
        playDay(day);
        eraDays.resize(copyOfPlayer().Get<Progress>().cleared_maps.size() / MAPS_OF_AN_ERA, day);
    }
    for (const int day : eraDays)
        std::puts(Format("era-day={}", day).c_str());

    EXPECT_EQ(penniless, 0);
    ASSERT_GE(eraDays.size(), 7u) << "no era is a wall";
    EXPECT_GE(eraDays[3], 5);
    EXPECT_GE(eraDays[6], 15);
    Player player = copyOfPlayer();
    EXPECT_GE(Ranking(player).size(), 28u) << "rare swords are met";
}

}

}
