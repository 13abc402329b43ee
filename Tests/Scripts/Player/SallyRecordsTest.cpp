/*
 * Checks how parsed JSON becomes sortie records: a unit's battle result, whose earlier experience
 * is worked out backwards from its total, and the board's info, which is tested for availability
 * before rows are made from it.
 */
#include "Engine/Data/JsonValue.h"
#include "Engine/Stage.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Sortie/ResultUnitData.h"
#include "Scripts/Player/Sortie/SallyInfoData.h"
#include "Tests/Support/MasterRows.h"

using namespace Morvek;

TEST(ResultUnitData, KnowsTheExperienceBeforeTheBattle)
{
    Stage stage;
    LoadRows<SwordMasterTable>({{{"SwordId", "3"}, {"Name", "Asanagi"}}});
    struct Case {
        const char* gains;
        int64_t before, gained;
    };
    // The 1000 already contains the gains, so 1000 - 300 - 50 leaves 650. A gain of 1200 would
    // lead to -200 and stops at 0. Missing gains count as -1 each, hence -2 and 1000 + 2 = 1002.
    const Case cases[] = {{R"("get_exp":300,"get_bonus_exp":50)", 650, 350},
                          {R"("get_exp":1200,"get_bonus_exp":0)", 0, 1200},
                          {R"("status":4)", 1002, -2}};
    for (const Case& one : cases) {
        SCOPED_TRACE(one.gains);
        const ResultUnitData sword(JsonValue::Parse(Format(R"({{"sword_id":3,"exp":1000,{}}})", one.gains)));
        EXPECT_EQ(sword.CurrentExp, one.before);
        EXPECT_EQ(sword.TotalGetExp(), one.gained);
        EXPECT_EQ(sword.SwordStatus, SwordData::SwordStatusEnum::Normal);
    }
}

TEST(SallyInfoData, BecomesWhatTheBoardTells)
{
    // The last entry is a JSON string that holds braces, not an object.
    for (const char* const none : {"null", "{}", "[]", R"("{}")"})
        EXPECT_FALSE(SallyInfoData::CheckInfoAvailable(JsonValue::Parse(none))) << none;
    const JsonValue info = JsonValue::Parse(R"([{"file_name":["a","b"],"type":"2"},{"file_name":[],"type":"1"}])");
    ASSERT_TRUE(SallyInfoData::CheckInfoAvailable(info));
    const auto told = SallyInfoData::CreateInfo(info).MakeInfoData();
    ASSERT_EQ(told.size(), 2u);
    EXPECT_EQ(told[0].file_name[1], "b");
    EXPECT_EQ(told[1].type, "1");
}
