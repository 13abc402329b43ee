#pragma once

#include "Engine/Core/Type.h"

namespace LocalServer {

// What the server knows of a board. The packer writes these from Content/Boards/, into one file.
struct BoardPlan {
    static constexpr const char* FILE_NAME = "boards.json";

    // A road that opens with a status of its event's map.
    struct LaterRoad {
        int status = 0;
        int square_id = 0;

        RECORD(LaterRoad, status, square_id)
    };

    struct Square {
        enum Category { FIND = 1, ENEMY = 2, BOSS = 3, NOTHING = 5 }; // those of events stand in BattleData

        int id = 0;
        int category = NOTHING;
        std::vector<int> next; // none: the sortie ends here
        std::vector<LaterRoad> later;
        // The areas of fog and of mist that cover it, counted from 1 in the order in which they lift.
        int fog = 0, mist = 0;

        std::vector<int> NextAt(int inStatus) const
        {
            std::vector<int> squares = next;
            for (const LaterRoad& road : later) {
                if (road.status <= inStatus)
                    squares.push_back(road.square_id);
            }
            return squares;
        }

        RECORD(Square, id, category, next, later, fog, mist)
    };

    std::string name;            // "past 6 4 2": its kind, era, map and layer
    std::vector<Square> squares; // by their ids, from 1
    // As the game numbers the conditions of a map.
    int time = 0;
    std::vector<int> location;
    int weather = 0;
    int horse = 1;

    const Square& At(int inSquareId) const { return squares.at(size_t(inSquareId - 1)); }

    RECORD(BoardPlan, name, squares, time, location, weather, horse)
};

}
