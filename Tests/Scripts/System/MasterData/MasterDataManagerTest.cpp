/*
 * Checks how the master tables and the texts, a pair of files, are fetched from the static server,
 * kept on the device and used again. Each load sets the name, makes a new manager and counts the
 * requests it caused: 2 when the pair was fetched, 0 when the stored one served. The server writes
 * the requested path into the data, so a test reads from a loaded row or term which file it came
 * from. Name and language both select the pair, and a fault in one half makes both be fetched
 * again.
 */
#include "Scripts/System/MasterData/MasterDataManager.h"

#include "Engine/Crypto/Aes.h"
#include "Engine/Crypto/Zlib.h"
#include "Engine/Data/JsonValue.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/MorvekConf.h"
#include "Scripts/MasterData/MasterTable/Maps/FormationMasterTable.h"
#include "Scripts/System/AssetBundleManager/MorvekAssetBundleHttp.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Scripts/System/Storage/GameDataManager.h"
#include "Tests/Scripts/Base/Localization/TermShelf.h"
#include "Tests/Support/TestServer.h"

using namespace Morvek;

namespace {

using Reply = TestServer::Reply;

// Builds a file as the manager reads it: a JSON object with one table's name and its rows,
// encrypted with AES in ECB mode and then deflated. The order matters, as reading has to inflate
// first and decrypt second.
std::string pack(std::string_view inName, std::string_view inText)
{
    JsonValue file;
    file.Set(inName, inText);
    const Bytes packed =
        Zlib::Deflate(Aes::Encrypt(Aes::Mode::Ecb, AsBytes(MorvekConf::MasterDataKey()), {}, AsBytes(file.Write())));
    return std::string(AsText(packed));
}

// A device in Japanese, and a static file server whose files tell their own name.
class MasterDataManagerTest : public testing::Test {
protected:
    MasterDataManagerTest()
    {
        m_shelf.Load("Japanese");
        GameObject::Create("Managers").AddComponent<RequestManager>().StaticUrl = "https://static.game.test";
        MorvekAssetBundleHttp::CreateDownloaderFactory();
    }

    static Reply answer(const TestServer::Request& inRequest)
    {
        // Cuts off the query, so that the expected names are plain paths. Without a '?' find gives
        // npos and substr keeps the whole path.
        const std::string name = inRequest.path.substr(0, inRequest.path.find('?'));
        // The slash is needed: "/d/ja/m_one.t_x.bin" contains "t_" too, but is the file of the
        // tables. The first test uses that name for this reason.
        if (name.contains("/t_"))
            return {pack("TextMaster", Format("COMMON-TEXT-COMMA,{}", name))};
        return {pack("FormationMaster", Format("'1','{}','','',''", name))};
    }

    // A new manager each time, as after each login. Returns the requests that it needed.
    int load(const std::string& inName)
    {
        // The server keeps its requests through the whole test, so the difference is what this
        // load added.
        const size_t before = m_server.Requests().size();
        m_progress.clear();
        MasterDataManager::SetMasterDataName(inName);
        auto& manager = GameObject::Create("Conf").AddComponent<MasterDataManager>();
        m_shelf.stage.Await(manager.Initialize([this](float progress) { m_progress.push_back(progress); }, {}));
        return int(m_server.Requests().size() - before);
    }

    static std::string formation() { return std::string(FormationMasterTable::GetData(1)->Name); }
    static std::string stored(std::string_view inName) { return MasterDataManager::GetMasterDataKeyName(inName); }

    TermShelf m_shelf;
    TestServer m_server {answer};
    std::vector<float> m_progress;
};

}

TEST_F(MasterDataManagerTest, FetchesThePairOnceForEachName)
{
    EXPECT_EQ(load("one.t_x.bin"), 2);
    EXPECT_EQ(formation(), "/d/ja/m_one.t_x.bin");
    EXPECT_EQ(Localization::GetTerm("COMMON-TEXT-COMMA"), "/d/ja/t_one.t_x.bin");
    EXPECT_EQ(m_progress.front(), 0);
    EXPECT_EQ(m_progress.back(), 1);

    EXPECT_EQ(load("one.t_x.bin"), 0);
    EXPECT_EQ(load("two.bin"), 2);
    EXPECT_EQ(formation(), "/d/ja/m_two.bin");
    EXPECT_EQ(Localization::GetTerm("COMMON-TEXT-COMMA"), "/d/ja/t_two.bin") << "the texts of the old pair are gone";
}

TEST_F(MasterDataManagerTest, FetchesThePairOfAnotherLanguage)
{
    load("one.bin");
    ASSERT_TRUE(m_shelf.stage.Await(Localization::ChangeLanguage("English")));
    // The name is the same, but the path now has "en" in place of "ja", so the stored Japanese
    // pair doesn't serve.
    EXPECT_EQ(load("one.bin"), 2);
    EXPECT_EQ(formation(), "/d/en/m_one.bin");
    EXPECT_EQ(Localization::GetTerm("COMMON-TEXT-COMMA"), "/d/en/t_one.bin");
    EXPECT_EQ(load("one.bin"), 0);
}

TEST_F(MasterDataManagerTest, FetchesAgainWhatIsDamagedOrMissing)
{
    load("one.bin");
    // This can't even be unpacked. Just one half is spoiled, yet two requests follow, because the
    // pair is replaced as a whole.
    MasterDataManager::SaveMasterData(stored(GameDataManager::SAVE_KEY_NAME_MASTERDATA), AsBytes("no file of ours"));
    EXPECT_EQ(load("one.bin"), 2);
    // This one unpacks without fault; its row has one column where the server's rows have five, so
    // the damage shows when the table is read.
    MasterDataManager::SaveMasterData(stored(GameDataManager::SAVE_KEY_NAME_MASTERDATA),
                                      AsBytes(pack("FormationMaster", "'a row of another version'")));
    EXPECT_EQ(load("one.bin"), 2);
    EXPECT_EQ(formation(), "/d/ja/m_one.bin");
    // With the texts gone and the tables intact, both are still fetched.
    MasterDataManager::DeleteMasterData(stored(GameDataManager::SAVE_KEY_NAME_TEXT_MASTERDATA));
    EXPECT_EQ(load("one.bin"), 2);
    MasterDataManager::ClearAllMasterData();
    EXPECT_EQ(load("one.bin"), 2);
    EXPECT_EQ(load("one.bin"), 0);
}

TEST_F(MasterDataManagerTest, NeverMixesTwoPairs)
{
    load("one.bin");
    // The tables of "two" come whole and its texts are damaged, so the load fails halfway through
    // the pair.
    m_server.SetHandler([](const TestServer::Request& request) {
        return request.path.contains("/t_") ? Reply {"damaged"} : answer(request);
    });
    EXPECT_ANY_THROW(load("two.bin"));
    m_server.SetHandler(answer);
    EXPECT_EQ(load("one.bin"), 2) << "the tables on the device are those of the other pair by now";
    EXPECT_EQ(formation(), "/d/ja/m_one.bin");
}
