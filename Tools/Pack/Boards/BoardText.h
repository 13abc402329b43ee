#pragma once

#include "Engine/Core/Math.h"
#include "Server/Rules/Sorties/BoardPlan.h"

namespace Pack {

// One board of Content/Boards/, whose README tells how it is written.
struct BoardText {
    static constexpr int COLUMNS = 9, ROWS = 5;

    struct Cell {
        int square = 0;
        bool isWater = false;
        std::string scenery;
    };

    std::filesystem::path file;
    int line = 0;
    std::string landscape;
    bool isParallel = false;
    int era = 0, map = 0;
    int layer = 0; // 0 where the map has only one
    // Of an event's board, whose three numbers are the event, its field and the MapType of those floors.
    std::string eventFolder;
    int firstFloor = 0, lastFloor = 0;
    std::vector<Cell> cells; // row by row, from the top
    LocalServer::BoardPlan plan;

    // From the middle of the board, y downwards. Each cell lies a little off the grid, and always in the same place.
    Engine::Vec2 PlaceOfCell(size_t inCell) const;
    Engine::Vec2 PlaceOfSquare(int inSquare) const;
    // From 0 to 1: the same for the same board and number.
    float Scatter(size_t inNumber) const;
};

// All boards of a folder. One that could not be played to an end is a Mistake.
std::vector<BoardText> ReadBoards(const std::filesystem::path& inFolder);

}
