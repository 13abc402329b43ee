#pragma once

#include "Server/Core/Chance.h"
#include "Server/Rules/Sorties/BoardPlan.h"

// Enemies who walk a board on their own, a step for each of the party's, and always show where they go next.
namespace LocalServer {

struct Patrol {
    int square_id = 0;
    int next = 0;
    int before = 0; // where it came from, and where it only returns when the road ends

    RECORD(Patrol, square_id, next, before)
};

using Patrols = OrderedMap<int, Patrol>; // by number, from 1

// They keep to the roads between these squares, one on each.
Patrols PostPatrols(const BoardPlan& inBoard, const std::vector<int>& inSquareIds, Chance& ioLuck);
bool HasPatrolOn(const Patrols& inPatrols, int inSquareId);
// The number of the one who has come onto the party's square, or 0.
int StepPatrols(const BoardPlan& inBoard, Patrols& ioPatrols, int inPartySquareId, Chance& ioLuck);

}
