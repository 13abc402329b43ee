/*
 * Looks up the name of a sword type and maps types to those they are displayed as.
 */
#include "Scripts/Player/Swords/SwordType.h"

#include "Scripts/MasterData/MasterTable/Swords/SwordTypeMasterTable.h"

namespace Morvek {

std::string SwordType::ChangeTypeIdToTypeName(int inTypeId)
{
    const SwordTypeMaster* const type = SwordTypeMasterTable::GetData(inTypeId);
    // An unknown id gives an empty name.
    return type ? std::string(type->Name) : std::string();
}

SwordTypeEnum SwordType::ToDisplaySwordType(SwordTypeEnum inType)
{
    if (inType == SwordTypeEnum::RareSword)
        return SwordTypeEnum::Sword;
    // Every other type comes back unchanged.
    return inType == SwordTypeEnum::LargeSwordOgre ? SwordTypeEnum::LargeSword : inType;
}

}
