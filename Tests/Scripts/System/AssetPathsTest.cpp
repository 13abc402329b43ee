/*
 * Compares asset paths built from ids, names, sizes and types with literal strings. The first test
 * needs nothing but its arguments, while those for voices and item icons load master table rows
 * first, because a row can send an id on to another one whose files are used. Nothing is opened at
 * the resulting paths, so a match proves their spelling and not that the content exists.
 */
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/VoiceMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Tests/Support/GameStage.h"
#include "Tests/Support/MasterRows.h"

namespace Morvek {
namespace {

TEST(AssetPaths, AreFormedAsTheContentIsLaidOut)
{
    GameStage stage;
    using Path = AssetPathUtil;
    // Padding differs by kind. Music and sound effects fill up to three digits and let longer
    // numbers run on, letters and furniture prefabs fill up to six, and the furniture picture has
    // no padding.
    const std::pair<std::string, std::string> cases[] = {
        {Path::GetBGMPath(5), "Morvek/Sounds/BGM/swr_bgm_005.wav"},
        {Path::GetBGMPath(1000), "Morvek/Sounds/BGM/swr_bgm_1000.wav"},
        {Path::GetItemSpritePath(2, 15, SizeCategory::M), "Morvek/Assetbundle/Common/Icons/Item/2_15/1.png"},
        {Path::GetFurnituresPath(123), "Morvek/Assetbundle/Common/Furnitures/01_000123/Furnitures.prefab"},
        {Path::GetFurnitureImagePath(123), "Morvek/Assetbundle/Scenes/Furniture/FurnitureBg/123.png"},
        {Path::GetSEPath(7, true), "Morvek/Sounds/SE/HeapSounds/swr_se_007.mp3"},
        {Path::GetAssetbundleScenePath("Home", "Bg", Path::TypeEnum::png), "Morvek/Assetbundle/Scenes/Home/Bg.png"},
        {Path::GetEventSpritePath(4, "a/b"), "Morvek/Textures/Event/Type000004/a/b.png"},
        {Path::GetLetterFileName(3, 12), "Morvek/Data/Text/letter/swr_letter_000003_000012.html"},
        {Path::GetScenesAssetbundlePath("Home"), "Morvek/Scenes/Main/Home.scene"},
    };
    for (const auto& [path, expected] : cases)
        EXPECT_EQ(path, expected);
    // Each digit gets its own picture: 105 gives three paths, and the middle one ends in 0.
    const std::vector<std::string> digits = Path::GetAlbumSceneNumberPathList(105, true, false);
    ASSERT_EQ(digits.size(), 3u);
    EXPECT_TRUE(digits[1].ends_with("SceneTitle/TitleNumber/Normal/c0.png"));
}

TEST(AssetPaths, OfVoicesUseTheFilesOfTheSwordItself)
{
    GameStage stage;
    LoadRows<SwordMasterTable>(
        {{{"SwordId", "3"}, {"BaseId", "3"}}, {{"SwordId", "4"}, {"BaseId", "3"}, {"Symbol", "1"}}});
    LoadRows<VoiceMasterTable>({{{"SwordId", "4"}, {"VoiceCategory", "2"}, {"Type", "1"}, {"FileName", "hello"}}});
    // The file name comes from the voice row of sword 4, but the folder carries its BaseId 3,
    // filled up to six digits.
    EXPECT_EQ(VoicePathUtil::GetVoicePath(VoicePathUtil::HOME, 4, 2, 1), "Morvek/Sounds/Voices/000003/Home/hello.mp3");
}

TEST(CommonItemManager, SharesIconsAmongItems)
{
    GameStage stage;
    LoadRows<ConsumableMasterTable>({{{"ConsumableId", "31"}, {"BaseId", "30"}}});
    LoadRows<EquipMasterTable>({{{"EquipId", "15"}, {"Type", "2"}}, {{"EquipId", "16"}, {"Type", "2"}}});
    const auto icon = [](int id, int type, SizeCategory size) {
        const std::string path = CommonItemManager::GetIconSpriteAssetPath(id, type, size);
        return path.substr(path.find("Item/") + 5);
    };
    EXPECT_EQ(icon(31, ItemType::CONSUMABLES, SizeCategory::M), "1_30/1.png");
    EXPECT_EQ(icon(31, ItemType::LANTERN, SizeCategory::M), "1_30/1.png");
    // No row has the id 10005, and the icon of 10001 stands in for it.
    EXPECT_EQ(icon(10005, ItemType::EQUIP, SizeCategory::M), "3_10001/1.png");
    EXPECT_EQ(icon(16, ItemType::EQUIP, SizeCategory::L), "3_16/0.png");
    // Equips 15 and 16 have the same Type. The large icon of 16 is its own, but the small one is
    // that of 15.
    EXPECT_EQ(icon(16, ItemType::EQUIP, SizeCategory::S), "3_15/2.png");
    // In these two cases the given id, 3 or 77, doesn't appear in the path at all.
    EXPECT_EQ(icon(3, ItemType::MONEY, SizeCategory::M), "1_14/1.png");
    EXPECT_EQ(icon(77, ItemType::SWORD, SizeCategory::L), "2_1/0.png");
}

}
}
