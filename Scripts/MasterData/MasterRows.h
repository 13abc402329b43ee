#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

#include <memory_resource>

namespace Morvek {

// A table's text has a row that doesn't fit. Rows count from 1; 0 is the whole table.
struct MasterDataError final : std::runtime_error {
    MasterDataError(const char* inTable, int inRow, std::string_view inColumn, std::string_view inReason);

    int row;
    std::string column;
    std::string reason;
};

// A column and the value that a row must have there.
struct MasterMatch {
    MasterMatch(size_t inOffset, int inValue) : offset(inOffset), value(inValue) { }
    template<class Row, class Value>
    MasterMatch(Value Row::* inColumn, std::type_identity_t<Value> inValue) : value(inValue)
    {
        static const Row s_row {};
        offset = size_t(reinterpret_cast<const char*>(&(s_row.*inColumn)) - reinterpret_cast<const char*>(&s_row));
    }

    size_t offset;
    std::variant<int, std::string_view> value;
};

// The rows of one table as a load left them; they never change. Text columns are views of the table's own text.
//     'value','value',...      one row a line, its values in the order of the columns
class MasterRows {
public:
    // May run on any thread.
    MasterRows(const RecordType& inType, size_t inRowSize, std::string inText);

    const std::string& Text() const { return m_text; }
    size_t Count() const { return m_count; }
    const std::byte* At(size_t inPosition) const { return m_rows.get() + inPosition * m_rowSize; }

    // Positions of all rows that match, in the order of the file. The first lookup by some columns puts them in order
    // once for all later ones.
    std::span<const uint32_t> Find(std::span<const MasterMatch> inMatches) const;

private:
    struct Index {
        std::vector<size_t> columns; // offsets
        std::vector<uint32_t> positions;
    };

    const Index& indexOf(std::span<const MasterMatch> inMatches) const;

    std::string m_text;
    size_t m_rowSize;
    size_t m_count = 0;
    std::unique_ptr<std::byte[]> m_rows;
    std::pmr::monotonic_buffer_resource m_numbers; // what the number lists show
    mutable std::deque<Index> m_indexes;
};

}
