#pragma once

#include "Scripts/MasterData/MasterRows.h"

namespace Engine {
class JsonValue;
}

namespace Morvek {

// One table of the game's fixed data, as far as its row type doesn't matter. Main thread only, but for Read.
class MasterTable {
public:
    using Matches = std::initializer_list<MasterMatch>;

    MasterTable(const RecordType& inType, size_t inRowSize) : m_type(&inType), m_rowSize(inRowSize) { }

    const RecordType& RowType() const { return *m_type; }
    const char* Name() const { return m_type->name; } // "SwordMaster": also the table's entry in the data file

    // Makes rows of the table's entry, or nothing when there is none. Both may run on any thread.
    std::shared_ptr<const MasterRows> Read(const JsonValue& inMasterData) const;
    std::shared_ptr<const MasterRows> ReadText(std::string inText) const;
    // Puts them in the place of the present rows. Rows that were handed out stay valid for the life of the program, and
    // count again when their text comes back, as with a change of the language and back.
    void Take(std::shared_ptr<const MasterRows> inRows);
    void Load(const JsonValue& inMasterData) { Take(Read(inMasterData)); }

    bool IsLoaded() const { return !m_loads.empty(); }
    size_t Count() const { return IsLoaded() ? m_loads.back()->Count() : 0; }
    const std::byte* At(size_t inPosition) const { return m_loads.back()->At(inPosition); }
    std::span<const uint32_t> Find(Matches inMatches) const;

    // Tells the player and the server that a row is missing which must be there; the caller goes on without it. Its
    // body is in System/MasterData/MissingRows.cpp.
    void ReportMissing(std::string_view inDetail, const char* inCallerMemberName) const;
    void ReportNoRow(std::string_view inDetail, const char* inCallerMemberName) const; // or that the table is empty
    // "x.SwordId == 5", or the given text with the values in its places.
    std::string PredicateText(Matches inMatches, std::string_view inPattern) const;
    static std::string CreateNoMatchPredicateMessage(std::string_view inPredicateText);

private:
    const RecordType* m_type;
    size_t m_rowSize;
    std::vector<std::shared_ptr<const MasterRows>> m_loads; // the last one counts
};

}
