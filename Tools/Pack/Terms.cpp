/*
 * Gathers the keys that the program, the views and the server's sources name, and then reads the
 * .terms files, accepting a row only if its key is among them. The rows of all files share one set
 * of written keys, so a key can't stand in two of them. What was read goes out as text for the
 * master data and as JSON for the server. The checks look the other way, for keys that are named
 * but have no text.
 */
#include "Tools/Pack/Terms.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Engine/Data/CsvReader.h"
#include "Engine/Storage/Files.h"
#include "Tools/Pack/Cache.h"
#include "Tools/Pack/Mistake.h"
#include "Tools/Pack/Stamps.h"

namespace Pack {

using Engine::Files::ReadText;
using std::filesystem::path;

namespace {

// The first line of a .terms file must equal this exactly. The order also fixes where texts are
// kept: column 1 is texts[0], so it has to agree with LANGUAGES.
const std::vector<std::string> HEADER {"Key", "Japanese", "English", "Taiwanese"};
constexpr std::initializer_list<std::string_view> VIEWS {".view", ".scene", ".palette"}; // they name keys, too
constexpr std::string_view SERVER_KEY = "SERVER-";
constexpr std::string_view KEY_LETTERS = "ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_-";

// The compiler keeps the keys that the code uses, and only those, as texts in the program. It is large, so it is
// searched once: the file has a text on each line.
path keyLikeTextsOfProgram(const Cache& inCache)
{
    return inCache.Get("keys 1", Engine::AsBytes(StampOfProgram()), [](const path& file) {
        const std::string program = ReadText("/proc/self/exe");
        std::string texts;
        for (size_t dash = 0; (dash = program.find('-', dash + 1)) != std::string::npos;) {
            // A quick test that spares most dashes the search below. The search starts behind the
            // first byte, so there is one before the dash; behind the last one, std::string gives
            // a zero. A key with several dashes may be found several times, which the sets in
            // findKeys() even out.
            if (!std::isupper(uint8_t(program[dash - 1])) || !std::isupper(uint8_t(program[dash + 1])))
                continue;
            // A text may lie right behind a number: it begins with its letters, not always after a zero.
            const std::string_view text = program.c_str() + program.find_last_not_of(KEY_LETTERS, dash) + 1;
            // The view runs up to the next zero byte, so a key counts only if its text ends there.
            // "A-B-C" passes; "A-B-", a beginning that code may complete, does not, because of its
            // last character.
            if (text.find_first_not_of(KEY_LETTERS) == std::string_view::npos && std::isalnum(text.back()))
                texts.append(text).push_back('\n');
        }
        WriteFile(file, Engine::AsBytes(texts));
    });
}

std::vector<path> findFiles(const path& inFolder, std::initializer_list<std::string_view> inExtensions)
{
    std::vector<path> files;
    if (std::filesystem::exists(inFolder)) {
        for (const auto& entry : std::filesystem::recursive_directory_iterator(inFolder)) {
            if (Engine::Contains(inExtensions, entry.path().extension().native()))
                files.push_back(entry.path());
        }
    }
    // The order in which a folder lists its files is unspecified. Sorting keeps the rows, and with
    // them the packed bytes and the name made from their digests, the same from run to run.
    std::ranges::sort(files);
    return files;
}

// The values that a text shows: "{0}" the first. A plural, "{p:0|…}", shows none, and not every language has one.
// Throws when a brace stands alone.
std::set<int> argumentsOf(std::string_view inText)
{
    std::set<int> arguments;
    for (size_t at = 0; (at = inText.find_first_of("{}", at)) != std::string_view::npos;) {
        // The next brace of either kind must close this one, so braces can't be nested.
        const size_t end = inText.find_first_of("{}", at + 1);
        if (inText[at] != '{' || end == std::string_view::npos || inText[end] != '}')
            throw std::runtime_error("a brace stands alone");
        const std::string_view inside = inText.substr(at + 1, end - at - 1);
        // "{0} of {f:1|x}" gives 0 and 1, since the number ends at the first ':' or '|'. What
        // follows "t:" isn't looked at, while "p:" needs a valid number although it adds none.
        const bool isTag = inside.size() > 2 && inside[1] == ':' && std::string_view("tfp").contains(inside[0]);
        if (!isTag || inside[0] != 't') {
            const std::string_view index = inside.substr(isTag ? 2 : 0);
            const auto number = Engine::Strings::ToInteger(index.substr(0, index.find_first_of(":|")));
            if (!number)
                throw std::runtime_error("{" + std::string(inside) + "} is neither a number nor a tag");
            if (!inside.starts_with("p:"))
                arguments.insert(int(*number));
        }
        at = end + 1;
    }
    return arguments;
}

// Runs of the letters that keys are made of, with the place where each ends.
void visitWords(std::string_view inText, const std::function<void(std::string_view inWord, size_t inEnd)>& inVisit)
{
    for (size_t begin = 0; (begin = inText.find_first_of(KEY_LETTERS, begin)) != std::string_view::npos;) {
        // A word that reaches the end of the text has no letter behind it; the minimum turns npos
        // into the size, so that visitors can subtract the length of the word from the end.
        const size_t end = std::min(inText.find_first_not_of(KEY_LETTERS, begin), inText.size());
        inVisit(inText.substr(begin, end - begin), end);
        begin = end;
    }
}

// The server is no part of this program, so its sources tell which keys it names.
void visitServerKeys(const std::function<void(const path& inFile, const std::string& inText, std::string_view inKey,
                                              size_t inEnd)>& inVisit)
{
    // Found from the place of the running program, which must lie two folders below the project.
    const path project = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "../..";
    for (const path& file : findFiles(project / "Server", {".cpp"})) {
        const std::string text = ReadText(file);
        visitWords(text, [&](std::string_view word, size_t end) {
            // The whole source is searched, not just its string literals, so a key in a comment
            // counts as well.
            if (word.starts_with(SERVER_KEY))
                inVisit(file, text, word, end);
        });
    }
}

bool looksLikeKey(std::string_view inWord)
{
    // Two dashes make three parts: "CORE-MENU-OK" looks like a key, "CORE-OK" doesn't. The cast is
    // needed because std::isupper is undefined for negative values, which bytes of Japanese text
    // can be.
    return !inWord.empty() && std::isupper(uint8_t(inWord.front())) && std::ranges::count(inWord, '-') >= 2;
}

std::string_view categoryOf(std::string_view inKey) { return inKey.substr(0, inKey.find('-')); }

std::string wrongFormOf(std::string_view inWord)
{
    return Engine::Format("{} is no key: keys are written CATEGORY-SUBCATEGORY-NAME", inWord);
}

// All languages have a text, and are filled with the same values as Japanese, the first one.
void checkTexts(const std::vector<std::string>& inFields)
{
    const std::string& key = inFields[0];
    for (size_t i = 1; i < inFields.size(); ++i) {
        if (inFields[i].empty())
            throw std::runtime_error(key + " has no text in " + HEADER[i]);
        // Sets are compared, so a translation may reorder or repeat values. Japanese is compared
        // with itself, which still throws if one of its braces stands alone.
        if (argumentsOf(inFields[i]) != argumentsOf(inFields[1]))
            throw std::runtime_error(key + " is filled with other values in " + HEADER[i] + " than in Japanese");
    }
}

std::string withQuotes(std::string_view inText) { return '"' + Engine::Strings::Replace(inText, "\"", "\"\"") + '"'; }

}

Terms::Terms(const Workplace& inPlace) : m_place(inPlace)
{
    // Has to come first: readTexts() refuses keys that m_keys doesn't hold.
    findKeys();
    for (const path& file : findFiles(inPlace.At("Resources/Localize"), {".terms"}))
        readTexts(file, Reader::Program);
    for (const path& file : findFiles(inPlace.At("Terms"), {".terms"}))
        readTexts(file, file.stem() == "Server" ? Reader::Server : Reader::Game);
}

void Terms::findKeys()
{
    const std::string texts = ReadText(keyLikeTextsOfProgram(Cache(m_place.output / "checks")));
    for (const std::string_view text : Engine::Strings::Split(texts, '\n')) {
        // The last bytes of a number before it may look like letters, too: those of 50.0f are "HB".
        for (size_t begin = 0; begin < std::min(text.size(), sizeof(float)); ++begin) {
            // Up to four beginnings are tried and all that look like keys are kept:
            // "HBCORE-MENU-OK" also adds "BCORE-MENU-OK", "CORE-MENU-OK" and "ORE-MENU-OK". The
            // wrong ones stay in the set; MissingInCode() sorts them out by category.
            if (looksLikeKey(text.substr(begin)))
                m_usedInCode.emplace(text.substr(begin));
        }
    }
    m_keys.insert(m_usedInCode.begin(), m_usedInCode.end());

    for (const path& file : findFiles(m_place.content, VIEWS)) {
        visitWords(ReadText(file), [&](std::string_view word, size_t) {
            if (looksLikeKey(word))
                m_keys.emplace(word);
        });
    }
    // These go into m_keys alone, so MissingInCode() doesn't report them; CheckServer() does.
    visitServerKeys([this](const path&, const std::string&, std::string_view key, size_t) { m_keys.emplace(key); });
}

void Terms::readTexts(const path& inFile, Reader inReader)
{
    const std::string text = ReadText(inFile);
    // Declared outside the try block, so that the handler can still ask it for the line of the
    // mistake.
    Engine::CsvReader reader(text);
    std::vector<std::string> fields;
    try {
        if (!reader.Read(fields) || fields != HEADER)
            throw std::runtime_error("the first line must be Key,Japanese,English,Taiwanese");
        while (reader.Read(fields)) {
            if (fields.size() != HEADER.size())
                throw std::runtime_error("a key and three texts are needed; texts with commas stand in quotes");
            const std::string& key = fields[0];
            if (!looksLikeKey(key))
                throw std::runtime_error(wrongFormOf(key));
            // Refuses both cases: a SERVER- key in another file, and any other key in
            // Server.terms.
            if (key.starts_with(SERVER_KEY) != (inReader == Reader::Server))
                throw std::runtime_error("the keys in Server.terms, and only those, begin with SERVER-");
            if (!m_keys.contains(key))
                throw std::runtime_error("neither the code nor a view names " + key);
            if (!m_written.insert(key).second)
                throw std::runtime_error(key + " is written twice");
            checkTexts(fields);
            m_rows.push_back({key, {fields[1], fields[2], fields[3]}, inReader});
        }
    } catch (const std::runtime_error& error) {
        throw Mistake(inFile, reader.Line(), error.what());
    }
}

std::string Terms::TextMaster(std::string_view inLanguageCode) const
{
    // An unknown code gives an index behind the last language, at which at() throws as soon as a
    // row is read.
    const size_t language = size_t(std::ranges::find(LANGUAGES, inLanguageCode) - std::begin(LANGUAGES));
    std::string text;
    for (const Row& row : m_rows) {
        // Texts built into the program are checked like the others but left out here. A line looks
        // like CORE-MENU-OK,"Yes", with quotes inside the text doubled.
        if (row.reader == Reader::Game)
            text += row.key + ',' + withQuotes(row.texts.at(language)) + '\n';
    }
    return text;
}

Engine::JsonValue Terms::ServerTexts(std::string_view inLanguageCode) const
{
    const size_t language = size_t(std::ranges::find(LANGUAGES, inLanguageCode) - std::begin(LANGUAGES));
    Engine::JsonValue texts;
    for (const Row& row : m_rows) {
        // A backslash followed by n becomes a real line break here, whereas TextMaster() passes
        // the two characters on as they are.
        if (row.reader == Reader::Server)
            texts.Set(row.key, Engine::Strings::Replace(row.texts.at(language), "\\n", "\n"));
    }
    return texts;
}

void Terms::CheckServer() const
{
    visitServerKeys([this](const path& file, const std::string& text, std::string_view key, size_t end) {
        // Looking in all written keys is enough, since readTexts() takes SERVER- keys from
        // Server.terms alone.
        if (!m_written.contains(key))
            throw Mistake(file, LineAt(text, end), std::string(key) + " has no text in Content/Terms/Server.terms yet");
    });
}

void Terms::CheckViews() const
{
    for (const path& file : findFiles(m_place.content, VIEWS)) {
        const std::string text = ReadText(file);
        visitWords(text, [&](std::string_view word, size_t end) {
            // Right behind "term=" a word must be a written key whatever it looks like, so
            // "term=CORE-OK" is refused for its form. Elsewhere only words that look like keys are
            // checked, and other capitals and numbers pass.
            const bool isTerm = std::string_view(text).substr(0, end - word.size()).ends_with("term=");
            if ((!isTerm && !looksLikeKey(word)) || m_written.contains(word))
                return;
            throw Mistake(file, LineAt(text, end),
                          looksLikeKey(word) ? std::string(word) + " has no text in Content/Terms yet"
                                             : wrongFormOf(word));
        });
    }
}

std::vector<std::string> Terms::MissingInCode() const
{
    std::set<std::string_view> categories;
    for (const std::string& key : m_written)
        categories.insert(categoryOf(key));
    std::vector<std::string> missing;
    // Needs both sets sorted in the same way, which holds as they share std::less<>.
    std::ranges::set_difference(m_usedInCode, m_written, std::back_inserter(missing));
    // Drops what only looks like a key, such as "BCORE-MENU-OK" with a byte of a number in front,
    // because no written key has the category "BCORE". It follows that a new category is reported
    // only once one of its keys has a text.
    std::erase_if(missing, [&](const std::string& key) { return !categories.contains(categoryOf(key)); });
    return missing;
}

}
