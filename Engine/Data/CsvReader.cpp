#include "Engine/Data/CsvReader.h"

namespace Engine {

CsvReader::CsvReader(std::string_view inText) : m_text(inText)
{
    if (m_text.starts_with("\uFEFF"))
        m_text.remove_prefix(3);
}

bool CsvReader::Read(std::vector<std::string>& outFields)
{
    outFields.clear();
    while (m_position < m_text.size() && (m_text[m_position] == '\n' || m_text[m_position] == '\r'))
        endLine();
    if (m_position == m_text.size())
        return false;

    m_recordLine = m_line;
    const size_t begin = m_position;
    try {
        outFields.push_back(readField());
        while (m_position < m_text.size() && m_text[m_position] == ',') {
            ++m_position;
            outFields.push_back(readField());
        }
    } catch (const CsvError&) {
        skipRecord(begin);
        throw;
    }
    if (m_position < m_text.size())
        endLine();
    return true;
}

std::string CsvReader::readField()
{
    if (m_position < m_text.size() && m_text[m_position] == '"')
        return readQuoted();
    const size_t begin = m_position;
    m_position = std::min(m_text.find_first_of(",\"\r\n", begin), m_text.size());
    if (m_position < m_text.size() && m_text[m_position] == '"')
        throw CsvError("a double quote in a field that does not begin with one", m_recordLine);
    return std::string(m_text.substr(begin, m_position - begin));
}

std::string CsvReader::readQuoted()
{
    std::string field;
    while (true) {
        const size_t begin = m_position + 1;
        m_position = m_text.find('"', begin);
        if (m_position == std::string_view::npos)
            throw CsvError("a double quote that is never closed", m_recordLine);
        const std::string_view part = m_text.substr(begin, m_position - begin);
        field += part;
        m_line += int(std::ranges::count(part, '\n'));
        ++m_position;
        if (m_position == m_text.size() || m_text[m_position] != '"')
            break;
        field += '"';
    }
    if (m_position < m_text.size() && !std::string_view(",\r\n").contains(m_text[m_position]))
        throw CsvError("text after the closing double quote of a field", m_recordLine);
    return field;
}

void CsvReader::endLine()
{
    if (m_text.substr(m_position).starts_with("\r\n"))
        ++m_position;
    ++m_position;
    ++m_line;
}

void CsvReader::skipRecord(size_t inBegin)
{
    m_line = m_recordLine;
    m_position = std::min(m_text.find_first_of("\r\n", inBegin), m_text.size());
    if (m_position < m_text.size())
        endLine();
}

}
