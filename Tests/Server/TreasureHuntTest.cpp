/*
 * Plays the treasure hunt with a pile of cards stacked beforehand, so that each draw has a known
 * result. A test prepares the sortie, draws or changes the player's state, then ends the hunt by
 * returning, by discarding it from home or by defeat. What counts is what is brought home: points,
 * orbs, instruments and gifts.
 */
#include "Scripts/MasterData/MasterTable/Trade/ExchangeMasterTable.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

class TreasureHuntOnServer : public ServerTest {
protected:
    // On the first square, with these cards on top of the pile.
    void begin(const std::string& inCards)
    {
        // The clock comes first, so that the prepared sortie belongs to the hunt of that time.
        // This begin hides the one of ServerTest, which is why that is called by its full name.
        now = *ParseTime("2026-03-04 12:00:00");
        ServerTest::begin("treasurehunter", "treasure-hunt 1 square=1 cards=" + inCards);
    }

    SallyEventForwardApi::RGimmick draw()
    {
        // Copies the block out of the reply, which is gone when this returns. Each call draws the
        // next card of the pile.
        return *post<SallyEventForwardApi>("/sally/eventforward", {{"direction", "0"}}).gimmick;
    }
};

TEST_F(TreasureHuntOnServer, FoxFiresMultiplyWhatFollows_AndPitsTakeTheirShare)
{
    // Drawn from left to right. 102 brings 2 points, the first 301 doubles what follows, so 103
    // adds 6 and makes 8; the second 301 makes it fourfold, so 101 adds 4 and makes 12.
    begin("102,301,103,301,101,601");
    EXPECT_EQ(draw().point, 2);
    draw();
    EXPECT_EQ(draw().point, 2 + 2 * 3);
    draw();
    EXPECT_EQ(draw().point, 8 + 4 * 1);
    EXPECT_EQ(post<SallyEventResumeApi>("/sally/eventresume").gimmick->card.Get(301).draw_num, 2);

    const auto home = *post<SallyEventReturnApi>("/sally/eventreturn").gimmick->settle_up;
    // Nothing is lost on a regular return, so all three numbers are the same 12.
    EXPECT_EQ(std::tuple(home.takeout->base_point, home.takeout->point, home.point), std::tuple(12, 12, 12));
}

TEST_F(TreasureHuntOnServer, WithoutItsLeaderThePartyBringsHalfHome)
{
    begin("103,603");
    draw();
    edit([](Player& player) {
        const std::vector<Sword*> members = MembersOf(player, 1);
        // Everybody after the leader is beaten already, so the next card can hit only him, and
        // with 3 left he falls.
        for (Sword* const member : std::span(members).subspan(1))
            player.Get<Sortie>().beaten.push_back(member->serial_id);
        members.front()->hp = 3;
    });
    const auto arrows = draw();
    EXPECT_TRUE(arrows.result->is_finish);
    EXPECT_EQ(arrows.result->effect.front().value.at(1), 0);
    // 103 brought 3 points, and half of that is rounded down to 1.
    EXPECT_EQ(arrows.settle_up->takeout->point, 1);
    EXPECT_TRUE(isRefused("/sally/eventforward", {{"direction", "0"}}));
}

TEST_F(TreasureHuntOnServer, HomeBringsTheInstrumentsThatTheWayLoses_ButNotFromBeforeAnEnemy)
{
    constexpr int FLUTE = 25;
    // Returning from the way loses the flutes but keeps the orbs. Discarding from home brings
    // both, unless an enemy stands before the party: then the flutes are lost and 8 orbs become 4.
    for (const auto& [path, isBeforeEnemy, flutes, orbs] : {std::tuple("/sally/eventreturn", false, 0, 8),
                                                            {"/home/discardevent", false, 2, 8},
                                                            {"/home/discardevent", true, 0, 4}}) {
        begin("103");
        edit([&](Player& player) {
            player.Overwrite("TreasureHunt", R"({"orbs": 8, "instrument": {"25": 2}})");
            // Puts an enemy before the party without drawing a card for it.
            if (isBeforeEnemy)
                MeetEnemy(player, player.Get<Sortie>(), false);
        });
        // Counted after the preparation and before the request, so the difference is just what
        // came home.
        Player poorer = copyOfPlayer();
        post(path);
        EXPECT_EQ(CountItem(copyOfPlayer(), FLUTE) - CountItem(poorer, FLUTE), flutes) << path;
        // The orbs are listed under the number of the event, 123.
        EXPECT_EQ(post<SallyApi>("/sally").event->point.Get(123), orbs) << path;
    }
}

TEST_F(TreasureHuntOnServer, AWarriorWhomHomeCantPresentWaitsInTheGiftBox)
{
    constexpr int SHIMOYO = 65;
    begin("103");
    edit([](Player& player) { player.Overwrite("TreasureHunt", R"({"point": 190, "orbs": 10})"); });
    post("/home/discardevent");
    // The last gift is the newest one, so others that came before it don't matter.
    EXPECT_EQ(copyOfPlayer().Get<GiftBox>().gifts.back().item.item_id, SHIMOYO);
}

TEST_F(TreasureHuntOnServer, WhoIsOutWhileTheHuntBeginsAnewFindsNoCards)
{
    begin("103");
    // Two months later a new hunt is on while the sortie still belongs to the old one. Visiting
    // the sally page must not fail, but there is nothing left to draw.
    now = *ParseTime("2026-05-04 12:00:00");
    newSession();
    post("/sally");
    EXPECT_TRUE(isRefused("/sally/eventforward", {{"direction", "0"}}));
}

TEST_F(TreasureHuntOnServer, TheTreasureMapFindsAnInstrumentAndKeepsIt)
{
    begin("103");
    const int flutes = 25, treasureMap = 36;
    // The map is taken along as the item of the sortie, and its find is shown as the first card of
    // the reply.
    const auto sortie = post<SallyEventSallyApi>("/sally/eventsally", eventForm(123, 1, treasureMap));
    const int cardId = sortie.gimmick->first_card->card_id;
    // Instrument cards start at 401 and the items at 25, in the same order: card 403 is item 27.
    const int instrument = flutes + cardId - 401;
    // Counted after setting out, so the one more below shows that the instrument is handed over
    // only on the return.
    const int before = CountItem(copyOfPlayer(), instrument);
    const auto home = *post<SallyEventReturnApi>("/sally/eventreturn").gimmick->settle_up;
    EXPECT_EQ(home.instrument.Get(instrument), 1);
    EXPECT_EQ(CountItem(copyOfPlayer(), instrument), before + 1);
}

TEST_F(TreasureHuntOnServer, WhereInstrumentsBuyNoMusicTheyComeHomeAsKoban)
{
    constexpr int KOBAN_BOX = 13, TREASURE_MAP = 36;
    for (const Language language : {Language::English, Language::Japanese}) {
        begin("103");
        edit([language](Player& player) {
            player.Get<Session>().language = language;
            for (const ExchangeMaster& piece : Tables::All<ExchangeMaster>()) {
                // Owning every piece of the exchange leaves the Japanese player nothing to buy.
                // The English one gets no music here and must still end up with the same result.
                if (language == Language::Japanese) // in which nothing is left to buy
                    player.Get<Collection>().music.push_back(piece.ItemId);
            }
        });
        const int before = CountItem(copyOfPlayer(), KOBAN_BOX);
        post("/sally/eventsally", eventForm(123, 1, TREASURE_MAP));
        const auto home = *post<SallyEventReturnApi>("/sally/eventreturn").gimmick->settle_up;
        // The box takes the instrument's place in the list: it is the only entry, not an addition.
        EXPECT_EQ(home.instrument.Count(), 1u);
        EXPECT_EQ(home.instrument.Get(KOBAN_BOX), 1);
        EXPECT_EQ(CountItem(copyOfPlayer(), KOBAN_BOX), before + 1);
    }
}

}
