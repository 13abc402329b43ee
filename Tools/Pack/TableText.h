#pragma once

namespace Engine {
struct Field;
}
namespace Morvek {
class MasterRows;
class MasterTable;
}

namespace Pack {

// One file of Content/Tables/: the rows of one master table. Its first line names the columns; what a row leaves out is
// 0, no text or an empty list. A first column with several numbers stands for as many rows.
//     # A line of this kind is for those who read the file.
//     EquipId | Name | Name:en  | Atk
//     1       | 弓組 | Archers  | 5
class TableText {
public:
    // Without the file the table has no rows. A row that the game couldn't read is a Mistake.
    TableText(const std::filesystem::path& inFile, const Morvek::MasterTable& inTable);

    const Morvek::MasterTable& Table() const { return m_table; }
    const Morvek::MasterRows& Rows() const { return *m_read; } // as the game reads them, in Japanese
    // The rows as the game reads them, in one language by its code. A column that has none for it stays Japanese, and
    // so does a number where the row leaves out the other one. An object of JSON stands there once: its translations
    // hold only what differs.
    std::string Write(std::string_view inLanguage) const;
    [[noreturn]] void Fail(size_t inRow, std::string_view inText) const;

private:
    struct Row {
        int line;
        std::vector<std::string> values; // for each header
    };

    void readHeaders(std::string_view inLine);
    void addRows(std::vector<std::string> inValues, int inLineNumber);
    // The value of a column, or none when the file hasn't got it.
    const std::string* find(const Row& inRow, const Engine::Field& inField, std::string_view inLanguage) const;
    std::string translated(const Row& inRow, const std::string& inOriginal, const std::string& inChanges) const;
    void check();

    std::filesystem::path m_file;
    const Morvek::MasterTable& m_table;
    std::vector<std::string> m_headers;
    size_t m_usualCount = 0; // of the columns before "...", where a row may end
    std::vector<Row> m_rows;
    std::shared_ptr<const Morvek::MasterRows> m_read;
};

}
