#pragma once

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Scripts/MasterData/MasterTable.h"

namespace Morvek {

// What a row is: a record of plain memory, whose fields are the columns.
template<class T>
concept AbstractMaster = std::is_trivially_copyable_v<T> && requires { T::Record(); };

// The base of every table: a read-only list of rows, the same for the whole game, filled by MasterDataManager.
// A table is a row and what can be asked of it. Content/Tables/SwordStyleMaster.table gives the columns in any order:
//     struct SwordStyleMaster {
//         int StyleId;
//         std::string_view StyleName;
//         RECORD(SwordStyleMaster, StyleId, StyleName)
//     };
//     class SwordStyleMasterTable final : public AbstractMasterTable<SwordStyleMaster> {
//     public:
//         static const Row* GetData(int inStyleId) { return firstOrException({{&Row::StyleId, inStyleId}}); }
//     };
// A column is an int, an int64_t, a bool, a float, a double, a text or a list of numbers. Every lookup by columns is
// fast. A new table is also named in MasterTables.cpp.
template<AbstractMaster T>
class AbstractMasterTable {
public:
    using Row = T;
    using Rows = std::vector<const T*>; // a selection, owned by whoever asked
    using Matches = MasterTable::Matches;
    using Predicate = std::function<bool(const T&)>;

    static MasterTable& Table()
    {
        static Static<MasterTable> s_table(std::ref(T::Record()), sizeof(T));
        return *s_table;
    }
    static void Load(const JsonValue& inMasterData) { Table().Load(inMasterData); }

    // The first row that matches, or none. Never reported.
    static const T* Find(Matches inMatches) { return first(inMatches); }
    static const T* Find(const Predicate& inPredicate)
    {
        const auto rows = all();
        return FindIf(rows, inPredicate);
    }

protected:
    // The table's own rows, in the order of the file.
    static std::span<const T> all()
    {
        MasterTable& table = Table();
        return {table.Count() == 0 ? nullptr : reinterpret_cast<const T*>(table.At(0)), table.Count()};
    }

    static const T* first(Matches inMatches)
    {
        const auto found = Table().Find(inMatches);
        return found.empty() ? nullptr : &all()[found.front()];
    }
    static const T* last(Matches inMatches)
    {
        const auto found = Table().Find(inMatches);
        return found.empty() ? nullptr : &all()[found.back()];
    }
    static Rows where(Matches inMatches)
    {
        Rows rows;
        for (const uint32_t position : Table().Find(inMatches))
            rows.push_back(&all()[position]);
        return rows;
    }
    static Rows where(const Predicate& inPredicate)
    {
        Rows rows;
        for (const T& row : all()) {
            if (inPredicate(row))
                rows.push_back(&row);
        }
        return rows;
    }
    static Rows everyRow()
    {
        return where([](const T&) { return true; });
    }
    // The position of the first row that matches, or -1.
    static int indexOf(Matches inMatches)
    {
        const auto found = Table().Find(inMatches);
        return found.empty() ? -1 : int(found.front());
    }
    // One column of all() or of a selection.
    template<class Value>
    static std::vector<Value> column(Value T::* inColumn, const auto& inRows)
    {
        std::vector<Value> values;
        for (const auto& row : inRows)
            values.push_back(std::invoke(inColumn, row));
        return values;
    }
    // Rows of the same number stay in the order of the file.
    static Rows sortedBy(int T::* inColumn, Rows inRows)
    {
        std::ranges::sort(inRows, {}, [=](const T* row) { return std::pair(row->*inColumn, row); });
        return inRows;
    }

    // For rows that must be there: when none is, that is reported, and the result is none. The report shows the
    // predicate as text; where it isn't simply made of the columns' names, it is given with places for the values.
    static const T* firstOrException(Matches inMatches, std::string_view inPredicateText = {},
                                     const char* inCallerMemberName = __builtin_FUNCTION())
    {
        const T* const row = first(inMatches);
        return row ? row : orException(row, noMatch(inMatches, inPredicateText), inCallerMemberName);
    }
    static const T* lastOrException(Matches inMatches, std::string_view inPredicateText = {},
                                    const char* inCallerMemberName = __builtin_FUNCTION())
    {
        const T* const row = last(inMatches);
        return row ? row : orException(row, noMatch(inMatches, inPredicateText), inCallerMemberName);
    }
    static const T* firstOrException(const char* inCallerMemberName = __builtin_FUNCTION())
    {
        return orException(all().empty() ? nullptr : &all().front(), {}, inCallerMemberName);
    }
    static const T* lastOrException(const char* inCallerMemberName = __builtin_FUNCTION())
    {
        return orException(all().empty() ? nullptr : &all().back(), {}, inCallerMemberName);
    }
    static const T* firstOrException(const Predicate& inPredicate, std::string_view inErrorDetailMessage,
                                     const char* inCallerMemberName = __builtin_FUNCTION())
    {
        return orException(Find(inPredicate), inErrorDetailMessage, inCallerMemberName);
    }
    static const T* lastOrException(const Predicate& inPredicate, std::string_view inErrorDetailMessage,
                                    const char* inCallerMemberName = __builtin_FUNCTION())
    {
        const auto rows = all();
        const auto found = std::find_if(rows.rbegin(), rows.rend(), inPredicate);
        return orException(found == rows.rend() ? nullptr : &*found, inErrorDetailMessage, inCallerMemberName);
    }
    static const T* orException(const T* inRow, std::string_view inDetail,
                                const char* inCallerMemberName = __builtin_FUNCTION())
    {
        if (!inRow)
            Table().ReportNoRow(inDetail, inCallerMemberName);
        return inRow;
    }
    // The exception goes to the error popup, not to the caller.
    static void throwMasterDataNotFountException(std::string_view inDetail,
                                                 const char* inCallerMemberName = __builtin_FUNCTION())
    {
        Table().ReportMissing(inDetail, inCallerMemberName);
    }

    static std::string createNoMatchPredicateMessage(std::string_view inPredicateText)
    {
        return MasterTable::CreateNoMatchPredicateMessage(inPredicateText);
    }

private:
    static std::string noMatch(Matches inMatches, std::string_view inPredicateText)
    {
        return createNoMatchPredicateMessage(Table().PredicateText(inMatches, inPredicateText));
    }
};

// For whoever can't go on without a row that a reply names.
template<AbstractMaster T>
const T& Needed(const T* inRow)
{
    return inRow ? *inRow : throw std::out_of_range(Format("{} lacks a row", T::Record().name));
}

}
