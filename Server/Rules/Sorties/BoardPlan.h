#pragma once

#include "Engine/Core/Type.h"

namespace LocalServer {

// What the server knows of a board. The packer writes these from Content/Boards/, into one file.
struct BoardPlan {
    static constexpr const char* FILE_NAME = "boards.json";

    struct Square {
        enum Category { FIND = 1, ENEMY = 2, BOSS = 3, NOTHING = 5 };

        int id = 0;
        int category = NOTHING;
        std::vector<int> next; // none: the sortie ends here

        RECORD(Square, id, category, next)
    };

    std::string name;            // "past 6 4 2": its kind, era, map and layer
    std::vector<Square> squares; // by their ids, from 1
    // As the game numbers the conditions of a map.
    int time = 0;
    std::vector<int> location;
    int weather = 0;
    int horse = 1;

    RECORD(BoardPlan, name, squares, time, location, weather, horse)
};

}
