/*
 * Picks the colour that tints a sword by the furniture in the room: grey for one type, white for
 * the rest and for unknown ids.
 */
#include "Scripts/Common/PlayerState/FurnitureData.h"

#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/MasterData/MasterTable/FurnitureMasterTable.h"

namespace Morvek {

Color FurnitureColorData::GetSwordFilterColor(int inFurnitureId)
{
    constexpr int DARK_ROOM_TYPE = 3;
    // About 0.7 for red, green and blue; alpha stays 1, so the sword is darkened but not
    // see-through.
    constexpr float DIM = 178 / 255.0f;
    const int furnitureId = inFurnitureId < 1 ? PlayerData::Current().furniture_id : inFurnitureId;
    const FurnitureMaster* const furniture = FurnitureMasterTable::GetData(furnitureId);
    return furniture && furniture->Type == DARK_ROOM_TYPE ? Color {DIM, DIM, DIM, 1} : Color::WHITE;
}

}
