/*
 * Drives the requests for parties, presets and equipment against the veteran's castle and compares
 * what the stored army looks like before and after. The helpers build the form fields and read the
 * army, a fresh copy at each call, so a value kept from before a request still shows the old
 * state. Where no request brings about a situation, a test changes the player directly with edit.
 * Places in a party count from 1, the vectors behind them from 0, and 0 as a member is an empty
 * place.
 */
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Records/Swords/EquipApi.h"
#include "Scripts/Records/Swords/SwordApi.h"
#include "Server/Rules/Guests.h"
#include "Server/Rules/Parties.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

namespace {

class PartyPaths : public ServerTest {
protected:
    PartyPaths() { begin("veteran"); }

    static Request::Values form(std::initializer_list<std::pair<const char*, int>> inFields)
    {
        Request::Values values;
        for (const auto& [name, value] : inFields)
            values[name] = std::to_string(value);
        return values;
    }
    static Request::Values place(int inPartyNo, int inOrder, int inSerialId)
    {
        return form({{"party_no", inPartyNo}, {"order", inOrder}, {"serial_id", inSerialId}});
    }

    Army army() { return copyOfPlayer().Get<Army>(); }
    std::vector<int> members(int inPartyNo) { return army().parties[size_t(inPartyNo - 1)].members; }
    Sword member(int inPartyNo, int inOrder) { return army().swords[members(inPartyNo)[size_t(inOrder - 1)]]; }
    int swordOfForm(int inSwordId)
    {
        Army all = army();
        // The search takes the first sword of this form and its result is dereferenced unchecked,
        // so the castle must hold one.
        return std::ranges::find(all.swords, inSwordId, [](const auto& entry) { return entry.second.sword_id; })->first;
    }
};

TEST_F(PartyPaths, PlacingSwapsAcrossPartiesAndKeepsTheRules)
{
    const std::vector<int> first = members(1), second = members(2), third = members(3);
    // The sword from place 3 of the second party goes to place 2 of the first, and the one that
    // stood there takes its old place.
    post("/party/setsword", place(1, 2, second[2]));
    EXPECT_EQ(members(1)[1], second[2]);
    EXPECT_EQ(members(2)[2], first[1]);

    // Place 5 of the third party is empty, so a swap would bring nobody back to the place the
    // leader came from.
    EXPECT_TRUE(isRefused("/party/setsword", place(3, 5, first[0]))) << "the first party would lose its leader";
    EXPECT_TRUE(isRefused("/party/setsword", place(3, 5, third[0]))) << "so would the third";
    EXPECT_TRUE(isRefused("/party/setsword", place(1, 2, swordOfForm(85)))) << "another form of the leader";
    EXPECT_TRUE(isRefused("/party/setsword", place(3, 5, swordOfForm(103)))) << "in training";
    EXPECT_TRUE(isRefused("/party/setsword", place(3, 5, members(4)[1]))) << "on an expedition";
    EXPECT_TRUE(isRefused("/party/setsword", place(4, 5, third[1])));
    EXPECT_TRUE(isRefused("/party/partyreplacement", form({{"before_party_no", 3}, {"after_party_no", 4}})));
}

TEST_F(PartyPaths, ALeaderGoesLastAndThatOfTheFirstPartyNever)
{
    const std::vector<int> first = members(1), third = members(3);
    EXPECT_TRUE(isRefused("/party/removesword", place(1, 2, first[2])));
    EXPECT_TRUE(isRefused("/party/removesword", place(1, 7, first[2])));
    EXPECT_TRUE(isRefused("/party/removesword", place(4, 2, members(4)[1]))) << "on an expedition";
    EXPECT_TRUE(isRefused("/party/removesword", place(3, 1, third[0])));
    // The leader goes last: with others still in the party his removal was refused just above.
    for (const int order : {2, 3, 4, 1})
        post("/party/removesword", place(3, order, third[size_t(order - 1)]));
    // The third party is empty by now, and an exchange would leave the first without anybody.
    EXPECT_TRUE(isRefused("/party/partyreplacement", form({{"before_party_no", 3}, {"after_party_no", 1}})));

    post("/party/partydissolution", form({{"party_no", 1}}));
    EXPECT_EQ(members(1), (std::vector {first[0], 0, 0, 0, 0, 0}));
    EXPECT_TRUE(isRefused("/party/removesword", place(1, 1, first[0])));
}

TEST_F(PartyPaths, WhoeverIsTakenFromAPartyLeavesItALeader)
{
    const std::vector<int> second = members(2);
    post("/party/removesword", place(2, 2, second[1]));
    edit([&](Player& player) { LeaveParty(player, second[3]); });
    // Those who stay keep their places, so the gaps at 2 and 4 remain.
    EXPECT_EQ(members(2), (std::vector {second[0], 0, second[2], 0, second[4], second[5]}));
    edit([&](Player& player) { LeaveParty(player, second[0]); });
    // The next one present, from place 3, moves up to lead. His old place becomes empty and nobody
    // else moves.
    EXPECT_EQ(members(2), (std::vector {second[2], 0, 0, 0, second[4], second[5]}));
}

TEST_F(PartyPaths, AGuestIsInNoPreset)
{
    edit([](Player& player) {
        LeaveParty(player, player.Get<Army>().parties[2].members[1]);
        WelcomeGuest(player, 3, 117, 0);
    });
    // The guest was the last to come, so the last serial id given is his.
    const int guest = army().last_serial_id;
    // Without this the loop below would also pass if the guest had never joined.
    ASSERT_TRUE(Contains(members(3), guest));
    const auto presets = post<PartySetPresetApi>("/party/set_preset", form({{"preset_no", 1}, {"party_no", 3}})).preset;
    for (const auto& [order, slot] : presets.Get(1).party)
        EXPECT_NE(slot.serial_id, guest);
}

TEST_F(PartyPaths, APresetBringsBackWhatCanBeHad)
{
    const auto preset = form({{"preset_no", 2}, {"party_no", 1}});
    const auto check = [&](const Request::Values& fields) {
        return post<PartyCheckPresetApi>("/party/check_preset", fields).impossible;
    };
    // The reply is keyed by place, and an entry there names what can't be had.
    EXPECT_TRUE(check(preset)[1].serial_id) << "an empty preset has no leader";
    EXPECT_TRUE(isRefused("/party/reflect_preset", preset));

    const std::vector<int> first = members(1);
    const Sword second = member(1, 2);
    post("/party/edit_preset_name", {{"preset_no", "2"}, {"preset_name", "春の陣！🌸"}});
    EXPECT_EQ(post<PartySetPresetApi>("/party/set_preset", preset).preset.Get(2).preset_name, "春の陣！🌸");
    EXPECT_TRUE(check(preset).IsEmpty());
    EXPECT_TRUE(check(form({{"preset_no", 2}, {"party_no", 2}}))[1].serial_id) << "the first party keeps its leader";

    // Four things now stand in the way of the preset: the soldiers and horses are taken off, the
    // party is dissolved down to its leader, the horse of the second sword goes to another party's
    // leader, and the sixth sword is gone for good.
    post("/party/releaseequip", {{"type", "1,2"}, {"target", "1"}});
    post("/party/partydissolution", form({{"party_no", 1}}));
    post("/equip/setequip", form({{"serial_id", second.horse}, {"sword_serial_id", members(2)[0]}, {"slot_no", 0}}));
    edit([&](Player& player) { RemoveSword(player, first[5]); });
    auto impossible = check(preset);
    // Only what is really out of reach is reported: the horse that another sword wears and the
    // sword that was lost. The soldiers lie free and can be put on again.
    EXPECT_TRUE(impossible[2].horse_id && impossible[6].serial_id);
    EXPECT_FALSE(impossible[1].serial_id || impossible[2].equip_id1);

    post("/party/reflect_preset", preset);
    EXPECT_EQ(members(1), (std::vector {first[0], first[1], first[2], first[3], first[4], 0}));
    // The kind of soldiers is compared and not the serial id, so another piece of the same kind
    // will do.
    EXPECT_EQ(army().equipment[member(1, 2).soldiers[0]].equip_id, army().equipment[second.soldiers[0]].equip_id);
    EXPECT_EQ(member(1, 2).horse, 0);
    EXPECT_EQ(member(1, 2).amulet, second.amulet);
}

TEST_F(PartyPaths, SwordsThatAreAwayKeepWhatTheyWear)
{
    const Sword away = member(4, 1), leader = member(1, 1);
    EXPECT_TRUE(
        isRefused("/equip/setequip",
                  form({{"serial_id", away.soldiers[0]}, {"sword_serial_id", leader.serial_id}, {"slot_no", 1}})));
    EXPECT_TRUE(isRefused("/equip/removeall", form({{"sword_serial_id", away.serial_id}})));
    EXPECT_TRUE(isRefused("/sword/secretary", form({{"serial_id", away.serial_id}})));

    auto reply = post<PartyReleaseEquipApi>("/party/releaseequip", {{"type", "1,3,4"}, {"target", "0"}});
    // The request strips the leader of the first party, but the sword on the expedition keeps its
    // soldiers.
    EXPECT_EQ(member(4, 1).soldiers, away.soldiers);
    EXPECT_EQ(member(1, 1).soldiers, std::vector<int>(4));
    // Type 2 is the horse. It isn't among the types sent, so the leader keeps it.
    EXPECT_EQ(member(1, 1).horse, leader.horse);
    EXPECT_EQ(reply.item_list[2].num, 4);
    EXPECT_EQ(reply.artifact[leader.artifacts[0]].equip_sword_serial_id, 0);
}

TEST_F(PartyPaths, AnInscribedRelicCanBePassedOn)
{
    const Sword leader = member(1, 1), other = member(1, 2);
    const int relic = leader.artifacts[0];
    // The relic is inscribed with the base form of its present wearer, and must still go to a
    // sword of another form.
    edit([&](Player& player) { GetArtifact(player, relic).fixed_sword_base_id = SwordRow(leader.sword_id).BaseId; });
    post("/equip/setartifact",
         form({{"artifact_serial_id", relic}, {"sword_serial_id", other.serial_id}, {"slot_no", 1}}));
    EXPECT_EQ(member(1, 2).artifacts[0], relic);
    // The relic moves: its former wearer's slot becomes empty.
    EXPECT_EQ(member(1, 1).artifacts[0], 0);
}

TEST_F(PartyPaths, ARelicGivesHealthAndLeavesWoundsAsTheyAre)
{
    const int relic = member(1, 1).artifacts[0], wearer = member(1, 1).serial_id;
    edit([&](Player& player) { GetSword(player, wearer).hp -= 5; });
    const auto health = [&] {
        Player player = copyOfPlayer();
        const Sword& sword = GetSword(player, wearer);
        const int most = SwordRecord(player, sword).hp_max;
        // The first number is what the relic adds to the greatest health, the second is how much
        // health is missing.
        return std::pair(most - StatsOf(sword).hp, most - sword.hp);
    };
    const auto takeOff = [&] { post("/party/releaseequip", {{"type", "4"}, {"target", "1"}}); };
    const auto putOn = [&] {
        post("/equip/setartifact", form({{"artifact_serial_id", relic}, {"sword_serial_id", wearer}, {"slot_no", 1}}));
    };
    EXPECT_EQ(health(), std::pair(4, 5));
    takeOff();
    // The greatest health falls by 4 and the present health with it, so the same 5 are missing.
    EXPECT_EQ(health(), std::pair(0, 5));
    putOn();
    EXPECT_EQ(health(), std::pair(4, 5));

    edit([&](Player& player) { GetSword(player, wearer).hp = 2; });
    takeOff();
    // Health of 2 less the relic's 4 would be -2, so it stops at 1.
    EXPECT_EQ(member(1, 1).hp, 1);
    putOn();
    // Putting the relic on again has to restore the 2 from before. Simply adding 4 to the 1 that
    // is left would heal him to 5, and relics could be used for repairs.
    EXPECT_EQ(member(1, 1).hp, 2);
}

TEST_F(PartyPaths, AutomaticEquipmentTakesTheBestOfWhatIsFree)
{
    const int dagger = swordOfForm(1);
    const auto equip = [&](int prefersShooters) {
        post("/equip/autosetequip", form({{"sword_serial_id", dagger}, {"is_firstattack", prefersShooters}}));
        Army all = army();
        // Each call equips the same dagger again, so the second answer replaces the first.
        return all.equipment[all.swords[dagger].soldiers[0]].equip_id;
    };
    const Sword leader = member(1, 1);
    EXPECT_TRUE(Contains(std::vector {3, 27, 30}, equip(1)));
    EXPECT_EQ(equip(0) % 3, 0) << "of the highest rank";
    EXPECT_NE(army().swords[dagger].horse, 0);
    // The leader's pieces are worn and therefore not free, however good they are.
    EXPECT_EQ(member(1, 1).soldiers, leader.soldiers);
    EXPECT_EQ(member(1, 1).horse, leader.horse);
}

}

}
