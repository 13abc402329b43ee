/*
 * Moves enemies over a board, one square at a time. Each patrol carries its next square with it,
 * so a step first carries out the ways chosen last time and then chooses new ones. The choice
 * keeps two patrols from heading for the same square.
 */
#include "Server/Rules/Sorties/Patrols.h"

#include "Scripts/Player/Sortie/BattleData.h"

namespace LocalServer {

namespace {

// Where the party rests or may leave, nobody looks for it.
bool isWatched(const BoardPlan& inBoard, int inSquareId)
{
    static constexpr int WATCHED[] {Morvek::BattleData::TILE_NOTHING, Morvek::BattleData::TILE_ITEM};
    return inSquareId != 1 && Contains(WATCHED, inBoard.At(inSquareId).category);
}

int chooseNext(const BoardPlan& inBoard, const Patrols& inPatrols, const Patrol& inPatrol, Chance& ioLuck)
{
    std::vector<int> ways = inBoard.At(inPatrol.square_id).next;
    std::erase_if(ways, [&](int id) {
        const auto goesThere = [=](const auto& other) { return other.second.next == id; };
        return !isWatched(inBoard, id) || std::ranges::any_of(inPatrols, goesThere);
    });
    // Turning back is left out only while another way remains, so a dead end sends the patrol
    // back.
    if (ways.size() > 1)
        std::erase(ways, inPatrol.before);
    return ways.empty() ? inPatrol.square_id : ioLuck.Pick(ways);
}

// First all claim the square they stand on, then they choose in turn. With patrols on 4 and 5, the
// first can't choose 5; once it has chosen 7, the second may take 4. So they never swap places
// either.
void chooseAll(const BoardPlan& inBoard, Patrols& ioPatrols, Chance& ioLuck)
{
    for (auto& [number, patrol] : ioPatrols)
        patrol.next = patrol.square_id; // kept free until it has a way
    for (auto& [number, patrol] : ioPatrols)
        patrol.next = chooseNext(inBoard, ioPatrols, patrol, ioLuck);
}

}

Patrols PostPatrols(const BoardPlan& inBoard, const std::vector<int>& inSquareIds, Chance& ioLuck)
{
    Patrols patrols;
    for (const int squareId : inSquareIds)
        patrols.Set(int(patrols.Count()) + 1, {.square_id = squareId});
    chooseAll(inBoard, patrols, ioLuck);
    return patrols;
}

bool HasPatrolOn(const Patrols& inPatrols, int inSquareId)
{
    return std::ranges::any_of(inPatrols, [=](const auto& entry) { return entry.second.square_id == inSquareId; });
}

int StepPatrols(const BoardPlan& inBoard, Patrols& ioPatrols, int inPartySquareId, Chance& ioLuck)
{
    int catcher = 0;
    for (auto& [number, patrol] : ioPatrols) {
        patrol.before = std::exchange(patrol.square_id, patrol.next);
        if (patrol.square_id == inPartySquareId)
            catcher = number;
    }
    chooseAll(inBoard, ioPatrols, ioLuck);
    return catcher;
}

}
