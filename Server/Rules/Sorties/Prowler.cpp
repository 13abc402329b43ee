/*
 * Walks a single enemy over a board and records his way for the reply. BringOut places him, and
 * each call of Prowl then moves him as many squares as his movement allows. Traps he steps on are
 * used up and slow him for good, since both are kept in the Prowler.
 */
#include "Server/Rules/Sorties/Prowler.h"

#include "Scripts/Player/Sortie/BattleData.h"

namespace LocalServer {

namespace {

using Tile = Morvek::BattleData;

// Roads lead both ways for him, but not to his master.
std::vector<int> neighboursOf(const BoardPlan& inBoard, int inSquareId)
{
    std::vector<int> squares;
    for (const BoardPlan::Square& square : inBoard.squares) {
        const bool isNeighbour = Contains(square.next, inSquareId) || Contains(inBoard.At(inSquareId).next, square.id);
        if (isNeighbour && square.category != BoardPlan::Square::BOSS)
            squares.push_back(square.id);
    }
    return squares;
}

}

Prowler BringOut(const BoardPlan& inBoard, int inPartySquareId)
{
    std::vector<int> reached {inPartySquareId};
    // The list grows while it is read, nearest squares first, so its last entry is one of the
    // farthest. Without neighbours that is the party's own square.
    for (size_t i = 0; i < reached.size(); ++i) {
        for (const int next : neighboursOf(inBoard, reached[i]))
            AddOnce(reached, next);
    }
    return {.square_id = reached.back()};
}

std::vector<ControllerResearchTosa::RTagEnemyMove> Prowl(const BoardPlan& inBoard, Prowler& ioProwler,
                                                         int inPartySquareId, const OrderedMap<int, int>& inSquares,
                                                         Chance& ioLuck)
{
    std::vector<ControllerResearchTosa::RTagEnemyMove> way;
    int rest = ioProwler.movement, before = 0;
    // A trap ends the walk at once. With movement 3 and a trap on the second square, he stops
    // there with movement 2, and the way has three entries.
    const auto arrive = [&](int squareId) {
        const bool isCaught = std::erase(ioProwler.traps, squareId) > 0;
        if (isCaught) {
            ioProwler.movement = std::max(ioProwler.movement - 1, 0);
            rest = 0;
        }
        const int shownAs = inSquares.GetOr(squareId, Tile::TILE_UNREACHED);
        way.push_back({.square_id = squareId,
                       .before_square_category = isCaught ? int(Tile::TILE_TRAP) : shownAs,
                       .after_square_category = isCaught ? int(Tile::TILE_NOTHING) : shownAs,
                       .rest_movement = rest});
        way.back().enemy_info.emplace().movement = ioProwler.movement;
        before = std::exchange(ioProwler.square_id, squareId);
    };
    arrive(ioProwler.square_id);
    while (rest > 0) {
        std::vector<int> ways = neighboursOf(inBoard, ioProwler.square_id);
        std::erase(ways, inPartySquareId);
        // The party's square is already gone from the ways, so he also turns round when the party
        // blocks the only road on.
        if (ways.size() > 1)
            std::erase(ways, before);
        if (ways.empty())
            break;
        --rest;
        arrive(ioLuck.Pick(ways));
    }
    way.back().after_square_category = Tile::TILE_CATEGORY_TAG_ENEMY;
    return way;
}

}
