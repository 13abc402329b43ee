/*
 * Turns a text table with bars between its columns into the quoted rows that the game's own table
 * reader takes. The constructor reads the first line as headers and later ones as rows, then
 * writes the table in the first language and reads it back, so a finished object holds rows which
 * that reader accepts. Writing follows the fields of the row type, not the order of the headers,
 * and falls back from a translation to the plain column, then to a default.
 */
#include "Tools/Pack/TableText.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Engine/Data/JsonValue.h"
#include "Engine/Storage/Files.h"
#include "Scripts/MasterData/MasterTable.h"
#include "Tools/Pack/Mistake.h"
#include "Tools/Pack/Workplace.h"

namespace Pack {

using Engine::JsonValue;

namespace {

// Write() puts this between values and a quote at both ends of a row, as in '1','Archers','5'.
// Nothing is escaped, so check() refuses a value that holds it.
constexpr std::string_view DELIMITER = "','";

std::vector<std::string> splitRow(std::string_view inLine)
{
    std::vector<std::string> values;
    for (const std::string_view value : Engine::Strings::Split(inLine, '|'))
        values.emplace_back(Engine::Strings::Trim(value));
    return values;
}

// Goes by the first two characters alone: "{0} wins" is plain text, and so is an object with a
// blank before its first key, whose translation then replaces it whole.
bool isObject(std::string_view inText) { return inText == "{}" || inText.starts_with("{\""); }

// Lists of one length are compared element by element.
JsonValue changedBy(const JsonValue& inOriginal, const JsonValue& inChanges)
{
    // Starting from the original keeps the keys that the changes leave out: {"a":1,"b":"x"}
    // changed by {"b":"y"} gives {"a":1,"b":"y"}.
    JsonValue result = inOriginal;
    if (inOriginal.IsObject() && inChanges.IsObject()) {
        for (const auto& [key, value] : inChanges.Entries())
            result.Set(key, inOriginal.Contains(key) ? changedBy(inOriginal[key], value) : value);
        return result;
    }
    // Lists of different lengths are replaced whole, as numbers and texts are.
    if (!inOriginal.IsList() || !inChanges.IsList() || inOriginal.Elements().size() != inChanges.Elements().size())
        return inChanges;
    JsonValue::List elements;
    for (size_t i = 0; i < inChanges.Elements().size(); ++i)
        elements.push_back(changedBy(inOriginal.Elements()[i], inChanges.Elements()[i]));
    return JsonValue(std::move(elements));
}

std::string_view defaultOf(const Engine::Field& inField)
{
    switch (inField.type().kind) {
    case Engine::Type::Kind::TextView:
        return "";
    case Engine::Type::Kind::IntsView:
        return "[]";
    default:
        return "0";
    }
}

}

TableText::TableText(const std::filesystem::path& inFile, const Morvek::MasterTable& inTable)
    : m_file(inFile), m_table(inTable)
{
    if (Engine::Files::Exists(inFile)) {
        ForEachLine(inFile, [this](std::string_view line, int number) {
            if (m_headers.empty())
                readHeaders(line);
            else
                addRows(splitRow(line), number);
        });
    }
    // Needed without a file, too: it sets m_read, which Rows() dereferences.
    check();
}

void TableText::addRows(std::vector<std::string> inValues, int inLineNumber)
{
    // With the headers "A | B | ... | C" the usual count is 2: a row of two values gets the
    // default of C, one of three stays as it is, and a single value fails below. Without "..." the
    // count is that of all headers, so nothing is added.
    if (inValues.size() == m_usualCount) {
        for (size_t i = m_usualCount; i < m_headers.size(); ++i) {
            const Engine::Field* const field = m_table.RowType().Find(m_headers[i]); // none for a translation
            inValues.emplace_back(field ? defaultOf(*field) : "");
        }
    }
    if (inValues.size() != m_headers.size())
        throw std::runtime_error(Engine::Format("{} values for {} columns", inValues.size(), m_headers.size()));
    // A copy, because the numbers are views into it while the loop overwrites inValues[0]. "1 2"
    // in a column of numbers gives two rows with the same line number; a text stays whole.
    const std::string first = inValues[0];
    const Engine::Field* const column = m_table.RowType().Find(m_headers[0]); // none for a translation
    const bool isNumber = column && column->type().kind == Engine::Type::Kind::Int;
    for (const std::string_view number :
         isNumber ? Engine::Strings::Words(first) : std::vector<std::string_view> {first}) {
        inValues[0] = number;
        m_rows.push_back({inLineNumber, inValues});
    }
}

void TableText::readHeaders(std::string_view inLine)
{
    m_headers = splitRow(inLine);
    m_usualCount = size_t(std::ranges::find(m_headers, "...") - m_headers.begin());
    std::erase(m_headers, "...");
    for (const std::string& header : m_headers) {
        const size_t colon = header.find(':');
        const Engine::Field* const field = m_table.RowType().Find(header.substr(0, colon));
        const bool isKnown =
            field && (colon == std::string::npos || Engine::Contains(LANGUAGES, header.substr(colon + 1)));
        if (!isKnown)
            throw std::runtime_error(Engine::Format("{} has no column {}", m_table.Name(), header));
        if (std::ranges::count(m_headers, header) > 1)
            throw std::runtime_error(Engine::Format("{} stands there twice", header));
        // A translated text needs a column for every language but the first, which the plain
        // column holds. A number may be translated for some languages only, as find() falls back
        // to the plain column.
        if (colon == std::string::npos || field->type().kind != Engine::Type::Kind::TextView)
            continue;
        for (const std::string_view language : std::span(LANGUAGES).subspan(1)) {
            const std::string other = Engine::Format("{}:{}", field->name, language);
            if (!Engine::Contains(m_headers, other))
                throw std::runtime_error(Engine::Format("{} stands there without {}", header, other));
        }
    }
}

const std::string* TableText::find(const Row& inRow, const Engine::Field& inField, std::string_view inLanguage) const
{
    const std::string_view column = inField.name;
    const bool isText = inField.type().kind == Engine::Type::Kind::TextView;
    const std::string* found = nullptr;
    for (size_t i = 0; i < m_headers.size(); ++i) {
        const std::string_view header = m_headers[i];
        if (header == column && !found)
            found = &inRow.values[i];
        // The column of the language wins over the plain one, whichever comes first. For Name and
        // "en" the header must have 4 + 1 + 2 = 7 characters, which keeps out longer names with
        // the same beginning. An empty cell counts as a translation of a text, but not of a number
        // or list.
        if (header.starts_with(column) && header.ends_with(inLanguage)
            && header.size() == column.size() + 1 + inLanguage.size() && header[column.size()] == ':'
            && (isText || !inRow.values[i].empty()))
            found = &inRow.values[i];
    }
    return found;
}

std::string TableText::Write(std::string_view inLanguage) const
{
    std::string text;
    for (const Row& row : m_rows) {
        std::string_view separator = "'";
        for (const Engine::Field& field : m_table.RowType().fields) {
            const std::string* const value = find(row, field, inLanguage);
            // Both pointers lead into the row, so comparing them below compares places, not
            // contents: they are equal when no translation was found.
            const std::string* const original = find(row, field, {});
            text.append(separator);
            separator = DELIMITER;
            if (!value)
                text.append(defaultOf(field));
            else if (value != original && original && isObject(*original))
                text.append(translated(row, *original, *value));
            else
                text.append(*value);
        }
        text += "'\n";
    }
    return text;
}

std::string TableText::translated(const Row& inRow, const std::string& inOriginal, const std::string& inChanges) const
{
    if (inChanges.empty())
        return inOriginal;
    try {
        return changedBy(JsonValue::Parse(inOriginal), JsonValue::Parse(inChanges)).Write();
    } catch (const Engine::JsonException& error) {
        throw Mistake(m_file, inRow.line, error.what());
    }
}

void TableText::check()
{
    for (size_t i = 0; i < m_rows.size(); ++i) {
        for (const std::string& value : m_rows[i].values) {
            if (value.contains(DELIMITER))
                Fail(i, Engine::Format("\"{}\" holds {}, which separates values", value, DELIMITER));
        }
    }
    try {
        m_read = m_table.ReadText(Write(LANGUAGES[0]));
    } catch (const Morvek::MasterDataError& error) {
        // The reader counts rows from 1 and m_rows from 0; a row is written as one line, so the
        // two counts run side by side.
        Fail(size_t(error.row - 1), Engine::Format("{}: {}", error.column, error.reason));
    }
}

void TableText::Fail(size_t inRow, std::string_view inText) const { throw Mistake(m_file, m_rows[inRow].line, inText); }

}
