/*
 * Sends requests through a whole Game and checks rules that don't belong to a single feature:
 * refusals, repeated requests, sessions, deletion, old data and the shape of replies. Two routes
 * below /test/ serve where no real one would show the point. Tests that need a restart keep the
 * database in a temporary folder and build the game again with the same options, so only what has
 * reached the file survives. The fixture's now is the server's clock, and its session holds the
 * token for the next request, which is why some tests copy it or put it back.
 */
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/Records/Account/UserApi.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Server/Core/Route.h"
#include "Server/Players/PreparedPlayer.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Profile.h"
#include "Tests/Server/ServerTest.h"

#include <sqlite3.h>

namespace LocalServer {
namespace {

using ServerCore = ServerTest;

// Pays first and looks at the rest afterwards, as a feature may.
JsonValue buyLuck(Call& ioCall)
{
    PayMoney(ioCall.player, 10);
    JsonValue reply;
    reply.Set("claimed_by", ioCall.Claim(ioCall.form.Text("receipt")));
    // By now the money is paid and the receipt claimed, so a bad "most" is refused only after
    // both, and the refusal has to undo them.
    reply.Set("luck", ioCall.player.Luck().Between(1, ioCall.form.Int("most", 1)));
    reply.Set("money", ioCall.player.Get<Inventory>().money);
    return reply;
}

// Naming a slot by its number is enough to create it, so both parties have one. The star in Omit
// reaches both of them, while Set changes the second party alone.
PartyListApi patched(Call& ioCall)
{
    PartyListApi reply;
    reply.party[1].slot[1];
    reply.party[2].slot[1];
    ioCall.Omit("party.*.slot.1.sword_id");
    ioCall.Set("party.2.finished_at", JsonValue());
    return reply;
}

const Route ROUTES[] {{"/test/luck", buyLuck}, {"/test/patched", patched}};

TEST_F(ServerCore, ARefusedRequestChangesNothing)
{
    begin("newcomer");
    const uint64_t luck = copyOfPlayer().Luck().state;
    // "0" leaves nothing between 1 and 0, "6x" has a rest behind the number, and 4294967297 is
    // 2^32 + 1, which would pass as 1 if it were cut to 32 bits.
    for (const char* most : {"", "0", "6x", "4294967297"})
        EXPECT_TRUE(isRefused("/test/luck", {{"most", most}, {"receipt", "a"}})) << most;
    EXPECT_EQ(copyOfPlayer().Luck().state, luck);
    const JsonValue reply = post("/test/luck", {{"most", "6"}, {"receipt", "a"}});
    // One payment of 10 from 500. Had the four refused requests been paid for too, 450 would be
    // left.
    EXPECT_EQ(reply["money"].Int(), 490);
    // 0 means that nobody had claimed the receipt before, so the refused requests, which named it
    // as well, have left no claim.
    EXPECT_EQ(reply["claimed_by"].Int(), 0);

    const int first = account.id;
    begin("newcomer");
    const JsonValue other = post("/test/luck", {{"most", "6"}, {"receipt", "a"}});
    // Receipts are shared by all accounts: the second player is told who used this one first.
    EXPECT_EQ(other["claimed_by"].Int(), first);
    EXPECT_EQ(other["luck"].Int(), reply["luck"].Int()) << "both have one seed";
}

TEST_F(ServerCore, ARequestThatIsSentAgainIsCarriedOutOnceEvenAfterARestart)
{
    PersistentFolder::UseTemporary();
    // The clock reads the fixture's now at each call, so moving now also moves the time of a game
    // that is already running.
    const Game::Options options {.database = PersistentFolder::Path() / "players.sqlite",
                                 .clock = [this] { return now; }};
    game.emplace(options);
    begin("newcomer");
    // The token is written down here, so later sends repeat this very request even after the
    // session has moved on.
    const Request::Values fields {{"most", "1000"}, {"t", session["t"]}};
    JsonValue first = post("/test/luck", fields);
    game.emplace(options);
    now += 300;
    // The repeated answer equals the first except for its time, so that field is brought up to
    // date before the texts are compared.
    first.Set("now", TimeText(now));
    EXPECT_EQ(post("/test/luck", fields).Write(), first.Write());
    // 500 less two payments. If the repeated request had been carried out again, 470 would be
    // left.
    EXPECT_EQ(post("/test/luck", {{"most", "1000"}})["money"].Int(), 480);
    // Each round repeats the old request and then makes a new one. Since money falls by exactly 10
    // a round, the repeat can't have been charged. The loop ends when the old token is refused.
    for (int money = 470;; money -= 10) {
        const std::string latest = session["t"];
        const int status = send("/test/luck", fields)["status"].Int();
        // Put back so that the next post goes on from the newest token, whatever the repeat has
        // left in the session.
        session["t"] = latest;
        if (status != 0)
            break; // its token is too old by now
        ASSERT_EQ(post("/test/luck", {{"most", "1000"}})["money"].Int(), money);
    }
}

TEST_F(ServerCore, OnlyTheLastLoginAndItsRecentTokensCount)
{
    begin("newcomer");
    const Request::Values old = session;
    const auto statusWith = [this](Request::Values fields) { return send("/home/index", fields)["status"].Int(); };
    post("/home/index");
    post("/error/client_report"); // its answer must not cost the game its token
    EXPECT_EQ(statusWith({}), 0);
    EXPECT_EQ(statusWith(old), 0) << "a poll may be overtaken";
    EXPECT_EQ(statusWith({{"t", ""}}), Refusal::BAD_SESSION);
    EXPECT_EQ(statusWith({{"t", "guessed"}}), Refusal::BAD_SESSION);
    // Enough requests to push the old token out of the recent ones, though it was still accepted
    // just before.
    for (int i = 0; i < 40; ++i)
        post("/home/index");
    EXPECT_EQ(statusWith({{"t", old.at("t")}, {"is_resent", "0"}}), Refusal::BAD_SESSION);

    const std::string id = std::to_string(account.id);
    const auto statusFor = [this](const std::string& uid) {
        Request::Values fields = session;
        fields["asked_at"] = std::to_string(now); // or it would be the last request, sent again
        const Response reply = game->Answer({.path = "/home/index", .query = {{"uid", uid}}, .fields = fields});
        return JsonValue::Parse(reply.body)["status"].Int();
    };
    // Cut to 32 bits, this number would be the id of the player who is logged in, so it must be
    // refused and not shortened.
    EXPECT_EQ(statusFor(std::to_string((int64_t(1) << 32) + account.id)), Refusal::BAD_SESSION);
    now += 4 * HOUR;
    EXPECT_EQ(statusFor(id), 0);
    // The limit itself still counts: exactly four hours pass and one second more doesn't, although
    // a request was answered in between.
    now += 1;
    EXPECT_EQ(statusFor(id), Refusal::BAD_SESSION) << "it was silent for too long";
    EXPECT_EQ(send("/login/sp", {{"sp_id", id}, {"passwd", "wrong"}})["status"].Int(), Refusal::BAD_SESSION);

    const auto inCapitals = [](std::string text) {
        std::ranges::transform(text, text.begin(), [](char c) { return char(std::toupper(c)); });
        return text;
    };
    // Fetches a code with the giver's password and redeems it with the taker's, in capitals to
    // show that case doesn't matter. It returns the new password, or an empty text if the taker
    // has the castle already.
    const auto takeOver = [&](const std::string& givenBy, const std::string& takenBy) {
        const JsonValue code = post("/sp/takeovercode", {{"sp_id", id}, {"passwd", givenBy}});
        return post("/sp/takeover",
                    {{"cooperation_id", inCapitals(code["cooperation_id"].Text())},
                     {"cooperation_passwd", inCapitals(code["cooperation_passwd"].Text())},
                     {"sp_id", id},
                     {"passwd", takenBy}})["passwd"]
            .Text();
    };
    EXPECT_EQ(takeOver(account.password, account.password), "") << "the castle is there already";
    const std::string next = takeOver(account.password, "");
    EXPECT_EQ(statusWith({}), 0) << "the new device hasn't come in yet";
    // Asked of the game directly, so session still holds the old device's login, and the next line
    // can see that it has ended.
    game->Answer({.path = "/login/sp", .fields = {{"sp_id", id}, {"passwd", next}}});
    EXPECT_EQ(statusWith({}), Refusal::BAD_SESSION) << "the castle is another device's now";
    const std::string forgotten = takeOver(next, account.password);
    EXPECT_NE(forgotten, "") << "and can be taken back";
    // Nobody has logged in with the password in forgotten yet, so next is still good for asking
    // for another code, and that code cancels the one before.
    post("/sp/takeovercode", {{"sp_id", id}, {"passwd", next}});
    EXPECT_EQ(send("/login/sp", {{"sp_id", id}, {"passwd", forgotten}})["status"].Int(), Refusal::BAD_SESSION)
        << "whoever took an earlier code has lost it to the new one";
}

TEST_F(ServerCore, OfADeletedCastleOnlyItsReceiptsAreLeft)
{
    PersistentFolder::UseTemporary();
    const Game::Options options {.database = PersistentFolder::Path() / "players.sqlite"};
    game.emplace(options);
    begin("newcomer");
    edit([](Player& player) { player.Get<Profile>().name = "Haru"; });
    logIn();
    post("/test/luck", {{"most", "6"}, {"receipt", "GPA.1"}});
    const std::string code =
        post("/sp/takeovercode",
             {{"sp_id", std::to_string(account.id)}, {"passwd", account.password}})["cooperation_id"]
            .Text();
    // Searches the raw bytes of the file, so a deleted row that still lies in a free page would be
    // found too.
    const auto left = [&options](std::string_view text) { return Files::ReadText(options.database).contains(text); };
    game.reset(); // or the last of it lies beside the file
    // Shows that both texts can be found this way at all; otherwise their absence after the
    // deletion would prove nothing.
    EXPECT_TRUE(left("Haru") && left(code));

    game.emplace(options);
    // The braces are evaluated from left to right, so t is read after checkdelete has been
    // answered. Both rounds below then send one and the same request.
    const Request::Values deletion {{"token", post("/user/checkdelete")["token"].Text()}, {"t", session["t"]}};
    for (int time = 0; time < 2; ++time) // the first answer may be lost
        EXPECT_EQ(post<UserDeleteApi>("/user/delete", deletion).result_status,
                  UserDeleteApi::ResultStatusType::Success);
    game.reset();
    EXPECT_FALSE(left("Haru") || left(code));
    EXPECT_TRUE(left("GPA.1"));
}

TEST_F(ServerCore, EveryGuestHasAnAccountOfItsOwn)
{
    // Both requests carry the same t, and still mustn't be taken for one request sent twice.
    EXPECT_NE(post("/sp/guest", {{"t", "1"}})["sp_id"].Int(), post("/sp/guest", {{"t", "1"}})["sp_id"].Int());
}

TEST_F(ServerCore, ARegistrationTakesOnlyWhatAPlayerCouldHaveEntered)
{
    account = game->AddPlayer();
    logIn();
    // The escapes aren't valid UTF-8: bytes that never occur in it, an overlong slash and half of
    // a surrogate pair. The last name is plain text, but has 13 characters.
    for (const char* name : {"", "<b>", "a\nb", "\xff\xfe", "\xc0\xaf", "\xed\xa0\x80", "thirteen 1234"})
        EXPECT_TRUE(isRefused("/tutorial/editname", {{"user_name", name}})) << name;
    // Twelve characters in 36 bytes: the limit counts characters.
    EXPECT_EQ(post("/tutorial/editname", {{"user_name", "十二文字までの長い名前だ"}})["tutorial"].Int(), 1);
    for (const char* sword : {"999999", "53", "100001"})
        EXPECT_TRUE(isRefused("/tutorial/sword", {{"sword_id", sword}})) << sword;
    post("/tutorial/sword", {{"sword_id", "93"}});
    // The first choice stands: a second one is answered with the sword chosen before.
    EXPECT_EQ(post("/tutorial/sword", {{"sword_id", "85"}})["secretary"].Int(), 93);

    post("/login/sp", {{"sp_id", std::to_string(account.id)}, {"passwd", account.password}, {"lang_id", "\xff"}});
    logIn();
    const auto start = post<LoginStartApi>("/login/start");
    EXPECT_EQ(start.tutorial, 3);
    EXPECT_GT(start.secretary_hp, 0);
    EXPECT_GE(start.item.Get(Item::HELP_BILL).num, 3);
    EXPECT_EQ(start.item.Get(Item::AMULET).num, 1);
    EXPECT_TRUE(start.furniture.Get(1).IsSet());
    EXPECT_EQ(start.costume.Count(), 3);
    const auto army = post<PartyListApi>("/party/list");
    EXPECT_EQ(army.sword.Count(), 1);
    EXPECT_EQ(army.party.Get(1).slot.Get(1).serial_id, start.secretary_serial_id);
}

TEST_F(ServerCore, RepliesTellNullFromAbsent)
{
    begin("recruit");
    const JsonValue list = post("/party/list");
    // The guide may be missing or filled, but not null, whereas the empty slot below must have its
    // serial_id and have it as null.
    EXPECT_FALSE(list.Contains("guide") && list["guide"].IsNull());
    const JsonValue& empty = list["party"]["1"]["slot"]["2"];
    EXPECT_TRUE(empty.Contains("serial_id") && empty["serial_id"].IsNull());
    EXPECT_TRUE(list["sword"]["1"]["has_usage_score"].IsFlag());

    const JsonValue parties = post("/test/patched")["party"];
    EXPECT_FALSE(parties["1"]["slot"]["1"].Contains("sword_id") || parties["2"]["slot"]["1"].Contains("sword_id"));
    EXPECT_TRUE(parties["1"]["finished_at"].IsText() && parties["2"]["finished_at"].IsNull());
}

TEST_F(ServerCore, ACastleOfTheFirstServersStillLoads)
{
    PersistentFolder::UseTemporary();
    const Game::Options options {.database = PersistentFolder::Path() / "players.sqlite"};
    game.emplace(options);
    const JsonValue guest = post("/sp/guest");
    account = {guest["sp_id"].Int(), guest["passwd"].Text()};
    // Writes an old state behind the server's back, through a connection of its own. Only the next
    // game.emplace reads it.
    sqlite3* database = nullptr;
    sqlite3_open(options.database.c_str(), &database);
    sqlite3_exec(database,
                 R"(UPDATE players SET state = '{"created_at":"2026-01-02 03:04:05","tutorial":3,"name":"Haru",)"
                 R"("castle_name":"Hana)"
                 "\xff"
                 R"(","secretary":101,"secretary_serial_id":1}')",
                 nullptr, nullptr, nullptr);
    sqlite3_close(database);

    // The first round loads the old state and the second what the first has left in the database,
    // so the conversion has to last.
    for (int start = 0; start < 2; ++start) {
        game.emplace(options);
        logIn();
        const auto castle = post<LoginStartApi>("/login/start");
        EXPECT_EQ(std::tuple(castle.name, castle.secretary, castle.tutorial, castle.created_at),
                  std::tuple("Haru", 101, 3, "2026-01-02 03:04:05"));
        EXPECT_EQ(post<PartyListApi>("/party/list").sword.Count(), 1);
    }
}

TEST_F(ServerCore, EveryPreparedPlayerCanLogIn)
{
    for (const std::string& name : PreparedPlayer::Names())
        EXPECT_NO_THROW(begin(name)) << name;
    // A slip must stop the test that makes it: if it were passed over, the test would go on with
    // another player than it describes.
    for (const char* mistake : {"swrod 1", "sword 4", "sword 1 levle=3", "sword 1 repair=3", "like nobody", "now soon",
                                "set Profil {}", "set Profile {\"nam\": \"Haru\"}"})
        EXPECT_THROW(begin("recruit", mistake), std::invalid_argument) << mistake;
}

TEST_F(ServerCore, ARealCastleBecomesAPreparedPlayer_AlsoAnOldOne)
{
    // The name holds an equals sign, which in other lines of a description parts an option from
    // its value, as in level=3.
    begin("recruit", R"(kept Profile {"name": "Haru=Hana", "crest": 7}
                        kept Bonfire {"wood": 3})");
    EXPECT_EQ(copyOfPlayer().Get<Profile>().name, "Haru=Hana");
}

// Escape, carriage return and U+009B, which is two bytes in UTF-8, become one space each. The
// harmless rest of the sequence and the character of three bytes stay.
TEST(ServerLog, SteersNoTerminal) { EXPECT_EQ(Printable("a\x1b[2Jb\r\xc2\x9b城"), "a [2Jb  城"); }

}
}
