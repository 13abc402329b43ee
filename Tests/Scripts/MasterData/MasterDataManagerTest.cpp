/*
 * Checks that master data already stored on the device is read back at start-up. The fixture packs
 * two small tables, stores them under the names the manager asks for, and records the file name
 * and language they belong to. A test then runs the initialization to its end on the term shelf's
 * stage and looks the values up through the ordinary table and text lookups. Progress values are
 * gathered on the way, since their absence is what shows that a repeated call did no work.
 */
#include "Scripts/MasterData/MasterDataManager.h"

#include "Engine/Crypto/Aes.h"
#include "Engine/Crypto/Zlib.h"
#include "Engine/Data/JsonValue.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/MorvekConf.h"
#include "Scripts/Common/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Common/Preferences/SaveUtill.h"
#include "Scripts/Common/Storage/GameDataManager.h"
#include "Scripts/MasterData/MasterTable/FormationMasterTable.h"
#include "Tests/Scripts/Common/Localization/TermShelf.h"

using namespace Morvek;

namespace {

// The JSON text is encrypted first and deflated afterwards, so a reader has to inflate before it
// decrypts.
Bytes pack(const JsonValue& inFile)
{
    return Zlib::Deflate(
        Aes::Encrypt(Aes::Mode::Ecb, AsBytes(MorvekConf::MasterDataKey()), {}, AsBytes(inFile.Write())));
}

// A device that has loaded "one.bin" in Japanese before.
class MasterDataManagerTest : public testing::Test {
protected:
    MasterDataManagerTest()
    {
        m_shelf.Load("Japanese");
        JsonValue tables, texts;
        tables.Set("FormationMaster", "'1','魚鱗','','',''");
        texts.Set("TextMaster", "COMMON-TEXT-COMMA,、");
        store(GameDataManager::SAVE_KEY_NAME_MASTERDATA, pack(tables));
        store(GameDataManager::SAVE_KEY_NAME_TEXT_MASTERDATA, pack(texts));
        SaveUtill::SetString(PlayerPrefsKeyData::LOADING_MASTERDATA_BIN, "one.bin");
        SaveUtill::SetString(PlayerPrefsKeyData::LOADING_MASTERDATA_LANGUAGE_CODE, "ja");
        MasterDataManager::SetMasterDataName("one.bin");
    }

    static void store(std::string_view inName, BytesView inBytes)
    {
        MasterDataManager::SaveMasterData(MasterDataManager::GetMasterDataKeyName(inName), inBytes);
    }

    void load()
    {
        m_shelf.stage.Await(
            m_manager.Initialize([this](float progress) { m_progress.push_back(progress); }, CancellationToken()));
    }

    TermShelf m_shelf;
    // Has to stay below the shelf: members are built in this order, and the shelf brings the stage
    // for the new object.
    MasterDataManager& m_manager = GameObject::Create("Conf").AddComponent<MasterDataManager>();
    std::vector<float> m_progress;
};

}

TEST_F(MasterDataManagerTest, ReadsTheCopiesOfTheSameNameAndLanguage)
{
    load();
    EXPECT_EQ(FormationMasterTable::GetData(1)->Name, "魚鱗");
    EXPECT_EQ(Localization::GetTerm("COMMON-TEXT-COMMA"), "、");
    EXPECT_EQ(m_progress.front(), 0);
    EXPECT_EQ(m_progress.back(), 1);

    m_progress.clear();
    load();
    EXPECT_TRUE(m_progress.empty()) << "a second call has nothing to do";
}
