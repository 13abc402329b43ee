#pragma once

#include "Engine/Core/Math.h"
#include "Server/Rules/Sorties/BoardPlan.h"

namespace Pack {

// One board of Content/Boards/, whose README tells how it is written.
struct BoardText {
    static constexpr int COLUMNS = 9, ROWS = 5; // what the screen shows

    struct Cell {
        int square = 0;
        bool isWater = false;
        std::string scenery;
    };

    struct Road {
        int from = 0, to = 0; // once for both directions
        int status = 0;       // that opens it, in a picture of its own; 0 when it is there from the start
        bool isDrawn = false; // by the game: in no picture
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
    bool isScrolling = false;
    int columns = COLUMNS;
    std::vector<Cell> cells; // row by row, from the top
    std::vector<Road> roads;
    std::vector<std::vector<int>> fogs, mists; // the squares under each area
    int gate = 0;                              // its square
    LocalServer::BoardPlan plan;

    int Rows() const { return int(cells.size()) / columns; }
    // By how much it is larger than the screen.
    Engine::Vec2 Growth() const { return CELL * Engine::Vec2(float(columns - COLUMNS), float(Rows() - ROWS)); }

    // From the middle of the board, y downwards. Each cell lies a little off the grid, and always in the same place.
    Engine::Vec2 PlaceOfCell(size_t inCell) const;
    Engine::Vec2 PlaceOfSquare(int inSquare) const;
    // From 0 to 1: the same for the same board and number.
    float Scatter(size_t inNumber) const;

    static constexpr Engine::Vec2 CELL {121, 98};
};

// All boards of a folder. One that could not be played to an end is a Mistake.
std::vector<BoardText> ReadBoards(const std::filesystem::path& inFolder);

}
