/*
 * Reads boards from text files and works out where their cells lie. readFile looks at the first
 * word of each line: a heading begins a board, and the lines after it fill that board until the
 * next heading. Roads, fog, mist and gates name squares by number, so the rows that hold these
 * squares must come before them. When a file has been read, check tests each of its boards as a
 * whole. PlaceOfCell and PlaceOfSquare then give the positions, shifted a little by Scatter, which
 * depends on nothing but the board's numbers and the draw.
 */
#include "Tools/Pack/Boards/BoardText.h"

#include "Engine/Core/Format.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Tools/Pack/Mistake.h"

namespace Pack {

using namespace Engine;
using Square = LocalServer::BoardPlan::Square;
using Words = std::span<const std::string_view>;

namespace {

// Also bounds how far readSquare lets the list of squares grow.
constexpr int MOST_SQUARES = 99;

// In the order in which the game numbers them, from 1.
constexpr std::string_view TIMES[] {"morning", "day", "evening", "night"};
constexpr std::string_view PLACES[] {"field", "city", "indoor", "castle", "beach",  "rocks",
                                     "cave",  "gate", "walls",  "hall",   "hallway"};
constexpr std::string_view WEATHERS[] {"sunny", "rain", "drizzle"};
constexpr std::string_view HORSES[] {"horses", "no-horses", "slow-horses"};

// Counts from 1, so that 0 can mean "not in the list" and the result can serve as a condition.
int numberAmong(std::string_view inWord, Words inList)
{
    const auto found = std::ranges::find(inList, inWord);
    return found == inList.end() ? 0 : int(found - inList.begin()) + 1;
}

// The readers of a line throw what is wrong with it.
[[noreturn]] void fail(const std::string& inText) { throw std::invalid_argument(inText); }

// No word stands in two lists, so the order of the tests doesn't matter. Places add up, while a
// second time, weather or horse word replaces the first.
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
    // Numbers and conditions may be mixed; only the order of the numbers among themselves counts.
    for (const std::string_view word : inWords.subspan(1)) {
        if (const auto number = Strings::ToInteger(word))
            numbers.push_back(int(*number));
        else if (word == "scrolling")
            outBoard.isScrolling = true;
        else
            readCondition(word, outBoard.plan);
    }
    if (numbers.size() < 2 || numbers.size() > 3)
        fail("a board needs its era and its map, and may have a layer");
    outBoard.isParallel = inWords[0] == "parallel";
    outBoard.era = numbers[0];
    outBoard.map = numbers[1];
    outBoard.layer = numbers.size() == 3 ? numbers[2] : 0;
    // A board without a layer is named as if it had layer 1: "past 3 2" becomes "past 3 2 1". The
    // layer itself stays 0, and Scatter uses that. The name begins with the heading's first word,
    // by which readSquare and check know the boards of events.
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

int readSquare(std::string_view inWord, BoardText& ioBoard)
{
    using Tile = Morvek::BattleData;
    static const std::map<std::string_view, int> CATEGORIES {
        {"", Square::NOTHING},
        {"f", Square::FIND},
        {"e", Square::ENEMY},
        {"B", Square::BOSS},
        {"random", Tile::TILE_RANDOM},
        {"exit", Tile::TILE_CHANGE_MAP},
        {"shortcut", Tile::TILE_SHORTCUT},
        {"rest", Tile::TILE_HP_RESTORATION},
        {"drill", Tile::TILE_EXP_UP},
        {"steps", Tile::TILE_ACTION_RESTORATION},
        {"midboss", Tile::TILE_MIDDLE_BOSS},
        {"passing-midboss", Tile::TILE_MIDDLE_BOSS_NOT_SAVE},
        {"checkpoint", Tile::TILE_INTERRUPT},
        {"walker", Tile::TILE_CATEGORY_TAG_ENEMY},
        {"trap", Tile::TILE_TRAP},
        {"caller", Tile::TILE_ENEMY_TRIGGER_BOSS},
        {"searched", Tile::TILE_RESEARCHED},
        {"mine-boss", Tile::TILE_MINE_ALL_RESEARCHED_BOSS},
        {"dark-gate", Tile::TILE_DARK_GATE},
        {"lantern", Tile::TILE_LANTERN},
        {"tower-boss", Tile::TILE_YAGURA_BOSS},
        {"dark-goal", Tile::TILE_DARK_GOAL},
        {"base", Tile::TILE_BATTLE_FLAG},
        {"cannon", Tile::TILE_CANNON},
        {"advance", Tile::TILE_ADVANCE},
        {"goal", Tile::TILE_NEXT_STAGE},
    };
    std::vector<Square>& squares = ioBoard.plan.squares;
    // Splits "12e" into the number 12 and the category "e". For "12" the search finds nothing, and
    // the minimum turns that into the whole length, which leaves the empty category.
    const size_t digits = std::min(inWord.find_first_not_of("0123456789"), inWord.size());
    const int id = int(Strings::ToInteger(inWord.substr(0, digits)).value_or(0));
    const auto category = Engine::Find(CATEGORIES, inWord.substr(digits));
    if (!category || id < 1 || id > MOST_SQUARES)
        fail(Format("\"{}\" is no square", inWord));
    // Goes by the values: whatever lies above NOTHING is kept to events. New categories for other
    // boards must not be numbered higher.
    if (*category > Square::NOTHING && !ioBoard.plan.name.starts_with("event"))
        fail(Format("\"{}\" is a square of events", inWord));
    // Squares stand in the grid in any order, so the list grows to the highest number so far and
    // has gaps until the others are read. Growing may move the squares; no reference to one may be
    // kept across this call.
    squares.resize(std::max(squares.size(), size_t(id)));
    if (squares[size_t(id - 1)].id != 0)
        fail(Format("square {} is there already", id));
    squares[size_t(id - 1)] = {.id = id, .category = *category};
    return id;
}

void readRow(Words inWords, BoardText& ioBoard)
{
    // The first row of a scrolling board sets its width, which can be larger than usual but not
    // smaller. All later rows must match it.
    if (ioBoard.cells.empty() && ioBoard.isScrolling)
        ioBoard.columns = std::max(int(inWords.size()), BoardText::COLUMNS);
    if (inWords.size() != size_t(ioBoard.columns))
        fail(Format("this row has {} cells in place of {}", inWords.size(), ioBoard.columns));
    // A cell is one word: "." is bare land, "~" bare water, "~" with a name is scenery on water, a
    // digit begins a square, and anything else names scenery.
    for (const std::string_view word : inWords) {
        BoardText::Cell& cell = ioBoard.cells.emplace_back();
        cell.isWater = word.starts_with('~');
        if (std::isdigit(uint8_t(word[0])))
            cell.square = readSquare(word, ioBoard);
        else if (word != ".")
            cell.scenery = word.substr(cell.isWater ? 1 : 0);
    }
}

Square& squareAt(std::string_view inId, BoardText& ioBoard)
{
    std::vector<Square>& squares = ioBoard.plan.squares;
    // A word that is no number turns into -1, which no square has, so it fails like an unknown
    // one.
    const auto square = Engine::Find(squares, Strings::ToInteger(inId).value_or(-1), &Square::id);
    if (!square)
        fail(Format("there is no square {}", inId));
    return *square;
}

// Status 0 means open from the beginning. Only these roads go into next, which checkThatItEnds
// follows.
void addRoad(Square& ioFrom, int inTo, int inStatus)
{
    if (inStatus == 0)
        ioFrom.next.push_back(inTo);
    else
        ioFrom.later.push_back({inStatus, inTo});
}

// "1-2=3": one way from 1 to 2, both ways between 2 and 3.
void readRoad(std::string_view inRoad, const BoardText::Road& inKind, BoardText& ioBoard)
{
    // Points into the list of squares. That works because reading roads adds no square.
    Square* from = nullptr;
    bool isBothWays = false;
    while (!inRoad.empty()) {
        const size_t end = std::min(inRoad.find_first_of("-="), inRoad.size());
        Square& to = squareAt(inRoad.substr(0, end), ioBoard);
        // The first number only sets the start. In "1-2=3" the second adds 1 to 2, and the third
        // adds 2 to 3 and 3 to 2.
        if (from) {
            addRoad(*from, to.id, inKind.status);
            if (isBothWays)
                addRoad(to, from->id, inKind.status);
            // Listed once even when it leads both ways, so that it is painted once.
            ioBoard.roads.push_back({from->id, to.id, inKind.status, inKind.isDrawn});
        }
        from = &to;
        // The sign behind a number belongs to the step that follows, so it is kept for the next
        // round.
        isBothWays = end < inRoad.size() && inRoad[end] == '=';
        inRoad.remove_prefix(std::min(end + 1, inRoad.size()));
    }
}

// "roads", "drawn-roads", or "later-roads" and the status.
void readRoads(Words inWords, BoardText& ioBoard)
{
    BoardText::Road kind {.isDrawn = inWords[0] == "drawn-roads"};
    if (inWords[0] == "later-roads") {
        kind.status = inWords.size() > 1 ? int(Strings::ToInteger(inWords[1]).value_or(0)) : 0;
        // 0 would mean a road that is open already.
        if (kind.status < 1)
            fail("later roads begin with the status that opens them");
        // Drops one word, so that the status takes the place of the keyword, which the loop below
        // skips.
        inWords = inWords.subspan(1);
    }
    for (const std::string_view road : inWords.subspan(1))
        readRoad(road, kind, ioBoard);
}

void readArea(Words inWords, std::vector<std::vector<int>>& ioAreas, int Square::* inArea, BoardText& ioBoard)
{
    std::vector<int>& area = ioAreas.emplace_back();
    for (const std::string_view word : inWords.subspan(1)) {
        Square& square = squareAt(word, ioBoard);
        // Areas are numbered from 1 in the order of their lines. The member pointer lets the same
        // code serve fog and mist. A square that two lines name keeps the later number but stays
        // in both lists.
        square.*inArea = int(ioAreas.size());
        area.push_back(square.id);
    }
    if (area.empty())
        fail("no square lies under it");
}

// Marks what can be reached from a square.
void walk(const std::vector<Square>& inSquares, int inFrom, std::set<int>& ioReached)
{
    // Squares that were reached before end the walk, so circles do no harm here.
    if (!ioReached.insert(inFrom).second)
        return;
    // The highest possible status asks for the roads that open later as well.
    for (const int next : inSquares[size_t(inFrom - 1)].NextAt(std::numeric_limits<int>::max()))
        walk(inSquares, next, ioReached);
}

// A party that the die leads must arrive.
void checkThatItEnds(const std::vector<Square>& inSquares, int inFrom, size_t inSteps)
{
    // A way that meets no square twice has at most as many squares as the board, so a longer one
    // must go round. A road both ways that is open from the beginning is therefore refused.
    if (inSteps > inSquares.size())
        fail("the roads lead in a circle");
    const Square& square = inSquares[size_t(inFrom - 1)];
    if (square.category == Square::BOSS && !square.next.empty())
        fail("a road leads on from the leader's square");
    for (const int next : square.next)
        checkThatItEnds(inSquares, next, inSteps + 1);
}

void check(const BoardText& inBoard)
{
    const std::vector<Square>& squares = inBoard.plan.squares;
    const bool isEvent = inBoard.plan.name.starts_with("event");
    if (inBoard.Rows() < BoardText::ROWS || (inBoard.Rows() > BoardText::ROWS && !inBoard.isScrolling))
        fail(Format("a board has {} rows, unless it is scrolling", BoardText::ROWS));
    // Catches both cases: an event without floors, and another board with them.
    if (isEvent == inBoard.eventFolder.empty())
        fail("the boards of events, and only those, name their floors");
    if (inBoard.isScrolling && !isEvent)
        fail("only boards of events are scrolling");
    // Must come before the walk, which begins at square 1 without looking whether there is one.
    if (squares.empty())
        fail("a board has no squares");
    std::set<int> reached;
    walk(squares, 1, reached);
    // Also finds the gaps in the numbering, as no road can name a square that isn't in the grid.
    for (int id = 1; id <= int(squares.size()); ++id) {
        if (!reached.contains(id))
            fail(Format("no road leads to square {}", id));
    }
    if (inBoard.isScrolling) // the event's own rules lead the party
        return;
    if (std::ranges::count(squares, Square::BOSS, &Square::category) != 1)
        fail("a board has one leader");
    checkThatItEnds(squares, 1, 0);
}

void readFile(const std::filesystem::path& inFile, std::vector<BoardText>& ioBoards)
{
    // The list already holds the boards of earlier files. Lines before this file's first heading
    // must not change those, and only the new ones are checked below.
    const size_t first = ioBoards.size();
    std::string landscape;
    ForEachLine(inFile, [&](std::string_view line, int number) {
        const std::vector<std::string_view> words = Strings::Words(line);
        // Holds for the headings that follow, until another such line or the end of the file.
        // Boards above it keep what they had.
        if (words[0] == "landscape")
            landscape = words.back();
        else if (words[0] == "past" || words[0] == "parallel" || words[0] == "event")
            readHeading(words, ioBoards.emplace_back(inFile, number, landscape));
        else if (ioBoards.size() == first)
            fail("a board begins with \"past\" or \"parallel\"");
        else if (words[0] == "floors")
            readFloors(words, ioBoards.back());
        else if (words[0].ends_with("roads"))
            readRoads(words, ioBoards.back());
        else if (words[0] == "fog")
            readArea(words, ioBoards.back().fogs, &Square::fog, ioBoards.back());
        else if (words[0] == "mist")
            readArea(words, ioBoards.back().mists, &Square::mist, ioBoards.back());
        else if (words[0] == "warp-gate" && words.size() == 2)
            ioBoards.back().gate = squareAt(words[1], ioBoards.back()).id;
        else
            readRow(words, ioBoards.back());
    });
    // Only now are all rows and roads known. What is wrong with a board as a whole is reported at
    // the line of its heading.
    for (BoardText& board : std::span(ioBoards).subspan(first)) {
        try {
            check(board);
        } catch (const std::invalid_argument& mistake) {
            throw Mistake(inFile, board.line, mistake.what());
        }
        // Roads from the same square keep the order of the file. BoardPicture draws their bends by
        // their place in this list, so another order changes the picture.
        std::ranges::stable_sort(board.roads, {}, &BoardText::Road::from);
    }
}

}

Vec2 BoardText::PlaceOfCell(size_t inCell) const
{
    constexpr Vec2 FIRST {-484, -140}, OFF_THE_GRID {24, 18};
    // Half the growth is taken off so that a larger grid stays centred.
    const Vec2 onGrid =
        FIRST - Growth() / 2 + CELL * Vec2(float(inCell % size_t(columns)), float(inCell / size_t(columns)));
    // Moves a cell by up to 12 sideways and 9 up or down, so that the grid doesn't show. The two
    // directions use different draws, or all cells would shift along one slanting line.
    const Vec2 place = onGrid + OFF_THE_GRID * (Vec2(Scatter(inCell), Scatter(inCell + 100)) - Vec2::HALF);
    return {std::round(place.x), std::round(place.y)};
}

Vec2 BoardText::PlaceOfSquare(int inSquare) const
{
    // The square must be in the grid; otherwise this gives the place behind the last cell. Roads
    // meet this, since squareAt has found both their ends.
    return PlaceOfCell(size_t(std::ranges::find(cells, inSquare, &Cell::square) - cells.begin()));
}

float BoardText::Scatter(size_t inNumber) const
{
    // Mixes the draw's number with the board's: draw 5 of era 3, map 2 without a layer starts from
    // 5320. The product may overflow, which unsigned numbers allow. The result runs from 0 to
    // 0.999 in thousandths. Any change to this moves cells, bends and plants on every board.
    uint64_t bits = (inNumber * 1000 + uint64_t(era * 100 + map * 10 + layer)) * 0x9e3779b97f4a7c15;
    bits = (bits ^ bits >> 31) * 0xbf58476d1ce4e5b9;
    return float((bits ^ bits >> 29) % 1000) / 1000;
}

std::vector<BoardText> ReadBoards(const std::filesystem::path& inFolder)
{
    std::vector<BoardText> boards;
    // Files of other kinds may lie in the same folder; they are passed over.
    for (const std::filesystem::path& file : Files::List(inFolder)) {
        if (file.extension() == ".boards")
            readFile(file, boards);
    }
    return boards;
}

}
