/*
 * Adds up what a sword is worth with what it wears, by three separate sums, and checks which faces
 * still have to be loaded. The fixture gives one sword a bow with soldiers, a horse and an
 * artifact, with numbers that differ, so a wrong sum tells which part was missed or counted twice.
 * Equipment is tied to the sword by serial numbers and not by its place in a list.
 */
#include "Engine/Stage.h"
#include "Scripts/Common/SwordCells/SwordGauges.h"
#include "Scripts/Common/SwordPages/ViewpagerPartyRadarChartView.h"
#include "Scripts/Common/SwordSprites/EquipmentResultStats.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/Earlier/Formation/SwordEquipStatus.h"
#include "Scripts/MasterData/MasterTable/Swords/ArtifactMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Widgets/Icons/SwordPoolingManager.h"
#include "Tests/Support/MasterRows.h"

using namespace Morvek;

namespace {

// A sword with archers, a horse and an artifact, beside soldiers that it doesn't wear.
class SwordSums : public testing::Test {
protected:
    SwordSums()
    {
        LoadRows<ArtifactMasterTable>({{{"ArtifactId", "1"}}});
        LoadRows<EquipMasterTable>({
            {{"EquipId", "7"}, {"ShortName", "Bow"}, {"Type", "9"}, {"Soldier", "6"}, {"Atk", "2"}, {"Hide", "1"}},
            {{"EquipId", "10001"}, {"Name", "Chestnut"}, {"Type", "100"}, {"Mobile", "30"}},
        });
        sword->Hp = 40, sword->HpMax = 50, sword->Atk = 100, sword->Loyalties = 20;
        // These match the first numbers of the two REquips below: serial 1 is the bow in slot two,
        // serial 2 the horse.
        sword->EquipSerialIdTwo = 1, sword->HorseSerialId = 2;
        worn = {Make<EquipBaseData>(REquip {1, 7, 6}), Make<EquipBaseData>(REquip {2, 10001, 0})};
        RArtifact relic;
        relic.artifact_id = 1, relic.hp = 5, relic.atk = 10, relic.loyalties = 3;
        artifacts = {Make<ArtifactData>(relic, nullptr, 0, 0)};
    }

    Stage stage;
    Shared<SwordBaseData> sword = Make<SwordBaseData>();
    EquipBaseList worn;
    ArtifactList artifacts;
};

}

TEST_F(SwordSums, OnlyWhatIsWornAdds)
{
    EquipBaseList owned = worn;
    owned.push_back(Make<EquipBaseData>(REquip {0, 7, 6})); // as the sword's empty slots are numbered
    EquipmentResultStats sums(*sword);
    sums.CalculateEquipmentResult(&owned, &artifacts);
    // Attack is 2 from the bow and 10 from the artifact; the sword's own 100 is left out.
    EXPECT_EQ(std::tuple(sums.Soldier, sums.Atk, sums.Mobile, sums.Loyalties, sums.ArtifactHp, sums.Hp),
              std::tuple(6, 12, 30, 3, 5, 0));
    // The bow's type 9 stands at index 1 for slot two, while the last entry has the horse's id and
    // not its type.
    EXPECT_EQ(sums.EquipmentTypeArray, (std::array {0, 9, 0, 0, 10001}));
    EXPECT_EQ(sums.EquipmentNameArray, (std::array<std::string, 5> {"", "Bow", "", "", "Chestnut"}));
}

TEST_F(SwordSums, TheChartCountsWhatIsLeftOfLife)
{
    // Life is the 40 left of 50, without the artifact's 5; attack is 100 + 2 + 10 and loyalty 20 +
    // 3. The null is an empty place in the party, and the keys of 1 are the sword's index there.
    EXPECT_EQ(
        ViewpagerPartyRadarChartView::getCalculatedPartyStatusResult({nullptr, sword}, {{1, worn}}, {{1, artifacts}}),
        (std::array {40, 112, 0, 30, 0, 0, 1, 23}));
}

TEST_F(SwordSums, EquipmentThatIsTakenOffLeavesNothing)
{
    SwordEquipStatus sums;
    sums.Addition(*sword);
    sums.Addition(*EquipMasterTable::GetData(7));
    // This sum takes HpMax, 50, where the chart takes the 40 that are left.
    EXPECT_EQ(sums.GetData(), (std::array {6, 50, 102, 0, 0, 0, 0, 20, 0, 1}));
    sums.Subtraction(*EquipMasterTable::GetData(7));
    EXPECT_EQ(sums.GetData(), (std::array {0, 50, 100, 0, 0, 0, 0, 20, 0, 0}));
}

TEST(SwordGauges, AGaugeWithoutAMaximumIsEmpty) { EXPECT_EQ(SwordGauges::Part(0, 0), 0); }

TEST(SwordFaces, OnlyThoseThatAreMissingAreAskedFor)
{
    Stage stage;
    GameObject& managers = GameObject::Create("Managers");
    auto& pool = managers.AddComponent<SwordPoolingManager>();
    auto& loader = managers.AddComponent<SwordIconDownloadManager>();
    const auto count = [&](bool canClear) {
        std::vector<Asset> assets;
        loader.AddSwordIconLoadAsset(assets, std::array {3, 3, 5}, canClear);
        return assets.size();
    };
    GameObject& first = GameObject::Create("First");
    pool.AddSwordThumbnailAtlas(5, &first);
    // The first atlas for 5 stays in use. This one isn't kept as a spare, so 5 is missing once
    // First is destroyed.
    pool.AddSwordThumbnailAtlas(5, &GameObject::Create("Dropped"));
    // The 3 is named twice but loaded once, and 5 is there already.
    EXPECT_EQ(count(false), 1u);
    DestroyNow(&first); // as when its bundle goes
    EXPECT_EQ(count(false), 2u);
    pool.AddSwordThumbnailAtlas(5, &GameObject::Create("Second"));
    EXPECT_EQ(count(false), 1u);
    // With canClear the faces that the pool holds aren't spared: 3 and 5 are both loaded.
    EXPECT_EQ(count(true), 2u);
}
