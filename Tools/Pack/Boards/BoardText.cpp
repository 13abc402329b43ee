#include "Tools/Pack/Boards/BoardText.h"

#include "Engine/Core/Format.h"
#include "Engine/Core/Strings.h"
#include "Engine/Storage/Files.h"
#include "Tools/Pack/Mistake.h"

namespace Pack {

using namespace Engine;
using Square = LocalServer::BoardPlan::Square;
using Words = std::span<const std::string_view>;

namespace {

// In the order in which the game numbers them, from 1.
constexpr std::string_view TIMES[] {"morning", "day", "evening", "night"};
constexpr std::string_view PLACES[] {"field", "city", "indoor", "castle", "beach",  "rocks",
                                     "cave",  "gate", "walls",  "hall",   "hallway"};
constexpr std::string_view WEATHERS[] {"sunny", "rain", "drizzle"};
constexpr std::string_view HORSES[] {"horses", "no-horses", "slow-horses"};

int numberAmong(std::string_view inWord, Words inList)
{
    const auto found = std::ranges::find(inList, inWord);
    return found == inList.end() ? 0 : int(found - inList.begin()) + 1;
}

// The readers of a line throw what is wrong with it.
[[noreturn]] void fail(const std::string& inText) { throw std::invalid_argument(inText); }

void readCondition(std::string_view inWord, LocalServer::BoardPlan& ioPlan)
{
    if (const int time = numberAmong(inWord, TIMES))
        ioPlan.time = time;
    else if (const int place = numberAmong(inWord, PLACES))
        ioPlan.location.push_back(place);
    else if (const int weather = numberAmong(inWord, WEATHERS))
        ioPlan.weather = weather;
    else if (const int horse = numberAmong(inWord, HORSES))
        ioPlan.horse = horse;
    else
        fail(Format("\"{}\" is no condition", inWord));
}

void readHeading(Words inWords, BoardText& outBoard)
{
    std::vector<int> numbers;
    for (const std::string_view word : inWords.subspan(1)) {
        if (const auto number = Strings::ToInteger(word))
            numbers.push_back(int(*number));
        else
            readCondition(word, outBoard.plan);
    }
    if (numbers.size() < 2 || numbers.size() > 3)
        fail("a board needs its era and its map, and may have a layer");
    outBoard.isParallel = inWords[0] == "parallel";
    outBoard.era = numbers[0];
    outBoard.map = numbers[1];
    outBoard.layer = numbers.size() == 3 ? numbers[2] : 0;
    outBoard.plan.name = Format("{} {} {} {}", inWords[0], outBoard.era, outBoard.map, std::max(outBoard.layer, 1));
}

void readFloors(Words inWords, BoardText& ioBoard)
{
    if (inWords.size() != 4 || !Strings::ToInteger(inWords[1]) || !Strings::ToInteger(inWords[2]))
        fail("floors are the first, the last and the event's folder");
    ioBoard.firstFloor = int(*Strings::ToInteger(inWords[1]));
    ioBoard.lastFloor = int(*Strings::ToInteger(inWords[2]));
    ioBoard.eventFolder = inWords[3];
}

int readSquare(std::string_view inWord, std::vector<Square>& ioSquares)
{
    static const std::map<std::string_view, int> CATEGORIES {
        {"", Square::NOTHING}, {"f", Square::FIND}, {"e", Square::ENEMY}, {"B", Square::BOSS}};
    const size_t digits = std::min(inWord.find_first_not_of("0123456789"), inWord.size());
    const int id = int(Strings::ToInteger(inWord.substr(0, digits)).value_or(0));
    const auto category = CATEGORIES.find(inWord.substr(digits));
    if (category == CATEGORIES.end() || id < 1 || id > BoardText::COLUMNS * BoardText::ROWS)
        fail(Format("\"{}\" is no square", inWord));
    ioSquares.resize(std::max(ioSquares.size(), size_t(id)));
    if (ioSquares[size_t(id - 1)].id != 0)
        fail(Format("square {} is there already", id));
    ioSquares[size_t(id - 1)] = {.id = id, .category = category->second};
    return id;
}

void readRow(Words inWords, BoardText& ioBoard)
{
    if (inWords.size() != BoardText::COLUMNS)
        fail(Format("a row has {} cells", BoardText::COLUMNS));
    for (const std::string_view word : inWords) {
        BoardText::Cell& cell = ioBoard.cells.emplace_back();
        cell.isWater = word.starts_with('~');
        if (std::isdigit(uint8_t(word[0])))
            cell.square = readSquare(word, ioBoard.plan.squares);
        else if (word != ".")
            cell.scenery = word.substr(cell.isWater ? 1 : 0);
    }
}

void readRoads(Words inWords, std::vector<Square>& ioSquares)
{
    for (const std::string_view road : inWords.subspan(1)) {
        Square* from = nullptr;
        for (const std::string_view stop : Strings::Split(road, '-')) {
            const auto square = std::ranges::find(ioSquares, Strings::ToInteger(stop).value_or(-1), &Square::id);
            if (square == ioSquares.end())
                fail(Format("there is no square {}", stop));
            if (from)
                from->next.push_back(square->id);
            from = &*square;
        }
    }
}

// Marks what can be reached from a square.
void walk(const std::vector<Square>& inSquares, int inFrom, size_t inSteps, std::set<int>& ioReached)
{
    if (inSteps > inSquares.size())
        fail("the roads lead in a circle");
    ioReached.insert(inFrom);
    const Square& square = inSquares[size_t(inFrom - 1)];
    if (square.category == Square::BOSS && !square.next.empty())
        fail("a road leads on from the leader's square");
    for (const int next : square.next)
        walk(inSquares, next, inSteps + 1, ioReached);
}

void check(const BoardText& inBoard)
{
    const std::vector<Square>& squares = inBoard.plan.squares;
    if (inBoard.cells.size() != BoardText::COLUMNS * BoardText::ROWS)
        fail(Format("a board has {} rows", BoardText::ROWS));
    if (std::ranges::count(squares, Square::BOSS, &Square::category) != 1)
        fail("a board has one leader");
    if (inBoard.plan.name.starts_with("event") == inBoard.eventFolder.empty())
        fail("the boards of events, and only those, name their floors");
    std::set<int> reached;
    walk(squares, 1, 0, reached);
    for (int id = 1; id <= int(squares.size()); ++id) {
        if (!reached.contains(id))
            fail(Format("no road leads to square {}", id));
    }
}

void readFile(const std::filesystem::path& inFile, std::vector<BoardText>& ioBoards)
{
    const std::string text = Files::ReadText(inFile);
    const size_t first = ioBoards.size();
    std::string landscape;
    int number = 0;
    try {
        for (const std::string_view line : Strings::Split(text, '\n')) {
            ++number;
            const std::vector<std::string_view> words = Strings::Words(line);
            if (words.empty() || words[0].starts_with('#'))
                continue;
            if (words[0] == "landscape")
                landscape = words.back();
            else if (words[0] == "past" || words[0] == "parallel" || words[0] == "event")
                readHeading(words, ioBoards.emplace_back(inFile, number, landscape));
            else if (ioBoards.size() == first)
                fail("a board begins with \"past\" or \"parallel\"");
            else if (words[0] == "floors")
                readFloors(words, ioBoards.back());
            else if (words[0] == "roads")
                readRoads(words, ioBoards.back().plan.squares);
            else
                readRow(words, ioBoards.back());
        }
        for (const BoardText& board : std::span(ioBoards).subspan(first)) {
            number = board.line;
            check(board);
        }
    } catch (const std::invalid_argument& mistake) {
        throw Mistake(inFile, number, mistake.what());
    }
}

}

Vec2 BoardText::PlaceOfCell(size_t inCell) const
{
    constexpr Vec2 FIRST {-484, -140}, STEP {121, 98}, OFF_THE_GRID {24, 18};
    const Vec2 onGrid = FIRST + STEP * Vec2(float(inCell % COLUMNS), float(inCell / COLUMNS));
    const Vec2 place = onGrid + OFF_THE_GRID * (Vec2(Scatter(inCell), Scatter(inCell + 100)) - Vec2::HALF);
    return {std::round(place.x), std::round(place.y)};
}

Vec2 BoardText::PlaceOfSquare(int inSquare) const
{
    return PlaceOfCell(size_t(std::ranges::find(cells, inSquare, &Cell::square) - cells.begin()));
}

float BoardText::Scatter(size_t inNumber) const
{
    uint64_t bits = (inNumber * 1000 + uint64_t(era * 100 + map * 10 + layer)) * 0x9e3779b97f4a7c15;
    bits = (bits ^ bits >> 31) * 0xbf58476d1ce4e5b9;
    return float((bits ^ bits >> 29) % 1000) / 1000;
}

std::vector<BoardText> ReadBoards(const std::filesystem::path& inFolder)
{
    std::vector<BoardText> boards;
    for (const std::filesystem::path& file : Files::List(inFolder)) {
        if (file.extension() == ".boards")
            readFile(file, boards);
    }
    return boards;
}

}
