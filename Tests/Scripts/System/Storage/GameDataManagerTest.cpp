/*
 * Saves texts, records, bytes and the player's account as files, then damages, blocks or moves
 * those files to see what can still be read. Single values report damage by an exception, while
 * the account, kept in several files, has to stay one matching pair of id and password through
 * failed writes and damaged parts. Tests reach the files through GetFilePath, and a directory in
 * the place of a temporary file makes a write fail.
 */
#include "Scripts/System/Storage/GameDataManager.h"

#include "Engine/Crypto/CryptoError.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Tests/Support/GameStage.h"
#include "Tests/Support/TestServer.h"

namespace Morvek {
namespace {

struct RNotice {
    int slot = 0;
    std::string text;
    RECORD(RNotice, slot, text)
};

using Data = GameDataManager;
using Account = std::pair<std::string, std::string>;

Account load() { return {Data::LoadUserData("sp_id"), Data::LoadUserData("passwd")}; }
// Writes past the manager's own format and its temporary file, so the content lands on disk
// exactly as given.
void damage(std::string_view inKey, std::string_view inContent) { Files::Write(Data::GetFilePath(inKey), inContent); }

TEST(GameDataManager, KeepsTextsRecordsAndBytes)
{
    Stage stage;
    EXPECT_TRUE(Data::Save("a", "abc"));
    EXPECT_EQ(Data::Load("a"), "abc");
    const std::string file = Files::ReadText(PersistentFolder::Path() / "GameData/a.json");
    // One byte for the length and 24 characters: "abc" fills one 16-byte cipher block, and base64
    // turns 16 bytes into 24 characters.
    EXPECT_EQ(file.size(), 25u);
    EXPECT_EQ(file[0], 24);

    // Far longer than one byte can count, and "[END]" inside the text must not cut it off.
    const std::string longText(5000, 'x');
    EXPECT_TRUE(Data::Save("notice", RNotice {3, longText + "[END] of it"}));
    const auto notice = Data::Load<RNotice>("notice");
    EXPECT_EQ(notice.slot, 3);
    EXPECT_EQ(notice.text, longText + "[END] of it");

    EXPECT_TRUE(Data::Save("notice", "[END]"));
    // A text that holds no record gives a record with its default values, not an exception.
    EXPECT_EQ(Data::Load<RNotice>("notice").slot, 0);

    const Bytes bytes {0, 1, 255};
    EXPECT_TRUE(Data::Save("raw", bytes));
    EXPECT_EQ(Data::LoadBinaryData("raw"), bytes);
    EXPECT_EQ(Data::LoadBinaryData("none"), std::nullopt);
    Data::Delete("raw");
    EXPECT_FALSE(Data::Has("raw"));
    EXPECT_EQ(Data::calcMd5("abc"), "900150983cd24fb0d6963f7d28e17f72");
}

TEST(GameDataManager, TellsWhatItCannotRead)
{
    Stage stage;
    Data::Save("good", "some text");
    const std::string good = Files::ReadText(Data::GetFilePath("good"));
    // An empty file, a senseless length, a file cut off after 9 bytes, a web page instead of
    // cipher text, and 24 letters that make 18 bytes in base64, which is no whole number of
    // blocks. All are reported alike, and differently from a missing file.
    for (const std::string& content : {std::string(), std::string("\xff\xff\xff\xff\xff\xff\xff"), good.substr(0, 9),
                                       std::string("\x18<html>no such file</html>"), "\x18" + std::string(24, 'A')}) {
        damage("bad", content);
        EXPECT_THROW(Data::Load("bad"), CryptoError) << content;
    }
    EXPECT_THROW(Data::Load("missing"), FileError);
}

TEST(GameDataManager, AFailedWriteLeavesTheOldFileAndTellsWhy)
{
    GameStage stage;
    TestServer server([](const auto&) { return TestServer::Reply {"{}"}; });
    GameObject::Create("Requests").AddComponent<RequestManager>().AppUrl = "https://app.game.test";
    Data::Save("a", "old");
    // Saving writes to the name with ".tmp" first. A directory of that name makes this step fail
    // before the old file is touched.
    std::filesystem::create_directory(Data::GetFilePath("a").native() + ".tmp");
    EXPECT_FALSE(Data::Save("a", "new"));
    EXPECT_EQ(Data::Load("a"), "old");
    // The failure is also sent to the server, which takes some frames; the trace must carry the
    // system's own reason.
    ASSERT_TRUE(stage.Until([&server] { return !server.Requests().empty(); }));
    const std::string trace = server.Requests()[0].Field("stacktrace");
    EXPECT_TRUE(trace.contains("Is a directory")) << trace;
}

TEST(GameDataManager, TakesOverFilesOfTheEarlierFolder)
{
    Stage stage;
    Data::Save("a", "abc");
    const auto earlier = PersistentFolder::Path() / "earlier";
    std::filesystem::create_directory(earlier);
    std::filesystem::rename(PersistentFolder::Path() / "GameData", earlier / "GameData");
    EXPECT_FALSE(Data::Has("a"));
    PersistentFolder::SetEarlier(earlier);
    EXPECT_EQ(Data::Load("a"), "abc");
    // The file has been moved and not copied: nothing stays behind in the earlier folder.
    EXPECT_TRUE(Files::List(earlier / "GameData").empty());
}

TEST(GameDataManager, NeverMixesTwoAccounts)
{
    Stage stage;
    EXPECT_FALSE(Data::HasUserData("sp_id"));
    EXPECT_TRUE(Data::SaveUserData("100", "first"));
    EXPECT_FALSE(Data::HasUserData("PlayType"));
    EXPECT_EQ(load(), Account("100", "first"));
    // An id or a password that is empty is refused before anything is written, so the stored pair
    // stays as it was.
    EXPECT_FALSE(Data::SaveUserData("200", ""));
    EXPECT_FALSE(Data::SaveUserData("", "second"));
    EXPECT_EQ(load(), Account("100", "first"));

    // The storage fails at each file in turn: it is the old account, or the new one, never a mixture.
    for (const char* key : {"account", "sp_id", "passwd", "PlayType"}) {
        const std::string blocked = Data::GetFilePath(key).native() + ".tmp";
        std::filesystem::create_directory(blocked);
        EXPECT_FALSE(Data::SaveUserData("200", "second", true)) << key;
        // The new pair goes into "account" first. If that fails, the old account holds; if a later
        // file fails, the new one is already complete there and is read from it, although the save
        // reports false.
        EXPECT_EQ(load(), std::string_view(key) == "account" ? Account("100", "first") : Account("200", "second"))
            << key;
        std::filesystem::remove(blocked);
        // Saving again once the way is free must succeed, and it gives the next round the same
        // starting point.
        EXPECT_TRUE(Data::SaveUserData("100", "first"));
        EXPECT_EQ(load(), Account("100", "first"));
    }
    EXPECT_TRUE(Data::SaveUserData("200", "second", true));
    EXPECT_EQ(Data::LoadUserData("PlayType"), "Guest");
    EXPECT_FALSE(SaveUtill::HasKey("passwd"));

    // An earlier version left another id in the preferences: the one that the password belongs to holds.
    SaveUtill::SetString("sp_id", "300");
    EXPECT_EQ(load(), Account("200", "second"));
    Data::DeleteAllUserData();
    // With the files deleted, the id in the preferences counts again. It was hidden before, not
    // overwritten, and no password comes with it.
    EXPECT_EQ(Data::LoadUserData("sp_id"), "300");
    EXPECT_FALSE(Data::HasUserData("passwd"));
}

TEST(GameDataManager, SetsADamagedFileOfTheAccountAside)
{
    Stage stage;
    const std::string id = "an id of more than one block of the cipher";
    Data::SaveUserData(id, "first");
    const std::string sound = Files::ReadText(Data::GetFilePath("sp_id"));
    std::string flipped = sound;
    // Changes one character in the first cipher block. The id takes up three blocks, so the
    // padding at the end still comes out right and cannot give the damage away.
    flipped[3] = flipped[3] == 'A' ? 'B' : 'A';
    const auto countFiles = [] { return Files::List(Data::GetFilePath("sp_id").parent_path()).size(); };
    for (const std::string& content : {sound.substr(0, 12), flipped, std::string()}) {
        const size_t before = countFiles();
        damage("sp_id", content);
        EXPECT_EQ(load(), Account(id, "first"));
        EXPECT_TRUE(Data::SaveUserData(id, "first"));
        // One file more: the damaged one is kept under another name when a sound one takes its
        // place, and reading and saving together do this just once.
        EXPECT_EQ(countFiles(), before + 1);
    }
    damage("passwd", sound.substr(0, 12));
    // Nothing else can supply a lost password, so here a damaged file counts as none.
    EXPECT_FALSE(Data::HasUserData("passwd"));
}

TEST(GameDataManager, ADamagedWaitingAccountLeavesTheStoredOne)
{
    Stage stage;
    EXPECT_TRUE(Data::SaveUserData("100", "first"));
    // The last of these announces 5 characters and has 4. Reading removes an unreadable waiting
    // account, so it cannot get in the way of the stored pair again.
    for (const char* content : {"", "no save file", "\x05QUJD"}) {
        damage("account", content);
        EXPECT_TRUE(Data::HasUserData("sp_id"));
        EXPECT_EQ(load(), Account("100", "first"));
        EXPECT_FALSE(Data::Has("account"));
    }
    damage("account", "no save file");
    EXPECT_TRUE(Data::SaveUserData("200", "second"));
    EXPECT_EQ(load(), Account("200", "second"));
}

}
}
