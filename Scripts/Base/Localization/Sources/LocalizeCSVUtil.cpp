/*
 * Turns the text of a term file into a list of terms for each language asked for. Parse reads the
 * header if there is one, lets findColumns settle which field belongs to which language, and then
 * has addTerms append one term per row to each of those columns. The columns gather the terms
 * while rows are read and are moved into the result at the end.
 */
#include "Scripts/Base/Localization/Sources/LocalizeCSVUtil.h"

#include "Engine/Core/Strings.h"
#include "Engine/Data/CsvReader.h"
#include "Scripts/Base/Localization/ClassLogger.h"
#include "Scripts/Base/Localization/LanguageDefinitions.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"

namespace Morvek {

namespace {

struct Column {
    std::string langName;
    size_t csvIndex;
    std::vector<Term> newTerms;
};

std::vector<Column> findColumns(std::span<const std::string> inLanguages, CsvHeaderMode inMode,
                                const std::vector<std::string>& inHeader)
{
    std::vector<Column> columns;
    for (size_t i = 0; i < inLanguages.size(); ++i) {
        const std::string& language = inLanguages[i];
        // Field 0 is the key, so without a telling header the second language (i = 1) is read from
        // field 2.
        size_t index = 1 + i;
        if (inMode == CsvHeaderMode::LanguageName || inMode == CsvHeaderMode::LanguageCode) {
            const std::string header =
                inMode == CsvHeaderMode::LanguageName ? language : LanguageDefinitions::NameToCode(language, true);
            // Header cells are trimmed before the comparison. No match gives the header's size,
            // and the language is then left out of the result instead of failing the import.
            index = size_t(std::ranges::find(inHeader, header, Strings::Trim) - inHeader.begin());
            if (index == inHeader.size())
                continue;
        }
        columns.push_back({language, index, {}});
    }
    return columns;
}

void addTerms(std::vector<Column>& ioColumns, const std::vector<std::string>& inFields, bool inParseTags)
{
    const std::string& key = inFields.front();
    // A row without a key adds nothing, in any language.
    if (key.empty())
        return;
    for (Column& column : ioColumns) {
        std::string value;
        // A row too short for this column still adds its key, with an empty text, so the columns
        // keep the same keys in the same order.
        if (column.csvIndex < inFields.size())
            value = LocalizeStringUtil::ReplaceNewLine(inFields[column.csvIndex]);
        if (inParseTags)
            value = LocalizeStringUtil::ParseTags(value);
        column.newTerms.emplace_back(key, std::move(value));
    }
}

}

OrderedMap<std::string, std::vector<Term>> LocalizeCSVUtil::Parse(std::string_view inText,
                                                                  std::span<const std::string> inLanguagesToImport,
                                                                  CsvHeaderMode inHeaderMode, bool inParseTags,
                                                                  std::string_view inFileName)
{
    CsvReader reader(inText);
    std::vector<std::string> fields;
    // With NoHeader nothing is read here, so the first row stays data; with Ignore the row is read
    // and its content unused. An error at this point is outside the try below and reaches the
    // caller.
    if (inHeaderMode != CsvHeaderMode::NoHeader && !reader.Read(fields))
        throw CsvError(Format("{}: there is no header", inFileName), 1);

    std::vector<Column> columns = findColumns(inLanguagesToImport, inHeaderMode, fields);
    // When no language has a column, the rows aren't read at all.
    for (bool isAtEnd = columns.empty(); !isAtEnd;) {
        try {
            // If Read throws, isAtEnd keeps its false, so after the report the loop goes on
            // reading.
            isAtEnd = !reader.Read(fields);
            if (!isAtEnd)
                addTerms(columns, fields, inParseTags);
        } catch (const CsvError& error) {
            ClassLogger("LocalizeCSVUtil").LogError(Format("{}:{}: {}", inFileName, error.line, error.what()));
        }
    }

    OrderedMap<std::string, std::vector<Term>> terms;
    for (Column& column : columns) {
        // Checked before the assignment, which would otherwise replace the first list of that
        // language.
        if (terms.Contains(column.langName))
            throw std::invalid_argument(Format("{}: {} is asked for twice", inFileName, column.langName));
        terms[column.langName] = std::move(column.newTerms);
    }
    return terms;
}

}
