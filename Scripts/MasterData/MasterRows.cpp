/*
 * Turns the text of a master table into an array of records and finds rows in it by the values of
 * some columns. The constructor tidies the text, then a RowReader writes the values of each line
 * into zeroed bytes at the offsets that the record type names. Text values are views into the kept
 * text, and number lists lie in m_numbers, so both must last as long as the rows. Find searches
 * sorted row numbers, which indexOf prepares at the first question about a set of columns and
 * keeps for later ones.
 */
#include "Scripts/MasterData/MasterRows.h"

#include "Engine/Core/Numbers.h"

#include <numeric>

namespace Morvek {

namespace {

// Values stand in single quotes with commas between them, so this run parts two values. No value
// can contain it.
constexpr std::string_view LINE_DELIMITER = "','";

struct Column {
    std::string_view name;
    size_t offset;
    Type::Kind kind;
};

// Values are matched to fields by position alone, so a record has to declare its fields in the
// order of the table's columns.
std::vector<Column> columnsOf(const RecordType& inType)
{
    std::vector<Column> columns;
    for (const Field& field : inType.fields)
        columns.push_back({field.name, field.offset, field.type().kind});
    return columns;
}

// Carriage returns go from the whole text, so that lines can end either way. Blanks and newlines
// go only from its two ends.
void tidy(std::string& ioText)
{
    const auto isBlank = [](char letter) { return letter == ' ' || (letter >= '\t' && letter <= '\r'); };
    std::erase(ioText, '\r');
    while (!ioText.empty() && isBlank(ioText.back()))
        ioText.pop_back();
    ioText.erase(0, size_t(std::ranges::find_if_not(ioText, isBlank) - ioText.begin()));
}

// Reads a number at the start of the text, as people write it, and takes it away.
template<class T>
bool takeNumber(std::string_view& ioText, T& outValue)
{
    // Blank text gives npos, which is cut down to the size so that substr doesn't throw.
    const size_t begin = std::min(ioText.find_first_not_of(" \t"), ioText.size());
    // A plus is passed over, except in "+-5", which would otherwise be read as -5.
    const bool hasPlus = begin + 1 < ioText.size() && ioText[begin] == '+' && ioText[begin + 1] != '-';
    std::string_view rest = ioText.substr(begin + hasPlus);
    const std::optional<T> number = TakeNumber<T>(rest);
    if (!number)
        return false;
    // Both arguments change only on success, so the caller can still quote the text that failed.
    outValue = *number;
    ioText = rest;
    while (!ioText.empty() && (ioText.front() == ' ' || ioText.front() == '\t'))
        ioText.remove_prefix(1);
    return true;
}

// Hands out the values of one line from left to right, one for each call of Read, so the columns
// must be asked for in order.
class RowReader {
public:
    RowReader(const char* inTable, int inRow, std::string_view inLine, std::pmr::memory_resource& inNumbers)
        : m_table(inTable), m_row(inRow), m_rest(inLine), m_numbers(inNumbers)
    {
        if (inLine.size() < 2)
            throw MasterDataError(m_table, m_row, {}, "the row is cut off");
        // Takes off the outer quotes: 'a','b' becomes a','b, which the delimiter cuts into a and
        // b.
        m_rest = inLine.substr(1, inLine.size() - 2);
    }

    void Read(const Column& inColumn, std::byte* outValue)
    {
        m_column = &inColumn;
        // An empty rest isn't enough to tell: after the a of a',' nothing is left, yet an empty
        // last value is still to come.
        if (m_isAtEnd)
            fail("the row has no such value");
        switch (inColumn.kind) {
        case Type::Kind::Int:
            return readNumber(*reinterpret_cast<int*>(outValue));
        case Type::Kind::Bool: {
            int value = 0;
            // Read as a whole number, so 2 is true as well.
            readNumber(value);
            *reinterpret_cast<bool*>(outValue) = value != 0;
            return;
        }
        case Type::Kind::TextView:
            *reinterpret_cast<std::string_view*>(outValue) = takeValue();
            return;
        case Type::Kind::Double:
            return readNumber(*reinterpret_cast<double*>(outValue));
        case Type::Kind::Float:
            return readNumber(*reinterpret_cast<float*>(outValue));
        case Type::Kind::IntsView:
            return readList(*reinterpret_cast<std::span<const int>*>(outValue));
        case Type::Kind::Long:
            return readNumber(*reinterpret_cast<int64_t*>(outValue));
        default:
            // The fault lies in the record type and not in the data, hence no MasterDataError.
            throw std::logic_error(Format("{}.{}: no column can have this type", m_table, inColumn.name));
        }
    }

private:
    [[noreturn]] void fail(std::string_view inReason) const
    {
        throw MasterDataError(m_table, m_row, m_column->name, inReason);
    }

    std::string_view takeValue()
    {
        const size_t end = m_rest.find(LINE_DELIMITER);
        const std::string_view value = m_rest.substr(0, end);
        passDelimiter(value.size());
        return value;
    }

    void passDelimiter(size_t inEnd)
    {
        // Without a further delimiter the value reaches the end of the rest, and there is nothing
        // more to skip.
        m_isAtEnd = inEnd == m_rest.size();
        m_rest.remove_prefix(m_isAtEnd ? inEnd : inEnd + LINE_DELIMITER.size());
    }

    template<class T>
    void readNumber(T& outValue)
    {
        // Works on a copy, so that the failure message can quote the whole value. With 12 ','7 the
        // number and its blank take three characters, then the delimiter goes, and 7 is left.
        std::string_view after = m_rest;
        const bool isNumber = takeNumber(after, outValue);
        if (!isNumber || !(after.empty() || after.starts_with(LINE_DELIMITER)))
            fail(Format("\"{}\" is no number of this kind", takeValue()));
        passDelimiter(m_rest.size() - after.size());
    }

    void readList(std::span<const int>& outList)
    {
        const std::string_view text = takeValue();
        const size_t begin = text.find_first_not_of(" \t");
        const size_t end = text.find_last_not_of(" \t");
        if (begin == std::string_view::npos || text[begin] != '[' || text[end] != ']' || begin == end)
            fail(Format("\"{}\" is no list of numbers", text));

        std::string_view rest = text.substr(begin + 1, end - begin - 1);
        // An empty list takes no memory and leaves the span as the zeroed bytes of the row.
        if (rest.find_first_not_of(" \t") == std::string_view::npos)
            return;
        // One more than the commas is enough: [4, 5, 6] has two of them and three numbers.
        int* const numbers = static_cast<int*>(
            m_numbers.allocate(sizeof(int) * size_t(1 + std::ranges::count(rest, ',')), alignof(int)));
        size_t count = 0;
        while (true) {
            if (!takeNumber(rest, numbers[count++]) || !(rest.empty() || rest.front() == ','))
                fail(Format("\"{}\" is no list of numbers", text));
            if (rest.empty())
                break;
            rest.remove_prefix(1);
        }
        outList = {numbers, count};
    }

    const char* m_table;
    int m_row;
    std::string_view m_rest;
    bool m_isAtEnd = false;
    const Column* m_column = nullptr;
    std::pmr::memory_resource& m_numbers;
};

template<class T>
const T& valueAt(const std::byte* inRow, size_t inOffset)
{
    return *reinterpret_cast<const T*>(inRow + inOffset);
}

// The first column that differs decides. The type held by the match tells how the row's bytes are
// read, so it has to be the type of the column.
std::strong_ordering compare(const std::byte* inRow, std::span<const MasterMatch> inMatches)
{
    for (const MasterMatch& match : inMatches) {
        const int* const number = std::get_if<int>(&match.value);
        const std::strong_ordering order = number
            ? valueAt<int>(inRow, match.offset) <=> *number
            : valueAt<std::string_view>(inRow, match.offset) <=> std::get<std::string_view>(match.value);
        if (order != 0)
            return order;
    }
    return std::strong_ordering::equal;
}

// Uses the matches only for their offsets and types, not their values, so that the rows sort just
// as the comparison above searches.
std::strong_ordering compare(const std::byte* inLeft, const std::byte* inRight, std::span<const MasterMatch> inColumns)
{
    for (const MasterMatch& column : inColumns) {
        const std::strong_ordering order = std::holds_alternative<int>(column.value)
            ? valueAt<int>(inLeft, column.offset) <=> valueAt<int>(inRight, column.offset)
            : valueAt<std::string_view>(inLeft, column.offset) <=> valueAt<std::string_view>(inRight, column.offset);
        if (order != 0)
            return order;
    }
    return std::strong_ordering::equal;
}

}

// Row 0 and an empty column are left out of the message; rows count from 1.
MasterDataError::MasterDataError(const char* inTable, int inRow, std::string_view inColumn, std::string_view inReason)
    : std::runtime_error(Format("{}{}{}{}: {}", inTable, inRow == 0 ? "" : Format(", row {}", inRow),
                                inColumn.empty() ? "" : ", column ", inColumn, inReason)),
      row(inRow), column(inColumn), reason(inReason)
{
}

MasterRows::MasterRows(const RecordType& inType, size_t inRowSize, std::string inText)
    : m_text(std::move(inText)), m_rowSize(inRowSize)
{
    tidy(m_text);
    const std::vector<Column> columns = columnsOf(inType);
    // A column takes three characters, so that empty lines don't ask for any room. A row that is cut off is written to
    // before it fails.
    const size_t lines = 1 + size_t(std::ranges::count(m_text, '\n'));
    // Two rows of two empty values are 11 characters with the newline between, and 1 + 11 / 6
    // gives room for both.
    m_rows = std::make_unique<std::byte[]>(m_rowSize * std::min(lines, 1 + m_text.size() / (3 * columns.size())));

    std::string_view rest = m_text;
    while (!rest.empty()) {
        const std::string_view line = rest.substr(0, rest.find('\n'));
        // The last line has no newline after it, so the step is held to what is left.
        rest.remove_prefix(std::min(line.size() + 1, rest.size()));
        if (line.empty())
            continue;
        std::byte* const row = m_rows.get() + m_count * m_rowSize;
        // The row's address is taken before the count goes up, so the first row lies at 0 but is
        // called row 1 in errors. Empty lines aren't counted.
        RowReader reader(inType.name, int(++m_count), line, m_numbers);
        for (const Column& column : columns)
            reader.Read(column, row + column.offset);
    }
}

std::span<const uint32_t> MasterRows::Find(std::span<const MasterMatch> inMatches) const
{
    // The matching rows lie side by side in the index, so two binary searches find their begin and
    // end. No match gives an empty span, and no conditions give all rows.
    const std::vector<uint32_t>& positions = indexOf(inMatches).positions;
    const auto begin =
        std::ranges::partition_point(positions, [&](uint32_t row) { return compare(At(row), inMatches) < 0; });
    const auto end =
        std::partition_point(begin, positions.end(), [&](uint32_t row) { return compare(At(row), inMatches) == 0; });
    return {begin, end};
}

// An index is shared by questions about the same columns in the same order, whatever the values;
// another order builds another index.
const MasterRows::Index& MasterRows::indexOf(std::span<const MasterMatch> inMatches) const
{
    for (const Index& index : m_indexes) {
        if (std::ranges::equal(index.columns, inMatches, {}, {}, &MasterMatch::offset))
            return index;
    }

    Index& index = m_indexes.emplace_back();
    for (const MasterMatch& match : inMatches)
        index.columns.push_back(match.offset);
    index.positions.resize(m_count);
    std::iota(index.positions.begin(), index.positions.end(), 0);
    std::ranges::sort(index.positions, [&](uint32_t left, uint32_t right) {
        const std::strong_ordering order = compare(At(left), At(right), inMatches);
        // Equal rows keep the order of the table, which the sort alone doesn't promise, so the
        // first one found is the first in the text.
        return order == 0 ? left < right : order < 0;
    });
    return index;
}

}
