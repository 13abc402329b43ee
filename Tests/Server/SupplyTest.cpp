/*
 * Checks which supplies a player can use, buy and see, by sending requests to the local server and
 * comparing the replies with the stored player. Each test calls begin with the name of a prepared
 * player, and some add lines that alter his stock or swords. Further changes go into the stored
 * player through edit, while copyOfPlayer hands out a copy that later edits do not touch. The
 * server's time is the shared field now, which tests move to see sales and recovery change.
 */
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Records/Swords/SupplyApi.h"
#include "Server/Rules/Guests.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

using Supply = ServerTest;

TEST_F(Supply, NothingIsSpentOnWhatItCannotHelp)
{
    // The second of these lines empties the stock of item 17, on which the refusal marked "none
    // held" and the last check depend.
    begin("veteran", "change 47 level=99\nitem 17 count=0");
    std::string guest;
    // The serial number exists only once the guest has arrived, so the lambda passes it out by
    // reference.
    edit([&guest](Player& owner) { guest = std::to_string(WelcomeGuest(owner, 3, 117, 0).serial_id); });
    Player player = copyOfPlayer();
    const auto serialOf = [&](int partyNo, size_t place) {
        return std::to_string(GetParty(player, partyNo).members[place]);
    };
    const std::string fresh = serialOf(1, 5), tired = serialOf(3, 2), grown = serialOf(2, 2);
    const std::pair<const char*, Request::Values> refused[] {
        {"/supply/recover", {{"serial_id", fresh}, {"consumable_id", "37"}}},
        {"/supply/recover", {{"party_no", "3"}, {"consumable_id", "17"}}},      // none held
        {"/supply/recover", {{"serial_id", tired}, {"consumable_id", "3"}}},    // a party's
        {"/supply/recover", {{"serial_id", tired}, {"consumable_id", "1000"}}}, // no food
        {"/supply/addexp", {{"serial_id", grown}, {"consumable_id", "1000"}, {"num", "1"}}},
        {"/supply/addexp", {{"serial_id", tired}, {"consumable_id", "1000"}, {"num", "21"}}},
        {"/supply/addexp", {{"serial_id", tired}, {"consumable_id", "1000"}, {"num", "-1"}}},
        {"/supply/addexp", {{"serial_id", guest}, {"consumable_id", "1000"}, {"num", "1"}}},
        {"/supply/repair", {{"party_no", "3"}, {"consumable_id", "32"}}}, // at home
        {"/item/sally_recover", {{"target_id", "3"}, {"consumable_id", "3"}}},
        {"/item/recover", {{"party_no", "3"}, {"consumable_id", "32"}}},
        {"/item/recoversword", {{"serial_id", tired}, {"consumable_id", "3"}}},
    };
    for (const auto& [path, fields] : refused)
        EXPECT_TRUE(isRefused(path, fields)) << path << testing::PrintToString(fields);

    // On the road the game doesn't see that somebody has recovered by himself.
    const int salts = CountItem(player, 3451);
    // This request is answered, not refused, but the count in the reply must equal the one taken
    // before it, so the fresh sword costs no salts.
    EXPECT_EQ(post<SupplyInjectApi>("/supply/inject", {{"serial_id", fresh}, {"consumable_id", "3451"}}).item->num,
              salts);

    // The refused requests must have left the stock alone. With 20 of item 1000 held, the 21 asked
    // for above was one too many.
    const auto stock = post<SupplyApi>("/supply", {{"party_no", "3"}}).item;
    EXPECT_EQ(stock.Get(1000).num, 20);
    EXPECT_EQ(stock.Get(17).num, 0);
}

TEST_F(Supply, OnlyWhatIsSoldNowCanBeBoughtOnTheRoad)
{
    constexpr int DUMPLINGS = 3, RATIONS = 22, SALVE = 32;
    const std::pair<const char*, std::vector<int>> days[] {{"2026-11-10 12:00:00", {DUMPLINGS}},
                                                           {"2026-11-12 12:00:00", {DUMPLINGS, SALVE}},    // a survey
                                                           {"2027-02-04 12:00:00", {DUMPLINGS, RATIONS}}}; // by the sea
    for (const auto& [day, sold] : days) {
        now = *ParseTime(day);
        // Begun anew for each day, or the 99 salves set further down would still be held on the
        // next one.
        begin("veteran");
        const auto items = post<SupplyApi>("/supply", {{"party_no", "3"}}).item;
        for (const int id : {DUMPLINGS, RATIONS, SALVE})
            EXPECT_EQ(items.Get(id).is_shop, Contains(sold, id)) << day << ": " << id;
        edit([=](Player& player) { player.Get<Inventory>().items.Set(SALVE, 99); });
        const auto whenFull = post<SupplyApi>("/supply", {{"party_no", "3"}}).item;
        // A smaller order comes first. With 99 salves held, they stand before the rations on
        // 2026-11-12 alone, the one day here on which they are sold.
        EXPECT_EQ(whenFull.Get(SALVE).order < whenFull.Get(RATIONS).order, Contains(sold, SALVE)) << day;
    }
}

TEST_F(Supply, WhoeverFightsOnWhileVeryTiredIsWarnedAndThenBurnsOutUntilRestOrSaltsHelp)
{
    begin("veteran");
    Player player = copyOfPlayer();
    const int serialId = GetParty(player, 1).members.front();
    const std::string serial = std::to_string(serialId);
    const auto present = [&] { return post<SupplyApi>("/supply", {{"serial_id", serial}}).sword.Get(serialId); };
    // The six battles pass the fatigues 8, 7, 6, 5, 4 and 3. The first three bring no warning, the
    // fourth and fifth bring it, and the sixth is the burnout.
    const auto exhaust = [&] {
        edit([=](Player& player) { SetFatigue(player, GetSword(player, serialId), SwordData::FATIGUE_RED); });
        for (int battle = 1; battle <= 6; ++battle) {
            edit([=](Player& player) { SetFatigueInBattle(player, GetSword(player, serialId), 9 - battle); });
            EXPECT_EQ(present().burnout_status,
                      battle == 6      ? SwordData::BURNOUT_STATUS_BURNOUT
                          : battle > 3 ? SwordData::BURNOUT_STATUS_BEFORE
                                       : SwordData::BURNOUT_STATUS_NONE)
                << battle;
        }
    };
    exhaust();
    EXPECT_TRUE(isRefused("/supply/recover", {{"serial_id", serial}, {"consumable_id", "37"}}));
    // One second short of six hours the fatigue still reads 0, although the last battle passed 3,
    // so a burnout does not wear off bit by bit.
    now += 6 * HOUR - 1;
    EXPECT_EQ(present().fatigue, 0);
    now += 1;
    EXPECT_EQ(present().fatigue, RESTED);
    EXPECT_EQ(present().burnout_status, SwordData::BURNOUT_STATUS_NONE);

    exhaust();
    post("/supply/inject", {{"serial_id", serial}, {"consumable_id", "3451"}});
    EXPECT_EQ(present().fatigue, RESTED);
    EXPECT_EQ(present().burnout_status, SwordData::BURNOUT_STATUS_NONE);
}

TEST_F(Supply, WhatHasRunOutComesLastButOnTheRoad)
{
    constexpr int DUMPLINGS = 3, LUNCH_BOX = 17;
    begin("veteran", "item 3 count=0");
    const auto isFirst = [this] {
        const auto items = post<PartyListApi>("/party/list").item;
        return items.Get(DUMPLINGS).order < items.Get(LUNCH_BOX).order;
    };
    EXPECT_FALSE(isFirst());
    edit([](Player& player) { GetParty(player, 2).is_on_sortie = true; });
    EXPECT_TRUE(isFirst());
    // An empty sortie is enough, as the order has to depend on whether a cleared one is there,
    // even when the party is no longer marked as out.
    edit([](Player& player) {
        GetParty(player, 2).is_on_sortie = false;
        player.Get<ClearedSortie>().sortie.emplace();
    });
    EXPECT_TRUE(isFirst()) << "the party still stands on the floor that it has won";
}

}
