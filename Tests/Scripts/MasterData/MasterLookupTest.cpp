/*
 * Checks the lookups of many master tables, one group of related tables per test. A test sets up a
 * stage, loads a few rows, and compares what the static lookups return, with the server time or
 * the running event set first where the answer depends on it. The rows are chosen so that a
 * neighbouring one would give a wrong answer if a filter, a bound or a sort order were lost.
 * Columns that a row leaves out matter too, since several lookups treat such rows differently.
 */
#include "Engine/Stage.h"
#include "Scripts/MasterData/MasterTable/Castle/LevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Castle/OtomoStampMasterTable.h"
#include "Scripts/MasterData/MasterTable/Castle/TutorialFoxTextMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventLayerMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ConquestConditionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ConquestRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldSquareMasterTable.h"
#include "Scripts/MasterData/MasterTable/Missions/MissionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/StorySceneMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/AnniversaryVoiceMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/ArtifactLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordFalroLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordLevelParameterMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Tests/Scripts/MasterData/MissingRows.h"
#include "Tests/Support/MasterRows.h"

using namespace Morvek;

namespace {

// Picks one member out of every row through a member pointer and keeps the row order, so a whole
// result can be compared with plain numbers, duplicates included. A null row would be
// dereferenced, so it takes lists of found rows.
template<class T, class Value>
std::vector<Value> column(const std::vector<const T*>& inRows, Value T::* inColumn)
{
    std::vector<Value> values;
    for (const T* row : inRows)
        values.push_back(row->*inColumn);
    return values;
}

using Ints = std::vector<int>;

}

TEST(MasterLookup, SwordsOfOneBase)
{
    Stage stage;
    MissingRows missing(stage);
    PlayerData::Current().ServerTime = *ParseDateTime("2026-04-01 12:00:00");
    using Table = SwordMasterTable;
    // Loads the same four swords again with another release time for sword 12, so the two halves
    // of the test differ in nothing else.
    const auto forms = [](std::string_view released) {
        LoadRows<Table>({{{"SwordId", "10"}, {"BaseId", "10"}, {"Symbol", "1"}},
                         {{"SwordId", "12"}, {"BaseId", "10"}, {"Symbol", "2"}, {"ReleasedAt", released}},
                         {{"SwordId", "9999"}, {"BaseId", "9999"}},
                         {{"SwordId", "10000"}, {"BaseId", "10000"}}});
    };
    forms("2026-04-01 12:00:00");
    EXPECT_TRUE(Table::IsLetterOpen(10)) << "what is released this very second is out";
    EXPECT_FALSE(Table::IsLetterOpen(12));
    EXPECT_EQ(Table::GetUltimateSwordIdSelfExclusion(10), 12);
    // Asking for 10 gives 12, the other sword of base 10, yet asking for 12 gives -1 and not 10.
    // The lookup therefore does more than return whichever sword shares the base.
    EXPECT_EQ(Table::GetUltimateSwordIdSelfExclusion(12), -1);
    // Id 9999 is still listed and 10000 is not, which fixes the upper end of the player's swords.
    EXPECT_EQ(column(Table::GetReleasedPlayerSword(), &SwordMaster::SwordId), (Ints {10, 12, 9999}));
    // One second later than the server time, so sword 12 moves from the released list to the
    // unreleased one, and the letter of sword 10 closes with it.
    forms("2026-04-01 12:00:01");
    EXPECT_FALSE(Table::IsLetterOpen(10));
    EXPECT_EQ(column(Table::GetUnreleasedPlayerSword(), &SwordMaster::SwordId), (Ints {12}));

    // The result follows the ids as they were asked for: 12 comes twice because it was named
    // twice. The unknown 99 and 98 are skipped and named together in a single report, in the order
    // of the request.
    EXPECT_EQ(column(Table::GetDataList(Ints {12, 99, 12, 98}), &SwordMaster::SwordId), (Ints {12, 12}));
    const std::vector<std::string> reports = missing.Take();
    // The listener has been on since the start of the test, so one report also means that the -1
    // answer above was not logged as a missing row.
    ASSERT_EQ(reports.size(), 1);
    EXPECT_TRUE(reports[0].ends_with("GetDataList() において、マスタの検索に失敗しました。/ "
                                     "次のSwordIdのレコードが見つかりません：99,98"))
        << reports[0];
}

TEST(MasterLookup, Growth)
{
    const Stage stage;
    LoadRows<SwordLevelMasterTable>({{{"Type", "1"}, {"Level", "1"}},
                                     {{"Type", "1"}, {"Level", "2"}, {"Exp", "100"}},
                                     {{"Type", "2"}, {"Level", "1"}},
                                     {{"Type", "2"}, {"Level", "2"}, {"Exp", "50"}}});
    // Exp is the amount at which a level begins: 99 stays on level 1 and 100 reaches level 2. The
    // rows of type 2 would already give level 2 for 99, so a lookup that mixed up the types would
    // fail here.
    EXPECT_EQ(SwordLevelMasterTable::GetLevel(99, 1), 1);
    EXPECT_EQ(SwordLevelMasterTable::GetLevel(100, 1), 2);
    EXPECT_EQ(SwordLevelMasterTable::GetMaxLevel(1), 2);

    LoadRows<SwordFalroLevelMasterTable>(
        {{{"Type", "1"}, {"Level", "1"}, {"Exp", "5"}}, {{"Type", "1"}, {"Level", "2"}, {"Exp", "9"}}});
    // The pair holds the Exp of the level itself and that of the next one, here 5 and 9. With no
    // next row the level's own value stands in both places.
    EXPECT_EQ(SwordFalroLevelMasterTable::GetExpInterval(1, 1), (std::array {5, 9}));
    EXPECT_EQ(SwordFalroLevelMasterTable::GetExpInterval(2, 1), (std::array {9, 9})) << "the last level";

    LoadRows<LevelMasterTable>({{{"Level", "1"}}, {{"Level", "2"}, {"Exp", "30"}}});
    // A level beyond the table falls back to the last row, so 7 gives level 2.
    EXPECT_EQ(LevelMasterTable::GetData(7)->Level, 2);
    EXPECT_EQ(LevelMasterTable::GetLevel(29), 1);

    LoadRows<ArtifactLevelMasterTable>(
        {{{"Rarity", "3"}, {"Level", "0"}}, {{"Rarity", "3"}, {"Level", "1"}, {"Exp", "8"}}});
    // Stored levels start at 0 and asked ones at 1. The rows 0 and 1 therefore make a maximum of
    // 2, and asking for level 2 finds the row stored as 1, with its Exp of 8.
    EXPECT_EQ(ArtifactLevelMasterTable::GetArtifactMaxLevelByRarity(3), 2);
    EXPECT_EQ(ArtifactLevelMasterTable::GetData(3, 2)->Exp, 8);

    LoadRows<SwordLevelParameterMasterTable>({{{"Level", "10"}, {"Hp", "1"}},
                                              {{"Level", "11"}, {"SwordType", "4"}, {"Hp", "2"}},
                                              {{"Level", "11"}, {"Hp", "3"}},
                                              {{"Level", "12"}, {"Hp", "4"}},
                                              {{"Level", "12"}, {"SwordType", "4"}, {"SwordId", "7"}, {"Hp", "5"}},
                                              {{"Level", "13"}, {"SwordType", "5"}, {"Hp", "6"}}});
    // The arguments are levels 10 to 13, sword 7 and type 4. Level 11 gives the row of type 4 (Hp
    // 2) rather than the one without a type (Hp 3), and level 12 the row made for sword 7 (Hp 5).
    // Level 13 has a row of another type and adds nothing, and the row of the starting level 10 is
    // not returned.
    EXPECT_EQ(column(SwordLevelParameterMasterTable::GetDataList(10, 13, 7, 4), &SwordLevelParameterMaster::Hp),
              (Ints {2, 5}));
}

TEST(MasterLookup, EquipmentByIds)
{
    const Stage stage;
    LoadRows<EquipMasterTable>({{{"EquipId", "5"}, {"Type", "2"}},
                                {{"EquipId", "999"}, {"Type", "1"}},
                                {{"EquipId", "1000"}, {"Type", "2"}},
                                {{"EquipId", "10000"}, {"Type", "3"}},
                                {{"EquipId", "10001"}, {"Type", "3"}}});
    // Ids from 1000 on do not count as sword equipment, so 999 is the highest although larger ids
    // are loaded.
    EXPECT_EQ(EquipMasterTable::GetMaxSwordEquipId(), 999);
    // Types come in the order of the file, not sorted, and the type 3 of the largest ids is left
    // out.
    EXPECT_EQ(EquipMasterTable::GetSwordEquipTypeList(), (Ints {2, 1}));
    // The range of horses starts behind 10000: that id has the same type as 10001 but is not
    // returned.
    EXPECT_EQ(column(EquipMasterTable::GetHorse(), &EquipMaster::EquipId), (Ints {10001}));
    // Row 1000 is of type 2, and the first row of that type in the file is 5.
    EXPECT_EQ(EquipMasterTable::GetFirstTypeId(1000), 5);
}

TEST(MasterLookup, MapsAndWhatIsFoundThere)
{
    const Stage stage;
    LoadRows<FieldMasterTable>({{{"EpisodeId", "2"}, {"FieldId", "1"}, {"Item", R"([{"item_type":5,"item_id":2}])"}},
                                {{"EpisodeId", "1"}, {"FieldId", "1"}, {"Item", R"([{"item_type":5,"item_id":2}])"}},
                                {{"EpisodeId", "3"}, {"FieldId", "1"}, {"Item", "no list"}}});
    // The bound is inclusive, and the rows keep the order of the file, with episode 2 before
    // episode 1.
    EXPECT_EQ(column(FieldMasterTable::GetDataUntillEpisode(2), &FieldMaster::EpisodeId), (Ints {2, 1}));
    // Both episodes name the same item and it is counted twice, so nothing is merged. The
    // unreadable list of episode 3 does no harm here because that episode lies beyond the bound.
    EXPECT_EQ(FieldMasterTable::GetItemsUntilEpisode(2).size(), 2);
    // Loading accepted the bad text. It fails when the items of that row are asked for.
    EXPECT_ANY_THROW(FieldMasterTable::GetItem(3, 1));

    LoadRows<FieldSquareMasterTable>({{{"EpisodeId", "1"}, {"FieldId", "1"}, {"LayerId", "1"}, {"SquareId", "5"}},
                                      {{"EpisodeId", "1"}, {"FieldId", "1"}, {"LayerId", "1"}, {"SquareId", "3"}},
                                      {{"EpisodeId", "1"}, {"FieldId", "2"}, {"LayerId", "1"}, {"SquareId", "4"}}});
    // Sorted by id although the file has 5 before 3. Square 4 belongs to another field and stays
    // out.
    EXPECT_EQ(FieldSquareMasterTable::GetSquareIdList(1, 1, 1), (Ints {3, 5}));
}

TEST(MasterLookup, TheRunningEvent)
{
    const Stage stage;
    LoadRows<EventMasterTable>(
        {{{"EventId", "7"},
          {"Type", "4"},
          {"Item", R"([{"item_type":1,"item_id":23}])"},
          {"Settings",
           R"({"point":{"id":3,"name":"功"},"season_type":2,"rentaisen_field_infos":{"1":{"image_id":9}},"x":1})"}}});
    LoadRows<EventLayerMasterTable>({{{"EventId", "7"}, {"EventFieldId", "2"}, {"EventLayerId", "4"}},
                                     {{"EventId", "7"}, {"EventFieldId", "2"}, {"EventLayerId", "1"}},
                                     {{"EventId", "8"}, {"EventFieldId", "2"}, {"EventLayerId", "9"}}});
    // With no event set for the player the type is 0, even though an event row is loaded.
    EXPECT_EQ(EventMasterTable::GetEventQuestType(), 0);
    PlayerData::Current().EventId = 7;
    EXPECT_EQ(EventMasterTable::GetEventQuestType(), 4);
    EXPECT_EQ(EventMasterTable::GetItem().at(0).item_id, 23);
    // The unknown key "x" is passed over, and a setting that the text does not mention, such as
    // bonus_stage, keeps its default.
    const auto settings = EventMasterTable::GetSettings<EventMasterTable::SettingsColumnRentaisen>();
    EXPECT_EQ(settings.point.name, "功");
    EXPECT_EQ(settings.season_type, 2);
    EXPECT_EQ(settings.rentaisen_field_infos.Get(1).image_id, 9);
    EXPECT_FALSE(settings.bonus_stage);
    // The same text can be read as a different settings type, which takes the part it knows.
    EXPECT_EQ(EventMasterTable::GetSettings<EventMasterTable::AbstractSettingsColumnForPointEvent>().point.id, 3);
    // First and last mean the place in the file, not the id: layer 4 stands before layer 1. The
    // row of event 8 comes last of all and must not be found while event 7 runs.
    EXPECT_EQ(EventLayerMasterTable::GetData(2)->EventLayerId, 4);
    EXPECT_EQ(EventLayerMasterTable::GetLastData()->EventLayerId, 1);
}

TEST(MasterLookup, Expeditions)
{
    const Stage stage;
    LoadRows<ConquestConditionMasterTable>(
        {{{"FieldId", "1"}, {"ConditionValue", R"({"target":3,"value":2};{"target":5,"value":1})"}},
         {{"FieldId", "2"}}});
    // The column holds JSON objects separated by semicolons, not a JSON array. An absent value
    // gives an empty list instead of an error.
    const auto conditions = ConquestConditionMasterTable::GetData(1)->GetConditionValue().conditionData;
    ASSERT_EQ(conditions.size(), 2);
    EXPECT_EQ(conditions[1].target, 5);
    EXPECT_TRUE(ConquestConditionMasterTable::GetData(2)->GetConditionValue().conditionData.empty());

    LoadRows<ConquestRewardMasterTable>({{{"FieldId", "1"}, {"OrderNum", "1"}},
                                         {{"FieldId", "1"}, {"ItemId", "8"}, {"OrderNum", "3"}},
                                         {{"FieldId", "1"}, {"OrderNum", "2"}},
                                         {{"FieldId", "1"}, {"HugeFlag", "2"}}});
    // The highest OrderNum comes first. The row with HugeFlag 2 is neither a normal reward nor, as
    // the next check shows, a huge one.
    EXPECT_EQ(column(ConquestRewardMasterTable::GetNormalItemData(1), &ConquestRewardMaster::OrderNum),
              (Ints {3, 2, 1}));
    EXPECT_TRUE(ConquestRewardMasterTable::GetHugeItemData(1).empty());
    // The first row is the one with OrderNum 3. Reading it as an IItem checks that the interface
    // returns the ItemId column of that row.
    const IItem& item = *ConquestRewardMasterTable::GetNormalItemData(1).front();
    EXPECT_EQ(item.ItemId(), 8);
}

TEST(MasterLookup, WhatListsLeaveOut)
{
    const Stage stage;
    PlayerData::Current().ServerTime = *ParseDateTime("2026-04-01 12:00:00");
    LoadRows<MissionMasterTable>({{{"MissionId", "1"}, {"Category", "3"}},
                                  {{"MissionId", "2"}, {"Category", "1"}},
                                  {{"MissionId", "3"}, {"Category", "5"}, {"EventId", "7"}}});
    // Mission 3 is tied to event 7 and shows up just while that event is among the given ones.
    // Mission 1 has no event but a category that is left out in both calls.
    EXPECT_EQ(column(MissionMasterTable::GetAvailableData(Ints {7}), &MissionMaster::MissionId), (Ints {2, 3}));
    EXPECT_EQ(column(MissionMasterTable::GetAvailableData({}), &MissionMaster::MissionId), (Ints {2}));

    LoadRows<StorySceneMasterTable>({{{"SceneId", "1"}, {"CategoryId", "4"}, {"OrderNum", "2"}},
                                     {{"SceneId", "2"}, {"CategoryId", "4"}},
                                     {{"SceneId", "3"}, {"OrderNum", "1"}},
                                     {{"SceneId", "4"}, {"OrderNum", "3"}, {"ReleasedAt", "2026-05-01"}}});
    // Scene 3 has no category and therefore appears in the lists of both 4 and 5. Scene 2 is
    // dropped for want of an OrderNum and scene 4 because it is released after the server time.
    // The rest is sorted by OrderNum, which puts 3 before 1.
    EXPECT_EQ(column(StorySceneMasterTable::GetSortedSceneMasterList(4), &StorySceneMaster::SceneId), (Ints {3, 1}));
    EXPECT_EQ(column(StorySceneMasterTable::GetSortedSceneMasterList(5), &StorySceneMaster::SceneId), (Ints {3}));

    LoadRows<OtomoStampMasterTable>({{{"StampId", "1"}, {"CategoryId", "3"}},
                                     {{"StampId", "2"}, {"CategoryId", "1"}},
                                     {{"StampId", "3"}, {"CategoryId", "100"}},
                                     {{"StampId", "3"}, {"CategoryId", "101"}},
                                     {{"StampId", "4"}, {"CategoryId", "2"}, {"ReleasedAt", "2026-05-01"}}});
    // Sorted by number, not by file order. Category 2 is missing because its one stamp is not
    // released yet, and 100 and 101 are not listed as ordinary categories.
    EXPECT_EQ(OtomoStampMasterTable::GetCategories(), (Ints {1, 3}));
    // Stamp 3 has a row in category 100 and one in 101, and it is the second that counts as
    // limited.
    EXPECT_EQ(OtomoStampMasterTable::GetLimitedCategory(3)->CategoryId, 101);
    // The last argument decides whether the release time is looked at: the same stamp is hidden
    // with true and found with false.
    EXPECT_EQ(OtomoStampMasterTable::GetData(2, 4, true), nullptr);
    EXPECT_NE(OtomoStampMasterTable::GetData(2, 4, false), nullptr);
}

TEST(MasterLookup, TextsInPieces)
{
    const Stage stage;
    LoadRows<AnniversaryVoiceMasterTable>({{{"AnniversaryId", "1"}, {"CategoryIds", "12; 13"}, {"OrderNum", "2"}},
                                           {{"AnniversaryId", "2"}, {"CategoryIds", "12;"}, {"OrderNum", "1"}},
                                           {{"AnniversaryId", "3"}, {"CategoryIds", ""}, {"OrderNum", "3"}},
                                           {{"AnniversaryId", "4"}, {"CategoryIds", "3000000000"}, {"OrderNum", "4"}}});
    EXPECT_EQ(AnniversaryVoiceMasterTable::GetCategoryList(1), (Ints {12, 13}));
    // A trailing semicolon, an empty text and a number too large for an int are errors, whereas
    // the space in "12; 13" is allowed.
    for (const int broken : {2, 3, 4})
        EXPECT_ANY_THROW(AnniversaryVoiceMasterTable::GetCategoryList(broken)) << broken;
    // Sorting by OrderNum does not read the category texts, so the broken rows are listed as well.
    EXPECT_EQ(AnniversaryVoiceMasterTable::GetAllIdByOrder(), (Ints {2, 1, 3, 4}));

    // A year without words of its own has those of an earlier one.
    LoadRows<AnniversaryVoiceMasterTable>({{{"AnniversaryId", "1"}, {"ConditionValue01", "3"}},
                                           {{"AnniversaryId", "2"}, {"ConditionValue01", "1"}},
                                           {{"AnniversaryId", "3"}, {"ConditionValue01", "0"}}});
    // The row with the largest ConditionValue01 that is not above the years wins: 2 years fall
    // back to the value 1 and so to id 2, 9 years to the value 3 and so to id 1. Zero years give
    // 0, although row 3 carries the value 0.
    for (const auto& [years, id] : {std::pair(0, 0), {1, 2}, {2, 2}, {3, 1}, {9, 1}})
        EXPECT_EQ(AnniversaryVoiceMasterTable::GetAnniversaryId(years), id) << years;

    LoadRows<TutorialFoxTextMasterTable>({{{"FileName", "duty_1_1"}, {"DeviceType", "1"}, {"Text", "other"}},
                                          {{"FileName", "duty_1_1"}, {"DeviceType", "2"}, {"Text", R"(a;b\nc;)"}}});
    // Of the two rows with this name the one of device type 2 is taken. The raw string holds a
    // backslash and an n, which become a real line break, and the semicolon at the end yields an
    // empty last text.
    EXPECT_EQ(TutorialFoxTextMasterTable::GetFoxTextList("duty_1_1"), (std::vector<std::string> {"a", "b\nc", ""}));
}
