/*
 * Turns text files into changes to a player, in two phases. Construction reads a file, puts the
 * lines of another in place of each "like", remembers "now" and keeps the other lines with their
 * places. ApplyTo then parses each kept line again and hands it to the function registered for its
 * word. Those functions come from PlayerWord objects, which must exist before ApplyTo runs.
 */
#include "Server/Players/PreparedPlayer.h"

#include "Engine/Core/Strings.h"
#include "Engine/Storage/Files.h"
#include "Server/Core/Tables.h"

namespace LocalServer {

namespace {

constexpr const char* EXTENSION = ".player";
// The file named first has depth 0, so ten more may follow below it.
constexpr int DEEPEST = 10; // of players that are like others

// Made at the first call, so PlayerWord objects in other files can register before main, in
// whatever order they are built. The keys only point to the words, whose text must last as long as
// the table.
auto& words()
{
    static std::map<std::string_view, void (*)(Player&, PlayerLine&)> s_words;
    return s_words;
}

int numberIn(std::string_view inText)
{
    const std::optional<int> number = ParseInt(inText);
    return number ? *number : throw std::invalid_argument(Format("\"{}\" is no number", inText));
}

}

// "change 85 form=86 hp=20" gives the word "change", the value 85 and the options form and hp.
// Only the first "=" of a part divides it, and of two options with one name the first stays.
PlayerLine::PlayerLine(std::string_view inText)
{
    const std::string_view text = Strings::Trim(inText);
    m_word = text.substr(0, text.find(' '));
    m_rest = Strings::Trim(text.substr(m_word.size()));
    for (const std::string_view part : Strings::Words(m_rest)) {
        if (const size_t equals = part.find('='); equals != std::string_view::npos)
            m_options.emplace(part.substr(0, equals), part.substr(equals + 1));
        else
            m_values.emplace_back(part);
    }
}

// Whoever takes the rest as it stands, such as JSON, may have "=" in it. Those parts are no
// options, and CheckAllRead would complain of them if they stayed.
const std::string& PlayerLine::Rest()
{
    m_options.clear();
    return m_rest;
}

int PlayerLine::Int(size_t inPosition) const
{
    return numberIn(inPosition < m_values.size() ? m_values[inPosition] : "");
}

std::vector<int> PlayerLine::Ints() const
{
    std::vector<int> numbers;
    std::ranges::transform(m_values, std::back_inserter(numbers), numberIn);
    return numbers;
}

// Takes the option out of the line, so a second call finds nothing and CheckAllRead sees only what
// nobody asked for.
std::optional<std::string> PlayerLine::Option(std::string_view inName)
{
    const auto found = m_options.find(inName);
    return found == m_options.end() ? std::nullopt : std::optional(m_options.extract(found).mapped());
}

int PlayerLine::Int(std::string_view inOption, int inFallback)
{
    const std::optional<std::string> text = Option(inOption);
    return text ? numberIn(*text) : inFallback;
}

// "soldiers=9,12" gives 9 and 12; without the option the list is empty.
std::vector<int> PlayerLine::Ints(std::string_view inOption)
{
    std::vector<int> numbers;
    if (const std::optional<std::string> text = Option(inOption))
        std::ranges::transform(Strings::Split(*text, ','), std::back_inserter(numbers), numberIn);
    return numbers;
}

// "20m" is 20 times MINUTE. A missing option gives nothing, while one without a unit is a mistake.
std::optional<Seconds> PlayerLine::Duration(std::string_view inOption)
{
    const std::optional<std::string> text = Option(inOption);
    if (!text)
        return {};
    for (const auto& [letter, unit] : {std::pair('s', Seconds(1)), {'m', MINUTE}, {'h', HOUR}, {'d', DAY}}) {
        if (text->ends_with(letter))
            return numberIn(text->substr(0, text->size() - 1)) * unit;
    }
    throw std::invalid_argument(Format("\"{}\" lacks its unit: s, m, h or d", *text));
}

// Must come after the word's function has run: what is left then is misspelt or unknown to that
// word.
void PlayerLine::CheckAllRead() const
{
    if (!m_options.empty())
        throw std::invalid_argument(Format("\"{}\" has no option \"{}\"", m_word, m_options.begin()->first));
}

PlayerWord::PlayerWord(const char* inWord, void (*inApply)(Player&, PlayerLine&))
{
    if (!words().emplace(inWord, inApply).second)
        throw std::logic_error(Format("The word \"{}\" of prepared players is registered twice", inWord));
}

std::vector<std::string> PreparedPlayer::Names()
{
    std::vector<std::string> names;
    for (const std::filesystem::path& file : Files::List(Folders::Get().server / "Players")) {
        if (file.extension() == EXTENSION)
            names.push_back(file.stem());
    }
    std::ranges::sort(names);
    return names;
}

// The further lines come last, so they are applied on top of the file's, and their "now" replaces
// an earlier one.
PreparedPlayer::PreparedPlayer(const std::string& inName, std::string_view inMoreLines)
{
    readFile(inName, 0);
    read("its further lines", inMoreLines, 0);
}

void PreparedPlayer::readFile(const std::string& inName, int inDepth)
{
    if (!Contains(Names(), inName))
        throw std::invalid_argument(Format("There is no prepared player \"{}\"", inName));
    // Two players that are like each other would go on without end; the eleventh step down stops
    // them.
    if (inDepth > DEEPEST)
        throw std::invalid_argument(Format("The prepared player \"{}\" is like itself", inName));
    const std::string text = Files::ReadText(Folders::Get().server / "Players" / (inName + EXTENSION));
    read(inName + EXTENSION, text, inDepth);
}

void PreparedPlayer::read(const std::string& inSource, std::string_view inText, int inDepth)
{
    int number = 0;
    for (const std::string_view text : Strings::Split(inText, '\n')) {
        // Blank lines and remarks count too, so the number is the one an editor shows.
        const std::string place = Format("{}:{}", inSource, ++number);
        PlayerLine line(text);
        if (line.Word() == "like") {
            // Unfolded right here: lines below "like" are applied after those of the other player
            // and can change what they set.
            readFile(line.Rest(), inDepth + 1);
        } else if (line.Word() == "now") {
            if (!(m_now = ParseTime(line.Rest())))
                throw std::invalid_argument(Format("{}: that is no date", place));
        } else if (!line.Word().empty() && !line.Word().starts_with('#')) {
            // Copied, because the file's text is gone once readFile returns.
            m_lines.push_back({place, std::string(text)});
        }
    }
}

// Stops at the first mistake and names its place; what earlier lines did to the player remains.
void PreparedPlayer::ApplyTo(Player& ioPlayer) const
{
    for (const auto& [place, text] : m_lines) {
        try {
            // Parsed anew each time, as reading uses up the options; so one prepared player can be
            // applied repeatedly.
            PlayerLine line(text);
            const auto apply = Find(words(), line.Word());
            if (!apply)
                throw std::invalid_argument(Format("nobody knows the word \"{}\"", line.Word()));
            (*apply)(ioPlayer, line);
            line.CheckAllRead();
        } catch (const std::exception& mistake) {
            throw std::invalid_argument(Format("{}: {}", place, mistake.what()));
        }
    }
}

}
