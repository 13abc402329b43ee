#pragma once

#include "Engine/Core/Math.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// Furniture with fireworks.
class FurnitureData {
public:
    static constexpr std::array<int, 5> HANABI_ID_LIST {9150, 9190, 9240, 9250, 9260};
    static bool IsHanabi(int inFurnitureId) { return std::ranges::count(HANABI_ID_LIST, inFurnitureId) > 0; }
};

class FurnitureColorData {
public:
    // How the light of the room colours a sword that stands in it. Below 1: the present room.
    static Color GetSwordFilterColor(int inFurnitureId);
};

}
