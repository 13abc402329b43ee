/*
 * Finds the tint for a sword from the type of the room's furniture.
 */
#include "Scripts/Player/Items/FurnitureData.h"

#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"
#include "Scripts/Player/PlayerData.h"

namespace Morvek {

Color FurnitureColorData::GetSwordFilterColor(int inFurnitureId)
{
    const int furnitureId = inFurnitureId < 1 ? PlayerData::Current().furniture_id : inFurnitureId;
    const FurnitureMaster* const furniture = FurnitureMasterTable::GetData(furnitureId);
    // Type 3 reads element 2, DARK. A type outside 1 to 3 makes at() throw.
    return furniture ? SWORD_FILTER_DIC.at(size_t(furniture->Type) - 1) : Color::WHITE;
}

}
