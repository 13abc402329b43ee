/*
 * Builds the full display name of a map.
 */
#include "Scripts/MasterData/MasterTable/Maps/FieldMasterTable.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"

namespace Morvek {

std::string FieldMaster::FullName() const
{
    // Returning early keeps empty parentheses off a map without a sub-name.
    if (SubName.empty())
        return std::string(Name);
    return std::string(Name) + Format(LocalizationKeys::SCENE::QUESTTOP::FIELD_PARENTHESES, SubName);
}

}
