#pragma once

#include "Server/Core/Chance.h"
#include "Server/Rules/Sorties/BoardPlan.h"

// The search for mines. Each enemy of a board guards a mine, a hint or nothing: who is no more than three steps away
// from mines knows how far it is to each of them. Mines that were found are in no hint any more.
namespace LocalServer {

struct MineSearch {
    std::vector<int> mines;  // squares
    std::vector<int> opened; // squares that the party has been to, and whose enemy is gone

    int CountLeft() const;
    bool HasMineAt(int inSquareId) const;

    RECORD(MineSearch, mines, opened)
};

MineSearch HideMines(const BoardPlan& inBoard, int inFirstSquareId, int inCount, Chance& ioLuck);

// By square, of all enemies who are gone and had one.
OrderedMap<int, std::vector<int>> HintsOf(const BoardPlan& inBoard, const MineSearch& inSearch);

// What it costs to open each square that can be reached: its distance, over squares that are open. The keeper of the
// mines waits until the last one is found, and then comes towards the party: the way to him is free.
OrderedMap<int, int> PricesFrom(const BoardPlan& inBoard, const MineSearch& inSearch, int inSquareId);
std::vector<int> RouteTo(const BoardPlan& inBoard, const MineSearch& inSearch, int inFrom, int inTo);

}
