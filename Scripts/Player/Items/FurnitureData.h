#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Furniture that the code knows by its id.
class FurnitureData {
public:
    static constexpr int LOCKED_ROOM_ID = 20001; // of the raid: nobody owns it

    // With fireworks.
    static constexpr std::array<int, 5> HANABI_ID_LIST {9150, 9190, 9240, 9250, 9260};
    static bool IsHanabi(int inFurnitureId) { return Contains(HANABI_ID_LIST, inFurnitureId); }
};

class FurnitureColorData {
public:
    static constexpr Color DARK {178 / 255.0f, 178 / 255.0f, 178 / 255.0f, 1};
    static constexpr std::array<Color, 3> SWORD_FILTER_DIC {Color::WHITE, Color::WHITE, DARK}; // by type, from 1

    // How the light of the room colours a sword that stands in it. Below 1: the present room.
    static Color GetSwordFilterColor(int inFurnitureId);
};

}
