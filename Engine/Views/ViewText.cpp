/*
 * Takes the text of views and of colour lists apart into lines, and lines into words.
 * ReadViewLines skips empty lines, cuts comments off and hands the rest to readLine, which finds
 * the words with SplitViewValue and sorts them into type, name and properties. Runtime errors from
 * a line come out as ContentError with file and line.
 */
#include "Engine/Views/ViewText.h"

#include "Engine/Core/Strings.h"

namespace Engine {

namespace {

// Where the word that begins here ends: quotes and brackets may hold blanks.
size_t endOfWord(std::string_view inText, size_t inBegin)
{
    int depth = 0;
    bool isQuoted = false;
    for (size_t i = inBegin; i < inText.size(); ++i) {
        const char letter = inText[i];
        if (isQuoted) {
            // The escaped letter is skipped, so that \" doesn't close the quote.
            if (letter == '\\')
                ++i;
            else
                isQuoted = letter != '"';
        } else if (letter == '"') {
            isQuoted = true;
        } else if (letter == '[' || letter == '{') {
            ++depth;
        } else if (letter == ']' || letter == '}') {
            --depth;
        } else if (letter == ' ' && depth <= 0) {
            return i;
        }
    }
    if (isQuoted || depth > 0)
        throw std::runtime_error("A quote or a bracket is not closed");
    return inText.size();
}

// A comment behind a line begins with a "#" that stands alone.
std::string_view withoutComment(std::string_view inLine)
{
    // The blanks around the "#" are part of the test, so a colour such as #d9a54f stays.
    bool isQuoted = false;
    for (size_t i = 0; i < inLine.size(); ++i) {
        if (isQuoted && inLine[i] == '\\')
            ++i;
        else if (inLine[i] == '"')
            isQuoted = !isQuoted;
        else if (!isQuoted && inLine.substr(i).starts_with(" # "))
            return inLine.substr(0, i);
    }
    return inLine;
}

std::string unquoted(std::string_view inText)
{
    if (inText.size() < 2 || inText.front() != '"' || inText.back() != '"')
        return std::string(inText);
    std::string plain;
    for (size_t i = 1; i + 1 < inText.size(); ++i) {
        // \n becomes a line break and other escaped letters stand for themselves; the bound keeps
        // the closing quote out of the result.
        if (inText[i] == '\\' && i + 2 < inText.size())
            plain += inText[++i] == 'n' ? '\n' : inText[i];
        else
            plain += inText[i];
    }
    return plain;
}

ViewLine readLine(std::string_view inLine)
{
    ViewLine line;
    line.indent = int(inLine.find_first_not_of(' '));
    inLine = Strings::Trim(inLine);
    if (inLine.starts_with('+')) {
        line.isAddition = true;
        inLine = Strings::Trim(inLine.substr(1));
    }
    std::vector<std::string> words = SplitViewValue(inLine);
    if (words.empty())
        throw std::runtime_error("\"+\" names no component");
    line.type = words.front();
    // Cut from the line itself, so quotes and blanks stay as written; clips and colours are parsed
    // from this.
    line.rest = Strings::Trim(inLine.substr(line.type.size()));
    // The word behind the type is the name if it begins with a capital or a digit and the line has
    // no "+".
    for (size_t i = 1; i < words.size(); ++i) {
        const std::string& word = words[i];
        const size_t equals = word.find('=');
        // A "=" counts when it comes before the first quote: text="a=b" is a property with the
        // value a=b, while "a=b" in quotes is a bare word.
        if (equals != std::string::npos && equals < word.find('"'))
            line.properties.push_back({word.substr(0, equals), unquoted(word.substr(equals + 1)), true});
        else if (i == 1 && !line.isAddition
                 && (std::isupper(uint8_t(word.front())) || std::isdigit(uint8_t(word.front()))))
            line.name = word;
        else
            line.properties.push_back({word, "", false});
    }
    return line;
}

}

std::vector<std::string> SplitViewValue(std::string_view inText)
{
    std::vector<std::string> words;
    for (size_t begin = 0; (begin = inText.find_first_not_of(' ', begin)) != std::string_view::npos;) {
        const size_t end = endOfWord(inText, begin);
        words.emplace_back(inText.substr(begin, end - begin));
        begin = end;
    }
    return words;
}

std::vector<ViewLine> ReadViewLines(std::string_view inText, const std::string& inFile)
{
    std::vector<ViewLine> lines;
    int number = 0;
    for (const std::string_view text : Strings::Split(inText, '\n')) {
        // Skipped lines count too, so that messages give the line of the file.
        ++number;
        const std::string_view trimmed = Strings::Trim(text);
        if (trimmed.empty() || trimmed.starts_with('#'))
            continue;
        if (text.find('\t') != std::string_view::npos)
            throw ContentError(inFile, number, "Indent with blanks, not with tabs");
        // A clip goes on below while its text ends with a comma. The next line is added to rest
        // and isn't split into properties, and the clip keeps the number of its first line.
        if (!lines.empty() && lines.back().type == "Clip" && Strings::Trim(lines.back().rest).ends_with(',')) {
            lines.back().rest += Format(" {}", Strings::Trim(withoutComment(text)));
            continue;
        }
        try {
            lines.push_back(readLine(withoutComment(text)));
        } catch (const std::runtime_error& failure) {
            throw ContentError(inFile, number, failure.what());
        }
        lines.back().number = number;
    }
    return lines;
}

}
