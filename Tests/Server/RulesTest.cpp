/*
 * Checks the rules of the castle mostly by calling them on a player, without a request in between.
 * Where a test works on a copy of the player, its changes are seen in that copy alone; what has to
 * last while the clock moves on goes through edit and is read back from a new copy. A rule that
 * isn't met throws a Refusal. The newcomer's castle has two swords in one party and 500 money, and
 * many of the expected numbers are reckoned from that.
 */
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Experience.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Tallies.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {
namespace {

using ServerRules = ServerTest;
constexpr int LEADER = 1; // the first sword's serial id

TEST_F(ServerRules, TheVeteranHasEveryFormAndEveryCondition)
{
    begin("veteran");
    Player player = copyOfPlayer();
    std::set<int> forms;
    std::set<SwordStatus> statuses;
    for (const auto& [serialId, sword] : SwordRecords(player)) {
        forms.insert(sword.sword_id);
        statuses.insert(sword.status);
    }
    // Both directions are checked: each normal form is there, and no other row of the table is.
    for (const SwordMaster& row : Tables::All<SwordMaster>())
        EXPECT_EQ(forms.contains(row.SwordId), SwordData::GetIsNormalSword(row.SwordId)) << row.SwordId;
    using enum SwordStatus;
    EXPECT_EQ(statuses, (std::set {Normal, Repair, Leave, Conquest}));
    EXPECT_TRUE(IsMapOpen(player, 2, 4));
}

TEST_F(ServerRules, FromHisDayOnAWarriorCanBeForgedAndFound)
{
    const SwordMaster announced {.SwordId = 125, .BaseId = 125, .ReleasedAt = "2027-02-01"};
    EXPECT_FALSE(IsAvailable(announced, *ParseTime("2027-01-31 12:00:00")));
    // The day of release itself already counts.
    EXPECT_TRUE(IsAvailable(announced, *ParseTime("2027-02-01 12:00:00")));
}

TEST_F(ServerRules, WhatFindsNoRoomWaitsInTheGiftBox)
{
    // The newcomer has two swords, so a limit of 3 leaves room for one more, and 98 amulets leave
    // room for one.
    begin("newcomer", "set Profile {\"max_sword\": 3}\nitem 1 count=98");
    Player player = copyOfPlayer();
    const int waiting = CountGifts(player);
    const Granted swords = Grant(player, {ItemType::SWORD, 53, 2});
    ASSERT_EQ(swords.swords.size(), 2);
    EXPECT_TRUE(swords.swords[0].is_new && swords.swords[0].serial_id != 0);
    // The second sword is in the gift box. It has no serial id until it is taken out, and 0 says
    // so.
    EXPECT_TRUE(!swords.swords[1].is_new && swords.swords[1].serial_id == 0);
    GrantItem(player, Item::AMULET, 5);
    EXPECT_EQ(CountItem(player, Item::AMULET), 99);
    // Of the five amulets one fits and four wait.
    EXPECT_EQ(player.Get<GiftBox>().gifts.back().item.item_num, 4);
    EXPECT_EQ(CountGifts(player), waiting + 2);

    GrantItem(player, 10); // carpenter's tools
    // The castle was full with 3 swords. The tools are used as soon as they are granted: they make
    // room for ten more and none of them is left in the store.
    EXPECT_EQ(RoomFor(player, ItemType::SWORD, 53), 10);
    EXPECT_EQ(CountItem(player, 10), 0);
}

TEST_F(ServerRules, WhoeverIsTheFirstOfHisFormOrTheOnlyOneOfHisNameComesLocked)
{
    begin("newcomer");
    Player player = copyOfPlayer();
    const auto isLocked = [&player](int serialId) { return GetSword(player, serialId).protect != 0; };
    EXPECT_TRUE(isLocked(LEADER)) << "the first warrior";
    const Granted pair = Grant(player, {ItemType::SWORD, 53, 2});
    EXPECT_TRUE(isLocked(pair.swords[0].serial_id));
    EXPECT_FALSE(isLocked(pair.swords[1].serial_id));
    // A locked sword can't be given away or used up until it is unlocked.
    EXPECT_THROW(RequireSpare(player, GetSword(player, pair.swords[0].serial_id)), Refusal);

    for (const NewSword& lost : pair.swords)
        RemoveSword(player, lost.serial_id);
    // The lock depends on who is there now and not on who has ever been, so the same form is
    // locked again once the others are gone.
    EXPECT_TRUE(isLocked(GrantSword(player, 53).serial_id)) << "he comes again after a loss";
}

TEST_F(ServerRules, ASurplusWaitsInPortionsAndJoinsWhatWaitsAlready)
{
    begin("newcomer", "set Profile {\"max_sword\": 2}\nset GiftBox {\"gifts\": []}");
    Player player = copyOfPlayer();
    const auto waiting = [&player] {
        std::vector<int> counts;
        for (const Gift& gift : player.Get<GiftBox>().gifts)
            counts.push_back(gift.item.item_num);
        return counts;
    };
    GrantItem(player, 17, 99 + 40); // of which 99 can be held
    // 139 come in, 99 are held and 40 wait, in portions of at most 33.
    EXPECT_EQ(waiting(), (std::vector {33, 7}));
    GrantItem(player, 17, 30);
    // The 30 fill up the last portion first: 7 and 30 are 37, which makes 33 and 4.
    EXPECT_EQ(waiting(), (std::vector {33, 33, 4}));
    Grant(player, {ItemType::SWORD, 53, 3});
    // The castle is full with its two swords, so all three wait, each as a gift of its own.
    EXPECT_EQ(waiting(), (std::vector {33, 33, 4, 1, 1, 1}));
    GrantItem(player, 31, 9999 / 2 * 6); // chest keys for all radishes that can be held
    // Portions of 33 would make hundreds of gifts out of these 29994 keys, so theirs have to be
    // larger.
    EXPECT_LT(waiting().size(), 100u) << "so many are received at once";
}

TEST_F(ServerRules, OnlyTheFirstFormOfASwordIsAFirstMeeting)
{
    begin("newcomer");
    Player player = copyOfPlayer();
    const auto add = [&player](int swordId) {
        const NewSword sword = AddSword(player, swordId);
        return std::pair(sword.is_new, sword.is_first);
    };
    EXPECT_EQ(add(29), std::pair(true, true));
    EXPECT_EQ(add(29), std::pair(false, false));
    // 31 is another form of the sword 29: new as a form, but no first meeting.
    EXPECT_EQ(add(31), std::pair(true, false)); // tempered
}

TEST_F(ServerRules, NobodyPaysWithWhatIsNotThere)
{
    begin("newcomer", R"(set Inventory {"paid_points": 100, "free_points": 30})");
    Player player = copyOfPlayer();
    // Each price misses by a different rule: 501 is one more than the money held, a negative price
    // would pay the buyer, 131 is one more than the 100 and 30 points together, and a sword isn't
    // a means of payment.
    for (const RItemAmount price : std::initializer_list<RItemAmount> {{ItemType::MONEY, 0, 501},
                                                                       {ItemType::MONEY, 0, -1},
                                                                       {ItemType::CONSUMABLES, 3, 1},
                                                                       {ItemType::RESOURCE, 6, 1},
                                                                       {ItemType::KOSHU_GOLD, 0, 131},
                                                                       {ItemType::SWORD, 85, 1}})
        EXPECT_THROW(Pay(player, price), Refusal) << price.item_type;
    // Ten times 2 to the 30th doesn't fit into an int. The product is refused before it could wrap
    // round to a small or negative cost.
    EXPECT_THROW(Resources {.steel = 1 << 30} * 10, Refusal);
    Pay(player, {ItemType::KOSHU_GOLD, 0, 50});
    // The 30 free points go first and the other 20 come out of the paid ones, which leaves 80 and
    // 0.
    EXPECT_EQ(std::pair(CurrencyRecord(player).point, CurrencyRecord(player).point_free), std::pair(80, 0));
}

TEST_F(ServerRules, ResourcesComeInUpToTheLimitAndTalliesBeginAnewEachPeriod)
{
    now = *ParseTime("2026-11-29 23:59:00");
    begin("newcomer");
    edit([](Player& player) {
        // The tally below shows 100, so the bill isn't counted among the resources used.
        PayResources(player, {.charcoal = 100, .bill = 1});
        GrantResources(player, {.steel = 5000});
    });
    const auto tallies = [this] {
        Player player = copyOfPlayer();
        const auto of = [&player](Period period) { return TallyOf(player, Tally::ResourcesUsed, period); };
        return std::array {of(Period::Today), of(Period::ThisMonth), of(Period::Ever)};
    };
    EXPECT_EQ(tallies(), (std::array {100, 100, 100}));
    now += MINUTE;
    // One minute past 23:59 it is the 30th: a new day in the same month. Another day later
    // December begins, and the month's tally is empty too.
    EXPECT_EQ(tallies(), (std::array {0, 100, 100}));
    now += DAY;
    EXPECT_EQ(tallies(), (std::array {0, 0, 100}));
    Player player = copyOfPlayer();
    const RResource held = ResourceRecord(player);
    // In the time that has passed the charcoal has grown back as far as its limit.
    EXPECT_EQ(std::tuple(held.charcoal, held.steel, held.bill), std::tuple(held.max_resource, 5900, 8));
}

TEST_F(ServerRules, ASwordGrowsWithItsWoundsUntilItsNextForm)
{
    begin("newcomer");
    Player player = copyOfPlayer();
    Sword& sword = GetSword(player, LEADER);
    sword.hp -= 7;
    EXPECT_FALSE(AddExperience(player, sword, 1).is_level_up);
    // The experience already gathered is subtracted, so that the sword lands exactly on the first
    // point of level 3.
    EXPECT_FALSE(AddExperience(player, sword, ExperienceFor(85, 3) - sword.exp).evolution);
    // A higher level brings more health, but the 7 points of the wound stay missing.
    EXPECT_EQ(sword.hp, StatsOf(sword).hp - 7);
    const Growth growth = AddExperience(player, sword, ExperienceFor(85, 20) - sword.exp);
    ASSERT_TRUE(growth.parameter_up && growth.evolution);
    EXPECT_EQ(std::pair(growth.parameter_up->before_level, growth.parameter_up->after_level), std::pair(3, 20));
    // The former form is recorded at level 20 with its wound; the new form begins with full
    // health.
    EXPECT_EQ(growth.former->hp, StatsAt(85, 20).hp - 7);
    EXPECT_EQ(sword.sword_id, 87);
    EXPECT_EQ(sword.hp, growth.evolution->hp_max);
    EXPECT_FALSE(AddExperience(player, sword, 1ll << 40).evolution);
    // Experience beyond the last level is cut off at what level 99 needs, even when the amount is
    // larger than an int.
    EXPECT_EQ(std::pair(sword.level, sword.exp), std::pair(99, ExperienceFor(87, 99)));

    const int room = RoomToEnhance(sword).atk;
    // Of the 1000 only what there is room for is added, and the return value tells how much that
    // was.
    EXPECT_EQ(Enhance(sword, {.atk = 1000}).atk, room);
    EXPECT_EQ(SwordRecord(player, sword).atk_up, 0);
    EXPECT_EQ(AddPlayerExperience(player, 150).level_up_money, 200);
    // The 200 for the new levels come on top of the newcomer's 500.
    EXPECT_EQ(std::pair(player.Get<Profile>().level, CurrencyRecord(player).money), std::pair(3, 700));
}

TEST_F(ServerRules, NobodyRestsOnAnExpedition)
{
    begin("newcomer", "change 85 fatigue=10");
    now += 5 * MINUTE;
    edit([](Player& player) { StartJob(player, {.kind = JobKind::Expedition, .slot = 1}, 20 * MINUTE); });
    // One second is still missing, so the party is neither ready nor can its job be finished.
    now += 20 * MINUTE - 1;
    edit([](Player& player) {
        EXPECT_THROW(RequireReady(player, 1), Refusal);
        EXPECT_THROW(FinishJob(player, JobKind::Expedition, 1), Refusal);
        // Slot 1 is taken by the party that is away, and the newcomer has no party 0 or 2 to send.
        for (const int slot : {0, 1, 2})
            EXPECT_THROW(StartJob(player, {.kind = JobKind::Expedition, .slot = slot}, 1), Refusal) << slot;
    });
    now += 1;
    edit([](Player& player) { FinishJob(player, JobKind::Expedition, 1); });
    now += 2 * MINUTE;
    Player player = copyOfPlayer();
    // He recovers one point a minute at home: 10 and the 5 minutes before, nothing for the 20 on
    // the way, and the 2 minutes after make 17.
    EXPECT_EQ(FatigueOf(player, GetSword(player, LEADER)), 17);
}

TEST_F(ServerRules, APieceHasOneWearerAndOutlivesIt)
{
    begin("newcomer");
    Player player = copyOfPlayer();
    const int other = MembersOf(player, 1)[1]->serial_id; // a dagger, with one slot
    const int soldiers = GetSword(player, LEADER).soldiers[0];
    const int riders = AddEquipment(player, 16);
    // In turn: a slot the dagger doesn't have, soldiers in the place of the horse, riders that a
    // dagger can't lead, and a piece that doesn't exist.
    for (const auto& [slot, piece] : {std::pair(2, soldiers), {HORSE_SLOT, soldiers}, {1, riders}, {1, 9999}})
        EXPECT_THROW(Equip(player, GetSword(player, other), slot, piece), Refusal) << slot << ' ' << piece;
    // No need to take the soldiers off the leader first: putting them on another sword empties his
    // slot.
    Equip(player, GetSword(player, other), 1, soldiers);
    EXPECT_EQ(GetSword(player, LEADER).soldiers[0], 0);
    // 87 is what 85 grows into, and two forms of one sword can't be in the same party.
    EXPECT_THROW(JoinParty(player, 1, AddSword(player, 87).serial_id), Refusal) << "a form of the leader";

    RemoveSword(player, LEADER);
    // The loss of the leader moves the other sword up to his place, and the office of secretary
    // passes to it as well.
    EXPECT_EQ(GetParty(player, 1).members, (std::vector {other, 0, 0, 0, 0, 0}));
    EXPECT_EQ(player.Get<Profile>().secretary, other);
    EXPECT_EQ(CountItem(player, Item::AMULET), 1);
}

}
}
