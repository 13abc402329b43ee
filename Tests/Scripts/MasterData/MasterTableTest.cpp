/*
 * Tests the base of the master tables with a small table of its own, whose columns cover the
 * supported kinds of value. Text goes in through a JSON file object, is parsed into rows, and is
 * then searched through thin public lookups over the base class. The tests cover the accepted
 * spelling of rows, the messages for bad ones, the search order, and what the log says about
 * failed searches. They also fix how long rows live, since callers keep plain pointers to them
 * across later loads.
 */
#include "Engine/Data/JsonValue.h"
#include "Engine/Stage.h"
#include "Scripts/MasterData/AbstractMasterTable.h"
#include "Tests/Scripts/MasterData/MissingRows.h"

using namespace Morvek;

namespace {

struct SampleMaster {
    int Id;
    std::string_view Name;
    bool Flag;
    int64_t Exp;
    double Rate;
    float Volume;
    std::span<const int> Ids;

    // The order here is the order of the values in a row. The names also appear in the error
    // messages.
    RECORD(SampleMaster, Id, Name, Flag, Exp, Rate, Volume, Ids)
};

class SampleMasterTable final : public AbstractMasterTable<SampleMaster> {
public:
    static std::span<const Row> GetAll() { return all(); }
    static const Row* GetData(int inId) { return firstOrException({{&Row::Id, inId}}); }
    static const Row* GetLast(std::string_view inName, int inId)
    {
        // The placeholders are filled with the searched values in the order of the conditions.
        // Without such a text the message is built from the conditions, as in "x.Id == 7".
        return lastOrException({{&Row::Name, inName}, {&Row::Id, inId}}, "x.Name is {0} and x.Id {1}");
    }
    static Rows GetByName(std::string_view inName) { return where({{&Row::Name, inName}}); }
};

void load(std::string_view inText)
{
    JsonValue file;
    file.Set("SampleMaster", inText);
    SampleMasterTable::Load(file);
}

// Gives an empty text when loading succeeds, so a case that should fail but does not is caught by
// the comparison of beginnings.
std::string failureOf(std::string_view inText)
{
    try {
        load(inText);
    } catch (const MasterDataError& error) {
        return error.what();
    }
    return {};
}

std::string rowOf(int inId, std::string_view inName)
{
    return Format("'{}','{}','0','0','0','0','[]'\n", inId, inName);
}

}

TEST(MasterTable, ReadsEveryKindOfColumn)
{
    const Stage stage;
    // Blank lines, mixed line ends, spaces around rows and numbers, a plus sign and a surplus
    // eighth value must all be accepted.
    load("\r\n '1','a','0','9000000000','0.5','1.25','[3, -4,5]'\r\n\r\n'2','b,''c'',d','5','+7',' 2 "
         "','1','[]','more'\r\n\n ");

    const auto rows = SampleMasterTable::GetAll();
    ASSERT_EQ(rows.size(), 2);
    EXPECT_EQ(rows[0].Id, 1);
    EXPECT_EQ(rows[0].Name, "a");
    EXPECT_FALSE(rows[0].Flag);
    EXPECT_EQ(rows[0].Exp, 9'000'000'000);
    EXPECT_EQ(rows[0].Rate, 0.5);
    EXPECT_EQ(rows[0].Volume, 1.25f);
    EXPECT_EQ(std::vector(rows[0].Ids.begin(), rows[0].Ids.end()), (std::vector {3, -4, 5}));
    // Commas inside quotes do not split the value, and doubled quotes stay doubled.
    EXPECT_EQ(rows[1].Name, "b,''c'',d");
    // The text was '5': a flag is set by a number other than 0, not just by 1.
    EXPECT_TRUE(rows[1].Flag);
    EXPECT_EQ(rows[1].Exp, 7);
    EXPECT_EQ(rows[1].Rate, 2);
    EXPECT_TRUE(rows[1].Ids.empty());
}

TEST(MasterTable, TellsWhereARowIsWrongAndKeepsTheOldOnes)
{
    const Stage stage;
    load(rowOf(1, "old"));
    // Rows are counted from 1. In the first case row 1 is good and row 2 is not, and the good one
    // must not replace the old table either.
    const std::pair<std::string, std::string> cases[] {
        {rowOf(1, "a") + "'x','b','0','0','0','0','[]'", "SampleMaster, row 2, column Id: \"x\""},
        {"'','b','0','0','0','0','[]'", "SampleMaster, row 1, column Id: \"\""},
        {"'3000000000','b','0','0','0','0','[]'", "SampleMaster, row 1, column Id: \"3000000000\""},
        {"'1','b','yes','0','0','0','[]'", "SampleMaster, row 1, column Flag: \"yes\""},
        {"'1','b','0','0','0','0','[1,]'", "SampleMaster, row 1, column Ids: \"[1,]\""},
        {"'1','b','0','0','0','0','7'", "SampleMaster, row 1, column Ids: \"7\""},
        {"'1','b','0','0','0','0'", "SampleMaster, row 1, column Ids: the row has no such value"},
        {"'", "SampleMaster, row 1: "},
    };
    for (const auto& [text, beginning] : cases)
        EXPECT_TRUE(failureOf(text).starts_with(beginning)) << text << " -> " << failureOf(text);
    JsonValue file;
    // A table that is there but is not text is an error, unlike a file that lacks the table.
    file.Set("SampleMaster", JsonValue());
    EXPECT_THROW(SampleMasterTable::Load(file), MasterDataError);
    EXPECT_EQ(SampleMasterTable::GetData(1)->Name, "old");
}

TEST(MasterTable, FindsRowsInTheOrderOfTheFile)
{
    const Stage stage;
    load(rowOf(5, "b") + rowOf(2, "a") + rowOf(5, "a") + rowOf(5, "b") + rowOf(9, "c"));

    const auto rows = SampleMasterTable::GetAll();
    EXPECT_EQ(SampleMasterTable::GetData(5), &rows[0]);
    // Rows 0 and 3 both match, and the search from the end has to return the later one. Comparing
    // addresses tells them apart although their contents are equal.
    EXPECT_EQ(SampleMasterTable::GetLast("b", 5), &rows[3]);
    EXPECT_EQ(SampleMasterTable::GetByName("a"), (std::vector {&rows[1], &rows[2]}));
    EXPECT_EQ(SampleMasterTable::Find([](const SampleMaster& row) { return row.Id > 5; }), &rows[4]);
    EXPECT_EQ(SampleMasterTable::Find([](const SampleMaster& row) { return row.Id > 9; }), nullptr);
}

TEST(MasterTable, KeepsRowsThatWereHandedOut)
{
    const Stage stage;
    load(rowOf(1, "first"));
    const SampleMaster* const first = SampleMasterTable::GetData(1);
    load(rowOf(1, "first"));
    EXPECT_EQ(SampleMasterTable::GetData(1), first) << "the same text needs no new rows";
    load(rowOf(1, "second"));
    // Name is a view, so this also needs the text of the first load to be still alive.
    EXPECT_EQ(first->Name, "first");
    EXPECT_EQ(SampleMasterTable::GetData(1)->Name, "second");
    SampleMasterTable::Load(JsonValue());
    EXPECT_EQ(SampleMasterTable::GetData(1)->Name, "second") << "a file without the table leaves it alone";
    load(rowOf(1, "first"));
    // Going back to an earlier text finds its old rows, so more than the latest load is
    // remembered.
    EXPECT_EQ(SampleMasterTable::GetData(1), first);
}

TEST(MasterTable, ReportsWhatIsMissing)
{
    Stage stage;
    MissingRows missing(stage);
    // Nothing is loaded at this point, which is reported as an empty table and not as a condition
    // without a match.
    EXPECT_EQ(SampleMasterTable::GetData(7), nullptr);
    load(rowOf(1, "a"));
    EXPECT_EQ(SampleMasterTable::GetData(7), nullptr);
    EXPECT_EQ(SampleMasterTable::GetLast("b", 3), nullptr);
    EXPECT_EQ(missing.Take(),
              (std::vector<std::string> {
                  "Scripts/MasterData/MasterTable/SampleMasterTable::GetData() において、マスタの検索に失敗しました。/ "
                  "該当のマスタテーブルが空です。",
                  "Scripts/MasterData/MasterTable/SampleMasterTable::GetData() において、マスタの検索に失敗しました。/ "
                  "x.Id == 7 の評価式にマッチするデータが存在しません。",
                  "Scripts/MasterData/MasterTable/SampleMasterTable::GetLast() において、マスタの検索に失敗しました。/ "
                  "x.Name is b and x.Id 3 の評価式にマッチするデータが存在しません。"}));
}
