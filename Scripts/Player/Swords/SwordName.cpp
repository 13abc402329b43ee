/*
 * Builds a sword's display name: the master name, with the trimmed mark joined directly to it when
 * IsKiwame holds. Id 0 or an unknown id gives an empty text.
 */
#include "Engine/Core/Strings.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/TextData.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"

namespace Morvek {

std::string TextData::GenerateSwordName(int inSwordId)
{
    const SwordMaster* const sword = inSwordId != 0 ? SwordMasterTable::GetData(inSwordId) : nullptr;
    if (!sword)
        return {};
    const std::string_view mark = sword->IsKiwame() ? Strings::Trim(LocalizationKeys::SWORD::TYPE::ULTIMATE_2) : "";
    return Format("{}{}", sword->Name, mark);
}

}
