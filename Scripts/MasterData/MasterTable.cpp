/*
 * Turns one table's text into rows and answers lookups from the load that stands last in m_loads.
 * Read and ReadText only build rows and leave the table as it is; Take alone changes which load
 * counts. The other methods word the reports about rows that are missing.
 */
#include "Scripts/MasterData/MasterTable.h"

#include "Engine/Data/JsonValue.h"

namespace Morvek {

namespace {
constexpr const char* NO_MATCH_PREDICATE = "{0} の評価式にマッチするデータが存在しません。";
constexpr const char* EMPTY_MASTER_DATA_LIST = "該当のマスタテーブルが空です。";
}

std::shared_ptr<const MasterRows> MasterTable::Read(const JsonValue& inMasterData) const
{
    // Take ignores this null, so a data file without the entry leaves the present rows in place.
    if (!inMasterData.Contains(Name()))
        return nullptr;
    const JsonValue& text = inMasterData[Name()];
    if (!text.IsText())
        throw MasterDataError(Name(), 0, {}, "the table is no text");
    return ReadText(text.Text());
}

std::shared_ptr<const MasterRows> MasterTable::ReadText(std::string inText) const
{
    return std::make_shared<MasterRows>(*m_type, m_rowSize, std::move(inText));
}

void MasterTable::Take(std::shared_ptr<const MasterRows> inRows)
{
    if (!inRows)
        return;
    const auto isSame = [&](const auto& load) { return load->Text() == inRows->Text(); };
    const auto known = std::ranges::find_if(m_loads, isSame);
    // A text that is already known moves to the end and the new copy is dropped: with loads A, B,
    // C and a text equal to A, the order becomes B, C, A. Nothing is erased, since rows of older
    // loads may still be in use.
    if (known == m_loads.end())
        m_loads.push_back(std::move(inRows));
    else
        std::rotate(known, known + 1, m_loads.end());
}

std::span<const uint32_t> MasterTable::Find(Matches inMatches) const
{
    return IsLoaded() ? m_loads.back()->Find(inMatches) : std::span<const uint32_t>();
}

void MasterTable::ReportNoRow(std::string_view inDetail, const char* inCallerMemberName) const
{
    // Count() is also 0 before the first load, so a table that was never loaded is reported as
    // empty too.
    ReportMissing(Count() == 0 ? EMPTY_MASTER_DATA_LIST : inDetail, inCallerMemberName);
}

std::string MasterTable::PredicateText(Matches inMatches, std::string_view inPattern) const
{
    std::vector<FormatValue> values;
    std::string pattern;
    for (const MasterMatch& match : inMatches) {
        if (const int* number = std::get_if<int>(&match.value))
            values.emplace_back(*number);
        else
            values.emplace_back(std::get<std::string_view>(match.value));
        // The name is found by the column's offset, and the result is used without a test for the
        // end, so each match must name a column of this table's own row type.
        const auto column = std::ranges::find(m_type->fields, match.offset, &Field::offset);
        // The last "{}" is added after Format has run, so it stays as a place for FormatAll to
        // fill. Two matches give "x.A == {} && x.B == {}", with the values in the same order.
        pattern += Format("{}x.{} == ", pattern.empty() ? "" : " && ", column->name) + "{}";
    }
    return FormatAll(inPattern.empty() ? pattern : inPattern, values);
}

std::string MasterTable::CreateNoMatchPredicateMessage(std::string_view inPredicateText)
{
    return Format(NO_MATCH_PREDICATE, inPredicateText);
}

}
