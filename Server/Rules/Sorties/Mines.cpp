/*
 * Hides mines under the enemies of a board and works out what a party learns and pays while it
 * looks for them. HideMines draws the squares once; after that the two lists of MineSearch are the
 * whole state, and hints, prices and routes are computed from them anew at each call. Hints
 * measure over all roads, prices only over opened squares. Nothing here adds to the opened
 * squares; that is left to the caller.
 */
#include "Server/Rules/Sorties/Mines.h"

#include "Scripts/Player/Sortie/BattleData.h"
#include "Server/Rules/Sorties/Roads.h"

namespace LocalServer {

namespace {

using Square = BoardPlan::Square;

constexpr size_t HINT_DISTANCE = 3;

Roads allRoads(const BoardPlan& inBoard, int inSquareId)
{
    return Roads(inBoard, 0, inSquareId, [](int) { return true; });
}

Roads openRoads(const BoardPlan& inBoard, const MineSearch& inSearch, int inSquareId)
{
    // A closed square is reached but not crossed, so the search ends at the rim of the opened
    // ground. The first square is crossed even if it is closed.
    return Roads(inBoard, 0, inSquareId, [&](int id) { return Contains(inSearch.opened, id); });
}

std::vector<int> hintAt(const BoardPlan& inBoard, const MineSearch& inSearch, int inSquareId)
{
    const Roads all = allRoads(inBoard, inSquareId);
    std::vector<int> steps;
    for (const int mine : inSearch.mines) {
        if (Contains(inSearch.opened, mine) || !all.Reach(mine))
            continue;
        // Unfound mines 1, 3 and 5 steps away give the hint {1, 3}.
        if (const size_t distance = all.RouteTo(mine).size(); distance <= HINT_DISTANCE)
            steps.push_back(int(distance));
    }
    std::ranges::sort(steps);
    return steps;
}

}

int MineSearch::CountLeft() const
{
    return int(std::ranges::count_if(mines, [this](int mine) { return !Contains(opened, mine); }));
}

bool MineSearch::HasMineAt(int inSquareId) const { return Contains(mines, inSquareId); }

MineSearch HideMines(const BoardPlan& inBoard, int inFirstSquareId, int inCount, Chance& ioLuck)
{
    MineSearch search;
    std::vector<int> places;
    const Roads field = allRoads(inBoard, inFirstSquareId);
    for (const int id : field.Reached()) {
        if (id != inFirstSquareId && inBoard.At(id).category == Square::ENEMY)
            places.push_back(id);
    }
    // A drawn square leaves the places, so none gets two mines. With 10 wanted and 7 places, 7 are
    // hidden.
    while (int(search.mines.size()) < inCount && !places.empty()) {
        search.mines.push_back(ioLuck.Pick(places));
        std::erase(places, search.mines.back());
    }
    return search;
}

OrderedMap<int, std::vector<int>> HintsOf(const BoardPlan& inBoard, const MineSearch& inSearch)
{
    OrderedMap<int, std::vector<int>> hints;
    for (const int id : inSearch.opened) {
        if (inBoard.At(id).category != Square::ENEMY || inSearch.HasMineAt(id))
            continue;
        if (const std::vector<int> steps = hintAt(inBoard, inSearch, id); !steps.empty())
            hints.Set(id, steps);
    }
    return hints;
}

OrderedMap<int, int> PricesFrom(const BoardPlan& inBoard, const MineSearch& inSearch, int inSquareId)
{
    const Roads roads = openRoads(inBoard, inSearch, inSquareId);
    OrderedMap<int, int> prices;
    for (const Square& square : inBoard.squares) {
        if (Contains(inSearch.opened, square.id))
            continue;
        // The keeper's price doesn't ask for an open road, as he may stand behind closed squares.
        // While a mine is left he has no price, even if a road reaches him.
        if (square.category == Morvek::BattleData::TILE_MINE_ALL_RESEARCHED_BOSS) {
            if (inSearch.CountLeft() == 0)
                prices.Set(square.id, 0);
        } else if (roads.Reach(square.id)) {
            prices.Set(square.id, int(roads.RouteTo(square.id).size()));
        }
    }
    return prices;
}

std::vector<int> RouteTo(const BoardPlan& inBoard, const MineSearch& inSearch, int inFrom, int inTo)
{
    const Roads open = openRoads(inBoard, inSearch, inFrom);
    return (open.Reach(inTo) ? open : allRoads(inBoard, inFrom)).RouteTo(inTo); // the keeper comes over closed squares
}

}
