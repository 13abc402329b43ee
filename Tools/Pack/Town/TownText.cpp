/*
 * Reads a town from its text and refuses what can't be drawn. A line without indent sets the edge
 * or the seed, or begins a thing; an indented one adds points and settings to the thing begun
 * last, so the order of lines matters. The small readers throw std::invalid_argument with a
 * message for whoever writes the text. What concerns a whole thing or the whole town is checked
 * only after the last line.
 */
#include "Tools/Pack/Town/TownText.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Engine/Storage/Files.h"
#include "Tools/Pack/Mistake.h"

namespace Pack {

using namespace Engine;
using Kind = TownText::Kind;

namespace {

struct KindWord {
    std::string_view word;
    Kind kind;
    bool hasWidth;
    size_t leastPoints;
};
// Every kind that the text can name, and so every kind that check may look up. Lanes have no word
// here: they are grown, not written.
constexpr KindWord KINDS[] {
    {"river", Kind::RIVER, true, 2},      {"canal", Kind::CANAL, true, 2},        {"railway", Kind::RAILWAY, true, 2},
    {"avenue", Kind::AVENUE, true, 2},    {"street", Kind::STREET, true, 2},      {"park", Kind::PARK, false, 3},
    {"pond", Kind::POND, false, 3},       {"castle", Kind::CASTLE, false, 3},     {"station", Kind::STATION, false, 1},
    {"quarter", Kind::QUARTER, false, 1}, {"landmark", Kind::LANDMARK, false, 1},
};

// The readers of a line throw what is wrong with it.
float readNumber(std::string_view inWord)
{
    const std::optional<float> number = Strings::ToFloat(inWord);
    return number ? *number : throw std::invalid_argument(Format("\"{}\" is no number", inWord));
}

// "12,-5" is a point and "40x60" the blocks of a quarter; a missing or a third number is refused.
Vec2 readPair(std::string_view inWord, char inSeparator)
{
    const auto parts = Strings::Split(inWord, inSeparator);
    if (parts.size() != 2)
        throw std::invalid_argument(Format("\"{}\" should be two numbers with \"{}\" between", inWord, inSeparator));
    return {readNumber(parts[0]), readNumber(parts[1])};
}

LocalServer::TownPlan::Name readName(std::string_view inText)
{
    const auto parts = Strings::Split(inText, '|');
    if (parts.size() != 3 || std::ranges::any_of(parts, [](auto part) { return Strings::Trim(part).empty(); }))
        throw std::invalid_argument("a place has a name in ja, en and zhtw, with \"|\" between");
    return {std::string(Strings::Trim(parts[0])), std::string(Strings::Trim(parts[1])),
            std::string(Strings::Trim(parts[2]))};
}

// The first word, which it takes away from the line.
std::string_view takeWord(std::string_view& ioLine)
{
    // What is left keeps its leading space until the next call trims it: "river 20 a|b|c" gives
    // "river" and leaves " 20 a|b|c". Without a space the whole line is the word, and nothing is
    // left.
    ioLine = Strings::Trim(ioLine);
    const std::string_view word = ioLine.substr(0, ioLine.find(' '));
    ioLine.remove_prefix(word.size());
    return word;
}

void readHeading(std::string_view inLine, const std::filesystem::path& inDrawings, TownText& ioTown)
{
    const std::string_view word = takeWord(inLine);
    if (word == "edge") {
        ioTown.edge = readNumber(Strings::Trim(inLine));
        return;
    }
    if (word == "seed") {
        ioTown.seed = uint32_t(readNumber(Strings::Trim(inLine)));
        return;
    }
    const auto kind = Engine::Find(KINDS, word, &KindWord::word);
    if (!kind)
        throw std::invalid_argument(Format("\"{}\" is no kind of place", word));
    // The order of the words is fixed: kind, then the width if the kind has one, then a landmark's
    // drawing. All that remains is the name, which may therefore hold spaces.
    TownText::Thing thing {.kind = kind->kind};
    if (kind->hasWidth)
        thing.width = readNumber(takeWord(inLine));
    if (thing.kind == Kind::LANDMARK) {
        thing.picture = takeWord(inLine);
        if (!Files::Exists(inDrawings / (thing.picture + ".svg")))
            throw std::invalid_argument(Format("there is no drawing Parts/Town/{}.svg", thing.picture));
    }
    thing.name = readName(inLine);
    // Added only when the whole heading has been read, so the points that follow always find a
    // complete thing.
    ioTown.things.push_back(std::move(thing));
}

void readPoints(std::string_view inLine, TownText& ioTown)
{
    if (ioTown.things.empty())
        throw std::invalid_argument("this belongs to no place");
    TownText::Thing& thing = ioTown.things.back();
    const auto words = Strings::Words(inLine);
    for (size_t i = 0; i < words.size(); ++i) {
        // These words count only in a quarter and with a value behind them; otherwise they are
        // read as a point and refused. "turned 15 blocks 40x60 120,-80" sets both and adds one
        // point.
        const bool isQuarter = thing.kind == Kind::QUARTER && i + 1 < words.size();
        if (isQuarter && words[i] == "turned")
            thing.turned = readNumber(words[++i]);
        else if (isQuarter && words[i] == "blocks")
            thing.blocks = readPair(words[++i], 'x');
        else
            thing.points.push_back(readPair(words[i], ','));
    }
}

void check(const TownText::Thing& inThing)
{
    // Always found, because a thing gets its kind from this same table.
    const KindWord& kind = *std::ranges::find(KINDS, inThing.kind, &KindWord::kind);
    if (inThing.points.size() < kind.leastPoints)
        throw std::invalid_argument(Format("{} needs {} points or more", inThing.name.en, kind.leastPoints));
    // Lanes may come 15 percent nearer than this while they grow: 30 metres become 25.5 at the
    // least.
    constexpr float NARROWEST_BLOCK = 30;
    if (inThing.kind == Kind::QUARTER && std::min(inThing.blocks.x, inThing.blocks.y) < NARROWEST_BLOCK)
        throw std::invalid_argument(Format("{} has no room for houses between its lanes", inThing.name.en));
}

}

TownText ReadTown(const std::filesystem::path& inFolder)
{
    const auto files = Files::List(inFolder);
    const auto file = Engine::Find(files, ".town", &std::filesystem::path::extension);
    if (!file)
        throw Mistake(inFolder, 0, "there is no town");
    TownText town;
    ForEachLine(*file, [&](std::string_view line, int) {
        // One space is enough of an indent, but a tab is none.
        if (line.front() == ' ')
            readPoints(line, town);
        else
            readHeading(line, inFolder.parent_path() / "Parts/Town", town);
    });
    // Points may be spread over several lines, so a thing can't be judged before all have been
    // read.
    try {
        std::ranges::for_each(town.things, check);
        if (std::ranges::none_of(town.things, [](const auto& thing) { return thing.kind == Kind::QUARTER; }))
            throw std::invalid_argument("a town without a quarter has no lanes");
    } catch (const std::invalid_argument& wrong) {
        throw Mistake(*file, 0, wrong.what()); // it is no single line's
    }
    return town;
}

}
