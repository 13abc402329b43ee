/*
 * Checks two events in which a squad is fought first and paid for afterwards, the raid on the
 * front and the mock siege. A test sets out, which opens a sortie with an encounter, then fight
 * sets the strength of that encounter and fights it, and the eventreturn request settles the
 * experience. The order matters, since fight changes the open encounter and the pay needs a
 * battle. Other tests look at the front itself, its marks and its news. Some repeat many battles
 * to check how strong the squads are, where newcomers stand and what can happen in a battle.
 */
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Scripts/Records/Sorties/SallyRaidApi.h"
#include "Server/Battle/Fight.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Server/Rules/Swords.h"
#include "Server/Rules/Tallies.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

namespace {

using Rank = BattleData::Rank;
using SettleUp = SallyEventReturnApi::RDefensiveBattle::RSettleUp;

constexpr int SUPPORT_ITEM = 48, EXPERIENCE_ITEM = 49;

class TenTurnsBattles : public ServerTest {
protected:
    // The progress code comes from the page of the front, so that is asked for first. inItems
    // holds item numbers with commas between them, as in 48,49, and an empty text takes none
    // along.
    SallyRaidSallyApi joinRaid(const std::string& inItems = "", int inLine = 2, int inSquad = 1)
    {
        const std::string code = post<SallyRaidApi>("/sally/raid_main").progress_code;
        return post<SallyRaidSallyApi>("/sally/raid_sally",
                                       {{"event_id", "116"},
                                        {"event_field_id", std::to_string(inLine)},
                                        {"event_layer_id", std::to_string(inSquad)},
                                        {"progress_code", code},
                                        {"item_id", inItems}});
    }

    // Needs an open encounter, whose strength it changes before the battle: 1 makes an easy enemy,
    // while 20 and 44 serve as hard ones. No result is planted, so the outcome comes from the
    // fight itself.
    BattleBattleApi fight(int inDifficulty)
    {
        edit([&](Player& player) { player.Get<Sortie>().encounter->difficulty = inDifficulty; });
        return post<BattleBattleApi>("/battle/battle", {{"formation_id", "3"}, {"party_no", "0"}});
    }

    int64_t expOf(int inPlace)
    {
        Player player = copyOfPlayer();
        return MembersOf(player, 1).at(size_t(inPlace - 1))->exp;
    }
};

TEST_F(TenTurnsBattles, ACallThatNobodyCanAnswerIsNotMade)
{
    begin("watchman", "change 110 51 59 hp=1"); // in each of the other parties
    const SallyRaidSallyApi start = joinRaid("48");
    // Nothing was spent, as nobody is fit to help. In the next test, where the other parties are
    // healthy, the same player has one left after the call.
    EXPECT_EQ(*start.sally_item.Find(SUPPORT_ITEM), 2);
    EXPECT_FALSE(start.raid->support_item) << "whoever recovers before the battle would help for nothing";
}

TEST_F(TenTurnsBattles, TheRaidIsFoughtOnceAndPaidWhenTheGameAsks)
{
    begin("watchman");
    logIn();
    const SallyRaidSallyApi start = joinRaid("48,49");
    EXPECT_EQ(start.raid->support_item->support_item, SUPPORT_ITEM);
    EXPECT_EQ(start.raid->exp_up_item->consumable_id, EXPERIENCE_ITEM);
    EXPECT_EQ(*start.sally_item.Find(SUPPORT_ITEM), 1);

    auto resumed = post<SallyEventResumeApi>("/sally/eventresume");
    EXPECT_TRUE(resumed.is_encount);
    EXPECT_EQ(resumed.raid->image_id, start.raid->image_id);

    // The battle itself pays nothing. Until eventreturn the sortie is fought but unpaid, so a
    // second battle is refused, and the start at home says that there is something to resume.
    const int64_t before = expOf(1);
    const BattleBattleApi battle = fight(20);
    EXPECT_EQ(expOf(1), before);
    EXPECT_TRUE(isRefused("/battle/battle", {{"formation_id", "3"}, {"party_no", "0"}}));
    EXPECT_FALSE(post<SallyEventResumeApi>("/sally/eventresume").is_encount);
    EXPECT_TRUE(post<HomeStartUpApi>("/home/startup").is_resume);

    const auto raid = *post<SallyEventReturnApi>("/sally/eventreturn").raid;
    const SettleUp& settled = *raid.settle_up;
    EXPECT_EQ(settled.rank, battle.result->rank);
    const SettleUp::RScore& score = *settled.score;
    int sum = 0;
    // The total has to be the sum of these ten lines, and the same sum goes to the player and to
    // the second sword. No line has an old best yet, so one with any experience sets a new mark.
    for (const auto& line : {score.kill, score.damage_dealt, score.damage_taken, score.execute, score.critical,
                             score.serious, score.double_, score.support, score.companion, score.rest_turn}) {
        EXPECT_EQ(line->high_score, 0) << "the old one";
        EXPECT_EQ(line->is_high_score, line->exp > 0);
        sum += line->exp;
    }
    EXPECT_EQ(score.total->exp, sum);
    EXPECT_GT(score.support->exp, 0);
    EXPECT_EQ(settled.player->sword_exp, sum);
    const RPlayerResultSlot& second = settled.player->party->slot.Get(2);
    EXPECT_EQ(second.get_exp, sum);
    EXPECT_GE(second.get_bonus_exp, sum / 2);
    EXPECT_EQ(second.exp, expOf(2));
    EXPECT_FALSE(post<HomeStartUpApi>("/home/startup").is_resume);
    EXPECT_FALSE(post<SallyEventReturnApi>("/sally/eventreturn").raid);
}

TEST_F(TenTurnsBattles, ThePayTellsOfHealthThatASwordHasGainedSinceTheBattle)
{
    begin("watchman");
    logIn();
    joinRaid();
    const int serialId = fight(1).result->player->party->slot.Get(1).serial_id;
    // The sword gains health between battle and pay, so a reply built from values kept since the
    // battle would no longer agree with the stored sword.
    edit([=](Player& player) { GrantToSword(player, serialId, {ItemType::STATUS_UP, 1, 1}); });
    const auto raid = *post<SallyEventReturnApi>("/sally/eventreturn").raid;
    Player player = copyOfPlayer();
    EXPECT_EQ(raid.settle_up->player->party->slot.Get(1).hp, GetSword(player, serialId).hp);
}

TEST_F(TenTurnsBattles, TheBestMarksOutlastTheRaid)
{
    begin("watchman", R"(set RunningEvent {"event_id": 116, "ends_at": 4102444800})");
    logIn();
    const auto fightForTotal = [this] {
        joinRaid();
        fight(1);
        return *post<SallyEventReturnApi>("/sally/eventreturn").raid->settle_up->score->total;
    };
    const int first = fightForTotal().exp;
    // Moves the raid by its times: one that ended at 100 would now both start and end at 101. That
    // stands for another raid, in which the first total must still come back as the best mark.
    edit([](Player& player) {
        auto& raid = player.Get<RunningEvent>();
        raid.starts_at = ++raid.ends_at;
    });
    EXPECT_EQ(fightForTotal().high_score, first);
}

TEST_F(TenTurnsBattles, TheNextLoginPaysABattleWhoseRaidIsOver_AndTellsSo)
{
    begin("watchman", Format(R"(set RunningEvent {{"event_id": 116, "ends_at": {}}})", now + HOUR));
    logIn();
    joinRaid();
    fight(1);
    const int before = copyOfPlayer().Get<Profile>().exp;
    // Goes past the end, which was an hour away, without asking for the pay. The login has to pay
    // before it fills in level and experience, or its reply would lag behind the stored profile.
    now += DAY;
    const auto castle = post<LoginStartApi>("/login/start");
    const Profile profile = copyOfPlayer().Get<Profile>();
    EXPECT_GT(profile.exp, before);
    EXPECT_EQ(std::pair(castle.level, castle.exp), std::pair(profile.level, profile.exp));
}

TEST_F(TenTurnsBattles, TheFoxTellsOnceOfEachWayItCanEnd)
{
    begin("watchman");
    logIn();
    std::vector<std::string> told;
    // The first number is the strength of the enemy, the second the most health that the third
    // sword may have. The last pair repeats the one before it, so a story told twice would make
    // the list too long.
    for (const auto& [difficulty, healthOfThird] : {std::pair {1, 1000}, {1, 2}, {44, 1000}, {44, 1000}}) {
        edit([&](Player& player) {
            // Earlier battles may have left wounds, so all are healed before the cap is set. min
            // only lowers, so a cap of 1000 leaves a sword with less health as it is.
            for (Sword* const sword : MembersOf(player, 1))
                Heal(player, *sword);
            Sword& third = *MembersOf(player, 1)[2];
            third.hp = std::min(third.hp, healthOfThird);
        });
        joinRaid();
        fight(difficulty);
        for (const RInfoForSituation& info : post<SallyEventReturnApi>("/sally/eventreturn").raid->info)
            std::ranges::copy(info.file_name, std::back_inserter(told));
    }
    EXPECT_EQ(told, (std::vector<std::string> {"defence_result", "defence_held", "defence_hurt", "defence_lost"}));
}

TEST_F(TenTurnsBattles, TheFirstDefeatCostsMinutesInTheRepairRoom)
{
    begin("newcomer", R"(set RunningEvent {"event_id": 116, "ends_at": 4102444800})");
    logIn();
    for (const bool isFirst : {true, false}) {
        joinRaid();
        const BattleBattleApi battle = fight(20);
        ASSERT_EQ(battle.result->rank, Rank::Lose);
        post("/sally/eventreturn");
        Player player = copyOfPlayer();
        // Multiplies both sides to stay in whole numbers: with a full health of 40 a sword is well
        // from 34 on, as both products are then 3400. After the first defeat all must be well,
        // after the second at least one must not be.
        const auto isWell = [](const Sword* sword) { return sword->hp * 100 >= StatsOf(*sword).hp * 85; };
        EXPECT_EQ(std::ranges::all_of(MembersOf(player, 1), isWell), isFirst);
        EXPECT_EQ(battle.secretary_hp, MembersOf(player, 1)[0]->hp) << "who leads them, and is seen at home";
    }
}

// What the front shows in green is easier than what it shows in red, at any hour and on any line.
TEST_F(TenTurnsBattles, TheMarksOfTheFrontTellHowStrongItsSquadsAre)
{
    constexpr int BEGINNERS_SQUAD = 1, SQUADS = 3, HIGHEST_FOR_BEGINNERS = 8;
    begin("watchman");
    const auto settings = SettingsOf<EventSettings::SettingsColumnForRaid>(116);
    for (int change = 0; change < 3; ++change, now += 30 * MINUTE) {
        logIn();
        std::map<std::pair<int, DefenseLineStatus>, int> levels; // by squad and mark
        for (const auto& [lineId, line] : post<SallyRaidApi>("/sally/raid_main").field) {
            for (const auto& squad : settings.enemy_party_info) {
                // The level is the number after the first space of this text. substr keeps the
                // space, and stoi skips it.
                const std::string& level = squad.enemies.Get(int(line.enemy_type)).difficulty;
                if (squad.field_id == lineId)
                    levels[{squad.layer_id, line.progress}] = std::stoi(level.substr(level.find(' ')));
            }
        }
        // at throws if a mark is missing, so all three have to be seen on the front at each of the
        // three times, half an hour apart.
        for (int squad = BEGINNERS_SQUAD; squad <= SQUADS; ++squad) {
            EXPECT_LT(levels.at({squad, DefenseLineStatus::Advantage}),
                      levels.at({squad, DefenseLineStatus::Balanced}));
            EXPECT_LT(levels.at({squad, DefenseLineStatus::Balanced}),
                      levels.at({squad, DefenseLineStatus::Disadvantage}));
        }
        EXPECT_LE(levels.at({BEGINNERS_SQUAD, DefenseLineStatus::Disadvantage}), HIGHEST_FOR_BEGINNERS);
    }
}

TEST_F(TenTurnsBattles, TheNewsGoOnFromVisitToVisit)
{
    begin("watchman");
    logIn();
    std::vector<std::string> told;
    for (int visit = 0; visit < 5; ++visit) {
        const SallyRaidApi top = post<SallyRaidApi>("/sally/raid_main");
        std::ranges::copy(top.report->activity->first, std::back_inserter(told));
        for (int poll = 0; poll < 6; ++poll) {
            const auto info =
                post<SallyRaidCurrentInfo>("/sally/raid_current_info", {{"progress_code", top.progress_code}});
            std::ranges::copy(info.report->activity->stream, std::back_inserter(told));
        }
    }
    // Fifty in five visits makes ten for each on average, from its first page and six polls. The
    // set drops repeats, so equal sizes mean that no piece of news came twice.
    EXPECT_EQ(told.size(), 50u);
    EXPECT_EQ(std::set(told.begin(), told.end()).size(), told.size());
}

// The levels at the front can be trusted: a rested party usually holds out against a squad of its own, and falls to one
// that is far above it.
TEST_F(TenTurnsBattles, ASquadIsAMatchForAPartyOfItsLevel)
{
    constexpr int TRIES = 50;
    // The two levels serve the message alone, while mark and squad choose the enemy. The bounds
    // are included: 40 and TRIES ask for 40 to 50 wins.
    struct Case {
        const char* player;
        int partyNo, partyLevel; // stands in for the first
        DefenseLineStatus mark;
        int squad, squadLevel; // on the line that has this mark at this hour
        int leastWins, mostWins;
    };
    using enum DefenseLineStatus;
    for (const Case& one :
         {Case {"newcomer", 1, 2, Advantage, 1, 2, 40, TRIES}, Case {"newcomer", 1, 2, Advantage, 2, 10, 0, 5},
          Case {"veteran", 2, 39, Balanced, 2, 22, 45, TRIES}, Case {"veteran", 2, 39, Balanced, 3, 34, 25, TRIES},
          Case {"veteran", 2, 39, Disadvantage, 3, 70, 0, 30},
          Case {"veteran", 1, 63, Disadvantage, 3, 70, 40, TRIES}}) {
        begin(one.player, R"(set RunningEvent {"event_id": 116, "ends_at": 4102444800})");
        logIn();
        const auto lines = post<SallyRaidApi>("/sally/raid_main").field;
        const auto line =
            std::ranges::find_if(lines, [&](const auto& entry) { return entry.second.progress == one.mark; });
        joinRaid("", line->first, one.squad);
        // The members of the party to be tried take the places of party 1. They are healed and
        // rested, since wounds or fatigue would blur the comparison of levels.
        edit([&](Player& player) {
            GetParty(player, 1).members = GetParty(player, one.partyNo).members;
            for (Sword* const sword : MembersOf(player, 1)) {
                Heal(player, *sword);
                SetFatigue(player, *sword, RESTED);
            }
        });
        Encounter encounter = *copyOfPlayer().Get<Sortie>().encounter;
        int wins = 0;
        // Each try has its own seed and a fresh copy of the player, so that the battles differ and
        // no wound is carried over. The battle is called directly, without a request, and works on
        // that copy.
        for (int tries = 0; tries < TRIES; ++tries, ++encounter.seed) {
            Player player = copyOfPlayer();
            wins += IsWon(EventKind::Of(encounter.episode_id).Battle(player, encounter, 3));
        }
        EXPECT_TRUE(wins >= one.leastWins && wins <= one.mostWins)
            << "level " << one.partyLevel << " against " << one.squadLevel << ": " << wins;
    }
}

// A large enemy stands on several places, and the game puts each newcomer right behind those before him.
void expectRoom(const BattleBattleApi& inBattle)
{
    std::map<int, int> sizes;
    for (const auto& [order, member] : inBattle.enemy->party)
        sizes[order] = member.size;
    for (const auto& turn : inBattle.battle) {
        EXPECT_FALSE(turn.attacks.empty()) << "in turn " << turn.turn_num;
        if (!turn.replenishments)
            continue;
        const auto& newcomers = turn.replenishments->party;
        for (const auto& [order, member] : newcomers) {
            // Whoever held the place before is gone in any case. A sword_id of 0 means that nobody
            // follows him.
            sizes.erase(order);
            if (member.sword_id != 0)
                sizes[order] = member.size;
        }
        // next is the place right behind the enemies passed so far: with size 1 at place 1 and
        // size 3 at place 2, a newcomer belongs at place 5. Only newcomers are checked, as the
        // others were placed earlier.
        int next = 1;
        for (const auto& [order, size] : sizes) {
            if (newcomers.Contains(order))
                EXPECT_EQ(order, next) << "in turn " << turn.turn_num;
            next += size;
        }
    }
}

void noteSights(const BattleBattleApi& inBattle, std::set<std::string>& ioSights)
{
    ioSights.insert(Format("rank {}", int(inBattle.result->rank)));
    if (inBattle.battle.size() == 10)
        ioSights.insert("ten turns");
    // For a turn without replenishments an empty party stands in, so that the inner loop has
    // nothing to do.
    for (const auto& turn : inBattle.battle) {
        for (const auto& [order, member] :
             turn.replenishments ? turn.replenishments->party : decltype(inBattle.enemy->party)())
            ioSights.insert(member.size > 1 ? Format("general {}", member.sword_id) : "reserve");
        for (const auto& attack : turn.attacks) {
            if (attack.support)
                ioSights.insert(Format("help of party {}", attack.support->party_no));
            if (attack.is_companion)
                ioSights.insert("all together");
        }
    }
}

TEST_F(TenTurnsBattles, EnemiesComeAgainAndAgainAndFriendsHelp)
{
    begin("watchman");
    logIn();
    std::set<std::string> sights;
    // Divided by 3, the numbers give each strength from 8 to 27 three battles, 60 in all, so that
    // both easy and hard ones add to the sights.
    for (int number = 24; number < 84; ++number) {
        // Makes up for what a battle may take, the two items and the health, so that no battle
        // starts weaker for the ones before it.
        edit([](Player& player) {
            GrantItem(player, SUPPORT_ITEM);
            GrantItem(player, EXPERIENCE_ITEM);
            for (Sword* const sword : MembersOf(player, 1))
                sword->hp = StatsOf(*sword).hp;
        });
        joinRaid("48,49", 1);
        const BattleBattleApi battle = fight(number / 3);
        expectRoom(battle);
        noteSights(battle, sights);
        post("/sally/eventreturn");
    }
    for (const char* const sight : {"rank 2", "rank 3", "rank 4", "rank 5", "rank 6", "ten turns", "reserve",
                                    "general 100008", "help of party 2", "all together"})
        EXPECT_TRUE(sights.contains(sight)) << sight;
}

TEST_F(TenTurnsBattles, AlsoTheWeakestSquadBringsItsGeneral_AndCanBeBeatenWhole)
{
    begin("watchman");
    logIn();
    joinRaid();
    const BattleBattleApi battle = fight(1);
    expectRoom(battle);
    EXPECT_EQ(battle.result->rank, Rank::S);
    const auto score = *post<SallyEventReturnApi>("/sally/eventreturn").raid->settle_up->score;
    EXPECT_GT(score.execute->exp, 0);
    EXPECT_GT(score.rest_turn->exp, 0);
}

TEST_F(TenTurnsBattles, TheMockSiegeOpensItsNextGroundToThoseWhoHold)
{
    begin("watchman", R"(set RunningEvent {"event_id": 115, "ends_at": 4102444800})");
    logIn();
    // Uses send, not post, because refusals are expected here and the status has to be read. It is
    // 0 when the party may go.
    const auto setOut = [this](const std::string& field, const std::string& party) {
        return send("/sally/eventsally",
                    {{"event_id", "115"}, {"event_field_id", field}, {"party_no", party}, {"item_id", ""}});
    };
    EXPECT_NE(setOut("2", "1")["status"].Int(), 0);
    EXPECT_NE(setOut("1", "2")["status"].Int(), 0);
    EXPECT_EQ(setOut("1", "1")["kunren"]["image_id"].Int(), 31);
    EXPECT_EQ(post<SallyEventResumeApi>("/sally/eventresume").kunren->image_id, 31);
    fight(1);
    // The next ground is open as soon as the battle is won, before the pay is fetched.
    EXPECT_EQ(post<SallyApi>("/sally").event->now_field, 2);
    EXPECT_GT(post<SallyEventReturnApi>("/sally/eventreturn").kunren->settle_up->score->total->exp, 0);
    // This also opens the sortie that is still out when the event ends below.
    EXPECT_EQ(setOut("2", "1")["status"].Int(), 0);

    // Whoever is out when the event ends can still fight, and is paid.
    edit([](Player& player) { player.Get<RunningEvent>().ends_at = player.Now() - 1; });
    fight(1);
    EXPECT_TRUE(post<SallyEventReturnApi>("/sally/eventreturn").kunren->settle_up);
    // Both battles count, also the one fought after the end.
    EXPECT_EQ(TallyOf(copyOfPlayer(), Tally::PostsHeld), 2);
}

}

}
