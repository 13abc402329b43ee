#pragma once

#include "Scripts/Records/Sorties/ControllerResearch.h"
#include "Server/Core/Chance.h"
#include "Server/Rules/Sorties/BoardPlan.h"

// A boss who walks a board on his own after each step of the party, until traps have worn him out.
namespace LocalServer {

struct Prowler {
    int square_id = 0;
    int movement = 3; // how many squares he goes at a time: each trap takes one away
    std::vector<int> traps;

    RECORD(Prowler, square_id, movement, traps)
};

// He comes out as far from the party as the roads lead.
Prowler BringOut(const BoardPlan& inBoard, int inPartySquareId);

// His way, which begins with the square that he leaves; only that one when he can't go anywhere. He never goes onto the
// party's square, and stays in the first trap. The squares are as the game shows them without him.
std::vector<ControllerResearchTosa::RTagEnemyMove> Prowl(const BoardPlan& inBoard, Prowler& ioProwler,
                                                         int inPartySquareId, const OrderedMap<int, int>& inSquares,
                                                         Chance& ioLuck);

}
