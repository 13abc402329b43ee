#pragma once

namespace Engine {

// A record that breaks the rules of comma-separated values, and the line where it begins: a stray quote may not show
// until many lines later.
class CsvError final : public std::runtime_error {
public:
    CsvError(const std::string& inWhat, int inLine) : std::runtime_error(inWhat), line(inLine) { }
    int line;
};

// Reads comma-separated values record by record. A field in double quotes may hold commas, line breaks and, written
// twice, double quotes; anywhere else a double quote is an error. Empty lines are skipped.
class CsvReader {
public:
    explicit CsvReader(std::string_view inText);

    // False at the end. After a CsvError the next call goes on with the line after the one where the record began.
    bool Read(std::vector<std::string>& outFields);
    // Where the last record began, from 1.
    int Line() const { return m_recordLine; }

private:
    std::string readField();
    std::string readQuoted();
    void endLine();
    void skipRecord(size_t inBegin);

    std::string_view m_text;
    size_t m_position = 0;
    int m_line = 1;
    int m_recordLine = 0;
};

}
